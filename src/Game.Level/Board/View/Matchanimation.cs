using System.Numerics;
using Engine;
using MatchBoard;
using SkiaSharp;
using Cell = MatchBoard.Cell;

/// <summary>
/// An effect of the board. It is made hidden and plays when it is shown: its particles and timeline by themselves, the rest from here.
/// </summary>
public sealed class Matchanimation : Component
{
    private const float SecondsPerUnit = .05f, RaySeconds = .3f;

    [NotASetting]
    public Effect PlayID { get; set; }

    /// <summary>Is destroyed when its time is up.</summary>
    [NotASetting]
    public bool del { get; set; }

    [NotASetting]
    public Match3 cell { get; set; } = null!;

    /// <summary>The colour that leaves a spice cabinet.</summary>
    [NotASetting]
    public int data { get; set; }

    /// <summary>
    /// How long it lives; 0 leaves its end to its maker. The usual time is a little longer than the particles of a hit fly, as a cascade
    /// makes hundreds of them.
    /// </summary>
    public float Seconds { get; set; } = 1.5f;

    public string Sound { get; set; } = "";

    /// <summary>
    /// How it shakes the board: strength, seconds, delay. A third of a piece's width is felt. Much more would blur the pieces, among which
    /// the player already looks for the next move.
    /// </summary>
    public Vector3 Shakes { get; set; }

    /// <summary>The direction from one point to another, in degrees clockwise from the left.</summary>
    public static float angle_360(Vector3 from, Vector3 to) => float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, from.X - to.X));

    /// <summary>Shoots a ray to a place of the board. It outlives this effect.</summary>
    public void ray(Vector3 to, SKColor colour)
    {
        var from = Object.LocalPosition;
        var ray = Object.Parent!.MakePart("Ray", from);
        var beam = ray.Need<Sprite>("万能射线");
        beam.Tint = colour;
        ray.LocalAngles = new Vector3(0, 0, 180 - angle_360(from, to));
        float length = Vector3.Distance(from, to);
        beam.Object.ScaleTo(new Vector3(length, 1, 1), RaySeconds).From(new Vector3(0, 1, 1));
        ray.Need("star").MoveXTo(length, RaySeconds);
        ray2(ray);
    }

    public void destroy(float delay)
    {
        if (del)
            Object.Destroy(delay);
    }

    protected override void Enabled()
    {
        if (Shakes != default)
            cell.View.Effects.Shake(Shakes.X, Shakes.Y, Shakes.Z);
        if (PlayID is Effect.Row or Effect.Column)
            Launch(PlayID == Effect.Row ? Object.LocalPosition.X : Object.LocalPosition.Y);
        if (PlayID == Effect.Spice)
            Object.Need<Particles>("液体").Tint = Object.Need<Particles>("液体/液体2").Tint = PiecePictures.TintOf(data);
        if (Seconds > 0)
            destroy(Seconds);
    }

    /// <summary>Lets a ray fade once it has arrived.</summary>
    private static void ray2(SceneObject ray)
    {
        ray.Need<Sprite>("万能射线").FadeTo(0, RaySeconds).After(RaySeconds).Then(ray.Destroy);
        ray.Need("star").ScaleTo(0, RaySeconds).After(RaySeconds);
    }

    /// <summary>Sends the two knives off the board, each with its streak. The column's template is the row's, turned.</summary>
    private void Launch(float along)
    {
        Send(Object.Need("火箭发射1"), along + Cell.Spacing);
        Send(Object.Need("火箭发射2"), (Cell.Side * Cell.Spacing) - along);
    }

    private static void Send(SceneObject side, float way)
    {
        var knife = side.Need("knife");
        var streak = side.Need<Sprite>("streak");
        float seconds = way * SecondsPerUnit;
        knife.MoveXTo(way, seconds).Ease(Ease.InSine).Then(() => knife.LocalScale = Vector3.Zero);
        streak.Object.ScaleTo(new Vector3(way, 1, 1), seconds).From(new Vector3(0, 1, 1)).Ease(Ease.InSine);
        streak.FadeTo(0, .25f).After(seconds);
    }
}
