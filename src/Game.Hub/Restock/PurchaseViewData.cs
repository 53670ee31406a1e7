using Engine;
using Gloabal;

namespace PurchaseScene;

/// <summary>What every list of tickets shows of a ticket.</summary>
public abstract class TicketFace
{
    public string cardId = "";

    /// <summary>Seconds that the lorry is away.</summary>
    public int time;

    public string label = "";
    public Picture? image;

    /// <summary>The kind of goods that the lorry brings.</summary>
    public GoodsSmallType goodsSmallType;

    protected TicketFace(string id, string droppedWord)
    {
        cardId = id;
        if (Rule.CardOf(id) is not { } card)
            return;

        time = card.time;
        label = Rule.LabelOf(card, droppedWord);
        goodsSmallType = (GoodsSmallType)card.outputType;
        image = Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.ShoppingCard, id);
    }
}

public sealed class ShopTicketInfo(string id) : TicketFace(id, Rule.CouponWord)
{
    /// <summary>The price of one ticket, as text. The picture beside it shows the money in which it is paid.</summary>
    public string price = "";

    public Picture? priceTypeImage;
}

public sealed class TicketShopData
{
    public long diamondCount;

    /// <summary>The pages of the shop: tickets for main ingredients, for additions, for toppings, and for the rest.</summary>
    public List<ShopTicketInfo> shop1TicketList = [], shop2TicketList = [], shop3TicketList = [], shop4TicketList = [];
}

public sealed class BuyTicketData
{
    public string ticketId = "";
    public string title = "";

    /// <summary>Says how many of the ticket the player has.</summary>
    public string owneCount = "";

    public string price = "";
    public string description = "";
    public Picture? icon;
    public Picture? priceTypeIcon;
    public long diamondCount;
    public int time;
    public GoodsSmallType goodsSmallType;
    public string quality = "";
}

public sealed class FastPurchaseData
{
    public int index;
    public string title = "";
    public int time;
    public int leftTime;
    public long diamondCount;
    public int fastTime; // what an advert takes off
    public int adPlayTimes;
    public int maxAdPlayTimes;
}

/// <summary>One tick of a route's countdown.</summary>
public sealed record FastPruchaseTimeInfo(int index, int leftTimeSecond);

/// <summary>Goods that a lorry has brought; an empty cell without an id.</summary>
public sealed class FinishPurchaseInfo
{
    public string goodsId = "";
    public int count;
    public Picture? goodsIcon;
    public QualityType qualityType;
    public GoodsBigType goodsBigType;
}

public sealed class FinishPurchaseData
{
    public List<FinishPurchaseInfo> finishPurchaseList = [];
}

public sealed class StartPurchaseData
{
    public int index; // in the list of tickets
    public string title = "";
    public string time = "";
    public string name = "";
    public bool isFood; // whether the lorry brings nothing but ingredients
    public string quality = "";
    public string count = "";
    public Picture? icon;
    public bool enableStartButton = true;
    public string wayToRoute = ""; // how to get a free route; empty while there is one
}
