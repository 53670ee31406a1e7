using KVX.Define;

namespace ClientDefine.Editor;

[Serializable]
public class GoodsProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int type;
    public int price;

    /// <summary>How many fragments make one whole; 0 for goods without fragments.</summary>
    public int fragLimit;

    /// <summary>1 for goods that the player can have for a day.</summary>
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

    /// <summary>Each digit is a <see cref="ZodiziMaterialType"/>: "112" is two coffees and a water.</summary>
    public string material = "";
    public int priority;
    public int exp;
}

/// <summary>One shop level.</summary>
[Serializable]
public class ZodiziShopProperty : BaseProperty
{
    public int level;

    /// <summary>The experience that leads to the next level.</summary>
    public int lvExp;
    public int unlockDay;
}

/// <summary>What the day brings whose number is the id.</summary>
[Serializable]
public class ZodiziShopDayBoxProperty : BaseProperty
{
    /// <summary>
    /// "4_2_2" is kind, id and count, with the kinds of <see cref="ShopDayBoxRewardType"/>. "-1" is a box, and "0" nothing.
    /// </summary>
    public string rewards = "";

    /// <summary>What the box holds, in the same form.</summary>
    public string boxRewards = "";
}

/// <summary>Made by the rules, not read from a file.</summary>
[Serializable]
public class ShopDayGift : BaseProperty
{
    public int day;

    /// <summary>The content, where the gift is a box.</summary>
    public ZodiziShopDayBoxProperty? boxData;

    /// <summary>"2_5" is kind and id, with the kinds of <see cref="ShopDayGiftType"/>.</summary>
    public string rewards = "";

    /// <summary>With the index, its place on the road of the shop's level: how many days that has, and which one this is, from 0.</summary>
    public int totalDay;
    public int index;
}

/// <summary>An advanced lesson on the board.</summary>
[Serializable]
public class ZodiziAdvanceProperty : BaseProperty
{
    public string title = "";
    public string description = "";
    public int unlockDay;
    public string unlockCat = ""; // cat ids, comma-separated
    public int rewardStar;

    /// <summary>The number of the board.</summary>
    public int mapLevel;
}

/// <summary>
/// A drink of the counter. Its id is its category, and a 1 each if it has sugar, ice, tea, chocolate, ice cream and caramel.
/// </summary>
[Serializable]
public class ZodiziMenu : BaseProperty
{
    public string name = "";
    public string description = "";

    /// <summary>0 to 5 are coffees, 6 black tea, 7 milk tea, 8 milkshakes, 9 milk.</summary>
    public int category;

    /// <summary>
    /// As the id, but with portions: "0200000" is coffee of the category 0 with two portions of sugar. "" for a drink without a recipe.
    /// </summary>
    public string formula = "";
    public string canCupSizes = "";
    public int unlockLevel;

    /// <summary>How it is served: 1 cold, with a straw; 2 hot, with a stick; 3 with a spoon.</summary>
    public int hotOrCold;
    public int price;

    /// <summary>The letters of the things that make it, in the order in which a lesson takes them.</summary>
    public string sequence = "";

    /// <summary>The number of the lesson that teaches it.</summary>
    public string unlockBarrier = "";
    public int sort;

    /// <summary>
    /// What is ordered in this lesson: one cup, by a number of <see cref="CustomerManager.CupSizeEnum"/>, or two. These go from 5 to 8, the
    /// larger cups behind the smaller ones.
    /// </summary>
    public string commonCupType = "";
}

/// <summary>Goods that a mail can bring. Mails, offers and prizes name them by the row's id.</summary>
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
