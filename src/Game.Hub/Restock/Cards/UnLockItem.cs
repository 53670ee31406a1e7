using Engine;
using Gloabal;
using QVFW;
using static PurchaseScene.ProConst.MessageName;
using static PurchaseScene.ProConst.MessageType;

namespace PurchaseScene;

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
        if (state == PurchaseState.None)
            return;

        WaitState.ActiveSelf = state == PurchaseState.Wait;
        TransportState.ActiveSelf = state == PurchaseState.Transport;
        FinishState.ActiveSelf = state == PurchaseState.Finish;
        BG.Play(state);
        if (state == PurchaseState.Transport)
            AddTimer();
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
        mTimerTool.StartTimer(0, thisUpdate: false);
    }

    /// <summary>Shows the time left. It is read from the clock, so that it is right after the player was away.</summary>
    private void CountDown()
    {
        int left = route.SecondsLeft;
        Clock.Show(left);

        if (left > 0)
            SendMessage(MESSAGE_LeftTimeCounter, "", new FastPruchaseTimeInfo(mItemDataIndex, left));
        else
            SendMessage(MESSAGE_PurchaseTimeout, "", mItemDataIndex);
    }
}
