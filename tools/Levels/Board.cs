/*
 * Holds the state of a board and builds it from a level file. The constructor reads pool, goals
 * and fixed refills, and only then calls Lay, which needs all of them. Cells are numbered along
 * the rows from the bottom left, and parallel arrays keep piece, ice, honey and block for each.
 * Match finds the lines that the rest of the class clears. After a move the caller runs Settle,
 * then reads Won.
 */
namespace Levels;

/// <summary>
/// A board played without pictures: pieces fall, lines clear, obstacles take their hits. It follows the game's rules closely enough to
/// tell how many moves a level takes.
/// </summary>
internal sealed partial class Board
{
    public const int Size = 9, Count = Size * Size;

    private static readonly List<int> none = [];
    private static readonly (int X, int Y)[] corners = [(1, 1), (1, -1), (-1, -1), (-1, 1)];

    /// <summary>
    /// Per cell: the piece, the anchor cell of the block it is part of or -1, the layers of ice,
    /// and a counter that holds a hat's hits or a bit for each closed place of a cabinet.
    /// </summary>
    private readonly int[] types = new int[Count], anchors = new int[Count], ice = new int[Count], places = new int[Count];
    /// <summary>
    /// Entrances stay as the level sets them, while closed is worked out anew in each pass of Fall.
    /// </summary>
    private readonly bool[] honey = new bool[Count], entrance = new bool[Count], closed = new bool[Count];
    private readonly Queue<int>[] heads;
    private readonly int[] pool;
    private readonly Random random;
    private readonly bool firstColourFirst; // where the game teaches flyers
    /// <summary>
    /// How many pieces of each goal family may still be brought in: the goal less those already
    /// laid or drawn.
    /// </summary>
    private readonly Dictionary<int, int> makes = [];

    public Board(LevelFile file, int[] wishes, Random random)
    {
        this.random = random;
        firstColourFirst = file.level == "4";
        pool = [.. file.Pool()];
        // Colours count from 0, so a highest colour of 3 means four. A pool without any colour
        // throws here.
        Colours = pool.Where(Pieces.IsColour).Max() + 1;
        // Padded with zeros to six entries, so each colour can be counted down whether wished for
        // or not.
        ColoursLeft = [.. wishes, .. new int[6 - wishes.Length]];
        foreach (var (type, count) in file.Goals()) GoalsLeft[type] = makes[type] = count;
        // One list per column, split by '#': "1,2##4" gives column 0 first 1 and then 2, column 1
        // nothing and column 2 a 4. Columns without a list draw from the pool.
        var lists = file.newKlist == null ? [] : file.newKlist.Split('#');
        heads = [.. Enumerable.Range(0, Size).Select(x => new Queue<int>(x < lists.Length && lists[x].Length > 0
            ? lists[x].Split(',').Select(int.Parse) : []))];
        Array.Fill(types, Pieces.Empty);
        Array.Fill(anchors, -1);
        Lay(file.Tokens());
    }

    public int Colours { get; }

    /// <summary>Leaves pieces open where a level doesn't say which fall in.</summary>
    public bool IsDraft { get; init; }

    /// <summary>How often lines came about by falling.</summary>
    public int Cascades { get; private set; }

    /// <summary>Pieces still wanted, by colour.</summary>
    public int[] ColoursLeft { get; }

    public Dictionary<int, int> GoalsLeft { get; } = [];

    /// <summary>Collected pieces that score.</summary>
    public int Score { get; private set; }

    /// <summary>
    /// Counts may be below zero, as pieces are still counted after a wish is met.
    /// </summary>
    public bool Won => ColoursLeft.All(left => left < 1) && GoalsLeft.Values.All(left => left < 1);

    public int TypeAt(int cell) => types[cell];

    /// <summary>
    /// Sets the type alone, without looking for lines or touching ice, honey or anchors.
    /// </summary>
    public void Choose(int cell, int colour) => types[cell] = colour;

    public bool IsIced(int cell) => ice[cell] > 0;

    public bool IsSticky(int cell) => honey[cell];

    public static int At(int x, int y) => x + (y * Size);

    public static bool Inside(int x, int y) => x is >= 0 and < Size && y is >= 0 and < Size;

    public static IEnumerable<int> Beside(int cell)
    {
        var (x, y) = (cell % Size, cell / Size);
        // The edge tests keep neighbours in the same row: cell 8 ends row 0, and cell 9 already
        // starts row 1.
        if (x > 0) yield return cell - 1;
        if (x < Size - 1) yield return cell + 1;
        if (y > 0) yield return cell - Size;
        if (y < Size - 1) yield return cell + Size;
    }

