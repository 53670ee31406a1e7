using KVX.Define;

namespace ClientDefine.Editor;

[Serializable]
public class GoodsProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type;
    public int price;
    public int fragLimit;
    public int couldTemporary;
}

[Serializable]
public class ZodiziProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type;
    public int level;
    public int sellPrice;
    public string material = "";
    public int priority;
    public int exp;
}

/// <summary>One shop level.</summary>
[Serializable]
public class ZodiziShopProperty : BaseProperty
{
    public int level;
    public int lvExp;
    public int unlockDay;
}

[Serializable]
public class ZodiziShopDayBoxProperty : BaseProperty
{
    public string rewards = "";
    public string boxRewards = "";
}

/// <summary>Made by the rules, not read from a file.</summary>
[Serializable]
public class ShopDayGift : BaseProperty
{
    public int day;
    public ZodiziShopDayBoxProperty? boxData;
    public string rewards = "";
    public int totalDay;
    public int index;
}

[Serializable]
public class ZodiziAdvanceProperty : BaseProperty
{
    public string title = "";
    public string description = "";
    public int unlockDay;
    public string unlockCat = ""; // cat ids, comma-separated
    public int rewardStar;
    public int mapLevel;
}

[Serializable]
public class ZodiziMenu : BaseProperty
{
    public string name = "";
    public string description = "";
    public int category;
    public string formula = "";
    public string canCupSizes = "";
    public int unlockLevel;
    public int hotOrCold;
    public int price;
    public string sequence = "";
    public string unlockBarrier = "";
    public int sort;
    public string commonCupType = "";
}

[Serializable]
public class EmailRewardProperty : BaseProperty
{
    public EmailRewardType egtype = EmailRewardType.None;
    public int egid;
}

[Serializable]
public class ShopAssistantWordProperty : BaseProperty
{
    public ShopAssistantWordType type = ShopAssistantWordType.Tip;
    public string word = "";
    public int unlockDay;
}
