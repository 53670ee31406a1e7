using System.Numerics;
using Engine;

/// <summary>Draws the line from the tip of the rod to the float. All its parts are in the same object.</summary>
public sealed class FishingLine : Component
{
    private const float TipOffset = 0.08673834f, Eye = 0.6f;
    private const int CurvePoints = 100;

    private readonly Vector3[] ends = new Vector3[2];
    private Vector3 FloatsVoc, FloatVoc, FishingRodVoc;
    private float FishingRodRoc, fishingRodLength;

    public SceneObject Floats { get; set; } = null!;

    public SceneObject Float { get; set; } = null!;

    public SceneObject FishingRod { get; set; } = null!;

    /// <summary>Whether the position of the rod's tip is logged in each frame.</summary>
    public bool IsTraced { get; set; }

    /// <summary>Draws the line as a fixed curve.</summary>
    public void MakeLine()
    {
        Vector3 from = new(0, Eye, 0), over = new(1, Eye, 0), to = new(3.6f, 6.6f, 0);
        Object.Get<Line>()!.Points = [.. Enumerable.Range(0, CurvePoints).Select(i => i / (float)CurvePoints)
            .Select(t => Vector3.Lerp(Vector3.Lerp(from, over, t), Vector3.Lerp(over, to, t), t))];
    }

    protected override void Started() => fishingRodLength = 4.62f;

    protected override void Tick()
    {
        FloatsVoc = Floats.LocalPosition;
        FloatVoc = Float.LocalPosition;
        FishingRodVoc = FishingRod.LocalPosition;
        FishingRodRoc = FishingRod.LocalAngles.Z * MathF.PI / 180;
        var (sin, cos) = MathF.SinCos(FishingRodRoc + TipOffset);
        ends[0] = new Vector3(FloatsVoc.X + FloatVoc.X, FloatsVoc.Y + Eye + FloatVoc.Y, 0);
        ends[1] = new Vector3(FishingRodVoc.X - (fishingRodLength * sin), FishingRodVoc.Y + (fishingRodLength * cos), 0);
        Object.Get<Line>()!.Points = ends;
        if (IsTraced) Log.Info($"{TipOffset} {sin} {cos}");
    }
}

/// <summary>Lets the float drift to its place when the scene opens.</summary>
public sealed class Float : Component
{
    protected override void Started() => Object.MoveLocalTo(new Vector3(-1, 1, 0), 1).Ease(Ease.Linear);
}
