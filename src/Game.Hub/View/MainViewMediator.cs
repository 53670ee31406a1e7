using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Modules;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// Runs the common part of the hub's interface, lets money fly into its counters, and leads the player to other features.
/// </summary>
public sealed partial class MainViewMediator : InheritViewMediator
{
    private const float CountingTime = 1.2f;

    /// <summary>For so many seconds the letters lie open and hop after a cat has named them.</summary>
    private const float LetterTime = 14;

    /// <summary>The money that is still flying to each counter.</summary>
    private readonly Dictionary<MoneyType, long> flying = [];

    private SwitchShopTool switchShopTool = null!;

    private static TimerManager2 Timers => TimerManager2.Instance;
    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static IHall Hall => IHall.Instance;
    private static YardProxy Yard => ProxyCollection.yardProxy;
    private static ResqusetTool Server => ResqusetTool.Instance;
    private GuildMatchProxy GuildMatch => Facade.InstanceProxy<GuildMatchProxy>();
    private RmbGiftProxy RmbGift => Facade.InstanceProxy<RmbGiftProxy>();
    private static UIManager Forms => UIManager.GetInstance();

    public enum MsgKey { Message, FlyMoney, StartBasinTimer, SwitchShop, ClickShop, PullOutBox }

    public override void OnRegister()
    {
        base.OnRegister();
        redirections = ListRedirections();
        SendDisposableCommand<InitUICommand>();
        CheckRmbGift();
        InitClickEvent();
        ShowWayToHall();
        ShowCafe();
        OpenShop();
        Server.RequestOpenPage(Define.UI.Yard_House, true);
        Timers.OnAppShow += OnAppShow;
        Timers.OnAppHide += OnAppHide;
        ShowGuildMatch();
        SceneNews.ReturnStake();
        ReturnTicket();
        AskForPresents();
        Daylight.Show(MainView.sceneViewHolder);
        GrownScenery.Show(MainView.sceneViewHolder.zodizi, isNew: false);
    }

    /// <summary>Gives the ticket back of a small game during whose replay the program ended.</summary>
    private static void ReturnTicket()
    {
        if (MiniGames.Tickets.ReturnStake() is > 0 and var tickets)
            ShowTipCommand.Show($"上一局没玩完，{tickets}个游戏币还给你了");
    }

    /// <summary>Shows the button that leads back to the hall's house, for a player who came from there.</summary>
    private void ShowWayToHall()
    {
        Ui.btnHallHouse.Object.ActiveSelf = Hall.IsPlayerFromHouse;
        Ui.btnHallHouse.Object.GetOrAdd<WorksInGuide>();
        AddClickListener(Ui.btnHallHouse, YardMediator.OnClick_Back);
    }

    /// <summary>Begins with the cafe's buttons, as the yard and the street have their own.</summary>
    private void ShowCafe()
    {
        Ui.yard.root.ActiveSelf = false;
        Ui.house.root.ActiveSelf = true;
        view!.ShowBottomButton_House(true);
        view.SwitchButtonState_FurnitureOk(true);
        view.ShowSwitchCamera(false);
    }

    /// <summary>Fills the shop in which the player was last, and points the camera at it.</summary>
    private void OpenShop()
    {
        var shop = Yard.data.shopType;
        switchShopTool = new SwitchShopTool(view!);
        switchShopTool.ShowShop(shop);
        KVX.MessageCenter.SendMessage<DragCameraScript>(
            DragCameraScript.MsgKey.ToHouse, shop == ShopType.Cold ? DragCameraScript.ColdOpeningX : DragCameraScript.OpeningX);
        MainView.sceneViewHolder.cafe?.InitStore();
    }

    /// <summary>Marks the offers of the login as seen, once the hub is open.</summary>
    public void CheckRmbGift()
    {
        if (RmbGift.data.isFromLogon)
        {
            RmbGift.data.isFromLogon = false;
            RmbGift.Save();
        }
    }

    /// <summary>The guild's button carries a mark while a match runs, until the day's free plays are used up.</summary>
    private void ShowGuildMatch()
    {
        var mark = MainView.FindReddot_Icon_Activity(Ui.btnUnion);
        GuildMatch.FinishCutPlay();
        GuildMatch.GetGuildActives(begin => mark.Alive()?.ActiveSelf = begin > 1 && GuildMatch.HasFreePlay);
    }

