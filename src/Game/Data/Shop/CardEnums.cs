namespace Gloabal;

public enum VipCardType
{
    normal = 0,
    month = 1,
    life = 2,
    ad = 3,
    Treasure = 4,
    Adorn = 5,
    CoinFund = 6,
}

public enum SpecialCardType
{
    Play = 1,
}
