/*
 * Shows a ticket's yield and asks for its lorry to be sent. The mediator passes StartPurchaseData
 * to ShowView and turns the button's action into COMMAND_AddPurchase, with the ticket's place in
 * the list as body. That command is owned by this form, so it is registered along with it.
 */
using Engine;
using QVFW;
using static PurchaseScene.ProConst.Notify;

namespace PurchaseScene;

/// <summary>Shows what a ticket brings, and sends its lorry while a route is free.</summary>
public sealed class StartPurchaseUIForm : PurchaseForm
{
    public Action<int>? StartPurchaseButtonAction;

    public Image IconImage { get; set; } = null!;

    public Text TitleText { get; set; } = null!;

    public Text TimeText { get; set; } = null!;

    public Text TypeText { get; set; } = null!;

    public Text CountText { get; set; } = null!;

    public Button StartButton { get; set; } = null!;

    public Text noRoute { get; set; } = null!;

    public void ShowView(StartPurchaseData trip)
    {
        IconImage.Picture = trip.icon;
        TitleText.Text = trip.title;
        TimeText.Text = trip.time;
        TypeText.Text = trip.name;
        // The caption is found through the parent of TypeText, so the two must stay next to each
        // other in the layout.
        TypeText.Object.Parent!.Need<Text>("caption").Text = trip.isFood ? "食材种类" : "货物种类";
        CountText.Text = trip.count;
        StartButton.Interactive = trip.enableStartButton;
        // Written before the early return, because the hint matters just when the button is
        // disabled.
        noRoute.Text = trip.wayToRoute;
        if (!trip.enableStartButton)
            return;

        // Bound here and not in RegisterComponent, since the click needs the index of the trip
        // shown. Without a free route no click is bound at all.
        OnClick("StartButton", SoundAudio3DEnum.Purchase_Begin, () => StartPurchaseButtonAction?.Invoke(trip.index));
    }

    protected override void RegisterComponent() => OnClick("CloseButton", CloseSound, () => CloseUIForm());

    protected override void RegisterCommond() => Own<AddPurchaseCommand>(COMMAND_AddPurchase);

    protected override void RegisterMediator() => Own(new StartPurchasetUIFormMediator(this));

    protected override void RegisterProxy() => Own(new StartPurchaseDataProxy());
}

public sealed class StartPurchasetUIFormMediator(StartPurchaseUIForm form)
    : PurchaseMediator<StartPurchaseUIForm>(nameof(StartPurchasetUIFormMediator), form, COMMAND_StartPurchase)
{
    public override void OnRegister() => Form.StartPurchaseButtonAction = ticket => SendCommand(COMMAND_AddPurchase, ticket);

    public override void OnRemove() => Form.StartPurchaseButtonAction = null;

    /// <summary>
    /// The body has to be StartPurchaseData; an object of another type makes the cast throw.
    /// </summary>
    protected override void Show(object? body) => Form.ShowView((StartPurchaseData)body!);
}