    /// <summary>The guild's button has a dot while a neighbour's present waits in the chat.</summary>
    private void AskForPresents()
    {
        if (!ShopUnlock.IsEntrancenOpened(UnlockEntranceType.Union))
            return;

        Facade.InstanceProxy<GuildProxy>().FindGuildRedPoint(waits =>
        {
            RedDot.reddotDic[RedDot.DesktopPlace.Union] = waits;
            KVX.Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.Union);
        });
    }

    public override void OnRemove()
    {
        Timers.OnAppShow -= OnAppShow;
        Timers.OnAppHide -= OnAppHide;
        base.OnRemove();
    }

    /// <summary>Called when the player comes back from another window.</summary>
    private void OnAppShow()
    {
        if (view!.IsPlacing)
            return;

        CheckHangupDialog(CalculateIncome.UpdateIncomeMode.MinimizeBack);
        Basin?.StartConsumeTimer();
    }

    private void OnAppHide() => Basin?.StopConsumeTimer();

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what)
        {
            case MsgKey.FlyMoney when obj is FlyMoneyInfo flight:
                FlyMoney(flight);
                break;
            case MsgKey.StartBasinTimer when obj is true:
                Basin?.StartConsumeTimer();
                break;
            case MsgKey.StartBasinTimer:
                Basin?.StopConsumeTimer();
                break;
            case MsgKey.SwitchShop:
                ShowStreet(true);
                break;
            case MsgKey.ClickShop:
                Ui.switchUI.guideObj.ActiveSelf = false;
                if (obj is ShopType shop)
                    switchShopTool.SwitchShop(shop);

                ShowStreet(false);
                break;
            case MsgKey.PullOutBox:
                ShowLetter();
                break;
        }
    }

    /// <summary>
    /// Pulls out the box in which the letters lie, and lets them hop, as they are one of many things there. The box goes back by itself
    /// unless the player has moved it meanwhile.
    /// </summary>
    private void ShowLetter()
    {
        bool wasOut = IsBoxOut;
        if (!wasOut)
            PullBox();

        var hopping = Ui.btnMail.Object.GetBelow<Timeline>()!;
        hopping.AtEnd = TimelineEnd.Loop;
        hopping.Replay();
        int pulls = BoxPulls;
        hopping.After(LetterTime, () =>
        {
            hopping.AtEnd = TimelineEnd.Hold;
            if (!wasOut && pulls == BoxPulls)
                PullBox();
        });
    }

    private void ShowStreet(bool show)
    {
        view!.ShowSwitchCamera(show);
        KVX.MessageCenter.SendMessage<SwitchShopMediator>(SwitchShopMediator.MsgKey.ShowUIPanel, show);
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (what == DialogBroadcast.Redirect && obj is RedirectInfo info)
        {
            RedirectTask(info);
        }
        else if (what == DialogBroadcast.ShowSceneCamera && obj is bool show)
        {
            MainView.sceneViewHolder.camera3D?.Object.ActiveSelf = show;
        }
        else if (what == DialogBroadcast.HourBegan)
        {
            ShowGuildMatch();
            Daylight.Show(MainView.sceneViewHolder);
        }
        else if (what == DialogBroadcast.DialogClosed && obj is Dialog3D.Define.UIName.ShopUnlock)
        {
            // Only now does the player see the cafe again.
            GrownScenery.Show(MainView.sceneViewHolder.zodizi, isNew: true);
        }
    }

    private void FlyMoney(FlyMoneyInfo flight)
    {
        var type = flight.money.type;
        if (!Flies(type))
            return;

        flying[type] = flying.GetValueOrDefault(type) + flight.money.num;
        if (type != MoneyType.SmallDriedFish && ButtonOf(type)!.Object.Find("Image") is { } target)
            AnimationUtil.FlyNum(Forms.PopUpTrans, flight, target.Position);

        // A hub that a small game hides stops its own routines, and the gain would count as still flying for ever.
        KVX.VantorFunction.Instance.Run(CountUp(view!, type, flight.money.num));
    }

    public static bool Flies(MoneyType type) => type is MoneyType.Diamond or MoneyType.SmallDriedFish or MoneyType.Gold or MoneyType.Heart;

    /// <summary>
    /// Counts up after a gain has landed. The counter is shown meanwhile, even if it belongs to the other one of cafe and yard.
    /// </summary>
    private IEnumerator CountUp(MainView hub, MoneyType type, long gain)
    {
        hub.ShowMoney(ofCafe: type != MoneyType.SmallDriedFish);
        yield return Wait.Seconds(flymoney.ArrivalTime);
        if (hub.IsDestroyed)
            yield break;

        flying[type] -= gain;

        // Several gains may land at once, and their swellings would add up.
        if (ButtonOf(type)?.Object.Find("Image") is { } counted && !counted.World.Tweens.IsRunning(counted))
            AnimationUtil.Swell(counted, by: 0.35f);

        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Money_Arrives);

        // Gains that are still flying are in the bag already, but not yet on the counter.
        CountUpTo(type, Bag.GetMoney(type) - flying[type]);
        if (type == MoneyType.Gold && hub.IsAtHome)
            Davo3V4GuideCommand.CheckWhetherTableCanBePaid();

        yield return Wait.Seconds(CountingTime);
        if (!hub.IsDestroyed)
            hub.ShowMoney(ofCafe: !hub.viewHolder.yard.root.ActiveSelf);
    }
}
