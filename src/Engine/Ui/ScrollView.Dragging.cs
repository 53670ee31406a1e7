/*
 * Turns pointer events into movement of the list, sharing position, velocity and goal with the
 * rest of the class. A drag begins in Grab, is followed by Drag and ends in Release; between them
 * Tick only measures the velocity, and afterwards it glides on with it or towards the chosen page.
 * The wheel sets a goal for Tick instead, and is ignored during a drag.
 */
using System.Numerics;

namespace Engine;

/// <summary>How fingers and the wheel move a list, and how it comes to rest.</summary>
public partial class ScrollView
{
    private const float Give = 0.55f;
    private const float FlyingFrom = 300;
    private const PointerKinds Grips =
        PointerKinds.Touch | PointerKinds.DragBegin | PointerKinds.Drag | PointerKinds.DragEnd | PointerKinds.Scroll;

    private Vector2 grabbedAt;
    private Vector2 grabbedFrom;
    private WheelNotches notches;

    /// <summary>Whether fingers and wheel move it; code always can.</summary>
    public bool Draggable { get; set; } = true;

    public float WheelStep { get; set; } = 160;

    public bool IsDragged { get; private set; }

    public PointerKinds Wants => Draggable ? Grips : PointerKinds.None;

    public void Handle(PointerEvent happening)
    {
        switch (happening.Kind)
        {
            case PointerKinds.Touch:
                Hold(happening);
                break;
            case PointerKinds.DragBegin:
                Grab(happening);
                break;
            case PointerKinds.Drag:
                Drag(happening);
                break;
            case PointerKinds.DragEnd:
                Release();
                break;
            case PointerKinds.Scroll:
                Wheel(happening);
                break;
        }
    }

    private void Hold(PointerEvent happening)
    {
        if (velocity.Length() > FlyingFrom)
            happening.CancelClick();

        // A touch stops a throw. With pages the goal stays, or a mere touch would leave the list
        // at rest between two of them.
        velocity = default;
        if (PageSize <= 0)
            wanted = null;
    }

    private void Grab(PointerEvent happening)
    {
        var way = happening.Position - happening.PressedAt;
        bool goesSideways = MathF.Abs(way.X) > MathF.Abs(way.Y);
        bool hasOneWay = Horizontal != Vertical;
        // Only a list with a single direction hands a drag on, and not when the event is the last;
        // equal parts count as upright.
        if (hasOneWay && goesSideways != Horizontal && !happening.IsLast)
        {
            // A list that turns pages may lie around one that scrolls the other way.
            happening.PassOn();
            return;
        }

        IsDragged = true;
        wanted = null;
        velocity = default;
        // Tick takes velocity from the change since this place, so an old one would feign a jump.
        before = scrolled;
        grabbedAt = happening.On(Viewport);
        grabbedFrom = scrolled;
    }

    private void Drag(PointerEvent happening)
    {
        var way = happening.On(Viewport) - grabbedAt;
        // Counted from the grip, not from the last event, so that limiting and stretching don't
        // add up. Content moves with the finger: 30 to the right lowers X by 30.
        var to = grabbedFrom + new Vector2(Horizontal ? -way.X : 0, Vertical ? way.Y : 0);
        var limited = Limited(to);
        if (Elastic)
        {
            var over = to - limited;
            var view = Viewport.Rect!.Size;
            limited += new Vector2(Stretched(over.X, view.X), Stretched(over.Y, view.Y));
        }

        Place(limited);
    }

    private void Release()
    {
        IsDragged = false;
        if (!Inertia)
            velocity = default;
        if (PageSize <= 0)
            return;

        // A flick turns the page, however short it is.
        float at = scrolled[Axis] / PageSize;
        // At 2.3 pages a slow release goes to 2, a velocity of 400 to 3 and one of -400 to 2.
        float to = MathF.Abs(velocity[Axis]) < FlyingFrom ? MathF.Round(at) : velocity[Axis] > 0 ? MathF.Ceiling(at) : MathF.Floor(at);
        GoToPage(Math.Clamp((int)to, page - 1, page + 1), atOnce: false);
    }

    private void Wheel(PointerEvent happening)
    {
        // The hand that holds the content has the say.
        if (IsDragged)
            return;

        var by = happening.Moved;
        if (Horizontal && !Vertical && by.X == 0)
            by = new Vector2(-by.Y, 0);

        if (PageSize > 0)
        {
            GoToPage(page + notches.Count(Horizontal ? by.X : -by.Y), atOnce: false);
            return;
        }

        // False means that the goal is already at the end, so the event goes on.
        if (!GlideBy(new Vector2(by.X, -by.Y) * WheelStep))
            happening.PassOn();
    }

    /// <summary>
    /// Grows ever more slowly and stays below the view's length: 100 beyond the end of a view of
    /// 400 shows as about 48.
    /// </summary>
    private static float Stretched(float over, float view) =>
        MathF.Sign(over) * (1 - 1 / (MathF.Abs(over) * Give / MathF.Max(view, 1) + 1)) * view;
}
