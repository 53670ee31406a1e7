namespace MatchBoard;

/// <summary>The moves that the first levels prescribe, and the levels that explain a new obstacle.</summary>
public sealed class Lesson
{
    /// <summary>The level in which each obstacle is explained.</summary>
    public static readonly IReadOnlyDictionary<int, int> Introductions = new Dictionary<int, int>
    {
        [6] = Codes.PackingBox, [9] = Codes.Ice, [13] = Codes.ShutStorageBox, [21] = Codes.BeanJar, [31] = Codes.Strawberry,
        [41] = Codes.Cabinet, [51] = Codes.WholePassionFruit, [71] = Codes.Chocolate, [91] = Codes.Lolly, [111] = Codes.Honey,
        [141] = Codes.CandyBox, [171] = Codes.Drop, [201] = Codes.Watermelon, [241] = Codes.FirstFoodBox,
        [281] = Codes.ShownAs(Codes.Snowball), [321] = Codes.Marshmallow, [361] = Codes.Chocolate + 1, [401] = Codes.Hat,
    };

    /// <summary>The moves of levels 1 to 5.</summary>
    public static readonly IReadOnlyList<Move[]> Scripts =
    [
        [Drag(5, 4, 4, 4)],
        [Drag(4, 5, 4, 4), Drag(4, 4, 3, 4), Drag(3, 5, 4, 5), Tap(4, 4)],
        [Drag(6, 4, 5, 4), Drag(5, 4, 4, 4), Drag(4, 7, 4, 6), Tap(4, 4)],
        [Drag(5, 5, 4, 5), Drag(4, 4, 3, 4), Drag(5, 4, 5, 3), Tap(5, 2)],
        [Drag(4, 5, 4, 4), Drag(4, 4, 5, 4)],
    ];

    /// <summary>
    /// Further levels that explain what decides them. The ice shaver is new in the first. The other one hangs on it again,
    /// so long afterwards that the board alone doesn't tell any more what to do.
    /// </summary>
    private static readonly Dictionary<int, int> reminders = new()
    {
        [251] = Codes.IceShaver, [415] = Codes.IceShaver,
    };

    /// <summary>Guides up to this number are steps of a script; the others are codes of obstacles.</summary>
    internal const int LastStep = 9;

    /// <summary>The requirements are shown first.</summary>
    private const float OpeningSeconds = 3;

    private readonly Board board;
    private bool isOpen;

    internal Lesson(Board board) => this.board = board;

    /// <summary>Only the prescribed move is taken.</summary>
    public bool isGuide { get; private set; }

    /// <summary>The move that the lesson waits for.</summary>
    public Move? Expected { get; private set; }

    /// <summary>The code of the obstacle that a level explains, or 0.</summary>
    public static int ExplainedIn(int level) => Introductions.GetValueOrDefault(level, reminders.GetValueOrDefault(level));

    /// <summary>Any press on the screen closes a text that waits for no move.</summary>
    public void Dismiss()
    {
        if (Expected != null || !board.TakesMoves)
            return;

        if (board.Plan.Level > Scripts.Count)
            isGuide = false;

        Close();
    }

    internal void PlayGuide()
    {
        int level = board.Plan.Level, made = board.startStep - board.Step;
        if (board.gameover)
        {
            isGuide = false;
        }
        else if ((board.Setup.NewObstacle > 0 ? board.Setup.NewObstacle : ExplainedIn(level)) is > 0 and var code)
        {
            if (!isGuide)
                PlayGuideIE(code);

            isGuide = true;
        }
        else if (level >= 1 && level <= Scripts.Count)
        {
            var script = Scripts[level - 1];

            // A board that doesn't allow the move any more must not hold the player captive.
            isGuide = made < script.Length && board.Moves.WouldCount(script[made]);
            Expected = isGuide ? script[made] : null;
            if (isGuide || made == script.Length)
                PlayGuideIE(made + 1);
        }
    }

    /// <summary>Whether the move is allowed; if it is the prescribed one, its step is done.</summary>
    internal bool Takes(Move move)
    {
        if (!isGuide)
            return true;
        if (Expected != move && Expected != new Move(move.To, move.From))
            return false;

        Expected = null;
        Close();
        return true;
    }

    private static Move Drag(int x, int y, int toX, int toY) => new(new Cell(x, y), new Cell(toX, toY));

    private static Move Tap(int x, int y) => Drag(x, y, x, y);

    private void PlayGuideIE(int id)
    {
        if (id is > 1 and <= LastStep)
        {
            Open(id);
            return;
        }

        board.TouchOff = true;
        board.Schedule.After(OpeningSeconds, () =>
        {
            board.TouchOff = false;
            Open(id);
        });
    }

    private void Open(int id)
    {
        isOpen = true;
        board.Listener.GuideOpened(id);
    }

    private void Close()
    {
        if (isOpen)
            board.Listener.GuideClosed();

        isOpen = false;
    }
}
