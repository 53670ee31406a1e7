using KVX.Rule;

namespace Modules;

/// <summary>Stall match, season and design contest.</summary>
public sealed class ContestsModule : GameModule
{
    public override void Start()
    {
        SceneNews.Waiting[RedDot.DesktopPlace.StallMatch] = StallMatchScene.StallMatchDataArchiveProxy.HadRewardNotget;
    }
}
