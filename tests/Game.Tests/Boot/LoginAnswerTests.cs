/*
 * Logs in against a server whose answers a test can change page by page, and checks who gets in,
 * what the others are told, and whose save is where afterwards. A test sets up the server, starts
 * a LoginStage on some files, asks for a login with the answer the channel is to give, and then
 * reads the screen, the scene and the user's record. Server and files live as long as the test, so
 * stages made one after another are sessions of one player, and stages on different files are
 * different machines. Reaching the scene "Davo3V" means being let in; "LoginScene" means staying
 * outside.
 */
using System.Reflection;
using ChannelIF;
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using SkiaSharp;
using Channel = ChannelIF.Channel;

namespace Game.Tests.Boot;

/// <summary>Logins at a server that has objections, or knows the player from another machine.</summary>
public sealed class LoginAnswerTests : IDisposable
{
    /// <summary>
    /// A channel's answer is a status, a bar and the data. Status 0 is success.
    /// </summary>
    private const string Account = """0|{"open_id": "mimi", "nickname": "咪咪"}""";
    private const string Profile = """{"openid": "qq-1", "nickname": "阿橘"}""";
    /// <summary>
    /// Fields without their braces, so that the tests can join them with others into one JSON
    /// object.
    /// </summary>
    private const string Elsewhere = """ "UID": "777", "uid": "777", "openid": "o", "day": "12", "TIME": "1700000000" """;
    /// <summary>
    /// The second part is read as year, month, day, hour, minute and second: the messages below
    /// announce it as 1月2日3时4分5秒.
    /// </summary>
    private const string Saved = """ "record": "777|20200102030405|1|9" """;
    /// <summary>
    /// Exactly four hours, 4 * 3600 seconds, and enough for the save to be offered. One second
    /// less, as in the next constant, is refused as too soon.
    /// </summary>
    private const string LongAgo = """ "rtime": "14400" """;
    private const string Lately = """ "rtime": "14399" """;

