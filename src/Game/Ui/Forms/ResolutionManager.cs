using System.Numerics;
using Engine;
using KVX;
using SkiaSharp;

/// <summary>
/// Fits cameras to the screen, and keeps the covers that lie over everything: the guide's, and those between scenes.
/// Canvases fit their cameras by themselves.
/// </summary>
public static partial class ResolutionManager
{
    public const int DESIGN_WIDTH = 1080;
    public const int DESIGN_HEIGHT = 1920;

    private const string GuideCamera = "Guide_Camera";
    private const string GuideCanvas = "Guide_Canvas";
    private const string SwitchCamera = "SwitchCamera";
    private const string SwitchCanvas = "SwitchCanvas";
    private const string SwitchRoot = "SwitchRoot";
    private const string SwitchMask = "_ClickMask";
    private const string StoryCover = "StoryDialogSwitchUI";
    private const string WinCover = "GameOverSwitchUI2";
    private const string WinFolder = "Prefabs/Review/LoadingProgress/GameSuccess/";
    private const string StoryFolder = "Prefabs/Review/LoadingProgress/StoryDialogSwitch/";

    private const int GuideLayer = 31;
    private const int GuideLayerBelowPopups = 19;
    private const int SwitchLayer = 30;
    private const float SwitchDepth = 999;

    private static World World => World.Current;

    /// <summary>Shows a design of another size whole, or fills the screen with it.</summary>
    public static void AddCamera(SceneObject? cameraObject, int designWidth = DESIGN_WIDTH, int designHeight = DESIGN_HEIGHT, bool inViewRange = false)
    {
        if (cameraObject?.Get<Camera>() is { } camera)
        {
            SetCameraResolution(camera, designWidth, designHeight, inViewRange);
        }
    }

    /// <summary>Lays a guide over everything, in place of an earlier one.</summary>
    public static SceneObject? AddGuideUI(string prefabPath)
    {
        DeleteGuideUI();
        var canvas = MakeOverlay(GuideCamera, GuideCanvas, GuideLayer, GuideLayer);
        return prefabPath.Length > 0 ? Lay(canvas, prefabPath, "") : null;
    }

    public static void DeleteGuideUI() => Delete(GuideCamera, GuideCanvas);

    /// <summary>Lets popups lie over the guide.</summary>
    public static void LowerGuideUILayer()
    {
        if (GetGuideCanvas() is not { Camera: { } camera } canvas)
        {
            return;
        }
        (camera.Depth, camera.Layers) = (GuideLayerBelowPopups, 1u << GuideLayerBelowPopups);
        VantorFunction.ResetAllLayer(canvas.Object, GuideLayerBelowPopups);
    }

    public static void ShowGuideUI(bool show) => GetGuideCanvas()?.Object.Children.FirstOrDefault()?.ActiveSelf = show;

    public static Canvas? GetGuideCanvas() => World.Find(GuideCanvas)?.Get<Canvas>();

    /// <summary>The cover of a won level, on an overlay of its own.</summary>
    public static SceneObject AddSwitchUI() => Lay(MakeSwitchOverlay(), WinFolder + WinCover, WinCover);

    /// <summary>The cover that stands in the world before everything else and swallows taps.</summary>
    public static SceneObject AddSwitchUI2()
    {
        var canvas = World.Find(SwitchCanvas) ?? MakeSwitchOverlay();
        if (canvas.Find(SwitchMask) is { } made) made.ActiveSelf = true;
        else
        {
            var mask = new SceneObject(SwitchMask, canvas) { Layer = SwitchLayer };
            mask.MakeRect().Stretch();
            mask.Add<Image>().Tint = SKColors.Transparent;
            mask.Add<Button>();
        }
        var root = World.Templates.Make(WinFolder + SwitchRoot);
        root.Name = SwitchRoot;
        root.KeepAcrossScenes();
        VantorFunction.ResetAllLayer(root, SwitchLayer);
        return root;
    }

    /// <summary>Keeps a cover at hand, hidden, for the first switch.</summary>
    public static void InitSwitchUI()
    {
        var root = World.Templates.Make(WinFolder + SwitchRoot);
        root.KeepAcrossScenes();
        root.ActiveSelf = false;
        PoolTool.Add(WinFolder + SwitchRoot, root);
    }

    /// <summary>Takes that cover away. Its camera and canvas stay for the next one, and taps go through them.</summary>
    public static void RemoveSwitchUI2()
    {
        Delete(SwitchRoot);
        World.Find(SwitchCanvas)?.Find(SwitchMask)?.ActiveSelf = false;
    }

    /// <summary>Keeps the covers from the cameras of a scene that came after them.</summary>
    public static void HideSwitchUIFromScene() => HideFromCameras(SwitchLayer, GetSwitchUICamera());

    /// <summary>Gives a camera the view of the overlay's; returns its size, or 0 where one of them is missing.</summary>
    public static float SetSwitchUICameraSize(string cameraName) =>
        GetSwitchUICamera() is { } from && World.Find(cameraName)?.Get<Camera>() is { } to ? to.Size = from.Size : 0;

    public static void DeleteSwitchUI() => Delete(SwitchCamera, SwitchCanvas, SwitchRoot);

    public static Camera? GetSwitchUICamera() => World.Find(SwitchCamera)?.Get<Camera>();

    public static SceneObject AddShowStoryDialogueUI() =>
        World.Find(StoryCover) ?? Lay(World.Find(SwitchCanvas) ?? MakeSwitchOverlay(), StoryFolder + StoryCover, StoryCover);

    public static void DeleteStoryDialogueUI() => Delete(StoryCover);

    private static SceneObject MakeSwitchOverlay()
    {
        var canvas = MakeOverlay(SwitchCamera, SwitchCanvas, SwitchLayer, SwitchDepth);
        canvas.Get<Canvas>()!.Camera!.Object.KeepAcrossScenes();
        canvas.KeepAcrossScenes();
        return canvas;
    }

    private static SceneObject MakeOverlay(string cameraName, string canvasName, int layer, float depth)
    {
        HideFromCameras(layer, own: null);
        var camera = new SceneObject(cameraName) { Layer = layer, LocalPosition = new Vector3(0, 0, -10) }.Add<Camera>();
        (camera.Depth, camera.Layers) = (depth, 1u << layer);
        var canvas = new SceneObject(canvasName) { Layer = layer };
        canvas.Add<Canvas>().Camera = camera;
        return canvas;
    }

    private static void HideFromCameras(int layer, Camera? own)
    {
        foreach (var camera in World.FindAll<Camera>())
        {
            if (camera != own) camera.Layers &= ~(1u << layer);
        }
    }

    private static SceneObject Lay(SceneObject canvas, string path, string name)
    {
        var made = World.Templates.Make(path, canvas);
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
            while (World.Find(name) is { } found)
            {
                found.DestroyNow();
            }
        }
    }
}