    /// <summary>The cells that are matched through this one, itself first; nothing where there is no line.</summary>
    public List<int> Match(int cell)
    {
        var type = types[cell];
        var (x, y) = (cell % Size, cell / Size);
        if (!Pieces.IsColour(type) || honey[cell]) return none;
        // A quick way out for most calls, since a line or square needs an equal piece beside the
        // cell.
        if (!Is(x - 1, y, type) && !Is(x + 1, y, type) && !Is(x, y - 1, type) && !Is(x, y + 1, type)) return none;
        var list = new List<int> { cell };
        AddRun(list, x, y, 1, 0, type);
        AddRun(list, x, y, 0, 1, type);
        // Squares are sought only while there is no more than a plain three. Each corner needs
        // three equal cells next to this one.
        if (list.Count > 3) return list;
        foreach (var (dx, dy) in corners)
            if (Is(x + dx, y, type) && Is(x, y + dy, type) && Is(x + dx, y + dy, type))
                foreach (var other in new[] { At(x + dx, y), At(x, y + dy), At(x + dx, y + dy) })
                    if (!list.Contains(other)) list.Add(other);
        return list.Count > 2 ? list : none;
    }

    /// <summary>Lets everything fall and clears what the falling made, until the board rests.</summary>
    public void Settle()
    {
        // Each round of lines adds one to Cascades; the comparison is there only to count within
        // the condition.
        do Fall();
        while (ClearLines() && ++Cascades > 0);
    }

    private void Lay(string[] tokens)
    {
        for (var cell = 0; cell < tokens.Length; cell++)
        {
            // "**3" is piece 3 on two layers of ice. A token without a number from 0 up leaves the
            // cell empty for PutCalm below.
            ice[cell] = tokens[cell].Count(sign => sign == '*');
            honey[cell] = tokens[cell].Contains('M');
            entrance[cell] = tokens[cell].Contains('^');
            if (int.TryParse(tokens[cell].Trim('*', 'M', '^'), out var type) && type >= 0) Put(cell, type);
        }
        // Runs after all tokens are laid, so that chosen pieces avoid lines with the fixed ones,
        // and from the bottom up, so that a column's list is used in order.
        for (var x = 0; x < Size; x++)
            for (var y = 0; y < Size; y++)
                if (types[At(x, y)] == Pieces.Empty) PutCalm(At(x, y));
    }

    private void Put(int cell, int type)
    {
        types[cell] = type;
        if (makes.ContainsKey(Pieces.Family(type))) makes[Pieces.Family(type)]--;
        if (type == Pieces.Cabinet) places[cell] = 0b1111;
        if (!Pieces.IsBlock(type)) return;
        // The anchor is the lower left cell: a block at 30 also covers 31, 39 and 40, so it can't
        // start in the last column or top row.
        foreach (var part in new[] { cell + 1, cell + Size, cell + Size + 1 })
        {
            types[part] = type is >= 1021 and <= 1029 ? Pieces.CandyPart : Pieces.Part;
            anchors[part] = cell;
        }
    }

    /// <summary>Puts a piece that makes no line where it lies.</summary>
    private void PutCalm(int cell)
    {
        var type = Refill(cell % Size);
        // With four colours and a drawn 2 it tries 2, 3, 0, 1. If each makes a line, the drawn one
        // stays.
        for (var turn = 0; turn < Colours && Pieces.IsColour(type); turn++)
        {
            types[cell] = (type + turn) % Colours;
            if (Match(cell).Count < 3) return;
        }
        types[cell] = type;
    }

    private int Refill(int x)
    {
        if (heads[x].TryDequeue(out var fixedValue)) return fixedValue;
        // An initialiser sets IsDraft after the constructor has run, so this concerns refills and
        // not the first laying.
        if (IsDraft) return Pieces.Open;
        while (true)
        {
            var value = pool[random.Next(pool.Length)];
            if (value < 0) return random.Next(Colours);
            if (value <= 5) return value;
            var family = Pieces.Family(value);
            // An obstacle whose family has nothing left to make is drawn again, so the pool needs
            // other entries for the loop to end.
            if (makes.GetValueOrDefault(family) < 1) continue;
            makes[family]--;
            return value;
        }
    }

    private void AddRun(List<int> list, int x, int y, int dx, int dy, int type)
    {
        int from = 0, to = 0;
        while (Is(x + ((from - 1) * dx), y + ((from - 1) * dy), type)) from--;
        while (Is(x + ((to + 1) * dx), y + ((to + 1) * dy), type)) to++;
        // Fewer than three in a row add nothing. Otherwise the cells go in from the low end, an
        // order ClearMatch relies on, without the starting cell, which is already listed.
        if (to - from < 2) return;
        for (var step = from; step <= to; step++)
            if (step != 0) list.Add(At(x + (step * dx), y + (step * dy)));
    }

    private bool Is(int x, int y, int type) => Inside(x, y) && types[At(x, y)] == type && !honey[At(x, y)];
}
