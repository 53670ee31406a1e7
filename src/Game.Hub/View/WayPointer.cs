using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>
/// Leads to a thing of cafe or yard that calls beyond the edge of the screen: a bubble with its picture stands at that edge. A tap takes
/// the camera there.
/// </summary>
public sealed class WayPointer : Component
{
    /// <summary>The share of the screen at each side in which a thing counts as out of sight, as a button may cover it there.</summary>
    private const float Edge = 0.06f;

    private SceneObject? thing;

    public Button left { get; set; } = null!;

    public Button right { get; set; } = null!;

    private static Camera? Eye => MainView.sceneViewHolder.camera3D;

    /// <param name="calling">The thing's dot, or null when none of them leads the player.</param>
    /// <param name="picture">What the player knows the thing by.</param>
    public void Point(SceneObject? calling, string picture)
    {
        thing = calling;
        if (calling == null)
            return;

        foreach (var button in (Button[])[left, right])
            button.Object.Need<Image>("icon").Picture = World.Pictures.Find(picture);
    }

    protected override void Created()
    {
        left.AddClickMethod(GoThere);
        right.AddClickMethod(GoThere);
    }

    protected override void LateTick()
    {
        bool isFree = GuideCommand.GetCurrentGuide() == GuideType.None;
        float? share = isFree && thing.Alive() is { Active: true } calling ? Eye?.WorldToViewport(calling.Position).X : null;
        left.Object.ActiveSelf = share < Edge;
        right.Object.ActiveSelf = share > 1 - Edge;
    }

    private void GoThere()
    {
        if (thing.Alive() is { } calling)
            Eye?.Get<DragCameraScript>()?.GlideTo(calling.Position.X);
    }
}
