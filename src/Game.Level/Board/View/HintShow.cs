namespace MatchBoard;

/// <summary>Points out the possible moves of a settled board, one after another, until the player presses it.</summary>
internal sealed class HintShow(Match3 board, PieceViews pieces)
{
    private const int PatienceTicks = 120, PulseTicks = 90, Pulses = 3, HintTicks = (Pulses * PulseTicks) + 60;

    private IReadOnlyList<Cell[]> hints = [];
    private Cell[] hinted = [];
    private int idle;

    public void HelpShow(IReadOnlyList<Cell[]> GuidanceList)
    {
        HelpStop();
        hints = GuidanceList;
    }

    /// <summary>Puts the hinted pieces back. The next hints come when the board has settled again.</summary>
    public void HelpStop()
    {
        foreach (var at in hinted)
            if (board.cell[at].Piece is { RunAC: PieceState.Resting, IsFree: true } piece)
                pieces[piece]?.Rest();

        hints = [];
        hinted = [];
        idle = 0;
    }

    public void Tick()
    {
        if (hints.Count == 0 || !board.Rules.TakesMoves)
            return;

        // The board counts as busy in the very tick in which a level begins.
        if (++idle is > 1 and <= PatienceTicks && board.Rules.StopTime == 0)
        {
            HelpStop();
            return;
        }

        var (turn, tick) = Math.DivRem(idle - PatienceTicks, HintTicks);
        if (tick >= 0 && tick % PulseTicks == 0 && tick / PulseTicks < Pulses)
            Pulse(hints[turn % hints.Count]);
    }

    private void Pulse(Cell[] hint)
    {
        if (Array.Exists(hint, at => board.cell[at].Piece == null))
        {
            HelpStop();
            return;
        }

        hinted = hint;
        foreach (var at in hint)
        {
            var piece = board.cell[at].Piece!;
            if (hint.Length < 3 || piece.type == board.cell[hint[0]].type)
                pieces[piece]?.Pulse(at == hint[0] ? hint[1] : null);
            else
                pieces[piece]?.GiveWay(hint[0]);
        }
    }
}
