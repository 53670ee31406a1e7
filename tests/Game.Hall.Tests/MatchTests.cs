/*
 * Plays the ranked match through its dialogs against a local server, from joining to the end of a
 * round, the prize and the next round. The constructor makes a player, collects in told the
 * messages sent to the main view, and starts the timer that moves the match on. Win only queues a
 * score in Match.scoreHistorys, and the next Open sends it; Join gets a room first and then does
 * both. hall.Pass jumps ahead in time and World.Advance lets the game run on, so a jump needs an
 * Advance or an Open after it before its effects are checked.
 */
using System.Collections;
using ClientDefine;
using Engine;
using Gallery;
using KVX;
using Review;
using Zodizi;
using ZodiziHouseScene;
using static Game.Tests.Hall.HallStage;

namespace Game.Tests.Hall;

/// <summary>The ranked match against the local server, whose round has two days left when a test begins.</summary>
public sealed class MatchTests : IDisposable
{
    private const int Day = 86400;

    /// <summary>
    /// Fields are initialised in this sequence, so the log is captured before the hall starts.
    /// Dispose goes the other way round, and errors from the hall's closing are still captured.
    /// </summary>
    private readonly LogCapture log = Log.Capture();
    private readonly HallStage hall = new(isOnline: true);
    private readonly List<MsgEvent> told = [];

    public MatchTests()
    {
        HallPlayer.Make();

        // The scene's own buttons lie above all popups.
        hall.World.Find("hud")!.ActiveSelf = false;
        MessageCenter.AddMessageListener(typeof(MainViewMediator).FullName!, told.Add);

        // The house's clock.
        new MatchTimerTool().Start();
    }

    private static Store.ZodiziMatch Match => Records.ZodiziMatchData!;

    private string Words => hall.Player.Read();

    public void Dispose()
    {
        hall.Dispose();
        log.Dispose();
    }

    [Fact]
    public void A_newcomer_gets_a_room_and_a_score_opens_the_next_level()
    {
        Open();
        Assert.All(["比赛结束倒计时", "未参赛", "开始\n游戏"], text => Assert.Contains(text, Words));
        Assert.DoesNotContain("关卡 2", Words);
        // Power 4 is one too little: the tap asks for the power dialog and the match dialog stays,
        // count 1. With 5 the message names the level and the dialog closes itself, count 0.
        Records.PlayerData!.power = 4;
        hall.Player.Tap("Unlock");
        Assert.Equal(MainViewMediator.MSG_KEY_SHOW_DIALOG_POWER, Assert.Single(told).what);
        Assert.Equal(1, BaseDialog.DialogCount);

        Records.PlayerData.power = 5;
        hall.Player.Tap("Unlock");
        Assert.Equal(MainViewMediator.MSG_KEY_TO_SCENE_MATCH_LEVEL, told[^1].what);
        Assert.Equal(0, BaseDialog.DialogCount);
        // The message carries the level's id and the seconds left in the round, split by a bar.
        string[] order = ((string)told[^1].obj!).Split('|');
        Assert.Equal(Match.levelIds[0], order[0]);
        Assert.InRange(int.Parse(order[1], null), Day, 2 * Day);

        Win(9000);
        Open();
        Assert.Empty(Match.scoreHistorys);
        Assert.All(["关卡 2", "排名 1", "9000"], text => Assert.Contains(text, Words));
        Assert.DoesNotContain("关卡 3", Words);
        hall.Player.Tap("Rank", wait: 1);
        hall.Player.Tap("myRankingPanel/Panel/masterPanel/Button");
        Assert.Contains("x600", Words);
    }

