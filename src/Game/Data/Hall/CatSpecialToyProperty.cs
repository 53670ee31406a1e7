using KVX.Define;

namespace ClientDefine.Editor;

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
