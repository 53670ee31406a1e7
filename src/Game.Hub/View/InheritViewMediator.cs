using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using Modules;
using QVFW;
using static KVX.Rule.RedDot;
using Channel = ChannelIF.Channel;

namespace Davo3VScene;

/// <summary>
/// Base of the mediators that run the hub's interface together. The first one makes what they share, and the first one that is removed ends
/// it.
/// </summary>
public abstract partial class InheritViewMediator : Zodizi.BaseMediator<MainView>
{
    private static readonly PerWorld<Tools?> shared = new(() => null);

    // Boxed only once, as they are sent each second and would otherwise make garbage.
    private static readonly object[] watchedDots =
        [DesktopPlace.CatLuck, DesktopPlace.VIPCard, DesktopPlace.PublicWelfare, DesktopPlace.EmployeeDesign];

    /// <summary>Forms that put prizes into the bag before they show them. The counters wait until they are closed.</summary>
    private static readonly string[] lotteries =
        [Define.UI.FruitMachineDialog, Define.UI.CatTreasureDialog, Define.UI.TreviFountainDialog, Define.UI.LuckyBoxDetailDialog];

    private static UIManager Forms => UIManager.GetInstance();
    private static IHall Hall => IHall.Instance;
    private IncomeDataProxy Income => Facade.InstanceProxy<IncomeDataProxy>();

    protected static ICatDirector? actionScript => MainView.sceneViewHolder.ground?.Get<ICatDirector>();

    protected static ShopInfoTool? mShopInfoTool => shared.Value?.ShopInfo;

    protected static TaskInfoTool? mTaskInfoTool => shared.Value?.TaskInfo;

    protected static CenterRowTool? mCenterRowTool => shared.Value?.CenterRow;

    private static bool IsLotteryOpen => Array.Exists(lotteries, Forms.HasUI);

    /// <summary>Whether the counters would tell what a lottery is still going to show.</summary>
    private static bool IsDrawShown => Array.Exists(lotteries, name =>
        Forms.GetForm(name) is not (null or IShowsDraws { IsDrawing: false }));

    protected MainView.ViewHolder Ui => view!.viewHolder;

    protected YardFoodTool? Basin => view!.groundTool?.Basin;

    public override void OnRegister()
    {
        base.OnRegister();
        if (shared.Value != null)
            return;

        shared.Value = new Tools(new ShopInfoTool(view!), new TaskInfoTool(view!), new CenterRowTool(view!), new TimerTool());
        shared.Value.Timer.OnTick(OnSecondTick);
        shared.Value.Timer.StartTimer(0, thisUpdate: false);
    }

    /// <summary>
    /// Looks at all red dots, too, as most of them depend on the clock, on money or on the bag. Code that changes one of these needn't know
    /// which dots it lights.
    /// </summary>
    private void OnSecondTick(int time)
    {
        foreach (object place in watchedDots)
            Broadcast.Send(RedDot.Refresh, place);

        UpdateReddot();
        ShowAdGift(Income.GetAdRemainTime());
        mTaskInfoTool?.ShowMissingGold();
        mCenterRowTool?.OnTimerRefresh();

        if (shared.Value is { IsMoneyWaiting: true } tools && !IsDrawShown)
            CatchUp(tools);
    }

    /// <summary>Shows the prizes of a lottery on the counters, once it has shown them itself.</summary>
    private static void CatchUp(Tools tools)
    {
        tools.IsMoneyWaiting = false;
        tools.IsCatchingUp = true;
        ProxyCollection.bagProxy.UpdateMoney();
        tools.IsCatchingUp = false;
    }

    private void ShowAdGift(long seconds)
    {
        Ui.house.btnAdGift.Object.ActiveSelf = seconds >= 0;
        if (seconds >= 0)
            Ui.house.txtAdGiftTime.Text = TimeTexts.Clock(seconds);
    }

