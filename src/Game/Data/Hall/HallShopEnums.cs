namespace ClientDefine;

/// <summary>Kinds of offers in the hall's paid shop. Saves and tables keep the numbers.</summary>
public enum RMBShopType
{
    None = 0,
    Gift = 1,
    Coin = 2,
    Goods = 3,
    MonthVip = 4,
    Vip = 5,

    /// <summary>The card for life for whoever has had a month card: only the difference is paid.</summary>
    DiffPrice = 6,
    Star = 7,

    /// <summary>The offer for the first purchase. Once it was bought, there is another one each day.</summary>
    First = 8,
    GoodsRMB = 9,

    /// <summary>See <see cref="First"/>.</summary>
    Daily = 10,
}

public enum ShopTimeType
{
    None = 0,
    Day = 1,
    Week = 2,
    Month = 3,
    Linkage = 4,
    DoubleStar = 5,
}
