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
/// Base of the mediators that run the hub's interface together: <see cref="HouseMediator"/> for the cafe, <see cref="YardMediator"/>,
/// <see cref="SwitchShopMediator"/> for the street, and <see cref="MainViewMediator"/> for what these have in common.
/// <see cref="MainView"/> registers all four when the hub opens, and removes all four when it closes. The buttons stand in the part
/// "Entrances", their red dots in "Dots".
/// </summary>
public abstract partial class InheritViewMediator : Zodizi.BaseMediator<MainView>
{
    /// <summary>
    /// The panels that the four mediators share; null while the hub is closed. The first mediator that is registered makes them. The first
    /// one that is removed ends them, as the others go with it.
    /// </summary>
    private static readonly PerWorld<Panels?> shared = new(() => null);

    // Open pages show these, too, and hear of them each second. Boxed only once, as that would otherwise make garbage.
    private static readonly object[] watchedDots =
        [DesktopPlace.CatLuck, DesktopPlace.VIPCard, DesktopPlace.PublicWelfare, DesktopPlace.EmployeeDesign];

    private static UIManager Forms => UIManager.GetInstance();
    private static IHall Hall => IHall.Instance;
    private IncomeDataProxy Income => Facade.InstanceProxy<IncomeDataProxy>();

    /// <summary>Directs the cats.</summary>
    protected static ICatDirector? actionScript => MainView.sceneViewHolder.ground?.Get<ICatDirector>();

    protected static ShopInfoTool? mShopInfoTool => shared.Value?.ShopInfo;

    protected static TaskInfoTool? mTaskInfoTool => shared.Value?.TaskInfo;

    protected static CenterRowTool? mCenterRowTool => shared.Value?.CenterRow;

    private protected static MoneyCounters? Counters => shared.Value?.Counters;

    protected MainView.ViewHolder Ui => view!.viewHolder;

    /// <summary>The cats' bowls in the yard.</summary>
    protected YardFoodTool? Basin => view!.groundTool?.Basin;

    public override void OnRegister()
    {
        base.OnRegister();
        bool isFirst = shared.Value == null;
        if (!isFirst)
            return;

        var timer = new TimerTool();
        shared.Value = new Panels(
            new ShopInfoTool(view!), new TaskInfoTool(view!), new CenterRowTool(view!), new MoneyCounters(view!), timer);
        timer.OnTick(OnSecondTick);
        timer.StartTimer(0, thisUpdate: false);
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
        Counters?.CatchUp();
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

    /// <summary>
    /// What follows when something has changed in the game. <see cref="MainViewMediator"/> answers with this list. The other three replace
    /// it by short ones of their own, so that each line here is done only once.
    /// </summary>
    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [ProConst.Notify.Notify_UpdateMoney] = told => OnMoneyChanged(TypeOf(told)),
        [ProConst.Notify.Notify_UpdateMoneyText] = told => Counters?.Show(TypeOf(told), (long)told.Body!),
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

    /// <summary>
    /// Answers broadcasts. <see cref="HouseMediator"/> and <see cref="SwitchShopMediator"/> both pass theirs on to this. Each is answered
    /// twice then, which does no harm: an answer only brings the interface up to date.
    /// </summary>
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
            KVX.Rule.Base.PopupQuitMessage();
    }

    public static void AddClickListener(Button? button, Action click, string sound = "") =>
        SelfFunction.AddClickListener(button, click, sound);

    private sealed record Panels(
        ShopInfoTool ShopInfo, TaskInfoTool TaskInfo, CenterRowTool CenterRow, MoneyCounters Counters, TimerTool Timer);
}
