using Engine;

namespace QVFW;

/// <summary>
/// Loads templates, pictures, sounds and texts by folder and name, which are joined as they are. What is loaded with
/// <c>isCache</c> is kept until it is released; a factory that keeps nothing has nothing to release.
/// </summary>
public abstract partial class IAssetFactory
{
    /// <summary>A new instance of a template.</summary>
    public abstract SceneObject? LoadPrefabResource(string Path, string PrefabName, bool isCache = true);

    public abstract SoundClip? LoadAudioClipResource(string Path, string ClipName, bool isCache = true);

    public abstract Picture? LoadSpriteResource(string Path, string SpriteName, bool isCache = true);

    public abstract SpriteAtlas? LoadSpriteAtlas(string Path, string spriteatlas, bool isCache = true);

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
