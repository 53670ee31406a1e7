namespace Gloabal;

/// <summary>Tickets, cards and other special goods.</summary>
public enum GoodsType
{
    None = 0,
    PowerBottle = 1,
    AD_Tickect = 2, // skips one advert
    Degin_Tickect = 3, // for the design contest
    Match_Tickect = 4, // for the shops' season
    Discount_Tickect = 5,
    Poster = 6,
    Hangup_Tickect = 10, // an hour's earnings at once
    Power_Tickect = 11, // one point of power
    Mouth_Card = 13, // the card for a month
    Vip_card = 14, // the card for life
    FastPurchase = 15,
    SandGlass = 16,
    Treasure_card = 17,
    AD_card = 18, // skips all adverts
    PowerOne = 19, // power itself
    SpecialCard_Play = 20, // all decorations
    CoinFund_card = 21,
    Clover = 22,
}
