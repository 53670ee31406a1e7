namespace RollDownScene;

/// <summary>A shape with its anchor, the leftmost cell of its top row, at a cell of a slab.</summary>
public readonly record struct Placement(int Shape, int Column, int Row);

/// <summary>
/// Tiles a slab, five cells wide, with random shapes and without gaps. Its cells are numbered row by row from the top left.
/// </summary>
public sealed class SlabPacking
{
    public const int Columns = 5;

    /// <summary>The shapes, each as the cells that it takes in the upper left corner of a slab. The first cell is the anchor.</summary>
    public static readonly string[] Klist =
    [
        "0", "0,1", "0,1,2", "0,1,2,3", "0,1,2,3,4", "0,5", "0,1,5,6", "0,1,2,5,7", "0,2,5,6,7", "0,1,5", "0,1,6", "1,5,6", "0,5,6",
        "0,1,2,5", "0,1,2,7", "2,5,6,7", "1,5,6,7", "0,1,6,7", "1,2,5,6", "0,5,10", "1,5,6,10", "0,5,6,11", "0,1,5,10,11", "0,1,6,10,11",
        "0,1,5,10", "0,1,6,11", "1,6,10,11", "0,5,10,11", "0,1,2,5,10", "0,1,2,7,12", "2,7,10,11,12", "0,5,10,11,12", "0,5,6,7",
        "0,5,6,10", "1,5,6,11", "0,5,10,15", "0,5,10,15,20", "0,1,2,6",
    ];

    private const int SingleCell = 0;

    private static readonly (int X, int Y)[][] shapes = [.. Klist.Select(Parse)];

    /// <summary>All but the single cell, which only fills what the others leave.</summary>
    private static readonly int largeShapes = shapes.Length - 1;

    private readonly bool[] taken;
    private readonly List<Placement> placed = [];

    private SlabPacking(int rows) => taken = new bool[rows * Columns];

    /// <summary>The cells of a shape: columns from its anchor, and rows downwards.</summary>
    public static IReadOnlyList<(int X, int Y)> GetBlockLocalPosion(int shape) => shapes[shape];

    /// <summary>Lays large shapes until none fits any more, and fills the gaps with single cells.</summary>
    public static List<Placement> GetCell(int rows, Random random)
    {
        var slab = new SlabPacking(rows);
        bool hasRoom = true;
        while (hasRoom)
            hasRoom = slab.insert(random.Next(largeShapes));

        slab.placed.AddRange(slab.FreeCells.Select(cell => new Placement(SingleCell, cell % Columns, cell / Columns)));
        return slab.placed;
    }

    private IEnumerable<int> FreeCells => Enumerable.Range(0, taken.Length).Where(cell => !taken[cell]);

    /// <summary>
    /// Places a large shape at the first free cell where one fits. They are tried in the order of the table, from the one after the given
    /// number on, and round to it again.
    /// </summary>
    private bool insert(int after)
    {
        foreach (int cell in FreeCells)
        {
            for (int tried = 0; tried < largeShapes; tried++)
            {
                int shape = ((after + tried) % largeShapes) + 1;
                var place = new Placement(shape, cell % Columns, cell / Columns);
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
            int column = place.Column + x;
            int cell = ((place.Row + y) * Columns) + column;
            if (column is < 0 or >= Columns || cell >= taken.Length || taken[cell])
                return false;
        }

        return true;
    }

    private static (int X, int Y)[] Parse(string shape)
    {
        int[] cells = [.. shape.Split(',').Select(int.Parse)];
        int anchorColumn = cells[0];
        return [.. cells.Select(cell => ((cell % Columns) - anchorColumn, cell / Columns))];
    }
}
