using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using static Davo3VScene.Define.MessageName;

namespace Davo3VScene;

/// <summary>A step of the score's ladder with its two rewards. Sends what was tapped to the dialog.</summary>
public sealed class ShopScoreRewardItem : GridListViewChildItem
{
    public Text levelText { get; set; } = null!;

    public SceneObject normalPrefab { get; set; } = null!;

    public SceneObject vipPrefab { get; set; } = null!;

    /// <param name="isLast">Whether this is the last step, whose paid reward consists of several things.</param>
    public void SetItemData(int itemIndex, ShopScoreRewardInfo normal, ShopScoreRewardInfo vip, int currentLevel, bool isLast)
    {
        mItemDataIndex = itemIndex;
        levelText.Text = $"{normal.index}";
        Object.Need("Reached").ActiveSelf = Object.Need("Level/Reached").ActiveSelf = normal.index <= currentLevel;
        Object.Need("Current").ActiveSelf = normal.index == currentLevel;
        SetItemPrefab(normalPrefab, normal, isTop: false);
        SetItemPrefab(vipPrefab, vip, isLast);
        SetState(normalPrefab, normal, currentLevel, isLocked: false);
        SetState(vipPrefab, vip, currentLevel, !vip.isVip);
    }

    public void NormalItemSelect() => Tell(MESSAGE_RewardItemSelect, isVip: false);

    public void VipItemSelect() => Tell(MESSAGE_RewardItemSelect, isVip: true);

    public void NormalItemGet() => Tell(MESSAGE_RewardItemGet, isVip: false);

    public void VipItemGet() => Tell(MESSAGE_RewardItemGet, isVip: true);

    protected override void RegisterComponent()
    {
        OnTap(normalPrefab.Need("goods"), NormalItemSelect);
        OnTap(vipPrefab.Need("goods"), VipItemSelect);
        OnTap(normalPrefab.Need("GetButton"), NormalItemGet);
        OnTap(vipPrefab.Need("GetButton"), VipItemGet);
    }

    /// <param name="isTop">Whether the reward consists of several things, for which a single picture stands.</param>
    private static void SetItemPrefab(SceneObject side, ShopScoreRewardInfo reward, bool isTop)
    {
        side.Need<Image>("goods/img").Picture = reward.goodIcon;
        side.Need<Text>("goods/num").Text = isTop ? "x1" : "x" + MoneyCostOutput.ToText(reward.count);
        side.Need<Text>("name").Text = isTop ? "终极大奖" : Rule.GetGoodsDetailInfo((int)reward.bigGoodType, reward.goodId).name;
        side.Need<Image>("quality").ShowQuality(isTop || reward.qualityIcon == null ? 0 : reward.quality);
        side.Need<Image>("goods").Picture = (isTop ? null : reward.qualityBGIcon) ?? Rule.Load("Ui/", "Slot");
        SetTime(side.Need<Text>("goods/CardTime"), reward as ShopScoreRewardShopcardInfo);
    }

    private static void SetTime(Text badge, ShopScoreRewardShopcardInfo? ticket)
    {
        badge.Object.ActiveSelf = ticket != null;
        if (ticket != null)
            badge.ShowCardTime(ticket.time, ticket.goodsSmallType);
    }

    private static void SetState(SceneObject side, ShopScoreRewardInfo step, int currentLevel, bool isLocked)
    {
        side.Need("Get").ActiveSelf = step.hadGot;
        side.Need("Lock").ActiveSelf = isLocked;
        side.Need<Text>("needs").Text = step.index > currentLevel ? $"{step.index}级可领" : "";
        side.Need("GetButton").ActiveSelf = step.IsWaiting;
        side.Need<Text>("GetButton/label").Text = isLocked ? "升级领取" : "领取";
    }

    private void OnTap(SceneObject button, Action action) =>
        RegisterGameObjectEvent(button, PointerKinds.Click, _ => action(), SoundAudio3DEnum.Dialog_Open);

    private void Tell(string what, bool isVip) =>
        SendMessage(ProConst.MessageType.MESSAGE_Select, what, new RewardSelectItem(mItemDataIndex, isVip));
}
