using System.Text;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Templates, pictures and texts in one zip file, laid out as in the content folder. Its file <c>bundle.json</c> gives names to those
/// that are asked for: <c>{"assets": {"Shelf.prefab": "Yard/Shelf.xml"}}</c>. A template finds others, and the pictures of its sprites and
/// images, in its own bundle, in those that it was loaded with, in any other that is loaded, and then in the content folder.
/// </summary>
public sealed class AssetBundle : IMortal
{
    private const string ListFile = "bundle.json";
    private const string ManifestEnding = ".manifest";
    private const string Pictures = "pictures/";

    private readonly Dictionary<(string Path, ContentKind Kind), (string File, byte[] Data)> files = [];
    private readonly Dictionary<string, (string Path, ContentKind Kind)> names = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>What nobody uses any more goes with the next garbage collection, and is read anew when it is asked for.</summary>
    private readonly Dictionary<(string Path, ContentKind Kind), WeakReference<IMortal>> assets = [];
    private readonly HashSet<string> reading = [];
    private World? world;

    private AssetBundle(string name) => Name = name;

    public string Name { get; }

    /// <summary>The bundle is no longer loaded. What was taken from it may live on.</summary>
    public bool IsDestroyed { get; private set; }

    /// <summary>The bundles that this one was loaded with, looked up anew each time as some may still be on their way.</summary>
    public Func<IEnumerable<AssetBundle>> Needs { get; set; } = () => [];

    public IReadOnlyList<string> AssetNames => [.. names.Keys];

    private IEnumerable<IMortal> Assets => assets.Values.Select(Target).OfType<IMortal>();

    /// <summary>Unpacks a bundle, on any thread. It is loaded once a world <see cref="World.Load">takes it in</see>.</summary>
    /// <exception cref="InvalidDataException">This is no bundle, or one that can't be trusted.</exception>
    public static AssetBundle Read(string name, byte[] zip)
    {
        var bundle = new AssetBundle(name);
        var packed = PackedFiles.Unpack(zip);
        foreach (var (file, data) in packed)
            if (!file.Equals(ListFile, StringComparison.OrdinalIgnoreCase))
                bundle.files.Add(KeyOf(file), (file, data));

        if (!packed.TryGetValue(ListFile, out byte[]? list))
            throw new InvalidDataException($"It has no {ListFile}");

        foreach (var (asset, file) in ReadList(list).assets)
        {
            if (!packed.ContainsKey(file))
                throw new InvalidDataException($"Its asset \"{asset}\" has no file \"{file}\"");

            bundle.names.Add(asset, KeyOf(file));
        }

        return bundle;
    }

    /// <summary>An asset by its name; null where there is none, or one of another type.</summary>
    public T? Load<T>(string name) where T : class, IMortal => !IsDestroyed && names.TryGetValue(name, out var key) ? Get(key) as T : null;

    /// <summary>Ends one asset. The next <see cref="Load"/> reads it anew.</summary>
    /// <returns>False for what this bundle never gave out, which is left alone.</returns>
    public bool Unload(IMortal asset)
    {
        if (!Assets.Contains(asset))
            return false;

        End(asset);
        return true;
    }

    /// <summary>Ends the bundle, and if asked, everything that was taken from it.</summary>
    public void Unload(bool withAssets)
    {
        if (IsDestroyed)
            return;

        IsDestroyed = true;
        world?.Remove(this);

        if (withAssets)
            foreach (var asset in Assets)
                End(asset);

        files.Clear();
    }

    internal void Enter(World into) => world = into;

    private static Contents ReadList(byte[] json)
    {
        try
        {
            return ObjectJson.Read<Contents>(Encoding.UTF8.GetString(json)) ?? new Contents();
        }
        catch (JsonTextException fault)
        {
            throw new InvalidDataException($"{ListFile}: {fault.Message}", fault);
        }
    }

    private static (string Path, ContentKind Kind) KeyOf(string file)
    {
        if (ContentIndex.Classify(file) is not var (path, kind)
            || kind is not (ContentKind.Template or ContentKind.Picture or ContentKind.Text))
        {
            throw new InvalidDataException($"\"{file}\" is no template, picture or text");
        }

        string key = ContentIndex.Normalize(path);
        return (kind == ContentKind.Picture && key.StartsWith(Pictures, StringComparison.Ordinal) ? key[Pictures.Length..] : key, kind);
    }

