using Engine;

namespace QVFW;

/// <summary>Gives out what the content holds.</summary>
public static class GameFactory
{
    private static readonly ResourceAssetFactory Resources = new();

    public static ResourceAssetFactory GetAssetFactory() => Resources;

    public static void ReleaseAssetFactory() => Resources.ReleaseAllResource();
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
    public SceneObject[] LoadAllPrefabResource(string Path) => [.. World.Templates.List(Path).Select(path => World.Templates.Make(path))];

    public SoundClip[] LoadAllAudioClipResource(string Path) =>
        [.. World.Sounds.List(Path).Select(name => World.Sounds.Find($"{Path}/{name}")).OfType<SoundClip>()];

    public Picture[] LoadAllSpriteResource(string Path) => [.. World.Pictures.List(Path).Select(World.Pictures.Load)];

    /// <summary>Releasing lets the engine forget what it has read. What is in use stays, and what is asked for again is read again.</summary>
    public void ReleasePrefabResource(string Path, string PrefabName) => World.Templates.Forget(Path + PrefabName);

    public void ReleaseAudioClipResource(string Path, string ClipName) => World.Sounds.Forget(Path + ClipName);

    public void ReleaseSpriteResource(string Path, string SpriteName) => World.Pictures.Forget(Path + SpriteName);

    public void ReleaseSpriteAtlasResource(string Path, string SpriteAtlas) => ReleaseSpriteAllResource(Path + SpriteAtlas);

    public void ReleasePrefabAllResource(string Path) => Release(World.Content.List(Path, ContentKind.Template), World.Templates.Forget);

    public void ReleaseAudioClipAllResource(string Path) =>
        Release(World.Sounds.List(Path).Select(name => $"{Path}/{name}"), World.Sounds.Forget);

    public void ReleaseSpriteAllResource(string Path) => Release(World.Pictures.List(Path), World.Pictures.Forget);

    public void ReleaseAllResource()
    {
        ReleaseAllPrefabs();
        ReleaseAllAudios();
        ReleaseAllSprites();
    }

    public void ReleaseAllPrefabs() => Release(World.Templates.All, World.Templates.Forget);

    public void ReleaseAllAudios() => Release(World.Sounds.Paths, World.Sounds.Forget);

    public void ReleaseAllSprites() => Release(World.Pictures.Names, World.Pictures.Forget);

    private static void Release(IEnumerable<string> paths, Action<string> forget)
    {
        foreach (string path in paths)
        {
            forget(path);
        }
    }

    private T? Miss<T>(string path) where T : class
    {
        Log.ShowDebugLog($"无法载入路径[{path}]上的Asset", DebugLevel.Info, GetType());
        return null;
    }
}
