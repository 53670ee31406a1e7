/*
 * Checks that what was earned shortly before midnight is neither lost nor paid twice, whether the
 * hub stays open or the game is closed for three days. Each entry of the dictionary earns one
 * thing in a running hub and hands back a function that computes how much of it is missing. Both
 * theories run each entry by its key, move the clock and expect 0 from that function twice in a
 * row. The functions reach bag and proxies only when they are called, so after a restart they read
 * the new game.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests;

/// <summary>
/// What doesn't belong to a day, and was earned before that or a contest ends, is still there afterwards, once. It is the last evening of
/// the guild's match.
/// </summary>
public sealed class TurnOverTests
{
    /// <summary>
    /// Twenty minutes before midnight at UTC+8, so that passing until 0:20 crosses the change of
    /// day.
    /// </summary>
    private static readonly DateTimeOffset lastEvening = new(2026, 3, 6, 23, 40, 0, TimeSpan.FromHours(8));

    /// <summary>Each earns something, and returns how much of it is missing.</summary>
    private static readonly Dictionary<string, Func<HubStage, Func<long>>> earnings = new()
    {
        ["basket of the balloon"] = _ =>
        {
            var prize = new BigRewardOutput { type = GoodsBigType.Money, id = $"{MoneyType.Diamond:D}", num = 30 };
            Balloon.Basket.Add(prize);
            Proxy<OwnedTreviFountainDataProxy>().Save();
            // Counted while the 30 lie only in the basket. With nothing else in there, 30 - 30
            // gives 0; lost from both places they would give 30, and present in both -30.
            var missing = Missing(prize);

            // In the balloon's own days it stays there.
            return () => missing() - Balloon.Basket.Sum(left => left.num);
        },
        ["box of the takeout"] = _ =>
        {
            var board = Proxy<OwnedTakeoutDataProxy>();
            board.data.rewardStatusArray = "1,0,0";
            board.Save();
            // Asks for the proxy again, as board belongs to the game in which the box was earned.
            return () => Proxy<OwnedTakeoutDataProxy>().data.rewardStatusArray.Contains('1') ? 0 : 1;
        },
        ["play for the guild"] = hub =>
        {
            var match = Proxy<GuildMatchProxy>();
            Proxy<GuildProxy>().JoinGuild("2");
            Proxy<GuildProxy>().FindMyGuild(null, needwait: false);
            match.GetGuildActives(_ => { });
            hub.World.Advance(1);
            match.StartNewGame = () => true;
            Assert.True(match.StartMatchs());
            // The bag must be counted before the harvest is handed in. What is expected is the
            // amount KeepHarvest returns, which need not be the 20.
            var missing = Missing(new()
            {
                type = GoodsBigType.Money, id = $"{GuildMatchProxy.MoneyOf(match.CurActiveTargetType()):D}", num = match.KeepHarvest(20),
            });
            match.HandInHarvest(_ => { });
            hub.World.Advance(1);
            return missing;
        },
    };

    public static TheoryData<string> Earnings => [.. earnings.Keys];

    [Theory]
    [MemberData(nameof(Earnings))]
    public void What_was_earned_before_midnight_is_there_after_it(string earning)
    {
        using var hub = new HubStage(online: true, clock: new ManualClock { Now = lastEvening });
        var missing = earnings[earning](hub);
        hub.Clock.PassUntil(hour: 0, minute: 20);
        hub.World.Advance(10);
        for (int visit = 0; visit < 2; visit++)
        {
            hub.World.Scenes.LoadNow("Davo3V");
            hub.World.Advance(5);
            Assert.Equal(0, missing());
        }
    }

    [Theory]
    [MemberData(nameof(Earnings))]
    public void What_was_earned_before_the_game_was_closed_for_days_is_there_after_them(string earning)
    {
        // Files and clock outlive the hubs, so that the later starts find what the first one
        // saved.
        var files = new MemoryPlayerFiles();
        var clock = new ManualClock { Now = lastEvening };
        Func<long> missing;
        using (var hub = new HubStage(online: true, files: files, clock: clock))
        {
            missing = earnings[earning](hub);
            hub.World.Tick();
        }

        clock.Pass(TimeSpan.FromDays(3).TotalSeconds);
        for (int start = 0; start < 2; start++)
        {
            using var hub = new HubStage(online: true, files: files, clock: clock);
            hub.World.Advance(5);
            Assert.Equal(0, missing());
        }
    }

    /// <summary>
    /// With 100 in the bag before and 30 earned, a bag of 100 gives 30, one of 130 gives 0, and one
    /// of 160 gives -30, so a second payment fails the tests as well.
    /// </summary>
    private static Func<long> Missing(BigRewardOutput earned)
    {
        long before = Own();
        return () => before + earned.num - Own();

        long Own() => earned.type == GoodsBigType.Money
            ? ProxyCollection.bagProxy.GetMoney((MoneyType)QVFW.Cell.Number(earned.id))
            : ProxyCollection.bagProxy.GetGoodsCount((GoodsType)QVFW.Cell.Number(earned.id));
    }

    private static T Proxy<T>() where T : class, IProxy, new() => Facade.GetInstance().InstanceProxy<T>();
}
