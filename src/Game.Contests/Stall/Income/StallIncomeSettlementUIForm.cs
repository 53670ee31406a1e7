using Dialog3D;
using Engine;
using Gloabal;
using LevelScene;
using QVFW;

namespace StallMatchScene;

/// <summary>The log of what happened to the stall, and its income to take once or, for an advert, twice.</summary>
public sealed class StallIncomeSettlementUIForm : LevelForm
{
    private IncomeSettlementData shown = new();

    public Action? BuyButtonADAction { get; set; }

    public Action? OKButtonADAction { get; set; }

    public void ShowView(IncomeSettlementData data)
    {
        shown = data;
        Object.Write("UI/Middle/Image/Image/Text", "x" + MoneyCostOutput.ToText(data.gold));
        Object.Write("Gold/Button/Text", MoneyCostOutput.ToText(data.ownGold));
        SetADTimesText(data.adPlayTimes, data.maxAdPlayTimes);
        Part("ScrollView_TopToBottom").Get<RowsView>()!.Show(data.incomeSettlementInfos.Count, OnGetItemByIndex);
    }

    public void SetADTimesText(int adPlayTimes, int maxADPlayTimes)
    {
        Object.Show("ADButton", adPlayTimes < maxADPlayTimes);
        Object.Show("NoTimesButton", adPlayTimes >= maxADPlayTimes);
        Object.Write("PlayTimesText", $"今日剩余{maxADPlayTimes - adPlayTimes}/{maxADPlayTimes}");
    }

    /// <summary>Lets coins fly from a button to the purse, which counts up when they arrive.</summary>
    public void ShowMoneyFly(string button, long ownGold, long gold)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Pickup_Money);
        flymoney.At(Part("UI/Bottom/" + button)).PlayFly(
            new MoneyCostOutput(MoneyType.Gold, gold), Part("NaviBar/Gold/Button/PowerImage").Position, 1, 1, 1, 10);
        var purse = Part("Gold/Button/Text").Get<Text>()!;
        purse.Object.GetOrAdd<numberAdd>().playAdd(ownGold, ownGold + gold, format: true, "", 1.5f, 30, purse, 1);
    }

    protected override void InitForm()
    {
        StandAsPage();
        Own(new IncomeSettlementDataProxy());
        Own(new StallIncomeSettlementUIFormMediator(this));
        OnClick("CloseButton", CloseSound, () => CloseUIForm());
        OnClick("OKButton", CloseSound, () => OKButtonADAction?.Invoke());
        OnClick("ADButton", ClickSound, () => BuyButtonADAction?.Invoke());
        AtEachDay(IncomeSettlementCommand.FollowDay);
    }

    private void OnGetItemByIndex(ListRow row)
    {
        QVFW.Log.ShowDebugLog(nameof(OnGetItemByIndex), DebugLevel.Info, GetType());
        row.Get<IncomeSettlementItem>()!.SetItemData(shown.incomeSettlementInfos[row.Index], row.Index);
    }
}

/// <summary>An event of the log.</summary>
public sealed class IncomeSettlementItem : GridListViewChildItem
{
    public Text playerText { get; set; } = null!;

    public Text timeText { get; set; } = null!;

    public Text glodText { get; set; } = null!;

    public void SetItemData(IncomeSettlementInfo info, int index)
    {
        mItemDataIndex = index;
        playerText.Text = info.playerString;
        timeText.Text = info.timeString;
        glodText.Text = info.goldString;
    }
}
