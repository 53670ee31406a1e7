namespace MatchBoard;

/// <summary>Sees to it that a settled board has a move, and finds the hints.</summary>
internal sealed class Reshuffle(Board board)
{
    public void Scanchange(bool isStart)
    {
        if (board.gameover)
            return;

        var plan = board.match3cal.ExistExchangeCellOnDisk(out var hints);
        if (plan.Count > 1)
            board.Schedule.Run(changeAll(plan, isStart));
        else if (plan.Count == 1)
            Rescue();
        else if (!board.Lesson.isGuide)
            board.Listener.HintsFound(hints);
    }

    private IEnumerator<float> changeAll(List<Cell> pairs, bool isStart)
    {
        board.TouchOff = true;
        yield return .1f;
        for (int i = 0; i < pairs.Count; i += 2)
            board.Grid.Exchange(pairs[i], pairs[i + 1]);

        board.Listener.Shuffled(isStart);
        yield return .4f;
        board.TouchOff = false;
        board.Stir();
    }

    /// <summary>No order of the pieces gives a move: some are recoloured, or else one turns into a flyer.</summary>
    private void Rescue()
    {
        if (board.match3cal.ReSetToExchangeCellOnDisk() is { Count: > 0 } changes)
            changeAll2(changes);
        else if (!board.Gifts.TryPut(Codes.Flyer) && !Cell.All.Any(at => board.Moves.WouldCount(new Move(at, at))))
            board.Ending.over(false);
    }

    private void changeAll2(List<Recolouring> changes)
    {
        foreach (var (at, code) in changes)
        {
            var piece = board.Grid[at].Piece!;
            piece.Become(code);
            board.Listener.Changed(piece);
        }

        board.Stir();
    }
}
