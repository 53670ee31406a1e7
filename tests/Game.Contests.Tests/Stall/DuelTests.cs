/*
 * Plays the tower of stalls through a simulated player and checks duels, guides, rewards, income
 * and saves. A test builds a StallStage, enters the tower, then taps named objects or sends
 * commands through the Facade, and reads the outcome from the saved progress, the power, the gold
 * and the words and dialogs on screen. EnterTower has to come before Challenge, which looks up the
 * weakest rival in the tower's list, and Challenge before PlayBoard, which needs a board. Much of
 * the state is reached through static members, so preparations go into the stage's before callback
 * or between those calls.
 */
using Dialog3D;
using Engine;
using Game.Tests.Levels;
using Gloabal;
using LevelScene;
using MatchBoard;
using StallMatchScene;
using PlayLevelCommand = StallMatchScene.PlayLevelCommand;

namespace Game.Tests.Contests;

/// <summary>
/// Two numbers recur: a stage starts with 60 power, and a duel takes 5 with its first move. Passing
/// floor: 0 leaves the saved floor as it is, so a fresh save reads 1 and a save taken over from
/// earlier files keeps its progress.
/// </summary>
public sealed class DuelTests
{
    [Fact]
    public void The_guide_leads_from_the_hub_to_the_first_duel_and_the_journey_wins_its_task()
    {
        using var stage = new StallStage(floor: 0, shopLevel: 10, guides: true, before: () =>
        {
            PlayerProgress.FinishGuides(but: GuideType.StallMatch);

            // What the main tasks have asked for by then.
            foreach (string dish in (string[])["5", "3", "4", "12", "23", "2"])
            {
                ProxyCollection.bagProxy.BuyFoodMenu(dish);
                ProxyCollection.bagProxy.DevelopFoodMenu(dish);
            }
        });
        Assert.Equal(60, LevelStage.Power);
        Assert.Equal(1, PKScript.Saved.PK_floor);

        // The journey works on the task that is open, so the earlier ones are finished and saved
        // before the task rule looks for the next. From floor 1, a single won duel gives the
        // expected 2.
        PlayerProgress.FinishTasksBefore("42");
        ProxyCollection.taskProxy.Save();
        KVX.Rule.Task.CheckNextBaseCount("");
        Journey.Finish(stage.Player, new StallMatchStep());
        Assert.Equal(2, PKScript.Saved.PK_floor);
    }

    [Fact]
    public void The_guide_points_at_the_tower_when_the_income_no_longer_lies_over_it()
    {
        using var stage = new StallStage(hoursAway: 5, guides: true, before: () => PlayerProgress.FinishGuides());
        var player = stage.Player;
        Facade.GetInstance().InstanceProxy<GuideArchiveProxy>().UpdateGuideState(GuideType.StallMatch, GuideState.Lock);
        // EnterTower would close the income dialog by itself, so the button is tapped directly.
        // The five hours away bring up that dialog, and the guide, set back to Lock after all were
        // finished, may start only once it is gone.
        player.Tap("btn_stallMatch", 8);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        player.Tap("StallIncomeSettlementUIForm(Clone)/UI/Bottom/OKButton", 4);
        Assert.Equal(GuideType.StallMatch, GuideCommand.GetCurrentGuide());
        Assert.False(LevelStage.IsOpen("StallIncomeSettlementUIForm"));
    }

    [Fact]
    public void A_floors_cat_that_is_owned_gives_a_box_whose_contents_are_shown()
    {
        using var stage = new StallStage(floor: 40);
        stage.Player.EnterTower();
        ProxyCollection.bagProxy.BuyCat("24");
        stage.Player.Tap("RewardButton");
        // The command takes the position of the reward in the list, not its id, so id 40 is first
        // turned into a row.
        int row = StallProxies.Rewards.StallMatchRewardSource_Data!.datas.FindIndex(reward => reward.id == "40");
        Facade.GetInstance().SendCommand("StallReward", row, "GetStallReward");
        stage.Player.Wait(2);
        Assert.Contains("GetRewardUIForm", stage.Player.Dialogs);
        Assert.Contains("80 | 喵星石", stage.Player.Words);
        Assert.Contains("到达第2层", stage.Player.Words);
    }

