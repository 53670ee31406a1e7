/*
 * Turns the pointer's state, polled at each physics tick, into press, release, click, double-click
 * and long-press callbacks for objects with 2D colliders. Callers get an object's record from Of
 * and attach handlers to it. A press picks the objects it reaches and marks their records as down;
 * later ticks read those marks to judge a long press or to finish the press on release. The list
 * of hits is kept from the press, so the release callbacks receive the same one.
 */
using System.Numerics;
using Engine;
using KVX;
using QVFW;

namespace Gloabal;

/// <summary>Follows the pointer over the flat colliders of all forms.</summary>
internal sealed class ColliderClicks : KVX.SingletonMono<ColliderClicks>
{
    private const double LongPressTime = 0.4;
    private const double DoubleClickTime = 0.2;
    private const float StillWay = 0.01f;

    private readonly Dictionary<SceneObject, UIContext.ClickProperty> all = [];
    private readonly List<Collider2D> found = [];
    private IReadOnlyList<Collider2D> hits = [];

    /// <summary>
    /// Creates the record on first request and returns that same instance afterwards. An object
    /// nobody has asked for has no record and gets no callbacks.
    /// </summary>
    public static UIContext.ClickProperty Of(SceneObject target)
    {
        var all = Instance.all;
        return all.TryGetValue(target, out var known) ? known : all[target] = new UIContext.ClickProperty();
    }

    /// <summary>
    /// The press is handled before the release, so if one tick reports both, the release already
    /// finds the record down.
    /// </summary>
    protected override void PhysicsTick()
    {
        if (World.Input.IsPressed && !World.Pointer.IsHasty)
            Press(World.Input.Position);

        if (World.Input.IsReleased)
            Each(Release);
        else if (World.Input.IsDown)
            Each(CheckLongPress);
    }

    private void Press(Vector2 pointer)
    {
        if (FindHits(pointer) is not { } camera)
            return;

        // A copy, since the next query refills the found list. It has at least one entry here,
        // which Aggregate needs.
        hits = [.. found];
        var front = hits.Aggregate((front, next) => ComesAfter(next.Object, front.Object) ? next : front);
        var touched = hits.Select(hit => hit.Object)
            .Where(target => target == front.Object || all.GetValueOrDefault(target) is { IsAnyway: true }).ToHashSet();
        // The front object counts as touched even without a record, so it keeps the press from
        // those behind it unless they are marked IsAnyway.
        if (!touched.Any(all.ContainsKey) || IsCovered(touched, front.Object.GetAbove<BaseUIForm>()?.Object))
            return;

        Each((target, handlers) =>
        {
            if (!touched.Contains(target) || handlers.IsDown || IsMaskedOut(target, camera, pointer))
                return;

            handlers.IsDown = true;
            handlers.PressDown?.Invoke();
            handlers.PressDownWithHits?.Invoke(hits);
            // Time and place are taken after the callbacks, so a handler that moves its object on
            // press does not spoil the later stillness test.
            handlers.PressedWhen = World.Time.Now;
            handlers.PressedAt = PlaceOf(target);
        });
    }

    /// <summary>The colliders under the pointer as the forms' camera sees them, else those of the scene.</summary>
    private Camera? FindHits(Vector2 pointer)
    {
        // The scene's camera is asked only if the forms' camera is missing or finds no active
        // collider.
        foreach (var camera in (Camera?[])[UIManager.GetInstance().UICanvas.Camera.Alive(), VantorFunction.MainCamera])
        {
            if (camera == null)
                continue;

            var at = camera.ScreenToWorld(pointer);
            World.Physics.AllAt(new Vector2(at.X, at.Y), found, camera.Layers);
            found.RemoveAll(hit => !hit.Object.Active);

            if (found.Count > 0)
                return camera;
        }

        return null;
    }

    /// <summary>Whether a button of their own form takes the press from the colliders, or whatever lies over that form.</summary>
    private bool IsCovered(HashSet<SceneObject> touched, SceneObject? form)
    {
        foreach (var hit in World.Pointer.Hits)
        {
            // The first hit that decides ends the walk: a touched object met before any cover
            // keeps the press.
            if (touched.Contains(hit.Object))
                return false;

            if (hit.Canvas != null && (hit.Object.Get<Button>() != null || LiesOver(hit.Object, form)))
                return true;
        }

        return false;
    }

