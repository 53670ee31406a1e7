using Engine;

namespace LevelScene;

public class LevelItemData2 : ChapterLevel;

/// <summary>The open chapter.</summary>
public class LevelListData2
{
    /// <summary>The chapter's number on its map.</summary>
    public int bigLevel;

    public List<LevelItemData2> itemDatas = [];
    public string mapTemplate = ""; // the road with a slot for each level
    public Picture? placeImage;

    /// <summary>The stars that the player has in this chapter.</summary>
    public int owenStar;

    /// <summary>The boxes that 10, 20 and 30 stars open.</summary>
    public BoxRewardInfo reward10Info = new();
    public BoxRewardInfo reward20Info = new();
    public BoxRewardInfo reward30Info = new();

    public bool needShowLevelAniamte; // a win has just opened the next level

    public BoxRewardInfo? BoxOf(RewardStarType type) => type switch
    {
        RewardStarType.Star10 => reward10Info,
        RewardStarType.Star20 => reward20Info,
        RewardStarType.Star30 => reward30Info,
        _ => null,
    };
}

public class BoxRewardInfo
{
    public GetStarRewardState getStarRewardState = GetStarRewardState.Unlock;
    public RewardInfo? rewardInfo; // the first one, which the button shows
}
