/*
 * Shows how far one lorry has come and offers to hurry it by an advert or for diamonds. ShowView
 * keeps the data in hurry, and from then on timer messages redraw the clock, the bar, the car and
 * the price through ShowLeft. Messages for other routes are dropped by comparing their index with
 * hurry.index. The mediator turns the form's actions into COMMAND_FastPurchase with different
 * types. The guide's variant shares all this but leaves out the price and the reaction to money.
 */
using System.Numerics;
using Engine;
using static PurchaseScene.ProConst.MessageType;
using static PurchaseScene.ProConst.Notify;
using static PurchaseScene.ProConst.NotifyType;

namespace PurchaseScene;

/// <summary>A lorry on its way, and the two ways to hurry it.</summary>
public class FastTransportUIForm : PurchaseForm
{
    /// <summary>
    /// The car's horizontal offset runs from -364 at the start to -364 + 760 = 396 on arrival.
    /// </summary>
    private const float RoadLength = 760, RoadStart = -364;

    public Action<int>? ADButtonAction, FinishButtonAction, FinishCostUpdateAction;

    /// <summary>
    /// Starts as an empty object, so that a timer or day message that comes before ShowView finds
    /// something to compare with.
    /// </summary>
    private FastPurchaseData hurry = new();

    public Text TitleText { get; set; } = null!;

    public ClockDigits Clock { get; set; } = null!;

    public Image progress { get; set; } = null!;

    public SceneObject Car { get; set; } = null!;

    public Text cost { get; set; } = null!;

    public SceneObject ADButton { get; set; } = null!;

    public SceneObject ADBButton { get; set; } = null!;

    public SceneObject NoTimesButton { get; set; } = null!;

    public Text PlayTimesText { get; set; } = null!;

    /// <summary>
    /// When false, ShowLeft skips UpdateFinishCost, so the price text is not written and
    /// FinishCostUpdateAction is not called.
    /// </summary>
    protected virtual bool HasPrice => true;

    public void ShowView(FastPurchaseData data)
    {
        // Must be set before ShowLeft, because SetProcess divides by hurry.time.
        hurry = data;
        TitleText.Text = data.title;
        ShowDiamonds(data.diamondCount);
        ShowLeft(data.leftTime);
        SetADFastTimesText(data.adPlayTimes, data.maxAdPlayTimes);
        // The label shows whole hours, as the division drops the rest: 7200 seconds read as 2 and
        // 5400 as 1.
        SetADFastTimeText(data.fastTime);
        foreach (var part in Object.GetAllBelow<TransportController>())
            part.StartAnimate();
    }

    public void UpdateTime(int secondsLeft) => Clock.Show(secondsLeft);

    public void SetProcess(int secondsLeft)
    {
        // With 150 of 600 seconds left the bar stands at 1 - 0.25 = 0.75. The cast to float keeps
        // the fraction, a total of zero or less counts as arrived instead of being divided by, and
        // the clamp holds the bar in range when more time is left than the total.
        progress.FillAmount = hurry.time > 0 ? Math.Clamp(1 - ((float)secondsLeft / hurry.time), 0, 1) : 1;
        // Reads the clamped fill, so the car cannot leave the road: at 0.75 it stands at -364 +
        // 570 = 206. Its height is kept.
        Car.Rect!.Offset = new Vector2(RoadStart + (RoadLength * progress.FillAmount), Car.Rect.Offset.Y);
    }

    public void UpdateFinishCost(int secondsLeft)
    {
        int diamonds = Rule.GetFinishCost(secondsLeft);
        // The price falls with the time left, so each new figure is also sent on, and the command
        // hears the same amount that the player sees.
        FinishCostUpdateAction?.Invoke(diamonds);
        cost.Text = "x" + diamonds;
    }

    /// <summary>Shows how many adverts are left for today.</summary>
    public void SetADFastTimesText(int watched, int allowed)
    {
        // With 3 of 5 watched this button shows and the text reads 2/5. At 5 of 5 it hides, and
        // NoTimesButton takes over unless ADButton is active.
        ADBButton.ActiveSelf = watched < allowed;
        NoTimesButton.ActiveSelf = watched >= allowed && !ADButton.ActiveSelf;
        PlayTimesText.Text = $"今日剩余{allowed - watched}/{allowed}";
    }

    /// <summary>Shows how much time an advert saves.</summary>
    public void SetADFastTimeText(int seconds) =>
        ADButton.Need<Text>("label").Text = ADBButton.Need<Text>("label").Text = "加速" + (seconds / 3600) + "小时";

