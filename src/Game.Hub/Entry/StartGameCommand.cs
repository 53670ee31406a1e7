using System.Collections;
using ChannelIF;
using CookingScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using LoginScene;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// Opens the hub each time that the player enters it: after the start of the game, and from every other scene. It brings the records up to
/// date, shows the interface, and then opens one popup after another with what is new.
/// </summary>
public sealed partial class StartGameCommand : LoggedCommand
{
    private const string Scene = "Davo3V";

    private const int LastDayOfCalendar = 29;

    private readonly PopupQueue popups = new();

    /// <summary>Whether the player has just started the game and signed in, and doesn't come from another scene.</summary>
    private bool isFromStart;

    private static UIManager Forms => UIManager.GetInstance();
    private CookingProxy Cooking => Facade.InstanceProxy<CookingProxy>();

    protected override void Run(INotification notification)
    {
        if (SysConfig.SysLanguage == Language.None)
        {
            SysConfig.SysLanguage = Language.zh_CN;
            QVFW.Log.ShowDebugLog("ChannelIF.Language.None", DebugLevel.Error, GetType());
        }

        GlobalAudioManager.Instance.PlayMusic();
        if (Logon.isFromLogon)
        {
            DoStart(OtherDelayCheck);
            return;
        }

        // Without a login nobody has asked the server for anything yet. What depends on its time is checked when the answer comes.
        if (ProxyCollection.yardProxy.data == null)
            Logon.LoadResource();

        VantorFunction.Instance.Run(FetchNews());
        ResqusetTool.Instance.SyncServerTime(_ => OtherDelayCheck(), showWaitingDlg: false);
        DoStart(null);
    }

    /// <summary>Fetches the offers and activities that a login would have brought.</summary>
    private static IEnumerator FetchNews()
    {
        var requests = new FollowUpRequests();
        yield return requests.FetchShop();
        yield return requests.FetchActivities();
    }

    /// <summary>Checks what begins or ends at a time of the server.</summary>
    private static void OtherDelayCheck()
    {
        ProxyCollection.yardProxy.CheckCoinFundTime();
        TreviFountainRule.ActivityIsOpen(); // its rounds count from the first day on which it is open
        PaidGifts.StartLimitGift();
    }

    /// <param name="pOtherCheck">What else to check before the interface is shown; null when that follows later.</param>
    private void DoStart(Action? pOtherCheck)
    {
        bool isFirstInGame = TimerManager2.Instance.isFirstInGame; // false from the second time on that it is asked
        isFromStart = isFirstInGame && Logon.isFromLogon;

        // What has come while the player was away. Each check queues a popup if there is something to tell. They open in the order of
        // PopupDialogOrder, whichever was queued first.
        Pay.CheckAllOrderComplete();
        CheckNotices();
        CheckEarnings(isFirstInGame);
        CheckSignIn();
        CheckGiftTip();

        // What begins with a new day.
        KVX.Rule.Task.CheckDailyTaskTime();
        Facade.InstanceProxy<OpenActivityProxy>().CheckFirstTime();

        // What other scenes have left for the hub.
        CheckData_Redirect();
        CheckData_SmallGame();
        CheckData_OtherScene();
        pOtherCheck?.Invoke();

        ShowInterface();

        // Runs on the object that outlives the scene, so that no object of the scene can end it early.
        VantorFunction.Instance.Run(WaitLogic());
    }

    private void CheckNotices()
    {
        if (Certification.CheckOnlyData(Certification.CheckPoint.Scene) is { } notice)
            popups.Add(PopupDialogOrder.AntiAddiction, nameof(PopuMessageUIForm), notice);

        if (ProxyCollection.orderProxy.CheckMakeupOrder().Count > 0)
        {
            var news = KVX.Rule.Base.PopupMessage(
                "上次退出游戏发放物品失败的订单，物品已补发成功，请核实。如有疑问，可联系客服解决。", null, "", autopopup: false);
            news.IsGoodNews = true;
            popups.Add(PopupDialogOrder.MakeupOrderComplete, nameof(PopuMessageUIForm), news);
        }

        if (ProxyCollection.userProxy.data.changeNameTimestamp.Length == 0)
            popups.Add(PopupDialogOrder.SetNickName, Dialog3D.Define.UIName.ChangeNickName);
    }

