/*
 * Tests the cafe's game machine: choosing and starting a game, its rewards, its ranking and the
 * journey's task for it. Most tests put a HubStage into a certain state through its before
 * callback, open GameUIForm and tap their way through it, whereas the ranking's order is checked
 * on plain rows without a hub. Tickets, the open game and the proxies are shared static state, so
 * they are set after the hub has been built and before the taps that depend on them.
 */
using Davo3VScene;
using Dialog3D;
using Gallery;
using Gloabal;
using KVX.Rule;
using MiniGames;

namespace Game.MiniGames.Tests;

public sealed class MachineTests
{
    /// <summary>The shop's level at which the machine's last game has opened.</summary>
    private const int LevelOfAllGames = 40;

    [Fact]
    public void A_game_is_chosen_and_started_once_after_an_advert_for_tickets()
    {
        // The proxy is given this very list, so the test sees at the end that the game's entry was
        // taken out of it in place.
        var fresh = new List<int> { 11 };
        using var hub = new HubStage(11, () => Facade.GetInstance().InstanceProxy<OwnedGameDataProxy>().data.isNewList = fresh);
        ArcadeSamples.SetTickets(0);
        hub.Open("GameUIForm");
        // Nothing is chosen yet, so this only brings the request to choose.
        hub.TapSeen("btn_detail");
        Assert.Contains("请选择想要游玩的游戏", hub.Words);
        // The shop is at level 11 and this game needs 12, so the tap is answered with a hint.
        hub.TapSeen("item1/touchArea");
        Assert.Contains("快去把店铺提升到12级吧", hub.Words);
        hub.TapSeen("btn_center");
        hub.TapSeen("item0/touchArea");
        hub.TapSeen("btn_detail");
        Assert.False(hub.Find("btn_rank").Active);
        hub.TapSeen("btn_start");
        hub.TapSeen("btn_play");
        hub.TapSeen("btn_play");
        hub.WatchAdvert(6);
        Assert.True(SmallGameMgr.Instance.IsOpen);
        // The advert's five tickets are still whole, because opening a game costs nothing until a
        // run begins.
        Assert.Equal(5, Tickets.Owned);
        Assert.Empty(fresh);
        // Sorted, so the order in which the two dialogs opened doesn't matter.
        Assert.Equal(["HelpUIForm", "MatchMasterUIForm"], hub.Dialogs.Order());
    }

    [Fact]
    public void Each_start_from_the_machine_counts_for_the_tasks_and_costs_a_ticket_once_a_run_has_begun()
    {
        // Without this the help would come at the first visit, and back would close it instead of
        // leaving the game.
        using var hub = new HubStage(before: () => MiniGame.WithId("4")!.Archive!.SaveShowHelp());
        ArcadeSamples.SetTickets(5);
        hub.Open("GameUIForm");
        hub.TapSeen("item0/touchArea");
        hub.TapSeen("btn_detail");
        // The number says whether a run is begun and also how many tickets are gone afterwards:
        // the first round leaves 5, the second 4.
        foreach (int runs in (int[])[0, 1])
        {
            hub.TapSeen("btn_start", 1.5);
            Assert.Equal("4", SmallGameMgr.Instance.Game?.Id);
            if (runs > 0)
                hub.TapSeen("BtnStart", 1.5);

            hub.PressBack();
            // Only a run that would be lost brings the prompt.
            if (runs > 0)
                hub.TapSeen("btn_left", 1);

            Assert.False(SmallGameMgr.Instance.IsOpen);
            Assert.Equal(5 - runs, Tickets.Owned);
            // Opening the game is what counts for the tasks, so the round without a run counts
            // too: 1, then 2.
            Assert.Equal(runs + 1, ProxyCollection.taskProxy.GetStatisticsData(TaskType.History_Reset_Join_SmallGame).GetHistoryCount(""));
        }
    }

    [Fact]
    public void Each_listed_game_is_tapped_in_the_machine_played_and_left_with_the_hub_as_it_was()
    {
        using var hub = new HubStage(shopLevel: LevelOfAllGames, before: () => CafePlayer.Furnish(1));
        var player = new JourneyPlayer(hub.World);
        var machine = HouseGameBoxTool.gameBoxTrans!;
        ArcadeSamples.SetTickets(20);
        player.LookAt(machine);
        player.Wait(2);
        var before = State();
        // Guards the comparisons below, which would prove nothing about the music if none were
        // playing.
        Assert.NotEmpty(before.Music);
        // The machine lists its games by sort, so the index in this order is the number of the
        // item to tap.
        var listed = Facade.GetInstance().InstanceProxy<GameSourceDataProxy>().datas.OrderBy(row => row.sort);
        foreach (var (index, row) in listed.Index())
        {
            player.Tap(machine);
            player.Tap($"item{index}/touchArea");
            player.Tap("btn_detail");
            player.Tap("btn_start", 0.1);
            // Back comes 0.1 s after the start, while the game is still opening, and must not
            // cancel it or leave it half open.
            player.PressBack();
            player.Wait(1.5);
            Assert.True(SmallGameMgr.Instance.IsOpen);
            Assert.Equal(row.id, SmallGameMgr.Instance.Game?.Id);
            if (hub.Dialogs.Contains("HelpUIForm"))
                player.PressBack();

            // Not every game needs to have this button. Together with the drag it has to get a run
            // going, since the count below expects one ticket per game: 19 after the first, 18
            // after the second.
            player.TryTap("BtnStart");
            player.Drag(new(300, 1100), new(500, 900), new(800, 700));
            player.PressBack();
            player.TryTap("btn_left");

            Assert.Equal(["GameUIForm"], hub.Dialogs);
            Assert.Equal(row.name, hub.Seen("screen/name").Get<Engine.Text>()!.Text);
            Assert.Equal(19 - index, Tickets.Owned);
            player.PressBack();
            player.Tap("btn_close");
            Assert.Equal(before, State());
        }

        HubState State() => new(hub.X, hub.Camera.Active, string.Join(' ', hub.World.FindAll<Engine.SoundSource>()
            .Where(sound => sound is { Loop: true, IsPlaying: true }).Select(sound => sound.Name)));
    }

