using System.Numerics;
using Engine;
using KVX;
using QVFW;

/// <summary>Starts the game in the hall's start scene, in place of the hub's boot scene.</summary>
public sealed class BootUpScript : Component
{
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
        UIManager.GetInstance().InitUIManager(World.Scenes.Active.Name);
        GlobalAudioManager.Instance.PlayMusic();
    }
}

/// <summary>Fits the start scene to the screen. Its object carries the camera.</summary>
public sealed class StartUpScript : Component
{
    public const int BORDER_WIDTH = 1440;
    public const int BORDER_HEIGHT = 2436;

    /// <summary>Scales the tree to the height of the canvas. Returns the scale.</summary>
    public static float AdjustScale_Tree(SceneObject canvas)
    {
        if (canvas.Find("UI/Tree")?.Children is not [var tree, ..]) return 1;
        // A canvas without its own size covers the screen.
        float scale = (canvas.Rect?.Height ?? World.Screen.Y) / tree.Rect!.Height;
        tree.LocalScale = new Vector3(scale, scale, 1);
        return scale;
    }

    public static void AdjustScale_Logo(SceneObject canvas, float scale) =>
        canvas.Find("UI/logo")?.LocalScale = new Vector3(scale, scale, 1);

    protected override void Created() => ResolutionManager.Instance.AddCamera(Object, BORDER_WIDTH, BORDER_HEIGHT, inViewRange: true);

    protected override void Started() => AdjustScale_Tree(World.Find("Canvas")!);
}

/// <summary>
/// Finds out whether the screen has curved edges. Its object stands at the edge; if it is never visible there, the screen is curved.
/// </summary>
public sealed class CurveDetecter : Component
{
    protected override void Created() => Definition.Global.g_isCurveScreen = true;

    protected override void LateTick()
    {
        if (World.DrawOrder.CenterOnScreen(Object) == null) return;
        Definition.Global.g_isCurveScreen = false;
        IsOn = false;
    }
}

/// <summary>Empty: the start scene needs no controller.</summary>
public sealed class StartSceneController : Component;

/// <summary>An object that stays when scenes change.</summary>
public sealed class SingletonManager : GSingletonMono<SingletonManager>;
