using System.Numerics;
using Engine;

/// <summary>Fits the start scene to the screen. Its object carries the camera.</summary>
public sealed partial class StartUpScript : Component
{
    public const int BORDER_WIDTH = 1440;
    public const int BORDER_HEIGHT = 2436;

    /// <summary>Scales the tree to the height of the canvas. Returns the scale.</summary>
    public static float AdjustScale_Tree(SceneObject canvas)
    {
        if (canvas.Find("UI/Tree")?.Children is not [var tree, ..])
            return 1;

        // A canvas without its own size covers the screen.
        float scale = (canvas.Rect?.Height ?? World.Screen.Y) / tree.Rect!.Height;
        tree.LocalScale = new Vector3(scale, scale, 1);
        return scale;
    }

    protected override void Created() => ResolutionManager.Instance.AddCamera(Object, BORDER_WIDTH, BORDER_HEIGHT, inViewRange: true);

    protected override void Started() => AdjustScale_Tree(World.Find("Canvas")!);
}
