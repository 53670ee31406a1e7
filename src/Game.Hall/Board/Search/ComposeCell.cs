namespace GameScene;

/// <summary>The composition that one more material of a kind would make on a place.</summary>
public class ComposeCell
{
    public CellInfo composeCell = new();

    /// <summary>The places whose materials would be composed.</summary>
    public List<int> indexs = [];

    /// <summary>The level that the composed material would reach.</summary>
    public int num;
    public int index = -1;
    public bool isCombo;

    internal bool IsOf(int type, int level) => composeCell.type > 0 && composeCell.level > 0 && composeCell.Equals(type, level);
}

/// <summary>A chain of compositions on the same place, each of which starts the next.</summary>
public class ComboComposeInfo : ComposeCell
{
    public ComposeCell combo1 = new();
    public ComposeCell combo2 = new();
    public ComposeCell combo3 = new();
    public ComposeCell combo4 = new();
    public ComposeCell combo5 = new();
    public bool canCombo;
}
