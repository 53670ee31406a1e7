using KVX.Define;

namespace Gloabal;

[Serializable]
public class CatLevelSourceData
{
    public List<CatLevelSourceInfo> datas = [];
}

[Serializable]
public class CatLevelSourceInfo : Property<int>
{
    public string name = "";
    public int likable;
    public int heart;
}

/// <summary>A cat level as the rules use it. On the last level nothing more is needed, so likable and heart are 0.</summary>
[Serializable]
public class CatLevelRet
{
    public int id;
    public string name = "";
    public int likable;
    public int heart;
    public bool isMax;
}

[Serializable]
public class CatClothSourceData
{
    public List<CatClothSourceInfo> datas = [];
}

[Serializable]
public class CatClothSourceInfo : BaseProperty
{
    public string name = "";
    public string description = "";
    public int rarityLevel;
    public string tags = "";
    public string tagNums = "";
    public int power;
    public string sellType = "";
    public string price = "";
    public string Sprite = "";
    public string prefabName = "";
    public int headgear; // 1 covers the head
    public ShopType shopType = ShopType.Zodizi;
}

[Serializable]
public class CatFoodSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public int capacity;
    public string sellPlace = "";
    public string price = "";
    public string Sprite = "";
    public string redirectType = "";
}

[Serializable]
public class CatBasinSourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public int capacity;
    public string sellPlace = "";
    public string price = "";
    public string Sprite = "";
}

[Serializable]
public class CatToySourceData : BaseProperty
{
    public string name = "";
    public string description = "";
    public int productType;
    public int productValue;
    public int appearWeight;
    public string saleShop = "";
    public string price = "";
    public int score;
    public string Sprite = "";
}

/// <summary>What a cat says when it is spoken to.</summary>
[Serializable]
public class InteractSourceData : BaseProperty
{
    public CatInteractType interactType;
    public int characterType;
    public string word = "";
    public string rightAnswer = "";
    public string wrongAnswer = "";
    public string wrongAnswer2 = "";
    public int hide; // 1 for lines in use

    /// <summary>The id of the only cat that says it; empty for all cats of the character.</summary>
    public string cat = "";

    /// <summary>The shop's levels at which it is said.</summary>
    public int fromLevel;
    public int toLevel = int.MaxValue;
}
