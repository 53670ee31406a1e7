using Engine;

namespace KVX;

/// <summary>A folder of the content whose pictures and templates belong together.</summary>
public sealed class AssetBundle
{
    private readonly string folder;

    internal AssetBundle(string folder) => this.folder = folder;

    public Picture? LoadSprite(string name) => World.Current.Pictures.Find($"{folder}/{name}");

    /// <summary>The template itself, to be copied.</summary>
    public SceneObject? LoadGameObject(string name) => World.Current.Templates.Get($"{folder}/{name}");
}

/// <summary>Finds the bundles below the content's folder "Assetbundle". What they hold is kept by the engine.</summary>
public sealed class AssetBundleManager : SingletonMono<AssetBundleManager>
{
    private const string Root = "Assetbundle/";

    /// <summary>Null when there is no such bundle.</summary>
    public AssetBundle? LoadFromFile(string path) =>
        World.Pictures.List(Root + path).Count + World.Content.List(Root + path, ContentKind.Template).Count > 0
            ? new AssetBundle(Root + path)
            : null;

    public Picture? LoadSprite(string pBundlePath, string pSpriteNameInBundle) =>
        new AssetBundle(Root + pBundlePath).LoadSprite(pSpriteNameInBundle);

    public SceneObject? LoadGameObject(string pBundlePath, string pSpriteNameInBundle) =>
        new AssetBundle(Root + pBundlePath).LoadGameObject(pSpriteNameInBundle);
}
