/*
 * Covers starts by advert, play card, quick pass, cheat and task, the refusals when a cat or dish
 * is missing, and the way from a loss to the hub's dialogs. Tests set counters, cards, cats or
 * dishes directly in the live archives and proxies, then tap through the screens and compare
 * power, fish and counts. Many open level 1-3-2 over the hub with StartLevel4Task, since that
 * chapter offers the advert start. HasBomb reads the running board and so needs a level to be
 * open.
 */
using Engine;
using Gloabal;
using KVX.Rule;
using LevelScene;
using QVFW;
using static Game.Tests.Levels.LevelStage;

namespace Game.Tests.Levels;

/// <summary>The ways to start or pass a level beside the plain button, and the ways on from a loss.</summary>
public sealed class StartTests
{
    /// <summary>
    /// Walks the 9 by 9 board with one index, row i / 9 and column i % 9, so 40 is the cell [4, 4].
    /// </summary>
    private static bool HasBomb => Enumerable.Range(0, 81).Any(i => PlayLevelCommand.Board!.cell[i / 9, i % 9].type == 33);

    [Fact]
    public void An_advert_starts_with_a_bomb_three_times_a_day_also_over_the_hub()
    {
        using var stage = new LevelStage(wins: 20);
        var player = stage.Player;
        var archive = LevelProxies.MapArchive.MapLevel_DataArchive;
        // Two adverts are already used, so the one watched here is the third and last of the day.
        // The stamp must be of today, or the count would be taken for an old one and start again.
        archive.levelStartAdPlayTimes = 2;
        archive.levelStartAdDayTimestamp = KVX.Rule.Time.currentStamp;
        OpenOverHub();
        player.Tap("ADPlayButton");
        player.Tap("btn_play");
        stage.Hub.WatchAdvert(6);
        player.ChooseItems();
        player.WaitUntil(() => HasBomb, "the bomb", 10);
        player.PressBack();
        Assert.Null(player.Seen("ADPlayButton"));
        Assert.NotNull(player.Seen("BuyPlayCardButton"));

        // It was for that one play, though no move was made in it.
        player.Start();
        player.Wait(3);
        Assert.False(HasBomb);
        player.PressBack();

        player.Settle();
        // A day later the count is renewed, so the screen offers 3 of 3 once more.
        player.ComeBackAfter(TimeSpan.FromDays(1));
        OpenOverHub();
        Assert.Contains("今日剩余3/3", player.Words);

        void OpenOverHub()
        {
            SceneNews.StartLevel4Task(new SceneObject("touchArea"), 1, 3, 2);
            player.Wait(1);
        }
    }

    [Fact]
    public void Midnight_renews_what_the_open_screens_offer()
    {
        using var stage = new LevelStage(wins: 20);
        var player = stage.Player;
        var archive = LevelProxies.MapArchive.MapLevel_DataArchive;
        // The day's adverts are used up, and the 10 refills of power below as well, so both
        // screens have something that midnight must change.
        archive.levelStartAdPlayTimes = 3;
        archive.levelStartAdDayTimestamp = KVX.Rule.Time.currentStamp;
        SceneNews.StartLevel4Task(new SceneObject("touchArea"), 1, 3, 2);
        player.Wait(1);
        ProxyCollection.playerProxy.UpdateAddPowerTimes(10);
        player.Tap("PowerButton/Button");
        Assert.Contains("今日剩余恢复次数 0/10", player.Words);
        ((ManualClock)player.World.Time.Host).Pass(TimeSpan.FromDays(1).TotalSeconds);
        // The clock has jumped a whole day while both screens stay open. The wait gives them time
        // to notice, and closing the upper one shows that the lower was renewed too, without being
        // opened again.
        player.Wait(5);
        Assert.Contains("今日剩余恢复次数 10/10", player.Words);
        player.PressBack();
        Assert.Contains("今日剩余3/3", player.Words);
    }

