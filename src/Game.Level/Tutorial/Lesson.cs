using Place = (int X, int Y);

namespace LevelScene;

/// <summary>A step of the first levels: a swap, a double tap where both cells are one, or only words where there are none.</summary>
internal sealed record Lesson(Place? From, Place? To, float Darkness = 0.8f)
{
    private const int LastColour = 29;

    public static Lesson? Of(int level, int step)
    {
        // The first level goes on with words about the tags.
        if ((level, step) == (1, 2)) return new Lesson(null, null);
        if (MatchBoard.Lesson.Scripts.ElementAtOrDefault(level - 1) is not { } moves || step < 1 || step > moves.Length) return null;
        var (from, to) = moves[step - 1];
        return new Lesson((from.X, from.Y), (to.X, to.Y), (level, step) == (5, 2) ? 0.7f : 0.8f);
    }

    /// <summary>The cells of the move, and those that it brings together.</summary>
    public HashSet<Place> CellsOn(Match3 board)
    {
        var (from, to) = (From!.Value, To!.Value);
        return [from, to, .. Joined(board, from, to), .. Joined(board, to, from)];
    }

    /// <summary>The pieces of its own colour that a piece touches after it has moved, if they are enough for a match.</summary>
    private static List<Place> Joined(Match3 board, Place from, Place to)
    {
        int colour = board.cell[from.X, from.Y].type;
        List<Place> joined = [to];
        for (int i = 0; i < joined.Count && colour <= LastColour; i++)
        {
            var (x, y) = joined[i];
            joined.AddRange([.. ((Place[])[(x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1)]).Where(Joins)]);
        }
        return joined.Count >= 3 ? joined : [];

        bool Joins(Place next) =>
            next != from && !joined.Contains(next) && next.X >= 0 && next.Y >= 0 && next.X < board.maxX && next.Y < board.maxY
            && board.cell[next.X, next.Y].type == colour;
    }
}
