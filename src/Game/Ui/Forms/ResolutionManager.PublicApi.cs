using System.Numerics;
using Engine;
using KVX;

public sealed partial class ResolutionManager
{
    /// <summary>How many pixels a canvas is higher on screens with curved edges.</summary>
    private const int CurvedEdges = 120;
    private const int GuideLayerBelowPopups = 19;

    /// <summary>The same for a list, whose last rows can still be reached.</summary>
    [PublicAPI]
    public static int OffsetUINotch(SceneObject? scroll, SceneObject? padding)
    {
        int offset = OffsetUINotch(scroll);
        if (offset == 0)
            return 0;

        var below = new Vector4(0, 0, 0, offset);
        padding?.Get<VerticalLayout>()?.Padding += below;
        padding?.Get<RowsView>()?.Padding += below;
        return offset;
    }

    /// <summary>Shows a canvas a little smaller on screens with curved edges.</summary>
    [PublicAPI]
    public static void DetectCurveCanvas(SceneObject? canvasObject)
    {
        if (!Definition.Global.g_isCurveScreen || canvasObject?.Get<Canvas>() is not { } canvas)
            return;

        float height = canvas.Resolution.Y + CurvedEdges;
        canvas.Resolution = new Vector2(height * Screen.X / Screen.Y, height);
    }

    [PublicAPI]
    public static void DetectCurveCanvas(string canvasName) => DetectCurveCanvas(Game.Find(canvasName));

    /// <summary>Gives a camera the view of another; returns its size, or 0 without the first.</summary>
    [PublicAPI]
    public static float AdaptCameraResolution(string sourceCameraName, string destinationCameraName)
    {
        if (Game.Find(sourceCameraName)?.Get<Camera>() is not { } source)
            return 0;

        Game.Find(destinationCameraName)?.Get<Camera>()?.Size = source.Size;
        return source.Size;
    }

    /// <summary>Where the screen has more pixels than the view, the game leaves a small border.</summary>
    [PublicAPI]
    public static float GetGameAreaScale() =>
        GetCameraViewHeightByScale(DESIGN_WIDTH, DESIGN_HEIGHT, fillBlackWithGap: false) / Screen.Y < 1 ? 0.94f : 1;

    /// <summary>Lets popups lie over the guide.</summary>
    [PublicAPI]
    public static void LowerGuideUILayer()
    {
        if (GetGuideCanvas() is not { Camera: { } camera } canvas)
            return;

        camera.Depth = GuideLayerBelowPopups;
        camera.Layers = 1u << GuideLayerBelowPopups;
        VantorFunction.ResetAllLayer(canvas.Object, GuideLayerBelowPopups);
    }

    /// <summary>Keeps a cover at hand, hidden, for the first switch.</summary>
    [PublicAPI]
    public static void InitSwitchUI()
    {
        var root = Game.Templates.Make(SwitchObject_Prefab);
        root.KeepAcrossScenes();
        root.ActiveSelf = false;
        PoolTool.Add(SwitchObject_Prefab, root);
    }
}
