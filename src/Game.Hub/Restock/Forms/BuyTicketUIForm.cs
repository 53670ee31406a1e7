/*
 * Shows one kind of ticket with the price for one and for five, and reports which amount the
 * player wants. The mediator hands BuyTicketData to ShowView and fills the two button actions,
 * which send COMMAND_BuyTicket with the amount as body. That body does not say which ticket is
 * meant, so the receiver has to know it already.
 */
using Engine;
using Gloabal;
using QVFW;
using static PurchaseScene.ProConst.Notify;
using static PurchaseScene.ProConst.NotifyType;

namespace PurchaseScene;

/// <summary>Sells one ticket or five of the same kind.</summary>
public sealed class BuyTicketUIForm : PurchaseForm
{
    /// <summary>
    /// ShowView builds the widget name BuyButton5 from this number, while the click is bound to the
    /// literal name, so a new value needs both and the layout changed together.
    /// </summary>
    public const int Bundle = 5;

    public Action? BuyButton1Action, BuyButton5Action;

    public Image IconImage { get; set; } = null!;

    public Text TitleText { get; set; } = null!;

    public Text CountText { get; set; } = null!;

    public Text DescriptionText { get; set; } = null!;

    public Text TimeText { get; set; } = null!;

    public Text QualityText { get; set; } = null!;

    public void ShowView(BuyTicketData ticket)
    {
        IconImage.Picture = ticket.icon;
        TitleText.Text = ticket.title;
        CountText.Text = ticket.owneCount;
        DescriptionText.Text = ticket.description;
        QualityText.Text = ticket.quality;
        ShowDiamonds(ticket.diamondCount);
        SetTime(ticket.time, ticket.goodsSmallType);

        foreach (int count in (int[])[1, Bundle])
        {
            var price = Part($"BuyButton{count}").Need("price");
            // The price is turned into a number before it is multiplied: a price of 30 shows 30 on
            // the first button and 150 on the second.
            price.Need<Text>("Text").Text = $"{Cell.Long(ticket.price) * count}";
            price.Need<Image>("Image").Picture = ticket.priceTypeIcon;
        }
    }

    public void SetTime(int seconds, GoodsSmallType goods) => TicketCard.SetTime(TimeText, seconds, goods);

    protected override void RegisterComponent()
    {
        OnClick("CloseButton", ClickSound, () => CloseUIForm());
        OnClick("BuyButton1", ClickSound, () => BuyButton1Action?.Invoke());
        OnClick("BuyButton5", ClickSound, () => BuyButton5Action?.Invoke());
    }

    protected override void RegisterMediator() => Own(new BuyTicketUIFormMediator(this));

    protected override void RegisterProxy() => Own(new BuyTicketDataProxy());
}

public sealed class BuyTicketUIFormMediator(BuyTicketUIForm form)
    : PurchaseMediator<BuyTicketUIForm>(nameof(BuyTicketUIFormMediator), form, COMMAND_BuyTicket)
{
    public override void OnRegister()
    {
        Form.BuyButton1Action = () => SendCommand(COMMAND_BuyTicket, 1, COMMAND_BuyTicketCost);
        Form.BuyButton5Action = () => SendCommand(COMMAND_BuyTicket, BuyTicketUIForm.Bundle, COMMAND_BuyTicketCost);
    }

    public override void OnRemove() => Form.BuyButton1Action = Form.BuyButton5Action = null;

    protected override void Show(object? body)
    {
        // The ticket shop's mediator listens to the same notification name, so the type of the
        // body tells whose data it is.
        if (body is BuyTicketData ticket)
            Form.ShowView(ticket);
    }
}
