/*
 * A theory runs for each zone and date in Evenings.All and lives through two midnights with the
 * goods shop open, on one clock shared by the rules and the hub. Half an hour at a time, it notes
 * from which moment each daily thing counts, then steps closely over midnight to see the goods
 * change just then. At the end, each thing must have begun on three successive local days. The
 * clock on the wall and the countdown in the shop are checked against the same time.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Evenings in the cafe, and the two days after them.</summary>
public sealed class EveningTests
{
    private const int FishShop = (int)SellPlaceType.SmallDriedFishShop;
    private const string CuckooClock = "211";

    /// <summary>What comes once a day, by the moment from which it counts.</summary>
    private static readonly (string Name, Func<string> Begun)[] daily =
    [
        ("goods shop", () => GoodsShop.CheckGoodsShopData(FishShop).refreshTime),
        ("exchange", () => Exchange.CheckExchangeData().refreshTime),
        ("wheel", () => FruitMachineRule.CheckFruitMachineData().dailyTime),
        ("tasks", () =>
        {
            // The stamp is only right after the day has been begun, so that comes before reading
            // it.
            DailyTasks.BeginDay();
            return ProxyCollection.taskProxy.data.dailyTimestamp;
        }),
        ("calendar", () =>
        {
            // Called for what it does to the sign-in data; its answer isn't needed.
            CheckDot.IsSignIn();
            return Facade.GetInstance().InstanceProxy<OwnedSignInDataProxy>().data.loginTimestamp;
        }),
        ("television", () =>
        {
            // Asking for the remaining time comes first, so that the moment read below is up to
            // date.
            ProxyCollection.yardProxy.GetTvAdRemainTime2();
            return $"{ProxyCollection.yardProxy.data.lastTvAdRandomTime}";
        }),
    ];

    [Theory]
    [MemberData(nameof(Evenings.All), MemberType = typeof(Evenings))]
    public void Clocks_are_right_and_each_day_comes_once(string zone, string date)
    {
        var clock = Evenings.ClockAt(zone, date);
        using var hub = new HubStage(before: HangClock, clock: clock, online: true);
        hub.Open(Define.UI.GoodsShopDialog, FishShop);
        // A set keeps equal moments once, however often Look reads them, so its size tells how
        // often a thing began anew.
        var begun = daily.ToDictionary(thing => thing.Name, _ => new SortedSet<long>());
        for (int day = 1; day <= 2; day++)
        {
            AssertWallClock(hub);
            var goods = GoodsShop.CheckGoodsShopData(FishShop).goodsList;
            double left = SecondsShown(hub);
            // With 5000 seconds left, two steps leave 1400, and the rest is passed below.
            for (; left > 1800; left -= 1800)
            {
                clock.Pass(1800);
                Look();
            }

            // Stops two seconds short of the end, where the goods must still be the same list; the
            // 4 seconds after that lead about two past midnight.
            clock.Pass(left - 2);
            hub.World.Tick();
            Assert.Same(goods, GoodsShop.CheckGoodsShopData(FishShop).goodsList);
            hub.World.Advance(4);
            // Compares the list objects themselves, since new goods could happen to equal the old
            // ones.
            Assert.NotSame(goods, GoodsShop.CheckGoodsShopData(FishShop).goodsList);
            Assert.InRange(clock.Now.TimeOfDay.TotalSeconds, 0, 10);
            Look();
        }

        // One on the first evening, and one after each midnight.
        var today = clock.Now.Date;
        // Moments are turned into dates of the tested zone, as the same moment may fall on another
        // day elsewhere.
        Assert.All(begun, thing => Assert.Equal(
            [today.AddDays(-2), today.AddDays(-1), today], thing.Value.Select(time => clock.Zone.At(time).Date)));

        void Look()
        {
            foreach (var (name, read) in daily)
                begun[name].Add(long.Parse(read()));
        }
    }

    private static void HangClock() =>
        ProxyCollection.bagProxy.data.ownedFurniture.datas.Add(new FurnitureOwnedInfo { id = CuckooClock, isUsed = true });

    private static double SecondsShown(HubStage hub)
    {
        // Hours, minutes and seconds: 01:30:05 gives 3600 + 1800 + 5 = 5405.
        int[] parts = [.. hub.Seen("panel_time/time").Get<Text>()!.Text.Split(':').Select(int.Parse)];
        return (parts[0] * 3600) + (parts[1] * 60) + parts[2];
    }

    /// <summary>The hour hand of the clock on the cafe's wall goes round twice a day.</summary>
    private static void AssertWallClock(HubStage hub)
    {
        var view = hub.World.FindAll<ClockHands>()[0].Get<ModelView>()!;
        var turn = view.Joints[view.Instance!.Model.Find("hour")].LocalRotation;
        // Twice the arctangent of Z over W is the turn about the Z axis, negative for clockwise. A
        // quarter turn clockwise is -π/2, which becomes a quarter of 12, or 3 o'clock.
        double shown = -2 * Math.Atan2(turn.Z, turn.W) / Math.Tau * 12;
        // The hand can't tell 3 from 15 hours, so whole rounds of 12 are dropped. The tolerance of
        // 0.02 hours is 72 seconds.
        Assert.Equal(0, Math.IEEERemainder(shown - hub.Clock.Now.TimeOfDay.TotalHours, 12), 0.02);
    }
}
