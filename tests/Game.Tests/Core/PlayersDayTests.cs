using Engine;
using KVX;
using KVX.Rule;

namespace Game.Tests.Core;

public sealed class PlayersDayTests
{
    /// <summary>Looks at every half hour of two years.</summary>
    [Theory]
    [MemberData(nameof(Evenings.Zones), MemberType = typeof(Evenings))]
    public void Days_turn_at_midnight_and_at_no_other_time(string zone)
    {
        var clock = new ManualClock { Zone = TimeZoneInfo.FindSystemTimeZoneById(zone) };
        using var world = new World(clock: clock);
        foreach (int year in (int[])[2027, 2039])
        {
            clock.Now = new DateTimeOffset(year, 1, 1, 12, 0, 0, TimeSpan.Zero);
            long midnight = Time.current + Time.todayRemainTime;
            for (int days = 0; days < 365; Pass(1800))
            {
                Assert.Equal(clock.Now.DateTime, Time.currentTime);
                Assert.Equal(midnight, Time.EndOfDay);
                if (Time.current < midnight)
                    continue;

                days++;
                Assert.Equal(clock.Now.Date, clock.Now.DateTime);
                Assert.Equal(Time.current, Time.zeroTime);
                Assert.True(Time.IsNewDay(midnight - 1));
                Assert.False(Time.IsNewDay(midnight));
                Assert.Equal(midnight, Time.MidnightAfter(midnight - Time.TIME_ONE_DAY_HOURS, 1));
                midnight += Time.todayRemainTime;
            }
        }

        void Pass(int seconds) => clock.Now = clock.Now.AddSeconds(seconds);
    }

    [Theory]
    [InlineData("Asia/Shanghai", 1, "周一零点")]
    [InlineData("Europe/Berlin", 1, "周日17点")]
    [InlineData("Europe/Berlin", 7, "周日18点")]
    [InlineData("Asia/Kolkata", 7, "周日21点30分")]
    public void The_seasons_end_is_named_by_the_players_own_hour(string zone, int month, string told)
    {
        var clock = new ManualClock { Zone = TimeZoneInfo.FindSystemTimeZoneById(zone), Now = new(2027, month, 1, 0, 0, 0, TimeSpan.Zero) };
        using var world = new World(clock: clock);
        Assert.Equal(told, SeasonStart.WeekdayAndHour);
    }
}
