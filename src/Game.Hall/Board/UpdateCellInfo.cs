namespace GameScene;

/// <summary>A material that the wind carries to another place.</summary>
public class UpdateCellInfo
{
    public HexCell? cell;
    public int newCellIndex;
    public ICellView? kuaiChild;
}
