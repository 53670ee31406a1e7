using ClientDefine;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The cats' treasure: a light runs over the prizes that are left, and stops at the drawn one.</summary>
public sealed class CatTreasureUIFormMediator : LotteryMediator<CatTreasureUIForm, CatTreasureUIFormMediator>
{
    private const int ManyDraws = 5;

    private CatTreasureViewData viewdata = new();

    protected override AdvertDraws Adverts => new(viewdata.adCount, CatTreasureRule.adCount, viewdata.adTime);

    protected override string InitCommand => Define.Notify.CatTreasure_InitData;

    private Button Drawn => viewdata.costType switch
    {
        CatTreasureViewData.ByAdvert => view.ADButton,
        CatTreasureViewData.AsFive => view.fiveRandomButton,
        _ => view.RandomButton,
    };

    private List<int> Untaken => [.. viewdata.goodsList.Where(prize => !prize.isChecked).Select(prize => prize.place)];

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.CatTreasure_InitData] = typeof(CatTreasureInitCommand),
        [Define.Notify.CatTreasure_Random] = typeof(CatTreasureRandomCommand),
        [Define.Notify.CatTreasure_FiveRandom] = typeof(CatTreasureRandomFiveCommand),
        [Define.Notify.CatTreasure_Refresh] = typeof(CatTreasureRefreshCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.CatTreasure_InitData] = Show,
        [Define.Notify.CatTreasure_No_Random] = Show,
        [Define.Notify.CatTreasure_Random] = StartChase,
        [Define.Notify.CatTreasure_FiveRandom] = StartChase,
        [Define.Notify.CatTreasure_Refresh] = _ => SendCommand(InitCommand),
        [ProConst.Notify.Notify_UpdateMoney] = _ => ShowMoney(),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(
            view.fiveRandomButton, () => SendCommand(Define.Notify.CatTreasure_FiveRandom, ManyDraws), SoundAudio3DEnum.No_Sound);
        Open(Define.Notify.CatTreasure_Random, AdPlace.CatTreasure, HelpPlace.CatTreasure);
        RMB.CheckGiftTip(GiftTipPlace.Open_LuckCat);
    }

    /// <summary>Closes the dialog. While the cat searches, it first ends the search, so that no prize goes unseen.</summary>
    public override void Dismiss()
    {
        if (IsDrawing)
        {
            Skip();
            return;
        }

        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.CatLuck);
        base.Dismiss();
    }

    protected override void ShowTimes()
    {
        long left = SecondsUntil(viewdata.time);
        view.timeText.Text = $"{left / Time.TIME_ONE_DAY_HOURS}天{TimeTexts.ClockOfDay(left)}";
        base.ShowTimes();
        if (HasPassed(viewdata.time))
            SendCommand(Define.Notify.CatTreasure_Refresh);
    }

    /// <summary>
    /// Ends the cat's search, whether the player skips it or the cat is done. A lawn that is dug up whole is replaced once the player has
    /// seen the prizes.
    /// </summary>
    protected override void Skip()
    {
        view.CatTreasure.Stop();
        SetDrawing(false);
        ShowBoard();
        ShowRewards(viewdata.resultList, () => SendCommand(InitCommand));
    }

    /// <summary>Shows how the pressed button goes down before the button that skips the search takes its place.</summary>
    protected override void LockButtons(bool isLocked)
    {
        if (!isLocked)
        {
            base.LockButtons(false);
            return;
        }

        var buttons = view.bottomPanel.GetOrAdd<Group>();
        buttons.CatchesPointer = false;
        Press(Drawn, () =>
        {
            buttons.CatchesPointer = true;
            if (IsDrawing)
                base.LockButtons(true);
        });
    }

    private void Show(INotification told)
    {
        viewdata = (CatTreasureViewData)told.Body!;
        ShowBoard();
        ShowTimes();
    }

    private void ShowBoard()
    {
        foreach (var (place, prize) in view.CatTreasure.Places.Zip(viewdata.goodsList))
        {
            ShowPrize(place, prize);
            place.Get<Button>()!.Interactive = place.Need("img").ActiveSelf = !prize.isChecked;
            place.Need("num").ActiveSelf &= !prize.isChecked;
            place.Need("highLight").ActiveSelf = prize.isChecked;
        }

        ShowMoney();
    }

    private void ShowMoney()
    {
        long coins = ProxyCollection.bagProxy.GetMoney(MoneyType.CatClawCoin) - Unseen(MoneyType.CatClawCoin, viewdata.resultList);
        view.money.Text = MoneyCostOutput.ToText(coins);

        // A tap on the pale button says nothing.
        string lack = Untaken.Count < ManyDraws ? $"只剩{Untaken.Count}样宝贝" : coins < ManyDraws ? $"还差{ManyDraws - coins}枚" : "";
        view.fiveRandomButton.Interactive = lack.Length == 0;
        view.fiveRandomButton.Object.Need<Text>("time").Text = lack;
    }

    private void StartChase(INotification told)
    {
        viewdata = (CatTreasureViewData)told.Body!;
        var drawn = viewdata.resultList.ConvertAll(prize => prize.place);
        SetDrawing(true);
        ShowMoney();
        view.CatTreasure.Play(Untaken.Union(drawn), drawn, Skip);
    }
}