    private readonly MemoryPlayerFiles files = new();
    /// <summary>
    /// Keeps accounts and saves from one stage to the next within a test.
    /// </summary>
    private readonly EditedServer server = new();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("tGameuser", null, "未连接到服务器")]
    [InlineData("tGameuser", """{"UID": "0", "STE": "UPGRADE", "URL": ""}""", "需要升级到新版本")]
    [InlineData("uLoginT", null, "登录失败了请稍后再试")]
    [InlineData("uLoginT", """{"SIN": "forged"}""", "登录失败(CODE: OK)")]
    [InlineData("uLoginT", """{"TIME": "1e400"}""", "登录失败(CODE: TIME)")]
    [InlineData("save", """{"SIGN": "forged"}""", "同步存档失败，请重新登录")]
    [InlineData("save", """{"STE": "SYNC", "record": "0"}""", "同步存档失败，请重新登录")]
    [InlineData("save", $$"""{"STE": "SYNC", {{Saved}}, {{Lately}}}""", "不足4小时")]
    [InlineData("save", $$"""{"STE": "SYNC", {{Saved}}, {{LongAgo}}}""", "即将加载1月2日3时4分5秒")]
    public void Who_is_not_let_in_hears_why_and_can_try_again(string page, string? answer, string told)
    {
        // A null answer makes the page silent. The number 1e400 in one case is beyond the range of
        // a double.
        server.Edit(page, answer);
        using var stage = new LoginStage(files, network: server);
        stage.Request(LoginType.GUEST);
        Assert.Contains(told, stage.Read());
        Assert.Equal("LoginScene", stage.Scene);
        // A login that is still loading would block the next attempt.
        Assert.False(stage.IsLoading);
    }

    [Theory]
    [InlineData("save", null)]
    [InlineData("updateuserinfo", null)]
    [InlineData("uLoginT", """{"CODE": "no command"}""")]
    [InlineData("uLoginT", """{"CODE": "7@[BUY#1|2|5]"}""")]
    public void Lesser_troubles_keep_nobody_out(string page, string? answer)
    {
        // A silent save page is forgiven here, while the theory above keeps out a player whose
        // save page answers with a forged signature.
        server.Edit(page, answer);
        using var stage = EnterAsGuest();
        Assert.Equal("Davo3V", stage.Scene);
    }

    [Theory]
    [InlineData("", "LoginScene")]
    [InlineData("save", "Davo3V")]
    public void A_guest_shows_papers_unless_the_server_is_out_of_reach(string silentPage, string scene)
    {
        if (silentPage.Length > 0)
            server.Edit(silentPage, null);

        using var stage = new LoginStage(files, network: server);
        // Has to be on before the request, as the login then decides whether to ask for papers.
        SysConfig.AntiAddictionOn = true;
        stage.Request(LoginType.GUEST);
        stage.World.Advance(2);
        Assert.Equal(scene, stage.Scene);
    }

    /// <param name="isKnown">Whether the save that comes back was made while the purchase was on its way.</param>
    [Theory]
    [InlineData("ROLLBACK#{0}|shouhao", false)]
    [InlineData("ROLLBACK#{0}|shouhao", true)]
    [InlineData("RECOVER#0|shouhao", false)]
    public void A_purchase_that_a_login_delivers_outlives_the_save_that_the_support_takes_back(string order, bool isKnown)
    {
        const int Bought = 60;
        long diamonds;
        string player;
        using (var before = EnterAsGuest())
        {
            // Both are noted before the save is sent: the id for the order to the support, the
            // amount as the base for the last assertion.
            player = LoginStage.User.userId;
            diamonds = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
            var goods = new BigRewardOutput { type = GoodsBigType.Money, id = $"{MoneyType.Diamond:D}", num = Bought };
            var purchase = new OrderTradeData { id = "7", trade_no = "7", payData = new PayData { goods = [goods] } };
            var orders = ProxyCollection.orderProxy;
            // Added before the save is sent, so that the save knows of the order as still open. In
            // the other case it is added only after the sending is done.
            if (isKnown)
                orders.AddOrder(purchase);

            orders.Save();
            Facade.GetInstance().SendInstanceCommand<PlayerSupportCommand>("PlayerSupport", "SHOUHAO");
            before.World.Advance(1);
            if (!isKnown)
                orders.AddOrder(purchase);

            // The order is finished only after the save was sent. That save therefore knows it as
            // open or not at all, and the diamonds must still be there after the login that goes
            // back to it.
            orders.SetOrderState(purchase, OrderStatus.RewardOver, true);
        }

        // The player's id goes into the order: for 20001 the code becomes
        // 7@[ROLLBACK#20001|shouhao]. An order without a placeholder stays as it is.
        server.Edit("uLoginT", $$"""{"CODE": "7@[{{string.Format(order, player)}}]"}""");
        using var stage = EnterAsGuest();
        Assert.Equal("Davo3V", stage.Scene);
        Assert.Equal(diamonds + Bought, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
    }

    [Theory]
    [InlineData("RECOVER#0|shouhao")]
    [InlineData("RECOVER#{0}|shouhao")]
    [InlineData("ROLLBACK#{0}|shouhao")]
    [InlineData(null)]
    public void An_earlier_save_that_the_support_gives_back_is_not_replaced_at_the_next_login(string? order)
    {
        const int LoginsSince = 8;
        long gold = 0;
        // Nine sessions, the first of which sends its save to the support. Each adds 100 gold, so
        // the player has 900 more than in that save when it is given back.
        for (int login = 0; login <= LoginsSince; login++)
        {
            using var stage = EnterAsGuest();
            if (login == 0)
            {
                // Noted before the save is sent and before any gold is added, so this is the
                // amount to come back.
                gold = ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);
                Tell(stage, "SHOUHAO");
            }

            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 100);
            if (login < LoginsSince)
                continue;

            // Without an order from the server, the player asks for the save with a code of his
            // own.
            if (order == null)
                Tell(stage, "NAHUI");
            else
                server.Edit("uLoginT", $$"""{"CODE": "7@[{{string.Format(order, LoginStage.User.userId)}}]"}""");
        }

        // This login carries out the order, or follows the code.
        EnterAsGuest().Dispose();
        // Takes the order away, so that the next login is an ordinary one. It must find the old
        // gold, and not bring back the newer save with 900 more.
        server.Edit("uLoginT", "{}");

        using var next = EnterAsGuest();
        Assert.Equal("Davo3V", next.Scene);
        Assert.Equal(gold, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));

        static void Tell(LoginStage stage, string code)
        {
            Facade.GetInstance().SendInstanceCommand<PlayerSupportCommand>("PlayerSupport", code);
            stage.World.Advance(1);
        }
    }

    [Fact]
    public void Nobody_waits_for_a_report_of_adverts_that_cannot_be_sent()
    {
        server.Edit("uLoginT", """{"ROOM": "east"}""");
        using (var before = EnterAsGuest())
        {
            // Leaves something to report, which the next login would have to send.
            ProxyCollection.adLocalProxy.Count(ClientDefine.AdPlace.LoveActivity, place => place.success++);
        }

        using var stage = EnterAsGuest();
        Assert.Equal("Davo3V", stage.Scene);
        // What could not be sent is kept.
        Assert.NotEmpty(ProxyCollection.adLocalProxy.data.list);
    }

    [Fact]
    public void Screens_hear_of_a_new_hour_even_when_an_activity_cannot_be_had()
    {
        using var stage = EnterAsGuest();
        int hours = 0;
        KVX.Broadcast.Register(told => hours += told.what == Dialog3D.DialogBroadcast.HourBegan ? 1 : 0);
        // Silenced before the clock moves on by 3600 seconds, so that the request made at the new
        // hour is the one that fails.
        server.Edit("getlimitedshop", null);
        ((ManualClock)stage.World.Time.Host).Pass(3600);
        stage.World.Advance(2);
        Assert.Equal(2, hours); // at once, and with the server's news
    }

    [Theory]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("[null]")]
    [InlineData("""{"TIME": "1e400", "UID": "5"}""")]
    public void No_signed_nonsense_keeps_the_login_waiting(string answer)
    {
        using var log = Log.Capture();
        // An undisturbed login first, so that the server knows which pages are asked for at all.
        LogIn();
        // The pages on the way in, where nonsense may keep the player out. What else was asked for
        // follows the login, and must not.
        string[] entry = ["tGameuser", "uLoginT", "save"];

        // Nonsense for all that follows the login at once, then for each step of the way in.
        foreach (string[] pages in entry.Select(page => new[] { page }).Prepend([.. server.Asked.Except(entry)]).ToArray())
        {
            // Each round spoils only its own pages.
            server.Replacements.Clear();
            Array.ForEach(pages, page => server.Replacements[page] = answer);
            // LogIn stands first so that it runs in each round and makes its own assertion; only
            // its result is forgiven when a single page of the way in was spoilt.
            Assert.True(LogIn() || pages.Length == 1, "What follows the login kept the player out");
        }

        bool LogIn()
        {
            // New files each time, so that no round profits from the login of another.
            using var stage = new LoginStage(new MemoryPlayerFiles(), network: server);
            stage.Request(LoginType.GUEST);
            stage.World.Advance(2);
            Assert.False(stage.IsLoading || UIManager.GetInstance().HasUI(Dialog3D.Define.UIName.Waiting));
            return stage.Scene == "Davo3V";
        }
    }

    [Fact]
    public void Declining_the_newer_save_again_and_again_does_not_replace_it()
    {
        byte[]? old = null;
        for (int day = 0; day < 2; day++)
        {
            using var session = EnterAsGuest();
            // Keeps the user's record of the first session only; the second one moves the server's
            // save ahead of it.
            old ??= files.Read("data/user3D.json");
        }

        // With the old record back, this machine is behind the server, as if it had missed a
        // session.
        files.Write("data/user3D.json", old);

        using var stage = new LoginStage(files, network: server);
        // If declining sent the older save to the server, the second attempt would no longer be
        // offered the newer one.
        for (int attempt = 0; attempt < 3; attempt++)
        {
            stage.Request(LoginType.GUEST);
            Assert.Contains("即将加载", stage.Read());
            stage.Tap("btn_left", wait: 1);
            Assert.Contains("较旧的存档", stage.Read());
            stage.Tap("btn_left");
        }
    }

    /// <summary>
    /// The button in the middle closes a plain message, the left one declines the switch. The right
    /// one accepts it, but the save cannot be fetched, so that comes to nothing too.
    /// </summary>
    [Theory]
    [InlineData(Channel.Store4, $"{Saved}, {Lately}", "不足4小时", "btn_center")]
    [InlineData(Channel.Store4, $"{Saved}, {LongAgo}", "该商店账号已被绑定，即将加载1月2日3时4分5秒", "btn_left")]
    [InlineData(Channel.Store4, $"{Saved}, {LongAgo}", "是否切换至该账号", "btn_right")]
    [InlineData(Channel.Store4, $""" "record": "777|12", {LongAgo}""", "目前游戏天数为12", "btn_left")]
    [InlineData(Channel.CORVANE, $"{Saved}, {LongAgo}", "需要绑定微信帐号", "btn_center")]
    [InlineData(Channel.CORVANE, $""" "record": "777|12", {LongAgo}""", "同步存档失败", "btn_center")]
    public void A_switch_of_accounts_that_comes_to_nothing_leaves_the_player_his_own(Channel channel,
        string record, string told, string tap)
    {
        // Doubled braces stand for one in the text, so this joins the two groups of fields into a
        // single JSON object.
        server.Edit("login", $"{{{Elsewhere}, {record}}}");
        using var stage = new LoginStage(files, network: server);
        SysConfig.SysChannel = channel;
        stage.Request(ChannelCommon.GetLoginType(channel));
        Assert.Contains(told, stage.Read());
        stage.Tap(tap, wait: 1);
        Assert.Equal("LoginScene", stage.Scene);
        Assert.False(stage.IsLoading);
        Assert.Equal("", LoginStage.User.userId);
    }

    [Theory]
    [InlineData(LoginType.STORE4, Account)]
    [InlineData(LoginType.WEIXIN, "0|code")]
    public void An_account_brings_its_save_to_another_machine(LoginType type, string answer)
    {
        string account;
        var homeFiles = new MemoryPlayerFiles();
        // The power is changed after the first login, so the game is ended and signed in to once
        // more before the other machine looks for it.
        using (var home = new LoginStage(homeFiles, network: server))
        {
            SignIn(home);
            home.World.Advance(2);
            ProxyCollection.playerProxy.UpdatePower(9);
            account = LoginStage.User.userId;
            Facade.GetInstance().SendInstanceCommand<EndGameCommand>();
            home.World.Advance(1);
            SignIn(home);
        }

        using (var away = new LoginStage(files, network: server))
        {
            SignIn(away);

            // Some channels answer twice.
            RequestManager.Tell("OnLoginResp", answer);
            // Accepts the account's save without waiting, because the loop below does the ticking
            // and has to stop as soon as the game ends.
            away.Tap("btn_right", wait: 0);

            // Nothing runs on in a game that has ended.
            for (int tick = 0; tick < World.TicksPerSecond && !away.World.QuitRequested; tick++)
                away.World.Tick();

            // The save of another machine is taken over by ending the game, so the player is not
            // in the hub at this point.
            Assert.True(away.World.QuitRequested);
            Assert.Equal(account, LoginStage.User.userId);
            Assert.Equal(9, ProxyCollection.playerProxy.Player_DataArchive!.power);
        }

        // The first machine's files have not changed since, and the account has been played
        // elsewhere, so now this one is offered the save.
        using var back = new LoginStage(homeFiles, network: server);
        SignIn(back);
        Assert.Contains("即将加载", back.Read());

        void SignIn(LoginStage stage) => stage.Request(type, answer);
    }

    [Fact]
    public void While_WeChat_is_silent_nothing_saves_the_other_account_here()
    {
        server.Edit("login", $"{{{Elsewhere}, {Saved}, {LongAgo}}}");
        using (var stage = new LoginStage(files, network: server))
        {
            SysConfig.SysChannel = Channel.CORVANE;
            stage.Request(LoginType.CORVANE);
            // Exchanged only after the shop has answered, so that it is the question to WeChat
            // that gets no reply.
            SysConfig.Jc_Help = DispatchProxy.Create<IChannel, Silence>();
            stage.Tap("btn_center", wait: 1);
            // Ticking the agreement writes the user's record in the middle of the switch. The next
            // start must find the tick in it, but not the other account's id.
            stage.Tap("checkbutton");
        }

        using var next = new LoginStage(files, network: server);
        Assert.True(LoginStage.User.checkedUserAgreement);
        Assert.Equal("", LoginStage.User.userId);
    }

    [Fact]
    public void A_save_that_WeChat_has_released_is_not_overwritten_while_the_game_ends()
    {
        using (var home = new LoginStage(new MemoryPlayerFiles(), network: server))
        {
            SignIn(home);
            home.World.Advance(2);
            // A value that only the first machine sets, to tell its record from the new one on the
            // second.
            ProxyCollection.userProxy.data.citys = "上海";
            ProxyCollection.userProxy.Save();
            home.World.Tick();
            Facade.GetInstance().SendInstanceCommand<EndGameCommand>();
            home.World.Advance(1);
            // Signed in again after the change and the end of the game, before the second machine
            // asks for the save.
            SignIn(home);
        }

        using var away = new LoginStage(files, network: server);
        SignIn(away);

        // The channel answers twice, and the player ticks the agreement while WeChat is asked. Both read the user's record anew.
        RequestManager.Tell("OnLoginResp", Account);
        var channel = SysConfig.Jc_Help;
        // Silenced for as long as the agreement is ticked, so that the answer of WeChat can be
        // given by hand afterwards.
        SysConfig.Jc_Help = DispatchProxy.Create<IChannel, Silence>();
        away.Tap("btn_center");
        away.Tap("checkbutton");
        SysConfig.Jc_Help = channel;
        RequestManager.Tell("OnWechatAuthResp", "0|code");
        away.World.Advance(1);
        Assert.True(away.World.QuitRequested);
        // Saving after the end must not put the old record over the one that was loaded; reading
        // it back shows which of them is in the file.
        ProxyCollection.userProxy.Save();
        ProxyCollection.userProxy.Load();
        Assert.Equal("上海", LoginStage.User.citys);

        static void SignIn(LoginStage stage)
        {
            SysConfig.SysChannel = Channel.CORVANE;
            stage.Request(LoginType.CORVANE, Account);
        }
    }

    /// <summary>
    /// In turn: no status at all, a status other than 0, data that is no JSON, an account the
    /// server has no id for, and a server that does not answer.
    /// </summary>
    [Theory]
    [InlineData("refused", "{}", "登录失败(授权失败)")]
    [InlineData("1|refused", "{}", "登录失败,请重新登录")]
    [InlineData("0|nonsense", "{}", "登录失败,请重新登录")]
    [InlineData("""0|{"open_id": "mimi"}""", """{"UID": "0"}""", "登录失败,请重新登录")]
    [InlineData("""0|{"open_id": "mimi"}""", null, "网络")]
    public void A_shops_account_that_cannot_be_had_is_told_of(string answer, string? account, string told)
    {
        server.Edit("login", account);
        using var stage = new LoginStage(files, network: server);
        stage.Request(LoginType.STORE4, answer);
        Assert.Contains(told, stage.Read());
        Assert.Equal("LoginScene", stage.Scene);
        Assert.False(stage.IsLoading);
        // A failed login must leave no half-adopted account behind.
        Assert.Equal("", LoginStage.User.userId);
    }

    [Theory]
    [InlineData("1|{}", true, "Davo3V")]
    [InlineData("0|{}", false, "Davo3V")]
    [InlineData("2|{}", false, "LoginScene")]
    [InlineData("", false, "LoginScene")]
    public void A_shop_that_has_seen_the_papers_lets_the_player_in(string answer, bool isAdult, string scene)
    {
        using var stage = new LoginStage(files, network: server);
        // Nobody has asked for a login here; the shop's message alone has to start it.
        RequestManager.Tell("OnSendCertificationResp", answer);
        stage.World.Advance(0.5);
        // The message must be there exactly when the player stays outside. Statuses 1 and 0 both
        // let him in, and only 1 makes him an adult.
        Assert.Equal(scene == "LoginScene", stage.Read().Contains("实名认证未完成"));
        stage.World.Advance(2.5);
        Assert.Equal(scene, stage.Scene);
        Assert.Equal(scene != "LoginScene", LoginStage.User.isIDValidated);
        Assert.Equal(isAdult, LoginStage.User.isAdult);
    }

    [Fact]
    public void The_first_form_of_the_clover_weeks_takes_the_clovers_of_the_day_before()
    {
        server.Replacements["getitemactivity"] = """{"STE": {"sid": "9", "stime": "100", "etime": "900", "times": "500", "days": "3"}}""";
        using var stage = EnterAsGuest();
        // Four clovers from before the activity, which its beginning has to take away.
        ProxyCollection.bagProxy.AddCount(GoodsBigType.Goods, $"{(int)GoodsType.Clover}", 4, true);
        bool isOver = false;
        ResqusetTool.Instance.RequestTopFood(() => isOver = true);
        stage.World.Advance(0.5);
        var week = ProxyCollection.topActivityProxy.data;
        Assert.True(isOver);
        Assert.Equal(0, ProxyCollection.bagProxy.GetGoodsCount(GoodsType.Clover));
        // The id, the end and the days come from sid, etime and days of the answer.
        Assert.Equal("9", week.serverId);
        Assert.Equal(900, week.endTime);
        Assert.Equal(3, week.days);
    }

    [Theory]
    [InlineData("{}", "登录失败(授权失败)")]
    [InlineData("""{"uid": "many", "openid": "o"}""", "登录失败(授权失败)")]
    [InlineData($"{{{Elsewhere}, {Saved}, {LongAgo}}}", "该微信账号已被绑定")]
    [InlineData("""{"uid": "0", "openid": "o", "nickname": "咪咪"}""", null)]
    public void WeChat_lets_in_only_whom_the_server_knows_of(string account, string? told)
    {
        // Replaces the whole answer instead of changing fields in it, so the page says only what
        // the case gives.
        server.Replacements["uinfo"] = account;
        using var stage = new LoginStage(files, network: server);
        stage.Request(LoginType.WEIXIN, "0|code");
        // The one case that gets in has no message, and for it this line checks nothing.
        Assert.Contains(told ?? "", stage.Read());
        stage.World.Advance(2);
        Assert.Equal(told == null ? "Davo3V" : "LoginScene", stage.Scene);
        Assert.Equal(told == null ? "o" : "", LoginStage.User.login_openid);
    }

    [Fact]
    public void QQ_lets_in_whom_it_describes()
    {
        using var stage = LogInByQQ(Profile);
        // LogInByQQ has already waited a second; the way into the hub takes longer.
        stage.World.Advance(2);
        Assert.Equal("Davo3V", stage.Scene);
        Assert.Equal("阿橘", LoginStage.User.nickname);
        Assert.Equal((int)LoginType.QQ, LoginStage.User.login_type);
    }

    [Theory]
    [InlineData("ERR", "{}", "授权失败")]
    [InlineData(Profile, """{"STE": "ERR"}""", "注册用户失败")]
    public void Whom_QQ_or_the_server_refuses_stays_outside_and_hears_why(string profile, string account, string told)
    {
        // With "ERR" as the profile QQ itself refuses, and the server's answer does not matter. In
        // the second case QQ agrees and the server refuses.
        server.Replacements["qqGameuser"] = account;
        using var stage = LogInByQQ(profile);
        Assert.Contains(told, stage.Read());
        stage.World.Advance(2);
        Assert.Equal("LoginScene", stage.Scene);
    }

    [Fact]
    public void The_save_of_a_QQ_account_is_announced_and_changes_nothing_here_when_it_cannot_be_loaded()
    {
        server.Replacements["qqGameuser"] = $$"""{"STE": "COVER", {{Elsewhere}}, {{Saved}}}""";
        using var stage = LogInByQQ(Profile);
        Assert.Contains("该QQ账号已被绑定，即将加载1月2日3时4分5秒", stage.Read());
        // Time alone must not let the player in: the announcement waits for his answer.
        stage.World.Advance(2);
        Assert.Equal("LoginScene", stage.Scene);
        // Accepted, but the server holds no save for this account, so the login fails and the id
        // is not taken over.
        stage.Tap("btn_right", wait: 1);
        Assert.Contains("同步存档失败", stage.Read());
        Assert.Equal("", LoginStage.User.userId);
    }

    [Fact]
    public void A_QQ_account_that_never_sent_a_save_goes_on_with_the_one_here()
    {
        // A record of zeros stands for an account without a save. Accepting then takes over its
        // id, and the player goes on with the files of this machine.
        server.Replacements["qqGameuser"] = $$"""{"STE": "COVER", {{Elsewhere}}, "record": "0|0"}""";
        using var stage = LogInByQQ(Profile);
        stage.Tap("btn_right", wait: 3);
        Assert.Equal("Davo3V", stage.Scene);
        Assert.Equal("777", LoginStage.User.userId);
    }

    [Theory]
    [InlineData("0|20", "游戏时长还剩20min", false)]
    [InlineData("1|", "当前用户在线时长已达上线", true)]
    [InlineData("1|1", "", true)]
    [InlineData("soon", "", false)]
    public void The_channel_tells_minors_how_long_they_may_play(string answer, string told, bool ends)
    {
        using var stage = new LoginStage(files, network: server);
        RequestManager.Tell("AntiAddictionGlobalCallback", answer);
        stage.World.Advance(1);
        Assert.Contains(told, stage.Read());
        // Only the cases with a message have a button to press. "1|1" ends the game without one,
        // and "soon", which has no status, is ignored.
        if (told.Length > 0)
            stage.Tap("btn_center");

        Assert.Equal(ends, stage.World.QuitRequested);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_goes_wrong_is_written_down_and_five_quick_taps_send_it_in(bool hasAccount)
    {
        using (var first = new LoginStage(files, network: server))
        {
            if (hasAccount)
                first.Request(LoginType.GUEST);

            // Logged while the stage is running, and looked for in the file only after it has
            // ended.
            Engine.Log.Error("The milk boiled over");
        }

        Assert.Contains("The milk boiled over", files.ReadText("log.txt"));

        using var stage = new LoginStage(files, network: server);
        for (int tap = 0; tap < 5; tap++)
        {
            // Checked before each tap, so four taps must not be enough; the fifth sends the log.
            Assert.DoesNotContain("uploaded", stage.Read());
            stage.Tap("btn_userid", wait: 0.2);
        }

        Assert.Contains("uploaded", stage.Read());
    }

    [Fact]
    public void The_news_are_shown_and_the_splash_is_fetched_once()
    {
        using var picture = new SKBitmap(4, 4);
        // Shown for two seconds: the picture must be there after one and gone after two and a
        // half.
        server.Files["corvanecfg"] = """{"durations": "2", "width": 4, "height": 4, "img": "spring.png"}"""u8.ToArray();
        server.Files["spring"] = picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        // The content is JSON inside a JSON string, hence the escaped quotes.
        server.Edit("GongGao", """{"STE": "1", "CONTENT": "{\"titles\": \"开业\", \"contents\": \"全场八折\"}"}""");
        using var stage = new LoginStage(files, network: server);
        Assert.Contains("全场八折", stage.Read());

        SysConfig.SysChannel = Channel.CORVANE;

        for (int time = 0; time < 2; time++)
        {
            Facade.GetInstance().SendCommand("Login", "", "ShowSplashUI");
            stage.World.Advance(1);
            Assert.NotNull(stage.World.Find("splashimg")!.Get<Image>()!.Picture);
            stage.World.Advance(1.5);
            Assert.Null(stage.World.Find("splashimg"));
            // Gone from the server after the first round, so the second can only show a copy kept
            // on this machine.
            server.Files.Remove("spring");
        }
    }

    /// <summary>Starts the game on this machine, and logs in without an account.</summary>
    private LoginStage EnterAsGuest()
    {
        // The caller has to dispose the stage. Whether the hub was reached is not checked here, as
        // some tests expect otherwise or look at something else.
        var stage = new LoginStage(files, network: server);
        stage.Request(LoginType.GUEST);
        stage.World.Advance(2);
        return stage;
    }

    /// <param name="profile">What QQ says of the player after it has given a number.</param>
    private LoginStage LogInByQQ(string profile)
    {
        var stage = new LoginStage(files, network: server);
        // QQ answers in two steps: first the number, with the login, and then the profile, which
        // is told separately. The order matters, since the profile belongs to a login already
        // begun.
        stage.Request(LoginType.QQ, """{"openid": "qq-1"}""");
        RequestManager.Tell("GetQQUserInfo", profile);
        stage.World.Advance(1);
        return stage;
    }

    /// <summary>A channel that answers nothing.</summary>
    public class Silence : DispatchProxy
    {
        /// <summary>
        /// A bool has to be given as false, since null cannot be unboxed to it. Null does for void
        /// and for reference types.
        /// </summary>
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args) =>
            targetMethod!.ReturnType == typeof(bool) ? false : null;
    }
}