    [Fact]
    public void The_guide_lets_go_of_a_player_who_lacks_an_item()
    {
        using var stage = new StallStage(floor: 0);
        stage.Player.EnterTower();
        GuideCommand.JoinAfterFirstWait(GuideType.StallMatch);
        GuideCommand.RunTask("StallMatchScene.StallMatch4GuideCommand:PrepareLevel4Guide:2,3");
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.True(LevelStage.IsOpen("ConditionNotEnoughUIForm"));
        // Back has to close the notice about the missing item and leave the tower usable, which
        // its visible BackButton shows.
        stage.Player.PressBack();
        Assert.NotNull(stage.Player.Seen("BackButton"));
    }

    /// <summary>
    /// The first hint says that only owners one floor up can be challenged, the second that the top
    /// is reached and the player must wait until the stall is taken. The command names the player's
    /// own floor both times, so no duel may be prepared.
    /// </summary>
    [Theory]
    [InlineData(109, "只能挑战楼上一层的摊主")]
    [InlineData(110, "你已登上顶层。等有人抢走摊位，再赢回来")]
    public void A_neighbour_is_not_challenged_and_the_top_floor_has_nobody_above(int floor, string hint)
    {
        using var stage = new StallStage(floor);
        stage.Player.EnterTower();
        int neighbour = floor == 110 ? 3 : 0;
        Facade.GetInstance().SendCommand("PrepareLevel", new PlayerMatchInfo { level = floor, index = neighbour });
        stage.Player.Wait(1);
        Assert.Contains(hint, stage.Player.Words);
        Assert.False(StallProxies.Prepared.isHighLevel);
    }

    [Fact]
    public void Who_leaves_a_duel_to_improve_a_cat_stays_in_the_cafe()
    {
        using var stage = new StallStage(floor: 5);
        var player = stage.Player;
        player.EnterTower();
        // Floor 6 is one above the player's 5, so this rival is a permitted one and the duel gets
        // prepared.
        Facade.GetInstance().SendCommand("PrepareLevel", new PlayerMatchInfo { level = 6, index = 4 });
        player.Wait(1);
        player.Tap("Require3UpgradeButton", 8);
        Assert.Contains("CatDetailUIForm", player.Dialogs);
        player.PressBack();
        // The long wait would reveal a belated return to the tower or a dialog that opens late.
        player.Wait(12);
        Assert.True(player.IsInHub);
        Assert.Empty(player.Dialogs);
    }

    [Fact]
    public void A_link_to_what_is_short_leads_from_the_tower_into_the_hub()
    {
        using var stage = new StallStage();
        stage.Player.EnterTower();
        LinkScrollAdapter.Go(new LinkViewInfo { redirectInfo = new RedirectInfo(RedirectionType.Purchase) });
        stage.Player.Wait(10);
        Assert.True(stage.Player.IsInHub);
        Assert.Contains("PurchaseMainUIForm", stage.Player.Dialogs);
    }

    [Theory]
    [InlineData(GoodsBigType.Cat, "CatDetailUIForm")]
    [InlineData(GoodsBigType.FoodMenu, "FoodDetailUIForm")]
    [InlineData(GoodsBigType.Waiter, "WaiterDetailUIForm")]
    public void What_is_won_or_sold_in_another_scene_can_be_looked_at(GoodsBigType type, string page)
    {
        using var stage = new StallStage();
        stage.Player.EnterTower();
        // The dialog is asked for while the tower is open, so each kind of goods must find its
        // page outside the cafe.
        KVX.Rule.Base.ShowDetailDialog(new BuyGoodsInput { goodsType = type, id = "2" });
        stage.Player.Wait(1);
        Assert.Contains(page, stage.Player.Dialogs);
        stage.Player.PressBack();
        Assert.DoesNotContain(page, stage.Player.Dialogs);
    }

