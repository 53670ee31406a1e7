namespace MatchBoard;

/// <summary>A piece to paint, and the code that it becomes.</summary>
public readonly record struct Recolouring(Cell At, int Code);

/// <summary>Looks for one or two pieces to paint in the colour of a given piece, so that a swap near it makes a line.</summary>
public sealed class Recolourer(int[,] disk)
{
    /// <summary>Relative to the piece: where a twin of it must lie, which cells must be movable, and the cells to try painting.</summary>
    private static readonly (Cell Twin, Cell[] Movable, Cell[] Targets)[] withTwin =
    [
        (new(-1, -1), [new(-1, 0), new(0, 0)], [new(-1, -2), new(-1, 1)]),
        (new(-1, -1), [new(-1, 0), new(-1, -1)], [new(-2, 0), new(1, 0)]),
        (new(-1, -1), [new(0, -1), new(0, 0)], [new(-2, -1), new(1, -1)]),
        (new(-1, -1), [new(0, -1), new(-1, -1)], [new(0, -2), new(0, 1)]),
        (new(1, -1), [new(1, 0), new(0, 0)], [new(1, -2), new(1, 1)]),
        (new(1, -1), [new(1, 0), new(1, -1)], [new(-1, 0), new(2, 0)]),
        (new(1, -1), [new(0, -1), new(0, 0)], [new(-1, -1), new(2, -1)]),
        (new(1, -1), [new(0, -1), new(1, -1)], [new(0, -2), new(0, 1)]),
        (new(0, -1), [new(0, -2)], [new(-1, -2), new(1, -2), new(0, -3)]),
        (new(0, -1), [new(0, 1)], [new(-1, 1), new(1, 1), new(0, 2)]),
        (new(-1, 0), [new(-2, 0)], [new(-2, -1), new(-2, 1), new(-3, 0)]),
        (new(-1, 0), [new(1, 0)], [new(1, -1), new(1, 1), new(2, 0)]),
        (new(0, -2), [new(0, -1)], [new(-1, -1), new(1, -1), new(0, -3), new(0, 1)]),
        (new(-2, 0), [new(-1, 0)], [new(-1, -1), new(-1, 1), new(-3, 0), new(1, 0)]),
    ];

    private static readonly (Cell Along, Cell Aside)[] ways =
        [(new(-1, 0), new(0, -1)), (new(-1, 0), new(0, 1)), (new(0, -1), new(-1, 0)), (new(0, -1), new(1, 0))];

    /// <summary>The two cells to paint, and the one that the swap goes through.</summary>
    private static readonly (Cell First, Cell Second, Cell Gap)[] alone =
    [
        .. ways
            .SelectMany(way => new[]
            {
                (way.Along, (2 * way.Along) + way.Aside, 2 * way.Along),
                (way.Along + way.Aside, 2 * way.Along, way.Along),
                (way.Along + way.Aside, (2 * way.Along) + way.Aside, new Cell(0, 0)),
            }),
    ];

    private readonly SwapFinder swaps = new(disk);

    public List<Recolouring> ExchangeColorCells(Cell at)
    {
        int code = disk.At(at);

        bool IsMovable(Cell offset) => DiskCodes.IsCanExchangeCell(disk.At(at + offset));

        bool IsPlain(Cell offset) => DiskCodes.IsBasicCell(disk.At(at + offset));

        foreach (var (twin, movable, targets) in withTwin)
        {
            if (disk.At(at + twin) != code || !movable.All(IsMovable))
                continue;

            foreach (var target in targets)
                if (IsPlain(target) && swaps.IsTriggerEliminationOfCellType(at + target, code))
                    return [new(at + target, code)];
        }

        foreach (var (first, second, gap) in alone)
        {
            if (!IsPlain(first) || !IsPlain(second) || !IsMovable(gap))
                continue;

            List<Recolouring> changes = [new(at + first, code), new(at + second, code)];

            // With that colour in the gap too, the line would stand ready. The piece itself is never the gap of its own line.
            if (gap != default && disk.At(at + gap) == code)
                changes.Add(new(at + gap, disk.At(at + first)));

            return changes;
        }

        return [];
    }
}
