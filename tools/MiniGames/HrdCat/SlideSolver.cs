/*
 * Packs the places of up to 16 blocks into one ulong and explores the states with a breadth-first
 * search. Moves lists the neighbours of a state, Spread measures distances over them, and Solve
 * and Farthest read their answers from those distances. Since every slide can be undone, distances
 * hold in both directions, which both methods depend on. The last block found in the grid is the
 * one that has to get home.
 */
using HrdCatScene;

namespace MiniGames.Tools.HrdCat;

/// <summary>Searches the states of a sliding block level breadth first. A move slides one block any distance.</summary>
/// <remarks>A state holds each block's place along its own axis in four bits.</remarks>
internal sealed class SlideSolver
{
    /// <summary>
    /// Sixteen blocks at four bits each fill the 64 bits of a state.
    /// </summary>
    public const int MostBlocks = 16;

    private readonly BlockPlace[] blocks;
    private readonly bool[] walls = new bool[SlideGrid.Columns * SlideGrid.Rows];
    private readonly ulong start;

    public SlideSolver(SlideGrid grid)
    {
        blocks = [.. grid.FindBlocks()];
        ArgumentOutOfRangeException.ThrowIfGreaterThan(blocks.Length, MostBlocks);
        for (int cell = 0; cell < walls.Length; cell++)
            walls[cell] = grid.IsFixed(cell % SlideGrid.Columns, cell / SlideGrid.Columns);
        // Only the coordinate along the block's axis goes into the state; the other one never
        // changes and is read from blocks.
        foreach (var (index, block) in blocks.Index())
            start = With(start, index, IsFlat(index) ? block.X : block.Y);
    }

    /// <summary>A shortest solution, as the place to which a block goes in each move. Null without one.</summary>
    public List<BlockPlace>? Solve()
    {
        var distances = Spread([start], int.MaxValue)!;
        if (!distances.Keys.Any(IsWon))
            return null;

        List<BlockPlace> moves = [];
        // Walks back from the nearest won state to the start. If the start is won already, the
        // list stays empty.
        for (ulong state = distances.Keys.Where(IsWon).MinBy(won => distances[won]); state != start;)
        {
            // A predecessor is also a neighbour, because slides are reversible. One that is a step
            // closer to the start must exist for any state but the start.
            ulong before = Moves(state).First(other => distances[other] == distances[state] - 1);
            // One move changes one block, so exactly one place differs between the two states.
            moves.Insert(0, PlacesOf(state).Except(PlacesOf(before)).Single());
            state = before;
        }

        return moves;
    }

    /// <summary>Of all states that the blocks can reach, the one farthest from a solution, but not farther than wanted.</summary>
    public (BlockPlace[] Blocks, int Moves) Farthest(int wanted, int mostStates)
    {
        // Covers both a search that hit the limit and one that met no won state.
        if (Spread([start], mostStates)?.Keys.Where(IsWon).ToList() is not [_, ..] won)
            return (blocks, 0);

        // Starts from all won states at once, so each distance is to the nearest solution. It
        // reaches the same states as the first search, so it can't exceed the limit either.
        var (state, moves) = Spread(won, mostStates)!.Where(pair => pair.Value <= wanted).MaxBy(pair => pair.Value);
        return (PlacesOf(state), moves);
    }

    /// <summary>
    /// Block 2, for example, sits in bits 8 to 11.
    /// </summary>
    private static int At(ulong state, int block) => (int)(state >> (4 * block)) & 15;

    private static ulong With(ulong state, int block, int at) => (state & ~(15UL << (4 * block))) | ((ulong)at << (4 * block));

    private bool IsFlat(int block) => blocks[block].Dirction == Dirction.Horizontal;

    private bool IsWon(ulong state) => PlaceOf(state, blocks.Length - 1).IsHome;

    private BlockPlace PlaceOf(ulong state, int block) =>
        IsFlat(block) ? blocks[block] with { X = At(state, block) } : blocks[block] with { Y = At(state, block) };

    private BlockPlace[] PlacesOf(ulong state) => [.. blocks.Select((_, block) => PlaceOf(state, block))];

    /// <summary>The distance of each state from the nearest source; null when there are too many.</summary>
    private Dictionary<ulong, int>? Spread(List<ulong> sources, int mostStates)
    {
        var distances = sources.ToDictionary(state => state, _ => 0);
        var open = new Queue<ulong>(sources);
        while (open.TryDequeue(out ulong state))
        {
            int distance = distances[state] + 1;
            foreach (ulong next in Moves(state))
            {
                // The first visit is along a shortest path, so a later one must not overwrite the
                // distance.
                if (distances.TryAdd(next, distance))
                    open.Enqueue(next);
            }

            if (distances.Count > mostStates)
                return null;
        }

        return distances;
    }

    private List<ulong> Moves(ulong state)
    {
        Span<bool> taken = stackalloc bool[walls.Length];
        walls.CopyTo(taken);

        for (int block = 0; block < blocks.Length; block++)
        {
            for (int step = 0; step < blocks[block].Length; step++)
                taken[CellOf(block, At(state, block) + step)] = true;
        }

        List<ulong> next = [];
        for (int block = 0; block < blocks.Length; block++)
        {
            // The place is that of the block's left or top cell, so the end must leave room for
            // its length.
            int at = At(state, block), length = blocks[block].Length, end = IsFlat(block) ? SlideGrid.Columns : SlideGrid.Rows;
            for (int to = at - 1; to >= 0 && !taken[CellOf(block, to)]; to--)
                next.Add(With(state, block, to));
            // Only the leading cell needs testing: a block of length 2 at 1 moves to 2 if cell 3
            // is free. Each further step relies on the ones before it, so the loop stops at the
            // first obstacle.
            for (int to = at + 1; to + length <= end && !taken[CellOf(block, to + length - 1)]; to++)
                next.Add(With(state, block, to));
        }

        return next;
    }

    private int CellOf(int block, int along) =>
        IsFlat(block) ? (blocks[block].Y * SlideGrid.Columns) + along : (along * SlideGrid.Columns) + blocks[block].X;
}
