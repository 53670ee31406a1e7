using System.Numerics;
using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>
/// The hand that shows which thing of cafe, yard or interface the player was led to. It follows the thing until the player touches
/// anything, or for a while. A tap there is meant for that thing, whatever stands or floats in front of it.
/// </summary>
public sealed class PointingHand : Component, IHitProvider
{
    private const float Lasting = 8;

    /// <summary>From the middle of the thing, how far bubbles keep away on the screen.</summary>
    private const float Reach = 90;

    /// <summary>The second half of a double tap, which has led here, doesn't take the hand away.</summary>
    private const float DoubleTap = 0.7f;

    /// <summary>The width of things of the world that lie on the ground and don't take the taps themselves, as a bowl.</summary>
    private const float SmallSize = 2;

    private static readonly Vector3 smallMiddle = new(0, 0.25f, 0);

    private SceneObject? thing;
    private float shownFor;

    public hand Hand { get; set; } = null!;

    /// <summary>What the hand points at; null when it is hidden.</summary>
    [NotASetting]
    public SceneObject? Thing => Hand.Object.ActiveSelf ? thing.Alive() : null;

    /// <summary>
    /// The part of the screen, measured from its middle, with the thing of the world that the hand points at; null when there's no such
    /// hand.
    /// </summary>
    [NotASetting]
    public PlacedBubble.Area? Place
    {
        get
        {
            if (Thing is not { } target || target.GetAbove<Canvas>() != null)
                return null;

            var middle = OnScreen(target) - (World.Screen / 2);
            return new PlacedBubble.Area(middle - new Vector2(Reach), middle + new Vector2(Reach));
        }
    }

    /// <summary>Points at a thing of the hub, or at nothing any more.</summary>
    /// <param name="isHeld">Whether the player is to hold the thing rather than to tap it.</param>
    public static void PointAt(SceneObject? target, bool isHeld = false) => World.Current.FindAny<PointingHand>()?.Show(target, isHeld);

    /// <summary>Brings what a hand points at before all else that the camera sees there.</summary>
    void IHitProvider.AddHits(Camera camera, Vector2 point, List<PointerHit> hits)
    {
        // The interface lies before the world.
        int first = 0;
        while (first < hits.Count && hits[first].Canvas != null)
            first++;

        for (int i = first; i < hits.Count; i++)
        {
            var hit = hits[i];
            if (hit.Canvas != null || !IsPointedAt(hit.Object))
                continue;

            hits.RemoveAt(i);
            hits.Insert(first, hit);
            return;
        }
    }

    /// <summary>Whether the player was led to a thing of the world. Coins on tables have hands of their own.</summary>
    private bool IsPointedAt(SceneObject target) =>
        thing.Alive()?.GetAbove<Collider>()?.Object == target || target.Get<CoinPile>() is { IsPointedAt: true };

    protected override void Created() => World.Pointer.Providers.Add(this);

    protected override void Destroyed() => World.Pointer.Providers.Remove(this);

    private void Show(SceneObject? target, bool isHeld)
    {
        thing = target;
        shownFor = 0;
        Hand.Object.ActiveSelf = target != null;
        if (target == null)
            return;

        if (isHeld)
            Hand.hold();
        else
            Hand.click();

        Follow(target);
    }

    protected override void LateTick()
    {
        if (!Hand.Object.ActiveSelf)
        {
            // The touch that has sent the hand away is still the thing's.
            if (!World.Input.IsDown)
                thing = null;

            return;
        }

        shownFor += World.Time.Delta;
        bool isTouched = shownFor > DoubleTap && World.Input.IsPressed;
        bool isOver = isTouched || shownFor > Lasting || GuideCommand.GetCurrentGuide() != GuideType.None;
        if (isOver || thing.Alive() is not { Active: true } target)
            Hand.Object.ActiveSelf = false;
        else
            Follow(target);
    }

    /// <summary>Lays the hand's ring around the thing, wherever that is now.</summary>
    private void Follow(SceneObject target)
    {
        var (low, high) = CornersOf(target);
        Hand.Object.LocalPosition = new Vector3((low + high) / 2, 0);
        Hand.Surround(high - low);
    }

    private (Vector2 Low, Vector2 High) CornersOf(SceneObject target)
    {
        if (target.GetAbove<Canvas>() != null)
        {
            var rect = target.Rect;
            return (OnOwn(rect?.Min ?? default), OnOwn(rect?.Max ?? default));
        }

        var canvas = Object.GetAbove<Canvas>()?.Camera ?? World.DrawOrder.Overlay;
        var box = target.Get<BoxCollider>();
        var middle = target.Position + (box?.Centre ?? smallMiddle);
        var half = (box?.Size ?? new Vector3(SmallSize)) with { Z = 0 } / 2;
        return (canvas.PointOn(Object, OnScreen(middle - half)), canvas.PointOn(Object, OnScreen(middle + half)));

        Vector2 OnOwn(Vector2 corner) => Object.ToLocal(target.ToWorld(new Vector3(corner, 0))).AsVector2();
    }

    /// <summary>Things stand with their feet at their position. What takes the taps has its middle higher.</summary>
    private static Vector2 OnScreen(SceneObject target) => OnScreen(target.Position + (target.Get<BoxCollider>()?.Centre ?? default));

    private static Vector2 OnScreen(Vector3 place) => MainView.sceneViewHolder.camera3D!.WorldToScreen(place).AsVector2();
}
