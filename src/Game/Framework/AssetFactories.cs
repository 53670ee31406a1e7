using Engine;

namespace QVFW;

/// <summary>
/// Loads templates, pictures, sounds and texts by folder and name, which are joined as they are. What is loaded with
/// <c>isCache</c> is kept until it is released; a factory that keeps nothing has nothing to release.
/// </summary>
public abstract class IAssetFactory
{
    /// <summary>A new instance of a template.</summary>
    public abstract SceneObject? LoadPrefabResource(string Path, string PrefabName, bool isCache = true);

    public abstract SoundClip? LoadAudioClipResource(string Path, string ClipName, bool isCache = true);

    public abstract Picture? LoadSpriteResource(string Path, string SpriteName, bool isCache = true);

    public abstract SpriteAtlas? LoadSpriteAtlas(string Path, string spriteatlas, bool isCache = true);

    public Picture? LoadSpriteResourceWithSpriteAtlas(string Path, string SpriteAtlas, string SpriteName, bool isCache = true) =>
        LoadSpriteAtlas(Path, SpriteAtlas, isCache)?.GetSprite(SpriteName);

    public abstract string? LoadStringResource(string Path, string TextName);

    /// <summary>A new instance of each template in a folder.</summary>
    public abstract SceneObject[] LoadAllPrefabResource(string Path, bool isCache = true);

    public abstract SoundClip[] LoadAllAudioClipResource(string Path, bool isCache = true);

    public abstract Picture[] LoadAllSpriteResource(string Path, bool isCache = true);

    public virtual void ReleasePrefabResource(string Path, string PrefabName) { }

    public virtual void ReleaseAudioClipResource(string Path, string ClipName) { }

    public virtual void ReleaseSpriteResource(string Path, string SpriteName) { }

    public virtual void ReleasePrefabAllResource(string Path) { }

    public virtual void ReleaseAudioClipAllResource(string Path) { }

    public virtual void ReleaseSpriteAllResource(string Path) { }

    public virtual void ReleaseSpriteAtlasResource(string Path, string SpriteAtlas) { }

    public virtual void ReleaseAllResource() { }

    public virtual void ReleaseAllPrefabs() { }

    public virtual void ReleaseAllAudios() { }

    public virtual void ReleaseAllSprites() { }
}

/// <summary>A folder of pictures that belong together.</summary>
public sealed class SpriteAtlas(string path)
{
    public string Path => path;

    public Picture? GetSprite(string name) => World.Current.Pictures.Find($"{path}/{name}");
}

/// <summary>Loads from the content anew with each call.</summary>
public sealed class ResourceAssetFactory : IAssetFactory
{
    private static World World => World.Current;

    public override SceneObject? LoadPrefabResource(string Path, string PrefabName, bool isCache = true) =>
        LoadTemplate(Path + PrefabName)?.Clone();

    public override SoundClip? LoadAudioClipResource(string Path, string ClipName, bool isCache = true) =>
        World.Sounds.Find(Path + ClipName) ?? Miss<SoundClip>(Path + ClipName);

    public override Picture? LoadSpriteResource(string Path, string SpriteName, bool isCache = true) =>
        World.Pictures.Find(Path + SpriteName);

    public override SpriteAtlas? LoadSpriteAtlas(string Path, string spriteatlas, bool isCache = true) =>
        World.Pictures.List(Path + spriteatlas).Count > 0 ? new SpriteAtlas(Path + spriteatlas) : null;

    public override string? LoadStringResource(string Path, string TextName) => World.Content.ReadText(Path + TextName);

    public override SceneObject[] LoadAllPrefabResource(string Path, bool isCache = true) =>
        [.. LoadTemplates(Path).Select(template => template.Clone())];

    public override SoundClip[] LoadAllAudioClipResource(string Path, bool isCache = true) =>
        [.. World.Sounds.List(Path).Select(name => World.Sounds.Find($"{Path}/{name}")).OfType<SoundClip>()];

    public override Picture[] LoadAllSpriteResource(string Path, bool isCache = true) =>
        [.. World.Pictures.List(Path).Select(World.Pictures.Load)];

    /// <summary>The template itself, to be copied.</summary>
    internal SceneObject? LoadTemplate(string path) => World.Templates.Get(path) ?? Miss<SceneObject>(path);

    internal static SceneObject[] LoadTemplates(string folder) =>
        [.. World.Templates.List(folder).Select(World.Templates.Get).OfType<SceneObject>()];

    private T? Miss<T>(string path) where T : class
    {
        Log.ShowDebugLog($"无法载入路径[{path}]上的Asset", DebugLevel.Info, GetType());
        return null;
    }
}

/// <summary>
/// Keeps what it has loaded. Released pictures and sounds are read anew when they are next asked for; what is in use stays.
/// </summary>
public sealed class ResourceAssetProxyFactory : IAssetFactory
{
    private readonly ResourceAssetFactory real = new();

    // The engine keeps the templates that it has read, as dialogs are read ahead for the next scene.
    private readonly Kept<SceneObject> prefabs = new();
    private readonly Kept<SceneObject[]> allPrefabs = new();
    private readonly Kept<SoundClip> audios = new(World.Sounds.Forget);
    private readonly Kept<SoundClip[]> allAudios =
        new(folder => ForgetAll(World.Sounds.List(folder).Select(name => $"{folder}/{name}"), World.Sounds.Forget));
    private readonly Kept<Picture> sprites = new(World.Pictures.Forget);
    private readonly Kept<Picture[]> allSprites = new(ForgetPictures);
    private readonly Kept<SpriteAtlas> atlases = new(ForgetPictures);

