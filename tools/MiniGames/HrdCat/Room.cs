/*
 * Builds a puzzle room by random search. Furnish starts from a bare room, lets Change swap pieces,
 * and has SlideSolver rearrange the result into the state farthest from a solution. Change and
 * SlideSolver both rely on the cat being the last block, so the order of Blocks matters. A room is
 * turned into a SlideGrid whenever it is solved or checked for free cells.
 */
using HrdCatScene;

namespace MiniGames.Tools.HrdCat;

/// <summary>A level in the making: the cat, furniture and potted plants in the room.</summary>
internal sealed record Room(BlockPlace[] Blocks, (int X, int Y)[] Plants)
{
    private const int MostBlocks = 14, MostStates = 3000, Patience = 250;

    private static readonly KuaiType[] types =
        [KuaiType.kuai2_H, KuaiType.kuai2_H, KuaiType.kuai2_V, KuaiType.kuai2_V, KuaiType.kuai3_H, KuaiType.kuai3_V];

    /// <summary>Exchanges furniture, keeping what doesn't make the room easier, until its shortest solution has that many moves.</summary>
    public static Room Furnish(int moves, int plants, Random random)
    {
        while (true)
        {
            var room = Bare(plants, random);
            int reached = 0;
            // After 250 changes in a row without a longer solution, the search gives up on this
            // room and starts from a new bare one.
            for (int idle = 0; idle < Patience; idle++)
            {
                var changed = room.Change(random);
                var (blocks, found) = new SlideSolver(changed.ToGrid()).Farthest(moves, MostStates);
                // Zero means no solution or too many states to search. An equal count is accepted,
                // so the room can drift to other layouts instead of sticking at a local best.
                if (found == 0 || found < reached)
                    continue;

                if (found > reached)
                    idle = 0;

                // Keeps the solver's arrangement, not the one Change made, because the move count
                // belongs to that arrangement.
                room = changed with { Blocks = blocks };
                reached = found;
                if (reached == moves)
                    return room;
            }
        }
    }

    public SlideGrid ToGrid()
    {
        var grid = new SlideGrid();
        for (int y = 1; y <= SlideGrid.RoomSide; y++)
        {
            for (int x = 1; x <= SlideGrid.RoomSide; x++)
                grid[x, y] = Plants.Contains((x, y)) ? SlideGrid.Wall : "";
        }

        // Comes after the loop so that neither a plant nor the grid's initial content can close
        // these two cells.
        grid[SlideGrid.Goal.X, SlideGrid.Goal.Y] = grid[SlideGrid.Goal.X, SlideGrid.Goal.Y + 1] = "";
        // Numbers the furniture by its place in Blocks, so ids stay distinct after pieces were
        // removed or inserted. The cat keeps its own id.
        foreach (var (index, block) in Blocks.Index())
            grid.Put(block.Type == KuaiType.kaiguan ? block : block with { Id = index });

        return grid;
    }

    /// <summary>
    /// Draws 20 cells and keeps the first distinct ones outside the goal's column, so that no plant
    /// blocks the cat's way.
    /// </summary>
    private static Room Bare(int plants, Random random) => new(
        [new BlockPlace(SlideGrid.SwitchId, KuaiType.kaiguan, SlideGrid.Goal.X, 1)],
        [.. Enumerable.Range(0, 20).Select(_ => AnyCell(random)).Where(cell => cell.X != SlideGrid.Goal.X).Distinct().Take(plants)]);

    private static (int X, int Y) AnyCell(Random random) => (random.Next(SlideGrid.RoomSide) + 1, random.Next(SlideGrid.RoomSide) + 1);

    /// <summary>Takes out up to two pieces and puts in up to two.</summary>
    private Room Change(Random random)
    {
        var kept = Blocks.ToList();
        // The upper bound leaves out the last index: with three blocks only 0 or 1 is drawn, and
        // the cat at 2 stays.
        for (int count = random.Next(3); count > 0 && kept.Count > 1; count--)
            kept.RemoveAt(random.Next(kept.Count - 1));

        var grid = (this with { Blocks = [.. kept] }).ToGrid();
        for (int tries = 0, added = 0; tries < 40 && added < 2 && kept.Count < MostBlocks; tries++)
        {
            var (x, y) = AnyCell(random);
            // Ids 14 and 15 can't clash with those from ToGrid, which stay below 14.
            var block = new BlockPlace(MostBlocks + added, types[random.Next(types.Length)], x, y);

            // Only the cat goes through the door.
            if (block.Dirction == Dirction.Vertical && x == SlideGrid.Goal.X && y > kept[^1].Y)
                continue;
            if (!Enumerable.Range(0, block.Length).Select(block.Cell).All(grid.IsFree))
                continue;

            grid.Put(block);
            // Goes in at the front, because the cat must remain last.
            kept.Insert(0, block);
            added++;
        }

        return this with { Blocks = [.. kept] };
    }
}
