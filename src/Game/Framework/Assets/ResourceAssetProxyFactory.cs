/*
 * Puts stores keyed by path in front of a ResourceAssetFactory, which does the actual loading.
 * Single assets are held under folder plus name, whole folders under the folder alone, in separate
 * Kept stores that know nothing of one another. A release drops the entry and, for sounds,
 * pictures and atlases, has the world forget the paths behind it. Texts pass straight through and
 * are not held.
 */
using Engine;

namespace QVFW;

/// <summary>
/// Keeps what it has loaded. Released pictures and sounds are read anew when they are next asked for; what is in use stays.
/// </summary>
public sealed class ResourceAssetProxyFactory : IAssetFactory
{
    private readonly ResourceAssetFactory real = new();

    // The engine keeps the templates that it has read, as dialogs are read ahead for the next scene.
    private readonly Kept<SceneObject> prefabs = new();
    private readonly Kept<SceneObject[]> allPrefabs = new();
    /// <summary>
    /// The method group binds to the sounds of the world that is current at construction, so a
    /// world must be set by then; the lambda below looks it up at release.
    /// </summary>
    private readonly Kept<SoundClip> audios = new(World.Sounds.Forget);
    private readonly Kept<SoundClip[]> allAudios =
        new(folder => ForgetAll(World.Sounds.List(folder).Select(name => $"{folder}/{name}"), World.Sounds.Forget));
    private readonly Kept<Picture> sprites = new(World.Pictures.Forget);
    private readonly Kept<Picture[]> allSprites = new(ForgetPictures);
    /// <summary>
    /// The key is the atlas folder, so a release forgets the pictures listed in it, though the
    /// sprites store still answers with those it holds.
    /// </summary>
    private readonly Kept<SpriteAtlas> atlases = new(ForgetPictures);

    private static World World => World.Current;

    /// <summary>
    /// The store holds the template, and callers get clones, so changes to an instance do not reach
    /// later ones.
    /// </summary>
    public override SceneObject? LoadPrefabResource(string Path, string PrefabName, bool isCache = true) =>
        prefabs.Get(Path + PrefabName, isCache, real.LoadTemplate)?.Clone();

    /// <summary>
    /// The key is already folder plus name, so the loader gets an empty folder: "Sound/" and "bell"
    /// arrive as "" and "Sound/bell".
    /// </summary>
    public override SoundClip? LoadAudioClipResource(string Path, string ClipName, bool isCache = true) =>
        audios.Get(Path + ClipName, isCache, path => real.LoadAudioClipResource("", path));

    public override Picture? LoadSpriteResource(string Path, string SpriteName, bool isCache = true) =>
        sprites.Get(Path + SpriteName, isCache, path => real.LoadSpriteResource("", path));

    public override SpriteAtlas? LoadSpriteAtlas(string Path, string spriteatlas, bool isCache = true) =>
        atlases.Get(Path + spriteatlas, isCache, path => real.LoadSpriteAtlas("", path));

    public override string? LoadStringResource(string Path, string TextName) => real.LoadStringResource(Path, TextName);

    public override SceneObject[] LoadAllPrefabResource(string Path, bool isCache = true) =>
        [.. allPrefabs.Get(Path, isCache, ResourceAssetFactory.LoadTemplates)!.Select(template => template.Clone())];

    /// <summary>
    /// While it is kept, callers share one array, so a change to its elements shows up in later
    /// calls.
    /// </summary>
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

    /// <summary>
    /// Atlases belong here too, which is how ReleaseAllResource reaches them.
    /// </summary>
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
            forget(path);
    }

    /// <param name="unload">What happens to the asset of a path when it is released.</param>
    private sealed class Kept<T>(Action<string>? unload = null) where T : class
    {
        private readonly Dictionary<string, T> assets = [];

        public T? Get(string path, bool isCache, Func<string, T?> load)
        {
            // What is held is returned even when isCache is false; the flag only decides whether a
            // fresh load is stored.
            if (assets.TryGetValue(path, out var known))
                return known;

            var asset = load(path);
            // A miss is not stored, so the next call for that path tries to load again.
            if (asset != null && isCache)
                assets.Add(path, asset);

            return asset;
        }

        public void Release(string path)
        {
            // Unloads only what was held here; an asset loaded with isCache false is left alone.
            if (assets.Remove(path))
                unload?.Invoke(path);
        }

        public void ReleaseAll()
        {
            // Walks a copy of the keys, because Release removes entries from the dictionary on the
            // way.
            foreach (string path in assets.Keys.ToArray())
                Release(path);
        }
    }
}