    private static World World => World.Current;

    public override SceneObject? LoadPrefabResource(string Path, string PrefabName, bool isCache = true) =>
        prefabs.Get(Path + PrefabName, isCache, real.LoadTemplate)?.Clone();

    public override SoundClip? LoadAudioClipResource(string Path, string ClipName, bool isCache = true) =>
        audios.Get(Path + ClipName, isCache, path => real.LoadAudioClipResource("", path));

    public override Picture? LoadSpriteResource(string Path, string SpriteName, bool isCache = true) =>
        sprites.Get(Path + SpriteName, isCache, path => real.LoadSpriteResource("", path));

    public override SpriteAtlas? LoadSpriteAtlas(string Path, string spriteatlas, bool isCache = true) =>
        atlases.Get(Path + spriteatlas, isCache, path => real.LoadSpriteAtlas("", path));

    public override string? LoadStringResource(string Path, string TextName) => real.LoadStringResource(Path, TextName);

    public override SceneObject[] LoadAllPrefabResource(string Path, bool isCache = true) =>
        [.. allPrefabs.Get(Path, isCache, ResourceAssetFactory.LoadTemplates)!.Select(template => template.Clone())];

    public override SoundClip[] LoadAllAudioClipResource(string Path, bool isCache = true) =>
        allAudios.Get(Path, isCache, path => real.LoadAllAudioClipResource(path))!;

    public override Picture[] LoadAllSpriteResource(string Path, bool isCache = true) =>
        allSprites.Get(Path, isCache, path => real.LoadAllSpriteResource(path))!;

    public override void ReleasePrefabResource(string Path, string PrefabName) => prefabs.Release(Path + PrefabName);

    public override void ReleaseAudioClipResource(string Path, string ClipName) => audios.Release(Path + ClipName);

    public override void ReleaseSpriteResource(string Path, string SpriteName) => sprites.Release(Path + SpriteName);

    public override void ReleasePrefabAllResource(string Path) => allPrefabs.Release(Path);

    public override void ReleaseAudioClipAllResource(string Path) => allAudios.Release(Path);

    public override void ReleaseSpriteAllResource(string Path) => allSprites.Release(Path);

    public override void ReleaseSpriteAtlasResource(string Path, string SpriteAtlas) => atlases.Release(Path + SpriteAtlas);

    public override void ReleaseAllResource()
    {
        ReleaseAllPrefabs();
        ReleaseAllAudios();
        ReleaseAllSprites();
    }

    public override void ReleaseAllPrefabs()
    {
        prefabs.ReleaseAll();
        allPrefabs.ReleaseAll();
    }

    public override void ReleaseAllAudios()
    {
        audios.ReleaseAll();
        allAudios.ReleaseAll();
    }

    public override void ReleaseAllSprites()
    {
        sprites.ReleaseAll();
        allSprites.ReleaseAll();
        atlases.ReleaseAll();
    }

    private static void ForgetPictures(string folder) => ForgetAll(World.Pictures.List(folder), World.Pictures.Forget);

    private static void ForgetAll(IEnumerable<string> paths, Action<string> forget)
    {
        foreach (string path in paths)
        {
            forget(path);
        }
    }

    /// <param name="unload">What happens to the asset of a path when it is released.</param>
    private sealed class Kept<T>(Action<string>? unload = null) where T : class
    {
        private readonly Dictionary<string, T> assets = [];

        public T? Get(string path, bool isCache, Func<string, T?> load)
        {
            if (!assets.TryGetValue(path, out var asset) && (asset = load(path)) != null && isCache)
            {
                assets.Add(path, asset);
            }
            return asset;
        }

        public void Release(string path)
        {
            if (assets.Remove(path))
            {
                unload?.Invoke(path);
            }
        }

        public void ReleaseAll()
        {
            foreach (string path in assets.Keys.ToArray())
            {
                Release(path);
            }
        }
    }
}

/// <summary>A source of further assets on this machine. There are none, so it finds nothing.</summary>
public class LocalAssetFactory : IAssetFactory
{
    public override SceneObject? LoadPrefabResource(string Path, string PrefabName, bool isCache = true) => null;

    public override SoundClip? LoadAudioClipResource(string Path, string ClipName, bool isCache = true) => null;

    public override Picture? LoadSpriteResource(string Path, string SpriteName, bool isCache = true) => null;

    public override SpriteAtlas? LoadSpriteAtlas(string Path, string spriteatlas, bool isCache = true) => null;

    public override string? LoadStringResource(string Path, string TextName) => null;

    public override SceneObject[] LoadAllPrefabResource(string Path, bool isCache = true) => [];

    public override SoundClip[] LoadAllAudioClipResource(string Path, bool isCache = true) => [];

    public override Picture[] LoadAllSpriteResource(string Path, bool isCache = true) => [];
}

/// <summary>A source of assets on a server. There are none, so it finds nothing.</summary>
public sealed class RemoteAssetFactory : LocalAssetFactory;
