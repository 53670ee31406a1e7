/*
 * Runs each colour bomb as a timed routine on the board's schedule. Play lets the board fill, sets
 * stopDrop, locks the pieces of the colour and visits them in random order. A bomb on its own then
 * hits them all together, while one paired with another special piece has Convert change them one
 * by one.
 */
namespace MatchBoard;

/// <summary>The colour bomb: it takes all pieces of one colour, or turns them into the special piece that it was swapped with.</summary>
internal sealed class ColourBombs(Board board)
{
    private const int LongestWait = 30;

    private readonly BoardGrid grid = board.Grid;
    private int runs;

    /// <param name="colour">The code to take, or -1 for the most frequent.</param>
    public void Play34(KAni bomb, int effectId, int colour) => board.Schedule.Run(Play(++runs, bomb, effectId, colour));

    private static bool IsUsable(Celldata cell) => cell is { Piece: { isDel: false, typeid: >= 0 }, honey: < 1 };

    private IEnumerator<float> Play(int run, KAni bomb, int effectId, int colour)
    {
        var home = bomb.At;
        board.Listener.ColourBombRose(run, bomb);
        yield return .2f;
        // Gives up after 30 rounds of .1, so a board that stays empty can't hold the bomb for
        // ever.
        for (int waited = 0; waited < LongestWait && IsMostlyEmpty(); waited++)
            yield return .1f;

        board.TouchOff = board.stopDrop = true;
        if (colour == Codes.Empty)
            colour = MostFrequent();

        bool IsTarget(Cell at) => IsUsable(grid[at]) && grid[at].type == colour;

        var targets = Array.FindAll(Cell.All, IsTarget);
        // MostFrequent passes over locked pieces, so another bomb picks its colour from the rest.
        foreach (var at in targets)
            grid[at].Piece!.isLock = true;

        board.Random.Shuffle(targets);
        List<Cell> bombed = [];
        foreach (var at in targets.Where(IsTarget))
        {
            yield return .06f;
            // The piece may have gone or changed during the pause.
            if (!IsTarget(at))
                continue;

            board.Listener.ColourBombAimed(run, grid[at].Piece!, marks: effectId == Codes.ColourBomb);
            if (effectId != Codes.ColourBomb)
                Convert(at, effectId, bombed);
        }

        yield return .1f;

        if (effectId == Codes.ColourBomb)
        {
            // The bomb is hit along with its targets only if it still stands at home, marked to
            // go.
            List<Cell> own = grid[home].Piece is { type: Codes.ColourBomb, isDel: true } ? [home] : [];
            board.Clearing.delK(board.Matcher.AddSpread([.. own, .. targets.Where(IsTarget)]), effectId, colour);
        }

        board.Listener.ColourBombSank(run);
        yield return .3f;
        // Filled only for BombAndColourBomb: the reaches of all new bombs go off as one hit.
        board.Clearing.Blast(bombed, effectId);
        board.TouchOff = board.stopDrop = false;
    }

    private void Convert(Cell at, int effectId, List<Cell> bombed)
    {
        int code = effectId switch
        {
            Codes.FlyerAndColourBomb => Codes.LoneFlyer,
            Codes.BombAndColourBomb => Codes.Bomb,
            _ => board.Random.Next(2) == 0 ? Codes.RowClearer : Codes.ColumnClearer,
        };
        if (code == Codes.Bomb)
            bombed.AddRange(Specials.Reach(at, code));

        board.Specials.IEinitEffect(at, code, runTouch: true);
        board.Clearing.delK([at], effectId);
    }

    /// <summary>
    /// Marked pieces count as empty, obstacles on neither side: 30 empty cells against 25 usable
    /// pieces means waiting, 25 against 25 doesn't.
    /// </summary>
    private bool IsMostlyEmpty() =>
        Cell.All.Count(at => !grid[at].Undrop && grid.getCellDel(at.X, at.Y) < 1) > Cell.All.Count(at => IsUsable(grid[at]));

    /// <summary>Among the pieces that no other effect counts on; of equally frequent ones the lowest code.</summary>
    private int MostFrequent() =>
        Codes.typelist.MaxBy(code => Cell.All.Count(at => grid[at].type == code && IsUsable(grid[at]) && !grid[at].Piece!.isLock));
}
