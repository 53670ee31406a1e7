using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>The levels of one cat, the lowest first.</summary>
[Serializable]
public class CatLevelProperty2 : BaseProperty
{
    public List<CatLevelSubData> levelDatas = [];
}

/// <summary>One level of a cat. The sums are worked out once the table is loaded.</summary>
[Serializable]
public partial class CatLevelSubData : BaseProperty
{
    public string name = "";
    public int exp; // needed within this level
    public int star;
    public int popularAddedValue;
    public int baseSkillPower;
    public int sumExp; // of all levels below
    public int sumCurrentStar;
    public int sumCurrentPopularAddedValue;
    public int sumCurrentSkillPower;
}
