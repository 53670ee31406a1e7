/*
 * Sells tickets through two dialogs: a shop with four pages of offers, and a purchase dialog for
 * one kind of ticket. A chosen offer leaves the shop as a cardId with COMMAND_ShowBuyTicketShop,
 * and the purchase dialog sends the amount with COMMAND_BuyTicketCost. Both mediators listen to
 * COMMAND_BuyTicket and pick out their own data by the type of the body.
 */
using Engine;
using Gloabal;
using QVFW;
using static PurchaseScene.ProConst.Notify;
using static PurchaseScene.ProConst.NotifyType;

namespace PurchaseScene;

/// <summary>Sells tickets, a page for each kind of food material.</summary>
public sealed class TicketShopUIForm : PurchaseForm
{
    public Action<string>? TicketItemSelectedAction;

    private TicketShopData shop = new();
    /// <summary>
    /// The offers of the page on show; the grid's callback reads them by index.
    /// </summary>
    private List<ShopTicketInfo> offers = [];

    public RowsView grid { get; set; } = null!;

    public void ShowView(TicketShopData data)
    {
        shop = data;
        // Writes the amount through ToCountText and not through ToText, which the form would use
        // by default.
        ShowDiamonds(shop.diamondCount, inShort: false);
        // Opens on page 1, which also gives the grid its first rows. It needs shop to be set
        // already.
        SwitchListView(1);
    }

    public void SwitchListView(int page)
    {
        Log.Info("SwitchListView -" + page);
        // A page outside 1 to 4 keeps the present offers, and the grid is then drawn again with
        // them.
        offers = page switch
        {
            1 => shop.shop1TicketList,
            2 => shop.shop2TicketList,
            3 => shop.shop3TicketList,
            4 => shop.shop4TicketList,
            _ => offers,
        };
        grid.Show(offers.Count, OnGetItemByRowColumn);
    }

    public void OnGetItemByRowColumn(ListRow cell) => cell.Get<TicketShopChildItem>()!.SetItemData(offers[cell.Index], cell.Index);

    public void OnItemSelectHandle(string cardId) => TicketItemSelectedAction?.Invoke(cardId);

    protected override void RegisterComponent()
    {
        // An item reports its cardId and not its place, so the choice does not depend on the page
        // on show.
        Listen<string>(ProConst.MessageName.MESSAGE_TickeShoptItem, OnItemSelectHandle);
        OnClick("CloseButton", CloseSound, () => CloseUIForm());
        foreach (var tab in Part("Bottom").Children)
        {
            // The toggle reports being switched off as well as on. Without the check for isOn,
            // going from one tab to another could load the page of the tab just left.
            tab.Get<Toggle>()!.Changed.Add(isOn =>
            {
                if (!isOn) return;
                AudioComponent.PlayClipAtPoint(ClickSound);
                // The tab's object name is its page number, so a tab named 3 opens page 3.
                // Renaming tabs in the layout breaks this.
                SwitchListView(Cell.Number(tab.Name));
            });
        }
    }

    protected override void RegisterMediator() => Own(new TicketShopUIFormMediator(this));

    protected override void RegisterProxy() => Own(new TicketShopDataProxy());
}

public sealed class TicketShopUIFormMediator(TicketShopUIForm form)
    : PurchaseMediator<TicketShopUIForm>(nameof(TicketShopUIFormMediator), form, COMMAND_BuyTicket)
{
    public override void OnRegister() =>
        Form.TicketItemSelectedAction = id => SendCommand(COMMAND_BuyTicket, id, COMMAND_ShowBuyTicketShop);

    public override void OnRemove() => Form.TicketItemSelectedAction = null;

    protected override void Show(object? body)
    {
        // BuyTicketData for the purchase dialog comes under the same name and is passed over here.
        if (body is TicketShopData shop) Form.ShowView(shop);
    }
}

/// <summary>Sells one ticket or five of the same kind.</summary>
public sealed class BuyTicketUIForm : PurchaseForm
{
    /// <summary>
    /// Used for the price, for the amount sent and for the widget name BuyButton5, so the layout
    /// has to follow a change.
    /// </summary>
    public const int Bundle = 5;

    /// <summary>
    /// Null until the mediator has registered and again after its removal; clicks do nothing in
    /// that time.
    /// </summary>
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
            // Multiplies the price as a long: 20 gives 20 for one ticket and 100 for the bundle.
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
        // The body is the amount and not the ticket, so the command must know from elsewhere which
        // ticket is on show.
        Form.BuyButton1Action = () => SendCommand(COMMAND_BuyTicket, 1, COMMAND_BuyTicketCost);
        Form.BuyButton5Action = () => SendCommand(COMMAND_BuyTicket, BuyTicketUIForm.Bundle, COMMAND_BuyTicketCost);
    }

    public override void OnRemove() => Form.BuyButton1Action = Form.BuyButton5Action = null;

    protected override void Show(object? body)
    {
        // Shop data and plain amounts are not BuyTicketData, so they leave the dialog as it is.
        if (body is BuyTicketData ticket) Form.ShowView(ticket);
    }
}
