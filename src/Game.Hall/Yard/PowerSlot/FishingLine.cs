using System.Numerics;
using Engine;

/// <summary>Draws the line from the tip of the rod to the float. All its parts are in the same object.</summary>
public sealed partial class FishingLine : Component
{
    private const float RodLength = 4.62f, TipOffset = 0.08673834f, Eye = 0.6f;
    private readonly Vector3[] ends = new Vector3[2];

    public SceneObject Floats { get; set; } = null!;

    public SceneObject Float { get; set; } = null!;

    public SceneObject FishingRod { get; set; } = null!;

    /// <summary>Whether the position of the rod's tip is logged in each frame.</summary>
    public bool IsTraced { get; set; }

    protected override void Tick()
    {
        Vector3 floats = Floats.LocalPosition, bob = Float.LocalPosition, rod = FishingRod.LocalPosition;
        var (sin, cos) = MathF.SinCos((FishingRod.LocalAngles.Z * MathF.PI / 180) + TipOffset);
        ends[0] = new Vector3(floats.X + bob.X, floats.Y + Eye + bob.Y, 0);
        ends[1] = new Vector3(rod.X - (RodLength * sin), rod.Y + (RodLength * cos), 0);
        Object.Get<Line>()!.Points = ends;
        if (IsTraced)
            Log.Info($"{TipOffset} {sin} {cos}");
    }
}

/// <summary>Lets the float drift to its place when the scene opens.</summary>
public sealed class Float : Component
{
    protected override void Started() => Object.MoveLocalTo(new Vector3(-1, 1, 0), 1).Ease(Ease.Linear);
}
