using Engine;
using QVFW;
using static PurchaseScene.ProConst.Notify;
using static PurchaseScene.ProConst.NotifyType;

namespace PurchaseScene;

/// <summary>Sells tickets, a page for each kind of food material.</summary>
public sealed class TicketShopUIForm : PurchaseForm
{
    public Action<string>? TicketItemSelectedAction;

    private TicketShopData shop = new();
    private List<ShopTicketInfo> offers = [];

    public RowsView grid { get; set; } = null!;

    public void ShowView(TicketShopData data)
    {
        shop = data;
        ShowDiamonds(shop.diamondCount, inShort: false);
        SwitchListView(1);
    }

    public void SwitchListView(int page)
    {
        Log.Info("SwitchListView -" + page);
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
        Listen<string>(ProConst.MessageName.MESSAGE_TickeShoptItem, OnItemSelectHandle);
        OnClick("CloseButton", CloseSound, () => CloseUIForm());

        foreach (var tab in Part("Bottom").Children)
        {
            tab.Get<Toggle>()!.Changed.Add(isOn =>
            {
                if (!isOn)
                    return;

                AudioComponent.PlayClipAtPoint(ClickSound);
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
        if (body is TicketShopData shop)
            Form.ShowView(shop);
    }
}