    private static bool LiesOver(SceneObject hit, SceneObject? form) => form != null && !hit.IsBelow(form) && ComesAfter(hit, form);

    private static bool IsMaskedOut(SceneObject target, Camera camera, Vector2 pointer) =>
        target.Parent?.GetAbove<Mask>() is { } mask && !mask.Object.Rect!.Contains(camera.PointOn(mask.Object, pointer));

    /// <summary>Whether an object is drawn after another: its branch stands later where their ways part.</summary>
    private static bool ComesAfter(SceneObject one, SceneObject other)
    {
        // Climbs from the first object until a parent also holds the other, then compares the two
        // children of that parent. Branches at index 5 and 2 give true; the same branch, or no
        // shared parent, gives false.
        for (var branch = one; branch.Parent is { } shared; branch = shared)
        {
            if (!other.IsBelow(shared))
                continue;

            var otherBranch = other;
            while (otherBranch.Parent != shared)
                otherBranch = otherBranch.Parent!;

            return branch.Index > otherBranch.Index;
        }

        return false;
    }

    private void Release(SceneObject target, UIContext.ClickProperty handlers)
    {
        if (!handlers.IsDown)
            return;

        bool wasLong = handlers.IsLongPress == true;
        bool counts = !wasLong && IsStill(target, handlers);
        // Read before ReleasedWhen is overwritten. Releases at 10.0 and 10.3 are 0.3 apart, not
        // above 0.4, so the second raises no Click.
        double sinceLast = World.Time.Now - handlers.ReleasedWhen;
        handlers.IsDown = false;
        handlers.IsLongPress = null;
        handlers.ReleasedWhen = World.Time.Now;
        if (!wasLong)
            CountClicks(handlers);

        handlers.PressUp?.Invoke(counts);
        handlers.PressUpWithHits?.Invoke(hits, counts);

        if (wasLong)
            handlers.LongPressUp?.Invoke();
        else if (counts && sinceLast > LongPressTime)
            handlers.Click?.Invoke();
    }

    private void CountClicks(UIContext.ClickProperty handlers)
    {
        if (handlers.DoubleClick == null)
            return;

        // With no first click stored the comparison with null is false. A release at 10.0 is
        // stored; one at 10.15 is 0.15 later, under 0.2, so it fires and clears the store.
        bool isSecond = World.Time.Real - handlers.FirstClick < DoubleClickTime;
        handlers.FirstClick = handlers.FirstClick == null ? World.Time.Real : null;
        if (isSecond)
            handlers.DoubleClick();
    }

    private void CheckLongPress(SceneObject target, UIContext.ClickProperty handlers)
    {
        if (!handlers.IsDown || handlers.IsLongPress != null || World.Time.Now - handlers.PressedWhen <= LongPressTime)
            return;

        // Judged once per press: null means undecided, and either result stops further checks
        // until the release resets it.
        handlers.IsLongPress = IsStill(target, handlers);
        if (handlers.IsLongPress == true)
            handlers.LongPressDown?.Invoke();
    }

    /// <summary>Walks a copy, as handlers attach others, and forgets objects that are gone.</summary>
    private void Each(Action<SceneObject, UIContext.ClickProperty> action)
    {
        foreach (var (target, handlers) in all.ToArray())
        {
            if (target.IsDestroyed)
                all.Remove(target);
            else
                action(target, handlers);
        }
    }

    /// <summary>
    /// Measures how far the object moved, not the pointer, so content that is dragged or scrolled
    /// along loses its click.
    /// </summary>
    private static bool IsStill(SceneObject target, UIContext.ClickProperty handlers) =>
        Vector2.Distance(PlaceOf(target), handlers.PressedAt) < StillWay;

    private static Vector2 PlaceOf(SceneObject target) => new(target.Position.X, target.Position.Y);
}
