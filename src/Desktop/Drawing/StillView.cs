using System.Numerics;
using Engine;
using SkiaSharp;

namespace Desktop;

/// <summary>What a camera sees, as far as it changes the picture of still things.</summary>
internal readonly record struct StillView(Matrix4x4 View, Matrix4x4 Projection, SKColor Background, Light Light, SKSizeI Size)
{
    /// <summary>How far rounding may move a camera that only slides sideways.</summary>
    private const float Rounding = 1e-3f;

    public static StillView Of(in CameraView camera) =>
        new(camera.View, camera.Projection, camera.Clear ?? default, camera.Light, camera.Area.Size);

    /// <summary>How far a camera has slid sideways from this one; null if anything else differs.</summary>
    public float? WayTo(in StillView other)
    {
        if (this with { View = other.View } != other)
            return null;

        var change = other.View - View;
        float way = change.M41;
        change.M41 = 0;
        for (int row = 0; row < 4; row++)
        {
            for (int column = 0; column < 4; column++)
            {
                if (MathF.Abs(change[row, column]) > Rounding)
                    return null;
            }
        }

        return way;
    }

    public StillView Slide(float way)
    {
        var view = View;
        view.M41 += way;
        return this with { View = view };
    }
}
