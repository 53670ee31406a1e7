/*
 * Numbers the places of rewarded adverts, the kinds of shop offer and the periods of a purchase
 * limit; Store.LimitGoodsInfo keeps one of each of the last two beside its count.
 */
namespace ClientDefine;

/// <summary>Where a rewarded advert is offered.</summary>
public enum AdPlace
{
    /// <summary>
    /// Starts at 1, so an AdPlace left at its default of 0 matches no member.
    /// </summary>
    TV = 1,
    Shelter = 2,
    Star = 3,
    AddStep = 4,
    Takeout = 5,
    FirstGift = 6,
    Daily = 7,
    FullScreen = 8,
    Winresult = 9,
    Match = 10,
    FastPurchase = 11,
    BuyPower = 12,
    ResetEggspool = 13,
    Hangup = 14,
    ContinueSmallGame = 15,
    BuySmallGameCoin = 16,
    RMBShop = 17,
    Fishing = 18,
    Plant = 19,
    TakeoutSend = 20,
    SaleShop = 21,
    CatTreasure = 22,
    FruitMachine = 23,
    Business = 24,
    StallGetIncome = 25,
    LimitAd = 26,
    StallAddStep = 27,
    FishingNew = 28,
    PlantNew = 29,
    LevelStartGame = 30,
    CompetitonLevelStartGame = 31,
    GuildActiveStartGame = 32,
    LoveActivity = 33,
}

public enum RMBShopType
{
    None = 0,
    Gift = 1,
    Coin = 2,
    Goods = 3,
    MonthVip = 4,
    Vip = 5,
    DiffPrice = 6,
    Star = 7,
    First = 8,
    GoodsRMB = 9,
    Daily = 10,
}

/// <summary>
/// A new LimitGoodsInfo has None until a period is set.
/// </summary>
public enum ShopTimeType
{
    None = 0,
    Day = 1,
    Week = 2,
    Month = 3,
    Linkage = 4,
    DoubleStar = 5,
}
