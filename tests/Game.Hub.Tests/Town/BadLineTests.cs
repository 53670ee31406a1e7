/*
 * Runs the online screens against a server whose replies can be spoiled. Line sits between the
 * game and a local server in memory: a test either silences it or puts a prepared reply under a
 * page's name, and the rest goes through to the server. Tests switch this while the stage is
 * running, then check that the player is told of the failure, that nothing is paid or lost, and
 * that the screen can still be used or closed.
 */
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Hub;

/// <summary>The town's screens with a server that falls silent or sends odd things.</summary>
public sealed class BadLineTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so silence and prepared replies
    /// don't carry over.
    /// </summary>
    private readonly Line line = new();

    private static BagProxy Bag => ProxyCollection.bagProxy;

    [Fact]
    public void An_odd_personal_letter_pays_what_is_sound_once_the_server_confirms()
    {
        line.Answers["emailidsnew"] = """{"STE":"5"}""";
        // Five goods are listed and two may survive. The 20 diamonds are among them, while the
        // entry of -9 must take nothing away. The unreadable sending time has to end up as an
        // empty text without costing the letter.
        line.Answers["emailnewnew"] = """
            {"STE":[{"id":"5","types":"1","uids":"7","times1":"soon","etimes":"1900000000",
                "wpid":"6,99999,1|77,1,1|5,1,-9|15,22,1|5,1,20"}]}
            """;
        using var hub = new HubStage(online: true, server: line);
        long before = Bag.GetMoney(MoneyType.Diamond);
        hub.TapSeen("btn_arrow");
        hub.TapSeen("btn_mail");
        var mail = Assert.Single(ProxyCollection.emailProxy.data.emails);
        Assert.Equal("", mail.timestamp);
        Assert.Equal(2, mail.rewards.Count);
        hub.TapSeen("touchArea");

        // Two ways to fail in turn: first the request ends without a reply, then the game's own
        // switch says there is no net. Each must show the notice, so the first notice is dismissed
        // before the second try.
        line.IsSilent = true;
        hub.TapSeen("btn_claim");
        Assert.Contains("不太稳定", hub.Words);
        hub.PressBack();
        line.IsSilent = false;
        SysConfig.NetOn = false;
        hub.TapSeen("btn_claim");
        Assert.Contains("不太稳定", hub.Words);
        Assert.False(mail.isUsed);
        Assert.Equal(before, Bag.GetMoney(MoneyType.Diamond));
        hub.PressBack();

        // The same letter is claimed a third time; the failed tries must not have marked it as
        // used, or it would pay nothing now.
        SysConfig.NetOn = true;
        hub.TapSeen("btn_claim");
        Assert.True(mail.isUsed);
        Assert.Equal(before + 20, Bag.GetMoney(MoneyType.Diamond));
        Assert.Contains("GetRewardUIForm", hub.Dialogs);
    }

    [Fact]
    public void Hearts_given_while_the_server_is_silent_stay_and_reach_the_ranking()
    {
        using var hub = new HubStage(online: true, server: line);
        hub.Open("LoveActivityUIForm");
        hub.TapAt(hub.Find("draws").Children[1].Need("give"));
        hub.TapSeen("btn_play");
        // The silence covers only the advert and the giving of hearts, so the page itself was
        // loaded normally.
        line.IsSilent = true;
        hub.WatchAdvert(6);
        line.IsSilent = false;
        // Once the server replies again, this request has to bring up the hearts it missed: 80 in
        // the player's own data and 80 in the last row of the ranking.
        ResqusetTool.Instance.RequestLoveActiviey(null);
        hub.World.Advance(1);
        Assert.Equal(80, ProxyCollection.loveActivityProxy.data.myHeart);
        string? listed = null;
        ResqusetTool.Instance.LoveActivityRankingList((_, rows, _) => listed = rows![^1].loves);
        hub.World.Advance(1);
        Assert.Equal("80", listed);
    }

    [Fact]
    public void A_tab_that_fails_does_not_keep_the_rows_of_the_one_before()
    {
        using var hub = new HubStage(online: true, server: line);
        hub.Tap("btn_ranking");
        Assert.Contains("饼叔", hub.Words);
        line.IsSilent = true;
        hub.TapSeen("Toggle/cat");
        Assert.DoesNotContain("饼叔", hub.Words);
        Assert.Contains(ServerTexts.Failed, hub.Words);
    }

    [Theory]
    [InlineData("MailUIForm")]
    [InlineData("RankListDialog")]
    [InlineData("RankPlayerDialog")]
    [InlineData("SmallGameRankList")]
    [InlineData("LoveActivityRankUIForm")]
    [InlineData("NetActivityRankUIForm")]
    public void A_silent_server_is_told_and_the_screen_closes(string dialog)
    {
        using var hub = new HubStage(online: true, server: line);
        line.IsSilent = true;
        // Two of the screens need to know whose page or which game they show; the others open
        // without an argument.
        hub.Open(dialog, dialog switch
        {
            "RankPlayerDialog" => new RankPlayerSimpleRes { uid = "1001" },
            "SmallGameRankList" => "2",
            _ => null,
        });
        Assert.Contains("加载失败", hub.Words);
        hub.PressBack();
        hub.PressBack();
        Assert.DoesNotContain(dialog, hub.Dialogs);
    }

    [Theory]
    [InlineData("SensitiveWords", "ChangeNickNameDialog", "btn_ok")]
    [InlineData("updatenames", "ChangeNickNameDialog", "btn_ok")]
    [InlineData("updateuserinfo", "SelectMasterDialog", "leftPanel", "btn_ok")]
    public void A_tap_that_the_server_answers_with_nonsense_is_not_passed_over(string page, string dialog, params string[] taps)
    {
        // Valid JSON that holds no object: parsing succeeds and yields null, so the failure has to
        // be noticed after that.
        line.Answers[page] = "null";
        using var hub = new HubStage(online: true, server: line);
        hub.Open(dialog);
        // The order counts: where two taps are given, the panel is tapped before the button that
        // confirms.
        Array.ForEach(taps, tap => hub.TapSeen(tap));
        Assert.Contains("服务器没有回应", hub.Words);
        Assert.Contains(dialog, hub.Dialogs);
    }

    [Fact]
    public void Who_finds_no_questionnaire_or_cannot_hand_it_in_hears_so()
    {
        using var hub = new HubStage(online: true, server: line);
        line.Answers["questionget"] = """{"STE":[]}""";
        Ask();
        Assert.Contains("现在没有问卷", hub.Words);

        // The prepared empty list must go first, or no questionnaire would be found this time
        // either. Now the server hands one out and only handing it in fails.
        line.Answers.Remove("questionget");
        line.Answers["questioninsert"] = "null";
        Ask();
        Facade.GetInstance().InstanceProxy<QuestionProxy>().GetAward();
        hub.World.Advance(.5);
        Assert.Contains("问卷没有提交成功", hub.Words);

        void Ask()
        {
            Facade.GetInstance().SendInstanceCommand<OpenQuestionCommond>();
            hub.World.Advance(1);
        }
    }

    /// <summary>
    /// The server keeps its player files in memory and its clock stands at a set time, so results
    /// depend neither on the disk nor on the day of the run.
    /// </summary>
    private sealed class Line() : DelegatingHandler(new LocalServer.GameServer(GameContent.Index, new MemoryPlayerFiles(),
        new ManualClock { Now = new DateTimeOffset(2026, 3, 1, 10, 0, 0, TimeSpan.FromHours(8)) }))
    {
        /// <summary>Requests end as they do when their time is up.</summary>
        public bool IsSilent { get; set; }

        /// <summary>In place of the server's, by the name of the page.</summary>
        public Dictionary<string, string> Answers { get; } = [];

        // Silence comes before prepared replies, and those before the server. The key is the last
        // part of the path without its extension. As the method is async, the exception ends up in
        // the returned task, where a timeout would also appear.
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken stop) =>
            IsSilent ? throw new OperationCanceledException()
            : Answers.TryGetValue(Path.GetFileNameWithoutExtension(request.RequestUri!.AbsolutePath), out string? answer)
                ? new() { Content = new StringContent(NetStage.Signed(answer)) }
                : await base.SendAsync(request, stop);
    }
}
