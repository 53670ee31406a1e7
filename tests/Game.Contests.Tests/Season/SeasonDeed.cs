/*
 * Drives a season match up to its first pick, calling beforePaying once the season has begun and
 * before BeginMatch spends the ticket.
 */
using Engine;
using ShopCompetitionScene;

namespace Game.Tests.Seasons;

/// <summary>A match of the season after the first pick, while the player leads.</summary>
public sealed class SeasonDeed : PaidDeed
{
    public override string Name => "match of the season";

    public override IDisposable Begin(MemoryPlayerFiles files, Action beforePaying)
    {
        var stage = new SeasonStage(files: files);
        stage.BeginSeason();
        beforePaying();
        stage.BeginMatch(picks: 0);
        // Set before the pick, so that the first card outscores the rival's.
        SeasonProxies.Season.GetSelectOppoPlayer()!.zodiziscore = "1";
        SeasonStage.Pick();
        return stage;
    }

    public override IDisposable StartAgain(MemoryPlayerFiles files) => new SeasonStage(files: files, isNew: false);
}
