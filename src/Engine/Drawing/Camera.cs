using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Sees the scene. Cameras draw into one picture, the lowest <see cref="Depth"/> first.</summary>
public sealed class Camera : Component
{
    private Matrix4x4 toScreen;
    private (int, float, float, bool, Vector2, Vector2) seenFrom;

    public float Depth { get; set; }

    /// <summary>A bit for each layer that it sees.</summary>
    public uint Layers { get; set; } = uint.MaxValue;

    public bool Orthographic { get; set; } = true;

    /// <summary>Half the visible height in world units.</summary>
    public float Size { get; set; } = World.Screen.Y / World.PixelsPerUnit / 2;

    /// <summary>The vertical opening in degrees, without <see cref="Orthographic"/>.</summary>
    public float FieldOfView { get; set; } = 60;

    public float Near { get; set; } = 0.3f;

    public float Far { get; set; } = 2000;

    /// <summary>What it paints first; null keeps what cameras below have drawn.</summary>
    public SKColor? Background { get; set; }

    /// <summary>The light in which it sees the models.</summary>
    [NotASetting]
    public Light Light { get; set; } = Light.Day;

    /// <summary>The part of the screen that it fills, as shares: left and bottom edge.</summary>
    public Vector2 AreaMin { get; set; }

    public Vector2 AreaMax { get; set; } = Vector2.One;

    /// <summary>Sees nothing but the canvases that name it.</summary>
    public bool OnlyCanvases { get; set; }

    /// <summary>With one, it sees only what lies below that object: a game can so share its coordinates with the scene around it.</summary>
    public SceneObject? Subject { get; set; }

    /// <summary>Draws only when asked to, into pictures of its own.</summary>
    public bool OffScreen { get; set; }

    /// <summary>Width by height of what it sees.</summary>
    public float Aspect => World.Screen.X * (AreaMax.X - AreaMin.X) / (World.Screen.Y * (AreaMax.Y - AreaMin.Y));

    public Matrix4x4 View
    {
        get
        {
            var eye = Object.Position;
            var turn = Object.Rotation;
            return Matrix4x4.CreateLookAtLeftHanded(eye,
                eye + Vector3.Transform(Vector3.UnitZ, turn), Vector3.Transform(Vector3.UnitY, turn));
        }
    }

    public Matrix4x4 Projection(float aspect) => Orthographic
        ? Matrix4x4.CreateOrthographicLeftHanded(2 * Size * aspect, 2 * Size, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * Angle.ToRadians, aspect, Near, Far);

    /// <summary>From the world to the virtual screen, y up.</summary>
    public Matrix4x4 ToScreen
    {
        get
        {
            // The matrix first, as looking at it makes later moves count.
            _ = Object.Matrix;
            var from = (Object.Moves, Size, FieldOfView, Orthographic, AreaMin, AreaMax);
            if (from == seenFrom)
                return toScreen;

            seenFrom = from;
            return toScreen = ToPixels(World.Screen * AreaMin, World.Screen * (AreaMax - AreaMin));
        }
    }

    /// <summary>From the world to an area of pixels, y up.</summary>
    public Matrix4x4 ToPixels(Vector2 corner, Vector2 size)
    {
        var area = Matrix4x4.CreateScale(size.X / 2, size.Y / 2, 1);
        area.Translation = new Vector3(corner + size / 2, 0);
        return View * Projection(size.X / size.Y) * area;
    }

    public bool Sees(int layer) => (Layers & (1u << layer)) != 0;

    public bool Sees(SceneObject o) => Sees(o.Layer) && (Subject == null || o.IsBelow(Subject));

    /// <summary>The point on the virtual screen; z is the distance in front of the camera.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var at = Vector4.Transform(new Vector4(point, 1), ToScreen);
        return new Vector3(at.X / at.W, at.Y / at.W, DistanceTo(point));
    }

    /// <summary>The point of the world under a screen point, at a distance in front of the camera.</summary>
    public Vector3 ScreenToWorld(Vector2 point, float distance = 0)
    {
        var ray = RayAt(point);
        return ray.Start + ray.Way * (distance / Vector3.Dot(ray.Way, Object.Forward));
    }

    /// <summary>The share of the view: 0, 0 is its lower left corner.</summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var at = WorldToScreen(point);
        var share = (new Vector2(at.X, at.Y) / World.Screen - AreaMin) / (AreaMax - AreaMin);
        return new Vector3(share, at.Z);
    }

    public Vector3 ViewportToWorld(Vector2 share, float distance = 0) =>
        ScreenToWorld((AreaMin + share * (AreaMax - AreaMin)) * World.Screen, distance);

    /// <summary>The line of sight through a point of the virtual screen.</summary>
    public Ray RayAt(Vector2 point)
    {
        var share = (point / World.Screen - AreaMin) / (AreaMax - AreaMin) * 2 - Vector2.One;
        var turn = Object.Rotation;
        var right = Vector3.Transform(Vector3.UnitX, turn);
        var up = Vector3.Transform(Vector3.UnitY, turn);
        var forward = Object.Forward;
        if (Orthographic)
            return new Ray(Object.Position + Size * (share.X * Aspect * right + share.Y * up), forward);

        float half = MathF.Tan(FieldOfView * Angle.ToRadians / 2);
        return new Ray(Object.Position, Vector3.Normalize(forward + half * (share.X * Aspect * right + share.Y * up)));
    }

    internal float DistanceTo(Vector3 point) => Vector3.Dot(point - Object.Position, Object.Forward);

    protected override void Enabled() => World.DrawOrder.Cameras.Add(this);

    protected override void Disabled() => World.DrawOrder.Cameras.Remove(this);
}

/// <summary>A line from a point; the way has length 1.</summary>
public readonly record struct Ray(Vector3 Start, Vector3 Way)
{
    public Vector3 At(float distance) => Start + Way * distance;
}