    [Fact]
    public void Leaving_is_free_before_the_first_move_and_asks_after_it()
    {
        int floor = 0;
        // The floor is known only once the callback has run, so it is handed out through the
        // captured variable, against which the end of the test compares the save.
        using var stage = new StallStage(floor: 0, before: () => floor = StallStage.AdvanceBelow(explained: 0));
        var player = stage.Player;
        player.EnterTower();
        // Challenge taps ItemPrefab3, the floor above; this is the row before it. Stall 2 shows no
        // button at all, and the button of stall 1 starts no board.
        player.Tap("ItemPrefab2/Body/Stalls/Stall2");
        Assert.Null(player.Seen("UI/Button"));
        player.Tap("ItemPrefab2/Body/Stalls/Stall1");
        player.Tap("UI/Button", 1);
        Assert.Null(PlayLevelCommand.Board);
        player.PressBack();

        // No move has been made yet, so leaving asks nothing, keeps all 60 power and returns to
        // the rival's card with its button.
        player.Challenge();
        player.Tap("SettingButton");
        player.Tap("Buttons/BackButton");
        Assert.Equal(60, LevelStage.Power);
        Assert.Null(PlayLevelCommand.Board);
        Assert.NotNull(player.Seen("UI/Button"));

        // Power goes 60 to 55 with the first move, and to 50 with the first move after the replay,
        // since a replay is paid like a new duel. Returning then refunds nothing and leaves the
        // floor unchanged.
        player.Tap("UI/Button", 1);
        player.PlayBoard(1);
        player.PressBack();
        Assert.Contains("5点体力", player.Words);
        player.Tap("ReplayButton", 1);
        player.PlayBoard(1);
        player.PressBack();
        player.Tap("ReturnButton");
        Assert.Equal(50, LevelStage.Power);
        Assert.Null(PlayLevelCommand.Board);
        Assert.Equal(floor, PKScript.Saved.PK_floor);
    }

    [Fact]
    public void A_loss_pays_nothing_and_a_win_pays_the_share_of_the_gold()
    {
        int floor = 0;
        using var stage = new StallStage(floor: 0, before: () => floor = StallStage.AdvanceBelow(explained: 0));
        var player = stage.Player;
        long gold = StallStage.Gold;
        player.EnterTower();
        player.Challenge();
        player.PlayBoard(1);
        // The rival is known only after Challenge has prepared the duel, and is read again for the
        // second one. Merely equalling the rival's score goes with the loss here.
        var rival = StallProxies.Prepared.holdPlayerInfo;
        Facade.GetInstance().SendCommand("PlayLevel", rival.score, "UpdateScore");
        stage.Finish(isWon: false, rival.score);
        Assert.Contains($"{rival.score}", player.Words);
        player.Tap("ConfirmButton");
        Assert.Equal(gold, StallStage.Gold);
        Assert.Equal(floor, PKScript.Saved.PK_floor);
        Assert.Equal(55, LevelStage.Power);

        player.Challenge();
        rival = StallProxies.Prepared.holdPlayerInfo;
        // Kept as a number because the win lowers rival.income, and the check below needs the
        // value from before.
        long stock = rival.income;
        Facade.GetInstance().SendCommand("PlayLevel", rival.score * 3, "UpdateScore");
        player.Wait(2);
        stage.Finish(isWon: true, rival.score * 3L);
        player.Tap("ConfirmButton", 4);
        // Three quarters of the stock change hands, give or take 1 for rounding: of 1000 the
        // player gets 749 to 751. Whatever the player gets, the rival must keep exactly the rest,
        // so no gold appears or vanishes.
        Assert.InRange(StallStage.Gold - gold, (stock * 3 / 4) - 1, (stock * 3 / 4) + 1);
        Assert.Equal(stock, StallStage.Gold - gold + rival.income);
        Assert.Equal(floor + 1, PKScript.Saved.PK_floor);
        Assert.Equal(rival.score * 3, PKScript.Saved.PK_score);
        // The player now stands on floor + 1, so the next floor to challenge, floor + 2, has to be
        // on screen.
        Assert.Contains($"第{floor + 2}层", player.Words);
        Assert.Empty(CutTexts.In(player.World));

        // The floor that the player has left is closed: the tower no longer knows what its rivals field.
        for (int stall = 1; stall <= 3; stall++)
        {
            player.TryTap($"ItemPrefab1/Body/Stalls/Stall{stall}");
            Assert.Null(player.Seen("UI/Button"));
        }
    }