    /// <summary>
    /// A record compares by value, and the names of the playing loops are joined into one string
    /// because a list in it would compare by reference.
    /// </summary>
    private sealed record HubState(float X, bool IsSeen, string Music);

    [Fact]
    public void Reached_rewards_are_claimed_once_and_put_out_the_red_dot()
    {
        using var hub = new HubStage();
        ((ILevelArchive)MiniGame.WithId("4")!.Archive!).SaveMapIndex(4);
        ArcadeSamples.SetTickets(0);
        hub.Open("GameUIForm");
        hub.TapSeen("item0/touchArea");
        hub.TapSeen("btn_detail");
        Assert.True(hub.Find("btn_reward").Find("reddot")!.Active);
        hub.TapSeen("btn_reward");

        for (int i = 0; i < 2; i++)
        {
            hub.TapSeen("tags/claimable", 1.5);
            Assert.Contains("GetRewardUIForm", hub.Dialogs);
            hub.PressBack();
        }

        // Sends the claim directly, past the buttons, so the count below shows that the command
        // itself gives nothing for a claim that isn't open.
        Facade.GetInstance().SendCommand("GameReward_Get", "32");
        Assert.Equal(3, Tickets.Owned);
        Assert.Equal("3", hub.Find("ownedMoney").Get<Engine.Text>()!.Text);
        Assert.False(hub.Find("btn_reward").Find("reddot")!.Active || CheckDot.IsGameHaveReward("4"));
    }

    [Theory]
    [InlineData("47", 11, true, 3)]
    [InlineData("77", 16, false, 0)]
    public void The_journey_plays_a_game_for_its_task(string taskId, int level, bool guides, int tickets)
    {
        // With guides on, only the two of the mini-game are left to run. The first case therefore
        // plays under guidance, the second without.
        using var hub = new HubStage(level, guides: guides,
            before: () => PlayerProgress.FinishGuides(but: [GuideType.LittleGame, GuideType.LittleGame_F]));
        PlayerProgress.FinishTasksBefore(taskId);
        KVX.Rule.Task.CheckNextBaseCount("");
        // The second case begins with none, so the step has to come by tickets before it can play.
        ArcadeSamples.SetTickets(tickets);
        Journey.Finish(new JourneyPlayer(hub.World), new PlayMiniGameStep());
        Assert.True(MiniGame.WithId("4")!.Progress.Level > 1);
        // The guided case has used up the guide, so it is no longer needed; the other has never
        // run it, so it still is.
        Assert.Equal(!guides, GuideCommand.IsNeedStartGuide(GuideType.LittleGame));
    }

    [Theory]
    [InlineData(30, 15, "0", 15, "860")]
    [InlineData(30, 15, "985", 3, "985")]
    [InlineData(30, 15, "990", 2, "990")]
    [InlineData(30, 0, "0", 0, "")]
    [InlineData(30, 0, "80", 31, "80")]
    [InlineData(100, 0, "5000", 0, "")]
    [InlineData(101, 0, "5000", 1, "5000")]
    public void The_player_is_sorted_in_by_the_better_score(int count, int listedAt, string dayScore, int place, string score)
    {
        // Scores fall by 10 from 1000 in the first row, so row 15 has 860. A day's score of 985
        // then comes third, after 1000 and 990, and 990 takes place 2, ahead of the equal row.
        var rows = Enumerable.Range(1, count)
            .Select(i => new SmallGameRankItem { uid = i == listedAt ? "me" : $"{i}", score = $"{1010 - (10 * i)}" });
        var sorted = SmallGameRankListProxy.ReSortList([.. rows], new SmallGameRankItem { uid = "me", score = dayScore });
        var own = sorted.Find(row => row.uid == "me");
        // A player who isn't in the sorted list counts as place 0 with an empty score.
        Assert.Equal(place, int.Parse(own?.rankNum ?? "0"));
        Assert.Equal(score, own?.score ?? "");
    }

    [Fact]
    public void An_uploaded_score_stands_among_the_neighbours()
    {
        // The hour is fixed at 23, so a little less than an hour is left of the day. The countdown
        // is compared without its last digit, as a few seconds pass before it is read.
        using var hub = new HubStage(online: true, hour: 23);
        new DigMergeScene.DigMergeGame().Saved.SaveDayMaxScore(99999);
        // Set by hand because no game is opened here.
        SmallGameMgr.Instance.sceneName = "DigitalMergeScene";
        SmallGameMgr.Instance.UpLoadData(99999);
        hub.World.Advance(1);
        Facade.GetInstance().SendDisposableCommand<OpenSmallGameCommand>("DigitalMergeScene");
        hub.World.Advance(1);
        Assert.Contains("幸运+1", hub.Words);
        Assert.Contains("00:59:5", hub.Words);
        Assert.Equal("1", Own("rankicon/ranktxt"));
        Assert.Equal("99999", Own("score"));
        Assert.True(hub.Find("mySelf").Parent!.GetAllBelow<Engine.Button>(hidden: false).Count > 5);

        string Own(string path) => hub.Find("mySelf").Need<Engine.Text>(path).Text;
    }
}
