using Dialog3D;
using Engine;
using QVFW;

namespace LevelScene;

/// <summary>A reward in a grid. Templates may lack any of the labels.</summary>
public sealed partial class RewardChildItem : GridListViewChildItem
{
    /// <summary>From here on an amount is written in short, or it wouldn't fit below its picture.</summary>
    private const int LongAmount = 10_000;

    public Image ItemIcon { get; set; } = null!;

    public Text ItemCount { get; set; } = null!;

    public SceneObject? FirstLabel { get; set; }

    public SceneObject? MustLabel { get; set; }

    public SceneObject? Star3Label { get; set; }

    /// <summary>Marks the rewards that the play card doubles.</summary>
    public SceneObject? PlayCardTrans { get; set; }

    private static int FactorOfCard => LevelProxies.HasPlayCard ? 2 : 1;

    /// <summary>Shows what a win will bring, with what the play card adds.</summary>
    public void SetItemData(RewardInfo reward, int index) =>
        Fill(reward, index, MustLabel, LevelProxies.HasPlayCard, reward.count * FactorOfCard);

    /// <inheritdoc cref="SetItemData"/>
    public void SetItemDataStar3(RewardInfo reward, int index) =>
        Fill(reward, index, Star3Label, LevelProxies.HasPlayCard, reward.count * FactorOfCard);

    /// <summary>Shows what a win has brought. It holds what the play card has added.</summary>
    public void SetPaidItem(RewardInfo reward, int index) =>
        Fill(reward, index, MustLabel, LevelProxies.HasPlayCard, reward.count);

    public override void OnItemSelected() =>
        SendMessage(Gloabal.ProConst.MessageType.MESSAGE_Select, ProConst.MessageName.MESSAGE_Reward, mItemDataIndex);

    private void Fill(RewardInfo reward, int index, SceneObject? sureLabel, bool isDoubled, int count)
    {
        mItemDataIndex = index;
        ItemCount.Text = $"x{(count < LongAmount ? count : MoneyCostOutput.ToText(count))}";
        ItemIcon.Picture = reward.goodIcon;

        foreach (var label in (SceneObject?[])[FirstLabel, MustLabel, Star3Label])
            label?.ActiveSelf = label == sureLabel && reward.probability == RewardInfo.Sure;

        bool isFilled = ItemIcon.Object.ActiveSelf = ItemCount.Object.ActiveSelf = reward.goodId.Length > 0;
        PlayCardTrans?.ActiveSelf = isFilled && isDoubled;
    }
}
