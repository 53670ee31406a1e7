using Engine;
using QVFW;

/// <summary>Starts the game in the hall's start scene, in place of the hub's boot scene.</summary>
public sealed class BootUpScript : Component
{
    private static UIManager Forms => UIManager.GetInstance();
    private static GlobalAudioManager Audio => GlobalAudioManager.Instance;

    public void RegisterCommand()
    {
        QVFW.Log.ShowDebugLog("RegisterCommand", DebugLevel.Info, GetType());
        LoginScene.StartGame.RegisterAll();
    }

    /// <summary>Removes the commands, but not the proxy.</summary>
    public void UnRegisterCommand()
    {
        QVFW.Log.ShowDebugLog("UnRegisterCommand", DebugLevel.Info, GetType());
        LoginScene.StartGame.RemoveCommands();
    }

    protected override void Created() => RegisterCommand();

    protected override void Started()
    {
        Facade.GetInstance().SendCommand("StartupGame");

        // This loads the sounds of the scene.
        Forms.InitUIManager(World.Scenes.Active.Name);
        Audio.PlayMusic();
    }
}
