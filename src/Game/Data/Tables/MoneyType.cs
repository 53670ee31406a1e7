namespace Gloabal;

/// <summary>All kinds of money. Tables and saves keep the numbers.</summary>
public enum MoneyType
{
    None = 0,
    Diamond = 1,
    SmallDriedFish = 2,
    SilverDriedFish = 3,
    GoldenDriedFish = 4,
    LotteryTicket = 5,
    Redemptionticket = 6, // for the game machine
    CommemorativeCoin = 7, // from the shops' season
    CatClawCoin = 8, // for the cats' treasure
    Gold = 9,
    Heart = 10,
    SunFlower = 11,
    SpeedBall = 12,
    SugarBean = 13,
    Strawberry = 14,
    PassionFruit = 15,
    Watermelon = 16,
    SpunSugar = 17,
    ActivityMoney = 18,
    Crystal = 19,
    BottleCap = 20,
    Bell = 21,
    AutoTakeoutCard = 22,
}
