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

    /// <summary>The chance in percent that a cat gives a box for it.</summary>
    public int boxProbability;
}

[Serializable]
public partial class CatToyProperty : BaseProperty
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

    /// <summary>Coins.</summary>
    public int price1;

    /// <summary>Stars.</summary>
    public int price2;
    public int durability;
    public int sort;

    /// <summary>0 for a toy that the shop shows, 1 for one that it hides.</summary>
    public int showInShop;

    /// <summary>The day whose gift the toy is; 0 for none.</summary>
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

    /// <summary>How much has to lie in the sandbox before it can be scooped.</summary>
    public int sandScale;
    public int speedUpTime; // minutes

    /// <summary>The sandbox that gives this kind.</summary>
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

    /// <summary>The fish that bite, with their weights: "2:20,3:30".</summary>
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

    /// <summary>How many portions of food it makes in the pan.</summary>
    public int weight;
}

/// <summary>A recipe of the pan.</summary>
[Serializable]
public class CookingProperty : BaseProperty
{
    /// <summary>"0,3" is the fruit with the id 3, "1,1" the fish with the id 1. The order of the two materials doesn't matter.</summary>
    public string materials1 = "";
    public string materials2 = "";
    public string snackId = "";

    /// <summary>The food that it makes; "" or "0" when it makes a snack.</summary>
    public string foodid = "";
    public int baseScale;
}