    [Theory]
    [InlineData(true, 9000, MasterChallengeGrade.Gold, 600)]
    [InlineData(false, 9000, MasterChallengeGrade.Gold, 600)]
    [InlineData(false, 10, MasterChallengeGrade.Bronze, 0)]
    public void The_end_of_a_round_pays_once_moves_the_grade_and_the_next_round_begins_anew(bool isWatching,
        int score, MasterChallengeGrade grade, int coins)
    {
        // From Silver the grade can move both ways: 9000 points rise to Gold with 600 coins and 2
        // bottles, 10 points fall to Bronze with nothing to collect.
        Match.grade = MasterChallengeGrade.Silver;
        Join(score);
        int before = Records.PlayerData!.allIncome;
        int bottles = Bottles("16");
        if (!isWatching)
            hall.Player.Tap("btn_back");

        // 4000 seconds are the closing hour of 3600 and 400 more, so the final ranking is out. A
        // player who is watching must see it without opening the dialog again.
        hall.Pass(GameRule.Time.GetExpireLength(Match.matchEndTimestamp) + 4000);

        if (isWatching)
            hall.World.Advance(3);
        else
            Open();

        hall.Player.Tap("GetRewardButton", wait: 4);
        if (coins > 0)
            hall.Player.Tap("btn_collect", wait: 4);

        Assert.Equal(grade, Match.grade);
        Assert.Equal(before + coins, Records.PlayerData.allIncome);
        Assert.Equal(0, Match.matchRewardState);
        Assert.Equal(1, BaseDialog.DialogCount);
        Assert.All(["比赛开启倒计时", "上轮评分", MatchRoom.NameOf(grade)], text => Assert.Contains(text, Words));
        Assert.Equal(coins > 0 ? 2 : 0, Bottles("16") - bottles);
        Assert.Equal((int)grade, Records.MatchRankUpDownRuleData.duanwei);

        hall.Player.Tap("btn_back");
        hall.Pass(Day);
        Open();
        Assert.All(["未参赛", "开始\n游戏"], text => Assert.Contains(text, Words));
        Assert.DoesNotContain("关卡 2", Words);
    }

    [Fact]
    public void Without_the_server_a_score_waits_and_a_room_can_be_asked_for_again()
    {
        Open();
        // The failed try must send no message, which Assert.Single checks after the second one.
        // btn_right in the error dialog repeats the request.
        hall.IsServerDown = true;
        hall.Player.Tap("Unlock", wait: 1);
        Assert.Contains("无法连接服务器", Words);
        hall.IsServerDown = false;
        hall.Player.Tap("btn_right", wait: 1);
        Assert.Equal(MainViewMediator.MSG_KEY_TO_SCENE_MATCH_LEVEL, Assert.Single(told).what);
        Assert.Equal(0, BaseDialog.DialogCount);

        Win(700);
        hall.IsServerDown = true;
        Open();
        Assert.Single(Match.scoreHistorys);
        Assert.Equal(1, BaseDialog.DialogCount);
        hall.Player.Tap("btn_back");
        hall.IsServerDown = false;
        Open();
        Assert.Equal(700, MatchRoom.OwnEntry!.allScore);
    }

    [Fact]
    public void A_reward_is_not_lost_while_its_terms_cannot_be_fetched()
    {
        Join(9000);
        hall.Player.Tap("btn_back");
        // The state is set by hand and the terms are cleared with the net off, so no prize can be
        // shown. Closing the ranking must leave the reward due, and the next look with the net on
        // offers it.
        Match.matchRewardState = MatchRoom.RewardDue;
        Records.MatchRankRewardData.Clear();
        QVFW.SysConfig.NetOn = false;
        Open();
        Assert.DoesNotContain("领取奖励", Words);
        hall.Player.Tap("btn_close", wait: 3);
        Assert.Equal(MatchRoom.RewardDue, Match.matchRewardState);
        Assert.Equal(1, BaseDialog.DialogCount);

        QVFW.SysConfig.NetOn = true;
        hall.Player.Tap("Rank", wait: 1);
        Assert.Contains("领取奖励", Words);
    }

    [Fact]
    public void A_score_that_still_waits_at_the_end_counts_for_the_final_ranking()
    {
        Join(10);
        hall.Player.Tap("btn_back");
        // This score is queued with the dialog closed, so it has not been sent when the round
        // ends. It has to go out before the final ranking is settled, or the 10 points from Join
        // would stand.
        Win(9000);
        PassTheEnd();
        Assert.Empty(Match.scoreHistorys);
        Assert.Equal(9000, MatchRoom.OwnEntry!.allScore);
    }

