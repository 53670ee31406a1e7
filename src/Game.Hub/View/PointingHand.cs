using System.Numerics;
using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>
/// The hand that shows which thing of cafe, yard or interface the player was led to. It follows the thing until the player touches
/// anything, or for a while.
/// </summary>
public sealed class PointingHand : Component
{
    private const float Lasting = 8;

    /// <summary>The second half of a double tap, which has led here, doesn't take the hand away.</summary>
    private const float DoubleTap = 0.7f;

    private SceneObject? thing;
    private float shownFor;

    public hand Hand { get; set; } = null!;

    /// <summary>What the hand points at; null when it is hidden.</summary>
    [NotASetting]
    public SceneObject? Thing => Hand.Object.ActiveSelf ? thing.Alive() : null;

    /// <summary>Points at a thing of the hub, or at nothing any more.</summary>
    /// <param name="isHeld">Whether the player is to hold the thing rather than to tap it.</param>
    public static void PointAt(SceneObject? target, bool isHeld = false) => World.Current.FindAny<PointingHand>()?.Show(target, isHeld);

    private void Show(SceneObject? target, bool isHeld)
    {
        thing = target;
        shownFor = 0;
        Hand.Object.ActiveSelf = target != null;
        if (target == null)
            return;

        Follow(target);
        if (isHeld)
            Hand.hold();
        else
            Hand.click();
    }

    protected override void LateTick()
    {
        if (!Hand.Object.ActiveSelf)
            return;

        shownFor += World.Time.Delta;
        bool isTouched = shownFor > DoubleTap && World.Input.IsPressed;
        bool isOver = isTouched || shownFor > Lasting || GuideCommand.GetCurrentGuide() != GuideType.None;
        if (isOver || thing.Alive() is not { Active: true } target)
            Hand.Object.ActiveSelf = false;
        else
            Follow(target);
    }

    private void Follow(SceneObject target)
    {
        if (target.GetAbove<Canvas>() != null)
        {
            Hand.Object.Position = target.Position;
            return;
        }

        // Things stand with their feet at their position. What takes the taps has its middle higher.
        var middle = target.Position + (target.Get<BoxCollider>()?.Centre ?? default);
        var canvas = Object.GetAbove<Canvas>()?.Camera ?? World.DrawOrder.Overlay;
        var onScreen = MainView.sceneViewHolder.camera3D!.WorldToScreen(middle).AsVector2();
        Hand.Object.LocalPosition = new Vector3(canvas.PointOn(Object, onScreen), 0);
    }
}