    private static IMortal? Target(WeakReference<IMortal>? asset) => asset != null && asset.TryGetTarget(out var known) ? known : null;

    private static void End(IMortal asset)
    {
        if (asset is SceneObject template)
            template.DestroyNow();
        else if (asset is Picture picture)
            picture.Destroy();
        else if (asset is BundledAsset other)
            other.IsDestroyed = true;
    }

    private IMortal? Get((string Path, ContentKind Kind) key)
    {
        if (Target(assets.GetValueOrDefault(key)).Alive() is { } known)
            return known;
        if (!files.TryGetValue(key, out var file) || !reading.Add(file.File))
            return null;

        try
        {
            var asset = ReadAsset(key, file.File, file.Data);
            assets[key] = new WeakReference<IMortal>(asset);
            return asset;
        }
        catch (ContentException fault)
        {
            Tell(fault.Problem);
            return null;
        }
        finally
        {
            reading.Remove(file.File);
        }
    }

    private IMortal ReadAsset((string Path, ContentKind Kind) key, string file, byte[] data)
    {
        if (key.Kind == ContentKind.Template)
            return ReadTemplate($"{Name}/{file}", data);
        if (key.Kind == ContentKind.Picture)
            return Source(file, data).Load(key.Path, Tell);

        string text = Encoding.UTF8.GetString(data);
        return key.Path.EndsWith(ManifestEnding, StringComparison.Ordinal)
            ? new AssetBundleManifest(file, ReadNeeds($"{Name}/{file}", text))
            : new TextAsset(file, text);
    }

    private SceneObject ReadTemplate(string file, byte[] data)
    {
        var root = ContentXml.Load(() => new MemoryStream(data), file);
        var template = new TemplateReader(world!, file,
            path => Find(path, ContentKind.Template) as SceneObject ?? world!.Templates.Get(path)).Read(root);
        foreach (var visual in template.GetAllBelow<PictureVisual>())
            if (visual.Source.Length > 0 && Find(visual.Source, ContentKind.Picture) is Picture picture)
                visual.Picture = picture;

        return template;
    }

    private static Dictionary<string, string[]> ReadNeeds(string file, string text)
    {
        try
        {
            return ObjectJson.Read<Dictionary<string, string[]>>(text) ?? [];
        }
        catch (JsonTextException fault)
        {
            throw new ContentException(file, fault.Line, fault.Message, fault);
        }
    }

    private PictureSource Source(string file, byte[] data) => new(new PictureFile(file, () => new MemoryStream(data)), [], Part);

    /// <summary>A drawing inside another.</summary>
    private XElement Part(string name, IReadOnlyDictionary<string, string> values, string file, XElement place)
    {
        var key = (ContentIndex.Normalize(name), ContentKind.Picture);
        var found = Around().Select(bundle => bundle.files.TryGetValue(key, out var part) ? bundle.Source(part.File, part.Data) : null)
            .FirstOrDefault(source => source != null) ?? world!.Pictures.SourceOf(name);
        if (found == null)
            throw new ContentException(file, 0, $"there is no picture '{name}'");

        return System.Runtime.CompilerServices.RuntimeHelpers.TryEnsureSufficientExecutionStack()
            ? found.Shapes(values, file, place)
            : throw new ContentException(file, 0, $"'{name}' draws itself without end");
    }

    private IMortal? Find(string path, ContentKind kind)
    {
        var key = (ContentIndex.Normalize(path), kind);
        return Around().Select(bundle => bundle.Get(key)).FirstOrDefault(asset => asset != null);
    }

    private IEnumerable<AssetBundle> Around() => new[] { this }.Concat(Needs()).Concat(world!.Bundles).Where(bundle => !bundle.IsDestroyed);

    private void Tell(ContentProblem problem) => world!.Content.Tell(problem);

    private sealed class Contents
    {
        public Dictionary<string, string> assets = [];
    }
}

public sealed partial class World
{
    private readonly List<AssetBundle> bundles = [];

    /// <summary>The loaded ones.</summary>
    public IReadOnlyList<AssetBundle> Bundles => bundles;

    /// <summary>Makes what a bundle holds available, until the bundle is unloaded.</summary>
    public AssetBundle Load(AssetBundle bundle)
    {
        bundle.Enter(this);
        bundles.Add(bundle);
        return bundle;
    }

    internal void Remove(AssetBundle bundle) => bundles.Remove(bundle);
}