    /// <summary>The house asks for the final ranking as soon as it opens, before it looks at the level's result.</summary>
    [Theory]
    [InlineData(3000, 900, "关卡 1  结算")]
    [InlineData(3700, 10, "本轮已结束，不计分")]
    public void A_level_that_is_won_after_the_end_counts_until_the_final_ranking(int secondsLate, int score, string title)
    {
        Join(10);
        hall.Player.Tap("btn_back");
        // The closing hour has 3600 seconds. A win 3000 seconds after the end still counts, 90
        // steps at ten points each making 900; one after 3700 seconds does not, and the 10 points
        // from Join remain. The jump of 1000 seconds below takes the first case past the hour as
        // well.
        hall.Pass(GameRule.Time.GetExpireLength(Match.matchEndTimestamp) + secondsLate);
        var level = GameController.Instance;
        level.StartPlayGame(GameTypeEnum.GameMatchLevel, int.Parse(Match.levelIds[0], null), 300);
        level.g_archiving!.gameVisitors.Add(new() { visitorInfo = new(), currentStep = 90 });
        level.SaveDayCache(GameStateEnum.Win);
        hall.Pass(1000);
        hall.World.Advance(3);
        Assert.Equal(score, MatchRoom.OwnEntry!.allScore);

        DialogManager.Instance.ShowMatchDialog().showDialog = MatchDialog.LevelResult;
        hall.World.Advance(4);
        Assert.Contains(title, Words);
    }

    [Fact]
    public void Nobody_enters_a_level_in_the_hour_after_the_end()
    {
        Join(9000);
        hall.Pass(GameRule.Time.GetExpireLength(Match.matchEndTimestamp));
        hall.World.Advance(2);
        Assert.All(["比赛截止，等待最终排名", "排名\n1"], text => Assert.Contains(text, Words));
        Assert.DoesNotContain("关卡", Words);
        Assert.Equal(0, Match.matchRewardState);
    }

    [Fact]
    public void Without_the_server_the_last_rounds_room_does_not_pass_for_the_new_one()
    {
        Join(10);
        PassTheEnd();
        hall.Player.Tap("GetRewardButton", wait: 4);
        Assert.Contains("上轮排名", Words);
        hall.Player.Tap("btn_back");
        // The new round begins while the server cannot be reached, so no new room can be had. The
        // dialog has to show the player as not taking part, rather than the room and rank of the
        // old round.
        hall.Pass(Day);
        hall.IsServerDown = true;
        Open();
        Assert.All(["比赛结束倒计时", "未参赛"], text => Assert.Contains(text, Words));
        hall.Player.Tap("Unlock", wait: 1);
        Assert.Contains("无法连接服务器", Words);
    }

    [Fact]
    public void A_ranking_that_comes_when_the_next_round_has_begun_does_not_pass_for_the_new_one()
    {
        Join(500);
        hall.Player.Tap("btn_back");
        bool? isHeard = null;
        // The answer comes when the clock runs, so raising issueId first makes it belong to a past
        // round. isHeard starts as null, which Assert.False rejects: the callback must have been
        // called, with false.
        ResqusetTool.Instance.RequestMatchIssueRank(isRanked => isHeard = isRanked);
        Match.issueId = $"{int.Parse(Match.issueId, null) + 1}";
        MatchTimerTool.RankCurrentIssue();
        hall.World.Advance(1);
        Assert.False(isHeard);
        Assert.Null(MatchRoom.OwnEntry);
    }

