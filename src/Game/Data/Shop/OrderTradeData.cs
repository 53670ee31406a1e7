using Gloabal;
using KVX.Define;

namespace Dialog3D;

[Serializable]
public class OrderData
{
    public string currentOrderId = "";
    public List<OrderTradeData> orders = [];
    public List<BaseOwnedProperty> makeupOrders = []; // count 1 is open, 2 delivered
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
    public string open_id = "";
    public string channel = "";
    public string trade_no = "";
    public int price;
    public int productID;
    public string productName = "";
    public string productID_apple = "";
    public string noncestr = "";
    public int status; // Verified once the channel or the server has confirmed the payment
    public string sign = "";
    public PayData? payData;
    public OrderStatus orderState;
    public bool isUnsent; // the goods are here, but in no save that the server has
    public int retryCount;
}
