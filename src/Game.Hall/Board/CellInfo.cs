/// <summary>A material and its level.</summary>
[Serializable]
public class CellInfo
{
    /// <summary>A <see cref="GameScene.MaterialEnum"/>, 0 for none.</summary>
    public int type;

    /// <summary>From 1 to 9 for the materials of drinks. Other pieces may count here, as bombs do with the moves that are left.</summary>
    public int level;

    internal bool Equals(int otherType, int otherLevel) => type == otherType && level == otherLevel;
}
