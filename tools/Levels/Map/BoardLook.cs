using MatchBoard;

namespace Levels;

/// <summary>What a player sees of a board at first sight: its outline, which kinds of obstacles there are, and how they lie.</summary>
internal sealed class BoardLook
{
    private static readonly Cell[] sides = [new(1, 0), new(-1, 0), new(0, 1), new(0, -1)];

    private readonly LevelPlan plan;
    private readonly Dictionary<Cell, (string Kind, Cell Anchor)> obstacles = [];

    public BoardLook(LevelPlan plan)
    {
        this.plan = plan;
        foreach (var at in Cell.All)
        {
            if (KindAt(at) is not { } kind)
                continue;

            foreach (var part in Codes.PartsOf(plan.Cells[at.X, at.Y].Value ?? 0, at).Prepend(at))
                obstacles[part] = (kind, at);
        }
    }

    public IEnumerable<string> Kinds => obstacles.Values.Select(entry => entry.Kind)
        .Concat(Cell.All.Where(at => plan.Cells[at.X, at.Y].Ice > 0).Select(_ => "*")).Distinct();

    /// <summary>The kind of each cell that bees fly to. Gratings and drops are none of these.</summary>
    public IEnumerable<string> BeeTargets =>
        obstacles.Values.Select(entry => entry.Kind).Where(kind => kind != $"{Codes.Blocker}" && kind != $"{Codes.Drop}");

    public int Obstacles => obstacles.Values.Distinct().Count();

    /// <summary>How many of the obstacles lie side by side with one of their kind.</summary>
    public int Touching => obstacles
        .Where(entry => sides.Any(side => obstacles.TryGetValue(entry.Key + side, out var near)
            && near.Kind == entry.Value.Kind && near.Anchor != entry.Value.Anchor))
        .Select(entry => entry.Value).Distinct().Count();

    /// <summary>Boards with the same outline and the same kinds of obstacles look alike, wherever these lie.</summary>
    public string Likeness =>
        string.Concat(Cell.All.Select(at => plan.Cells[at.X, at.Y].Value == Codes.Blank ? '#' : '.'))
        + string.Join(' ', Kinds.Order(StringComparer.Ordinal));

    /// <summary>The kind of the piece in a cell; without one, that of what covers it.</summary>
    private string? KindAt(Cell at)
    {
        var cell = plan.Cells[at.X, at.Y];
        return cell.Value is >= Codes.FirstObstacle and not Codes.Blank and { } code ? new Piece($"{code}").Sign ?? $"{code}"
            : cell.Honey ? "M"
            : cell.Ice > 0 ? "*"
            : null;
    }
}
