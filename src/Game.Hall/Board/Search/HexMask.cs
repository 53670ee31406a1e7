using System.Numerics;

namespace GameScene;

/// <summary>
/// Searches the hall's board with its places as the bits of a number, which makes a search many times quicker than lists would.
/// </summary>
internal static class HexMask
{
    private static readonly ulong[] around = [.. Enumerable.Range(0, HexGrid.Count)
        .Select(place => HexGridCommonMethod.GetCellAroundIndex(place).Mask())];

    /// <summary>All places that are beside one of these.</summary>
    public static ulong Beside(ulong places)
    {
        ulong near = 0;
        for (; places != 0; places &= places - 1)
            near |= around[BitOperations.TrailingZeroCount(places)];

        return near;
    }

    /// <summary>The open places that hang together with one, without itself.</summary>
    public static ulong Spread(int place, ulong open)
    {
        ulong self = 1UL << place;
        ulong found = self;
        for (ulong edge = self; edge != 0;)
        {
            edge = Beside(edge) & open & ~found;
            found |= edge;
        }

        return found & ~self;
    }
}
