/*
 * Moves the calendar over the limits of two timed activities and checks the phase that each
 * reports. A case first writes its times into the shared proxy, then sets the calendar and the
 * shop level, and only then asks for the phase. The ranking has four limits, the offer a
 * beginning, an end and a stock.
 */
using Davo3VScene;

namespace Game.Tests.Data;

public sealed class TimedActivityTests : IDisposable
{
    /// <summary>
    /// Unix time in seconds. The three constants below are seconds after it, so the ranking opens
    /// at 1,800,000,100.
    /// </summary>
    private const long Begin = 1_800_000_000;
    private const int Open = 100;
    private const int Settlement = 200;
    private const int End = 300;

    private readonly PlayerStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Open and Settlement belong to the phase that they start: second 199 is Active, 200 is
    /// Settlement. Begin does not, as second 0 is still Before.
    /// </summary>
    [Theory]
    [InlineData(0, ActivityType.Before)]
    [InlineData(1, ActivityType.Waiting)]
    [InlineData(Open, ActivityType.Active)]
    [InlineData(Settlement - 1, ActivityType.Active)]
    [InlineData(Settlement, ActivityType.Settlement)]
    [InlineData(End - 1, ActivityType.Settlement)]
    [InlineData(End + 1, ActivityType.After)]
    public void The_clover_ranking_goes_through_its_phases(int seconds, ActivityType phase)
    {
        var ranking = ProxyCollection.topActivityProxy1;
        ranking.data.beginTime = Begin;
        ranking.data.openTime = Begin + Open;
        ranking.data.settlementTime = Begin + Settlement;
        ranking.data.endTime = Begin + End;
        stage.SetCalendar(DateTimeOffset.FromUnixTimeSeconds(Begin + seconds));
        PlayerStage.Archive.shopLevel = 50;
        Assert.Equal(phase, ranking.GetActivityType());
        // Only the level changes here, so a level that is too low outranks each of the phases
        // above.
        PlayerStage.Archive.shopLevel = 1;
        Assert.Equal(ActivityType.LevelNotEnough, ranking.GetActivityType());
    }

    /// <summary>An offer that is sold out ends before its time.</summary>
    [Theory]
    [InlineData(End - 1, 1, ActivityType.Active)]
    [InlineData(End - 1, 0, ActivityType.After)]
    [InlineData(End, 1, ActivityType.After)]
    public void The_offer_of_labour_day_ends_when_its_time_or_its_stock_does(int seconds, int left, ActivityType phase)
    {
        var offer = ProxyCollection.labourDayActivityProxy;
        offer.data.beginTime = Begin;
        offer.data.endTime = Begin + End;
        offer.data.limitCount = left;
        stage.SetCalendar(DateTimeOffset.FromUnixTimeSeconds(Begin + seconds));
        PlayerStage.Archive.shopLevel = 50;
        Assert.Equal(phase, offer.GetActivityType());
    }
}
