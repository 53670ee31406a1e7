using KVX.Define;

namespace ClientDefine.Editor;

[Serializable]
public class CatFoodProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int chapterNo = 1;
    public int price;
    public int consumeTime;
    public int foodLevel;
    public string discountRange = "";
    public int baseLike;
}

[Serializable]
public class CatSnacksProperty : BaseProperty
{
    public int type;
    public string name = "";
    public string description = "";
    public int price;
    public int sort;
    public string discountRange = "";
    public int baseLike;
    public int showInShop;
    public int boxProbability;
}

[Serializable]
public class CatToyProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public string place = "";
    public int baseLikable;
    public int chapterNo = 1;
    public int heartNum;
    public int price;
    public int sort;
    public int showInShop;

    [PublicAPI]
    public bool IsUnlocked(int chapter, int maxHeart) => chapter == chapterNo && maxHeart >= heartNum;
}

/// <summary>The cat toys as the fourth yard reads them, from the same file.</summary>
[Serializable]
public class CatToyProperty4 : BaseProperty
{
    public string name = "";
    public string description = "";
    public int baseLikable;
    public int chapterNo = 1;
    public int day;
    public int price1;
    public int price2;
    public int durability;
    public int sort;
    public int showInShop;
    public int unlockDay;
}

[Serializable]
public class CatCleanProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int price;
    public int baseLike;
}

[Serializable]
public class CatShitProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int sandScale;
    public int speedUpTime; // minutes
    public string sandBoxId = "";
}

[Serializable]
public class VegetableSeedProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int output;

    /// <summary>How long it grows, as the player reads it.</summary>
    public string time = "0";
    public int minutes;
    public int price;
    public int sort;
}

[Serializable]
public class VegetableProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int quality;
}

[Serializable]
public class FishFoodProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public string fishProbability = "";
    public int price;
    public int sort;
}

[Serializable]
public class FishProperty : BaseProperty
{
    public string name = "";
    public string description = "";
    public int pullBarTimes;
    public int speed;
    public int fishLevel;
    public int weight;
}

[Serializable]
public class CookingProperty : BaseProperty
{
    public string materials1 = "";
    public string materials2 = "";
    public string snackId = "";
    public string foodid = "";
    public int baseScale;
}