    [Fact]
    public void The_first_floor_with_honey_explains_it_before_the_first_move()
    {
        using var stage = new StallStage(floor: 0, before: () => StallStage.AdvanceBelow(explained: Codes.Honey));
        var player = stage.Player;
        player.EnterTower();
        player.Challenge();
        player.Wait(6);
        var texts = player.World.FindAll<Engine.WorldText>().Where(text => text.Object.Active).Select(text => text.Text);
        Assert.Contains(texts, text => text.StartsWith("蜂蜜", StringComparison.Ordinal));

        var rules = PlayLevelCommand.Board!.Rules;
        // Steps count down, so a smaller number after the move proves that the move was played and
        // not swallowed by the lesson.
        int steps = rules.Step;
        player.PlayBoard(1);
        Assert.False(rules.Lesson.isGuide);
        Assert.True(rules.Step < steps);
    }

    [Fact]
    public void Who_climbs_to_the_top_sees_nobody_on_two_floors()
    {
        using var stage = new StallStage(floor: 109);
        stage.Player.EnterTower();
        stage.Player.Challenge();
        stage.Finish(isWon: true, 100_000);
        stage.Player.Tap("ConfirmButton", 4);
        Assert.Equal(110, PKScript.Saved.PK_floor);
        var floors = LevelProxies.Need<StallMatchListDataProxy>().StallMatchList_Data.stallInfoList;
        // The beaten rival has to make room: a name found in two stalls, on one floor or on two,
        // fails here.
        Assert.Distinct(floors.SelectMany(floor => floor.stallPlayerInfoList).Select(stall => stall.playerName));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Closing_the_game_costs_a_duel_that_is_not_decided_and_loses_no_win(bool isDecided)
    {
        // Both stages share these files, so the second one sees just what the first had saved when
        // it closed.
        var files = new Engine.MemoryPlayerFiles();
        long gold;
        using (var stage = new StallStage(files: files))
        {
            stage.Player.EnterTower();
            stage.Player.Challenge();
            gold = StallStage.Gold;
            // A decided duel is played without a limit on moves until the board reports gameover;
            // an undecided one stops after 2 moves, when its power is already paid.
            stage.Player.PlayBoard(isDecided ? int.MaxValue : 2, until: () => PlayLevelCommand.Board is { gameover: true });
            Assert.Equal(55, LevelStage.Power);
            Assert.Equal(isDecided, PlayLevelCommand.Board!.gameover);
            Assert.Equal(!isDecided, QVFW.ClosingWindow.HasToWait());
            stage.Player.Wait(0.5);
            Assert.Equal(!isDecided, stage.Player.Words.Contains("下次要从头开始"));
            stage.Hub.World.Tick();
        }

        using var next = new StallStage(floor: 0, files: files);
        next.Player.EnterTower();
        Assert.Equal(isDecided ? 2 : 1, PKScript.Saved.PK_floor);
        // Some power may have come back meanwhile, but a full 60 would mean that the abandoned
        // duel was refunded.
        Assert.InRange(LevelStage.Power, 55, 59);
        Assert.Equal(isDecided, StallStage.Gold > gold);
    }

    /// <summary>The win is saved as soon as no step is left, but the board goes on for seconds.</summary>
    [Fact]
    public void A_won_duel_asks_nothing_any_more_while_its_last_pieces_fall()
    {
        using var stage = new StallStage();
        var player = stage.Player;
        player.EnterTower();
        player.Challenge();
        var rules = PlayLevelCommand.Board!.Rules;
        // Being ahead of the score to beat doesn't decide the duel while steps are left, so
        // closing must still warn that the player would start over.
        player.PlayBoard(until: () => rules.Goals.Score > rules.Setup.PKwinScore);
        Assert.True(QVFW.ClosingWindow.HasToWait());
        player.Wait(0.5);
        Assert.Contains("下次要从头开始", player.Words);

        // Takes away exactly what is left, for instance 7 steps by adding -7, so the duel is
        // decided without another move. The win must be saved while gameover is still false.
        rules.AddStep(-rules.Step);
        player.Wait(0.4);
        Assert.Equal(2, PKScript.Saved.PK_floor);
        Assert.DoesNotContain("下次要从头开始", player.Words);
        Assert.False(rules.gameover);
        Assert.False(QVFW.ClosingWindow.HasToWait());
        player.PressBack();
        Assert.False(LevelStage.IsOpen("PlayReturnUIForm"));
    }

    [Fact]
    public void Out_of_steps_an_advert_of_the_stalls_brings_three_more_and_then_the_duel_is_lost()
    {
        using var stage = new StallStage(floor: 40);
        var player = stage.Player;
        player.EnterTower();
        // Has to happen before Challenge, which starts the board from this entry. With a single
        // step, one move brings the offer of more.
        StallProxies.Floors.GetStallMatchSourceInfo(41)!.step = 1;
        player.Challenge();
        player.PlayBoard();
        player.Wait(1);
        player.Tap("ADButton");
        player.Tap("btn_play");
        stage.Hub.WatchAdvert(6);
        int adverts = StallMatchDataArchiveProxy.Instance.StallMatch_DataArchive.stallAdPlayTimes;
        Assert.Equal(3, PlayLevelCommand.Board!.Step);
        Assert.Equal(1, adverts);
        // Plays the three extra steps, declines the next offer and confirms the result; the floor
        // staying at 40 shows the loss.
        player.PlayDuel();
        Assert.Equal(40, PKScript.Saved.PK_floor);
        Assert.Null(PlayLevelCommand.Board);
    }

    [Fact]
    public void A_floor_without_its_board_is_refused_for_nothing()
    {
        using var stage = new StallStage();
        stage.Player.EnterTower();
        // Floor 2 is the one above a fresh player's, and no board exists under this number. The
        // player must read that the level file is missing or damaged, and pay no power.
        StallProxies.Floors.GetStallMatchSourceInfo(2)!.level = 77777;
        stage.Player.Tap("ItemPrefab3/Body/Stalls/Stall1");
        stage.Player.Tap("UI/Button", 0.3);
        Assert.Contains("关卡文件丢失或已损坏", stage.Player.Words);
        Assert.Equal(60, LevelStage.Power);
        Assert.Null(PlayLevelCommand.Board);
    }

    [Fact]
    public void The_income_is_paid_at_once_and_an_advert_doubles_it()
    {
        using var stage = new StallStage(floor: 8, hoursAway: 3, before: () =>
        {
            // Uses up the day's three adverts, so the dialog shows 0/3 and has no advert button
            // until midnight.
            for (int adverts = 0; adverts < 3; adverts++)
                StallMatchDataArchiveProxy.Instance.SaveInComePlayTimesArchive();
        });
        var player = stage.Player;
        long gold = StallStage.Gold;
        long left = PKScript.Saved.PK_time;
        // A wait of 0 leaves the ticks to the loop below, which stops at the first one that
        // changes PK_time. Gold paid even one tick later would make the income 0 and fail the
        // range.
        player.Tap("btn_stallMatch", 0);

        // In the tick in which the tower counts the time away, so that closing the game can't part them.
        for (int ticks = 0; PKScript.Saved.PK_time == left && ticks < 1000; ticks++)
            stage.Hub.World.Tick();

        long income = StallStage.Gold - gold;
        player.Wait(1);
        // Three hours at the floor's rate, with a thousandth to spare for the time that passes on
        // the way: a rate of 1000 allows 3000 to 3003.
        long expected = 3 * StallProxies.Floors.GetStallMatchSourceInfo(8)!.inCome;
        Assert.InRange(income, expected, expected + (expected / 1000));
        Assert.Contains("今日剩余0/3", player.Words);
        Assert.Null(player.Seen("ADButton"));

        // Midnight brings new adverts to the open dialog.
        stage.Hub.Clock.Pass(TimeSpan.FromDays(1).TotalSeconds);
        player.Wait(2);
        Assert.Contains("今日剩余3/3", player.Words);
        player.Tap("ADButton");
        player.Tap("btn_play");
        stage.Hub.WatchAdvert(6);
        player.Wait(3);
        // The advert adds the same amount once more. The day that passed with the dialog open must
        // not be paid along with it.
        Assert.Equal(gold + (2 * income), StallStage.Gold);
        Assert.False(LevelStage.IsOpen("StallIncomeSettlementUIForm"));
        Assert.Equal(1, StallMatchDataArchiveProxy.Instance.StallMatch_DataArchive.incomePlayTimes);
    }

    [Fact]
    public void Income_that_an_earlier_visit_could_not_pay_is_offered_like_any_other()
    {
        const int Owed = 700;
        using var stage = new StallStage(floor: 8, before: () =>
        {
            PKScript.Saved.PK_income = Owed;
            Facade.GetInstance().InstanceProxy<CookingScene.CookingSaveProxy>().Save();
        });
        long gold = StallStage.Gold;
        // No hours away are given, so the dialog can only come from the 700 left in PK_income.
        // Confirming has to leave that at 0, or the next visit would pay it again.
        stage.Player.Tap("btn_stallMatch", 8);
        stage.Player.Tap("StallIncomeSettlementUIForm(Clone)/UI/Bottom/OKButton", 4);
        Assert.False(LevelStage.IsOpen("StallIncomeSettlementUIForm"));
        Assert.Equal(gold + Owed, StallStage.Gold);
        Assert.Equal(0, PKScript.Saved.PK_income);
    }

    [Fact]
    public void The_disk_never_holds_the_end_of_an_absence_without_its_income()
    {
        const string Tower = "data/cooking_save.json", Purse = "GameData/bag/money.json";
        var files = new RememberedFiles();
        using var stage = new StallStage(floor: 3, hoursAway: 2, files: files);
        // Taken after the stage is built, so what its construction wrote doesn't count as a
        // change.
        var before = files.State;
        int unpaid = 0;
        files.Changed += () =>
        {
            // Runs at each change of the files and counts the moments when the tower's save is new
            // but the purse is still old. The purse therefore has to be written first, or a game
            // closed in between would lose the income.
            if (files.State[Tower] != before[Tower] && files.State[Purse] == before[Purse])
                unpaid++;
        };
        stage.Player.EnterTower();
        // Without this, a visit that paid nothing could pass the check for 0 unpaid moments.
        Assert.NotEqual(before[Purse], files.State[Purse]);
        Assert.Equal(0, unpaid);

        // The way there still ends in a backup.
        Assert.True(files.Exists("log7g.log"));
    }

    [Fact]
    public void A_floor_gives_its_reward_once()
    {
        using var stage = new StallStage(floor: 5);
        var player = stage.Player;
        player.EnterTower();

        long Coins() => ProxyCollection.bagProxy.GetMoney(MoneyType.CommemorativeCoin);

        long before = Coins();
        Assert.NotNull(player.Seen("RewardButton/RedDotImage"));

        for (int taps = 0; taps < 2; taps++)
        {
            player.Tap("RewardButton");
            // The row is found by its index in the data, since the order of objects in the world
            // needn't match the list.
            player.Tap(player.World.FindAll<StallMatchRewardItem>().Find(row => row.mItemDataIndex == 0)!.Object, 2);
            // Closes what the reward opened until one dialog at most is left, so the second round
            // starts like the first.
            while (player.Dialogs.Length > 1)
                player.PressBack();
        }

        // Two rounds of taps, yet 3 coins and not 6.
        Assert.Equal(before + 3, Coins());
    }
}
