namespace GameScene;

/// <summary>
/// A place as the searches see it. The type is 0 when nothing here can be composed; universals have level 0. A list with one of these for
/// each place is a snapshot of the board.
/// </summary>
public class ComposeInfo
{
    /// <summary>The place, and what lies there.</summary>
    public NewCell cell = new();

    /// <summary>What one more material here would compose. Null marks a free slot, which may stand between others.</summary>
    public ComposeCell?[] compose = new ComposeCell?[6];

    /// <summary>Always 0. Only the log shows it.</summary>
    public int priority;

    /// <summary>The material under an egg's skin, if it can compose as soon as the skin opens.</summary>
    internal CellInfo? covered;

    /// <summary>Whether the material stays on the board when it is composed.</summary>
    internal bool isResident;

    internal int Type => cell.eCellInfo.cellInfo.type;

    internal int Level => cell.eCellInfo.cellInfo.level;

    internal bool IsUncovered => !HexGridCommonMethod.IsCover(cell.eCellInfo.effetType);

    internal bool HoldsMaterial => Type > 0 && Level > 0 && IsUncovered;

    internal bool IsUniversalFor(int type) =>
        IsUncovered && HexCellCommonMethod.StandsFor((MaterialEnum)Type, (MaterialEnum)type);

    /// <summary>Adds a composition. There is room for six.</summary>
    internal void Add(ComposeCell found)
    {
        int free = Array.IndexOf(compose, null);
        if (free >= 0)
            compose[free] = found;
    }
}
