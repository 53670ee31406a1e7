using MatchBoard;

namespace Levels;

/// <summary>
/// Shows a designer what one tap on each special piece of a board leaves standing, one swap of two that touch, or one drag to a sweet
/// beside it: whether the knife cuts what the idea says.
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
            List<string> names = ["before", .. moves.Select(move => NameOf(start, move))];
            List<string[]> boards = [Picture(start), .. moves.Select(move => After(plan, move))];

            Console.WriteLine($"{row.Level}: {row.Idea}");
            Console.WriteLine(string.Join("  ", names.Select(name => name.PadRight(Cell.Side))));
            for (int line = 0; line < Cell.Side; line++)
                Console.WriteLine(string.Join("  ", boards.Select(board => board[line])));
        }
    }

    private static IEnumerable<Move> MovesOf(BoardGrid grid)
    {
        foreach (var at in Cell.All.Where(IsFree))
        {
            yield return new Move(at, at);
            foreach (var (to, _) in Around(at).Where(near => IsSweet(near.To) || (near.Way is 'E' or 'N' && IsFree(near.To))))
                yield return new Move(at, to);
        }

        bool IsFree(Cell at) => at.IsOnBoard && Codes.IsSpecial(grid[at].type) && grid[at].honey < 1;

        bool IsSweet(Cell at) => at.IsOnBoard && Codes.IsColour(grid[at].type) && grid[at].honey < 1;
    }

    private static (Cell To, char Way)[] Around(Cell at) =>
        [(at.Plus(1, 0), 'E'), (at.Plus(0, 1), 'N'), (at.Plus(-1, 0), 'W'), (at.Plus(0, -1), 'S')];

    /// <summary>The piece, where it goes, and its column and row.</summary>
    private static string NameOf(BoardGrid grid, Move move)
    {
        char way = Array.Find(Around(move.From), near => near.To == move.To).Way;
        return $"{SignOf(grid, move.From)}{(way == 0 ? ' ' : way)} {move.From.X + 1},{Cell.Side - move.From.Y}";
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
