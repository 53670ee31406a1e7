using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>One warm sun over a light that passes from the sky's colour to the floor's.</summary>
/// <param name="ToSun">The direction in which the sun stands.</param>
public sealed record Light(Vector3 ToSun, Vector3 Sun, Vector3 Sky, Vector3 Floor)
{
    public static readonly Light Day = new(
        Vector3.Normalize(new Vector3(.45f, .9f, -.7f)),
        Sun: new Vector3(1, .93f, .8f) * .48f, Sky: new Vector3(.65f, .62f, .61f), Floor: new Vector3(.66f, .57f, .53f));

    /// <summary>
    /// Lamps hang above everything, so their light is warm and the shadows short. What lies beside it is dim enough that all things with
    /// light of their own glow.
    /// </summary>
    public static readonly Light Evening = new(
        Vector3.Normalize(new Vector3(.2f, .9f, -.65f)),
        Sun: new Vector3(.46f, .33f, .19f), Sky: new Vector3(.54f, .47f, .47f), Floor: new Vector3(.68f, .53f, .43f));
}

/// <summary>What a camera sees, and on which pixels of the target it draws.</summary>
/// <param name="Clear">Colour behind everything; null draws over what is there.</param>
/// <param name="Area">In real pixels from the top left.</param>
public readonly record struct CameraView(Matrix4x4 View, Matrix4x4 Projection, SKRectI Area, SKColor? Clear, Light Light)
{
    public static CameraView Of(Camera camera, SKRectI area) =>
        new(camera.View, camera.Projection(area.Width / (float)area.Height), area, camera.Background, camera.Light);
}

/// <summary>Draws models. It is the boundary to the GPU.</summary>
public interface IModelRenderer
{
    /// <summary>Draws into the window.</summary>
    void Draw(in CameraView camera, ReadOnlySpan<ModelInstance> models);

    /// <summary>Draws a picture of its own, such as a preview within a dialog; null where nothing can be drawn.</summary>
    SKImage? DrawPicture(in CameraView camera, ReadOnlySpan<ModelInstance> models);
}

/// <summary>Draws nothing, for play without a window.</summary>
public sealed class NoModelRenderer : IModelRenderer
{
    public void Draw(in CameraView camera, ReadOnlySpan<ModelInstance> models)
    {
    }

    public SKImage? DrawPicture(in CameraView camera, ReadOnlySpan<ModelInstance> models) => null;
}
