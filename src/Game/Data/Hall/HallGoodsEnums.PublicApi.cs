namespace ClientDefine;

[PublicAPI]
public enum BoxProductType
{
    seed = 1,
    fragment = 2,
    fishFood = 3,
    star = 4,
}

[PublicAPI]
public enum ShopGiftType
{
    None = 0,
    Coin = 1,
    Goods = 2,
}

[PublicAPI]
public enum TvAdRewardType
{
    PowerBottle = 1,
    Fruit = 2,
    FishFood = 3,
    CatSnack = 4,
}
