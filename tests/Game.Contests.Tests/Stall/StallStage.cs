using Engine;
using Gallery;
using Gloabal;
using LevelScene;

namespace Game.Tests.Contests;

/// <summary>A player with dishes and cats whose stall stands on some floor of the tower.</summary>
public sealed class StallStage : IDisposable
{
    /// <param name="floor">0 for a player who has no save but what <paramref name="before"/> gives.</param>
    public StallStage(
        int floor = 1, int hoursAway = 0, int shopLevel = 20, PlayerFiles? files = null, Action? before = null, bool guides = false)
    {
        Hub = new HubStage(shopLevel, files: files, guides: guides, before: () =>
        {
            if (floor > 0)
                StallSamples.Advance(floor, hoursAway);

            before?.Invoke();

            // The scene reads all saves anew.
            ProxyCollection.playerProxy.UpdateShopLevel(shopLevel);
            ProxyCollection.userProxy.Save();
        });
        Player = new JourneyPlayer(Hub.World);
        Player.Settle();
    }

    public HubStage Hub { get; }

    public JourneyPlayer Player { get; }

    public static long Gold => ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);

    /// <summary>Puts the player's stall below the first floor from the ninth on that explains this obstacle, or nothing for 0.</summary>
    public static int AdvanceBelow(int explained)
    {
        const int Newcomers = 8;
        int floor = KVX.Rule.StallIncome.Floors.StallMatchSource_Data!.datas
            .FindIndex(Newcomers, row => row.newObstacle == explained);
        StallSamples.Advance(floor, hoursAway: 0);
        return floor;
    }

    /// <summary>Ends the running duel as the board would.</summary>
    public void Finish(bool isWon, long score)
    {
        var result = new LevelScene.FinishLevelCommand.PlayGameScore
        {
            state = isWon ? FinishLevelState.Win : FinishLevelState.Failed, score = score,
        };
        Facade.GetInstance().SendCommand("FinishLevel", result, "NormalFinishLevel");
        Player.Wait(1);
    }

    public void Dispose() => Hub.Dispose();
}
