using MatchBoard;

namespace Levels;

/// <summary>
/// Shows a designer what one tap on each special piece of a board leaves standing, or one swap of two that touch: whether the knife cuts
/// what the idea says.
/// </summary>
internal sealed class Taps(MasterSheet sheet)
{
    /// <summary>A few games, as the sweets that fall in may clear something by themselves.</summary>
    private const int Games = 4;
    private const int Steps = 20;

    /// <summary>Prints the layers in each cell, first before the game, then after each move.</summary>
    public void Show(int from, int to)
    {
        foreach (var row in sheet.Rows.Where(row => row.Level >= from && row.Level <= to && row.Level > Lesson.Scripts.Count))
        {
            var plan = new LevelPlan(MapBoards.Make(sheet, row));
            var start = Begin(plan, 0).Grid;
            var moves = MovesOf(start).ToList();
            List<string> names = ["before", .. moves.Select(move => $"{SignOf(start, move.From)}{SignOf(start, move.To)}"
                + $" {move.From.X + 1},{Cell.Side - move.From.Y}")];
            List<string[]> boards = [Picture(start), .. moves.Select(move => After(plan, move))];

            Console.WriteLine($"{row.Level}: {row.Idea}");
            Console.WriteLine(string.Join("  ", names.Select(name => name.PadRight(Cell.Side))));
            for (int line = 0; line < Cell.Side; line++)
                Console.WriteLine(string.Join("  ", boards.Select(board => board[line])));
        }
    }

    private static IEnumerable<Move> MovesOf(BoardGrid grid)
    {
        bool IsFree(Cell at) => at.IsOnBoard && Codes.IsSpecial(grid[at].type) && grid[at].honey < 1;

        foreach (var at in Cell.All.Where(IsFree))
            foreach (var to in new[] { at, at.Plus(1, 0), at.Plus(0, 1) }.Where(IsFree))
                yield return new Move(at, to);
    }

    /// <summary>The most that stands in each cell after the move, over all games.</summary>
    private static string[] After(LevelPlan plan, Move move)
    {
        var pictures = Enumerable.Range(0, Games).Select(seed =>
        {
            var board = Begin(plan, seed);
            board.Moves.Make(move);
            CarefulPlayer.Settle(board);
            return Picture(board.Grid);
        }).ToList();
        return [.. Enumerable.Range(0, Cell.Side).Select(line =>
            string.Concat(Enumerable.Range(0, Cell.Side).Select(x => Most(pictures.ConvertAll(picture => picture[line][x])))))];
    }

    /// <summary>A special piece counts only if it lies there in each game, or luck has made it.</summary>
    private static char Most(List<char> signs) =>
        signs.TrueForAll(char.IsLetter) ? signs[0] : signs.Where(sign => !char.IsLetter(sign)).Max();

    private static Board Begin(LevelPlan plan, int seed)
    {
        var board = Demand.Of([99, 0, 99, 0, 99, 0]).Start(plan, Steps, [0, 0, 0], seed);
        CarefulPlayer.Settle(board);
        return board;
    }

    private static string[] Picture(BoardGrid grid) =>
        [.. Enumerable.Range(0, Cell.Side).Select(line =>
            string.Concat(Enumerable.Range(0, Cell.Side).Select(x => SignOf(grid, new Cell(x, Cell.Side - 1 - line)))))];

    private static char SignOf(BoardGrid grid, Cell at)
    {
        var cell = grid[at];
        int covers = Math.Max(0, cell.iceDel) + Math.Max(0, cell.honeyDel);
        int layers = covers + (cell.type >= Codes.FirstObstacle ? Math.Max(1, grid.AnchorOf(cell.Piece!).layerDel) : 0);
        return cell.type switch
        {
            Codes.Blank => '#',
            Codes.Blocker => '=',
            Codes.RowClearer => 'r',
            Codes.ColumnClearer => 'l',
            Codes.Flyer => 'k',
            Codes.Bomb => 'x',
            Codes.ColourBomb => 'o',
            _ => layers == 0 ? '.' : (char)('0' + Math.Min(9, layers)),
        };
    }
}
