using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>The part of a decoration's square picture that isn't empty, as a grid of points in the picture's own units.</summary>
public sealed class AdornShape
{
    private const int Samples = 20;
    private const byte Visible = 32;

    private readonly HashSet<(int Column, int Row)> filled = [];
    private readonly Vector2 size;
    private readonly Vector2 pivot;

    public AdornShape(Picture picture, float pixelsPerUnit)
    {
        size = new Vector2(picture.Width, picture.Height) / pixelsPerUnit;
        pivot = new Vector2(picture.Pivot.X, picture.Pivot.Y);

        using var image = picture.Rasterize(Samples, Samples);
        using var pixels = image.PeekPixels();
        for (int i = 0; i < Samples * Samples; i++)
        {
            if (pixels.GetPixelColor(i % Samples, i / Samples).Alpha >= Visible)
                filled.Add((i % Samples, Samples - 1 - i / Samples));
        }

        Points = [.. filled.Select(cell => PointAt(cell.Column + 0.5f, cell.Row + 0.5f))];
        Min = filled.Count > 0 ? PointAt(filled.Min(cell => cell.Column), filled.Min(cell => cell.Row)) : Vector2.Zero;
        Max = filled.Count > 0 ? PointAt(filled.Max(cell => cell.Column) + 1, filled.Max(cell => cell.Row) + 1) : Vector2.Zero;
    }

    /// <summary>The middle of each part of the grid that shows something.</summary>
    public IReadOnlyList<Vector2> Points { get; }

    /// <summary>The lower left corner of what it shows.</summary>
    public Vector2 Min { get; }

    public Vector2 Max { get; }

    public bool Covers(Vector2 point)
    {
        var cell = (point / size + pivot) * Samples;
        return filled.Contains(((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y)));
    }

    private Vector2 PointAt(float column, float row) => (new Vector2(column, row) / Samples - pivot) * size;
}
