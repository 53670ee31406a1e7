using System.Globalization;
using System.Text;
using Dialog3D;

namespace LocalServer.Answers;

/// <summary>The order service. Payments are made at the channel, which reports them here.</summary>
internal sealed class Orders : Feature
{
    private const string Name = "orders";
    private const int Paid = 1;
    private const int Delivered = 2;

    private readonly Book book;

    public Orders(Back back) : base(back)
    {
        book = back.Load<Book>(Name);
        On("zodizi/Orders/createTTOrderV1.html", Create);
        On("zodizi/Orders/createOrder.html", CreateForHall);
        On(OrderManager.PaymentNotice, NotePayment);
        On("zodizi/Orders/verifyOrder.html", Verify);
        On("zodizi/Orders/getOrder.html", ask => new { status = Text(StatusOf(ask.Text("orderNo"))) });
        On("zodizi/Orders/orderCompleted.html", Complete);
        On("zodizi/Wxpay/unifiedOrder.html", PrepareForWeixin);
        On("zodizi/Alipay/unifiedOrder.html", PrepareForAlipay);
    }

    private OrderTradeData Create(Ask ask)
    {
        var (id, tradeNumber) = Open(ask.Number("price"));
        return new OrderTradeData
        {
            id = Text(id),
            uid = ask.Text("uid"),
            channel = ask.Text("channel"),
            trade_no = tradeNumber,
            price = ask.Number("price"),
            productID = ask.Number("productID"),
            productName = ask.Text("productName"),
            productID_apple = ask.Text("productID_apple"),
            noncestr = ask.Text("noncestr"),
        };
    }

    /// <summary>The hall sends only the product's id. The price comes from the server's own table; an unknown product is refused.</summary>
    private object? CreateForHall(Ask ask)
    {
        var offers = Back.ReadTable<Definition.Store.ShopGiftData>(Review.ShopOffers.Path);
        if (offers.Find(offer => offer.goodsId == ask.Text("product") && offer.newPrice > 0) is not { } offer)
            return null;

        var order = Engine.ObjectJson.Read<HttpEntity.OrderBean>(ask.Data.ToString());
        order.productName = offer.name;
        order.price = offer.WholeYuan();
        (order.id, order.trade_no) = Open(order.price);
        return order;
    }

    /// <summary>
    /// Numbers orders by the second. Counted from 1, they would bear old numbers again once this book is lost, as when somebody moves only
    /// their saves to another machine. The game knows those orders as done, and would hand out nothing.
    /// </summary>
    private (long Id, string TradeNumber) Open(int price)
    {
        long id = book.LastId = Math.Max(book.LastId + 1, Back.Now);
        string tradeNumber = string.Create(CultureInfo.InvariantCulture, $"{Back.Date:yyyyMMdd}{id}");
        book.Orders.Add(new Entry { TradeNumber = tradeNumber, Price = price });
        Save();
        return (id, tradeNumber);
    }

    private object? NotePayment(Ask ask)
    {
        if (Find(ask.Text("trade_no")) is not { } order)
            return null;

        order.Status = Math.Max(order.Status, Paid);
        Save();
        return new { STE = "OK" };
    }

    /// <summary>Only an order that the channel has reported as paid. The proof answers the nonce, so that it can't be used again.</summary>
    private object? Verify(Ask ask) =>
        StatusOf(ask.Text("trade_no")) >= Paid ? Back.Settings.SignOrder(ask.Text("id"), ask.Text("noncestr")) : null;

    private object Complete(Ask ask)
    {
        if ((Find(ask.Text("orderNo")) ?? Find(ask.Text("tid"))) is { Status: >= Paid } order)
        {
            order.Status = Delivered;
            Save();
        }

        return new { STE = "OK" };
    }

    private object PrepareForWeixin(Ask ask) => new HttpEntity.UnifiedOrderReturn
    {
        prepayid = ask.Text("trade_no"),
        noncestr = ask.Text("noncestr"),
        timestamp = Text(Back.Now),
        sign = "",
        catsign = SignPrepared(ask),
    };

    private object PrepareForAlipay(Ask ask) => new
    {
        prepay = Convert.ToBase64String(Encoding.UTF8.GetBytes("out_trade_no=" + ask.Text("trade_no"))),
        catsign = SignPrepared(ask),
    };

    private string SignPrepared(Ask ask) => Back.Settings.SignPreparedOrder(ask.Text("id"), ask.Text("noncestr"));

    private int StatusOf(string tradeNumber) => Find(tradeNumber)?.Status ?? 0;

    private Entry? Find(string tradeNumber) => book.Orders.Find(order => order.TradeNumber == tradeNumber);

    private void Save() => Back.Save(Name, book);

    private sealed class Book
    {
        public long LastId { get; set; }

        public List<Entry> Orders { get; set; } = [];
    }

    private sealed class Entry
    {
        public string TradeNumber { get; set; } = "";
        public int Price { get; set; }

        /// <summary>0 open, then <see cref="Paid"/> and <see cref="Delivered"/>.</summary>
        public int Status { get; set; }
    }
}
