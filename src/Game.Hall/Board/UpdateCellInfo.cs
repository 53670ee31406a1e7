namespace GameScene;

/// <summary>A material that the wind carries to another place.</summary>
public class UpdateCellInfo
{
    /// <summary>The place that the material leaves.</summary>
    public HexCell? cell;

    /// <summary>The number of the place to which it goes, or -1 when it is blown off the board.</summary>
    public int newCellIndex;

    /// <summary>The view of the material, which also keeps its values.</summary>
    public ICellView? kuaiChild;
}