    public override void OnRemove()
    {
        base.OnRemove();
        shared.Value?.Timer.StopTimer();
        shared.Value = null;
    }

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [ProConst.Notify.Notify_UpdateMoney] = told => OnMoneyChanged(TypeOf(told)),
        [ProConst.Notify.Notify_UpdateMoneyText] = told => ShowMoney(TypeOf(told), (long)told.Body!),
        [ProConst.Notify.Notify_UpdateShopInfo] = _ => mShopInfoTool?.UpdateInfo(),
        [ProConst.Notify.Notify_UpdateCat] = _ => actionScript?.FollowOwned(),
        [BagProxy.CustomersChanged] = _ => MainView.sceneViewHolder.cafe?.AddNewRegulars(),
        [Dialog3D.Define.Notify.EmployeeDesign_Update] = _ => MainView.sceneViewHolder.cafe?.ReloadClerk(),
        [ProConst.Notify.Notify_UpdateTaskTip] = _ =>
        {
            mShopInfoTool?.UpdateInfo();
            mTaskInfoTool?.UpdateInfo();
            RefreshReddots(DesktopPlace.ShopInfo, DesktopPlace.DailyTask, DesktopPlace.Open7Day);
        },
        [ProConst.Notify.Notify_UpdateReddot] = _ => UpdateReddot(),
        [ProConst.Notify.Notify_UpdateMaterialReddot] = _ => RefreshReddots(
            DesktopPlace.Pan, DesktopPlace.Fishing, DesktopPlace.PlantBox, DesktopPlace.EmployeeDesign, DesktopPlace.FoodDesign),
        [ProConst.Notify.Notify_UnlockFoodMenu] = _ => RefreshReddot(DesktopPlace.FoodDesign),
        [ProConst.Notify.Notify_UpdateFoodMenu] = _ => RefreshReddot(DesktopPlace.FoodDesign),
        [ProConst.Notify.Notify_UpdateReddot_Building] = _ => RefreshReddots(DesktopPlace.Pan, DesktopPlace.Fishing, DesktopPlace.PlantBox),
        [ProConst.Notify.Notify_UpdateBasin] = _ => Basin?.SwitchBasinBox(),
        [ProConst.Notify.Notify_UpdateBasinFood] = _ => Basin?.UpdateBasinFood(),
        [ProConst.Notify.Notify_UpdateEntranceLevel] = _ => RefreshReddot(DesktopPlace.LevelBox),
        [ProConst.Notify.Notify_UpdatePurchase] = _ => RefreshReddot(DesktopPlace.Purchase),
        [ProConst.Notify.Notify_UpdateFunctionState] = _ => CheckOpenFunction(),
    };

    private static MoneyType TypeOf(INotification told) => (MoneyType)Cell.Number(told.Type ?? "");

    private void OnMoneyChanged(MoneyType type)
    {
        RefreshReddots(DesktopPlace.ShopInfo, DesktopPlace.Purchase);
        if (type == MoneyType.Gold)
        {
            mShopInfoTool?.ShowWhetherReady();
            mTaskInfoTool?.ShowMissingGold();
        }

        if (type is MoneyType.Gold or MoneyType.Heart)
            RefreshReddot(DesktopPlace.CatDesign);
        if (type == MoneyType.Diamond)
            RefreshReddot(DesktopPlace.Consumption);
    }

    /// <summary>Lets a counter run up or down to a new amount. The first amount is shown at once.</summary>
    private void ShowMoney(MoneyType type, long amount)
    {
        if (shared.Value is not { LastMoney: var last } tools)
            return;

        // A draw fills the bag before its show begins.
        if (IsLotteryOpen && !tools.IsCatchingUp)
        {
            tools.IsMoneyWaiting = true;
            return;
        }

        if (last.TryGetValue(type, out long before) && before != amount)
        {
            CountMoney(type, before, amount);
            return;
        }

        UpdateMoneyText(type, Dialog3D.MoneyCostOutput.ToText(amount));
        last[type] = amount;
    }

    /// <summary>Lets a counter run to an amount, from which it starts the next time.</summary>
    protected void CountMoney(MoneyType type, long from, long to)
    {
        CounterOf(type)?.Object.GetOrAdd<TextAni>().PlayAni(from, to);
        shared.Value?.LastMoney[type] = to;
    }

    /// <summary>Lets a counter run up to an amount after a gain. It never counts down.</summary>
    protected void CountUpTo(MoneyType type, long to)
    {
        long shown = shared.Value?.LastMoney.GetValueOrDefault(type, to) ?? to;
        if (shown < to)
            CountMoney(type, shown, to);
    }

    /// <summary>Writes an amount on its counter. Does nothing for money that has no counter.</summary>
    public void UpdateMoneyText(MoneyType moneyType, string moneyCount) => CounterOf(moneyType)?.Text = moneyCount;

    private Text? CounterOf(MoneyType type) => ButtonOf(type)?.Object.Find("Text")?.Get<Text>();

    protected Button? ButtonOf(MoneyType type) => type switch
    {
        MoneyType.Diamond => Ui.btnMoney_stone,
        MoneyType.SmallDriedFish => Ui.btnMoney_smallDriedFish,
        MoneyType.SilverDriedFish => Ui.btnMoney_silverDriedFish,
        MoneyType.GoldenDriedFish => Ui.btnMoney_goldenDriedFish,
        MoneyType.Redemptionticket => Ui.btnMoney_redemptionticket,
        MoneyType.Gold => Ui.btnMoney_goldCoin,
        MoneyType.Heart => Ui.btnMoney_heart,
        _ => null,
    };

    public void OnInheritBroadcast(int what, object? obj)
    {
        switch (what)
        {
            case ShopUnlock.ShopChanged:
                CheckOpenFunction();
                mShopInfoTool?.UpdateInfo();
                mTaskInfoTool?.UpdateInfo();
                UpdateReddot();
                break;
            case RedDot.Hide when obj is DesktopPlace place:
                ShowReddot(place, false);
                break;
            case RedDot.Refresh when obj is DesktopPlace place:
                RefreshReddot(place);
                break;
            case Dialog3D.DialogBroadcast.DialogClosed when obj is Define.UI.ShopUpgradeDialog:
                mShopInfoTool?.ShowAnimPanel(true);
                break;
            case Dialog3D.DialogBroadcast.DialogClosed when obj is Dialog3D.Define.UIName.Task:
                mTaskInfoTool?.ShowAnimPanel(true);
                break;
        }
    }

    /// <summary>Handles the back key. The hub stays open in any case, and so keeps the key.</summary>
    public override bool OnSystemAction(int action, object? obj)
    {
        bool isBack = action == (int)Broadcast.Action.Input_Escape;
        if (isBack && !Forms.HasUI(Define.UI.ShopScoreRewardDialog) && !TryLeaveMode())
            LeaveHub();

        return false;
    }

    /// <summary>
    /// Closes a drawer, ends the placing of furniture or toys, or leads back from the street. Returns false in the cafe and the yard.
    /// </summary>
    private bool TryLeaveMode() =>
        TryCloseDrawers()
        || Facade.RetrieveMediator<HouseMediator>()?.LeavePutting() == true
        || Facade.RetrieveMediator<YardMediator>()?.LeavePlacing() == true
        || Facade.RetrieveMediator<SwitchShopMediator>()?.LeaveStreet() == true;

    private bool TryCloseDrawers()
    {
        bool wasOpen = Array.Exists(Ui.drawers, drawer => drawer.IsOpen);
        Array.ForEach(Ui.drawers, drawer => drawer.Close());
        return wasOpen;
    }

    /// <summary>Leads a player who came from the hall's house back there, and asks all others whether to leave the game.</summary>
    private static void LeaveHub()
    {
        if (Hall.IsPlayerFromHouse)
            YardMediator.OnClick_Back();
        // These stores ask the player themselves.
        else if (SysConfig.SysChannel is Channel.Store5 or Channel.Store6 or Channel.Store7 or Channel.Store11)
            SysConfig.Jc_Help.QuitGame();
        else
            KVX.Rule.Base.PopupQuitMessage(Awaited.Farewell());
    }

    public static void AddClickListener(Button? button, Action click, string sound = "") =>
        SelfFunction.AddClickListener(button, click, sound);

    /// <summary>Begins a new period of earnings, as the player is back in the hub.</summary>
    public static void CheckHangupDialog(CalculateIncome.UpdateIncomeMode mode) => HungupIncome.CheckHangup2(mode);

    private sealed record Tools(ShopInfoTool ShopInfo, TaskInfoTool TaskInfo, CenterRowTool CenterRow, TimerTool Timer)
    {
        /// <summary>The amounts that the counters show.</summary>
        public Dictionary<MoneyType, long> LastMoney { get; } = [];

        /// <summary>Whether an amount has changed that the counters don't show yet.</summary>
        public bool IsMoneyWaiting { get; set; }

        /// <summary>Whether the counters are being told what they have waited for.</summary>
        public bool IsCatchingUp { get; set; }
    }
}
