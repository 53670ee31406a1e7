using System.Numerics;

/// <summary>A straight line on the floor.</summary>
public readonly record struct ViewLine(Vector2 x0, Vector2 y0);

/// <summary>A named rectangle of the floor, whose x and z are x and y here.</summary>
/// <param name="Corner_x">The corner with the smaller x and the larger y.</param>
/// <param name="Corner_y">The opposite one.</param>
public sealed record RegionInfo(Vector2 Corner_x = default, Vector2 Corner_y = default, string? name = null)
{
    public RegionInfo(Vector3 x0, Vector3 y0, string name) : this(new Vector2(x0.X, x0.Z), new Vector2(y0.X, y0.Z), name) { }

    public ViewLine[] viewLines => GetViewLines();

    public ViewLine[] GetViewLines()
    {
        var nearLeft = new Vector2(Corner_x.X, Corner_y.Y);
        var farRight = new Vector2(Corner_y.X, Corner_x.Y);
        return [new(Corner_x, nearLeft), new(Corner_y, nearLeft), new(Corner_y, farRight), new(Corner_x, farRight)];
    }

    /// <summary>Whether a point lies inside the region. A point on its edge doesn't.</summary>
    public bool Contains(Vector2 point) => point.X > Corner_x.X && point.X < Corner_y.X && point.Y > Corner_y.Y && point.Y < Corner_x.Y;
}
