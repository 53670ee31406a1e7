using System.Numerics;

namespace Engine;

/// <summary>
/// Follows the one pointer over the scene. A press belongs to what it hit first: that gets the release and the drag. A click
/// needs press and release on the same listener with little way between; a drag that somebody takes cancels it, and so does the
/// <see cref="SecondTapGuard"/>.
/// </summary>
public sealed class Pointer
{
    private const float DragStart = 12;
    private const float ClickSlack = 40;
    private const double DoubleClick = 0.35;
    private const PointerKinds Drags = PointerKinds.DragBegin | PointerKinds.Drag | PointerKinds.DragEnd;

    private readonly World world;
    private readonly SecondTapGuard secondTaps;
    private readonly List<PointerHit> hits = [];
    private readonly List<SceneObject> entered = [];
    private readonly List<SceneObject> path = [];
    private (long Tick, Vector2 At) hitsFrom = (-1, default);
    private int treeSeen = -1;
    private Vector2? broughtTo;
    private bool isSeen;
    private Press? press;

    /// <summary>What the latest press was really meant for, if it was the second half of a double tap.</summary>
    private FirstHalf firstHalf;
    private (SceneObject? On, double When, int Count) lastClick;

    internal Pointer(World world)
    {
        this.world = world;
        secondTaps = new SecondTapGuard(world);
        Providers = [new ColliderHits(world)];
        PlayTap = sound =>
        {
            if (world.Sounds.Find(sound) is { } clip)
                world.PlaySound(clip);
        };
    }

    /// <summary>Those who find more than visuals under the pointer.</summary>
    public List<IHitProvider> Providers { get; }

    /// <summary>What lies under the pointer now, the topmost first.</summary>
    public IReadOnlyList<PointerHit> Hits
    {
        get
        {
            var at = world.Input.Position;
            if (hitsFrom != (world.Time.Ticks, at))
                Look(at);

            return hits;
        }
    }

    /// <summary>How many interface objects lie under the pointer.</summary>
    public int UiHits
    {
        get
        {
            int count = 0;
            foreach (var hit in Hits)
                if (hit.Canvas != null)
                    count++;

            return count;
        }
    }

    /// <summary>
    /// Whether the pointer is over the interface. A stray press belongs to it until the release. Whoever reads presses from the input and
    /// not from this pointer has to ask.
    /// </summary>
    public bool IsOverUi => UiHits > 0 || (IsStray && world.Input.IsDown);

    /// <summary>Whether the latest press was meant for a form that has closed. The world behind it ignores the press.</summary>
    public bool IsStray => firstHalf == FirstHalf.Form;

    /// <summary>
    /// Whether the latest press met the world, but was meant for something that is gone from there: a form, or another thing. Things of the
    /// world that click by themselves have to ask.
    /// </summary>
    public bool IsSecondHalf => firstHalf is FirstHalf.Form or FirstHalf.Thing;

    /// <summary>
    /// Whether the present press, on the interface or the world, was meant for something else. Once it has moved as a stroke does, it is
    /// taken for one, even if it comes back. Whoever is stroked has to ask.
    /// </summary>
    public bool IsHasty => press is { HasStroked: false } && firstHalf != FirstHalf.None;

    /// <summary>How the window is to show the pointer.</summary>
    public PointerShape Shape { get; private set; }

    /// <summary>Whether a mouse has moved to where the pointer is. A finger touches without coming first, and stays nowhere.</summary>
    internal bool IsHovering { get; private set; }

    public bool IsDragging => press is { IsDragging: true };

    /// <summary>The object that has the keyboard.</summary>
    public SceneObject? Selected { get; private set; }

    /// <summary>Plays the taps of controls by the names of their sounds; a game with a volume of its own sets its own way.</summary>
    public Action<string> PlayTap { get; set; }

    /// <summary>Lists what lies under a point, the topmost first, on all canvases or on one.</summary>
    public void HitsAt(Vector2 point, List<PointerHit> into, Canvas? only = null)
    {
        into.Clear();
        Engine.Hits.Add(world, point, only, Providers, into);
    }

    /// <summary>
    /// Called when the tap on a thing of the world takes it away. The second half of a double tap is then kept from what lay behind.
    /// </summary>
    public void TookThing() => secondTaps.TookThing();

    /// <summary>Gives an event to an object or the nearest above it that wants it; answers who took it.</summary>
    public SceneObject? Send(SceneObject? to, PointerEvent happening)
    {
        for (var at = Listener(to, happening.Kind); at != null;)
        {
            var next = Listener(at.Parent, happening.Kind);
            happening.IsPassedOn = false;
            happening.IsLast = next == null;
            Tell(at, happening);
            if (!happening.IsPassedOn)
                return at;

            at = next;
        }

        return null;
    }

