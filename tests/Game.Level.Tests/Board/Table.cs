using MatchBoard;

namespace Game.Level.Tests.Match;

/// <summary>
/// A board without a view whose lower left corner is written out, top row first. All other cells are blank, so nothing falls in
/// unless a token says so.
/// </summary>
internal sealed class Table
{
    public const long Worth = 10;

    public Table(string rows, string need = "", BoardSetup? setup = null, string rest = "54", int level = 999,
        BoardListener? listener = null)
    {
        string[] tokens = Enumerable.Repeat(rest, Cell.All.Length).ToArray();
        foreach (var (y, row) in rows.Split('/', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Reverse().Index())
            foreach (var (x, token) in row.Split(' ', StringSplitOptions.RemoveEmptyEntries).Index())
                tokens[x + (y * Cell.Side)] = token == "." ? "" : token;

        // Out of the way, a special piece that counts as a move: the board is never reshuffled.
        if (rest == "54" && setup == null)
            tokens[^1] = "32";

        var file = new MatchLevelData
        {
            level = $"{level}", seed = "1", maps = string.Join(',', tokens), need = need, newK = "0#0#1#2#3#4",
        };
        Board = new Board(new LevelPlan(file), setup ?? Setup, listener);
        Board.Start([Worth, 1, Worth, 1, Worth, 1], 1);
        Settle();
    }

    /// <summary>The colours in play are 1, 13, 25, 2 and 14; a thousand of each of the first three are wanted.</summary>
    public static BoardSetup Setup { get; } =
        new() { Steps = 20, Amounts = [1000 * Worth, 0, 1000 * Worth, 0, 1000 * Worth, 0], Stars = [1000, 2000, 3000] };

    public Board Board { get; }

    public Celldata this[int x, int y] => Board.Grid[x, y];

    public bool Swap(int x, int y, int toX, int toY)
    {
        bool counted = Board.Moves.Make(new Move(new Cell(x, y), new Cell(toX, toY)));
        Settle();
        return counted;
    }

    public bool Tap(int x, int y) => Swap(x, y, x, y);

    public void Settle()
    {
        for (int tick = 0; !Board.IsAtRest || (Board.gameover && Board.Result == null); tick++)
        {
            Assert.True(tick < 5000, "The board doesn't come to rest.");
            Board.Tick();
        }
    }
}

/// <summary>What must hold on any board that has come to rest.</summary>
internal static class Soundness
{
    public static void Check(Board board, string where)
    {
        void Expect(bool holds, string fault) => Assert.True(holds, holds ? null : $"{where}: {fault}\n{Picture(board)}");

        foreach (var at in Cell.All)
        {
            var cell = board.Grid[at];
            if (cell.Piece is { } piece)
                Expect(piece is { isDel: false, isLock: false, EffectOver: false, RunAC: PieceState.Resting } && piece.At == at,
                    $"{at} is not free");
            else
                Expect(cell.Undrop, $"{at} is empty");

            // Drops and jars take any number of hits, and hats begin anew with each rabbit.
            Expect(cell.Piece is null or { type: Codes.Drop or Codes.BeanJar or Codes.Hat } || cell.Piece.layer == cell.Piece.layerDel,
                $"a hit on the obstacle at {at} is left open");
            Expect(Math.Max(0, cell.ice) == Math.Max(0, cell.iceDel) && cell.honey == cell.honeyDel, $"a hit on {at} is left open");
            Expect(board.Matcher.FindMatch(at, scanRun: false) == null, $"a match is ready at {at}");
        }

        Expect(board.gameover || new AutoPlayer(board, 0).Choose() != null, "there is no move");
    }

    private static string Picture(Board board) => string.Join('\n', Cell.All.GroupBy(at => at.Y).Reverse()
        .Select(row => string.Concat(row.Select(at => $"{board.Grid[at].type,5}{(board.Grid[at].honey > 0 ? 'M' : ' ')}"))));
}

/// <summary>Counts what leaves the board, to hold it against score and requirements.</summary>
internal sealed class Ledger : BoardListener
{
    public int[] Colours { get; } = new int[6];

    public List<(Cell At, int Effect)> Blasts { get; } = [];

    public List<Cell> Cleared { get; } = [];

    public int Offers { get; private set; }

    public int Shuffles { get; private set; }

    public IReadOnlyList<Cell[]> Hints { get; private set; } = [];

    public override void Removed(KAni piece, int effectId, float delay, bool isWanted)
    {
        Cleared.Add(piece.At);
        if (piece.typeid >= 0)
            Colours[piece.typeid]++;
    }

    public override void Blasted(Cell at, int effectId) => Blasts.Add((at, effectId));

    public override void RanOutOfSteps() => Offers++;

    public override void Shuffled(bool isStart) => Shuffles++;

    public override void HintsFound(IReadOnlyList<Cell[]> hints) => Hints = hints;
}
