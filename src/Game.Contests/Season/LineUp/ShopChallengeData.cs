using Engine;
using Gloabal;

namespace ShopCompetitionScene;

/// <summary>The line-up of one match: what the player may field, and what was picked.</summary>
public sealed class ShopChallengeData
{
    public List<OwnedInfo> ownedCatList = [];
    public List<OwnedInfo> ownedZodiziList = [];
    public List<OwnedInfo> ownedFoodList = [];
    public SelectOwnedInfo selectOwnedInfo = new();

    /// <summary>What is on offer in a category; null for one that is none.</summary>
    public List<OwnedInfo>? ListOf(RequireType kind) => kind switch
    {
        RequireType.Zodizi => ownedZodiziList,
        RequireType.Food => ownedFoodList,
        RequireType.Cat => ownedCatList,
        _ => null,
    };
}

/// <summary>A dish or cat on offer.</summary>
public sealed class OwnedInfo
{
    public string id = "";
    public RequireType requireType;
    public Picture? headImage;
    public string name = "";
    public int level;
    public string rarityLevel = "";
    public int star = -1; // cats have none

    /// <summary>All tags of the item, also those that the theme doesn't name.</summary>
    public List<LabelInfo> ownedRequireInfoList = [];

    public bool isSelected;
    public long totalExperience; // of the tags that the week's theme names
}

public sealed class LabelInfo
{
    public int label;
    public string labelDescription = "";

    /// <summary>What the card shows beside the tag: its <see cref="experience"/>, or "Lv.3" for a tag that a cat only gets later.</summary>
    public string valueDescription = "";

    /// <summary>What the tag is worth if the theme names it.</summary>
    public long experience;

    public bool showStar; // the theme names it
}
