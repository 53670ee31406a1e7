using Engine;
using LevelScene;
using MatchBoard;

namespace Game.Tests.Levels;

/// <summary>What a player does in the level game, by taps and drags alone.</summary>
public static class LevelPlay
{
    /// <summary>The seconds until a choice has been taken and the next cards are there.</summary>
    private const double CardWait = 2.2;

    public static void OpenMap(this JourneyPlayer player)
    {
        player.Tap("btn_levelEntrance");
        player.WaitUntil(() => player.Seen("BigLevelItem(Clone)/Image") != null && !LevelStage.IsOpen("SelectMapAnimateUIForm"), "the map");
    }

    public static void OpenChapter(this JourneyPlayer player, int chapter)
    {
        var house = player.Seen($"{chapter}/House") ?? throw player.Stuck($"found no chapter {chapter}");
        var middle = World.Screen / 2;
        for (int drags = 0; drags < 4 && player.PlaceOf(house).Y - middle.Y is var way and (> 600 or < -700); drags++)
        {
            player.Drag(middle, middle with { Y = middle.Y - Math.Clamp(way, -700, 700) });
        }

        player.Tap(house);
    }

    public static void OpenLevel(this JourneyPlayer player, int level) => player.Tap($"LevelList/{level}/SmallLevel(Clone)");

    /// <summary>Starts the prepared level with the best items.</summary>
    public static void Start(this JourneyPlayer player, double lastWait = CardWait)
    {
        Array.Exists(["StartGameButton1", "StartGameButton2", "PlayCardStartButton"], button => player.TryTap(button));
        player.ChooseItems(lastWait);
    }

    /// <param name="lastWait">The seconds to wait after the last choice, which uncovers the board.</param>
    public static void ChooseItems(this JourneyPlayer player, double lastWait = CardWait)
    {
        // The first cards slide in.
        player.Wait(0.4);
        while (LevelProxies.Find<PlayLevelDataProxy>()?.PlayLevel_Data!.selectOwnedInfo is { process: < PlayLevelData.Slots } choice)
        {
            int slot = choice.process;
            double wait = slot == PlayLevelData.Slots - 1 ? lastWait : CardWait;
            string card = $"OwnedItemPrefab{(int)choice.currentRequireType}0/Face";
            if (player.Seen(card) == null)
            {
                player.WaitUntil(() => player.Seen(card) != null, "the next cards");
                player.Wait(1);
            }

            player.Tap(card, wait);
            if (choice.process == slot)
                throw player.Stuck("the card was not taken");
        }
    }

    /// <summary>Makes good moves until the board is out of steps or the result is shown.</summary>
    /// <param name="made">Hears each move, with the board before it.</param>
    public static void PlayBoard(
        this JourneyPlayer player, int mostMoves = int.MaxValue, Action<Match3, Move>? made = null, Func<bool>? until = null)
    {
        var board = player.World.FindAny<Match3>() ?? throw player.Stuck("there is no board");
        var mind = new AutoPlayer(board.Rules, seed: 1);
        for (int moves = 0; ; moves++)
        {
            player.WaitUntil(() => IsOver() || (board.Rules.IsAtRest && board.Rules.TakesMoves), "the board to come to rest", 90);
            if (IsOver() || moves == mostMoves)
                return;
            if (moves > 300 || mind.Choose() is not { } move)
                throw player.Stuck("the board takes no moves");

            made?.Invoke(board, move);

            if (move.IsTap)
            {
                player.Tap(board.ScreenPointOf(move.From), 0.05);
                player.Tap(board.ScreenPointOf(move.From), 0.05);
            }
            else
            {
                player.Drag(board.ScreenPointOf(move.From), board.ScreenPointOf(move.To));
            }

            player.Wait(0.3);
        }

        bool IsOver() => until?.Invoke() == true || LevelStage.IsOpen("FinishLevelUIForm") || LevelStage.IsOpen("NoStepUIForm");
    }
}
