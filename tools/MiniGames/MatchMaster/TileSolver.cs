using RedidAdidovOzara;

namespace MiniGames.Tools.MatchMaster;

/// <summary>Plays a dealt board of the tile match, without changing it.</summary>
internal sealed class TileSolver
{
    private const int Restarts = 3000, PositionsPerRestart = 2000;

    private readonly Kuai[] tiles;
    private readonly int[][] below;
    private readonly long[] keys;
    private readonly int[] covers;
    private readonly bool[] isTaken;
    private readonly int[] held = new int[Board.KuaiTypeCount + 1];
    private readonly List<int> picks = [];
    private readonly HashSet<long> deadEnds = [];
    private readonly Random noise = new(1);
    private int handSize;
    private int positionsLeft;
    private long position;

    public TileSolver(Board board)
    {
        tiles = [.. board.Tiles];
        below = [.. tiles.Select(tile => board.GetDownKuaiPos(tile).Select(under => Array.IndexOf(tiles, under)).ToArray())];
        keys = [.. tiles.Select(_ => noise.NextInt64())];
        covers = [.. tiles.Select(tile => board.GetUpKuaiPos(tile).Count)];
        isTaken = new bool[tiles.Length];
    }

    /// <summary>Whether a careful player wins who sees the free tiles and what one pick would free, and takes nothing back.</summary>
    public bool PlayFairly()
    {
        while (Moves() is [var best, ..])
            Take(best);

        return Rewind() != null;
    }

    /// <summary>After a search without a solution: every order of picks was tried, so there is none.</summary>
    public bool IsHopeless => deadEnds.Contains(0);

    /// <summary>The picks that clear the board, found by backtracking; null when there are none or the search gives up.</summary>
    /// <remarks>An early mistake shows late, so it starts over often, in another order, and remembers only the dead ends.</remarks>
    public List<Kuai>? Solve()
    {
        deadEnds.Clear();
        for (int attempt = 0; attempt < Restarts && !IsHopeless; attempt++)
        {
            positionsLeft = PositionsPerRestart;
            if (Search())
                break;
        }

        return Rewind();
    }

    private bool Search()
    {
        if (picks.Count == tiles.Length)
            return true;
        if (deadEnds.Contains(position) || --positionsLeft < 0)
            return false;

        foreach (int move in Moves())
        {
            Take(move);
            if (Search())
                return true;

            TakeBack();
            if (positionsLeft < 0)
                return false;
        }

        deadEnds.Add(position);
        return false;
    }

    /// <summary>The free tiles that don't lose at once, the most promising first.</summary>
    private int[] Moves()
    {
        Span<int> freeOfFace = stackalloc int[held.Length];
        var moves = new List<int>();
        for (int tile = 0; tile < tiles.Length; tile++)
        {
            if (isTaken[tile] || covers[tile] > 0)
                continue;

            freeOfFace[FaceOf(tile)]++;
            if (handSize < Hand.Capacity - 1 || held[FaceOf(tile)] == Hand.Triple - 1)
                moves.Add(tile);
        }

        int[] order = [.. moves];
        float[] ranks = new float[order.Length];
        for (int i = 0; i < order.Length; i++)
            ranks[i] = -Promise(order[i], freeOfFace) - (2 * noise.NextSingle());

        Array.Sort(ranks, order);
        return order;
    }

    private float Promise(int tile, ReadOnlySpan<int> freeOfFace)
    {
        int face = FaceOf(tile), missing = Hand.Triple - held[face];
        bool completes = freeOfFace[face] >= missing && handSize + missing <= Hand.Capacity;
        float promise = (completes ? 100 : 3 * freeOfFace[face]) + (8 * held[face]) + (0.5f * tiles[tile].kuaiPos.depth);
        foreach (int under in below[tile])
        {
            if (covers[under] > 1)
                continue;

            int freed = FaceOf(under);
            promise += 1 + (held[freed] + freeOfFace[freed] >= Hand.Triple - 1 ? 4 + (4 * held[freed]) : 0);
        }

        return promise;
    }

    private int FaceOf(int tile) => tiles[tile].kuaiType;

    private void Take(int tile)
    {
        picks.Add(tile);
        Shift(tile, 1);
    }

    private void TakeBack()
    {
        Shift(picks[^1], -1);
        picks.RemoveAt(picks.Count - 1);
    }

    private void Shift(int tile, int way)
    {
        int before = held[FaceOf(tile)], after = (before + way + Hand.Triple) % Hand.Triple;
        held[FaceOf(tile)] = after;
        isTaken[tile] = way > 0;
        handSize += after - before;
        position ^= keys[tile];
        foreach (int under in below[tile])
            covers[under] -= way;
    }

    /// <summary>Returns to the deal, and gives the picks if they had cleared the board.</summary>
    private List<Kuai>? Rewind()
    {
        var solution = picks.Count == tiles.Length ? picks.ConvertAll(pick => tiles[pick]) : null;
        while (picks.Count > 0)
            TakeBack();

        return solution;
    }
}

/// <summary>How a map plays over a run of deals.</summary>
internal static class TileTrial
{
    public static IEnumerable<TileSolver> Deals(string map, int firstSeed, int count)
    {
        var board = Board.readMapData(map) ?? throw new FormatException("Broken map: " + map);
        var solver = new TileSolver(board);
        for (int seed = firstSeed; seed < firstSeed + count; seed++)
        {
            new Dealer(board, new UtilityAlgorithm { Random = new Random(seed) }).putKuaiMap();
            yield return solver;
        }
    }

    public static double FairWins(string map, int firstSeed, int count) =>
        Deals(map, firstSeed, count).Count(deal => deal.PlayFairly()) / (double)count;

    public static int Unsolved(string map, int firstSeed, int count) => Deals(map, firstSeed, count).Count(deal => deal.Solve() == null);
}
