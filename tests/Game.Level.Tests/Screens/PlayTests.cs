/*
 * Plays levels on a simulated stage and checks what the screens, the board and the saved progress
 * show afterwards. A test builds a LevelStage or HubStage, usually with some levels won
 * beforehand, then drives its player by taps, moves and waits. PlayBoard makes real moves, while
 * stage.Finish ends a level with chosen stars and score. The running board is read from the static
 * PlayLevelCommand.Board, which is null once a level has been left. Step and score limits are set
 * in the loaded level rows before OpenLevel, and tests of saving hand one MemoryPlayerFiles to two
 * stages in turn.
 */
using System.Numerics;
using Engine;
using Gloabal;
using KVX.Rule;
using LevelScene;
using MatchBoard;
using QVFW;
using static Game.Tests.Levels.LevelStage;

namespace Game.Tests.Levels;

public sealed class PlayTests
{
    [Fact]
    public void The_guide_leads_from_the_hub_to_the_first_board_and_the_journey_wins_its_task()
    {
        // The callback marks the other guides as finished before the hub starts, so that only the
        // level guide is left to lead the player.
        using var hub = new HubStage(6, guides: true, before: () => PlayerProgress.FinishGuides(but: GuideType.Level));
        var player = new JourneyPlayer(hub.World);
        player.Settle();
        Assert.Equal(60, Power);

        PlayerProgress.FinishTasksBefore("23");
        ProxyCollection.taskProxy.Save();
        KVX.Rule.Task.CheckNextBaseCount("");
        Journey.Finish(player, new WinLevelsStep());
        Assert.True(SceneNews.IsLevelWon(1, 1, 2));
    }

