using Place = (int X, int Y);

namespace LevelScene;

/// <summary>A step of the first levels: a swap, a double tap where both cells are one, or only words where there are none.</summary>
internal sealed record Lesson(Place? From, Place? To, float Darkness = 0.8f)
{
    private const int LastColour = 29;

    private static readonly Place[][] shapes = [[(0, 0), (1, 0), (2, 0)], [(0, 0), (0, 1), (0, 2)], [(0, 0), (1, 0), (0, 1), (1, 1)]];

    public static Lesson? Of(int level, int step)
    {
        // The first level goes on with words about the tags.
        if ((level, step) == (1, 2))
            return new Lesson(null, null);
        if (MatchBoard.Lesson.Scripts.ElementAtOrDefault(level - 1) is not { } moves || step < 1 || step > moves.Length)
            return null;

        var (from, to) = moves[step - 1];
        return new Lesson((from.X, from.Y), (to.X, to.Y), (level, step) == (5, 2) ? 0.7f : 0.8f);
    }

    /// <summary>The cells of the move, and those that it brings together.</summary>
    public HashSet<Place> CellsOn(Match3 board)
    {
        var from = From!.Value;
        var to = To!.Value;
        return [from, to, .. Joined(board, from, to), .. Joined(board, to, from)];
    }

    /// <summary>The lines and squares of its own colour that a piece completes by its move.</summary>
    private static IEnumerable<Place> Joined(Match3 board, Place from, Place to)
    {
        int colour = board.cell[from.X, from.Y].type;
        if (colour > LastColour)
            return [];

        return shapes.SelectMany(shape => shape.Select(own => shape.Select(cell => (to.X + cell.X - own.X, to.Y + cell.Y - own.Y))))
            .Where(cells => cells.All(Fits))
            .SelectMany(cells => cells);

        bool Fits(Place cell) => cell == to
            || (cell != from && cell.X >= 0 && cell.Y >= 0 && cell.X < board.maxX && cell.Y < board.maxY
                && board.cell[cell.X, cell.Y].type == colour);
    }
}
