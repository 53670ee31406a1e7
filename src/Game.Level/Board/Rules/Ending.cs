namespace MatchBoard;

/// <summary>Decides when a game is over, and plays its end: unused steps turn into points and the special pieces left go off.</summary>
internal sealed class Ending(Board board)
{
    /// <summary>So many unused steps bring as many points as the first star asks for.</summary>
    private const int StepsForAStar = 5;

    private const int MostRounds = 200;

    /// <summary>Apart from the board's routines, since it waits for those to end.</summary>
    private readonly Schedule schedule = new();

    public bool HasBegun { get; private set; }

    public BoardResult? Result { get; private set; }

    /// <summary>The points that unused steps will still bring.</summary>
    public long Owed { get; private set; }

    /// <summary>Whether the game would be lost if its steps were over now.</summary>
    public bool WouldLose => !CannotLose && !BeatsRival && !board.Goals.AreMet;

    private long PointsOfStep => board.Setup.Stars[0] / StepsForAStar;

    private bool BeatsRival => board.Setup.Mode == BoardMode.Duel && board.Goals.Score > board.Setup.PKwinScore;

    private bool CannotLose => board.Setup.Mode is BoardMode.Harvest or BoardMode.Competition;

    public void Tick()
    {
        if (HasBegun)
            schedule.Tick();
        else if (board.RunScanStop && board.Goals.AreMet)
            over(win: true);
        else if (board.Step > 0 || board.StopTime <= Board.OutOfStepsTicks)
            return;
        else if (CannotLose || BeatsRival)
            over(win: true);
        else
            OpenAddStep();
    }

    public void over(bool win)
    {
        if (HasBegun)
            return;

        HasBegun = true;
        schedule.Run(win || CannotLose || BeatsRival ? Win() : Lose());
    }

    private void OpenAddStep()
    {
        if (board.TouchOff)
            return;

        board.TouchOff = true;
        board.Listener.RanOutOfSteps();
    }

    private IEnumerator<float> Win()
    {
        Owed = board.Step * PointsOfStep;
        yield return .5f;
        board.Listener.WinAnnounced();
        yield return 1;
        board.Listener.Decided(won: true);

        for (int left = board.Step - 1; left >= 0; left--)
        {
            yield return Math.Min((1f / board.Step) + .02f, .3f);
            board.Listener.StepPaid(left);
            Owed -= PointsOfStep;
            board.Goals.addScore(PointsOfStep);
        }

        board.StopTime = 0;
        board.Refills.CalmDown();

        for (int round = 0; round < MostRounds && board.StopTime <= Board.SettleTicks; round++)
        {
            foreach (var at in Cell.All)
                if (board.Grid[at].Piece is { isEffect: true, EffectOver: false } piece)
                    board.Specials.AniTouchEffect(piece, piece.type, .15f);

            yield return .1f;
        }

        Finish(new BoardResult(Won: true, board.Goals.Score, Math.Max(1, board.Goals.Stars)));
    }

    private IEnumerator<float> Lose()
    {
        board.Listener.Decided(won: false);
        yield return 3;
        Finish(new BoardResult(Won: false, board.Goals.Score, Stars: 0));
    }

    private void Finish(BoardResult result)
    {
        Result = result;
        board.Listener.Finished(result);
    }
}
