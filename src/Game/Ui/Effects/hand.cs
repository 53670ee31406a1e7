using System.Collections;
using System.Numerics;
using Engine;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>The hand that shows a player what to do. Each gesture repeats until the next one, or until the hand is hidden.</summary>
public sealed class hand : Component
{
    private const string Tap = "单击";
    private const string Hold = "按住";
    private const string Press = "按下";
    private const string Lift = "抬起";
    private const float GripSize = 200;
    private const float RingSize = 150;

    /// <summary>The ring's size while it closes around something, beside what it is otherwise. The timeline has it, too.</summary>
    private const float ClosedRing = 0.6f;

    private const float LargestThing = 210;
    private const float RoomInRing = 24;

    /// <summary>Of the ring's picture, how much lies within the middle of its line.</summary>
    private const float LineOfRing = 0.84f;

    /// <summary>A ring around a thing stays within these radii, however small or large the thing is.</summary>
    private const float SmallestRadius = 44, LargestRadius = 118;

    /// <summary>From this radius on, the ring has a thinner line, which would cover too much otherwise.</summary>
    private const float WideRadius = 90;

    /// <summary>How far outside of a carried thing the finger lies, so that it doesn't hide a small one.</summary>
    private const float Touching = 8;

    /// <summary>Degrees by which a hand leans that comes from below and beside.</summary>
    private const float Lean = 35;

    /// <summary>How far a leaning hand reaches to the side.</summary>
    private const float Reach = 170;

    private static readonly Vector3 away = new(999999, 0, 0);

    /// <summary>A finger that taps comes from there. Otherwise it would rest on the neighbour of what it taps on.</summary>
    private static readonly Vector2 tapsInwards = new(36, -10);

    /// <summary>What is carried is touched at its lower edge. Beside it the finger would lie on its neighbour on the shelf.</summary>
    private static readonly Vector2 carriedFrom = new(1, -2);

    /// <summary>Where the finger touches, counted from the middle of what it shows.</summary>
    private Vector2 touch;

    /// <summary>How far to the right the gesture leads.</summary>
    private float wayToRight;

    /// <summary>Whether the hand comes from above, as over something at the bottom of the screen.</summary>
    private bool isFromAbove;

    /// <summary>Sees the points that the gestures are given; the main camera when there is none.</summary>
    public Camera? worldCamera { get; set; }

    private SceneObject img => Object.Need("img");

    private Replica thing => img.Need<Replica>("thing");

    private SceneObject ring => img.Need("ring");

    private SceneObject track => img.Need("track");

    private Timeline gesture => Object.Need<Timeline>("img");

    /// <summary>How much larger than at rest the world is seen, as in a close-up.</summary>
    private float Zoom => (OnCanvas(Vector3.UnitX) - OnCanvas(Vector3.Zero)).X / World.PixelsPerUnit;

    /// <summary>What the whole screen shows, as far as the hand can reach.</summary>
    private SceneObject Screen => Object.GetAbove<Canvas>()?.Object ?? Object.Parent!;

    private Vector3 PlaceOnScreen => Screen.ToLocal(Object.Position);

    private Camera CanvasCamera => Object.GetAbove<Canvas>()?.Camera ?? World.DrawOrder.Overlay;

    /// <summary>Taps where the hand stands.</summary>
    public void click() => Show(Tap, 0);

    /// <summary>Taps on a point of the world; a press counts as on the hand within a square of that size.</summary>
    /// <param name="tapped">What lies there. The finger then touches its edge, as the hand would hide it otherwise.</param>
    public void clickSprite(float x, float y, float z, float size, SceneObject? tapped = null)
    {
        Object.LocalPosition = OnCanvas(new Vector3(x, y, z));
        Show(Tap, size);
        if (tapped != null && Replica.AreaOf(tapped) is { } area)
            StandBeside(MathF.Min(area.Width, area.Height) * World.PixelsPerUnit / 2);
    }

    /// <summary>Presses and stays down.</summary>
    public void hold() => Show(Hold, 0);

    /// <param name="carried">What the ring takes along, from where it lies; null for an empty one.</param>
    public void dragSprite(Vector3 from, Vector3 to, SceneObject? carried = null)
    {
        if (carried != null && Replica.AreaOf(carried) is { } area)
            from = new Vector3(area.MidX, area.MidY, from.Z);

        var way = (OnCanvas(to) - OnCanvas(from)).AsVector2();
        Drag(from, 0.5f, 0, t => way * Ease.OutSine.At(t), carried);
    }

    /// <summary>Goes once around a point, at a radius in design pixels.</summary>
    public void dragRoundSprite(Vector3 point, float r) => Drag(point, 1, 0, t => Around(Ease.InOutQuad.At(t)) * r);

    /// <summary>Closes in on a point in two turns.</summary>
    public void dragRoundSprite2(Vector3 point, float r) => Drag(point, 2, 0, t => Around(2 * t) * r * (1 - t));

    /// <summary>Draws a Z over a point.</summary>
    public void dragZSprite(Vector3 point, float r)
    {
        Vector2[] corners = [new(-r, r), new(r, r), new(-r, -r), new(r, -r)];
        Drag(point, 1, 1, t =>
        {
            int leg = Math.Min((int)(t * 3), 2);
            return Vector2.Lerp(corners[leg], corners[leg + 1], Ease.OutSine.At((t * 3) - leg));
        });
    }

    /// <summary>Whether a point of the screen lies where the gesture begins.</summary>
    public bool Covers(Vector2 screenPoint)
    {
        var at = Vector2.Abs(CanvasCamera.PointOn(Object, screenPoint));
        var reach = Object.Rect!.Size / 2;
        return at.X < reach.X && at.Y < reach.Y;
    }

