namespace Gloabal;

public enum MoneyConsumeType
{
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