    [Fact]
    public void A_final_ranking_that_does_not_come_can_be_left_and_is_shown_once_when_it_does()
    {
        Join(9000);
        hall.IsServerDown = true;
        PassTheEnd();
        Assert.Single(hall.World.FindAll<MatchRankingDialog>());
        hall.Player.Tap("btn_close");
        Assert.Equal(MatchRoom.VerdictPending, Match.matchRewardState);
        Assert.Equal(1, BaseDialog.DialogCount);

        hall.Player.Tap("Rank", wait: 2);
        hall.IsServerDown = false;
        hall.World.Advance(3);
        Assert.Contains("领取奖励", Words);
        string[] names = [.. hall.World.FindAll<MatchRankingDialog>()[0].rankingContent.Object.GetAllBelow<ListRow>(hidden: false)
            .Select(row => row.Object.Need<Text>("Panel/name").Text)];
        // Names that occur twice would show that the late answer has filled the list more than
        // once.
        Assert.NotEmpty(names);
        Assert.Distinct(names);
    }

    /// <summary>Nobody calls back then, and the screen's cover takes all touches.</summary>
    [Fact]
    public void Whoever_fails_over_an_answer_is_not_waited_for()
    {
        bool isOver = false;
        KVX.VantorFunction.Instance.Run(Ask());
        hall.World.Advance(2);
        Assert.True(isOver);
        Assert.Contains(log.Errors, error => error.Contains("The cat sat on the ranking"));

        // The callback throws inside the request. Answer has to end all the same, since isOver is
        // set after it, and the error must turn up in the log.
        IEnumerator Ask()
        {
            yield return MatchRoom.Answer(
                _ => ResqusetTool.Instance.RequestMatchIssueTime(() => throw new InvalidOperationException("The cat sat on the ranking")));
            isOver = true;
        }
    }

    /// <summary>The clock would fail over the same answer each second.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_final_ranking_that_cannot_be_read_is_asked_for_again_when_the_player_looks_or_comes_back(bool isLooking)
    {
        Join(9000);
        hall.Player.Tap("btn_back");
        var profiles = Definition.Global.g_zodizi_match_rankPlayerInfo;
        // A null among the profiles makes the reading of the ranking throw, and the verdict stays
        // pending. Clearing the list below lets a later try succeed.
        profiles.Add(null!);
        PassTheEnd();
        Assert.Contains(log.Errors, error => error.Contains(nameof(NullReferenceException)));
        Assert.Equal(MatchRoom.VerdictPending, Match.matchRewardState);

        profiles.Clear();
        hall.Asked.Clear();
        // Five seconds of the running clock must bring no new request. Coming back after a minute
        // brings just one, and a player who stays gets the ranking by opening the dialog.
        hall.World.Advance(5);
        Assert.DoesNotContain(hall.Asked, ask => ask.Page == "getuserlist");

        if (!isLooking)
        {
            hall.Pass(60);
            hall.World.Advance(3);
            Assert.Single(hall.Asked, ask => ask.Page == "getuserlist");
            Assert.Equal(MatchRoom.RewardDue, Match.matchRewardState);
        }

        int before = Records.PlayerData!.allIncome;
        Open();
        hall.Player.Tap("GetRewardButton", wait: 4);
        hall.Player.Tap("btn_collect", wait: 4);
        Assert.Equal(before + 600, Records.PlayerData.allIncome);
        Assert.Equal(0, Match.matchRewardState);
    }

    [Fact]
    public void The_house_stays_open_while_the_final_ranking_is_awaited()
    {
        Join(9000);
        hall.Player.Tap("btn_back");
        // This page gives no reply, so the request is still open when the test looks for the
        // waiting screen.
        hall.Silent.Add("getuserlist");
        PassTheEnd();
        Assert.Equal(MatchRoom.VerdictPending, Match.matchRewardState);
        Assert.False(QVFW.UIManager.GetInstance().HasUI(Dialog3D.Define.UIName.Waiting));
    }

