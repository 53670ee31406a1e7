using KVX.Define;

namespace Gloabal;

/// <summary>Rows of the tables about dishes and snacks.</summary>
[Serializable]
public class FoodLevelSourceInfo : Property<int>
{
    public string name = "";

    /// <summary>What a dish of this level must have gathered for the next.</summary>
    public int likable;
}

[Serializable]
public class FoodLevelRet
{
    public int id;
    public string name = "";
    public int likable;
    public bool isMax;
}

/// <summary>Dishes that go well together.</summary>
[Serializable]
public class FoodRuleSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public string foods = ""; // dish ids, comma-separated
    public string rewards = ""; // a set a level, joined by "&"

    /// <summary>By how many percent the cafe earns more by itself while all of them are on the menu.</summary>
    public int expAdd;
}

[Serializable]
public class SnacksSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";

    /// <summary>What a cat that eats it gathers towards its next level.</summary>
    public int exp;

    /// <summary>The weight when one is drawn for a shop.</summary>
    public int power;

    public string sellTypes = "";
    public string prices = "";
    public string cookRule = ""; // two of material id,count, joined by "#"
    public string Sprite = "";
    public string redirectType = "";
}

/// <summary>A dish for the display cabinet.</summary>
[Serializable]
public class DisplayCabinetFoodData : Property<int>
{
    public string name = "";

    /// <summary>The dish's id.</summary>
    public int cookingId;

    /// <summary>1 to 3. Better ones add more to what the cafe earns.</summary>
    public int level = 1;

    /// <summary>A FoodExhibitType.</summary>
    public int cookType = 1;
}

/// <summary>A dish that can be ordered; written like one for the cabinet.</summary>
[Serializable]
public class TakeoutFoodData : Property<int>
{
    public string name = "";
    public int cookingId;
    public int level = 1;
    public int cookType = 1;
}

[Serializable]
public class TakeoutBuyerData : Property<int>
{
    public string name = "";

    /// <summary>Not in use, as everybody orders everything.</summary>
    public string cookingId = "";
    public int unlockLevel = 1;

    public int time; // minutes
}
