/*
 * Connects the levels to the rest of the game when the module starts. It puts functions into
 * SceneNews, which run only when something calls them, and registers the command that updates
 * power.
 */
using Gloabal;
using KVX.Rule;
using LevelScene;
using static LevelScene.ProConst.Notify;

namespace Modules;

/// <summary>The match-3 board and its map.</summary>
public sealed class LevelModule : GameModule
{
    public override void Start()
    {
        SceneNews.Waiting[RedDot.DesktopPlace.LevelBox] = MapLevelDataArchiveProxy.HasBoxWaiting;
        SceneNews.IsLevelWon = LevelDataArchiveProxy.IsLevelFinish;

        // Power comes back in the hub, too, before any level is opened.
        Facade.GetInstance().RegisterCommand(COMMAND_UpdatePower, () => new UpdatePowerArchiveCommand());
        SceneNews.CountPower = PowerTimerTool.CountPower;
        // GetOrAdd keeps to one StartGame on a button, however often it starts a task.
        SceneNews.StartLevel4Task = (button, map, chapter, level) => button.GetOrAdd<StartGame>().StartLevel4Task(map, chapter, level);
        SceneNews.LastOfLevel = shop =>
        {
            // The proxy is looked up at each call, not once in Start.
            var chosen = Facade.GetInstance().InstanceProxy<LevelSelectArchiveProxy>();
            return new SceneNews.LastChosen(chosen.GetLevelSelect(shop, FoodExhibitType.None), chosen.GetFoodLevelSelect(shop));
        };
    }
}
