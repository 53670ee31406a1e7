using Engine;
using QVFW;

namespace LevelScene;

/// <summary>A reward in a grid. Templates may lack any of the labels.</summary>
public sealed partial class RewardChildItem : GridListViewChildItem
{
    public Image ItemIcon { get; set; } = null!;

    public Text ItemCount { get; set; } = null!;

    public SceneObject? FirstLabel { get; set; }

    public SceneObject? MustLabel { get; set; }

    public SceneObject? Star3Label { get; set; }

    /// <summary>Marks the rewards that the play card doubles.</summary>
    public SceneObject? PlayCardTrans { get; set; }

    public void SetItemData(RewardInfo reward, int index) => Fill(reward, index, MustLabel, LevelProxies.HasPlayCard);

    public void SetItemDataStar3(RewardInfo reward, int index) => Fill(reward, index, Star3Label, LevelProxies.HasPlayCard);

    public override void OnItemSelected() =>
        SendMessage(Gloabal.ProConst.MessageType.MESSAGE_Select, ProConst.MessageName.MESSAGE_Reward, mItemDataIndex);

    private void Fill(RewardInfo reward, int index, SceneObject? sureLabel, bool isDoubled)
    {
        mItemDataIndex = index;
        ItemCount.Text = $"x{reward.count}";
        ItemIcon.Picture = reward.goodIcon;

        foreach (var label in (SceneObject?[])[FirstLabel, MustLabel, Star3Label])
            label?.ActiveSelf = label == sureLabel && reward.probability == RewardInfo.Sure;

        bool isFilled = ItemIcon.Object.ActiveSelf = ItemCount.Object.ActiveSelf = reward.goodId.Length > 0;
        PlayCardTrans?.ActiveSelf = isFilled && isDoubled;
    }
}
