namespace ClientDefine;

/// <summary>Kinds of things that the hall's shops and boxes hold. Saves and tables keep the numbers.</summary>
public enum GoodsType
{
    PlayGameProperty = 0,
    Tool = 1,
    Material = 2,
}

public enum BuyByStarGoodsType
{
    propShop = 0,
    cat = 1,
    PlantBox = 2,
}

public enum BoxType
{
    Normal = 1,
    MasterChallenge = 2,
}

public enum ShopDayGiftType
{
    None = 0,
    Zodizi = 1,
    Cat = 2,
    toy = 3,
    Translator = 4,
    Pan = 5,
    CatHouse = 6,
    Fishrod = 7,
    PlantBox = 8,
    TV = 9,
    box = 10,
    FlowerBox = 11,
}

public enum ShopDayBoxRewardType
{
    Box = -1,
    None = 0,
    Star = 1,
    Coin = 2,
    Cat_Food = 3,
    Cat_Snacks = 4,
    Goods = 5,
    clean = 6,
}

public enum EmailRewardType
{
    None = 0,
    Goods = 1,
    Cat_Food = 2,
    Cat_Snacks = 3,
    Fish_Food = 4,
    Fish = 5,
    Seed = 6,
    Crop = 7,
    Cat_Shit = 8,
    Coin = 9,
    Star = 10,
    PowerBottle = 11,
    MaxPower = 12,
    TickoutTicket = 13,
}

public enum MasterChallengeRewardType
{
    MasterChallengeBox = -1,
    None = 0,
    Coin = 1,
    Cat_Food = 2,
    Cat_Snacks = 3,
    Goods = 4,
}
