namespace GameScene;

/// <summary>The composition that one more material of a kind would make on a place.</summary>
public class ComposeCell
{
    public CellInfo composeCell = new();

    /// <summary>The places that would join.</summary>
    public List<int> indexs = [];

    /// <summary>The level that it would reach.</summary>
    public int num;
    public int index = -1;
    public bool isCombo;

    internal bool IsOf(int type, int level) => composeCell.type > 0 && composeCell.level > 0 && composeCell.Equals(type, level);
}

/// <summary>Compositions that follow from one another on the same place.</summary>
public class ComboComposeInfo : ComposeCell
{
    public ComposeCell combo1 = new();
    public ComposeCell combo2 = new();
    public ComposeCell combo3 = new();
    public ComposeCell combo4 = new();
    public ComposeCell combo5 = new();
    public bool canCombo;
}

/// <summary>
/// A place as the searches see it. Its type is 0 when nothing here can compose, and universals have level 0. A list of these, one for
/// each place, is a snapshot of the board.
/// </summary>
public class ComposeInfo
{
    public NewCell cell = new();
    public ComposeCell?[] compose = new ComposeCell?[6];
    public int priority;

    /// <summary>The material under an egg's skin, if it can compose as soon as the skin opens.</summary>
    internal CellInfo? covered;

    /// <summary>Whether its material stays when it is composed.</summary>
    internal bool isResident;

    internal int Type => cell.eCellInfo.cellInfo.type;

    internal int Level => cell.eCellInfo.cellInfo.level;

    internal bool IsUncovered => cell.eCellInfo.effetType <= 99;

    internal bool HoldsMaterial => Type > 0 && Level > 0 && IsUncovered;

    internal bool IsUniversalFor(int type) =>
        IsUncovered && HexCellCommonMethod.StandsFor((MaterialEnum)Type, (MaterialEnum)type);

    /// <summary>Takes up one more composition. There is room for six.</summary>
    internal void Add(ComposeCell found)
    {
        int free = Array.IndexOf(compose, null);
        if (free >= 0) compose[free] = found;
    }
}
