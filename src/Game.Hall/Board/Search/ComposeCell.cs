namespace GameScene;

/// <summary>The composition that one more material of a kind would make on a place.</summary>
public class ComposeCell
{
    /// <summary>The kind and level of that one more material.</summary>
    public CellInfo composeCell = new();

    /// <summary>The places whose materials would be composed.</summary>
    public List<int> indexs = [];

    /// <summary>The level that the composed material would reach. In a chain it is -1 as long as its end isn't calculated.</summary>
    public int num;

    /// <summary>The place on which the one more material would lie.</summary>
    public int index = -1;

    /// <summary>Set for chains, which are <see cref="ComboComposeInfo"/>.</summary>
    public bool isCombo;

    internal bool IsOf(int type, int level) => composeCell.type > 0 && composeCell.level > 0 && composeCell.Equals(type, level);
}

/// <summary>A chain of compositions on the same place, each of which starts the next.</summary>
public class ComboComposeInfo : ComposeCell
{
    /// <summary>The compositions in the order in which they would happen. Those behind the last one are empty.</summary>
    public ComposeCell combo1 = new();
    public ComposeCell combo2 = new();
    public ComposeCell combo3 = new();
    public ComposeCell combo4 = new();
    public ComposeCell combo5 = new();

    /// <summary>Whether the first composition makes just the level with which the second one begins.</summary>
    public bool canCombo;
}
