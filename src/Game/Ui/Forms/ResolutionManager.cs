using System.Numerics;
using Engine;
using KVX;
using SkiaSharp;

/// <summary>
/// Fits the cameras and canvases of a scene to the screen, and keeps the covers that lie over everything: the guide's, and those
/// between scenes.
/// </summary>
public sealed partial class ResolutionManager : SingletonMonoScene<ResolutionManager>
{
    public const int DESIGN_WIDTH = 1080;
    public const int DESIGN_HEIGHT = 1920;

    public const int GuideUILayer = 31;
    public const int SwitchUILayer = 30;
    public const string SwitchUI_CameraName = "SwitchCamera";
    public const string SwitchUI_CanvasName = "SwitchCanvas";
    public const string SwitchUI_RootName = "SwitchRoot";
    public const string SwitchUI_PrefabName = "GameOverSwitchUI2";
    public const string SwitchUI_PrefabPath = WinFolder + SwitchUI_PrefabName;
    public const string SwitchObject_Prefab = WinFolder + SwitchUI_RootName;
    public const string ShowStoryDialogueUI_PrefabName = "StoryDialogSwitchUI";
    public const string ShowStoryDialogueUI_PrefabPath =
        "Prefabs/Review/LoadingProgress/StoryDialogSwitch/" + ShowStoryDialogueUI_PrefabName;

    private const string GuideCamera = "Guide_Camera";
    private const string GuideCanvas = "Guide_Canvas";
    private const string SwitchMask = "_ClickMask";
    private const string WinFolder = "Prefabs/Review/LoadingProgress/GameSuccess/";
    private const float SwitchDepth = 999;

    private static World Game => World.Current;

    /// <summary>Lays a guide over everything, in place of an earlier one.</summary>
    public static SceneObject? AddGuideUI(string prefabPath)
    {
        DeleteGuideUI();
        var canvas = MakeOverlay(GuideCamera, GuideCanvas, GuideUILayer, GuideUILayer);
        return prefabPath.Length > 0 ? Lay(canvas, prefabPath, "") : null;
    }

    public static void DeleteGuideUI() => Delete(GuideCamera, GuideCanvas);

    public static void ShowGuideUI(bool show) => GetGuideCanvas()?.Object.Children.FirstOrDefault()?.ActiveSelf = show;

    public static Canvas? GetGuideCanvas() => Game.Find(GuideCanvas)?.Get<Canvas>();

    /// <summary>The cover of a won level, on an overlay of its own.</summary>
    public static SceneObject AddSwitchUI() => Lay(MakeSwitchOverlay(), SwitchUI_PrefabPath, SwitchUI_PrefabName);

    /// <summary>The cover that stands in the world before everything else and swallows taps.</summary>
    public static SceneObject AddSwitchUI2()
    {
        var canvas = Game.Find(SwitchUI_CanvasName) ?? MakeSwitchOverlay();
        if (canvas.Find(SwitchMask) is { } made)
            made.ActiveSelf = true;
        else
        {
            var mask = new SceneObject(SwitchMask, canvas) { Layer = SwitchUILayer };
            mask.MakeRect().Stretch();
            mask.Add<Image>().Tint = SKColors.Transparent;
            mask.Add<Button>();
        }

        var root = Game.Templates.Make(SwitchObject_Prefab);
        root.Name = SwitchUI_RootName;
        root.KeepAcrossScenes();
        VantorFunction.ResetAllLayer(root, SwitchUILayer);
        return root;
    }

    /// <summary>Takes that cover away. Its camera and canvas stay for the next one, and taps go through them.</summary>
    public static void RemoveSwitchUI2()
    {
        Delete(SwitchUI_RootName);
        Game.Find(SwitchUI_CanvasName)?.Find(SwitchMask)?.ActiveSelf = false;
    }

    /// <summary>Keeps the covers from the cameras of a scene that came after them.</summary>
    public static void HideSwitchUIFromScene() => HideFromCameras(SwitchUILayer, GetSwitchUICamera());

    /// <summary>Gives a camera the view of the overlay's; returns its size, or 0 where one of them is missing.</summary>
    public static float SetSwitchUICameraSize(string cameraName) =>
        GetSwitchUICamera() is { } from && Game.Find(cameraName)?.Get<Camera>() is { } to ? to.Size = from.Size : 0;

    /// <summary>Takes away all of a cover, its camera and canvas too.</summary>
    public static void DeleteSwitchUI() => Delete(SwitchUI_CameraName, SwitchUI_CanvasName, SwitchUI_RootName);

    public static Camera? GetSwitchUICamera() => Game.Find(SwitchUI_CameraName)?.Get<Camera>();

    public static SceneObject AddShowStoryDialogueUI() =>
        Game.Find(ShowStoryDialogueUI_PrefabName)
            ?? Lay(Game.Find(SwitchUI_CanvasName) ?? MakeSwitchOverlay(), ShowStoryDialogueUI_PrefabPath, ShowStoryDialogueUI_PrefabName);

    public static void DeleteStoryDialogueUI() => Delete(ShowStoryDialogueUI_PrefabName);

    private static SceneObject MakeSwitchOverlay()
    {
        var canvas = MakeOverlay(SwitchUI_CameraName, SwitchUI_CanvasName, SwitchUILayer, SwitchDepth);
        canvas.Get<Canvas>()!.Camera!.Object.KeepAcrossScenes();
        canvas.KeepAcrossScenes();
        return canvas;
    }

    private static SceneObject MakeOverlay(string cameraName, string canvasName, int layer, float depth)
    {
        HideFromCameras(layer, own: null);
        var camera = new SceneObject(cameraName) { Layer = layer, LocalPosition = new Vector3(0, 0, -10) }.Add<Camera>();
        camera.Depth = depth;
        camera.Layers = 1u << layer;

        var canvas = new SceneObject(canvasName) { Layer = layer };
        canvas.Add<Canvas>().Camera = camera;
        Instance.AddCamera(camera.Object);
        Instance.AddCanvas(canvas);
        return canvas;
    }

    private static void HideFromCameras(int layer, Camera? own)
    {
        foreach (var camera in Game.FindAll<Camera>())
        {
            if (camera != own)
                camera.Layers &= ~(1u << layer);
        }
    }

    private static SceneObject Lay(SceneObject canvas, string path, string name)
    {
        var made = Game.Templates.Make(path, canvas);
        made.Name = name.Length > 0 ? name : made.Name;
        made.MakeRect().Stretch();
        VantorFunction.ResetAllLayer(made, canvas.Layer);
        return made;
    }

    private static void Delete(params string[] names)
    {
        foreach (string name in names)
        {
            // At once, so that a successor of the same name is not taken for what goes.
            while (Game.Find(name) is { } found)
                found.DestroyNow();
        }
    }
}
