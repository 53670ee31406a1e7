using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>A toy or piece of equipment for the hall's yard, as the table describes it.</summary>
[Serializable]
public class CatSpecialToyProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int chapterNo = 1;
    public int day;
    public int type;
    public int price;
    public int price2;
    public int level;
    public int levelNum;
    public int stepIncrease;
    public int panMakeCount;
    public int snackAppearScale;
    public int baseLike;
    public int sort;
    public int showInShop;
    public int unlockDay;
}
