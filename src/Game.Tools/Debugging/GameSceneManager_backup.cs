/*
 * Switches two lists of objects against each other, so that one is active while the other is not.
 * Two buttons, looked up by name below this object and optional, choose between them, and it
 * starts with the list for play.
 */
using Engine;
using KVX;

/// <summary>Shows either what belongs to play or what belongs to a story.</summary>
public sealed class GameSceneManager_backup : SingletonMonoScene<GameSceneManager_backup>
{
    public List<SceneObject> gameObjectList { get; set; } = [];

    public List<SceneObject> storyObjectList { get; set; } = [];

    public void ShowGameScene() => Show(gameObjectList, storyObjectList);

    /// <param name="story">All stories look alike here.</param>
    public void ShowStoryScene(GameScene.Story? story) => Show(storyObjectList, gameObjectList);

    protected override void Started()
    {
        Object.FindDeep("btn_play")?.Get<Button>()?.Clicked.Add(ShowGameScene);
        Object.FindDeep("btn_story")?.Get<Button>()?.Clicked.Add(() => ShowStoryScene(null));
        ShowGameScene();
    }

    private static void Show(List<SceneObject> shown, List<SceneObject> hidden)
    {
        foreach (var part in shown)
            part.ActiveSelf = true;
        // Hiding comes last, so an object that is in both lists ends up hidden.
        foreach (var part in hidden)
            part.ActiveSelf = false;
    }
}
