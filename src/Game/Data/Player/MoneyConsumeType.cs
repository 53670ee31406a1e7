namespace Gloabal;

/// <summary>What money was spent on. The server knows the numbers.</summary>
public enum MoneyConsumeType
{
    /// <summary>Goods, whose kind and id stand beside it.</summary>
    BigType = 1,

    LuckBox = 2,
    Wheel = 3,
    FruitMachine = 4,
    FruitMachineRefresh = 5,
    FishAndPlant = 6,
    TreviFountain = 7,
    WheelShop = 8,
    LoveActivity = 9,
    BlowBalloon = 10,
    Takeout = 11,
}