    [Fact]
    public void The_last_rounds_ranking_can_be_read_to_its_end_when_the_next_round_begins()
    {
        Join(9000);
        PassTheEnd();
        hall.Player.Tap("GetRewardButton", wait: 4);
        hall.Player.Tap("btn_collect", wait: 4);
        hall.Player.Tap("Rank", wait: 1);
        hall.Pass(Day);
        hall.World.Advance(3);
        Assert.Equal(MatchStatus.Matching, Match.matchStatus);
        var ranking = hall.World.FindAll<MatchRankingDialog>()[0].rankingContent;
        ranking.ScrollToEnd();
        hall.World.Advance(1);
        // Finding the row with the index Count - 1 after the scroll shows that the start of the
        // new round has not cut the old list short.
        Assert.Contains(ranking.Object.GetAllBelow<ListRow>(hidden: false), row => row.Index == ranking.Count - 1);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_round_pays_once_to_who_comes_back_in_the_closing_hour_of_the_next(bool isPaidBefore)
    {
        Join(9000);
        hall.Player.Tap("btn_back");
        // Rounds end four days apart, so four days and a minute after this end lies in the closing
        // hour of the next round. With an earlier visit the first jump leads 60 + 4000 seconds
        // past the end, and the target is then reckoned anew, because matchEndTimestamp has moved
        // on to the next round.
        long closingHour = GameRule.Time.GetExpireLength(Match.matchEndTimestamp) + (4 * Day) + 60;
        if (isPaidBefore)
        {
            hall.Pass(closingHour - (4 * Day) + 4000);
            TakePrize();
            closingHour = GameRule.Time.GetExpireLength(Match.matchEndTimestamp) + 60;
        }

        hall.Pass(closingHour);
        hall.World.Advance(3);
        if (!isPaidBefore)
            TakePrize();

        Assert.Equal(MatchStatus.EndCache, Match.matchStatus);
        hall.Pass(3600);
        hall.World.Advance(3);
        Assert.Equal(MatchRoom.NothingDue, Match.matchRewardState);

        void TakePrize()
        {
            Open();
            hall.Player.Tap("GetRewardButton", wait: 4);
            hall.Player.Tap("btn_collect", wait: 4);
            hall.Player.Tap("btn_back");
        }
    }

    [Fact]
    public void The_house_learns_of_the_next_round_also_from_who_took_no_part()
    {
        hall.World.Advance(1);
        string round = Match.issueId;
        // Two days after the end the next round is running. The dialog is not opened, so the timer
        // alone has to learn the new round's number.
        hall.Pass(GameRule.Time.GetExpireLength(Match.matchEndTimestamp) + (2 * Day));
        hall.World.Advance(3);
        Assert.NotEqual(round, Match.issueId);
        Assert.Equal(MatchStatus.Matching, Match.matchStatus);
    }

    [Fact]
    public void Who_has_dropped_out_of_the_ranking_keeps_the_grade()
    {
        Match.grade = MasterChallengeGrade.Silver;
        // The state announces a fall, but the player has no entry in the ranking. Taking the
        // reward must clear the state and leave the grade at Silver.
        Match.matchRewardState = MatchRoom.RewardDueAndFalling;
        Open();
        Assert.Contains("无", Words);
        hall.Player.Tap("GetRewardButton", wait: 4);
        Assert.Equal(MasterChallengeGrade.Silver, Match.grade);
        Assert.Equal(0, Match.matchRewardState);
        Assert.Equal(1, BaseDialog.DialogCount);
    }

    [Fact]
    public void A_prize_holds_what_it_promised_and_no_tickets()
    {
        Join(9000);
        PassTheEnd();
        int bottles = Bottles("16");
        int tickets = Records.PlayerData!.bag.ownedTakeoutTicket;
        // Entry 73 gives seven of the bottles with id 16, entry 76 would give tickets and is left
        // out, and blanks and empty parts are skipped. So a single amount, x7, is shown both in
        // the preview and on taking the prize.
        MatchRankingDialog.GetRewardByRankingIdx(1)!.prizes = " 73,7 ||76,9|";
        hall.Player.Tap("myRankingPanel/Panel/masterPanel/Button");
        Assert.Equal(["x7"], Counts());
        hall.Player.Tap("hiddenButton");
        hall.Player.Tap("GetRewardButton", wait: 4);
        Assert.Equal(["x7"], Counts());
        Assert.Equal(bottles + 7, Bottles("16"));
        Assert.Equal(tickets, Records.PlayerData.bag.ownedTakeoutTicket);

        string[] Counts() => [.. Words.Split('\n').Where(text => text is ['x', >= '0' and <= '9', ..])];
    }

    [Fact]
    public void A_score_of_a_round_long_past_is_not_sent()
    {
        Join(500);
        hall.Player.Tap("btn_back");
        Win(9000);
        // The 9000 points now belong to a round five back. One request goes out, for the 800, yet
        // both scores leave the queue.
        Match.scoreHistorys[0].num -= 5;
        Win(800);
        hall.Asked.Clear();
        Open();
        Assert.Single(hall.Asked, ask => ask.Page == "updatescore");
        Assert.Empty(Match.scoreHistorys);
        Assert.Equal(800, MatchRoom.OwnEntry!.allScore);
    }

    [Fact]
    public void The_result_of_a_level_lies_over_the_screen_and_counts_ten_a_step()
    {
        // Remaining steps count ten each: 3 make 30 and 12 make 120, together the score of 150.
        Records.GameCache!.DayResult_Match!.gameMatchWinResultData = new()
        {
            score = 150,
            customerList = [new() { leftStep = 3 }, new() { leftStep = 12 }]
        };
        DialogManager.Instance.ShowMatchDialog().showDialog = 1;
        hall.World.Advance(4);
        Assert.Contains("第 1 杯\n30\n第 2 杯\n120", Words);
        hall.Player.Tap("btn_close");
        Assert.Equal(1, BaseDialog.DialogCount);
    }

    [Theory]
    [InlineData(999, MatchStatus.NoMatch, 0)]
    [InlineData(1000, MatchStatus.EndCache, 3600)]
    [InlineData(4600, MatchStatus.FreeTime, 400)]
    [InlineData(5000, MatchStatus.Matching, 4000)]
    [InlineData(9000, MatchStatus.EndCache, 3600)]
    [InlineData(12600, MatchStatus.NoMatch, 0)]
    public void Each_status_begins_on_its_second(int now, MatchStatus status, int left)
    {
        // The round before ends at 1000, and this one runs from 5000 to 9000. An end is followed
        // by 3600 seconds of closing: at 4600 that is over and 400 remain until the start, and at
        // 12600, which is 9000 + 3600, no match is left.
        long zero = GameRule.Time.current - now;
        Match.matchLastEndTimestamp = $"{zero + 1000}";
        Match.matchBeginTimestamp = $"{zero + 5000}";
        Match.matchEndTimestamp = $"{zero + 9000}";
        MatchTimerTool.GetCurrentMatchStatus(out var found, out int seconds, isOffline: false, onlyRead: true);
        Assert.Equal(status, found);
        Assert.Equal(left, seconds);
    }

    private static int Bottles(string id) => Records.PlayerData!.bag.ownedPowerBottles.Find(bottle => bottle.id == id)?.count ?? 0;

    /// <summary>
    /// Puts a score into the queue without sending it. int.Parse throws on an id that is not a
    /// number, so the player must have a room already.
    /// </summary>
    private static void Win(int score) => Match.scoreHistorys.Add(new()
    {
        num = int.Parse(Match.issueId, null),
        roomid = int.Parse(Match.roomId, null),
        gk = 1,
        scores = score,
        cats = "1,2",
    });

    /// <summary>
    /// Opens twice, because the dialog closes itself when the level is entered, and the second
    /// opening sends the score. It ends with the dialog open; tests that want the player away tap
    /// btn_back.
    /// </summary>
    private void Join(int score)
    {
        Open();
        hall.Player.Tap("Unlock");
        Win(score);
        Open();
    }

    private void PassTheEnd()
    {
        hall.Pass(GameRule.Time.GetExpireLength(Match.matchEndTimestamp) + 4000);
        hall.World.Advance(3);
    }

    /// <summary>
    /// The four seconds give the dialog and its requests time to finish, so that callers can check
    /// the results at once.
    /// </summary>
    private void Open()
    {
        DialogManager.Instance.ShowMatchDialog();
        hall.World.Advance(4);
    }
}
