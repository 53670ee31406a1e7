namespace Gloabal;

/// <summary>The cards for money. A player can own several of them, each with advantages of its own.</summary>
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

/// <summary>Cards that are kept in a list of their own. Play helps in levels, and gives power each hour.</summary>
public enum SpecialCardType
{
    Play = 1,
}
