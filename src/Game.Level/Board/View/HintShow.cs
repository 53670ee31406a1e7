namespace MatchBoard;

/// <summary>Points out possible moves, one after another, to a player who hesitates.</summary>
internal sealed class HintShow(Match3 board, PieceViews pieces)
{
    private const int PatienceTicks = 120, PulseTicks = 90, Pulses = 3, HintTicks = (Pulses * PulseTicks) + 60;

    private IReadOnlyList<Cell[]> hints = [];
    private IReadOnlyList<Cell[]> helpful = [];
    private Cell[] hinted = [];
    private int idle;

    public void HelpShow(IReadOnlyList<Cell[]> GuidanceList)
    {
        hints = GuidanceList;
        idle = 0;
    }

    /// <summary>Puts the hinted pieces back; hints begin again after another while.</summary>
    public void HelpStop()
    {
        foreach (var at in hinted)
            if (board.cell[at].Piece is { RunAC: PieceState.Resting, IsFree: true } piece)
                pieces[piece]?.Rest();

        hinted = [];
        idle = 0;
    }

    public void Tick()
    {
        var rules = board.Rules;
        if (hints.Count == 0 || !rules.IsAtRest || !rules.TakesMoves || rules.Lesson.isGuide)
        {
            idle = 0;
            return;
        }

        // Steps may have been bought since the board settled, and most moves come before anybody needs a hint.
        if (++idle == PatienceTicks)
            helpful = new WishFinder(rules).KeepHelpful(hints);

        var (turn, tick) = Math.DivRem(idle - PatienceTicks, HintTicks);
        if (tick >= 0 && tick % PulseTicks == 0 && tick / PulseTicks < Pulses)
            Pulse(helpful[turn % helpful.Count]);
    }

    private void Pulse(Cell[] hint)
    {
        hinted = hint;
        foreach (var at in hint)
        {
            if (board.cell[at].Piece is not { } piece)
                continue;

            if (hint.Length < 3 || piece.type == board.cell[hint[0]].type)
                pieces[piece]?.Pulse(at == hint[0] && hint.Length > 1 ? hint[1] : null);
            else
                pieces[piece]?.GiveWay(hint[0]);
        }
    }
}
