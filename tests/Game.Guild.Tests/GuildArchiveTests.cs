/*
 * Checks what the guild archive counts and when it forgets: plays and multiples belong to one
 * match at a time, while purchases and collected amounts are added up and saved. PlayerStage
 * supplies the archive and its files, so it must exist before Archive is used.
 */
using Dialog3D;
using Gloabal;

namespace Game.Guild.Tests;

public sealed class GuildArchiveTests : IDisposable
{
    private readonly PlayerStage player = new();

    private static GuildArchiveProxy Archive => Facade.GetInstance().InstanceProxy<GuildArchiveProxy>();

    public void Dispose() => player.Dispose();

    [Fact]
    public void Plays_and_multiples_of_earlier_matches_are_forgotten()
    {
        Archive.SaveJoinTimeByDay(0, 6);
        Archive.SetRandMultple(0, 6, 0, 1.5f);
        // The first play of match 7 drops the one saved for match 6, but the multiple of 6 stays
        // until one is set for 7.
        Archive.SaveJoinTimeByDay(2, 7);
        Archive.SaveJoinTimeByDay(2, 7);
        Assert.Equal(0, Archive.GetDayActiveJoinTimes(0, 6));
        Assert.Equal(2, Archive.GetDayActiveJoinTimes(2, 7));
        Assert.Equal(1.5f, Archive.GetRandMutple(0, 6, 0));
        Archive.SetRandMultple(0, 7, 0, 1.2f);
        Assert.Equal(0, Archive.GetRandMutple(0, 6, 0));
        Assert.Equal(1.2f, Archive.GetRandMutple(0, 7, 0));
        // A day of -1 leaves the list of plays empty.
        Archive.SaveJoinTimeByDay(-1, 7);
        Assert.Empty(Archive.Guild_Archive.listJoinTime);
    }

    [Fact]
    public void Purchases_count_by_goods_and_money_and_outlive_a_restart()
    {
        Archive.SetExchange(GoodsBigType.Goods, 3, MoneyType.SugarBean);
        Archive.SetExchange(GoodsBigType.Goods, 3, MoneyType.SugarBean);
        Archive.SetMatchCollect(5, 3, 10);
        Archive.SetMatchCollect(5, 4, 2);
        // A second stage over the same files stands for the restart.
        using var later = new PlayerStage(player.Files);
        Assert.Equal(2, Archive.GetExchangeCount(GoodsBigType.Goods, 3, MoneyType.SugarBean));
        Assert.Equal(0, Archive.GetExchangeCount(GoodsBigType.Goods, 3, MoneyType.Strawberry));
        // Nothing was saved under 9, yet the answer is 10 + 2 = 12.
        Assert.Equal(12, Archive.GetMatchCollect(5, 9));
        Archive.ResetExchange();
        Assert.Equal(0, Archive.GetExchangeCount(GoodsBigType.Goods, 3, MoneyType.SugarBean));
    }
}
