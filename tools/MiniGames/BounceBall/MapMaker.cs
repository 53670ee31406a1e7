using BounceBallScene;

namespace MiniGames.Tools.BounceBall;

/// <summary>Designs the board of a level. Boards grow taller and tougher, and bring in one new thing after another.</summary>
internal sealed class MapMaker(int level, int attempt)
{
    /// <summary>Things that never move stand no higher, so that the blocks that come to rest on them can be reached.</summary>
    private const int HighestFixedRow = 3;

    private static readonly (int Level, KuaiType Kind, int Shape)[] toys =
    [
        (2, KuaiType.YUAN, 0), (4, KuaiType.LIGHT, 0), (9, KuaiType.LIGHT, 1), (12, KuaiType.FENSAN, 0), (27, KuaiType.LIGHT, 2),
    ];

    private static readonly (int Level, int Code)[] props =
        [(6, 1), (10, 31), (14, 11), (18, 4), (24, 6), (30, 2), (34, 21), (42, 5), (60, 13), (80, 3)];

    private static readonly (int Level, KuaiType Kind)[] fixtures =
        [(21, KuaiType.TIEKUAI), (38, KuaiType.BLACKHOLE), (48, KuaiType.PAO), (54, KuaiType.MUBAN)];

    private readonly Random random = new(level * 100 + attempt);
    private readonly List<MapBlock> blocks = [];

    /// <summary>The points of an ordinary square. Every tenth level is a peak, and each failed attempt eases the next.</summary>
    private double Points => (4 + 34 * Math.Pow(level / 250.0, 0.6)) * (level % 10 == 0 ? 1.2 : 1) * Math.Pow(0.93, attempt);

    public BlockMap Make()
    {
        var rows = Rows();
        foreach (var (row, line) in rows.Index())
        {
            foreach (var (column, cell) in line.Index())
                Add(cell, column, row);
        }

        for (int count = Math.Min(5, 1 + level / 30); count > 0; count--)
            AddProp();

        AddFixtures();
        return new BlockMap(level, rows.Count, [.. blocks.OrderBy(block => (block.Row, block.Column))]);
    }

    /// <summary>From the bottom up: a free row or two, a picture or strips, and more strips above.</summary>
    private List<string> Rows()
    {
        List<string> rows = level < 20 ? ["", ""] : [""];
        if (level % 3 != 0)
            rows.AddRange(Motifs.Pictures[(level - 1 - level / 3) % Motifs.Pictures.Length].Reverse());
        while (rows.Count < 6 + level / 28)
            rows.AddRange(Motifs.Band(random).Reverse());

        return rows;
    }

    private void Add(char cell, int column, int row)
    {
        int points = Math.Max(1, (int)(Points * (0.7 + 0.07 * row) * (cell == 'X' ? 1.8 : 1)));
        if (cell is '#' or 'X')
            blocks.Add(new MapBlock(column, row, KuaiType.FANGKUAI, 0, points));
        if (cell is '/' or '\\')
            blocks.Add(new MapBlock(column, row, KuaiType.SANJIAO, cell == '/' ? 0 : 1, points));
        if (cell == 'o' && Pick(toys, toy => toy.Level) is { } toy)
            blocks.Add(new MapBlock(column, row, toy.Kind, toy.Shape));
    }

    private void AddProp()
    {
        if (Pick(props, prop => prop.Level) is not { } prop)
            return;

        bool isFixed = prop.Code is 2 or 3;
        var squares = blocks.FindAll(block => block is { Kind: KuaiType.FANGKUAI, Prop: 0 } && (!isFixed || block.Row <= HighestFixedRow));
        if (squares.Count == 0)
            return;

        var square = squares[random.Next(squares.Count)];
        blocks[blocks.IndexOf(square)] = square with { Prop = prop.Code };
    }

    private void AddFixtures()
    {
        if (Pick(fixtures, fixture => fixture.Level) is not { } fixture || fixture.Level != level && random.Next(2) == 0)
            return;

        int column = random.Next(1, 4), mirrored = Field.Columns - 1 - column;
        bool isHole = fixture.Kind == KuaiType.BLACKHOLE;

        // A hole's exit lets the balls out inside the figure.
        int farRow = isHole ? HighestFixedRow : 0;
        blocks.RemoveAll(block => block.Column == mirrored && block.Row == farRow);
        blocks.Add(new MapBlock(column, 0, fixture.Kind));
        blocks.Add(new MapBlock(mirrored, farRow, fixture.Kind, isHole ? 1 : 0));
    }

    /// <summary>What this level introduces, else any that is known by now.</summary>
    private T? Pick<T>(T[] things, Func<T, int> firstLevel) where T : struct
    {
        var known = Array.FindAll(things, thing => firstLevel(thing) <= level);
        return known.Length == 0 ? null : firstLevel(known[^1]) == level ? known[^1] : known[random.Next(known.Length)];
    }
}
