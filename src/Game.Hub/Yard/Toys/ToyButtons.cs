using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>
/// Holds the two buttons of the toy that is being placed at its sides. They stay on the screen when the toy stands at its edge or the
/// camera looks elsewhere, as nothing else can be placed before one of them is tapped.
/// </summary>
internal sealed class ToyButtons : Component
{
    /// <summary>Half of a button with a little air, as a share of the screen's width.</summary>
    private const float HalfWidth = 0.075f;

    public SceneObject Cancel { get; set; } = null!;

    public SceneObject Ok { get; set; } = null!;

    /// <summary>Where the OK button is, seen from the toy. The other one is opposite.</summary>
    public Vector3 BesideToy { get; set; }

    public void Place()
    {
        Place(Cancel, BesideToy with { X = -BesideToy.X }, HalfWidth, 1 - (3 * HalfWidth));
        Place(Ok, BesideToy, 3 * HalfWidth, 1 - HalfWidth);
    }

    protected override void LateTick() => Place();

    private static void Place(SceneObject button, Vector3 wanted, float leftmost, float rightmost)
    {
        button.LocalPosition = wanted;
        var camera = MainView.sceneViewHolder.camera3D!;
        var seen = camera.WorldToViewport(button.Position);
        float x = Math.Clamp(seen.X, leftmost, rightmost);
        if (x != seen.X)
            button.Position = camera.ViewportToWorld(new Vector2(x, seen.Y), seen.Z);
    }
}