    /// <summary>Shows what the cafe has earned without the player.</summary>
    private void CheckEarnings(bool isFirstInGame)
    {
        HungupIncome.CheckHangup2(isFirstInGame
            ? CalculateIncome.UpdateIncomeMode.StartGame : CalculateIncome.UpdateIncomeMode.SwitchSence);
        if (HangupCommand2.HasEarnings)
            popups.Add(PopupDialogOrder.Hangup, Dialog3D.Define.UIName.Hangup);
    }

    /// <summary>Shows the calendar on each new day until its last day is taken.</summary>
    private void CheckSignIn()
    {
        Log.Info("--CheckSignIn--");
        var calendar = Facade.InstanceProxy<OwnedSignInDataProxy>().data;
        if (CheckDot.IsNewSignInDay(calendar) && calendar.statusList[LastDayOfCalendar] == 0)
        {
            CheckDot.CountSignInDay();
            popups.Add(PopupDialogOrder.SignIn, Define.UI.SignInDialog);
        }
    }

    /// <summary>Suggests a gift when the player comes to the hub for the first time since the game was started.</summary>
    private void CheckGiftTip()
    {
        if (!Definition.Global.g_giftTip_firstInGame)
            return;

        Definition.Global.g_giftTip_firstInGame = false;

        if (RMB.CheckGiftTip(GiftTipPlace.FirstInGame, isDelay: true) is { id.Length: > 0 } tip && PaidGifts.Find(tip) != null)
            popups.Add(PopupDialogOrder.GiftTip, "GiftTipDialog", new GiftTipInput { tipSourceData = tip });
    }

    /// <summary>Opens what another scene has asked for.</summary>
    private void CheckData_Redirect()
    {
        Log.Info("--CheckData_Redirect--");
        var redirect = Facade.InstanceProxy<RedirectTempProxy>();
        var asked = redirect.data;
        if (asked.inputTimestamp.Length == 0)
            return;

        var (order, form, data) = asked.redirectType switch
        {
            RedirectType.ShopUpgrade => (PopupDialogOrder.ShopUpgrade, Define.UI.ShopUpgradeDialog, (object?)null),
            RedirectType.CatDesign => (PopupDialogOrder.CatDesign, Dialog3D.Define.UIName.CatDesign, null),
            RedirectType.MenuDesign or RedirectType.MenuDevelop =>
                (PopupDialogOrder.MenuDesign, Dialog3D.Define.UIName.MenuDesign2, null),
            RedirectType.GoodsShop => (PopupDialogOrder.GoodsShop, Define.UI.GoodsShopDialog, 1),
            RedirectType.CatDetail =>
                (PopupDialogOrder.CatDetail, Define.UI.CatDetailDialog, new CatDetailInputData { catId = asked.param }),
            RedirectType.ZodiziDetail =>
                (PopupDialogOrder.FoodDetail, Define.UI.FoodDetailDialog, new FoodDetailInputData { foodId = asked.param }),
            RedirectType.FruitMachine => (PopupDialogOrder.FruitMachine, Define.UI.FruitMachineDialog, null),
            RedirectType.Exchange => (PopupDialogOrder.Exchange, Define.UI.ExchangeDialog, null),
            RedirectType.RmbGift => (PopupDialogOrder.RmbGift, "RmbGiftDialog3", RMBShopType.RmbGift),
            _ => (PopupDialogOrder.None, "", null),
        };
        if (order != PopupDialogOrder.None)
            popups.Add(order, form, data);

        redirect.Clear();
    }

    /// <summary>Leads back to the list of small games, from which the player has gone to one.</summary>
    private void CheckData_SmallGame()
    {
        Log.Info("--CheckData_SmallGame--");
        var game = Facade.InstanceProxy<GameTempProxy>().data;
        if (game is { inputTimestamp.Length: > 0, gameState: GameState.Over_Normal or GameState.Over_Back })
            popups.Add(PopupDialogOrder.GameList, Define.UI.GameDialog);
    }

    /// <summary>Takes the dish that the player has been cooking, and leads back to the dialog that had asked for it.</summary>
    private void CheckData_OtherScene()
    {
        Log.Info("--CheckData_OtherScene--");
        var run = Cooking.data;
        if (run.cookTimestamp.Length == 0)
            return;

        bool isWon = run.IsWon();
        bool isOver = run.gameState is GameState.Over_Normal or GameState.Over_Back;

        // Before the dish is booked. If that failed, each start would book it again.
        Cooking.Clear();
        if (isWon)
            CookedDish.Deliver(run);

        if (isOver)
        {
            switch (run.type)
            {
                case CookingType.FoodDevelop:
                    var house = ProxyCollection.foodSourceProxy.GetData(run.foodId)?.shopType;
                    popups.Add(PopupDialogOrder.MenuDesign, Dialog3D.Define.UIName.MenuDesign2, house);
                    break;
                case CookingType.Delivery:
                    popups.Add(PopupDialogOrder.Delivery, Define.UI.TakeoutDialog);
                    break;
                case CookingType.Exhibition:
                    popups.Add(PopupDialogOrder.Exhibition, Define.UI.DisplayCabinetDialog);
                    break;
            }
        }
    }

