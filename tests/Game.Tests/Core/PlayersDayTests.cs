/*
 * Checks that game days, activity periods and the season's end follow the player's own time zone.
 * A manual clock is moved to chosen moments, and Time and the activity rules are asked what they
 * make of them. The first test walks through two years in half-hour steps; the second stamps three
 * activities with one start and visits the seconds around the end of each day; the third reads a
 * formatted weekday and hour. Moments are reached by adding elapsed time, so clock changes shift
 * the local hour just as they do for a player.
 */
using System.Globalization;
using Dialog3D;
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
        // Unix seconds in 2039 no longer fit a signed 32-bit integer, so this year also covers
        // values that need a long.
        foreach (int year in (int[])[2027, 2039])
        {
            clock.Now = new DateTimeOffset(year, 1, 1, 12, 0, 0, TimeSpan.Zero);
            long midnight = Time.current + Time.todayRemainTime;
            // The step runs after `continue` as well; `days` grows only when a midnight is
            // reached, so the loop ends after 365 midnights, however long the days were.
            for (int days = 0; days < 365; Pass(1800))
            {
                Assert.Equal(clock.Now.DateTime, Time.currentTime);
                Assert.Equal(midnight, Time.EndOfDay);
                if (Time.current < midnight)
                    continue;

                days++;
                // Holds only if a step lands exactly on 00:00. A zone whose offset is no multiple
                // of half an hour, or whose clocks skip midnight, would fail here.
                Assert.Equal(clock.Now.Date, clock.Now.DateTime);
                Assert.Equal(Time.current, Time.zeroTime);
                // The boundary belongs to the new day: a stamp one second earlier counts as
                // yesterday, midnight itself as today.
                Assert.True(Time.IsNewDay(midnight - 1));
                Assert.False(Time.IsNewDay(midnight));
                // Adding a day means going to the next midnight, not adding 86400 seconds; the two
                // differ on days of 23 or 25 hours.
                Assert.Equal(midnight + Time.todayRemainTime, Time.AddDays(midnight, 1));
                midnight += Time.todayRemainTime;
            }
        }

        void Pass(int seconds) => clock.Now = clock.Now.AddSeconds(seconds);
    }

    /// <summary>
    /// Midnights, also where clocks are changed by half an hour, leave midnight out or show it twice; any other times, as after a journey;
    /// and midnights by the offset of 1970, which old saves hold.
    /// </summary>
    /// <param name="firstDay">Its hours. From the third day on all have 24.</param>
    [Theory]
    [InlineData("Asia/Shanghai", "2027-03-01T00:00:00+08:00")]
    [InlineData("Europe/Berlin", "2027-03-28T00:00:00+01:00", 23)]
    [InlineData("Europe/Berlin", "2027-10-31T00:00:00+02:00", 25)]
    [InlineData("Australia/Lord_Howe", "2027-10-03T00:00:00+10:30", 23.5)]
    [InlineData("Australia/Lord_Howe", "2027-04-04T00:00:00+11:00", 24.5)]
    [InlineData("America/Havana", "2027-03-13T00:00:00-05:00", 24, 23)]
    [InlineData("America/Havana", "2027-03-14T01:00:00-04:00", 23)]
    [InlineData("America/Havana", "2027-11-07T00:00:00-04:00", 25)]
    [InlineData("Africa/Cairo", "2027-10-28T00:00:00+03:00", 25)]
    [InlineData("Asia/Shanghai", "2027-03-01T15:37:11+08:00")]
    [InlineData("Asia/Tokyo", "2027-03-01T01:00:00+09:00")]
    [InlineData("America/Los_Angeles", "2027-03-13T08:00:00-08:00", 23)]
    [InlineData("Europe/Berlin", "2027-03-27T02:30:00+01:00", 24, 23)]
    [InlineData("Europe/Berlin", "2027-10-30T02:30:00+02:00", 24, 25)]
    [InlineData("Europe/Berlin", "2027-07-10T01:00:00+02:00", 23)]
    [InlineData("Europe/London", "2027-01-10T23:00:00+00:00", 25)]
    [InlineData("Asia/Singapore", "2027-03-01T00:30:00+08:00", 23.5)]
    public void Activities_count_days_from_their_stamp(string zone, string begun, double firstDay = 24, double secondDay = 24)
    {
        using var stage = new PlayerStage();
        stage.LiveIn(zone);
        PlayerStage.Archive.shopLevel = 50;
        var begin = DateTimeOffset.Parse(begun, CultureInfo.InvariantCulture);
        var festival = ProxyCollection.openProxy;
        var feast = ProxyCollection.consumptionProxy;
        // All three activities start from the same stamp, stored as Unix seconds in text, so one
        // calendar serves them all.
        festival.data.timestamp = feast.data.timestamp = TreviFountainRule.CheckTreviFountainData().startTimeTotal =
            $"{begin.ToUnixTimeSeconds()}";

        // Neither the second before the start nor the start itself counts as a past day.
        foreach (int second in (int[])[-1, 0])
        {
            stage.SetCalendar(begin.AddSeconds(second));
            Assert.Equal(0, festival.GetPastDay(-1));
        }

        for (int day = 1; day <= OpenActivityProxy.MAX_DAY; day++)
        {
            // The count must change exactly at the boundary: day - 1 one second before it, day
            // from then on. The later moments catch a count that falls back when clocks are
            // changed.
            GoTo(day, -1);
            Assert.Equal(day - 1, festival.GetPastDay(-1));
            Assert.Equal(day - 1, festival.GetPastDay(festival.GetRemainTime()));
            foreach (int later in (int[])[0, 1800, 5400])
            {
                GoTo(day, later);
                Assert.Equal(day, festival.GetPastDay(-1));
            }
        }

        GoTo(OpenActivityProxy.MAX_DAY, -30);
        // The festival lasts MAX_DAY days and the feast seven; both must report the 30 seconds
        // left.
        Assert.Equal(30, festival.GetRemainTime());
        GoTo(7, -30);
        Assert.Equal(30, feast.GetRemainTime());

        GoTo(2, -30);
        // The fountain's first phase ends with day 2. State -1 follows until day 4 ends, with the
        // balloon time counting down towards that moment, and then state 2 returns.
        Assert.Equal((2, 30, -1), Fountain());
        GoTo(2, 1);
        Assert.Equal((-1, -1), (Fountain().State, Math.Sign(Fountain().Wishes)));
        GoTo(4, -30);
        Assert.Equal((-1, 30), (Fountain().State, Fountain().Balloon));
        GoTo(4, 1);
        Assert.Equal((2, -1), (Fountain().State, Fountain().Balloon));

        // Goes to the end of the given day plus some seconds. With days of 24 and 23 hours, day 4
        // ends after 24 + 23 + 2 x 24 = 95 hours.
        void GoTo(int day, int seconds) =>
            stage.SetCalendar(begin.AddHours(firstDay + (day > 1 ? secondDay + (24 * (day - 2)) : 0)).AddSeconds(seconds));

        // Wishes is the end time less the current time, so it turns negative once the phase is
        // over.
        static (int State, long Wishes, long Balloon) Fountain() => (TreviFountainRule.GetActivityType(),
            TreviFountainRule.GetEndTime() - Time.current, TreviFountainRule.GetBlowBalloonRemainTime());
    }

    /// <summary>
    /// The season ends on Monday at 00:00 in Shanghai. Berlin is seven hours behind in January and
    /// six in July, hence Sunday 17:00 and 18:00; Kolkata is two and a half hours behind, hence
    /// 21:30.
    /// </summary>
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
