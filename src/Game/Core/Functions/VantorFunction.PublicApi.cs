using System.Collections;
using System.Numerics;
using Engine;

namespace KVX;

public partial class VantorFunction
{
    private static readonly PerWorld<List<PointerHit>> canvasHits = new(() => []);
    private const string BundleFolder = "Assetbundle/";
    private Routine? replaceable;

    /// <summary>What lies under the pointer on one canvas, the topmost first. The list is good until the next call.</summary>
    [PublicAPI]
    public static IReadOnlyList<PointerHit> GetUIRaycastResult(SceneObject canvas)
    {
        World.Current.Pointer.HitsAt(TouchInput.touchPosition, canvasHits.Value, canvas.Get<Canvas>());
        return canvasHits.Value;
    }

    /// <summary>What lies under the pointer, the topmost first.</summary>
    [PublicAPI]
    public static IReadOnlyList<PointerHit> GetUIRaycastResult() => World.Current.Pointer.Hits;

    /// <summary>Whether the pointer is over more of a canvas than the graphics that always fill it.</summary>
    [PublicAPI]
    public static bool IsUIRaycast(SceneObject canvas, int pRootUINum) => GetUIRaycastResult(canvas).Count > pRootUINum;

    [PublicAPI]
    public static bool IsTouchedUI() => World.Current.Pointer.IsOverUi;

    /// <summary>Where a point of the world is seen on a canvas, from the canvas's middle.</summary>
    [PublicAPI]
    public static Vector2 WorldToUGUIPosition(SceneObject canvas, Camera camera, Vector3 point)
    {
        var share = camera.WorldToViewport(point);
        return (new Vector2(share.X, share.Y) - new Vector2(0.5f)) * canvas.Rect!.Size;
    }

    /// <summary>All object templates of a folder.</summary>
    [PublicAPI]
    public static SceneObject[] LoadAllPrefabs(string filePathName) =>
        [.. World.Current.Content.List(filePathName, ContentKind.Template).Select(LoadPrefab).OfType<SceneObject>()];

    /// <summary>A template of a bundle, or null.</summary>
    [PublicAPI]
    public static SceneObject? LoadBundlePrefab(string filePathName, string itemName) =>
        AssetBundleManager.Instance.LoadGameObject(BundleFolder + filePathName, itemName, AssetBundleManager.FolderType.StreamingAssets);

    /// <summary>A picture of a bundle, or null.</summary>
    [PublicAPI]
    public static Picture? LoadTextureSprite(string filePathName, string itemName) =>
        AssetBundleManager.Instance.LoadSprite(BundleFolder + filePathName, itemName, AssetBundleManager.FolderType.StreamingAssets);

    [PublicAPI]
    public static SceneObject? InstantiateBundlePrefab(string filePathName, string itemName) =>
        LoadBundlePrefab(filePathName, itemName)?.Clone();

    [PublicAPI]
    public static void DestroyVantorObject(Component? component) => component?.Destroy();

    [PublicAPI]
    public static void DestroyVantorObjectImmediate(Component? component) => component?.DestroyNow();

    [PublicAPI]
    public static void DestroyGameObject(SceneObject? gameObject) => gameObject?.Destroy();

    [PublicAPI]
    public static void DestroyGameObjectImmediate(SceneObject? gameObject) => gameObject?.DestroyNow();

    [PublicAPI]
    public static void LoadScene(string sceneName, bool additive = false)
    {
        var stack = Instance.visited;
        if (currentSceneName == sceneName)
        {
            if (stack.Peek().op is not { IsDone: true })
                return;

            stack.Pop();
        }

        stack.Push(_NewSceneData(sceneName));
        Scenes.LoadNow(sceneName, additive);
    }

    /// <summary>Calls back after some seconds of game time. Whoever called this method before and still waits is forgotten.</summary>
    [PublicAPI]
    public static void WaitNewCoroutine(float waitTime, Action? callback)
    {
        Instance.replaceable?.Stop();
        Instance.replaceable = Begin(new CoroutineObject(waitTime, callback));
    }

    /// <summary>Calls back after the next physics step.</summary>
    [PublicAPI]
    public static void StartThread(Action? callback)
    {
        Instance.Run(_ThreadFunction());

        IEnumerator _ThreadFunction()
        {
            yield return CoroutineConst.waitForFixedUpdate;
            callback?.Invoke();
        }
    }

    /// <summary>Asks at once and then at the end of each frame, until the answer is true.</summary>
    [PublicAPI]
    public static Routine WaitWhileThread(Func<bool> isDone)
    {
        return Instance.Run(_WaitWhileThreadFunction());

        IEnumerator _WaitWhileThreadFunction()
        {
            while (!isDone())
                yield return CoroutineConst.waitForEndOfFrame;
        }
    }

    public static partial class Windows
    {
        [PublicAPI]
        public static bool IsTop(object window) => Util.Stack.IsTop(open.Value, window);
    }

    [PublicAPI]
    public static class TouchInput
    {
        public static Vector2 touchPosition => World.Current.Input.Position;
    }
}
