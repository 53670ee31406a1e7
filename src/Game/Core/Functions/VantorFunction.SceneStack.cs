using System.Collections;
using Engine;

namespace KVX;

/// <summary>Which scenes were opened over each other, and the way back.</summary>
public partial class VantorFunction
{
    private readonly Stack<SceneData> visited = new();

    /// <summary>A scene that was loaded, and the one that was active before. Loads inside the call have no operation.</summary>
    public readonly record struct SceneData(string toScene, string fromScene, SceneLoad? op);

    public static string currentSceneName => Instance.visited.TryPeek(out var top) ? top.toScene : "";

    private static Scenes Scenes => World.Current.Scenes;

    /// <summary>Begins to load a scene. Further calls for it return the same load until it is there.</summary>
    public static SceneLoad LoadSceneAsync(string sceneName, bool additive = false)
    {
        var stack = Instance.visited;
        if (currentSceneName == sceneName && stack.Peek().op is { } op)
        {
            if (!op.IsDone)
                return op;

            stack.Pop();
        }

        var load = Scenes.Load(sceneName, additive);
        stack.Push(_NewSceneData(sceneName, load));
        return load;
    }

    /// <summary>Forgets the current scene and, if asked, loads the one it was entered from.</summary>
    public static void ReturnPreviousScene(bool additive, bool autoLoad)
    {
        var stack = Instance.visited;
        if (!stack.TryPop(out var left) || stack.Count == 0 || left.fromScene.Length == 0)
            return;

        if (left.fromScene != currentSceneName)
            stack.Push(_NewSceneData(left.fromScene));

        if (autoLoad)
            LoadSceneWithWaiting(left.toScene, left.fromScene, additive);
    }

    public static void LoadSceneWithWaiting(string fromeSceneName, string toSceneName, bool additive)
    {
        var from = Scenes.Get(fromeSceneName);
        Scenes.LoadNow(toSceneName, additive);

        if (additive && from != null)
            Scenes.Unload(from);
    }

    /// <summary>Unloads one scene at the end of the frame, then loads another. The way through the scenes stays as it is.</summary>
    public static void LoadSceneAsyncWithWaiting(string fromeSceneName, string toSceneName, bool additive)
    {
        Instance.Run(_LoadSceneWithWaiting_asyncThread());

        IEnumerator _LoadSceneWithWaiting_asyncThread()
        {
            yield return CoroutineConst.waitForEndOfFrame;
            if (Scenes.Get(fromeSceneName) is { } from)
                Scenes.Unload(from);

            CollectGarbage();
            yield return Scenes.Load(toSceneName, additive);
        }
    }

    /// <summary>
    /// Frees the last scene's memory, at a moment when the pause doesn't show. Its images go with the first picture of the next scene.
    /// Without a window no pause ever shows.
    /// </summary>
    internal static void CollectGarbage()
    {
        if (World.Current.ModelRenderer is NoModelRenderer)
            return;

        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
    }

    private static SceneData _NewSceneData(string sceneName, SceneLoad? op = null) => new(sceneName, Scenes.Active.Name, op);
}
