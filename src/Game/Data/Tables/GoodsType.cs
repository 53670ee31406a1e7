namespace Gloabal;

/// <summary>Tickets, cards and other special goods.</summary>
public enum GoodsType
{
    None = 0,
    PowerBottle = 1,
    AD_Tickect = 2,
    Degin_Tickect = 3,
    Match_Tickect = 4,
    Discount_Tickect = 5,
    Poster = 6,
    Hangup_Tickect = 10,
    Power_Tickect = 11,
    Mouth_Card = 13,
    Vip_card = 14,
    FastPurchase = 15,
    SandGlass = 16,
    Treasure_card = 17,
    AD_card = 18,
    PowerOne = 19,
    SpecialCard_Play = 20,
    CoinFund_card = 21,
    Clover = 22,
}
