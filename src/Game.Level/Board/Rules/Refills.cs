namespace MatchBoard;

/// <summary>The colours in play and the pieces that each column will get. All are drawn at the start, so the seed fixes them.</summary>
public sealed class Refills
{
    private const int Length = LevelPlan.RefillsPerColumn;

    private readonly Board board;
    private readonly RefillBias bias;

    internal Refills(Board board)
    {
        this.board = board;
        bias = new RefillBias(board);

        // Required colours come first; the pool's higher numbers bring in the others.
        long[] amounts = board.Setup.Amounts;
        Newtypelist = [.. Enumerable.Range(0, Codes.typelist.Length).OrderBy(colour => amounts[colour] == 0)];
        typecount = amounts.Count(amount => amount != 0);
        foreach (int value in board.Plan.Pool)
            if (value >= typecount && value <= Codes.LastColourPlace)
                typecount++;

        typecount = Math.Max(1, typecount);
    }

    /// <summary>
    /// Colour indexes, of which the first <see cref="typecount"/> are in play. Level files name colours by their place here.
    /// </summary>
    public int[] Newtypelist { get; private set; }

    /// <summary>How many colours are in play.</summary>
    public int typecount { get; private set; }

    /// <summary>For each column its refills: places in <see cref="Newtypelist"/>, or codes.</summary>
    public int[,] NewKList { get; } = new int[Cell.Side, Length];

    /// <summary>For each column the next refill to use.</summary>
    public int[] NewKid { get; } = new int[Cell.Side];

    /// <summary>For each column the one colour or code that it gets throughout; -1 where refills are drawn.</summary>
    public int[] fixedNewK => board.Plan.FixedRefills;

    /// <summary>New pieces often repeat a neighbour's colour, which makes a level easier.</summary>
    public bool YouHua { get; set; }

    /// <summary>New pieces avoid the colours they would land beside, which calms the board down.</summary>
    public bool YouHua_F { get; set; }

    /// <summary>The code of the colour at a place of those in play.</summary>
    public int CodeOf(int place) => Codes.typelist[Newtypelist[place]];

    /// <summary>Uses a column's next refill and returns its code.</summary>
    /// <param name="ran">False asks for a colour that makes no match in that cell.</param>
    public int getRandomType(int x, int y, bool ran)
    {
        int value = NewKList[x, NewKid[x]];
        NewKid[x] = (NewKid[x] + 1) % Length;
        if (value > Codes.LastColourPlace)
            return value;

        for (int turn = 0; !ran && turn < typecount; turn++)
        {
            int code = CodeOf((value + turn) % typecount);
            if (!board.Matcher.WouldMatch(new Cell(x, y), code))
                return code;
        }

        return CodeOf(value);
    }

    internal int PlaceOf(int code) => Math.Max(0, Array.IndexOf(Newtypelist, Array.IndexOf(Codes.typelist, code), 0, typecount));

    internal void Draw()
    {
        var plan = board.Plan;
        var random = board.Random;
        for (int x = 0; x < Cell.Side; x++)
        {
            int[] head = x < plan.Heads.Length ? plan.Heads[x] : [];
            for (int turn = 0; turn < Length; turn++)
            {
                int value = turn < head.Length ? head[turn] : plan.Pool[random.Next(plan.Pool.Length)];
                NewKList[x, turn] = value < 0 ? random.Next(typecount) : value;
            }
        }
    }

    /// <summary>After a win only colours fall in, and such that the cascades die down.</summary>
    internal void CalmDown()
    {
        YouHua = false;
        YouHua_F = true;

        if (typecount < 5)
        {
            typecount = 5;
            Newtypelist = [0, 2, 4, 1, 3, 5];
        }

        for (int x = 0; x < Cell.Side; x++)
            for (int turn = 0; turn < Length; turn++)
                NewKList[x, turn] = board.Random.Next(typecount);
    }

    /// <summary>The code of the piece that enters at a cell during play. Obstacles come only as long as the level asks for more.</summary>
    internal int Next(Cell at)
    {
        int given = fixedNewK[at.X];
        if (given < 0 && (YouHua || YouHua_F) && bias.Choose(at, YouHua, YouHua_F) is { } place)
            NewKList[at.X, NewKid[at.X]] = place;

        int code = given < 0 ? getRandomType(at.X, at.Y, ran: true) : given <= Codes.LastColourPlace ? Codes.typelist[given] : given;
        for (int turn = 0; code >= Codes.Chocolate && board.Goals.getHinderMake(code) < 1; turn++)
            code = turn < Length ? getRandomType(at.X, at.Y, ran: true) : CodeOf(board.Random.Next(typecount));

        return code;
    }
}
