using Engine;

namespace LevelScene;

/// <summary>A star box with its first reward.</summary>
public sealed class BoxRewardButton : Component
{
    public SceneObject getButton { get; set; } = null!;

    public SceneObject hadGotButton { get; set; } = null!;

    /// <summary>Views named after kinds of goods. The first also serves the kinds that have none.</summary>
    public List<SceneObject> kindViews { get; set; } = [];

    public void SetItemData(BoxRewardInfo box)
    {
        var reward = box.rewardInfo ?? Rule.ConstructBoxRewardInfo();
        var view = kindViews.Find(view => view.Name == $"{reward.bigGoodType}") ?? kindViews[0];
        kindViews.ForEach(other => other.ActiveSelf = other == view);
        view.Find("ItemIcon")?.Get<Image>()!.Picture = reward.goodIcon;
        view.Find("ItemCount/Text")?.Get<Text>()!.Text = $"x{reward.count}";
        view.Find("quality")?.Get<Image>()!.Picture = reward.qualityIcon;
        getButton.ActiveSelf = box.getStarRewardState == GetStarRewardState.No;
        hadGotButton.ActiveSelf = box.getStarRewardState == GetStarRewardState.Yes;
    }
}
