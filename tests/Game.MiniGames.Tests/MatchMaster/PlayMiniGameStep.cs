using Dialog3D;
using Gloabal;
using MiniGames;
using MiniGames.Tools.MatchMaster;
using RedidAdidovOzara;

namespace Game.MiniGames.Tests;

/// <summary>Plays a level of the tile match from the game machine, after an advert when the tickets are gone.</summary>
public sealed class PlayMiniGameStep : TaskStep
{
    /// <summary>Taps the tiles of the dealt board in an order that clears it, or any free ones when there is none.</summary>
    public static void ClearBoard(JourneyPlayer player)
    {
        var game = GameMgr.Instance;
        var plan = new Queue<Kuai>(new TileSolver(game.Board).Solve() ?? []);
        while (game.Board.mapKuaiCount > 0)
        {
            var tile = plan.TryDequeue(out var planned)
                ? planned
                : game.Board.Tiles.First(tile => tile is { isEnable: true, inHand: false });
            player.Tap(tile.obj!.Object, 0.1);
            player.WaitUntil(() => !game.hand.canD, "the triple to vanish");
        }
    }

    /// <summary>From the title of the opened game back to the machine.</summary>
    public static void PlayLevel(JourneyPlayer player)
    {
        if (player.Dialogs.Contains(nameof(HelpUIForm)))
            player.Tap("btn_close");

        player.Tap("BtnStart", 1.5);
        ClearBoard(player);
        player.Wait(2.5);
        player.Tap("CloseButton", 1);
    }

    public override bool Does(TaskOutput task) =>
        KindOf(task) is TaskType.History_Reset_Join_SmallGame or TaskType.History_SmallGame_Passed;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        while (GuideCommand.GetCurrentGuide() != GuideType.None)
            player.FollowGuide();

        player.Wait(1.5);
        if (!SmallGameMgr.Instance.IsOpen && !Start(player))
            return;

        if (SmallGameMgr.Instance.Game is MatchMasterGame)
            PlayLevel(player);
        else
            Leave(player);
    }

    /// <summary>From any opened game back to the machine.</summary>
    private static void Leave(JourneyPlayer player)
    {
        if (player.Dialogs.Contains(nameof(HelpUIForm)))
            player.PressBack();

        player.PressBack();
        player.TryTap("btn_left");
        player.Wait(1);
    }

    private static bool Start(JourneyPlayer player)
    {
        // Whoever has won all levels of the tile match looks into the next game.
        bool isTileMatchOver = MiniGame.All.OfType<MatchMasterGame>().Single().IsCompleted;
        player.Tap($"item{(isTileMatchOver ? 1 : 0)}/touchArea");
        player.Tap("btn_detail");
        player.Tap("btn_start", 1.5);
        if (SmallGameMgr.Instance.IsOpen)
            return true;

        if (SmallGameMgr.Instance.GetAdCDTimes(SmallGameMgr.Launch.data.sceneName) > 0)
        {
            player.ComeBackAfter(TimeSpan.FromHours(1));
            return false;
        }

        player.Tap("btn_play");
        player.Tap("btn_play", 6);
        player.Tap("Card/btn_close", 3);
        return true;
    }
}

public sealed class PlayMiniGameStepTests
{
    [Fact]
    public void A_won_game_counts_for_the_main_task_that_asks_for_one()
    {
        using var hub = new HubStage(26, () => ProxyCollection.bagProxy.UpdateMoney(MoneyType.Redemptionticket, 9));
        KVX.Rule.Task.UnlockShopTask();
        PlayerProgress.FinishTasksBefore("396");
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_SmallGame_Passed, "1", 5);
        Journey.Finish(new JourneyPlayer(hub.World), new PlayMiniGameStep());
        Assert.Equal("396", KVX.Rule.Task.GetFirstMainTask().id);
    }
}
