/*
 * Reads templates, sounds, pictures and texts from the current world and holds nothing itself, so
 * isCache has no effect here. Single loads join folder and name without a separator, so the folder
 * has to bring its own slash. The public prefab methods hand out clones, while LoadTemplate and
 * LoadTemplates give the templates themselves, which ResourceAssetProxyFactory keeps.
 */
using Engine;

namespace QVFW;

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

    /// <summary>
    /// An atlas counts as present when its folder lists at least one picture.
    /// </summary>
    public override SpriteAtlas? LoadSpriteAtlas(string Path, string spriteatlas, bool isCache = true) =>
        World.Pictures.List(Path + spriteatlas).Count > 0 ? new SpriteAtlas(Path + spriteatlas) : null;

    public override string? LoadStringResource(string Path, string TextName) => World.Content.ReadText(Path + TextName);

    public override SceneObject[] LoadAllPrefabResource(string Path, bool isCache = true) =>
        [.. LoadTemplates(Path).Select(template => template.Clone())];

    /// <summary>
    /// Sounds are listed by name alone, so the folder is put in front again; names that find
    /// nothing drop out.
    /// </summary>
    public override SoundClip[] LoadAllAudioClipResource(string Path, bool isCache = true) =>
        [.. World.Sounds.List(Path).Select(name => World.Sounds.Find($"{Path}/{name}")).OfType<SoundClip>()];

    public override Picture[] LoadAllSpriteResource(string Path, bool isCache = true) =>
        [.. World.Pictures.List(Path).Select(World.Pictures.Load)];

    /// <summary>The template itself, to be copied.</summary>
    internal SceneObject? LoadTemplate(string path) => World.Templates.Get(path) ?? Miss<SceneObject>(path);

    internal static SceneObject[] LoadTemplates(string folder) =>
        [.. World.Templates.List(folder).Select(World.Templates.Get).OfType<SceneObject>()];

    /// <summary>
    /// Logs the path and returns a typed null, so that it can follow ?? in an expression.
    /// </summary>
    private T? Miss<T>(string path) where T : class
    {
        Log.ShowDebugLog($"无法载入路径[{path}]上的Asset", DebugLevel.Info, GetType());
        return null;
    }
}
