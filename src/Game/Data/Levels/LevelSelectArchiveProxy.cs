using Gloabal;

namespace LevelScene;

/// <summary>Saves the drink, the sweet and the cat of each shop that were chosen last for a level.</summary>
public partial class LevelSelectArchiveProxy() : Davo3VScene.OwnedDataProxy<LevelSelectArchive>("GameData//Level//LevelSelect.json")
{
    public LevelSelectArchive LevelSelect_Archive => data;

    private List<LevelSelectInfo> Chosen => data.levelSelectInfos ??= [];

    /// <summary>All sweets and ices count as one kind.</summary>
    public static bool IsSame(FoodExhibitType one, FoodExhibitType other) =>
        one == other || (one >= FoodExhibitType.Donut && other >= FoodExhibitType.Donut);

    public void UpdateSelect(LevelSelectInfo choice)
    {
        int index = Chosen.FindIndex(old => old.shopType == choice.shopType && IsSame(old.foodExhibitType, choice.foodExhibitType));
        if (index < 0)
            Chosen.Add(choice);
        else
            Chosen[index] = choice;

        Save();
    }

    /// <summary>The choice of exactly this kind. Unlike in <see cref="IsSame"/>, a sweet of another kind doesn't count.</summary>
    public string GetLevelSelect(ShopType shopType, FoodExhibitType kind) =>
        Chosen.Find(choice => choice.shopType == shopType && choice.foodExhibitType == kind)?.id ?? "";

    public List<string> GetFoodLevelSelect(ShopType shopType) =>
        [.. from choice in Chosen where choice.shopType == shopType && choice.foodExhibitType != FoodExhibitType.None select choice.id];
}