    public void Select(SceneObject? target)
    {
        target = Listener(target, PointerKinds.Select);
        if (target == Selected)
            return;

        var old = Selected.Alive();
        Selected = target;
        if (old != null)
            Tell(old, Event(PointerKinds.Deselect, new PointerHit(old, world.DrawOrder.Overlay)));
        if (target != null && Selected == target)
            Tell(target, Event(PointerKinds.Select, new PointerHit(target, world.DrawOrder.Overlay)));
    }

    internal void Step()
    {
        var events = world.Input.Events;
        isSeen |= events.Count > 0;

        for (int i = 0; i < events.Count; i++)
        {
            switch (events[i])
            {
                // Of a fast mouse's many steps only the last of a row counts.
                case InputEvent.Move when i + 1 < events.Count && events[i + 1] is InputEvent.Move:
                    break;
                case InputEvent.Move(var at):
                    IsHovering |= press == null;
                    broughtTo = at;
                    Move(at);
                    break;
                case InputEvent.Press(var at):
                    IsHovering &= broughtTo == at;
                    Begin(at);
                    break;
                case InputEvent.Release release:
                    if (release.IsElsewhere)
                        press?.GiveUp();

                    End(release.At);
                    break;
                case InputEvent.Scroll(var by):
                    Scroll(by);
                    break;
            }
        }

        if (isSeen && treeSeen != world.TreeVersion)
            Hover(world.Input.Position);
        if (Selected is not { } selected)
            return;

        if (selected.IsDestroyed || !selected.Active)
            Select(null);
        else if (Wants(selected, PointerKinds.StaySelected))
            Tell(selected, Event(PointerKinds.StaySelected, new PointerHit(selected, world.DrawOrder.Overlay)));
    }

    private void Look(Vector2 at)
    {
        hitsFrom = (world.Time.Ticks, at);
        HitsAt(at, hits);
    }

    private PointerHit? Top => hits.Count > 0 ? hits[0] : null;

    private void Hover(Vector2 at)
    {
        Look(at);
        treeSeen = world.TreeVersion;

        // Whoever holds something goes on holding it.
        if (press == null)
            Shape = PointerShapes.Over(Top?.Object);

        path.Clear();

        for (var o = Top?.Object; o != null; o = o.Parent)
            if (Wants(o, PointerKinds.Enter | PointerKinds.Exit))
                path.Add(o);

        for (int i = entered.Count - 1; i >= 0; i--)
        {
            var left = entered[i];
            if (path.Contains(left))
                continue;

            entered.RemoveAt(i);
            if (!left.IsDestroyed)
                Tell(left, new PointerEvent(PointerKinds.Exit, at, Top ?? new PointerHit(left, world.DrawOrder.Overlay)));
        }

        for (int i = 0; i < path.Count && Top is { } top; i++)
        {
            if (entered.Contains(path[i]))
                continue;

            entered.Add(path[i]);
            Tell(path[i], new PointerEvent(PointerKinds.Enter, at, top));
        }
    }

    private void Begin(Vector2 at)
    {
        if (press is { } lost)
        {
            lost.GiveUp();
            End(lost.Last);
        }

        Hover(at);
        var met = Listener(Top?.Object, PointerKinds.Click);
        firstHalf = secondTaps.Judge(Top, met, at);
        if (Top is not { } top)
        {
            Select(null);
            return;
        }

        // A press on the interface where nobody listens can't be refused. It counts as the last tap.
        bool isRefused = firstHalf != FirstHalf.None && (met != null || top.Canvas == null);
        var begun = new Press(top, at)
        {
            Met = met,
            IsRefused = isRefused,
            ClickOn = isRefused ? null : met,
            DragOn = Listener(top.Object, Drags),
            UpOn = Listener(top.Object, PointerKinds.Up),
        };
        press = begun;

        // Whoever is told may end this press, or begin another one.
        var touch = begun.Event(PointerKinds.Touch, at);
        Send(top.Object, touch);
        if (touch.IsClickCancelled)
            begun.ClickOn = null;

        Select(top.Object);
        Send(top.Object, begun.Event(PointerKinds.Down, at));
    }

    private void Move(Vector2 at)
    {
        Hover(at);
        if (press == null)
            return;

        if (!press.IsDragging && press.DragOn.Alive() != null && Vector2.Distance(at, press.At) >= DragStart)
            BeginDrag(press, at);
        if (press is { IsDragging: true } drag && drag.DragOn.Alive() is { Active: true } target)
            Tell(target, drag.Event(PointerKinds.Drag, at));

        press?.Follow(at);
    }

    private void BeginDrag(Press drag, Vector2 at)
    {
        drag.IsDragging = true;
        drag.DragOn = OfferDrag(drag, at);
        if (drag.DragOn == null)
            return;

        // Whoever else was pressed hears that it's over.
        drag.ClickOn = null;
        if (drag.UpOn == drag.DragOn || drag.UpOn.Alive() is not { } up)
            return;

        drag.UpOn = null;
        Tell(up, drag.Event(PointerKinds.Up, at));
    }

