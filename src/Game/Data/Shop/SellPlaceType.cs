namespace Gloabal;

/// <summary>Where goods are sold. A place has the number of the money that is paid there.</summary>
public enum SellPlaceType
{
    None = 0,
    DiamondShop = 1,
    SmallDriedFishShop = 2,
    GoldenDriedFishShop = 4,
    RankGame = 7,
    SugarBean = 13,
    Strawberry = 14,
    PassionFruit = 15,
    Watermelon = 16,
    SpunSugar = 17,
}
