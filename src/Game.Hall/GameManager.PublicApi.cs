using Engine;

public sealed partial class GameManager
{
    /// <summary>Loads a scene, in place of the others or beside them. Null when the scene is open already or was loaded at once.</summary>
    /// <param name="sync">Whether the scene is loaded before the call returns.</param>
    /// <param name="force">Whether to load the scene again if it is open.</param>
    [PublicAPI]
    public SceneLoad? LoadScene(string sceneName, bool isShowLoading, bool sync, bool force, bool additive)
    {
        if (!force && sceneName == currentScene)
            return null;

        if (isShowLoading && LoadingCanvasPrefab.Length > 0 && Loading.Alive() == null)
        {
            Loading = World.Templates.Make(LoadingCanvasPrefab);
            Loading.KeepAcrossScenes();
        }

        CurrentSceneName = sceneName;
        if (!sync)
            return World.Scenes.Load(sceneName, additive);

        World.Scenes.LoadNow(sceneName, additive);
        return null;
    }

    [PublicAPI]
    public void GotoAppStore() { }
}
