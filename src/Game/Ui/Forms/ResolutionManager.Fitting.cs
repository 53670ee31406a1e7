using System.Numerics;
using Dialog3D;
using Engine;
using KVX;

/// <summary>How the interface and the cameras serve screens of other proportions than the design's.</summary>
public sealed partial class ResolutionManager
{
    /// <summary>How far bars at the top of a tall screen go down, to leave its notch free.</summary>
    public const int NotchHeight = 75;

    /// <summary>The height of the design's own screen in hundredths of its width.</summary>
    private const int UsualHeight = 177;

    private static readonly PerWorld<Vector2> size = new(() => World.Screen);
    private readonly List<SceneObject> fitted = [];

    /// <summary>
    /// The screen that is served. The game draws into the design's proportions whatever the window has, so only trials set another one.
    /// </summary>
    public static Vector2 Screen
    {
        get => size.Value;
        set => size.Value = value;
    }

    /// <summary>The cameras and canvases that were fitted to the screen.</summary>
    public IReadOnlyList<SceneObject> mResolutionList => fitted;

    /// <summary>Whether the screen is taller than the design, as those with a notch are.</summary>
    public static bool IsScrrenNotch() => Math.Floor((double)Screen.Y / Screen.X * 100) > UsualHeight;

    /// <summary>Brings a bar at the top below the notch; returns how far.</summary>
    public static int OffsetUINotch(SceneObject? topBar)
    {
        if (!IsScrrenNotch())
            return 0;

        topBar?.Rect?.Offset -= new Vector2(0, NotchHeight);
        return NotchHeight;
    }

    /// <summary>Brings the top edge of a stretched form below the notch. What hangs from it goes down, and lists get shorter.</summary>
    public static void LowerUINotch(SceneObject form)
    {
        if (IsScrrenNotch())
            form.Rect?.LowerTop(NotchHeight);
    }

    /// <summary>Shows a design of another size whole, or fills the screen with it.</summary>
    public void AddCamera(SceneObject? cameraObject, int designWidth = DESIGN_WIDTH,
        int designHeight = DESIGN_HEIGHT, bool inViewRange = false)
    {
        if (cameraObject?.Get<Camera>() is not { } camera)
            return;

        SetCameraResolution(camera, designWidth, designHeight, inViewRange);
        Remember(cameraObject);
    }

    public void AddCamera(string cameraName) => AddCamera(Game.Find(cameraName));

    /// <summary>Lets a canvas show the whole design, whichever side of the screen is the shorter one.</summary>
    public void AddCanvas(SceneObject? canvasObject)
    {
        if (canvasObject?.Get<Canvas>() is not { } canvas)
            return;

        SetCanvasResolution(canvas);
        Remember(canvasObject);
    }

    public void AddCanvas(string canvasName) => AddCanvas(Game.Find(canvasName));

    /// <summary>Gives a canvas the height of another design. The screen cuts its sides off, or adds to them.</summary>
    public void AddCanvasByResolution(SceneObject? canvasObject, int referenceWidth, int referenceHeight)
    {
        if (canvasObject?.Get<Canvas>() is not { } canvas)
            return;

        SetCanvasResolution(canvas, referenceWidth, referenceHeight);
        Remember(canvasObject);
    }

    public void SetCanvasResolution(Canvas canvas)
    {
        if (IsWidthFix(DESIGN_WIDTH, DESIGN_HEIGHT))
            canvas.Resolution = new Vector2(DESIGN_WIDTH, DESIGN_WIDTH * Screen.Y / Screen.X);
        else
            SetCanvasResolution(canvas, DESIGN_WIDTH, DESIGN_HEIGHT);
    }

    /// <param name="referenceWidth">Follows from the height and the screen.</param>
    public void SetCanvasResolution(Canvas canvas, int referenceWidth, int referenceHeight) =>
        canvas.Resolution = new Vector2(referenceHeight * Screen.X / Screen.Y, referenceHeight);

    public void SetCameraResolution(Camera camera, int designWidth, int designHeight, bool fixInViewRange) =>
        camera.Size = Function.Vantor.GetWorldSizeByPx(GetCameraViewHeightByScale(designWidth, designHeight, !fixInViewRange));

    /// <summary>How many pixels of a design are seen from top to bottom.</summary>
    public static float GetCameraViewHeightByScale(int designWidth, int designHeight, bool fillBlackWithGap) =>
        IsWidthFix(designWidth, designHeight) != fillBlackWithGap ? designHeight : (int)(designWidth * Screen.Y / Screen.X);

    /// <summary>Whether the screen is narrower than a design, so that the width decides.</summary>
    public static bool IsWidthFix(int designWidth, int designHeight) => Screen.X / Screen.Y < (float)designWidth / designHeight;

    private void Remember(SceneObject adapted)
    {
        // Each popup of the hall brings a canvas of its own, and takes it along when it closes.
        fitted.RemoveAll(static old => old.IsDestroyed);
        if (!fitted.Contains(adapted))
            fitted.Add(adapted);
    }
}
