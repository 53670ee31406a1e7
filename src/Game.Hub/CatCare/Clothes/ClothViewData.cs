using Engine;

namespace Davo3VScene;

/// <summary>What the wardrobe shows: the cat before the mirror, its neighbours in the list, and the clothes on the shelves.</summary>
public sealed class CatChangeClothViewData
{
    public string id = "";
    public string name = "";
    public string description = "";
    public int rarityLevel;
    public List<CatTagViewData> tagList = [];
    public int level = 1;
    public string levelName = "1";
    public List<ClothViewData> clothList = [];
    public string leftCatId = "";
    public string rightCatId = "";
    public int tab; // the tag that the clothes are filtered by; 0 for all
    public string clothId = "";
}

/// <summary>A place on the wardrobe's shelves; an empty id fills up a row.</summary>
public sealed class ClothViewData
{
    public string id = "";
    public Picture? imgSprite;
    public string name = "";
    public string description = "";
    public List<ClothTagViewData> taglist = [];

    /// <summary>How many of this cloth the player has. <see cref="unUsedCount"/> of them are worn by no cat.</summary>
    public int count;

    public int unUsedCount;

    /// <summary>Whether the cat before the mirror wears it.</summary>
    public bool isCheck;

    public bool isWasted; // the cat has none of the talents that it raises
}

public sealed class CatChangeClothViewDataProxy : ViewDataProxy<CatChangeClothViewData>
{
    public void UpdateCatChangeClothViewData(CatChangeClothViewData cat, string notification) => Show(cat, notification);
}