    public void hide()
    {
        StopRoutines();
        gesture.Stop();
        Object.Position = away;
    }

    private static Vector2 Around(float turns) => new(MathF.Sin(turns * MathF.Tau), MathF.Cos(turns * MathF.Tau));

    private Vector3 OnCanvas(Vector3 point)
    {
        var camera = worldCamera.Alive() ?? World.DrawOrder.SortedCameras[0];
        return new Vector3(CanvasCamera.PointOn(Object.Parent!, camera.WorldToScreen(point).AsVector2()), 0);
    }

    private void Show(string motion, float size)
    {
        StopRoutines();
        Object.LocalScale = Vector3.One;
        Object.LocalAngles = Vector3.Zero;
        Object.Rect!.SizeDelta = new Vector2(size);
        isFromAbove = false;
        wayToRight = 0;
        SizeRing(RingSize, "Ui/tapring");
        Carry(null);
        gesture.Play(motion);
    }

    /// <summary>Puts a thing into the ring, which closes around it.</summary>
    private void Carry(SceneObject? carried)
    {
        thing.Of = carried;
        var bounds = thing.Bounds;
        var own = new Vector2(bounds.Width, bounds.Height);
        thing.Object.ActiveSelf = own != Vector2.Zero;
        if (own == Vector2.Zero)
        {
            Stand(Vector2.Zero);
            return;
        }

        float scale = MathF.Min(Zoom, LargestThing / MathF.Max(own.X, own.Y));
        var half = own * scale / 2;
        ring.Rect!.SetSize(new Vector2(2 * (MathF.Max(half.X, half.Y) + RoomInRing) / ClosedRing));
        Stand(AtOutline(half + new Vector2(Touching)));
        thing.Object.LocalScale = new Vector3(scale * img.LocalScale.X, scale, 1);
    }

    /// <summary>Lets the finger rest at the edge of a thing of that radius, and tap on the thing itself.</summary>
    public void StandBeside(float radius) => Stand(AtEdge(radius) - tapsInwards);

    /// <summary>
    /// Lays the ring of a tap or a hold around the middle of a thing of that size, on which the hand stands. The finger touches the ring's
    /// lower rim, so that the thing stays in sight. At the bottom of the screen it comes from above.
    /// </summary>
    public void Surround(Vector2 size)
    {
        isFromAbove = PlaceOnScreen.Y - Reach < Screen.Rect?.Min.Y;
        Object.LocalAngles = new Vector3(0, 0, isFromAbove ? 180 : 0);
        float radius = Math.Clamp(MathF.Min(size.X, size.Y) / 2, SmallestRadius, LargestRadius);
        SizeRing(2 * radius / LineOfRing, radius < WideRadius ? "Ui/tapring" : "Ui/widering");
        Stand(AtOutline(new Vector2(radius)));
    }

    private void SizeRing(float size, string picture)
    {
        foreach (var part in new[] { ring, track })
        {
            part.Rect!.SetSize(new Vector2(size));
            part.Get<Image>()!.Source = picture;
        }
    }

    /// <summary>Where a round thing of that half width and height is carried.</summary>
    private static Vector2 AtOutline(Vector2 half) => carriedFrom / (carriedFrom / half).Length();

    private static Vector2 AtEdge(float radius) => Vector2.Normalize(new Vector2(1, -1)) * radius;

    /// <param name="fromRight">Where a right hand touches; zero for an upright one.</param>
    private void Stand(Vector2 fromRight)
    {
        float lean = fromRight == Vector2.Zero ? 0 : Lean;

        // At the right edge of the screen it is a left hand. One that comes from above reaches to the other side.
        float room = isFromAbove
            ? PlaceOnScreen.X - (Screen.Rect?.Min.X ?? float.NegativeInfinity)
            : (Screen.Rect?.Max.X ?? float.PositiveInfinity) - PlaceOnScreen.X - wayToRight;
        bool isLeft = lean > 0 && fromRight.X + Reach > room;
        int side = isLeft ? -1 : 1;
        touch = fromRight with { X = fromRight.X * side };
        img.LocalScale = new Vector3(side, 1, 1);
        img.LocalAngles = new Vector3(0, 0, lean * side);
        img.LocalPosition = new Vector3(touch, 0);

        // What lies in the middle stays there, and upright.
        var middle = Vector2.Transform(-fromRight, Matrix3x2.CreateRotation(-lean * MathF.PI / 180));
        ring.LocalPosition = new Vector3(middle, 0);
        track.LocalPosition = ring.LocalPosition;
        thing.Object.LocalPosition = ring.LocalPosition;
        thing.Object.LocalAngles = new Vector3(0, 0, -lean);
    }

    /// <param name="way">The hand's place beside the point, at each share of the time.</param>
    private void Drag(Vector3 point, float seconds, float rest, Func<float, Vector2> way, SceneObject? carried = null)
    {
        Object.LocalPosition = OnCanvas(point);
        Show(Press, GripSize);
        wayToRight = MathF.Max(0, way(1).X);
        Carry(carried);
        Run(Repeat(seconds, rest, way));
    }

    private IEnumerator Repeat(float seconds, float rest, Func<float, Vector2> way)
    {
        while (true)
        {
            img.LocalPosition = new Vector3(way(0) + touch, 0);
            gesture.Play(Press);
            yield return Wait.Seconds(0.5f);

            for (float time = 0; time < seconds + rest;)
            {
                time += World.Time.Delta;
                img.LocalPosition = new Vector3(way(MathF.Min(time / seconds, 1)) + touch, 0);
                yield return null;
            }

            gesture.Play(Lift);
            yield return Wait.Seconds(1);
        }
    }
}