    [Fact]
    public void A_player_who_reaches_the_map_before_the_guide_joins_it_there()
    {
        using var stage = new LevelStage();
        QVFW.SysConfig.GuideOn = true;
        stage.Player.OpenMap();
        stage.Player.WaitUntil(() => stage.Player.Words.Contains("就从梧桐街口开始吧"), "the guide");

        // The limit of 30 steps keeps a guide that never ends from hanging the run; the checks
        // below then fail instead.
        for (int steps = 0; steps < 30 && GuideCommand.GetCurrentGuide() != GuideType.None; steps++)
        {
            stage.Player.FollowGuide();
        }

        stage.Player.ChooseItems();
        Assert.Equal(2, SceneNews.LastOfLevel(ShopType.Zodizi).Dishes.Count);
        stage.Player.PlayBoard(1);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.Equal(55, Power);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 4)]
    [InlineData(3, 4)]
    [InlineData(4, 4)]
    [InlineData(5, 2)]
    public void In_a_lesson_the_hand_shows_each_move_that_the_board_asks_for(int level, int moves)
    {
        // With level - 1 wins the tested level is the next one to play: for level 3, levels 1 and
        // 2 are won.
        using var stage = new LevelStage(wins: level - 1).InChapter(1);

        // The sample player has such good items that the level would be won before its lesson ends.
        LevelProxies.Levels.GetSmallLevelSource(1, 1, level).label1Score = "5000";
        stage.Player.OpenLevel(level);
        stage.Player.Start();
        int shown = 0;
        // The callback compares the hand's place on the screen with the start of the move it is
        // handed, with 10 units of tolerance. Counting the calls matters, because a board that
        // ended early would otherwise pass with fewer comparisons.
        stage.Player.PlayBoard(moves, (board, move) =>
        {
            stage.Player.WaitUntil(() => stage.Player.Seen("tip/ring") != null, "the hand");
            var finger = board.camera_main.WorldToScreen(stage.Player.Seen("tip/ring")!.Position);
            Assert.InRange(Vector2.Distance(finger.AsVector2(), board.ScreenPointOf(move.From)), 0, 10);
            shown++;
        });
        Assert.Equal(moves, shown);
        Assert.Equal(55, Power);
    }

    [Fact]
    public void An_obstacle_is_lifted_out_of_the_dark_until_the_first_touch()
    {
        using var stage = new LevelStage(wins: 5).InChapter(1);
        stage.Player.OpenLevel(6);
        stage.Player.Start();
        var board = PlayLevelCommand.Board!.Object;

        // Counts only visible sprites named "img" that are drawn at order 150 or above, so the
        // same obstacles drop out of the count when they sink back to a lower order.
        int Lifted() => board.GetAllBelow<Sprite>(hidden: false).Count(sprite => sprite is { Name: "img", Order: >= 150 });

        stage.Player.Wait(4);
        Assert.Contains(board.GetAllBelow<WorldText>(hidden: false), text => text.Text.StartsWith("包装箱", StringComparison.Ordinal));
        Assert.True(Lifted() > 0);
        stage.Player.Tap(World.Screen / 2);
        Assert.Equal(0, Lifted());
        // A guide that has been removed counts the same as one that is still there with nothing
        // active.
        Assert.Equal(0, board.GetBelow<Match3Guide>()?.ActiveCount ?? 0);
    }

    [Fact]
    public void Leaving_is_free_before_the_first_move_and_asks_after_it()
    {
        using var stage = new LevelStage(wins: 6).InChapter(1);
        var player = stage.Player;
        player.OpenLevel(7);
        player.Tap("StartGameButton1");

        // The settings are opened and closed twice, because a panel that closes once may still
        // fail to open or close a second time.
        for (int times = 0; times < 2; times++)
        {
            player.Tap("SettingButton", 0.3);
            player.Tap("ButtonShowBG", 0.3);
            Assert.Null(player.Seen("ButtonShowBG"));
        }

        // Back with the panel open may close only the panel: the board has to be there still,
        // without a question about leaving.
        player.Tap("SettingButton");
        player.Tap("MusicButton");
        Assert.NotNull(player.Seen("MusicButton/Off"));
        player.PressBack();
        Assert.Null(player.Seen("ButtonShowBG"));
        Assert.NotNull(PlayLevelCommand.Board);

        player.Tap("SettingButton");
        player.Tap("Buttons/BackButton");
        Assert.Equal(60, Power);
        Assert.Null(PlayLevelCommand.Board);
        Assert.Null(player.World.Find("SelectItemAnimate(Clone)"));

        // Two plays with moves in them cost 5 each, so 60 becomes 55 and then 50. The visit above
        // made no move and left the 60 whole. Leaving the second play further down takes nothing
        // more, since its 5 are already gone.
        player.OpenLevel(7);
        player.Start();
        player.PlayBoard(2);
        player.PressBack();
        Assert.Contains("5点体力", player.Words);
        player.Tap("ReplayButton");
        player.ChooseItems();
        player.PlayBoard(1);
        Assert.Equal(50, Power);
        Assert.Equal(1, LevelProxies.Need<PlayLevelServerDataProxy>().PlayLevelServer_Data!.isReplay);

        player.PressBack();
        player.Tap("ReturnButton");
        Assert.Equal(50, Power);
        Assert.Null(PlayLevelCommand.Board);
        Assert.False(SceneNews.IsLevelWon(1, 1, 7));
        Assert.NotNull(player.Seen("LevelList/7/SmallLevel(Clone)"));
    }

    [Fact]
    public void The_board_takes_no_move_while_the_cards_still_cover_it()
    {
        using var stage = new LevelStage(wins: 6).InChapter(1);
        var player = stage.Player;
        player.OpenLevel(7);
        // The shorter last wait returns while the cards are still on the screen; the usual wait
        // would let them go and leave nothing to test.
        player.Start(lastWait: 0.8);
        var board = PlayLevelCommand.Board!;
        var move = new AutoPlayer(board.Rules, seed: 1).Choose()!.Value;
        // The rules would already accept a move here, so if the drag changes nothing, it is the
        // cover that stopped it and not a board that was not ready. The same holds for the move,
        // which the AutoPlayer chose as a playable one.
        Assert.True(board.Rules.TakesMoves);
        Assert.NotNull(player.Seen("Bottom"));

        player.Drag(board.ScreenPointOf(move.From), board.ScreenPointOf(move.To));

        Assert.Equal(board.Rules.startStep, board.Step);
        // Once the cards are gone a move takes one step, which shows that the refused drag did not
        // leave the board locked.
        player.Wait(2);
        player.PlayBoard(1);
        Assert.Equal(board.Rules.startStep - 1, board.Step);
    }

    [Fact]
    public void Who_leaves_the_chapter_in_the_moment_before_another_try_is_given_no_board()
    {
        using var stage = new LevelStage(wins: 6).InChapter(1);
        var player = stage.Player;
        player.OpenLevel(7);
        player.Start();
        player.PlayBoard(1);
        player.PressBack();
        // The tap waits 0 seconds and the Escape key goes straight into the input queue, so that
        // both arrive before the new board is made. A normal tap would wait long enough for the
        // board to appear.
        player.Tap("ReplayButton", 0);
        player.World.Input.Add(new InputEvent.KeyDown(Key.Escape));
        player.Wait(1);
        Assert.False(IsOpen("LevelListUIForm2"));
        Assert.Null(PlayLevelCommand.Board);
    }

    [Fact]
    public void Out_of_steps_the_player_sees_in_pictures_what_is_missing()
    {
        using var stage = new LevelStage(wins: 6).InChapter(1);
        var player = stage.Player;
        // One step against a demand of 900000 cannot be won, so the level surely runs out. The row
        // is the one the level is built from, which is why it is changed before OpenLevel.
        var row = LevelProxies.Levels.GetSmallLevelSource(1, 1, 7);
        row.step = 1;
        row.label2Score = "900000";
        player.OpenLevel(7);
        player.Start();
        player.PlayBoard();
        player.Wait(1);

        var board = PlayLevelCommand.Board!;
        // Lists what is still open in the order the tags have to follow: first need, then
        // need2count, leaving out what has reached zero. The cast makes both sequences long so
        // that they can be joined. The comparison below is by position, so a right number at the
        // wrong tag fails.
        var open = board.need.Where(left => left > 0).Concat(board.need2count.Where(left => left > 0).Select(left => (long)left));
        var tags = player.World.Find("Lack")!.Children.Skip(1).Where(tag => tag.Active).ToList();
        Assert.Equal(open.Select(left => $"{left}"), tags.Select(tag => tag.Need<Text>("Count").Text));
        Assert.DoesNotContain(tags, tag => tag.Need<Image>("Picture").Picture == null);
    }

    [Fact]
    public void Out_of_steps_there_are_three_offers_and_then_the_loss()
    {
        using var stage = new LevelStage(wins: 6).InChapter(1);
        var player = stage.Player;
        var row = LevelProxies.Levels.GetSmallLevelSource(1, 1, 7);
        row.step = 1;
        row.label2Score = "900000";
        // 179 is one diamond short of both purchases. The first costs 80 and leaves 99, the second
        // costs 100 and is refused, with steps still at 0. After the balance is set to 100 the
        // same button works and leaves 0.
        SetDiamonds(179);
        player.OpenLevel(7);
        player.Start();
        RunOut();
        // Back must not dismiss the offer, since its advert button is tapped right after.
        player.PressBack();
        player.Tap("ADButton");
        player.Tap("btn_play");
        stage.Hub.WatchAdvert(6);
        Assert.Equal(5, PlayLevelCommand.Board!.Step);
        Assert.Equal(1, LevelProxies.MapArchive.MapLevel_DataArchive.levelNoStepAdPlayTimes);

        RunOut();
        player.Tap("BuyButton1");
        RunOut();
        player.Tap("BuyButton1");
        Assert.Equal(99L, Diamonds);
        Assert.Equal(0, PlayLevelCommand.Board.Step);
        player.PressBack();
        SetDiamonds(100);
        player.Tap("BuyButton1");
        // The advert and two purchases have been used, so running out once more brings the loss
        // instead of a fourth offer. The whole level with its extra steps has cost 5 power, the
        // price of one play.
        RunOut();

        Assert.Contains("不足", player.Words);
        Assert.Equal(0L, Diamonds);
        Assert.Equal(55, Power);
        Assert.Equal(FinishLevelState.Failed, Saved(1, 7)!.finishState);

        // Plays until no steps are left, then gives the offer or the result a second to open.
        void RunOut()
        {
            player.PlayBoard();
            player.Wait(1);
        }
    }

    [Fact]
    public void Closing_the_game_asks_once_during_a_level_and_then_costs_it()
    {
        // These files outlive the first stage, so the second one starts from what the first had
        // written when it was disposed.
        var files = new MemoryPlayerFiles();
        using (var stage = new LevelStage(wins: 6, files: files).InChapter(1))
        {
            var player = stage.Player;
            player.OpenLevel(7);
            player.Start();
            Assert.False(ClosingWindow.HasToWait());

            player.PlayBoard(1);
            player.Wait(1);
            // The first call after a move holds the window open and brings up the warning, so it
            // is more than a query. Once the warning is shown the next call lets the window close,
            // and the level counts as lost.
            Assert.True(ClosingWindow.HasToWait());
            player.Wait(0.5);
            Assert.Contains("下次要从头开始", player.Words);
            Assert.False(ClosingWindow.HasToWait());
        }

        using var next = new HubStage(20, files: files);

        // A point may have come back by itself.
        Assert.InRange(Power, 55, 56);
    }

    [Fact]
    public void The_window_closes_without_a_question_once_a_level_is_lost()
    {
        using var stage = new LevelStage(wins: 6).InChapter(1);
        var player = stage.Player;
        LevelProxies.Levels.GetSmallLevelSource(1, 1, 7).step = 1;
        LevelProxies.Levels.GetSmallLevelSource(1, 1, 7).label2Score = "900000";
        player.OpenLevel(7);
        player.Start();
        player.PlayBoard();
        player.Wait(1);

        // Turning down the offer of more steps is what decides the loss; until then the board is
        // out of steps but not over.
        player.Tap("CloseButton");
        player.WaitUntil(() => PlayLevelCommand.Board is { gameover: true }, "the end");

        Assert.False(ClosingWindow.HasToWait());
    }

    [Fact]
    public void A_lost_level_names_the_second_of_two_labels_when_only_that_was_left()
    {
        using var stage = new LevelStage(wins: 6).InChapter(1);
        var player = stage.Player;
        var row = LevelProxies.Levels.GetSmallLevelSource(1, 1, 7);
        // The first label needs 1 and the second 900000. Six steps are meant to fill the first and
        // can't fill the second, and the check of need[0] makes sure that this is what happened
        // before the message is read.
        row.Label1 = "Zodizi#2,3";
        row.label1Score = "1,900000";
        row.step = 6;
        player.OpenLevel(7);
        player.Start();
        player.PlayBoard();
        player.Wait(1);
        Assert.Equal(0L, PlayLevelCommand.Board!.need[0]);

        player.Tap("CloseButton");
        player.WaitUntil(() => IsOpen("FinishLevelUIForm"), "the result");
        player.Wait(1);

        // The expected name is that of label 3, the second in the row; a screen that took the
        // first label would name 2.
        string label = LevelScene.Rule.GetLabelString(RequireType.Zodizi, 3);
        Assert.Contains(label + "不足", stage.Hub.Seen("UpgradeZodiziButton").GetAllBelow<Text>().Select(text => text.Text));
    }

    [Fact]
    public void A_win_is_on_the_disk_whole_after_one_tick_and_a_worse_play_takes_nothing_away()
    {
        var files = new MemoryPlayerFiles();
        long fish;
        using (var stage = new LevelStage(wins: 9, files: files).InChapter(1))
        {
            stage.Player.OpenLevel(10);
            stage.Player.Start();
            stage.Finish(stars: 2, score: 5000);
            stage.Player.Tap("Win/Card/RetryButton");
            stage.Player.ChooseItems();
            // The lost play scores 9000, more than the 5000 of the win, and still must not replace
            // the best score, the stars or the state.
            stage.Finish(stars: 0, score: 9000, lack: 4);
            stage.Player.Tap("Failed/RetryButton");
            stage.Player.ChooseItems();
            Assert.Equal(2, Saved(1, 10)!.maxStar);
            Assert.Equal(5000L, Saved(1, 10)!.maxScore);
            Assert.Equal(FinishLevelState.Win, Saved(1, 10)!.finishState);

            // The entry at normalRewardCount is the first after the normal rewards, so it belongs
            // to three stars. This play of a level already won should add just that amount. It is
            // read before Finish, which pays it.
            fish = Fish + LevelProxies.Prepared.rewardList[LevelProxies.Prepared.normalRewardCount].count;
            // Waits a single tick of 1/60 second before the stage is disposed, so whatever is not
            // written by then is missing in the next stage.
            stage.Finish(stars: 3, score: 8000, wait: 1 / 60.0);
        }

        using var next = new PlayerStage(files);
        Assert.Equal(3, Saved(1, 10)!.maxStar);
        Assert.Equal(fish, Fish);
        Assert.Equal(["1-1-10", "1-1-20"], MapLevelDataArchiveProxy.GetNewBoxWait());
        Assert.Equal("1-2-0", MapLevelDataArchiveProxy.GetNewestLevelInfo());
    }

    /// <summary>
    /// Closes the game once right after the win is decided and once when the result is open. Both
    /// have to give the same payment, neither lost nor made twice.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_win_is_kept_from_the_moment_it_is_decided_and_paid_once(bool closesDuringShow)
    {
        var files = new MemoryPlayerFiles();
        long fish, diamonds;
        using (var stage = new LevelStage(wins: 6, files: files).InChapter(1))
        {
            var row = LevelProxies.Levels.GetSmallLevelSource(1, 1, 7);
            // The reward strings give 10 fish for a win and 3 diamonds for three stars, both at a
            // chance of 100, so the sums below are exact. 60 steps leave plenty of room to win by
            // real moves.
            row.rewards = "5,2,10,100";
            row.Star3Rewards = "5,1,3,100";
            row.step = 60;
            fish = Fish;
            diamonds = Diamonds;
            stage.Player.OpenLevel(7);
            stage.Player.Start();
            stage.Player.PlayBoard(until: () => PlayLevelCommand.Board!.gameover);
            Assert.False(IsOpen("FinishLevelUIForm"));
            stage.Hub.World.Tick();
            if (!closesDuringShow)
                stage.Player.WaitUntil(() => IsOpen("FinishLevelUIForm"), "the result");
        }

        using var next = new PlayerStage(files);
        Assert.Equal(FinishLevelState.Win, Saved(1, 7)!.finishState);
        Assert.Equal(fish + 10, Fish);
        Assert.Equal(diamonds + (Saved(1, 7)!.maxStar == 3 ? 3 : 0), Diamonds);
        // Without three stars the diamonds would be expected unchanged and their payment would go
        // untested, so the full run insists on them. When closed early, fewer stars are accepted.
        Assert.True(closesDuringShow || Saved(1, 7)!.maxStar == 3);
    }

    [Fact]
    public void A_map_is_played_before_its_landscapes_and_ends_with_a_farewell()
    {
        // Ten levels make a chapter here, so 239 wins leave only level 10 of chapter 24, and the
        // board shows 23 * 10 + 10 = 240.
        using var stage = new LevelStage(wins: 239, shopLevel: 50).InChapter(24);
        var player = stage.Player;
        player.OpenLevel(10);
        player.Start();
        var scene = PlayLevelCommand.Board!.Object.Root;
        Assert.Equal("240", scene.Need<WorldText>("match3/LevelText").Text);
        Assert.NotNull(scene.Need<Sprite>("Behind/landscape").Picture);
        Assert.False(scene.Need("Obj_3D/room").ActiveSelf);

        stage.Finish(stars: 3, score: 9000, wait: 3);
        Assert.Contains("老街走完了", stage.Hub.Words);
        Assert.Contains("谁也不急着回家", stage.Hub.Words);
        player.Tap("Win/Card/OKButton", 5);
        Assert.Equal("LevelListUIForm2", UIManager.GetInstance().FrontPopup!.Name.Replace("(Clone)", ""));
    }

    [Fact]
    public void A_level_that_brings_a_customer_introduces_them_and_the_cat_walks_on()
    {
        using var stage = new LevelStage(wins: 2).InChapter(1);
        var player = stage.Player;
        player.OpenLevel(3);
        player.Start();
        stage.Finish(stars: 1, score: 100);
        player.Tap("Win/Card/OKButton", 2);
        Assert.Equal(1, ProxyCollection.bagProxy.GetCount(GoodsBigType.Customer, LevelProxies.SelectedRow.unlockVisitor));
        Assert.True(IsOpen("NewCustomerDialog"));
        // While the new customer is being introduced the cat still stands at level 3; it walks to
        // level 4 only after the dialog is closed.
        Assert.InRange(CatsWayTo(3), 0, 0.01f);
        player.Tap("UI/btn", 2);
        Assert.False(IsOpen("NewCustomerDialog"));
        Assert.InRange(CatsWayTo(4), 0, 0.01f);

        float CatsWayTo(int level) =>
            (player.Seen("Player")!.Position - player.Seen($"LevelList/{level}/SmallLevel(Clone)")!.Position).Length();
    }

    [Fact]
    public void A_level_without_its_board_is_refused_for_nothing()
    {
        using var stage = new LevelStage(wins: 10).InChapter(2);
        stage.Player.OpenLevel(1);

        // So many more levels in the first chapter that this one's number lies beyond all boards.
        LevelProxies.Levels.LoadMapSource(1)!.datas.Add(new LevelSourceInfo { map = 1, bigLevel = 1, smallLevel = 7000 });
        // The refusal has to come before anything is paid or built: power stays at 60 and no board
        // is left behind.
        stage.Player.Tap("StartGameButton1");
        Assert.Contains("关卡文件丢失或已损坏", stage.Player.Words);
        Assert.Equal(60, Power);
        Assert.Null(PlayLevelCommand.Board);
    }

    [Fact]
    public void A_level_over_the_hub_has_one_board_however_often_it_is_started_and_leaves_the_chat_line_to_the_hub()
    {
        using var stage = new LevelStage(wins: 7, shopLevel: 30);
        var game = Facade.GetInstance();
        SceneNews.StartLevel4Task(new SceneObject("touchArea"), 1, 1, 8);
        stage.Player.Wait(1);
        // The command is sent twice in a row, as by a double tap. If each made a board, leaving
        // would remove one and the search for the stage's name would still find the other.
        game.SendCommand(LevelScene.ProConst.Notify.COMMAND_CheckPlay);
        game.SendCommand(LevelScene.ProConst.Notify.COMMAND_CheckPlay);
        stage.Player.Wait(1);
        stage.Player.ChooseItems();

        // As when an hour begins.
        game.SendNotification(Gloabal.ProConst.Notify.Notify_UpdateFunctionState);
        stage.Player.PressBack();
        Assert.Null(stage.Player.World.Find(PlayLevelCommand.StageName));

        var chat = UIManager.GetInstance().GetForm(Gloabal.ProConst.UIForm.ChatUIForm)!.Object;
        Assert.True(chat.Active);
        // The hub must be able to hide its chat line again after the level, which fails if the
        // level has kept hold of it.
        Davo3VScene.ChatLine.Show(false);
        Assert.False(chat.Active);
    }

    [Fact]
    public void Over_the_hub_a_level_is_played_and_a_loss_leads_to_the_dish()
    {
        using var stage = new LevelStage(wins: 7);
        var player = stage.Player;
        SceneNews.StartLevel4Task(new SceneObject("touchArea"), 1, 1, 8);
        player.Wait(1);

        // The level's sounds come from the hub's table here.
        string[] sounds = [SoundAudio3DEnum.Level_Win, SoundAudio3DEnum.Level_Fail, SoundAudio3DEnum.Level_Winresult];
        Assert.All(sounds, sound => Assert.NotNull(AudioMgr.GetInstance().GetAudio(sound)));
        // The hub's place is noted before the drag, because a drag on the board from x 900 to 200
        // would also scroll the hub if it still listened underneath.
        float view = stage.Hub.X;
        player.Start();
        player.Drag(new Vector2(900, 1400), new Vector2(200, 1400));
        player.PlayBoard(1);
        Assert.False(stage.Hub.Camera.Active);
        stage.Finish(stars: 2, score: 3000);
        Assert.True(stage.Hub.Camera.Active);
        Assert.Equal(view, stage.Hub.X);
        player.Tap("Win/Card/OKButton");
        Assert.Contains("3000", player.Words);

        player.Start();
        stage.Finish(stars: 0, score: 10, lack: 3);
        player.Tap("UpgradeFoodButton", 3);
        // Only the dish dialog may be open, so the screens of the level have to be gone by now.
        Assert.Equal([Davo3VScene.Define.UI.FoodDetailDialog], player.Dialogs);
        player.Settle();
        // The win of level 8 has opened level 9, which can now be reached on the map from the same
        // stage.
        stage.InChapter(1).Player.OpenLevel(9);
        Assert.Contains("1 - 9", player.Words);
    }
}
