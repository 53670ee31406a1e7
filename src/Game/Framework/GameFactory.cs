using Engine;

namespace QVFW;

/// <summary>Gives out what the content holds.</summary>
public static class GameFactory
{
    private static readonly ResourceAssetFactory Resources = new();

    public static ResourceAssetFactory GetAssetFactory() => Resources;
}

/// <summary>
/// Loads templates, pictures, sounds and texts by folder and name, which are joined as they are. The engine keeps what it has read.
/// </summary>
public sealed class ResourceAssetFactory
{
    private static World World => World.Current;

    /// <summary>A new instance of a template.</summary>
    public SceneObject? LoadPrefabResource(string Path, string PrefabName) =>
        World.Templates.Get(Path + PrefabName)?.Clone() ?? Miss<SceneObject>(Path + PrefabName);

    public SoundClip? LoadAudioClipResource(string Path, string ClipName) =>
        World.Sounds.Find(Path + ClipName) ?? Miss<SoundClip>(Path + ClipName);

    public Picture? LoadSpriteResource(string Path, string SpriteName) => World.Pictures.Find(Path + SpriteName);

    /// <summary>A picture of an atlas, which is a folder of pictures.</summary>
    public Picture? LoadSpriteResourceWithSpriteAtlas(string Path, string SpriteAtlas, string SpriteName) =>
        World.Pictures.Find($"{Path}{SpriteAtlas}/{SpriteName}");

    public string? LoadStringResource(string Path, string TextName) => World.Content.ReadText(Path + TextName);

    /// <summary>A new instance of each template in a folder.</summary>
    public SceneObject[] LoadAllPrefabResource(string Path) =>
        [.. World.Content.List(Path, ContentKind.Template).Select(path => World.Templates.Make(path))];

    public SoundClip[] LoadAllAudioClipResource(string Path) =>
        [.. World.Sounds.List(Path).Select(name => World.Sounds.Find($"{Path}/{name}")).OfType<SoundClip>()];

    public Picture[] LoadAllSpriteResource(string Path) => [.. World.Pictures.List(Path).Select(World.Pictures.Load)];

    private T? Miss<T>(string path) where T : class
    {
        Log.ShowDebugLog($"无法载入路径[{path}]上的Asset", DebugLevel.Info, GetType());
        return null;
    }
}
