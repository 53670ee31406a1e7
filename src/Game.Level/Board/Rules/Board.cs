namespace MatchBoard;

/// <summary>
/// One game of match-3, without a view: call <see cref="Start"/>, then <see cref="Tick"/> sixty times a second of play, and make moves
/// between ticks. Clearings, effects and falls overlap in time and coordinate through the switches here.
/// </summary>
public sealed class Board
{
    /// <summary>Quiet ticks after which the board counts as settled, and after which used-up steps end the game.</summary>
    public const int SettleTicks = 30, OutOfStepsTicks = 60;

    public Board(LevelPlan plan, BoardSetup setup, BoardListener? listener = null)
    {
        Plan = plan;
        Setup = setup;
        Listener = listener ?? new BoardListener();
        Step = startStep = setup.Steps;
        Grid = new BoardGrid(Schedule);
        Goals = new Goals(this);
        Refills = new Refills(this);
        Maker = new PieceMaker(this);
        Matcher = new Matcher(Grid);
        Gravity = new Gravity(this);
        Cascade = new Cascade(this);
        Clearing = new Clearing(this);
        Damage = new Damage(this);
        Removal = new Removal(this);
        Covers = new Covers(this);
        Specials = new Specials(this);
        ColourBombs = new ColourBombs(this);
        Flyers = new Flyers(this);
        Hats = new Hats(this);
        Gifts = new Gifts(this);
        Moves = new Moves(this);
        Lesson = new Lesson(this);
        Reshuffle = new Reshuffle(this);
        Ending = new Ending(this);
        match3cal = new Match3Cal(this);
    }

    public LevelPlan Plan { get; }

    public BoardSetup Setup { get; }

    public BoardGrid Grid { get; }

    public Goals Goals { get; }

    public Refills Refills { get; }

    public Matcher Matcher { get; }

    public Moves Moves { get; }

    public Lesson Lesson { get; }

    public Match3Cal match3cal { get; }

    public int seed { get; internal set; }

    /// <summary>Steps that are left.</summary>
    public int Step { get; internal set; }

    public int startStep { get; }

    /// <summary>Ticks in a row in which nothing moved or waited to move.</summary>
    public int StopTime { get; internal set; }

    /// <summary>How often the board has settled.</summary>
    public int teststep { get; internal set; }

    /// <summary>The pieces lie there, and play has begun.</summary>
    public bool startok { get; private set; }

    public bool gameover => Ending.HasBegun;

    /// <summary>The player's moves aren't taken for a moment, as while an effect runs or a question is open.</summary>
    public bool TouchOff { get; internal set; }

    /// <summary>Set when the game is over and everything is counted.</summary>
    public BoardResult? Result => Ending.Result;

    /// <summary>The score, and from the decision of a won game on also what its unused steps will bring.</summary>
    public long SureScore => Goals.Score + Ending.Owed;

    public bool TakesMoves => startok && !TouchOff && Step > 0 && !gameover;

    /// <summary>Settled, checked for a possible move, and waiting for the player.</summary>
    public bool IsAtRest => startok && StopTime > 0 && !RunKMatch && !RunScanStop && Schedule.IsIdle;

    /// <summary>Matches may be ready.</summary>
    internal bool RunKMatch { get; set; }

    /// <summary>Something happened since the board last settled.</summary>
    internal bool RunScanStop { get; private set; }

    /// <summary>Holds all refills and falls.</summary>
    internal bool stopDrop { get; set; }

    /// <summary>The game's own generator: nothing outside the rules draws from it.</summary>
    internal Random Random { get; private set; } = new(0);

    internal BoardListener Listener { get; }

    internal Schedule Schedule { get; } = new();

    internal PieceMaker Maker { get; }

    internal Gravity Gravity { get; }

    internal Cascade Cascade { get; }

    internal Clearing Clearing { get; }

    internal Damage Damage { get; }

    internal Removal Removal { get; }

    internal Covers Covers { get; }

    internal Specials Specials { get; }

    internal ColourBombs ColourBombs { get; }

    internal Flyers Flyers { get; }

    internal Hats Hats { get; }

    internal Gifts Gifts { get; }

    internal Reshuffle Reshuffle { get; }

    internal Ending Ending { get; }

    /// <summary>Lays the board out and begins play.</summary>
    /// <param name="values">What a piece of each colour is worth, both in points and towards its required amount.</param>
    /// <param name="chance">The seed, unless the level file fixes one.</param>
    public void Start(IReadOnlyList<long> values, int chance)
    {
        seed = Plan.Seed != 0 ? Plan.Seed : chance;
        Random = new Random(seed);
        Goals.Rate(values);
        Refills.Draw();
        Maker.InitCell();
        Goals.CountIce();
        startok = RunKMatch = true;
        Lesson.PlayGuide();
        Schedule.After(0, () => Reshuffle.Scanchange(isStart: true));
    }

    public void Tick()
    {
        if (!startok)
            return;

        Gravity.SetUndrop();
        if (RunKMatch && !Gravity.HasGaps)
            Cascade.KMatch2();

        StopTime = Gravity.IsIdle && Schedule.IsIdle ? StopTime + 1 : 0;
        if (RunScanStop && StopTime > SettleTicks)
            Settle();

        Gravity.Tick();
        Ending.Tick();
        Schedule.Tick();
    }

    /// <summary>Answers <see cref="BoardListener.RanOutOfSteps"/>: more steps, or with 0 the end as a loss.</summary>
    public void AddStep(int count)
    {
        if (count == 0)
        {
            Ending.over(win: false);
            return;
        }

        Step += count;
        TouchOff = false;
        Listener.StepsChanged(isUsed: false);
    }

    /// <summary>Turns a plain piece into a special one, as a gift.</summary>
    public void AddStartEffects(int efftype) => Schedule.Run(Gifts.Give(efftype));

    /// <summary>Asks for a search for matches, and for the checks that follow once all rests.</summary>
    internal void Stir() => RunKMatch = RunScanStop = true;

    private void Settle()
    {
        RunScanStop = false;
        teststep++;
        Listener.Settled();
        if (Lesson.isGuide)
            Lesson.PlayGuide();

        if (!Lesson.isGuide)
            Reshuffle.Scanchange(isStart: false);
    }
}
