/*
 * Plays the design contest through the screens of a whole hub, with a local game server behind
 * them. The tests hold the clock, the files and the line to the server, so they can let days pass,
 * reopen the game on the same save, refuse writes or lose answers. EnterContest, LeavePhoto and
 * Reenter hand in a design without any cooking; TakePart joins them, and OpenResultOfDesign goes
 * on to the result three days later. Start replaces `hub` and `player`, while clock, files, disk
 * and line last for the whole test.
 */
using CookingScene;
using Dialog3D;
using Engine;
using Game.Tests.Desserts;
using Gloabal;
using KVX.Rule;
using QVFW;
using RareviZudiriMatchScene;

namespace Game.Tests.Contests;

/// <summary>Plays the design contest as a player does, from the hub to the prize.</summary>
public sealed class DesignContestTests : IDisposable
{
    private const int Day = 86400;
    /// <summary>
    /// Balances are worked out from these two: 30 at first less 10 for a design leaves 20.
    /// </summary>
    private const int TicketsAtFirst = 30;
    private const int TicketsForDesign = 10;

    /// <summary>
    /// Ten in the morning. The countdowns that the tests expect are reckoned from this hour, so
    /// another start would change their texts.
    /// </summary>
    private readonly ManualClock clock = new() { Now = new DateTimeOffset(2026, 3, 1, 10, 0, 0, TimeSpan.FromHours(8)) };
    private readonly MemoryPlayerFiles files = new();
    private readonly FaultyFiles disk;
    private readonly LossyLine line;
    private HubStage hub = null!;
    private JourneyPlayer player = null!;

    public DesignContestTests()
    {
        // The game writes through `disk`, the server straight to `files`. Faults set on the disk
        // therefore hit the game alone, and tests can look into `files` to see what is really
        // there.
        disk = new FaultyFiles(files, int.MaxValue, isFull: true);
        line = new LossyLine(new LocalServer.GameServer(GameContent.Index, files, clock));
        Start();
    }

    private static int Tickets => ProxyCollection.bagProxy.GetGoodsCount(GoodsType.Degin_Tickect);