    protected override void RegisterComponent()
    {
        Listen<FastPruchaseTimeInfo>("", OnLeftTimeCounterHandle, MESSAGE_LeftTimeCounter);
        Listen<int>("", OnTimeoutHandle, MESSAGE_PurchaseTimeout);
        AtEachDay(() =>
        {
            // Without a limit there is no count to renew, so the buttons stay as they are.
            if (hurry.maxAdPlayTimes > 0)
                ShowAdvertsOfToday();
        });
        OnClick("CloseButton", CloseSound, () => CloseUIForm());
        // Both advert buttons lead to the same action; they differ only in when they are visible.
        // The index is read at the click, so it is that of the data shown last.
        OnClick("ADButton", ClickSound, () => ADButtonAction?.Invoke(hurry.index));
        OnClick("ADBButton", ClickSound, () => ADButtonAction?.Invoke(hurry.index));
        OnClick("FinishButton", ClickSound, () => FinishButtonAction?.Invoke(hurry.index));
    }

    protected override void RegisterCommond() => Own<Gloabal.ADCommand>(Gloabal.ProConst.Notify.COMMAND_AD);

    protected override void RegisterMediator() => Own(new FastTransportUIFormMediator(this));

    protected override void RegisterProxy() => Own(new FastPurchaseDataProxy());

    /// <summary>Closes the dialog when its lorry comes home.</summary>
    public void OnTimeoutHandle(int route)
    {
        // The message is sent for any route, so a lorry that arrives elsewhere must not close this
        // dialog.
        if (route == hurry.index)
            CloseUIForm();
    }

    public void OnLeftTimeCounterHandle(FastPruchaseTimeInfo tick)
    {
        // Ticks of other lorries come in here too and would overwrite the clock.
        if (tick.index == hurry.index)
            ShowLeft(tick.leftTimeSecond);
    }

    /// <summary>At midnight the day's adverts begin anew.</summary>
    private void ShowAdvertsOfToday()
    {
        var archive = PurchaseDataArchiveProxy.Instance.Purchase_DataArchive;
        // The count is worked out from the archive and its day stamp, because hurry.adPlayTimes
        // still holds the figure from when the dialog was opened.
        SetADFastTimesText(KVX.Rule.Time.CountOfToday(archive.playTimes, archive.dayTimestamp), hurry.maxAdPlayTimes);
    }

    private void ShowLeft(int seconds)
    {
        UpdateTime(seconds);
        SetProcess(seconds);
        if (HasPrice)
            UpdateFinishCost(seconds);
    }
}

/// <summary>The same dialog for the guide, where hurrying a lorry is free.</summary>
public sealed class FastTransport4GuideUIForm : FastTransportUIForm
{
    protected override bool HasPrice => false;

    protected override void RegisterMediator() => Own(new FastTransport4GuideUIFormMediator(this));

    protected override void InitDataAndSetComponentState()
    {
        // Either the advert button or the text with the remaining times is shown, not both.
        // SetADFastTimesText reads the state of ADButton, so this choice also decides whether
        // NoTimesButton can appear.
        ADButton.ActiveSelf = ProxyCollection.userProxy.isOddUser;
        PlayTimesText.Object.ActiveSelf = !ADButton.ActiveSelf;
    }
}

/// <summary>
/// The name is built from the form's actual type, so the plain dialog and the guide's dialog
/// register under different mediator names although they share this class.
/// </summary>
public class FastTransportUIFormMediator(FastTransportUIForm form)
    : PurchaseMediator<FastTransportUIForm>(form.GetType().Name + "Mediator", form, COMMAND_FastPurchase)
{
    public override void OnRegister()
    {
        // All three actions use one command and are told apart by its type. The body is a route
        // for the first two, but an amount of diamonds for the cost update.
        Form.ADButtonAction = route => SendCommand(COMMAND_FastPurchase, route, COMMAND_FastPurchaseWithAD);
        Form.FinishButtonAction = route => SendCommand(COMMAND_FastPurchase, route, COMMAND_FastPurchaseWithStar);
        Form.FinishCostUpdateAction = cost => SendCommand(COMMAND_FastPurchase, cost, COMMAND_FinishCostUpdate);
    }

    public override void OnRemove() => Form.ADButtonAction = Form.FinishButtonAction = Form.FinishCostUpdateAction = null;

    /// <summary>
    /// The body has to be FastPurchaseData; an object of another type makes the cast throw.
    /// </summary>
    protected override void Show(object? body) => Form.ShowView((FastPurchaseData)body!);
}

public sealed class FastTransport4GuideUIFormMediator(FastTransport4GuideUIForm form) : FastTransportUIFormMediator(form)
{
    /// <summary>
    /// Stays empty so that a change of diamonds does not set the counter running in a dialog that
    /// shows no price.
    /// </summary>
    protected override void OnMoneyChanged(Gloabal.MoneyType money) { }
}
