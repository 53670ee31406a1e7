using System.Collections;
using ChannelIF;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using LoginScene;
using QVFW;

namespace Davo3VScene;

/// <summary>Opens the hub: settles what other scenes left behind, shows the interface, and then one popup after another.</summary>
public sealed partial class StartGameCommand : LoggedCommand
{
    private const string Scene = "Davo3V";

    /// <summary>What the player has got without taking it, and from where.</summary>
    private readonly List<BigRewardOutput> late = [];
    private readonly HashSet<string> lateSources = [];

    /// <summary>What the player hadn't seen when the game was closed. A box that opens before it is told may hold the same.</summary>
    private List<BigRewardOutput> missed = [];

    private bool isFirstInGame;

    private static UIManager Forms => UIManager.GetInstance();
    private static GlobalAudioManager Audio => GlobalAudioManager.Instance;
    private static ResqusetTool Server => ResqusetTool.Instance;
    private static TimerManager2 Timers => TimerManager2.Instance;
    private OpenActivityProxy OpenActivity => Facade.InstanceProxy<OpenActivityProxy>();
    private static TaskProxy Tasks => ProxyCollection.taskProxy;

    protected override void Run(INotification notification)
    {
        if (SysConfig.SysLanguage == Language.None)
        {
            SysConfig.SysLanguage = Language.zh_CN;
            QVFW.Log.ShowDebugLog("ChannelIF.Language.None", DebugLevel.Error, GetType());
        }

        Audio.PlayMusic();
        if (Logon.isFromLogon)
        {
            DoStart(OtherDelayCheck);
            return;
        }

        if (ProxyCollection.yardProxy.data == null)
            Logon.LoadResource();

        // Nobody has asked the server for anything yet. What depends on its time follows when that is known.
        Test(isFromEditor: true);
        Server.SyncServerTime(_ => OtherDelayCheck(), showWaitingDlg: false);
        DoStart(null);
    }

    /// <summary>Fetches offers and activities for a hub that was opened without a login.</summary>
    private static void Test(bool isFromEditor)
    {
        if (isFromEditor)
            VantorFunction.Instance.Run(FetchNews());

        static IEnumerator FetchNews()
        {
            var requests = new FollowUpRequests();
            yield return requests.FetchShop();
            yield return requests.FetchActivities();
        }
    }

    private static void OtherDelayCheck()
    {
        ProxyCollection.yardProxy.CheckCoinFundTime();
        TreviFountainRule.ActivityIsOpen(); // its rounds count from the first day on which it is open
        PaidGifts.StartLimitGift();
    }

    /// <summary>Brings the player's records up to date, queues what is to be told of it, and shows the interface.</summary>
    /// <param name="pOtherCheck">A last check before the interface is shown.</param>
    private void DoStart(Action? pOtherCheck)
    {
        CheckNotices();
        Pay.CheckAllOrderComplete();
        isFirstInGame = Timers.isFirstInGame;
        missed = IsFromStart ? Unseen.Goods : [];
        HungupIncome.CheckHangup2(isFirstInGame
            ? CalculateIncome.UpdateIncomeMode.StartGame : CalculateIncome.UpdateIncomeMode.SwitchSence);
        CheckSignIn();
        CheckEarnings();
        CheckGiftTip();
        CheckData_Redirect();
        KVX.Rule.Task.CheckDailyTaskTime();
        OpenActivity.CheckFirstTime();
        CheckData_SmallGame();
        CheckData_OtherScene();
        RenewOrders();
        pOtherCheck?.Invoke();

        Forms.InitUIManager(Scene);
        ShopUnlock.CheckUnlock(false);
        BeginFirstTask(KVX.Rule.Task.ReCollectMainTask());
        KVX.Rule.Task.GetDailyTask();
        GatherLate("任务奖励", KVX.Rule.Task.TakeLateRewards());
        GatherLate("店铺升级礼物", ShopUnlock.TakeLateGifts());
        Forms.ShowUIForms(Define.UI.YardUI);
        HoldBackLateMoney();
        Forms.ReplaceCamera(Define.Prefab.KEY_UICamera);

        // Runs on the object that outlives the scene, so that no object of the scene can end it early.
        VantorFunction.Instance.Run(WaitLogic());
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
            Tasks.Save();
    }

