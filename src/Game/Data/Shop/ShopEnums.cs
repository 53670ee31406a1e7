namespace Dialog3D;

/// <summary>The kinds of paid offers.</summary>
public enum RMBShopType
{
    Diamond = 1,

    /// <summary>Only in the hall's shop.</summary>
    Gift = 2,

    Card = 3,

    /// <summary>Gifts that are suggested at certain moments.</summary>
    RmbGift = 4,

    /// <summary>The packs of the shop's shelf.</summary>
    Gift2 = 5,

    /// <summary>Gifts that are on sale for some hours, one at a time.</summary>
    LimitGift = 6,

    /// <summary>Gifts that are only sold where they are suggested.</summary>
    PopupGift = 7,

    SpecialCard = 8,
    Lottery = 9,

    /// <summary>Gifts of the clover ranking.</summary>
    Activity = 10,
}

public enum RMBLimitGiftType
{
    All = 0,
    Snacks = 1,
    material = 2,
    Power = 3,
    Card = 4,
}

/// <summary>Whether a card is owned and has paid today's reward.</summary>
public enum RMBShopCardStatus
{
    NoVip = 0,
    NotReceived = 1,
    receivedReward = 2,
}

/// <summary>Where the dialog about a thing was opened. Prizes of the wheel and of lucky boxes can't be bought in it.</summary>
public enum BuyGoodsFrom
{
    Normal = 0,
    Shop = 1,
    Bag = 2,
    Material = 3,
    RMBShop = 4,
    RMBGift = 5,
    Wheel = 6,
    LuckyBox = 7,
}

/// <summary>How far an order has come, from the payment to its end at the order service.</summary>
public enum OrderStatus
{
    PayFailure = -1,
    None = 0,
    PaySuccess = 1,
    RewardOver = 2,
    BuyRecordOver = 3,
    OrderComplete = 4,
}

/// <summary>The result of a payment, as the body of its message.</summary>
public enum PaymentResult
{
    Error = 0,
    NetError = 1,
    Failure = 2,
    Success = 3,
}
