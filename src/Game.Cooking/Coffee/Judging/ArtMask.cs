using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene.Coffee;

/// <summary>Where one colour lies in a square picture. Points count in pixels from the lower left corner.</summary>
internal sealed class ArtMask
{
    private readonly int side;
    private readonly bool[] cells;

    private ArtMask(int side, Func<int, int, bool> isSet)
    {
        this.side = side;
        cells = new bool[side * side];
        for (int y = 0; y < side; y++)
        {
            for (int x = 0; x < side; x++)
                cells[x + (y * side)] = isSet(x, y);
        }

        Count = cells.Count(cell => cell);
        var points = Enumerable.Range(0, cells.Length).Where(i => cells[i]).Select(i => new Vector2(i % side, i / side)).ToList();
        if (Count == 0)
            return;

        Middle = points.Aggregate(Vector2.Add) / Count;
        Spread = MathF.Sqrt(points.Average(point => Vector2.DistanceSquared(point, Middle)));
    }

    public int Count { get; }

    public Vector2 Middle { get; }

    /// <summary>How far the colour reaches from its middle, on the average.</summary>
    public float Spread { get; }

    private bool this[int x, int y] => x >= 0 && y >= 0 && x < side && y < side && cells[x + (y * side)];

    public static ArtMask Of(Texture picture, Func<SKColor, bool> isColour) => new(picture.Width, (x, y) => isColour(picture[x, y]));

    /// <summary>The same shape moved and resized: what lay at <paramref name="from"/> lies at <paramref name="to"/>.</summary>
    public ArtMask Laid(Vector2 from, Vector2 to, float size) => new(side, (x, y) =>
    {
        var source = from + ((new Vector2(x, y) - to) / size);
        return this[(int)MathF.Round(source.X), (int)MathF.Round(source.Y)];
    });

    /// <summary>The outline, one pixel wide.</summary>
    public ArtMask Rim() => new(side, (x, y) => this[x, y] && !(this[x - 1, y] && this[x + 1, y] && this[x, y - 1] && this[x, y + 1]));

    /// <summary>All that the colour doesn't cover.</summary>
    public ArtMask Bare() => new(side, (x, y) => !this[x, y]);

    /// <summary>What is bare within reach of the colour: the gaps in a drawing, and a seam around it.</summary>
    public ArtMask Gaps(int reach) => new(side, (x, y) => !this[x, y] && HasNear(x, y, reach));

    /// <summary>The share of this colour that has some of the other within reach; 1 for nothing at all.</summary>
    public float ShareNear(ArtMask other, int reach)
    {
        if (Count == 0)
            return 1;

        int near = 0;
        for (int i = 0; i < cells.Length; i++)
        {
            if (cells[i] && other.HasNear(i % side, i / side, reach))
                near++;
        }

        return (float)near / Count;
    }

    private bool HasNear(int x, int y, int reach)
    {
        if (this[x, y])
            return true;

        for (int up = -reach; up <= reach; up++)
        {
            for (int aside = -reach; aside <= reach; aside++)
            {
                if ((aside * aside) + (up * up) <= (reach * reach) + 1 && this[x + aside, y + up])
                    return true;
            }
        }

        return false;
    }
}