    /// <summary>The welcome of a new player, the popups, the next guide, and at last the cat that greets.</summary>
    private IEnumerator WaitLogic()
    {
        QVFW.Log.Info("--WaitLogic--");
        if (GuideCommand.CheckGuide(GuideType.Welcome) == GuideType.Welcome)
            yield return Welcome();

        yield return OrderPopup();
        if (!IsInHub)
            yield break;

        GatherLate("任务奖励", KVX.Rule.Task.TakeLateRewards());
        GatherLate("气球篮子里的奖励", Balloon.CollectLate());
        if (missed.Count + late.Count > 0)
        {
            yield return LookAround();
            if (!IsInHub)
                yield break;

            ShowLateRewards();
        }

        OpenGuided();
        if (!IsFromStart || GuideCommand.GetCurrentGuide() != GuideType.None)
            yield break;

        // Behind the box with the late rewards nobody would see the cat.
        yield return Wait.While(() => IsInHub && Forms.FrontPopup != null);
        if (IsInHub && !IsOccupied())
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

    /// <summary>
    /// Shows what came in the player's absence, or just before the game was closed. In one box, as a second one isn't shown while the
    /// first is open.
    /// </summary>
    private void ShowLateRewards()
    {
        var notes = new List<string>();
        if (lateSources.Count > 0)
            notes.Add("给你留着的" + string.Join('和', lateSources));
        if (missed.Count > 0)
            notes.Add("上次离开前刚得到的");

        SendDisposableCommand<GetRewardDialogCommand>(RewardViews.Sum([.. missed, .. late]), string.Join("，还有", notes));
        VantorFunction.Instance.Run(CountUpLateMoney());
    }

    /// <summary>
    /// Late money is in the bag already. The counters leave it out until the player has seen it, so that it arrives before their eyes.
    /// </summary>
    private void HoldBackLateMoney()
    {
        foreach (var money in missed.Concat(late).Where(goods => goods.type == GoodsBigType.Money).GroupBy(goods => goods.id))
        {
            long owned = ProxyCollection.bagProxy.GetMoney((MoneyType)Cell.Number(money.Key));
            long seen = money.Aggregate(owned, (left, goods) => Math.Max(0, left - goods.num));
            SendNotification(Gloabal.ProConst.Notify.Notify_UpdateMoneyText, seen, money.Key);
        }
    }

    /// <summary>Lets the counters run up to all that the player has, once the box with the late rewards is closed.</summary>
    private static IEnumerator CountUpLateMoney()
    {
        yield return Wait.While(() => IsInHub && Forms.FrontPopup != null);
        ProxyCollection.bagProxy.UpdateMoney();
    }

    /// <summary>It is told after the popups, and at the next start if the game is closed before that.</summary>
    private void GatherLate(string source, List<BigRewardOutput> goods)
    {
        if (goods.Count == 0)
            return;

        late.AddRange(goods);
        lateSources.Add(source);
        Unseen.Add(goods);
    }

    /// <summary>
    /// Whether the hub is still open. The player may have left it from a popup; the remaining popups then wait for the next visit.
    /// </summary>
    private static bool IsInHub => Forms.HasUI(Define.UI.YardUI);

    /// <summary>
    /// Whether a popup has led the player on within the hub, as to a small game or to placing furniture. What comes next waits until they
    /// are back, as they would meet it in the middle of that.
    /// </summary>
    private static bool IsElsewhereInHub() => Forms.GetForm(Define.UI.YardUI) is MainView { IsAtHome: false };
}
