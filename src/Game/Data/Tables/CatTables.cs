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

    /// <summary>What a cat of this level must have gathered, and the hearts to pay, for the next.</summary>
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

    /// <summary>Which of the cat's tags it raises, and by how many percent each: tags "8,9" with tagNums "12,5".</summary>
    public string tags = "";
    public string tagNums = "";

    /// <summary>The weight when one is drawn for a shop.</summary>
    public int power;

    public string sellType = "";
    public string price = "";
    public string Sprite = "";

    /// <summary>Name and cut of the model, such as "scarf_A".</summary>
    public string prefabName = "";

    public int headgear; // 1 covers the head
    public ShopType shopType = ShopType.Zodizi;
}

[Serializable]
public class CatFoodSourceData : BaseProperty
{
    public string name = "";
    public string description = "";

    /// <summary>Units that one bag puts into the basin.</summary>
    public int capacity;

    public string sellPlace = "";
    public string price = "";
    public string Sprite = "";

    /// <summary>Where it can be had: a RedirectionType, with places as in "17#2".</summary>
    public string redirectType = "";
}

[Serializable]
public class CatBasinSourceData : BaseProperty
{
    public string name = "";
    public string description = "";

    /// <summary>Units of food that it holds.</summary>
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

    /// <summary>1 for a toy that adds dried fish to what the cafe earns by itself, by productValue. Other types bring nothing.</summary>
    public int productType;
    public int productValue;

    /// <summary>The weight when one is drawn for a shop.</summary>
    public int appearWeight;

    public string saleShop = "";
    public string price = "";

    /// <summary>What each piece adds to the shop's score.</summary>
    public int score;

    public string Sprite = "";
}

/// <summary>What a cat says when it is spoken to.</summary>
[Serializable]
public class InteractSourceData : BaseProperty
{
    public CatInteractType interactType;

    /// <summary>The character of the cats that say it.</summary>
    public int characterType;

    /// <summary>X stands for the snack that the cat wishes for.</summary>
    public string word = "";

    /// <summary>What the player can answer. With an empty wrongAnswer there is no choice.</summary>
    public string rightAnswer = "";
    public string wrongAnswer = "";

    /// <summary>Not in use.</summary>
    public string wrongAnswer2 = "";

    public int hide; // 1 for lines in use
}
