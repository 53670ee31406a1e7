using KVX.Define;

namespace Gloabal;

/// <summary>Rows of the tables about dishes and snacks.</summary>
[Serializable]
public class FoodLevelSourceInfo : Property<int>
{
    public string name = "";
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

[Serializable]
public class FoodRuleSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public string foods = ""; // dish ids, comma-separated
    public string rewards = ""; // a set a level, joined by "&"
    public int expAdd;
}

[Serializable]
public class SnacksSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public int exp;
    public int power;
    public string sellTypes = "";
    public string prices = "";
    public string cookRule = ""; // two of material id,count, joined by "#"
    public string Sprite = "";
    public string redirectType = "";
}

[Serializable]
public class SnacksRuleSourceData
{
    public List<SnacksRuleSourceInfo> datas = [];
}

[Serializable]
public class SnacksRuleSourceInfo : Property<string>
{
    public string name = "";
    public string snacksId = "";
    public int star;
    public int expAdd;
}

[Serializable]
public class AutoSnackRuleData : Property<string>;

[Serializable]
public class DisplayCabinetFoodData : Property<int>
{
    public string name = "";
    public int cookingId;
    public int level = 1;
    public int cookType = 1;
}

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
    public string cookingId = "";
    public int unlockLevel = 1;
    public int time; // minutes

    /// <summary>What only this buyer would add to a good review.</summary>
    public string thanks = "";
}
