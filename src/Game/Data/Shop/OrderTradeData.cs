using Gloabal;
using KVX.Define;

namespace Dialog3D;

[Serializable]
public class OrderData
{
    /// <summary>The order that the player is paying now. A wallet's answer names none, and counts for this one.</summary>
    public string currentOrderId = "";

    public List<OrderTradeData> orders = [];
    public List<BaseOwnedProperty> makeupOrders = []; // count 1 is open, 2 delivered

    /// <summary>What was paid, in hundredths of a yuan.</summary>
    public List<KeyValue<int, long>> yearMoney = []; // by year
    public List<KeyValue<int, long>> monthMoney = []; // by year * 100 + month
}

/// <summary>An order for money. It is delivered once the server has verified the payment.</summary>
[Serializable]
public class OrderTradeData
{
    public const int Verified = 3;

    public string id = "";
    public string uid = "";

    /// <summary>The player's id at the channel.</summary>
    public string open_id = "";

    public string channel = "";

    /// <summary>The number by which the order service knows the order.</summary>
    public string trade_no = "";

    /// <summary>Whole yuan, unlike the price in payData.</summary>
    public int price;

    /// <summary>The id of the offer.</summary>
    public int productID;

    public string productName = "";

    /// <summary>The offer's id at another store, where it has one.</summary>
    public string productID_apple = "";

    /// <summary>Drawn anew for each question to the server, whose answer is signed with it.</summary>
    public string noncestr = "";

    public int status; // Verified once the channel or the server has confirmed the payment

    /// <summary>The channel's receipt, coded. Only where no server has to confirm the payment.</summary>
    public string sign = "";

    public PayData? payData;
    public OrderStatus orderState;
    public bool isUnsent; // the goods are here, but in no save that the server has

    /// <summary>How often the server could not say whether it was paid.</summary>
    public int retryCount;
}
