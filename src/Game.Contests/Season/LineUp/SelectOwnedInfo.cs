using Engine;
using Gloabal;

namespace ShopCompetitionScene;

/// <summary>The picks, as places in the lists; -1 for none yet.</summary>
public sealed class SelectOwnedInfo
{
    public int selectCatIndex = -1;
    public int selectZodiziIndex = -1;
    public int selectFoodIndex = -1;
    public long catTotalExperience;
    public long zodiziTotalExperience;
    public long foodTotalExperience;
    public Picture? catSprite;
    public Picture? zodiziSprite;
    public Picture? foodSprite;
    public RequireType currentRequireType; // the category to pick from next

    public bool HasPicked(RequireType kind) =>
        kind switch { RequireType.Zodizi => selectZodiziIndex, RequireType.Food => selectFoodIndex, _ => selectCatIndex } >= 0;
}
