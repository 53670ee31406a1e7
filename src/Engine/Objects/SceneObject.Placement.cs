using System.Numerics;

namespace Engine;

/// <summary>Where an object is, how it is turned, and how large it is.</summary>
public sealed partial class SceneObject
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Vector3? localAngles = Vector3.Zero;
    private Matrix4x4 world = Matrix4x4.Identity;
    private Quaternion worldRotation = Quaternion.Identity;
    private bool moved = true;

    /// <summary>The rectangle of an interface object; null for all others.</summary>
    public Rect? Rect { get; private set; }

    /// <summary>Counts the moves, for those who follow an object.</summary>
    public int Moves { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value)
                return;

            localPosition = value;
            Rect?.TakePosition();
            PlacementChanged();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localRotation = value;
            localAngles = null;
            PlacementChanged();
        }
    }

    /// <summary>Degrees: first about z, then x, then y.</summary>
    public Vector3 LocalAngles
    {
        get => localAngles ??= Angle.Of(localRotation);
        set
        {
            localRotation = Angle.Rotation(value);
            localAngles = value;
            PlacementChanged();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value)
                return;

            localScale = value;
            PlacementChanged();
        }
    }

    public Matrix4x4 Matrix
    {
        get
        {
            if (moved)
                Follow();

            return world;
        }
    }

    public Vector3 Position
    {
        get => Matrix.Translation;
        set
        {
            if (parent == null)
                LocalPosition = value;
            else if (Matrix4x4.Invert(parent.Matrix, out var inverse))
                LocalPosition = Vector3.Transform(value, inverse);
        }
    }

    public Quaternion Rotation
    {
        get
        {
            if (moved)
                Follow();

            return worldRotation;
        }
        set => LocalRotation = parent == null ? value : Quaternion.Concatenate(value, Quaternion.Inverse(parent.Rotation));
    }

    public Vector3 Angles
    {
        get => parent == null ? LocalAngles : Angle.Of(Rotation);
        set => Rotation = Angle.Rotation(value);
    }

    /// <summary>The scale in the world; exact as long as no ancestor is both turned and unevenly scaled.</summary>
    public Vector3 Scale
    {
        get => parent == null ? localScale : localScale * parent.Scale;
        set
        {
            var above = parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(Ratio(value.X, above.X), Ratio(value.Y, above.Y), Ratio(value.Z, above.Z));

            static float Ratio(float a, float b) => b == 0 ? a : a / b;
        }
    }

    /// <summary>The object's own z axis in the world.</summary>
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, Matrix);

    public Vector3 ToLocal(Vector3 position) =>
        Matrix4x4.Invert(Matrix, out var inverse) ? Vector3.Transform(position, inverse) : Vector3.Zero;

    /// <summary>Turns the z axis to a point.</summary>
    public void LookAt(Vector3 target)
    {
        var way = target - Position;
        if (way.LengthSquared() < 1e-12f)
            return;

        float yaw = MathF.Atan2(way.X, way.Z);
        float pitch = -MathF.Atan2(way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z));
        Rotation = Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    public Rect MakeRect() => Rect ??= new Rect(this);

    /// <summary>Places the object for its rectangle, without asking the rectangle back.</summary>
    internal void PlaceRect(Vector2 at)
    {
        if (localPosition.X == at.X && localPosition.Y == at.Y)
            return;

        localPosition = new Vector3(at, localPosition.Z);
        PlacementChanged();
    }

    private void Follow()
    {
        var local = Matrix4x4.CreateScale(localScale) * Matrix4x4.CreateFromQuaternion(localRotation);
        local.Translation = localPosition;
        world = parent == null ? local : local * parent.Matrix;
        worldRotation = parent == null ? localRotation : Quaternion.Concatenate(localRotation, parent.Rotation);
        moved = false;
    }

    // A moved object has only moved descendants, so the walk stops at the first of them.
    private void PlacementChanged()
    {
        if (moved)
            return;

        moved = true;
        Moves++;
        foreach (var child in children)
            child.PlacementChanged();
    }
}
