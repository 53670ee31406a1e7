using Gloabal;
using static PurchaseScene.ProConst.NotifyType;
using static PurchaseScene.ProConst.UIForm;

namespace PurchaseScene;

/// <summary>Opens the ticket shop and the offer of one ticket, and sells it.</summary>
public sealed partial class BuyTicketCommand : PurchaseCommand
{
    /// <summary>Brings an open offer up to date when a gift has brought tickets. Its diamonds follow by themselves.</summary>
    public static void FollowGift()
    {
        if (Find<BuyTicketDataProxy>() is not { BuyTicket_Data: { ticketId.Length: > 0 } offer } dialog)
            return;

        string counted = offer.owneCount;
        CountOwned(offer);
        if (offer.owneCount != counted)
            dialog.UpdateBuyTicketDataProxy(offer);
    }

    protected override void Run(string? type, object? body)
    {
        switch (type, body)
        {
            case (COMMAND_ShowTicketShop, _):
                ShowShop();
                break;
            case (COMMAND_ShowBuyTicketShop, string id) when Rule.CardOf(id) is { } card:
                Offer(card);
                break;
            case (COMMAND_BuyTicketCost, int count and > 0):
                Sell(count);
                break;
        }
    }

    private static void ShowShop()
    {
        var shop = new TicketShopData { diamondCount = Bag.GetMoney(MoneyType.Diamond) };
        Rule.LoadSmallTypeTicket(GoodsSmallType.PrimaryMaterial, shop.shop1TicketList);
        Rule.LoadSmallTypeTicket(GoodsSmallType.SecondaryMaterial, shop.shop2TicketList);
        Rule.LoadSmallTypeTicket(GoodsSmallType.CollocationMaterial, shop.shop3TicketList);
        Rule.LoadSmallTypeTicket(GoodsSmallType.Other, shop.shop4TicketList);
        Open<TicketShopDataProxy>(TicketShop_FROMS).UpdateTicketShopData(shop);
    }

    private static void Offer(ShoppingCardSourceInfo card)
    {
        Engine.Log.Debug("cardId = " + card.id);
        var (money, amount) = Rule.PriceOf(card);
        if (money == MoneyType.None)
            return;

        var offer = new BuyTicketData
        {
            ticketId = card.id,
            title = card.cardTitle,
            description = card.cardDescription,
            quality = "产出: " + Rule.QualityOf(card),
            time = card.time,
            goodsSmallType = (GoodsSmallType)card.outputType,
            icon = Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.ShoppingCard, card.id),
            priceTypeIcon = Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{money:D}"),
            price = $"{amount}",
        };
        CountOwned(offer);
        Open<BuyTicketDataProxy>(BuyTicket_FROMS).UpdateBuyTicketDataProxy(offer);
    }

    private static void CountOwned(BuyTicketData offer)
    {
        offer.diamondCount = Bag.GetMoney(MoneyType.Diamond);
        offer.owneCount = "当前拥有" + Bag.GetCount(GoodsBigType.ShoppingCard, offer.ticketId) + "个";
    }

    private void Sell(int count)
    {
        if (Rule.CardOf(Find<BuyTicketDataProxy>()?.BuyTicket_Data.ticketId ?? "") is not { } card)
            return;

        var (money, amount) = Rule.PriceOf(card);
        long cost = (long)amount * count;
        if (!Pay(money, cost))
            return;

        Bag.AddCount(GoodsBigType.ShoppingCard, card.id, count);
        ProxyCollection.moneyConsumptionProxy.Record(GoodsBigType.ShoppingCard, card.id, money, cost);
        View?.UpdatePurchaseTicketCount(card.id, count);
        Close(BuyTicket_FROMS);
        ShowTip("交易成功，东西您拿好！");
    }
}
