namespace Gloabal;

/// <summary>Where a paid gift may be suggested.</summary>
public enum GiftTipPlace
{
    NoCoin_UpgradeShop = 1,
    NoCoin_BuyFurniture = 2,
    NoCoin_UpgradePan = 3,
    NoCoin_UpgradeFishPool = 4,
    NoCoin_UpgradeFlowerBox = 5,
    Success_BuyFurniture = 6,
    Success_Purchase = 7,
    ClickButton_UpgradeCat = 8,
    ClickButton_UpgradeFood = 9,
    FirstInGame = 10,
    ClickButton_CatLuck = 11,
    NoPower = 12,
    Open_LuckWheel = 13,
    ClickButton_LuckWheel = 14,
    NoSnack = 15,
    NoUpgradeMaterials = 16,
    HaveCoin_UpgradeShop = 17,
    Open_RMBShop = 18,
    Open_LuckCat = 19,
}
