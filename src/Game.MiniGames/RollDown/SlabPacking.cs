namespace RollDownScene;

/// <summary>A shape with its anchor, the leftmost cell of its top row, at a cell of a slab.</summary>
public readonly record struct Placement(int Shape, int Column, int Row);

/// <summary>Tiles a slab, five cells wide, with random shapes and without gaps.</summary>
public sealed class SlabPacking
{
    public const int Columns = 5;

    /// <summary>The shapes as cell numbers, row by row in a grid five wide. The first is the anchor.</summary>
    public static readonly string[] Klist =
    [
        "0", "0,1", "0,1,2", "0,1,2,3", "0,1,2,3,4", "0,5", "0,1,5,6", "0,1,2,5,7", "0,2,5,6,7", "0,1,5", "0,1,6", "1,5,6", "0,5,6",
        "0,1,2,5", "0,1,2,7", "2,5,6,7", "1,5,6,7", "0,1,6,7", "1,2,5,6", "0,5,10", "1,5,6,10", "0,5,6,11", "0,1,5,10,11", "0,1,6,10,11",
        "0,1,5,10", "0,1,6,11", "1,6,10,11", "0,5,10,11", "0,1,2,5,10", "0,1,2,7,12", "2,7,10,11,12", "0,5,10,11,12", "0,5,6,7",
        "0,5,6,10", "1,5,6,11", "0,5,10,15", "0,5,10,15,20", "0,1,2,6",
    ];

    private static readonly (int X, int Y)[][] shapes = [.. Klist.Select(Parse)];

    private readonly bool[] taken;
    private readonly List<Placement> placed = [];

    private SlabPacking(int rows) => taken = new bool[rows * Columns];

    /// <summary>The cells of a shape: columns from its anchor, and rows downwards.</summary>
    public static IReadOnlyList<(int X, int Y)> GetBlockLocalPosion(int shape) => shapes[shape];

    public static List<Placement> GetCell(int rows, Random random)
    {
        var slab = new SlabPacking(rows);
        int steps = (4 * rows) - 1;
        while (steps > 0 && slab.insert(random.Next(shapes.Length - 1)))
            steps--;

        slab.placed.AddRange(slab.FreeCells.Select(cell => new Placement(0, cell % Columns, cell / Columns)));
        return slab.placed;
    }

    private IEnumerable<int> FreeCells => Enumerable.Range(0, taken.Length).Where(cell => !taken[cell]);

    /// <summary>Places a shape at the first free cell where one fits, trying them in turn after the given one.</summary>
    private bool insert(int after)
    {
        foreach (int cell in FreeCells)
        {
            for (int tried = 0; tried < shapes.Length - 1; tried++)
            {
                var place = new Placement(((after + tried) % (shapes.Length - 1)) + 1, cell % Columns, cell / Columns);
                if (!Fits(place))
                    continue;

                foreach (var (x, y) in shapes[place.Shape])
                    taken[cell + x + (y * Columns)] = true;

                placed.Add(place);
                return true;
            }
        }

        return false;
    }

    private bool Fits(Placement place)
    {
        foreach (var (x, y) in shapes[place.Shape])
        {
            int column = place.Column + x, cell = ((place.Row + y) * Columns) + column;
            if (column is < 0 or >= Columns || cell >= taken.Length || taken[cell])
                return false;
        }

        return true;
    }

    private static (int X, int Y)[] Parse(string shape)
    {
        int[] cells = [.. shape.Split(',').Select(int.Parse)];
        return [.. cells.Select(cell => ((cell % Columns) - cells[0], cell / Columns))];
    }
}
