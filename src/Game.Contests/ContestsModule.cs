/*
 * Start registers the season standing and the design contest's archive, and gives SceneNews what
 * the stall match's red dot goes by.
 */
using KVX.Rule;

namespace Modules;

/// <summary>Stall match, season and design contest.</summary>
public sealed class ContestsModule : GameModule
{
    public override void Start()
    {
        ShopCompetitionScene.SeasonStanding.Register();
        SceneNews.Waiting[RedDot.DesktopPlace.StallMatch] = StallMatchScene.StallMatchDataArchiveProxy.HadRewardNotget;
        RareviZudiriMatchScene.RareviZudiriMatchArchiveProxy.Register();
    }
}
