using KVX.Define;

namespace ClientDefine.Editor;

/// <summary>A toy or piece of equipment for the hall's yard, as the table describes it.</summary>
[Serializable]
public class CatSpecialToyProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int chapterNo = 1;

    /// <summary>The shop sells it from this day on. Cat houses are sold from the first.</summary>
    public int day;

    /// <summary>A <see cref="PetShopGoodsType"/>.</summary>
    public int type;

    /// <summary>Coins.</summary>
    public int price;

    /// <summary>Stars.</summary>
    public int price2;
    public int level;

    /// <summary>How much a basin or a sandbox holds.</summary>
    public int levelNum;
    public int stepIncrease;

    /// <summary>How many portions a pan makes at once.</summary>
    public int panMakeCount;
    public int snackAppearScale;
    public int baseLike;
    public int sort;

    /// <summary>0 for what the shop shows, 1 for what it hides.</summary>
    public int showInShop;

    /// <summary>The day whose gift it is; 0 for none.</summary>
    public int unlockDay;
}
