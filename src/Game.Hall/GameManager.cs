using Engine;
using KVX;

/// <summary>What the hall's scenes have in common: which of them is played, which came before, and the back key.</summary>
public sealed class GameManager : SingletonMono<GameManager>
{
    /// <summary>The scene of the hall's levels.</summary>
    public const string LevelSceneName = "GameScene";

    private const double BackKeyRest = 3;

    private readonly Signal returned = new();
    private string currentScene = "";
    private double deafUntil;

    /// <summary>The back key, once in three seconds: a second press must not leave the level whose popup the first one closed.</summary>
    public static event Action OnReturnEventHandler
    {
        add => Instance.returned.Add(value);
        remove => Instance?.returned.Remove(value);
    }

    public string CurrentSceneName
    {
        get => currentScene;
        set => (OldSceneName, currentScene) = (currentScene, value);
    }

    public string OldSceneName { get; private set; } = "";

    protected override void Created()
    {
        // It is the one who tells the back key.
        _ = VantorFunction.Instance;
        currentScene = World.Scenes.Active.Name;
        Broadcast.Register(Hear);
        World.Scenes.Loaded += Follow;
    }

    protected override void Destroyed()
    {
        Broadcast.Remove(Hear);
        World.Scenes.Loaded -= Follow;
    }

    private void Follow(Scene loaded)
    {
        if (loaded.Name != LoadingSceneScript.SceneName) currentScene = loaded.Name;
    }

    private void Hear(MsgEvent message)
    {
        if (message.what != (int)Broadcast.Action.Input_Escape || TimeHelper.realtimeSinceStartup < deafUntil) return;
        deafUntil = TimeHelper.realtimeSinceStartup + BackKeyRest;
        returned.Call();
    }
}
