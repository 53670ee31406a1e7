using System.Numerics;
using Engine;
using Gloabal;
using QVFW;
using static PurchaseScene.ProConst.MessageName;
using static PurchaseScene.ProConst.MessageType;

namespace PurchaseScene;

/// <summary>A route that is still closed, either until the shop has a certain level or until the player pays for it.</summary>
public sealed class LockItem : GridListViewChildItem
{
    public SceneObject LevelLock { get; set; } = null!;

    public Text LevelLockText { get; set; } = null!;

    public SceneObject StarLock { get; set; } = null!;

    public Text StarLockText { get; set; } = null!;

    public SceneObject StarWarning { get; set; } = null!;

    public void SetItemData(PurchaseInfo route, int index)
    {
        mItemDataIndex = index;
        StarLock.ActiveSelf = KVX.Rule.ShopUnlock.Level >= route.unLockLevel;
        LevelLock.ActiveSelf = !StarLock.ActiveSelf;
        LevelLockText.Text = route.unLockLevel + "级解锁";
        StarLockText.Text = $"{route.unLockPrice}";
        StarWarning.ActiveSelf = ProxyCollection.bagProxy.GetMoney(MoneyType.Gold) >= route.unLockPrice;
    }

    protected override void InitForm() => this.FindWidgets();

    protected override void RegisterComponent() => RegisterGameObjectEvent(StarLock, PointerKinds.Click,
        _ => SendMessage(MESSAGE_ItemButtonClick, MESSAGE_LockItem, mItemDataIndex), SoundAudio3DEnum.System_ClickSound);
}

/// <summary>An open route, whose lorry waits, drives or has arrived.</summary>
public sealed class UnLockItem : GridListViewChildItem
{
    private readonly TimerTool mTimerTool = new();
    private PurchaseInfo route = new();

    public SceneObject WaitState { get; set; } = null!;

    public SceneObject TransportState { get; set; } = null!;

    public SceneObject FinishState { get; set; } = null!;

    public ClockDigits Clock { get; set; } = null!;

    public TransportAnimation BG { get; set; } = null!;

    public void SetItemData(PurchaseInfo shown, int index)
    {
        route = shown;
        mItemDataIndex = index;
        var state = route.purchaseState;
        mTimerTool.StopTimer();
        if (state == PurchaseState.None) return;
        WaitState.ActiveSelf = state == PurchaseState.Wait;
        TransportState.ActiveSelf = state == PurchaseState.Transport;
        FinishState.ActiveSelf = state == PurchaseState.Finish;
        BG.Play(state);
        if (state == PurchaseState.Transport) AddTimer();
    }

    protected override void InitForm() => this.FindWidgets();

    protected override void RegisterComponent()
    {
        RegisterGameObjectEvent(WaitState, PointerKinds.Click, _ => Facade.GetInstance().SendDisposableCommand<ShowTipCommand>(
            new TipData("请选择需要使用的采购券", BgColorEnum.Light, LineEnum.SingleLine)), SoundAudio3DEnum.Dialog_Open);
        OnClick("FinishButton", MESSAGE_PurchaseFinish, SoundAudio3DEnum.Purchase_Finish);
        OnClick("FastButton", MESSAGE_PurchaseFast, SoundAudio3DEnum.System_ClickSound);

        void OnClick(string button, string key, string sound) =>
            RegisterGameObjectEvent(button, PointerKinds.Click, _ => SendMessage(MESSAGE_ItemButtonClick, key, mItemDataIndex), sound);
    }

    protected override void UnInitForm() => mTimerTool.StopTimer();

    private void AddTimer()
    {
        Clock.Show(route.SecondsLeft);
        mTimerTool.OnTick(_ => CountDown());
        mTimerTool.StartTimer(0, false);
    }

    /// <summary>Shows the time left. It is read from the clock, so that it is right after the player was away.</summary>
    private void CountDown()
    {
        int left = route.SecondsLeft;
        Clock.Show(left);
        if (left > 0) SendMessage(MESSAGE_LeftTimeCounter, "", new FastPruchaseTimeInfo(mItemDataIndex, left));
        else SendMessage(MESSAGE_PurchaseTimeout, "", mItemDataIndex);
    }
}

/// <summary>The little lorry on a route's card, with a clip for each state.</summary>
public sealed class TransportAnimation : Component
{
    private const float SetOffTime = 0.12f;
    private const float RollOutTime = 0.25f;

    /// <summary>How far a lorry rolls back before it sets off.</summary>
    private static readonly Vector3 runUp = new(-16, 0, 0);

    public void Play(PurchaseState state)
    {
        var figure = Get<Skeleton>()!;
        string clip = $"{state:D}";
        string? before = figure.Playing(0);
        if (before == clip) return;
        if (state == PurchaseState.Transport && before == $"{PurchaseState.Wait:D}")
        {
            Object.Need("lorry").NudgePosition(runUp, SetOffTime, RollOutTime);
        }
        figure.Play(0, clip, loop: state != PurchaseState.Finish2Wait);
    }
}

/// <summary>Hours, minutes and seconds on six tiles.</summary>
public sealed class ClockDigits : Component
{
    private static readonly string[] tiles = ["Hour1/Text", "Hour2/Text", "Minute1/Text", "Minute2/Text", "Second1/Text", "Second2/Text"];

    public void Show(int seconds)
    {
        const int Longest = (100 * 3600) - 1;
        foreach (var (tile, digit) in tiles.Zip(TimeHelper.GetSecondString(Math.Clamp(seconds, 0, Longest)).Replace(":", "")))
        {
            Object.Need<Text>(tile).Text = $"{digit}";
        }
    }
}
