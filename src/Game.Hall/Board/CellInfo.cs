/// <summary>A material and its level.</summary>
[Serializable]
public class CellInfo
{
    public int type;
    public int level;

    internal bool Equals(int otherType, int otherLevel) => type == otherType && level == otherLevel;
}
