namespace MatchBoard;

/// <summary>A tile's picture, either as one of a few that is turned, or as one of a set that has every direction.</summary>
public readonly record struct TilePicture(int Id, float Turn, int Unturned);

/// <summary>Chooses the pictures of a tile by which of its eight neighbours belong to the same patch.</summary>
public sealed class TileJoins
{
    /// <summary>
    /// A mask has four bits, clockwise from the highest: up, right, down, left; or up-right, down-right, down-left, up-left.
    /// </summary>
    private static readonly Cell[] sides = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    /// <summary>The masks that have a picture; all others are one of these, turned.</summary>
    private static readonly int[] shapes = [0b0000, 0b1111, 0b0111, 0b0011, 0b0101, 0b0001];
    private static readonly int[] corners = [0b1111, 0b1000, 0b1100, 0b1110, 0b1010];

    private static readonly float[] turns = [0, -90, 180, 90];

    public TileJoins(Cell at, Func<Cell, bool> belongs)
    {
        int side = 0, inner = 0, outer = 0;
        for (int i = 0; i < sides.Length; i++)
        {
            var one = sides[i];
            var next = sides[(i + 1) % sides.Length];
            int bit = 8 >> i;
            bool hasOne = belongs(at + one);
            bool hasNext = belongs(at + next);
            bool hasDiagonal = belongs(at + one + next);
            if (hasOne)
                side |= bit;
            if (hasOne && hasNext && !hasDiagonal)
                inner |= bit;
            if (!hasOne && !hasNext && hasDiagonal)
                outer |= bit;
        }

        Shape = Find(shapes, side)!.Value;
        InnerCorners = Find(corners, inner);
        OuterCorners = Find(corners, outer);
    }

    public TilePicture Shape { get; }

    /// <summary>Where two sides are joined and the cell between them is missing.</summary>
    public TilePicture? InnerCorners { get; }

    /// <summary>Where the tile touches another with a corner only.</summary>
    public TilePicture? OuterCorners { get; }

    private static TilePicture? Find(int[] pictures, int mask)
    {
        int unturned = 0;
        foreach (var (id, first) in pictures.Index())
        {
            int turned = first;
            int quarters = 0;
            do
            {
                if (turned == mask)
                    return new TilePicture(id, turns[quarters], unturned);

                turned = (turned >> 1) | ((turned & 1) << 3);
                quarters++;
                unturned++;
            }
            while (turned != first);
        }

        return null;
    }
}
