using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A line through a list of points.</summary>
public sealed class Line : Visual
{
    private readonly List<Vector3> points = [];
    private SKPath? path;

    /// <summary>Design pixels.</summary>
    public float Width { get; set; } = 6;

    /// <summary>Lengths of dash and gap in pixels, as for a line of aim; 0 draws it whole.</summary>
    public Vector2 Dash { get; set; }

    /// <summary>Takes the points as places of the world, wherever the object stands.</summary>
    public bool InWorld { get; set; }

    /// <summary>In the object's own units.</summary>
    [NotASetting]
    public IReadOnlyList<Vector3> Points
    {
        get => points;
        set
        {
            points.Clear();
            points.AddRange(value);
            Forget();
        }
    }

    public override SKRect Bounds
    {
        get
        {
            var bounds = Path.Bounds;
            bounds.Inflate(Width, Width);
            return bounds;
        }
    }

    // Points of the world lie elsewhere in the object's coordinates after each move.
    private SKPath Path
    {
        get
        {
            if (InWorld)
                Forget();

            return path ??= Lay();
        }
    }

    public void Add(Vector3 point)
    {
        points.Add(point);
        Forget();
    }

    public void Clear()
    {
        points.Clear();
        Forget();
    }

    public override bool Hits(Vector2 point) => false;

    public override void Draw(Painter painter)
    {
        if (points.Count < 2)
            return;

        var stroke = painter.Stroke(Tint, Width);
        using var dash = Dash.X > 0 ? SKPathEffect.CreateDash([Dash.X, Math.Max(Dash.Y, 0.1f)], 0) : null;
        stroke.PathEffect = dash;
        painter.Canvas.DrawPath(Path, stroke);
        stroke.PathEffect = null;
    }

    protected override void Destroyed() => Forget();

    protected override void CopyFrom(Component original) => Points = ((Line)original).points;

    private void Forget()
    {
        path?.Dispose();
        path = null;
    }

    private SKPath Lay()
    {
        float pixels = 1 / Unit;
        using var builder = new SKPathBuilder();
        for (int i = 0; i < points.Count; i++)
        {
            var at = (InWorld ? Object.ToLocal(points[i]) : points[i]) * pixels;
            if (i == 0)
                builder.MoveTo(at.X, -at.Y);
            else
                builder.LineTo(at.X, -at.Y);
        }

        return builder.Detach();
    }
}
