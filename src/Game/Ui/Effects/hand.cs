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

    private static readonly Vector3 away = new(999999, 0, 0);

    /// <summary>Sees the points that the gestures are given; the main camera when there is none.</summary>
    public Camera? worldCamera { get; set; }

    private SceneObject img => Object.Need("img");

    private Timeline gesture => Object.Need<Timeline>("img");

    private Camera CanvasCamera => Object.GetAbove<Canvas>()?.Camera ?? World.DrawOrder.Overlay;

    /// <summary>Taps where the hand stands.</summary>
    public void click() => Show(Tap, 0);

    /// <summary>Taps on a point of the world; a press counts as on the hand within a square of that size.</summary>
    public void clickSprite(float x, float y, float z, float size)
    {
        Object.LocalPosition = OnCanvas(new Vector3(x, y, z));
        Show(Tap, size);
    }

    /// <summary>Presses and stays down.</summary>
    public void hold() => Show(Hold, 0);

    public void dragSprite(Vector3 from, Vector3 to)
    {
        var way = (OnCanvas(to) - OnCanvas(from)).AsVector2();
        Drag(from, 0.5f, 0, t => way * Ease.OutSine.At(t));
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
        Object.Rect!.SizeDelta = new Vector2(size);
        img.LocalPosition = Vector3.Zero;
        gesture.Play(motion);
    }

    /// <param name="way">The hand's place beside the point, at each share of the time.</param>
    private void Drag(Vector3 point, float seconds, float rest, Func<float, Vector2> way)
    {
        Object.LocalPosition = OnCanvas(point);
        Show(Press, GripSize);
        Run(Repeat(seconds, rest, way));
    }

    private IEnumerator Repeat(float seconds, float rest, Func<float, Vector2> way)
    {
        while (true)
        {
            img.LocalPosition = new Vector3(way(0), 0);
            gesture.Play(Press);
            yield return Wait.Seconds(0.5f);

            for (float time = 0; time < seconds + rest;)
            {
                time += World.Time.Delta;
                img.LocalPosition = new Vector3(way(MathF.Min(time / seconds, 1)), 0);
                yield return null;
            }

            gesture.Play(Lift);
            yield return Wait.Seconds(1);
        }
    }
}
