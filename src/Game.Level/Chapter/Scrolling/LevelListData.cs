/*
 * Holds what the scrolling chapter page draws: its levels, star total, box states and the two box
 * pictures.
 */
using Engine;

namespace LevelScene;

public class LevelItemData : ChapterLevel
{
    public string levelTitle = "";
    public Picture? boxIcon;
}

/// <summary>A chapter as the older, scrolling list shows it.</summary>
public class LevelListData
{
    public int bigLevel;
    public string title = "";
    public List<LevelItemData> itemDatas = [];
    public int owenStar;
    public GetStarRewardState reward10State = GetStarRewardState.Unlock;
    public GetStarRewardState reward20State = GetStarRewardState.Unlock;
    public GetStarRewardState reward30State = GetStarRewardState.Unlock;
    public Picture? openStarSprite;
    public Picture? closeStarSprite;

    /// <summary>
    /// Returns a reference to the state's own field, so that callers can assign through it, as in
    /// StateOf(box) = state.
    /// </summary>
    public ref GetStarRewardState StateOf(RewardStarType box) => ref box.Pick(ref reward10State, ref reward20State, ref reward30State);
}
