using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Looks along its object's z axis at the models of the world.</summary>
public sealed class Camera : Component
{
    private static readonly float ScreenAspect = Engine.World.Screen.X / Engine.World.Screen.Y;

    /// <summary>Degrees from the lower to the upper edge of the picture.</summary>
    public float FieldOfView { get; set; } = 20;

    /// <summary>Half the picture's height in units for a view without perspective; 0 for one with it.</summary>
    public float OrthographicSize { get; set; }

    public float Near { get; set; } = 1;

    public float Far { get; set; } = 300;

    /// <summary>Cameras of a lower depth draw first.</summary>
    public float Depth { get; set; }

    /// <summary>A bit for each layer that it shows.</summary>
    public int Layers { get; set; } = -1;

    public SKColor Background { get; set; } = new(0xfb, 0xe6, 0xc8);

    /// <summary>From the world to the camera's own space.</summary>
    public Matrix4x4 View => Matrix4x4.CreateLookToLeftHanded(Object.Position, Object.Forward, Vector3.Transform(Vector3.UnitY, Object.Rotation));

    public Matrix4x4 Projection(float aspect) => OrthographicSize > 0
        ? Matrix4x4.CreateOrthographicLeftHanded(OrthographicSize * 2 * aspect, OrthographicSize * 2, Near, Far)
        : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(FieldOfView * Angle.ToRadians, aspect, Near, Far);

    /// <summary>What a renderer needs to draw this camera's picture on the given pixels.</summary>
    public CameraView Look(SKRectI area) => new(View, Projection(area.Width / (float)area.Height), area, Background, Light.Day);

    /// <summary>Where a place of the world appears on the virtual screen, from its lower left corner; z is the distance along the view.</summary>
    public Vector3 ToScreen(Vector3 place)
    {
        var seen = Vector3.Transform(place, View);
        var at = Vector4.Transform(new Vector4(seen, 1), Projection(ScreenAspect));
        var across = new Vector2(at.X, at.Y) / at.W;
        return new Vector3((across + Vector2.One) / 2 * Engine.World.Screen, seen.Z);
    }

    /// <summary>The line of sight through a point of the virtual screen, given from its lower left corner. The direction has length 1.</summary>
    public (Vector3 From, Vector3 Direction) ToRay(Vector2 screen)
    {
        Matrix4x4.Invert(View * Projection(ScreenAspect), out var back);
        var across = screen / Engine.World.Screen * 2 - Vector2.One;
        Vector3 Unproject(float depth)
        {
            var at = Vector4.Transform(new Vector4(across, depth, 1), back);
            return new Vector3(at.X, at.Y, at.Z) / at.W;
        }
        var from = Unproject(0);
        return (from, Vector3.Normalize(Unproject(1) - from));
    }

    protected override void Enabled()
    {
        World.Cameras.Add(this);
        World.Cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
    }

    protected override void Disabled() => World.Cameras.Remove(this);
}

public sealed partial class World
{
    /// <summary>The cameras that are shown now, the lowest depth first.</summary>
    internal List<Camera> Cameras { get; } = [];
}
