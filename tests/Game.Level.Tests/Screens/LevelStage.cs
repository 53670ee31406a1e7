/*
 * Sets up a player at the level game for the screen tests: the constructor builds a hub with the
 * asked wins and shop level, and the journey player then taps through its world. InChapter goes on
 * to the map and a chapter, and Finish stands in for playing a board. The static members read or
 * set the running game's shared state, so they speak of the stage that is alive, and Dispose ends
 * it with its hub.
 */
using Engine;
using Gallery;
using Gloabal;
using LevelScene;
using QVFW;

namespace Game.Tests.Levels;

/// <summary>A player who owns enough dishes and cats, and has won the first levels of the old street.</summary>
public sealed class LevelStage : IDisposable
{
    public LevelStage(int wins = 0, int shopLevel = 20, PlayerFiles? files = null)
    {
        Hub = new HubStage(shopLevel, files: files, before: () =>
        {
            // The wins are those of map 1. The shop level is set after them, so the stage has the
            // asked level whatever the wins did to it.
            LevelSamples.Advance(1, wins);
            ProxyCollection.playerProxy.UpdateShopLevel(shopLevel);
        });
        Player = new JourneyPlayer(Hub.World);
        Player.Settle();
    }

    public HubStage Hub { get; }

    public JourneyPlayer Player { get; }

    public static int Power => LevelProxies.Player.power;

    public static long Diamonds => ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);

    public static long Fish => ProxyCollection.bagProxy.GetMoney(MoneyType.SmallDriedFish);

    public static void SetDiamonds(long count) => PlayerProgress.SetMoney(MoneyType.Diamond, count);

    public static bool IsOpen(string form) => UIManager.GetInstance().HasUI(form);

    /// <summary>
    /// Looks on map 1 alone, and gives null while the chapter has no archive.
    /// </summary>
    public static LevelDataInfo? Saved(int chapter, int level) =>
        LevelDataArchiveProxy.LoadArchive(1, chapter)?.levelList.Find(saved => saved.smallLevel == level);

    public void Dispose() => Hub.Dispose();

    /// <summary>
    /// The map has to be open before a chapter's house can be tapped. Returns the stage itself, so
    /// it can be chained onto the constructor in a using declaration.
    /// </summary>
    public LevelStage InChapter(int chapter)
    {
        Player.OpenMap();
        Player.OpenChapter(chapter);
        return this;
    }

    /// <summary>Ends the running play as the board would.</summary>
    public void Finish(int stars, long score, int lack = 0, double wait = 1)
    {
        // One star is enough for a win; zero stars make it a failure.
        var state = stars > 0 ? FinishLevelState.Win : FinishLevelState.Failed;
        var result = new FinishLevelCommand.PlayGameScore { state = state, starCount = stars, score = score, label2LackCount = lack };
        Facade.GetInstance().SendCommand("FinishLevel", result, "NormalFinishLevel");
        Player.Wait(wait);
    }
}
