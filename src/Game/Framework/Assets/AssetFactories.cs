using Engine;

namespace QVFW;

/// <summary>A folder of pictures that belong together.</summary>
public sealed partial class SpriteAtlas(string path)
{
    public string Path => path;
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
