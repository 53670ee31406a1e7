using System.Numerics;
using Engine;

namespace Editors;

public enum RenderMode { ScreenSpaceOverlay, ScreenSpaceCamera, WorldSpace }

/// <summary>
/// The canvas on which the dialogs of the tools stand. Its child "DialogRoot" holds them and is scaled so that the resolution for
/// which they are drawn fits the screen; its child "CoverShield" covers the scene behind.
/// </summary>
public sealed class DialogCanvas : Component
{
    private SceneObject? root;

    public RenderMode RenderMode { get; set; } = RenderMode.ScreenSpaceCamera;

    public SceneObject Root => root ??= Object.Find("DialogRoot")!;

    public BoxCollider2D CoverShield => field ??= Object.Find("CoverShield")!.Get<BoxCollider2D>()!;

    private Camera Camera => Object.Get<Canvas>()!.Camera.Alive() ?? World.DrawOrder.Overlay;

    public void Attach(Camera camera, Vector2 resolution)
    {
        var canvas = Object.Get<Canvas>()!;
        canvas.InWorld = RenderMode == RenderMode.WorldSpace;
        canvas.Camera = RenderMode == RenderMode.ScreenSpaceOverlay ? null : camera;
        float scale = MathF.Min(World.Screen.X / resolution.X, World.Screen.Y / resolution.Y);
        Root.LocalScale = new Vector3(scale, scale, 1);
        Root.Rect!.SetSize(World.Screen / scale);

        // Without a camera before it, positions count from the lower left corner.
        Root.LocalPosition = RenderMode == RenderMode.ScreenSpaceCamera ? Vector3.Zero : new Vector3(-World.Screen / 2, 0);
        CoverShield.Size = 4 * World.Screen;
    }

    /// <summary>Where a point of the screen lies for the dialogs.</summary>
    public Vector2 PlaceOf(Vector2 screen)
    {
        var place = Root.ToLocal(Camera.ScreenToWorld(screen));
        return new Vector2(place.X, place.Y);
    }
}
