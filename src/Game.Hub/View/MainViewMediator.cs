using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Modules;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// Opens the hub's interface in the shop where the player was last, and answers what the rest of the game asks of it: to count a gain, to
/// lead the player somewhere, or to show the street. <see cref="InheritViewMediator"/> has the buttons and red dots, the money's counters,
/// the cats' bowls and the box with the rarer buttons.
/// </summary>
public sealed class MainViewMediator : InheritViewMediator
{
    /// <summary>For so many seconds the letters lie open and hop after a cat has named them.</summary>
    private const float LetterTime = 14;

    private SwitchShopTool switchShopTool = null!;
    private Redirections redirections = null!;

    private static TimerManager2 Timers => TimerManager2.Instance;
    private static IHall Hall => IHall.Instance;
    private GuildMatchProxy GuildMatch => Facade.InstanceProxy<GuildMatchProxy>();
    private RmbGiftProxy RmbGift => Facade.InstanceProxy<RmbGiftProxy>();

    public enum MsgKey
    {
        Message, // nothing answers this
        FlyMoney, // a gain flies to its counter
        StartBasinTimer, // with true the cats eat from their bowls as time goes by, with false they stop
        SwitchShop, // shows the street, where the player chooses a shop
        ClickShop, // enters the shop that comes with the message, and leaves the street
        PullOutBox, // shows where the letters lie
    }

    public override void OnRegister()
    {
        base.OnRegister();
        switchShopTool = new SwitchShopTool(view!);
        redirections = new Redirections(this, switchShopTool);
        Timers.OnAppShow += OnAppShow;
        Timers.OnAppHide += OnAppHide;

        // The interface.
        SendDisposableCommand<InitUICommand>();
        CheckRmbGift();
        InitClickEvent();
        ShowWayToHall();
        ShowCafe();

        // The world behind it.
        OpenShop();
        Daylight.Show(MainView.sceneViewHolder);
        GrownScenery.Show(MainView.sceneViewHolder.zodizi, isNew: false);
        ResqusetTool.Instance.RequestOpenPage(Define.UI.Yard_House, true);

        // The answers of the server light the dots of the guild later.
        ShowGuildMatch();
        AskForPresents();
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
        var shop = ProxyCollection.yardProxy.data.shopType;
        switchShopTool.ShowShop(shop);
        KVX.MessageCenter.SendMessage<DragCameraScript>(
            DragCameraScript.MsgKey.ToHouse, shop == ShopType.Cold ? DragCameraScript.ColdOpeningX : DragCameraScript.OpeningX);
        MainView.sceneViewHolder.cafe?.InitStore();
    }

    /// <summary>The guild's button carries a mark for a match, also while its result can be seen.</summary>
    private void ShowGuildMatch()
    {
        var mark = MainView.FindReddot_Icon_Activity(Ui.btnUnion);
        GuildMatch.HandInEarlier();
        GuildMatch.GetGuildActives(startTime =>
        {
            // The server sends 1 when no match is announced. 0 stands for no answer.
            mark.Alive()?.ActiveSelf = startTime > 1;
        });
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

    /// <summary>The player comes back from another window. What the cafe has earned meanwhile is counted anew from here on.</summary>
    private void OnAppShow()
    {
        if (view!.IsPlacing)
            return;

        HungupIncome.CheckHangup2(CalculateIncome.UpdateIncomeMode.MinimizeBack);
        Basin?.StartConsumeTimer();
    }

    private void OnAppHide() => Basin?.StopConsumeTimer();

    public override void OnMessage(int what, object? obj)
    {
        switch ((MsgKey)what)
        {
            case MsgKey.FlyMoney when obj is FlyMoneyInfo flight:
                Counters?.FlyIn(flight);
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

    /// <summary>Shows the street, where the player chooses a shop, or leads back from it.</summary>
    private void ShowStreet(bool show)
    {
        view!.ShowSwitchCamera(show);
        KVX.MessageCenter.SendMessage<SwitchShopMediator>(SwitchShopMediator.MsgKey.ShowUIPanel, show);
    }

    /// <summary>
    /// Pulls out the box at the edge of the screen in which the letters lie, and lets them hop, as they are one of many things there. The
    /// box goes back by itself unless the player has moved it meanwhile.
    /// </summary>
    private void ShowLetter()
    {
        bool wasOut = IsBoxOut;
        if (!wasOut)
            PullBox();

        var hopping = Ui.btnMail.Object.GetBelow<Timeline>()!;
        hopping.AtEnd = TimelineEnd.Loop;
        hopping.Replay();
        int pullsUntilNow = BoxPulls;
        hopping.After(LetterTime, () =>
        {
            hopping.AtEnd = TimelineEnd.Hold;
            bool isUntouched = BoxPulls == pullsUntilNow;
            if (!wasOut && isUntouched)
                PullBox(); // pushes it back, as it is out
        });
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

    private void RedirectTask(RedirectInfo info)
    {
        // The money stays in sight while furniture is placed, and the shops behind it lead on to anywhere.
        if (Ui.house.putting.ActiveSelf)
            IHub.Instance.EndPutting();

        redirections.Follow(info);
    }
}

/// <summary>Fills the interface of a hub that has just opened.</summary>
public sealed class InitUICommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        ProxyCollection.bagProxy.UpdateMoney();
        SendNotification(ProConst.Notify.Notify_UpdateShopInfo);
        SendNotification(ProConst.Notify.Notify_UpdateReddot);
        SendNotification(ProConst.Notify.Notify_UpdateTaskTip);
        SendNotification(ProConst.Notify.Notify_UpdateFunctionState);
    }
}
