using System.Numerics;

namespace Engine;

/// <summary>An axis-aligned box.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static readonly Bounds None = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public bool IsEmpty => Min.X > Max.X;

    public Vector3 Center => (Min + Max) / 2;

    public Vector3 Size => Max - Min;

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>The box around this box after it was moved, turned and scaled.</summary>
    public Bounds Transform(in Matrix4x4 matrix)
    {
        if (IsEmpty)
            return this;

        var center = Vector3.Transform(Center, matrix);
        var half = Size / 2;
        var reach = new Vector3(
            Reach(half, matrix.M11, matrix.M21, matrix.M31),
            Reach(half, matrix.M12, matrix.M22, matrix.M32),
            Reach(half, matrix.M13, matrix.M23, matrix.M33));
        return new Bounds(center - reach, center + reach);
    }

    private static float Reach(Vector3 half, float x, float y, float z) =>
        MathF.Abs(half.X * x) + MathF.Abs(half.Y * y) + MathF.Abs(half.Z * z);
}