    /// <summary>Goes upwards from the pressed object until somebody takes the drag. If nobody does, the press may still click.</summary>
    private SceneObject? OfferDrag(Press drag, Vector2 at)
    {
        for (var o = drag.DragOn; o != null;)
        {
            var next = Listener(o.Parent, Drags);
            var begin = drag.Event(PointerKinds.DragBegin, at);
            begin.IsLast = next == null;
            Tell(o, begin);
            if (!begin.IsPassedOn)
                return o;

            o = next;
        }

        return null;
    }

    private void End(Vector2 at)
    {
        if (press == null)
        {
            Hover(at);
            return;
        }

        // The last way may end the press, or somebody who hears of it.
        Move(at);
        var ended = press;
        press = null;
        if (ended == null)
            return;

        if (ended.UpOn.Alive() is { } up)
            Tell(up, ended.Event(PointerKinds.Up, at));
        if (ended.IsDragging && ended.DragOn.Alive() is { } drag)
            Tell(drag, ended.Event(PointerKinds.DragEnd, at));
        if (!ended.IsDragging && !ended.IsRefused)
            secondTaps.Remember(ended.Met, at, ended.IsOnInterface);
        if (ended.ClickOn.Alive() is not { Active: true } click || Vector2.Distance(at, ended.At) > ClickSlack)
            return;
        if (Listener(Top?.Object, PointerKinds.Click) != click)
            return;

        bool isAgain = lastClick.On == click && world.Time.Real - lastClick.When < DoubleClick;
        lastClick = (click, world.Time.Real, isAgain ? lastClick.Count + 1 : 1);
        Send(click, ended.Event(PointerKinds.Click, at, lastClick.Count));
    }

    private void Scroll(Vector2 by)
    {
        Hover(world.Input.Position);
        if (Top is { } top)
            Send(top.Object, new PointerEvent(PointerKinds.Scroll, world.Input.Position, top) { Moved = by });
    }

    private PointerEvent Event(PointerKinds kind, PointerHit hit) => new(kind, world.Input.Position, hit);

    private void Tell(SceneObject o, PointerEvent happening)
    {
        happening.Target = o;
        for (int i = 0; i < o.Components.Count; i++)
        {
            if (o.Components[i] is not IPointerHandler handler || (handler.Wants & happening.Kind) == 0)
                continue;
            if (!Listens(o.Components[i], happening.Kind))
                continue;

            try
            {
                handler.Handle(happening);
            }
            catch (Exception e) when (world.CatchFailure(e))
            {
                world.Report($"{handler.GetType().Name} of \"{o.FullPath}\" at {happening.Kind}", e);
            }
        }
    }

    // What ends something also reaches those that were switched off meanwhile.
    private static bool Listens(Component component, PointerKinds kind) =>
        component.IsRunning || kind is PointerKinds.Up or PointerKinds.Exit or PointerKinds.DragEnd or PointerKinds.Deselect;

    private static SceneObject? Listener(SceneObject? from, PointerKinds kinds)
    {
        for (var o = from; o != null; o = o.Parent)
            if (Wants(o, kinds))
                return o;

        return null;
    }

    private static bool Wants(SceneObject o, PointerKinds kinds)
    {
        for (int i = 0; i < o.Components.Count; i++)
            if (o.Components[i] is IPointerHandler handler && (handler.Wants & kinds) != 0 && o.Components[i].IsRunning)
                return true;

        return false;
    }

    /// <summary>One press with all that belongs to it.</summary>
    private sealed class Press(PointerHit hit, Vector2 start)
    {
        public Vector2 At { get; } = start;

        public bool IsOnInterface => hit.Canvas != null;

        public Vector2 Last { get; private set; } = start;

        /// <summary>Who listened to clicks where the press began.</summary>
        public SceneObject? Met { get; init; }

        /// <summary>Whether the press has moved too far for a tap, even if it has come back.</summary>
        public bool HasStroked { get; private set; }

        /// <summary>Whether the press was meant for something else and clicks nothing.</summary>
        public bool IsRefused { get; set; }

        public SceneObject? ClickOn { get; set; }

        public SceneObject? DragOn { get; set; }

        public SceneObject? UpOn { get; set; }

        public bool IsDragging { get; set; }

        public void Follow(Vector2 to)
        {
            Last = to;
            HasStroked |= Vector2.Distance(to, At) > ClickSlack;
        }

        /// <summary>
        /// For a press whose release was lost, as to another window. It ends where it was last seen, and must not click.
        /// </summary>
        public void GiveUp()
        {
            IsRefused = true;
            ClickOn = null;
        }

        public PointerEvent Event(PointerKinds kind, Vector2 now, int clicks = 0) =>
            new(kind, now, hit) { PressedAt = At, Moved = now - Last, Clicks = clicks, CanClick = ClickOn != null };
    }
}
