namespace ClientDefine;

/// <summary>Where a rewarded advert is offered.</summary>
public enum AdPlace
{
    TV = 1,
    Shelter = 2,
    Star = 3,
    AddStep = 4, // more moves in the hall's levels
    Takeout = 5, // new orders
    FirstGift = 6,
    Daily = 7,
    FullScreen = 8,
    Winresult = 9,
    Match = 10,
    FastPurchase = 11, // a lorry that hurries
    BuyPower = 12,
    ResetEggspool = 13, // new capsules in the claw machine
    Hangup = 14, // double earnings
    ContinueSmallGame = 15,
    BuySmallGameCoin = 16,
    RMBShop = 17,
    Fishing = 18, // a double harvest of the pond
    Plant = 19, // and of the flower box
    TakeoutSend = 20, // a delivery that arrives at once
    SaleShop = 21, // an offer of the goods shop
    CatTreasure = 22,
    FruitMachine = 23, // a turn of the wheel
    Business = 24, // what the cafe earns in a while
    StallGetIncome = 25, // double income of a stall
    LimitAd = 26,
    StallAddStep = 27, // more moves in a duel for a stall
    FishingNew = 28, // the pond an hour earlier
    PlantNew = 29, // the flower box an hour earlier
    LevelStartGame = 30, // a tool for a board
    CompetitonLevelStartGame = 31, // a match of the competition
    GuildActiveStartGame = 32, // a play of the guild's match
    LoveActivity = 33, // a donation
}