    private static long Gold => ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);

    private static long ClawCoins => ProxyCollection.bagProxy.GetMoney(MoneyType.CatClawCoin);

    /// <summary>
    /// Looked up at each use and not kept, because CloseGame puts another game in place in the
    /// middle of a test.
    /// </summary>
    private static RareviZudiriMatchDataProxy Contest =>
        (RareviZudiriMatchDataProxy)Facade.GetInstance().RetrieveProxy(RareviZudiriMatchDataProxy.NAME)!;

    /// <summary>The designs that are voted on.</summary>
    private static VoteInfo Batch => Contest.data.voteInfoResponse!.STE!;

    private static RareviZudiriMatchArchive Saved => RareviZudiriMatchArchiveProxy.Current.RareviZudiriMatch_Archive;

    public void Dispose() => hub.Dispose();

    /// <summary>
    /// Follows one design through its days. On the first it can still be changed, two days later it
    /// is voted on and can only be viewed, and on the third day its result is out.
    /// </summary>
    [Fact]
    public void A_whole_contest_from_the_hub_to_the_prize_with_the_game_closed_at_night()
    {
        long coins = ClawCoins;
        EnterContest();
        player.Tap("BtnHelp", 1);
        Assert.Contains("设计之证", player.Words);
        player.PressBack();
        player.Tap("ButtonJoin", 1);
        var theme = player.World.FindAll<DesignerItem>().First(item => item.Object.Active);
        player.Tap(theme.Object.FindDeep("BtnBox0")!, 0.5);
        // The box promises three coins; the balance below must have grown by the same three.
        Assert.Contains("x3", theme.reward!.GetAllBelow<Text>().Where(text => text.Object.Active).Select(text => "x" + text.Text));
        player.Tap(theme.Object.Need("BtnJoin"), 1);
        Cook();
        player.WaitUntil(() => player.Seen("BtnOK") != null, "the prize for taking part");
        Assert.Equal(TicketsAtFirst - TicketsForDesign, Tickets);
        Assert.Equal(coins + 3, ClawCoins);
        Assert.Equal(1, Saved.joinNums);
        Assert.Single(Saved.joinedList!);
        // Photo and chosen theme must both be gone, because entering the contest with them in
        // place hands in a design.
        Assert.False(files.Exists("ChallengeImg/img.jpg"));
        Assert.Null(Saved.curSelectMatch);
        player.Tap("BtnOK");
        player.Tap("ButtonMyDesign", 1);
        Assert.Contains("修改作品", player.Words);

        CloseGame(days: 2);
        EnterContest();
        player.Tap("ButtonMyDesign", 1);
        Assert.Contains("查看作品", player.Words);
        player.Tap("BtnBack");

        CloseGame(days: 1);
        // Asked in the hub before the contest is entered, so the dot there has to know of the
        // result by itself.
        Assert.True(SceneNews.Waiting[RedDot.DesktopPlace.SweetMatch]());
        EnterContest();
        player.Tap("ButtonMyDesign", 1);
        player.Tap("BtnResult", 1);
        Assert.Contains("我的作品", player.Words);
        Assert.Single(Saved.scoreHistorys!);
        int tickets = Tickets;
        long gold = Gold;
        // Kept before the prize is taken, to compare the promise with what really arrives.
        string promised = player.Words;

        // Impatient, and with an answer that comes twice.
        player.Tap("Buttonget", 0);
        Contest.GetReward();
        player.Wait(1.5);
        int won = Tickets - tickets;
        // Counted after both requests. A prize that was paid twice would show as 8, 20 or 30,
        // which are not in this list.
        Assert.Contains(won, new[] { 4, 10, 15 });
        Assert.Contains("x" + MoneyCostOutput.ToText(Gold - gold), promised);
        Assert.Empty(Saved.joinedList!);

        // Reopening without letting time pass shows that the taken prize was saved and isn't
        // merely remembered by the running game.
        CloseGame(days: 0);
        Assert.False(RareviZudiriMatchArchiveProxy.Current.HasMatchResult());
        EnterContest();
        player.Tap("ButtonMyDesign", 1);
        player.Tap("BtnResult", 1);
        Assert.Null(player.Seen("Buttonget"));
        player.Tap("ButtonBack");
        Assert.Equal(tickets + won, Tickets);
    }

    [Fact]
    public void Its_pages_leave_the_notch_of_a_tall_screen_free()
    {
        EnterContest();
        float usual = HeightOfWayBack();
        player.PressBack();
        player.Wait(1);
        ResolutionManager.Screen = new(1080, 2340);
        // The button's height is measured within the page's parent, once on the usual screen and
        // once on the tall one. It must sit lower by the height of the notch, give or take 1.
        Assert.Equal(ResolutionManager.NotchHeight, usual - HeightOfWayBack(), 1f);

        float HeightOfWayBack()
        {
            player.Tap("ButtonJoin", 1);
            var page = player.World.FindAny<MatchListUIForm>()!.Object;
            return page.Parent!.ToLocal(page.Need("BtnBack").Position).Y;
        }
    }

    [Fact]
    public void A_design_whose_answer_was_lost_is_sent_again_and_costs_and_earns_once()
    {
        long coins = ClawCoins;
        EnterContest();
        LeavePhoto();
        // The server does receive the design, and only its answer is lost. The second sending thus
        // meets a server that has the design already, and must still cost 10 tickets and earn 3
        // coins just once.
        line.Loses = "uploadnew";
        Reenter();
        Assert.Contains("上传作品失败，请检查您的网络后重试！", player.Words);
        Assert.Equal(TicketsAtFirst, Tickets);
        Assert.Equal(coins, ClawCoins);
        line.Loses = null;
        player.Tap(Label("重试"), 1);
        Assert.Equal(TicketsAtFirst - TicketsForDesign, Tickets);
        Assert.Equal(coins + 3, ClawCoins);
        Assert.Equal(1, Saved.joinNums);
        player.Tap("BtnOK");
        player.Tap("ButtonMyDesign", 1);
        Assert.Single(player.World.FindAll<MatchCellItem>(), item => item.Object.Active);
    }

    [Fact]
    public void A_design_that_never_gets_through_is_kept_until_it_does()
    {
        EnterContest();
        LeavePhoto();
        line.Loses = "uploadnew";
        Reenter();
        // Reenter has failed once already. After these further failures the message no longer
        // offers another try but says that the design is kept.
        for (int failures = 0; failures < 5; failures++)
            player.Tap(Label("重试"), 1);

        Assert.Contains("作品先替你收好了", player.Words);
        player.Tap("btn_center");
        Assert.DoesNotContain("重试", player.Words);

        // Another design would take its place, so the player is asked first.
        line.Loses = null;
        player.Tap("ButtonJoin", 1);
        player.Tap(player.World.FindAll<DesignerItem>().First(item => item.Object.Active).Object.Need("BtnJoin"), 1);
        Assert.Contains("上一份作品还没有上传", player.Words);
        player.Tap("btn_left", 1);
        // The left button sends the kept design, so the count of designs goes from 0 to 1.
        Assert.Equal(1, Saved.joinNums);
    }

    [Fact]
    public void A_theme_whose_kept_design_is_sent_from_the_list_is_not_offered_again()
    {
        EnterContest();
        LeavePhoto();
        // The photo lies ready, but the contest isn't entered anew, so it is still unsent when the
        // list opens.
        player.Tap("ButtonJoin", 1);
        string theme = Contest.data.designThemeResponse!.STE![0].labelname!;
        player.Tap(player.World.FindAll<DesignerItem>().First(item => item.title.Text == theme).Object.Need("BtnJoin"), 1);
        player.Tap("btn_left", 1);
        player.Tap("BtnOK", 1);
        Assert.Equal(TicketsAtFirst - TicketsForDesign, Tickets);
        Assert.DoesNotContain(theme, player.Words);
    }

    [Fact]
    public void A_prize_whose_answer_was_lost_still_waits_after_the_game_was_closed()
    {
        TakePart();
        CloseGame(days: 3);
        int tickets = Tickets;
        line.Loses = "setImgreward";
        // The first visit asks for the prize and loses the answer, then the game is closed. The
        // second visit must find the prize still on offer and clear the list of joined designs.
        for (int visit = 0; visit < 2; visit++)
        {
            EnterContest();
            player.Tap("ButtonMyDesign", 1);
            player.Tap("BtnResult", 1);
            player.Tap("Buttonget", 1);

            if (visit == 0)
            {
                Assert.Equal(tickets, Tickets);
                CloseGame(days: 0);
                line.Loses = null;
            }
        }

        Assert.True(Tickets > tickets);
        Assert.Empty(Saved.joinedList!);
    }

    [Fact]
    public void Only_the_own_result_can_be_shared_also_when_the_guild_answers_late()
    {
        player.Settle();
        // The button to share needs a guild, so the player joins one before the result is opened.
        Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("1");
        player.Wait(2);
        OpenResultOfDesign();
        Assert.NotNull(player.Seen("ButtonShare"));
        var form = player.World.FindAny<MatchResultUIForm>()!;
        var own = form.GetMineData(Contest.data.resultData!)!;
        form.SetCurDesigninfo(own);
        // Follows the own design without a pause, so that a late answer about the own one arrives
        // while another is on show. It must not bring the button back.
        form.SetCurDesigninfo(Contest.data.resultData!.First(row => row != own));
        player.Wait(1);
        Assert.Null(player.Seen("ButtonShare"));
    }

    [Theory]
    [InlineData("MilkTeaCat")]
    [InlineData("玩家_20001")]
    public void A_result_shows_nicknames_in_full(string name)
    {
        OpenResultOfDesign();
        var row = player.World.FindAny<PlayerItem>()!;
        row.SetItemData(new MatchResultData { uid = "1", names = name, rankindex = 1 }, 0, 1);
        Assert.Equal(name, row.nick.Text);
    }

    [Fact]
    public void A_design_that_did_not_come_is_shown_when_the_line_is_back()
    {
        OpenResultOfDesign();
        player.Wait(1);
        Assert.Null(player.Seen("work1load"));
        var form = player.World.FindAny<MatchResultUIForm>()!;
        line.Loses = "uploads/";
        // The player's own picture has been shown by now, so another one is chosen, which still
        // has to come over the line.
        form.SetCurDesigninfo(Contest.data.resultData!.First(row => row.imgs != form.GetMyDesignUrl()));
        player.Wait(5);
        Assert.NotNull(player.Seen("work1load"));
        Assert.Null(player.Seen("woker")!.Get<Image>()!.Picture);

        // Nothing is tapped from here on: the page has to ask again by itself within the four
        // seconds.
        line.Loses = null;
        player.Wait(4);
        Assert.Null(player.Seen("work1load"));
        Assert.NotNull(player.Seen("woker")!.Get<Image>()!.Picture);
    }

    [Fact]
    public void Around_midnight_nobody_begins_but_what_was_cooked_before_is_taken()
    {
        EnterContest();
        LeavePhoto();

        // Whoever has closed the game in the kitchen is reminded in the hub.
        Assert.True(RareviZudiriMatchArchiveProxy.Current.HasRedPoint());
        // 23:54 lies within the daily break from 23:50 to 00:05. The design cooked earlier is
        // still accepted on entering, while a new one is refused with these hours.
        clock.PassUntil(23, 54);
        Reenter();
        Assert.False(RareviZudiriMatchArchiveProxy.Current.HasRedPoint());
        Assert.Equal(TicketsAtFirst - TicketsForDesign, Tickets);
        Assert.Equal(1, Saved.joinNums);
        player.Tap("BtnOK");
        player.Tap("ButtonJoin", 1);
        Assert.Contains("结算时间：每日23: 50 - 00:05", player.Words);
    }

    [Fact]
    public void A_photo_that_another_program_holds_is_paid_for_once_and_never_sent_as_the_next_design()
    {
        using var log = Log.Capture();
        EnterContest();
        LeavePhoto();
        // The photo can be read but not removed, so it is still there at the next entry. The game
        // must know by other means that this design was paid for.
        disk.Kept = "ChallengeImg";
        Reenter();
        // Read after the first entry, which earned the coins, so that the second entry has to
        // leave it unchanged.
        long coins = ClawCoins;
        Assert.Equal(TicketsAtFirst - TicketsForDesign, Tickets);
        player.Tap("BtnOK");
        Reenter();
        Assert.Equal(TicketsAtFirst - TicketsForDesign, Tickets);
        Assert.Equal(coins, ClawCoins);
        Assert.Equal(1, Saved.joinNums);

        player.Tap("ButtonJoin", 1);
        player.Tap("BtnJoin", 1);
        Assert.Contains("正被别的程序占用", player.Words);
        // As long as the old photo can't be cleared away no theme may be chosen, or that photo
        // would be handed in for it.
        Assert.Null(Saved.curSelectMatch);
        player.Tap(Label("知道了"), 1);
        disk.Kept = null;
        player.Tap("BtnJoin", 1);
        player.WaitUntil(() => player.World.Scenes.Active.Name.StartsWith("cooking_", StringComparison.Ordinal), "the kitchen");
        Assert.False(files.Exists("ChallengeImg/img.jpg"));
    }

    [Fact]
    public void Whose_photo_cannot_be_written_hears_that_the_design_takes_no_part()
    {
        using var log = Log.Capture();
        EnterContest();
        player.Tap("ButtonJoin", 1);
        player.Tap("BtnJoin", 1);
        // Set after joining, which has to clear the place for the photo; what fails is the writing
        // at the end of the cooking.
        disk.Refused = "ChallengeImg";
        Cook();
        player.WaitUntil(() => player.Words.Contains("照片没能存下来"), "the bad news");
        Assert.Equal(TicketsAtFirst, Tickets);
        Assert.Null(Saved.curSelectMatch);
    }

    [Fact]
    public void A_design_that_the_server_refuses_costs_no_tickets()
    {
        EnterContest();
        LeavePhoto();
        // This answer is read as a refusal because the contest is being settled. Unlike a lost
        // answer, it makes the game drop the photo instead of keeping it for another try.
        line.Nonsense = "0";
        Reenter();
        Assert.Contains("设计大赛正在结算中", player.Words);
        Assert.Equal(TicketsAtFirst, Tickets);
        Assert.Equal(0, Saved.joinNums);
        Assert.False(files.Exists("ChallengeImg/img.jpg"));
    }

    [Fact]
    public void A_design_follows_the_hours_of_its_contest_while_it_is_looked_at()
    {
        TakePart();
        player.Tap("BtnOK");
        player.Tap("ButtonMyDesign", 1);
        player.Tap("BtnMine", 1.5);
        clock.PassUntil(23, 54);
        player.Tap("ButtonUpdate", 1);
        Assert.Contains("设计大赛正在结算中", player.Words);
        player.Tap(Label("知道了"), 1);
        // A whole day leads to 23:54 again, and the next line to 00:06, just after the break. By
        // then two midnights have passed and the design is being voted on, so it can't be changed
        // any more.
        clock.Pass(Day);
        clock.PassUntil(0, 6);
        player.Wait(2);
        Assert.Null(player.Seen("ButtonUpdate"));
        Assert.Contains("距离结果发布", player.Words);
    }

    [Fact]
    public void A_design_that_is_opened_late_counts_from_when_the_list_came()
    {
        TakePart();
        player.Tap("BtnOK");
        player.Tap("ButtonMyDesign", 1);
        clock.Pass(2 * 3600);

        player.Tap("BtnMine", 1.5);

        // The clock stands at 12:00, and voting begins at the second midnight, 36 hours away. The
        // seconds already spent make that 1 day 11:59. Counting from the opening of the page
        // instead would be two hours off.
        Assert.Contains("距离投票：1天 11:59", player.Words);
    }

    [Fact]
    public void Lists_and_dots_that_stay_open_follow_the_day()
    {
        TakePart();
        player.Tap("BtnOK");
        player.Tap("ButtonJoin", 1);
        Assert.DoesNotContain("2天", player.Words);

        clock.PassUntil(0, 12);
        player.Wait(2);
        // From 00:12 to the midnight after next it is 1 day 23:48, and a little less after the
        // waiting. The text ends in "23:4" so that a few minutes more or less don't matter.
        Assert.Contains("1天 23:4", player.Words);

        player.Tap("BtnBack");
        clock.Pass(2 * Day);
        player.Wait(2);
        // The player has stayed on the contest's page, so the dot must light up without a new
        // entry.
        Assert.NotNull(player.Seen("reddot1"));

        player.Tap("ButtonMyDesign", 1);
        Assert.NotNull(player.Seen("BtnResult"));
    }

    [Fact]
    public void A_list_that_follows_the_day_stays_below_the_result_that_is_looked_at()
    {
        OpenResultOfDesign();
        int tickets = Tickets;

        // The new day makes the list below load again. If it came to the front, the tap on the
        // prize would not reach the button.
        clock.Pass(Day);
        player.Wait(2);
        player.Tap("Buttonget", 1.5);

        Assert.True(Tickets > tickets);
    }

    [Fact]
    public void A_list_that_was_left_stays_closed_when_its_new_rows_come()
    {
        EnterContest();
        player.Tap("ButtonJoin", 1);
        var list = player.World.FindAny<MatchListUIForm>()!;

        // Asks for new rows and closes the list before they come. The late answer must not open it
        // again.
        list.ReloadAction!();
        list.ExitForm();
        player.Wait(1);

        Assert.Null(player.World.FindAny<MatchListUIForm>());
    }

    [Fact]
    public void A_scrolled_list_of_which_one_row_is_left_shows_that_row()
    {
        EnterContest();
        player.Tap("ButtonJoin", 1);
        var form = player.World.FindAny<MatchListUIForm>()!;
        var rows = form.Object.GetAllBelow<RowsView>().First();
        var data = Contest.data;
        var theme = data.designThemeResponse!.STE![0];

        // Nine copies of one theme make the list long enough to scroll. With a single row left,
        // that row must stand where the first one stood, which fails if the list keeps its
        // scrolled position.
        data.designThemeResponse.STE = [.. Enumerable.Repeat(theme, 9)];
        form.ShowMain(data);
        var first = player.PlaceOf(rows.RowAt(0)!.Object);
        rows.ScrollToEnd();
        data.designThemeResponse.STE = [theme];
        form.ShowMain(data);

        Assert.Equal(first, player.PlaceOf(rows.RowAt(0)!.Object));
    }

    [Fact]
    public void A_design_that_comes_after_its_theme_hears_that_and_one_that_nobody_knows_lights_no_dot()
    {
        EnterContest();
        LeavePhoto();
        // A joined design whose times are long past and which the server doesn't know. It lights
        // the dot at first, and the visit to the own designs must put it out.
        RareviZudiriMatchArchiveProxy.Current.SaveJoinedList(new DesignMatch { matchId = "3", designTime = 5, vtEndTime = 5 });
        clock.Pass(2 * Day);
        Reenter();
        Assert.Contains("这个主题的投稿已经截止了", player.Words);
        Assert.Equal(TicketsAtFirst, Tickets);
        player.Tap(Label("知道了"), 1);
        Assert.NotNull(player.Seen("reddot1"));
        player.Tap("ButtonMyDesign", 1);
        player.PressBack();
        Assert.Null(player.Seen("reddot1"));
    }

    [Fact]
    public void A_member_shares_a_design_from_the_kitchen_or_later_and_makes_it_anew()
    {
        const string Shared = "您的作品已经成功分享到公会聊天室";
        player.Settle();
        Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("1");
        player.Wait(2);
        EnterContest();
        LeavePhoto();
        // Written as a kitchen leaves it when the player wants to share. The -1 below shows that
        // the wish was used up and won't be carried out again.
        CookingRun.Write(run => run.onShare = 0);
        Reenter();
        player.WaitUntil(() => player.Words.Contains(Shared), "the guild to get the design");
        Assert.Equal(-1, CookingRun.Record.onShare);
        // Gives the first message time to go away, as the second sharing is recognised by the same
        // words.
        player.Wait(4);
        player.Tap("BtnOK");
        player.Tap("ButtonMyDesign", 1);
        player.Tap("BtnMine", 1.5);
        player.Tap("ButtonShare", 0.5);
        Assert.Null(player.Seen("ButtonShare"));
        player.WaitUntil(() => player.Words.Contains(Shared), "the guild to get it again");

        player.Tap("ButtonUpdate", 1);
        player.WaitUntil(() => player.World.Scenes.Active.Name.StartsWith("cooking_", StringComparison.Ordinal), "the kitchen");
        Assert.NotEmpty(CookingRun.Record.tips);
    }

    [Fact]
    public void The_guides_lead_a_newcomer_to_a_first_design_and_a_first_vote()
    {
        // The constructor has already started a game without guides, which has to go before
        // another takes its place.
        hub.Dispose();
        Start(guides: true);
        // Going back closes whatever lies on top until the guide begins.
        while (GuideCommand.GetCurrentGuide() != GuideType.Sweet)
            player.PressBack();
        while (GuideCommand.GetCurrentGuide() == GuideType.Sweet)
            player.FollowGuide();

        Cook();
        player.WaitUntil(() => GuideCommand.GetCurrentGuide() == GuideType.Sweet1, "the guide's second half");

        // Counts steps, not votes. The limit of 40 ends a guide that is stuck, and the checks
        // below then fail instead of the loop running on.
        for (int votes = 0; GuideCommand.GetCurrentGuide() == GuideType.Sweet1 && votes < 40; votes++)
        {
            // After the first vote the player is alone with the others.
            if (player.Seen("_UIMasbg") != null)
                player.Tap(player.PlaceOf(player.Seen("BtnUp")!), 0.6);
            else if (Saved.voteIndex == 1 && player.Seen("UI2") != null && player.Seen("Bubble") == null)
                player.Tap("work2", 0.6);
            else
                player.FollowGuide();
        }

        player.Wait(1);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.Equal("", string.Join('\n', player.Guides.Faults));
        Assert.Equal(10, player.Guides.Read.Count());
        Assert.Equal(2, Saved.voteIndex);
        // The 10 spent on the design come back as the first reward for votes: 30 - 10 + 10 = 30.
        Assert.Equal(TicketsAtFirst - TicketsForDesign + 10, Tickets);
        Assert.Equal(1, Saved.joinNums);
    }

    [Fact]
    public void A_changed_design_is_promised_no_prize_by_a_guide_that_was_cut_off()
    {
        // Takes part without guides, then opens the same save with them. The guide thus meets a
        // player who has a design already, and whose change to it earns no prize for taking part.
        TakePart();
        hub.Dispose();
        Start(guides: true);
        while (GuideCommand.GetCurrentGuide() != GuideType.Sweet)
            player.PressBack();

        player.WaitUntil(() => player.TryTap("btn_skip"), "the way out of the guide's first half");
        EnterContest();
        player.Tap("ButtonMyDesign", 1);
        player.Tap("BtnMine", 1.5);
        player.Tap("ButtonUpdate", 1);
        Cook();
        player.WaitUntil(() => player.Words.Contains("作品交上去啦"), "the guide's second half");
        Assert.DoesNotContain("参赛奖励", player.Words);
    }

    [Fact]
    public void Judges_earn_tickets_and_run_out_of_designs_in_the_end()
    {
        EnterContest();
        player.Tap("ButtonVote", 1);

        for (int votes = 0; votes < 10; votes++)
        {
            if (player.Seen("UI2") == null)
                player.Tap("UI1/ButtonVote");

            player.Tap("work1", 0.3);
            player.Tap("_UIMasbg", 0.5);
            // After the first vote alone the judge goes back to the front page, so the next round
            // has to open the designs again.
            if (votes != 0)
                continue;

            player.Tap("UI2/BtnBack", 0.5);
            Assert.Null(player.Seen("UI2"));
        }

        Assert.InRange(Saved.voteStars, 1, 10);
        Assert.Equal(3, Saved.voteIndex);
        // How many of the ten votes were good depends on the designs, so the rest up to ten is
        // entered directly.
        while (Saved.voteStars < 10)
            RareviZudiriMatchArchiveProxy.Current.SaveVoteStars();

        player.Tap("ButtonClose", 1);
        player.Tap("ButtonVote", 1);
        player.Tap("box1/btnbox", 1);
        // The first box holds 10 tickets: 30 + 10 = 40.
        Assert.Equal(40, Tickets);
    }

    /// <summary>To agree with most of the others is a good vote. Who only guesses does so less often, and still opens all boxes.</summary>
    [Theory]
    [InlineData(.5, 110)]
    [InlineData(.8, 75)]
    public void A_day_has_enough_designs_for_its_last_box(double eye, int most)
    {
        // A fixed seed makes the choices the same in each run, so the limits on the number of
        // votes hold reliably.
        var random = new Random(5);
        for (int day = 0; day < 4; day++)
        {
            EnterContest();
            player.Tap("ButtonVote", 1);
            int votes = 0;
            // The waiting stands in the loop's step, to let the next batch arrive before it is
            // read. The goal is checked between batches, so votes can run somewhat past the
            // fiftieth good one.
            for (int good = 0; good < 50; player.Wait(0.2))
            {
                foreach (string[] pair in Batch.team!.Split(',').Select(pair => pair.Split(':')))
                {
                    var designs = Array.ConvertAll(pair, id => Batch.list![id]);
                    // The design with more wins comes first, so index 0 is the choice of the
                    // majority and `eye` is the chance of picking it.
                    Array.Sort(designs, (one, other) => int.Parse(other.success!) - int.Parse(one.success!));
                    int chosen = random.NextDouble() < eye ? 0 : 1;
                    Judge(designs[chosen].uid!, designs[1 - chosen].uid!);
                    votes++;
                    if (ScoreOf(designs[chosen], win: 1) >= ScoreOf(designs[1 - chosen], win: 0))
                        good++;
                }

                player.Wait(0.2);
                Contest.GetVoteInfo(isUpdate: true);
            }

            // A vote brings at most one good one, so fewer than 50 can't be enough. The upper
            // limit says how many designs a day must offer.
            Assert.InRange(votes, 50, most);
            CloseGame(days: 1);
        }

        // The score of a design as if this vote had been counted. With 6 wins and 3 losses, a win
        // gives GetVoteScore(10, 7) and a loss GetVoteScore(10, 6).
        static double ScoreOf(VoteData design, int win)
        {
            int wins = int.Parse(design.success!) + win;
            return VoteResult.GetVoteScore(wins + int.Parse(design.fails!) + 1 - win, wins);
        }
    }

    [Fact]
    public void A_reward_for_votes_can_still_be_taken_when_all_designs_are_judged()
    {
        EnterContest();
        // Enters ten good votes without judging anything, which is what the first box asks for.
        for (int votes = 0; votes < 10; votes++)
            RareviZudiriMatchArchiveProxy.Current.SaveVoteStars();

        player.Tap("ButtonVote", 1);
        JudgeAll();
        player.Tap(Label("知道了"), 1);
        player.Tap("ButtonClose", 1);

        // Also for who comes back later.
        player.Tap("ButtonVote", 1);
        player.Tap(Label("知道了"), 1);
        player.Tap("box1/btnbox", 1);
        Assert.Equal(TicketsAtFirst + 10, Tickets);
        player.PressBack();
        player.Tap("UI1/ButtonVote", 1);
        player.Tap(Label("知道了"), 1);
        // With nothing left to judge, closing the message also closes the page of votes.
        Assert.Null(player.Seen("UI1"));
    }

    [Fact]
    public void Who_lacks_tickets_is_sent_to_the_votes()
    {
        EnterContest();
        player.Tap("ButtonJoin", 1);
        // One ticket more than the player has, whatever the balance is. The list's own action is
        // called, since the themes on offer cost less.
        player.World.FindAny<MatchListUIForm>()!.GoDesignAction!(new DesignMatch { nTicket = $"{Tickets + 1}" });
        player.Wait(1);
        Assert.Contains("您的设计之证不足了！作为评委给其他作品投票可以获得设计之证哟", player.Words);
        player.Tap(Label("前往"), 1);
        Assert.NotNull(player.Seen("UI1/ButtonVote"));
        Assert.False(UIManager.GetInstance().HasUI("MatchListUIForm"));
    }

    [Fact]
    public void A_judge_who_leaves_after_the_last_design_gets_others()
    {
        EnterContest();
        player.Tap("ButtonVote", 1);
        player.Tap("UI1/ButtonVote");
        // The pairs are parted by commas and the two ids of a pair by a colon, so "12:34,56:78"
        // holds two pairs.
        int pairs = Batch.team!.Split(',').Length;
        for (int votes = 1; votes < pairs; votes++)
        {
            player.Tap("work1", 0.3);
            player.Tap("_UIMasbg", 0.5);
        }

        // The last pair is judged, but the player leaves while its outcome is still on show.
        // Starting again must bring other designs and not an empty page.
        player.Tap("work1", 0.3);
        player.PressBack();
        player.Wait(1);
        Assert.Null(player.Seen("UI2"));
        player.Tap("UI1/ButtonVote");
        Assert.NotNull(player.Seen("UI2"));
    }

    [Fact]
    public void A_judge_who_goes_on_after_midnight_begins_a_new_day()
    {
        EnterContest();
        for (int votes = 0; votes < 10; votes++)
            RareviZudiriMatchArchiveProxy.Current.SaveVoteStars();

        player.Tap("ButtonVote", 1);
        Assert.NotNull(player.Seen("box1/btnbox"));
        clock.PassUntil(hour: 1);
        player.Wait(2);
        player.Tap("UI1/ButtonVote");
        player.Tap("work1", 0.3);
        player.Tap("_UIMasbg", 0.5);
        player.Tap("UI2/BtnBack", 0.5);
        // The ten good votes belonged to the day before. Just one vote has been given since
        // midnight, so the count is 0 or 1, and 10 or 11 would mean that it was carried over.
        Assert.InRange(Saved.voteStars, 0, 1);
        Assert.Contains($"今日优秀投票:{Saved.voteStars}", player.Words);
        Assert.Null(player.Seen("box1/btnbox"));
    }

    [Fact]
    public void Designs_whose_result_comes_out_at_midnight_give_way_to_others_under_the_judges_eyes()
    {
        EnterContest();
        player.Tap("ButtonVote", 1);
        player.Tap("UI1/ButtonVote");
        string before = Batch.roomid!;
        clock.PassUntil(hour: 1);
        player.Wait(2);
        Assert.NotEqual(before, Batch.roomid);
        Assert.NotNull(player.Seen("UI2"));
        // The first id of the new batch has to be on the page as well: a new batch in the data
        // isn't enough while the old designs are still on show.
        Assert.Equal(Batch.team!.Split(':')[0], player.World.FindAny<ZodiziVoteUIForm>()!.Object.FindDeep("upid")!.Get<Text>()!.Text);

        player.Tap("work1", 0.3);
        Assert.NotNull(player.Seen("_UIMasbg"));
    }

    [Fact]
    public void The_boxes_and_the_time_until_the_result_follow_midnight_while_the_judge_looks_at_them()
    {
        EnterContest();
        for (int votes = 0; votes < 10; votes++)
            RareviZudiriMatchArchiveProxy.Current.SaveVoteStars();

        player.Tap("ButtonVote", 1);
        Assert.NotNull(player.Seen("box1/btnbox"));

        clock.PassUntil(hour: 1);
        player.Wait(2);
        Assert.Null(player.Seen("box1/btnbox"));
        // The count goes back to zero on the open page, and the box with it; the tickets stay as
        // they were because it hadn't been taken.
        Assert.Contains("今日优秀投票:0", player.Words);

        Assert.Equal(TicketsAtFirst, Tickets);
        player.Tap("UI1/ButtonVote");

        while (player.Seen("UI2") != null)
        {
            player.Tap("work1", 0.3);
            player.Tap("_UIMasbg", 1);
        }

        // Midnight is 23 hours away at one o'clock, and the judging has taken some time since,
        // which leaves 22:5x.
        Assert.Contains("距离结果发布：22:5", player.Words);
    }

    [Theory]
    [InlineData("ButtonJoin")]
    [InlineData("ButtonMyDesign")]
    [InlineData("ButtonVote")]
    [InlineData("ButtonRank")]
    public void Without_a_server_or_with_nonsense_from_it_every_way_says_so_and_leads_back(string way)
    {
        EnterContest();
        // Null stands for a cut line. The other two are answers that can't be used: a web page,
        // and JSON with numbers where records belong.
        foreach (string? nonsense in (string?[])[null, "<!DOCTYPE html>", "{\"STE\": [1, 2]}"])
        {
            line.IsCut = nonsense == null;
            line.Nonsense = nonsense;
            HearWhyNot();
        }

        line.Nonsense = null;
        // This time the line works and the game's own switch says that there is no network.
        SysConfig.NetOn = false;
        HearWhyNot();
        player.Tap("BtnBack");
        player.WaitUntil(() => player.IsInHub, "the hub");

        void HearWhyNot()
        {
            player.Tap(way, 1.5);
            // More than one dialog means that something lies above the contest's page.
            Assert.True(player.Dialogs.Length > 1, "Nothing was said");

            // Messages can lie on one another, so up to five are closed, the last one first. Where
            // no button to confirm is found, the back key has to do.
            for (int k = 0; k < 5 && player.Dialogs.Length > 1; k++)
            {
                if (player.World.FindAll<Text>().LastOrDefault(text => text.Object.Active && text.Text is "知道了" or "确定") is { } ok)
                    player.Tap(ok.Object);
                else
                    player.PressBack();
            }
        }
    }

    [Fact]
    public void The_back_key_leads_from_a_result_whose_prize_did_not_come_to_the_cafe_and_the_prize_waits()
    {
        OpenResultOfDesign();
        int tickets = Tickets;
        // Cut only for this tap. Unlike a lost answer, the request doesn't reach the server at
        // all, so the prize must stay on offer.
        line.IsCut = true;
        player.Tap("Buttonget", 1.5);
        line.IsCut = false;
        Assert.Equal(tickets, Tickets);
        for (int presses = 0; presses < 4; presses++)
            player.PressBack();

        player.WaitUntil(() => player.IsInHub, "the hub");
        player.Wait(1);
        EnterContest();
        player.Tap("ButtonMyDesign", 1);
        player.Tap("BtnResult", 1);
        player.Tap("Buttonget", 1.5);
        Assert.True(Tickets > tickets);
    }

    /// <summary>The button of a message, which has no name of its own.</summary>
    private SceneObject Label(string text) => player.World.FindAll<Text>().Last(label => label.Text == text).Object;

    /// <summary>
    /// An earlier hub must be disposed before this is called. The two guides of the contest are
    /// left unfinished and the others are marked as done, so that with `guides` on it is these that
    /// start.
    /// </summary>
    private void Start(bool guides = false)
    {
        hub = new HubStage(shopLevel: 16, guides: guides,
            before: () => PlayerProgress.FinishGuides(but: [GuideType.Sweet, GuideType.Sweet1]),
            files: disk, online: true, server: line, clock: clock);
        player = new JourneyPlayer(hub.World);
    }

    private void CloseGame(int days)
    {
        // Closed before the clock moves, so that the running game doesn't see the days pass. The
        // new one then reads the same files.
        hub.Dispose();
        clock.Pass(days * Day);
        Start();
    }

    private void EnterContest()
    {
        player.Settle();
        player.Tap("btn_masterMatch", 1);
        player.WaitUntil(
            () => player.World.Scenes.Active.Name == "RareviZudiriMatchScene" && player.Seen("ButtonJoin") != null, "the contest");
        player.Wait(1);
    }

    private void Reenter()
    {
        // Leads to the hub and back in, because a photo that waits is sent when the contest is
        // entered.
        player.Tap("BtnBack");
        player.WaitUntil(() => player.IsInHub, "the hub");
        player.Wait(1);
        EnterContest();
    }

    private void Cook()
    {
        player.WaitUntil(() => player.World.Scenes.Active.Name.StartsWith("cooking_", StringComparison.Ordinal), "the kitchen");
        player.Wait(1.5);
        // The theme decides which kitchen opens, so a recipe is picked that belongs to the active
        // one.
        int like = player.World.Scenes.Active.Name switch
        {
            "cooking_Fried" => 13,
            "cooking_baking" => 25,
            "cooking_Icecream" => 47,
            _ => 60
        };
        DessertCook.For(player).Cook(Recipes.Find(like));
        // The condition acts as well: as long as the contest isn't back, each check tries to tap
        // the button that leaves the kitchen.
        player.WaitUntil(() => player.World.Scenes.Active.Name == "RareviZudiriMatchScene" || player.TryTap("backButton"), "the way back");
    }

    /// <summary>Takes part in a contest, and comes back when it is over.</summary>
    private void OpenResultOfDesign()
    {
        TakePart();
        // After three days the voting on the design is over and its result can be opened.
        CloseGame(days: 3);
        EnterContest();
        player.Tap("ButtonMyDesign", 1);
        player.Tap("BtnResult", 1);
    }

    /// <summary>Hands in a design for the first theme, which happens when the player comes from the kitchen.</summary>
    private void TakePart()
    {
        EnterContest();
        LeavePhoto();
        Reenter();
    }

    /// <summary>
    /// Votes through the contest's data and not the page. Needs a loaded batch, whose room the vote
    /// is counted for.
    /// </summary>
    private static void Judge(string better, string worse) => Contest.UpdateVote(new UpdateVoteReqest
    {
        uid = Contest.data.uid, roomid = int.Parse(Batch.roomid!), succesid = int.Parse(better), failid = int.Parse(worse),
    });

    /// <summary>Votes on as many designs as the day allows.</summary>
    private void JudgeAll()
    {
        // Ends when the game says that no designs are left. The first of each pair wins, as the
        // choice doesn't matter here, and the waits let the answers come in before the next batch
        // is read.
        while (!player.Words.Contains("暂时没有等待投票的作品"))
        {
            foreach (string[] pair in Batch.team!.Split(',').Select(pair => pair.Split(':')))
                Judge(pair[0], pair[1]);

            player.Wait(0.2);
            Contest.GetVoteInfo(isUpdate: true);
            player.Wait(0.2);
        }
    }

    /// <summary>Puts a dish for the first theme where a kitchen leaves it.</summary>
    private void LeavePhoto()
    {
        // Opening the list loads the themes; without it there would be no first theme to read in
        // the next line.
        player.Tap("ButtonJoin", 1);
        var theme = Contest.data.designThemeResponse!.STE![0];
        player.PressBack();
        // The photo alone is not enough: the saved theme says what it is handed in for.
        RareviZudiriMatchArchiveProxy.Current.SaveSlectMatchItem(MatchListUIForm.MatchOf(theme), true);
        files.Write("ChallengeImg/img.jpg", new Texture(1080, 776).ToJpeg());
    }

    /// <summary>The way to the server, which can lose answers, be cut, or bring nonsense.</summary>
    private sealed class LossyLine(HttpMessageHandler server) : DelegatingHandler(server)
    {
        public string? Loses { get; set; }

        public bool IsCut { get; set; }

        public string? Nonsense { get; set; }

        /// <summary>
        /// A cut line and nonsense answer without asking the server, so nothing changes there. With
        /// Loses, the request is carried out first and the answer is thrown away afterwards, if the
        /// path contains that text. The cut is looked at first, then the nonsense.
        /// </summary>
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop)
        {
            if (IsCut)
                throw new HttpRequestException("cut");
            if (Nonsense != null)
                return new HttpResponseMessage { Content = new StringContent(Nonsense) };

            var answer = await base.SendAsync(request, stop);
            return Loses != null && request.RequestUri!.AbsolutePath.Contains(Loses) ? throw new HttpRequestException("lost") : answer;
        }
    }
}