    [Fact]
    public void A_cat_whose_label_is_locked_serves_and_without_any_cat_no_level_or_advert_starts()
    {
        using var stage = new LevelStage(wins: 20);
        var player = stage.Player;
        SceneNews.StartLevel4Task(new SceneObject("touchArea"), 1, 3, 2);
        player.Wait(1);
        int label = LevelProxies.Prepared.levelRequireInfo.require3.requireLabels[0];
        // These are the live cats of the bag, not samples, so changing their tags changes what the
        // next start finds.
        var cats = ProxyCollection.bagProxy.data.ownedCat.datas.FindAll(cat => cat.tagList.Exists(tag => tag.id == label));
        // Level 999 is out of reach, so the label is present on the cats but locked. The level
        // must start all the same, with nothing asked for at need[4].
        cats.ForEach(cat => cat.tagList.Find(tag => tag.id == label)!.unlockLevel = 999);

        player.Start();
        var board = PlayLevelCommand.Board!;
        Assert.True(board.startok);
        Assert.Equal(0L, board.need[4]);
        Assert.True(board.need[0] > 0);
        player.PressBack();

        // Now no cat carries the label at all, and that is what blocks a start. The advert has to
        // be refused before it plays, so its counter stays at 0.
        cats.ForEach(cat => cat.tagList.RemoveAll(tag => tag.id == label));
        player.Tap("ADPlayButton");
        Assert.True(IsOpen("ConditionNotEnoughUIForm"));
        Assert.Equal(0, LevelProxies.MapArchive.MapLevel_DataArchive.levelStartAdPlayTimes);
        player.Tap("OKButton");
        player.Tap("StartGameButton2");
        Assert.True(IsOpen("ConditionNotEnoughUIForm"));
        Assert.Null(PlayLevelCommand.Board);
    }

    [Fact]
    public void A_missing_dish_whose_recipe_waits_is_to_be_developed_not_bought()
    {
        using var stage = new LevelStage(wins: 20);
        var player = stage.Player;
        SceneNews.StartLevel4Task(new SceneObject("touchArea"), 1, 3, 2);
        player.Wait(1);
        int label = LevelProxies.Prepared.levelRequireInfo.require1.requireLabels[0];
        var menu = ProxyCollection.bagProxy.data.ownedFoodMenu.datas;
        // FindAll returns a list of its own, so these two dishes can later be removed from the
        // menu by asking this list.
        var waiting = menu.FindAll(dish => dish.id is "1" or "4");
        // Leaves dishes 1 and 4 as the only ones that can carry the label; the loop then marks
        // them undeveloped and gives them the label. Any other dish with it would satisfy the
        // demand and let the level start.
        menu.RemoveAll(dish => !waiting.Contains(dish) && dish.tagList.Exists(tag => tag.id == label));
        foreach (var dish in waiting)
        {
            dish.isDeveloped = false;
            dish.tagList[2].id = label;
        }

        // Both would do, but mocha brings more.
        player.Tap("StartGameButton2");
        Assert.Contains("研发摩卡就有", player.Words);
        Assert.Contains("去研发餐品", player.Words);

        player.Tap("OKButton");
        // With both gone there is nothing to develop, so the message changes and its link leads to
        // the hub's wheel.
        menu.RemoveAll(waiting.Contains);
        player.Tap("StartGameButton2");
        Assert.Contains("你还没有带有", player.Words);

        // No pack holds a dish, but the wheel does.
        Assert.DoesNotContain("礼包", player.Words);
        player.Tap("link1Panel/GoButton");
        Assert.Equal([Davo3VScene.Define.UI.FruitMachineDialog], stage.Hub.Dialogs);
    }

    [Fact]
    public void The_play_card_brings_a_bomb_and_doubles_the_rewards()
    {
        using var stage = new LevelStage(wins: 11).InChapter(2);
        LevelProxies.Levels.GetSmallLevelSource(1, 2, 2).rewards = "5,2,10,100";
        long fish = Fish;
        stage.Player.OpenLevel(2);
        // The card is given while the screen is already open, so the buttons and the word for
        // double rewards have to change without reopening it. The list still shows x10; the win
        // pays 10 * 2 = 20.
        ProxyCollection.userProxy.SetSpecialCard(SpecialCardType.Play, autosave: true);
        Assert.Null(stage.Player.Seen("StartGameButton1"));
        Assert.Contains("双倍", stage.Player.Words);
        Assert.Contains("x10", stage.Player.Words);
        stage.Player.Start();
        stage.Player.WaitUntil(() => HasBomb, "the bomb", 10);
        stage.Finish(stars: 1, score: 100);
        Assert.Equal(fish + 20, Fish);
        Assert.Contains("x20", stage.Player.Words);
    }

