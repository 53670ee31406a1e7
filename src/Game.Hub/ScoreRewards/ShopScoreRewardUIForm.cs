using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>The ladder of the shop's score: on each step a reward for everybody, and one for those with the treasure card.</summary>
public sealed class ShopScoreRewardUIForm : BaseDialog<ShopScoreRewardUIFormMediator>
{
    public Button BackButton { get; set; } = null!;

    public Button helpButton { get; set; } = null!;

    public Button maxRewardButton { get; set; } = null!;

    public Text currentLevelText { get; set; } = null!;

    public SceneObject progress { get; set; } = null!;

    public Button buyVipButton { get; set; } = null!;

    public Button getAllButton { get; set; } = null!;

    /// <summary>Shown in place of the buttons, when there is nothing to take and nothing to buy.</summary>
    public SceneObject hint { get; set; } = null!;

    public ListView mLoopListView { get; set; } = null!;

    public FirstItem paid { get; set; } = null!;

    [NotASetting]
    public Action? MaxRewardSelectedAction { get; set; }

    [NotASetting]
    public Action? BuyVipAction { get; set; }

    [NotASetting]
    public Action? GetAllRewardAciton { get; set; }

    [NotASetting]
    public Action? HelpButtonAction { get; set; }

    [NotASetting]
    public Action<object>? RewardItemSelectedAction { get; set; }

    [NotASetting]
    public Action<object>? RewardItemGetAction { get; set; }

    [NotASetting]
    public ShopScoreRewardData itemData { get; private set; } = new();

    /// <summary>Shows the ladder. The list opens just above the player's level, and keeps its position afterwards.</summary>
    public void ShowView(ShopScoreRewardData data)
    {
        bool isListed = itemData.totalLevel > 0;
        itemData = data;
        currentLevelText.Text = $"{data.shopScoreLevel}";
        SetProcess(data.currentScore, data.maxScore);
        getAllButton.Object.ActiveSelf = data.isShowAllGetButton;
        buyVipButton.Object.ActiveSelf = paid.Object.Need("VipButton").ActiveSelf = !data.isVip;
        hint.ActiveSelf = data.isVip && !data.isShowAllGetButton;
        if (data.shopScoreLevel == data.totalLevel)
            hint.Get<Text>()!.Text = "宝箱里的礼物都是你的啦";

        if (isListed)
        {
            mLoopListView.Refresh();
            return;
        }

        mLoopListView.Show(data.totalLevel, OnGetItemByIndex);
        mLoopListView.GoTo(data.shopScoreLevel - 2);
    }

    protected override void OnDialogStart()
    {
        AddClickEvent(helpButton, () => HelpButtonAction?.Invoke(), SoundAudio3DEnum.Dialog_Open);
        AddClickEvent(maxRewardButton, () => MaxRewardSelectedAction?.Invoke(), SoundAudio3DEnum.Dialog_Open);
        AddClickEvent(buyVipButton, () => BuyVipAction?.Invoke(), SoundAudio3DEnum.Dialog_Open);
        AddClickEvent(getAllButton, () => GetAllRewardAciton?.Invoke(), SoundAudio3DEnum.Dialog_Open);
        ReceiveMessage(Define.MessageType.MESSAGE_BuyVip, BuyVip);
        ReceiveMessage(ProConst.MessageType.MESSAGE_Select, RewardItemSelectHandle);
    }

    protected override void OnDialogDestroy()
    {
        RemoveMessage(Define.MessageType.MESSAGE_BuyVip, BuyVip);
        RemoveMessage(ProConst.MessageType.MESSAGE_Select, RewardItemSelectHandle);
    }

    /// <summary>Beyond the last level there is nothing to reach, and the score stands alone.</summary>
    private void SetProcess(long current, int max) => progress.ShowProgress(current, max, current < max ? null : $"{current}");

    private void OnGetItemByIndex(ListRow row) => row.Get<ShopScoreRewardItem>()!.SetItemData(row.Index,
        itemData.normalRewardList[row.Index], itemData.vipRewardList[row.Index], itemData.shopScoreLevel, row.Index == itemData.Top.index);

    private void BuyVip(KeyValuesUpdate message) => BuyVipAction?.Invoke();

    private void RewardItemSelectHandle(KeyValuesUpdate message)
    {
        switch (message.Key)
        {
            case Define.MessageName.MESSAGE_RewardItemSelect:
                RewardItemSelectedAction?.Invoke(message.Values!);
                break;
            case Define.MessageName.MESSAGE_RewardItemGet:
                RewardItemGetAction?.Invoke(message.Values!);
                break;
        }
    }
}

/// <summary>The head of the ladder's paid column; its button asks the dialog to sell the treasure card.</summary>
public sealed class FirstItem : GridListViewChildItem
{
    private const string VipButton = nameof(VipButton);

    protected override void RegisterComponent() => RegisterGameObjectEvent(
        VipButton, PointerKinds.Click, _ => SendMessage(Define.MessageType.MESSAGE_BuyVip, "", null), SoundAudio3DEnum.Dialog_Open);

    protected override void UnRegisterComponent() => UnRegisterGameObjectEvent(VipButton);
}
