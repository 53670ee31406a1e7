/*
 * Holds the saved level choices as a flat list, told apart by shop and food kind.
 */
using Gloabal;

namespace LevelScene;

[Serializable]
public class LevelSelectArchive
{
    public List<LevelSelectInfo> levelSelectInfos = [];
}

[Serializable]
public class LevelSelectInfo
{
    public ShopType shopType;
    public FoodExhibitType foodExhibitType; // None for a cat
    public string id = "";
}
