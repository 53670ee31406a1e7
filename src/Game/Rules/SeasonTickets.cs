using Davo3VScene;
using Gloabal;

namespace KVX.Rule;

/// <summary>The tickets for the shops' season: each match takes one, and the town sends some every week.</summary>
public static class SeasonTickets
{
    private static readonly string ticket = $"{GoodsType.Match_Tickect:D}";

    public static bool AreInLetter => InLetters > 0;

    /// <summary>How many tickets lie in letters whose gifts the player hasn't taken.</summary>
    public static long InLetters => ProxyCollection.emailProxy.data.emails
        .Where(mail => mail is { isUsed: false, isDelete: false })
        .SelectMany(mail => mail.rewards)
        .Sum(gift => gift.type == GoodsBigType.Goods && gift.id == ticket ? gift.num : 0);
}