    [Fact]
    public void The_quick_pass_the_cheat_and_a_task_settle_without_a_board()
    {
        using var stage = new LevelStage(wins: 2).InChapter(1);
        var player = stage.Player;
        var messages = Facade.GetInstance();
        long fish = Fish;
        LevelProxies.Levels.GetSmallLevelSourceList(1, 1).datas
            .ForEach(row =>
            {
                // Every level of the chapter now pays 10 fish for a win and 1 more for three
                // stars, both for certain. The sums follow: 10 for the quick pass, 10 + 1 for the
                // cheat with three stars, making 21, and 10 for the task, making 31.
                row.rewards = "5,2,10,100";
                row.Star3Rewards = "5,2,1,100";
            });
        SysConfig.CheatOn = true;

        player.OpenLevel(2);
        messages.SendCommand("CheckPlay", null, "QuickFinishLevel");
        player.Wait(1);
        Assert.Equal(55, Power);
        Assert.Equal(fish + 10, Fish);
        Assert.Equal(2, Saved(1, 2)!.maxStar);
        Assert.Null(player.Seen("Win/Card/RetryButton"));
        player.Tap("Win/Card/OKButton");
        player.PressBack();

        player.OpenLevel(3);
        player.Tap("CheatFinishButton", 1);
        // Only the quick pass has cost 5 power; the cheat and the task leave it at 55.
        Assert.Equal(55, Power);
        Assert.Equal(fish + 21, Fish);
        Assert.Equal(3, Saved(1, 3)!.maxStar);
        Assert.Equal(10_000_000L, Saved(1, 3)!.maxScore);

        messages.SendDisposableCommand<TaskFinishLevelCommand>(new LevelSelectData { mapLv = 1, bigLv = 1, smallLv = 1 });
        Assert.Equal(55, Power);
        Assert.Equal(fish + 31, Fish);
        Assert.Equal(1, Saved(1, 1)!.playTimes);
    }

    [Fact]
    public void A_stall_match_gets_one_offer_of_three_steps_and_counts_its_own_adverts()
    {
        using var stage = new LevelStage(wins: 6).InChapter(1);
        var player = stage.Player;
        var row = LevelProxies.Levels.GetSmallLevelSource(1, 1, 7);
        int adverts = 4;
        row.step = 1;
        row.label2Score = "900000";
        player.OpenLevel(7);
        player.Start();
        NoStepCommand.playMode = PlayMode.StallMatch;
        // The pair is a getter and a step up on a local variable, so the count belongs to the
        // match and not to the player's archive. At 4 of 5 one advert is left, and watching it
        // makes 5.
        NoStepCommand.StallAdverts = (() => adverts, () => adverts++);
        player.PlayBoard();
        player.Wait(1);
        Assert.Contains("今日剩余1/5", player.Words);
        player.Tap("ADButton");
        player.Tap("btn_play");
        stage.Hub.WatchAdvert(6);
        Assert.Equal(3, PlayLevelCommand.Board!.Step);
        Assert.Equal(5, adverts);
        bool asked = false;
        // The condition never stops the play, it only looks in after the steps have reached 0.
        // There it presses back once, guarded by asked, to open the question about leaving. That
        // form must be gone when the result appears, and the check of asked proves that the moment
        // was really met.
        player.PlayBoard(until: () =>
        {
            if (!asked && PlayLevelCommand.Board!.Step == 0)
            {
                asked = true;
                player.PressBack();
                Assert.True(IsOpen("PlayReturnUIForm"));
            }

            return false;
        });
        Assert.True(asked);
        Assert.False(IsOpen("PlayReturnUIForm"));
        Assert.True(IsOpen("FinishLevelUIForm"));
    }

    [Theory]
    [InlineData("UpgradeCatButton", Davo3VScene.Define.UI.CatDetailDialog)]
    [InlineData("UpgradeZodiziButton", Davo3VScene.Define.UI.FoodDetailDialog)]
    [InlineData("DevelopZodiziButton", Dialog3D.Define.UIName.MenuDesign2)]
    [InlineData("GetCatButton", Davo3VScene.Define.UI.FruitMachineDialog)]
    public void A_loss_leads_to_the_dialog_of_the_hub_that_helps_and_the_player_stays_there(string button, string dialog)
    {
        using var stage = new LevelStage(wins: 6).InChapter(1);
        stage.Player.OpenLevel(7);
        stage.Player.Start();
        stage.Finish(stars: 0, score: 10, lack: 3);
        stage.Player.Tap(button);
        stage.Player.WaitUntil(() => stage.Player.IsInHub, "the hub");
        stage.Player.Wait(2);

        // The hub's own popups come first.
        if (IsOpen("ChangeNickNameDialog"))
            stage.Player.PressBack();

        stage.Player.WaitUntil(() => IsOpen(dialog), dialog);
        stage.Player.PressBack();
        // Long enough for a late return to the map to show itself, since the player has to stay in
        // the hub after closing the dialog.
        stage.Player.Wait(8);
        Assert.True(stage.Player.IsInHub);
    }
}