    private static void ShowInterface()
    {
        Forms.InitUIManager(Scene);

        // The interface needs the tasks of the shop's level, and they need what this level has unlocked.
        ShopUnlock.CheckUnlock(false);
        BeginFirstTask(KVX.Rule.Task.ReCollectMainTask());
        KVX.Rule.Task.GetDailyTask();

        Forms.ShowUIForms(Define.UI.YardUI);
        Forms.ReplaceCamera(Define.Prefab.KEY_UICamera);
    }

    /// <summary>
    /// Starts counting a new player's first task. Others start when the task before them is paid or the shop's level rises.
    /// </summary>
    private static void BeginFirstTask(List<TaskOutput> open)
    {
        if (open is not [var first, ..])
            return;

        bool hasBegun = KVX.Rule.Task.RecordBaseTaskCount(TaskStyle.Shop, first.id, (TaskType)first.taskType, mustReset: false);
        if (hasBegun)
            ProxyCollection.taskProxy.Save();
    }

    /// <summary>The welcome of a new player, the popups, the next guide, and at last the cat that greets.</summary>
    private IEnumerator WaitLogic()
    {
        Log.Info("--WaitLogic--");
        if (GuideCommand.CheckGuide(GuideType.Welcome) == GuideType.Welcome)
            yield return Welcome();

        yield return popups.OpenAll(isFromStart);
        if (!Whereabouts.IsInHub)
            yield break;

        if (LateRewards.HasAny && isFromStart)
            yield return popups.LookAround();
        if (!Whereabouts.IsInHub)
            yield break;

        VantorFunction.Instance.Run(LateRewards.Tell());
        popups.OpenGuided();
        if (!isFromStart || GuideCommand.GetCurrentGuide() != GuideType.None)
            yield break;

        // Behind the box with the late rewards nobody would see the cat.
        yield return Wait.While(() => Whereabouts.IsInHub && Forms.FrontPopup != null);
        if (Whereabouts.IsInHub && !Whereabouts.IsOccupied)
            World.Current.FindAny<CatCyc3D>()?.WelcomeBack();
    }

    private static IEnumerator Welcome()
    {
        Forms.ShowUIForms(Define.UI.WelcomeUI);
        Davo3V4GuideCommand.StartGuide(GuideType.Welcome);

        // The welcome shows the cafe behind it. So guests and cats are hidden before the first frame, and come back when the welcome has
        // closed.
        var cafe = MainView.sceneViewHolder.cafe!;
        cafe.HideCustomerAndCat();

        while (Forms.HasUI(Define.UI.WelcomeUI))
            yield return CoroutineConst.waitForEndOfFrame;

        cafe.Welcome_OverGuide();

        // What opens next must be seen: a tap in the dark would close it.
        yield return Wait.While(() => cafe.IsCleared || Forms.HasUI(LoadingScene.ProConst.UIForm.LoadingDark_Form));
    }

    /// <summary>Opens what a scene has asked for that was played over the hub, which is still open behind it.</summary>
    public static void FollowRedirect()
    {
        var visit = new StartGameCommand();
        visit.CheckData_Redirect();
        VantorFunction.Instance.Run(OpenAll());

        IEnumerator OpenAll()
        {
            yield return visit.popups.OpenAll(isFromStart: false);
            if (Whereabouts.IsInHub)
                visit.popups.OpenGuided();
        }
    }

    /// <summary>Popups open in this order. Nothing queues a <see cref="SelectMaster"/> or <see cref="Gift"/> any more.</summary>
    public enum PopupDialogOrder
    {
        None, SetNickName, SelectMaster, AntiAddiction, SignIn, GiftTip, Hangup, Gift, Delivery, Exhibition, GameList,
        MakeupOrderComplete, ShopUpgrade, CatDesign, MenuDesign, GoodsShop, CatDetail, FoodDetail, FruitMachine, Exchange, RmbGift,
    }
}
