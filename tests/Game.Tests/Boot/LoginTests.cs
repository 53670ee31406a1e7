/*
 * Plays the start of the game from the login scene into the cafe scene "Davo3V", with simulated
 * files, clocks and servers in place of real ones. A test opens a LoginStage, taps controls and
 * moves the stage's world forward in time, then checks the scene, the text on screen and the
 * player's data. Disposing a stage ends one session, and a new stage on the same files is the next
 * start of the game. Game state is reached through statics such as ProxyCollection and
 * LoginStage.User, so a value must be read while the session it belongs to is the open one.
 */
using System.Net;
using ChannelIF;
using Dialog3D;
using Engine;
using Gloabal;
using LocalServer;
using QVFW;
using Task = System.Threading.Tasks.Task;

namespace Game.Tests.Boot;

public sealed class LoginTests
{
    /// <summary>
    /// xUnit builds a new instance for each case, so each case starts with no saved player. Within
    /// a case the stages share these files, which is what turns the second stage into a returning
    /// player.
    /// </summary>
    private readonly MemoryPlayerFiles files = new();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_player_agrees_and_enters_and_next_time_only_enters(bool isOnline)
    {
        using (var first = new LoginStage(files, isOnline))
        {
            Assert.Equal("LoginScene", first.Scene);
            // Entering before the box is ticked must only bring up the request to agree. The tap
            // that follows and the second Enter then get the player through.
            first.Enter(wait: 0.5);
            Assert.Contains("请勾选同意", first.Read());
            first.Tap(isOnline ? "checkbutton" : "agree");
            first.Enter();
            Assert.Equal("Davo3V", first.Scene);
            // An online login leaves a user id behind, while a new player who starts offline has
            // an empty one.
            Assert.Equal(isOnline, LoginStage.User.userId.Length > 0);
        }

        using var second = new LoginStage(files, isOnline);
        // Read after the second stage has loaded the files but before Enter, so the last assertion
        // shows that logging in again leaves the id as it was. No agreement is tapped this time.
        string known = LoginStage.User.userId;
        second.Enter();
        Assert.Equal("Davo3V", second.Scene);
        Assert.Equal(known, LoginStage.User.userId);
    }

    [Fact]
    public void The_tune_of_the_title_goes_on_in_the_cafe()
    {
        using var stage = new LoginStage(files);
        // Lets the tune get well under way first. Were it started afresh in the cafe, its time
        // would fall below heard and the range check would fail.
        stage.World.Advance(8);
        float heard = Music().Time;
        var tune = Music().Clip!;
        int silentTicks = 0;
        // Hooked up before the scene changes, so ticks during the change are counted too. A tick
        // is silent when no playing source has a clip that sounds like the title's tune, and one
        // such tick is tolerated.
        stage.World.Ticked += () =>
        {
            if (!stage.World.FindAll<SoundSource>().Exists(source => source.IsPlaying && source.Clip!.SoundsLike(tune)))
                silentTicks++;
        };
        stage.AgreeAndEnter();
        Assert.Equal("Davo3V", stage.Scene);
        Assert.InRange(Music().Time, heard, heard + 4);
        Assert.InRange(silentTicks, 0, 1);

        // Looks the source up at each call, so the reading after the change of scene doesn't rest
        // on a source from before it.
        static SoundSource Music() => GlobalAudioManager.Instance.Get<SoundSource>()!;
    }

    [Fact]
    public void A_player_from_the_hall_hears_the_game_as_it_was_set_there_until_the_switches_are_used_here()
    {
        // Written before the first stage opens, because the stage takes its sound settings from
        // the files at login. The value 0.25 is exact as a float, so plain equality works.
        files.WriteText("data/player.json", """{"music":0,"sound":1,"musicVolume":1,"soundVolume":0.25}""");
        using (new LoginStage(files))
        {
            AssertHeard(music: false, sound: true, volume: 0.25f);
            // Only the music switch is changed. The later stage must find it on and still have the
            // volume of 0.25 from the hall.
            ProxyCollection.userProxy.UpdateMusicOn(true);
        }

        using var later = new LoginStage(files);
        AssertHeard(music: true, sound: true, volume: 0.25f);

        static void AssertHeard(bool music, bool sound, float volume)
        {
            Assert.Equal(music, AudioMgr.GetInstance().MusicOn);
            Assert.Equal(sound, AudioMgr.GetInstance().SoundOn);
            Assert.Equal(volume, AudioMgr.GetInstance().SoundVolume);
        }
    }

    [Fact]
    public void Playing_offline_for_once_keeps_the_account()
    {
        using (var online = new LoginStage(files))
        {
            online.AgreeAndEnter();
        }

        // Starts on files that already hold an online account. The id must survive an offline
        // login, unlike that of a new offline player, which is empty.
        using var offline = new LoginStage(files, isOnline: false);
        offline.Enter();
        Assert.Equal("Davo3V", offline.Scene);
        Assert.NotEmpty(LoginStage.User.userId);
    }

    [Fact]
    public void Whose_save_the_server_cannot_keep_plays_all_the_same()
    {
        using var server = new EditedServer();
        // Sets the state in the server's answer to "save" to "NULL". Entering must still reach the
        // cafe, so login may not hang on a successful upload.
        server.Edit("save", """{"STE": "NULL"}""");
        using var stage = new LoginStage(files, network: server);
        stage.AgreeAndEnter();
        Assert.Equal("Davo3V", stage.Scene);
    }

    /// <summary>
    /// The right button takes the server's save at once. Left then right keeps the old save and
    /// plays on, and left twice settles nothing and stays in the login scene.
    /// </summary>
    [Theory]
    [InlineData(true, "btn_right")]
    [InlineData(false, "btn_left", "btn_left")]
    [InlineData(false, "btn_left", "btn_right")]
    public void A_player_with_an_old_save_may_take_the_newer_one_from_the_server_or_keep_it(bool isTaken, params string[] answers)
    {
        PlayOnce("checkbutton");
        // The bytes are kept after the first session and put back after two more, so the server
        // knows a later save than the one on disk.
        byte[] old = files.Read("data/user3D.json")!;
        PlayOnce();
        PlayOnce();
        files.Write("data/user3D.json", old);

        // The pattern looks at the last answer only and would match the first case too, so isTaken
        // has to rule that one out. Just left followed by right gives true.
        bool isKept = answers is [.., "btn_right"] && !isTaken;
        using (var stage = new LoginStage(files))
        {
            int before = LoginStage.User.record_number;
            stage.Enter(wait: 1);
            Assert.Contains("即将加载3月1日", stage.Read());
            foreach (string answer in answers)
                stage.Tap(answer, wait: 2);

            Assert.Equal(isTaken, stage.World.QuitRequested);
            // Both settled answers must lift the record number by more than one above the old
            // save. Without a decision it may rise by one at most.
            Assert.Equal(isTaken || isKept, LoginStage.User.record_number > before + 1);
            Assert.Equal(isTaken || isKept ? "Davo3V" : "LoginScene", stage.Scene);
        }

        using var next = new LoginStage(files);
        next.Enter(wait: 1);
        // The question returns at the next start only if it was left open. After taking or
        // keeping, the two sides agree again.
        Assert.Equal(!isTaken && !isKept, next.Read().Contains("即将加载"));

        // Runs one whole session on the shared files. Disposing the stage on return ends the
        // session before the caller reads or replaces the save.
        void PlayOnce(params string[] taps)
        {
            using var session = new LoginStage(files);
            foreach (string tap in taps)
                session.Tap(tap);

            session.Enter();
        }
    }

    /// <summary>Each of these belongs to one feature of the server.</summary>
    [Theory]
    [InlineData("talks")]
    [InlineData("world-chat")]
    [InlineData("contest")]
    [InlineData("guildmatches")]
    [InlineData("season")]
    [InlineData("activities")]
    [InlineData("orders")]
    [InlineData("scores")]
    [InlineData("questionnaire")]
    [InlineData("LocalServer/match")]
    public void A_feature_of_the_server_whose_file_is_held_keeps_nobody_out_and_comes_back(string file)
    {
        using var log = Log.Capture();
        // Held names the one file the server can't use for now. The server is built on this disk,
        // so the feature behind that file meets the trouble while the others have their files.
        var disk = new FaultyFiles(new MemoryPlayerFiles(), int.MaxValue, isFull: true) { Held = file };
        var clock = new ManualClock();
        using var server = new GameServer(GameContent.Index, disk, clock);
        using var stage = new LoginStage(files, network: server);
        stage.AgreeAndEnter();
        Assert.Equal("Davo3V", stage.Scene);
        Assert.Contains(log.Errors, line => line.Contains("goes on without"));
        // The feature must not have written its file while it was held.
        Assert.False(disk.Exists($"LocalServer/{file}.json"));

        // Frees the file and lets the server's clock run on before the next request. Errors are
        // counted only after that, so the last assertion covers the request alone.
        disk.Held = null;
        clock.Pass(60);
        int errors = log.Errors.Count();
        string? reply = null;
        // Success and failure both write to reply, so an error would show up as its own text
        // instead of "{}". The tick after it is needed for the answer to arrive.
        KVX.HttpUtil.ZadiduZido(HttpManager.URL_ZODIZI_SERVER + "nobody/knows.html", "{}", text => reply = text, error => reply = error);
        stage.World.Tick();
        Assert.Equal("{}", reply);
        Assert.Equal(errors, log.Errors.Count());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_player_with_an_older_save_is_offered_the_newer_one_until_he_has_it(bool hasRoom)
    {
        const int Bought = 60;
        using var server = new GameServer(GameContent.Index, new MemoryPlayerFiles(), new ManualClock());
        var older = new MemoryPlayerFiles();
        long diamonds;
        using (var first = new LoginStage(files, network: server))
        {
            first.AgreeAndEnter();
            ProxyCollection.playerProxy.UpdatePower(7);
            // Read before the order is added, as the base for the last assertion: diamonds + 60 if
            // the newer save could be stored, plain diamonds if not.
            diamonds = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
            var bought = new PayData { goods = [new() { type = GoodsBigType.Money, id = $"{MoneyType.Diamond:D}", num = Bought }] };
            var orders = ProxyCollection.orderProxy;
            orders.AddOrder(new() { id = "7", trade_no = "7", payData = bought, orderState = OrderStatus.RewardOver, isUnsent = true });
            orders.Save();
            // The copy is taken at power 7 with the order still in it. Clearing the orders and
            // raising power to 9 afterwards touches only the first machine, so the order exists in
            // the older save alone.
            files.CopyTo(older);
            orders.data.orders.Clear();
            orders.Save();
            ProxyCollection.playerProxy.UpdatePower(9);
        }

        using (var second = new LoginStage(files, network: server))
        {
            second.Enter();
            Assert.Equal("Davo3V", second.Scene);
        }

        // Leaves the question unanswered. The stage after it must be offered the newer save again,
        // so looking at the offer may not count as a decision.
        using (var undecided = new LoginStage(older, network: server))
            undecided.Enter();

        using (var stage = new LoginStage(older, network: server))
        {
            stage.Enter();
            Assert.Contains("即将加载", stage.Read());
            using var log = Log.Capture();
            // The disk is full only during the tap that stores the fetched save, and it has room
            // again before the stage is disposed. Without room the game must not ask to quit,
            // because the newer save never got to disk.
            older.Failure = hasRoom ? null : PlayerFilesProblem.DiskFull;
            stage.Tap("btn_right");
            older.Failure = null;
            Assert.Equal(hasRoom, stage.World.QuitRequested);
        }

        using var last = new LoginStage(older, network: server);
        last.Enter();
        // After a failed fetch the older save is still there with power 7 and the offer comes up
        // again, which holds the player in the login scene.
        Assert.Equal(hasRoom ? "Davo3V" : "LoginScene", last.Scene);
        Assert.Equal(hasRoom ? 9 : 7, ProxyCollection.playerProxy.Player_DataArchive!.power);

        // What was bought with the older save goes over to the newer one.
        Assert.Equal(hasRoom ? diamonds + Bought : diamonds, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
    }

    [Fact]
    public void A_save_that_was_fetched_and_left_does_not_replace_what_is_played_elsewhere()
    {
        using var server = new GameServer(GameContent.Index, new MemoryPlayerFiles(), new ManualClock());
        var other = new MemoryPlayerFiles();
        // Grows with each call of FetchesSave, so the stages advance by 2, 4, 6 and so on and no
        // two of them log in at the same moment.
        int logins = 0;

        using (var first = new LoginStage(files, network: server))
        {
            first.AgreeAndEnter();
            files.CopyTo(other);
        }

        Assert.False(FetchesSave(files));
        Assert.True(FetchesSave(other));
        // The condition is itself a login that takes the save if one is offered. Either outcome is
        // accepted, but a save that was just taken may not be offered a second time.
        if (FetchesSave(files))
            Assert.False(FetchesSave(files));

        // The other machine fetched a save and left without playing on. The logins on the first
        // machine since then must still count as newer.
        Assert.True(FetchesSave(other));

        // Returns false when no newer save is offered. Otherwise it takes the save and reports
        // whether the game then asks to quit.
        bool FetchesSave(MemoryPlayerFiles machine)
        {
            using var stage = new LoginStage(machine, network: server);

            // The same save, sent again in the same second, would be the same upload.
            stage.World.Advance(2 * ++logins);
            stage.Enter();
            if (!stage.Read().Contains("即将加载"))
                return false;

            stage.Tap("btn_right");
            return stage.World.QuitRequested;
        }
    }

    [Theory]
    [InlineData(PlayerFilesProblem.DiskFull, "磁盘已满")]
    [InlineData(PlayerFilesProblem.ReadOnly, "不能写入")]
    public void Who_cannot_save_is_told_so_until_he_has_read_it(PlayerFilesProblem problem, string told)
    {
        using var log = Log.Capture();
        // Set before the stage is built, because the notice is expected on the first screen,
        // before anything is tapped.
        files.Failure = problem;
        using (var stage = new LoginStage(files, isOnline: false))
        {
            Assert.Contains(told, stage.Read());
            stage.Tap("btn_confirm");
            Assert.DoesNotContain(told, stage.Read());
            stage.AgreeAndEnter();
            Assert.Equal("Davo3V", stage.Scene);
            // The quit dialog must warn that the latest progress isn't stored, since the disk has
            // refused it up to this point.
            KVX.Rule.Base.PopupQuitMessage();
            stage.World.Advance(1);
            Assert.Contains("最近的进度还没有存下来", stage.Read());
            // Focus is lost while the disk still fails, which the game has to endure. The failure
            // is lifted only then, so the stage can close and the next start has nothing to
            // report.
            stage.World.SetFocus(false);
            files.Failure = null;
        }

        using var next = new LoginStage(files);
        Assert.DoesNotContain(told, next.Read());
    }

    [Fact]
    public void The_message_about_saving_goes_once_the_disk_takes_the_saves()
    {
        using var log = Log.Capture();
        using var stage = new LoginStage(files, isOnline: false);
        stage.AgreeAndEnter();

        // The first round refuses the write and expects the message to name the file. The second
        // lets it through, and the message must go away without a tap. The change of gold gives
        // each round something to save.
        foreach (bool isHeld in new[] { true, false })
        {
            files.Failure = isHeld ? PlayerFilesProblem.Other : null;
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 1);
            stage.World.Advance(1);
            Assert.Equal(isHeld, stage.Read().Contains("bag/money.json"));
        }
    }

    [Fact]
    public void Without_its_folder_the_game_ends_once_the_player_has_read_why()
    {
        using var log = Log.Capture();
        using var stage = new LoginStage(files, isOnline: false);
        stage.AgreeAndEnter();

        // The order matters, as both rounds use one stage: with the folder put back the game goes
        // on, while the second round ends it.
        foreach (bool isPutBack in new[] { true, false })
        {
            files.Failure = PlayerFilesProblem.FolderGone;
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 1);
            stage.World.Advance(1);

            // Whoever presses Enter through a speech hasn't read it.
            stage.World.Input.Add(new InputEvent.KeyDown(Key.Enter));
            stage.World.Advance(1);
            Assert.Contains("存档文件夹不见了", stage.Read());
            if (isPutBack)
                files.Failure = null;

            // Confirming makes the game look for the folder again. If it is back play continues,
            // otherwise the game asks to quit.
            stage.Tap("btn_confirm");
            Assert.Equal(!isPutBack, stage.World.QuitRequested);
        }
    }

    [Theory]
    [InlineData(LoginType.GUEST, "注册新游戏失败，请检查您的网络")]
    [InlineData(LoginType.WEIXIN, "取消登录")]
    [InlineData(LoginType.QQ, "授权失败: ERR")]
    public void A_login_that_fails_says_why_and_leaves_the_player_where_he_was(LoginType type, string told)
    {
        using var stage = new LoginStage(files, network: new BrokenServer());
        // Each login type meets the same broken server but has its own text for the failure. The
        // loading display must be gone as well, or the player couldn't try again.
        stage.Request(type);
        Assert.Contains(told, stage.Read());
        Assert.Equal("LoginScene", stage.Scene);
        Assert.False(stage.IsLoading);
    }

    [Fact]
    public void A_channel_with_accounts_of_its_own_lets_players_in_offline()
    {
        using var stage = new LoginStage(files, isOnline: false);
        SysConfig.SysChannel = ChannelIF.Channel.CORVANE;
        // The login type is derived from the channel, so the channel has to be set first. Nothing
        // is ticked here, and the player still gets in offline.
        stage.Request(ChannelCommon.GetLoginType(SysConfig.SysChannel));
        stage.World.Advance(2);
        Assert.Equal("Davo3V", stage.Scene);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_age_notice_says_whether_players_are_asked_for_their_papers(bool guardsMinors)
    {
        using var stage = new LoginStage(files);
        SysConfig.AntiAddictionOn = guardsMinors;
        stage.Tap("age");
        Assert.Contains("适用于年满12周岁", stage.Read());
        // The age limit is shown in both cases. The sentence that no papers are needed appears
        // only while AntiAddictionOn is false.
        Assert.Equal(!guardsMinors, stage.Read().Contains("这里不需要实名认证"));
    }

    [Fact]
    public void Where_the_law_wants_it_players_show_well_formed_papers()
    {
        using var stage = new LoginStage(files);
        SysConfig.AntiAddictionOn = true;
        stage.Tap("checkbutton");
        stage.Enter(wait: 2);
        Type("Name/InputField", "王小米");
        // The right last character for these 17 digits is X, so Y has to be turned down. The name
        // stays in its field, and only the number is typed again.
        Type("ID/InputField", "11010519491231002Y");
        stage.Tap("btn_ok", wait: 3);
        Assert.Equal("LoginScene", stage.Scene);
        Type("ID/InputField", "11010519491231002X");
        stage.Tap("btn_ok", wait: 3);
        Assert.Equal("Davo3V", stage.Scene);

        void Type(string field, string text) => stage.World.Find("Content/" + field)!.Get<InputField>()!.Text = text;
    }

    [Fact]
    public void The_server_too_can_look_at_the_papers_until_it_has_had_enough()
    {
        using var stage = new LoginStage(files);
        var command = new LoginScene.CertificationCommand();
        command.ShowCertificationUIForm();

        // The notice must be missing before each of the six attempts and present after the last,
        // so five failures are still allowed and the sixth is one too many.
        for (int attempt = 0; attempt < 6; attempt++)
        {
            Assert.DoesNotContain("认证失败次数过多", stage.Read());
            command.NetVerify("王小米", "11010519491231002Y");
            stage.World.Advance(1);
        }

        Assert.Contains("认证失败次数过多", stage.Read());
        Assert.Equal("LoginScene", stage.Scene);
        Assert.False(LoginStage.User.isIDValidated);

        // The same command object goes on with a fresh player. The failures counted before must
        // not stop a correct number from letting this one in.
        using var next = new LoginStage(new MemoryPlayerFiles());
        command.ShowCertificationUIForm();
        command.NetVerify("王小米", "11010519491231002X");
        next.World.Advance(3);
        Assert.Equal("Davo3V", next.Scene);
        Assert.True(LoginStage.User.isIDValidated);
    }

    [Fact]
    public void Buying_delivers_without_money()
    {
        using var stage = new LoginStage(files);
        stage.AgreeAndEnter();
        stage.OpenDialog();
        var results = new List<object?>();
        // Registered before the purchase starts so that the result isn't missed. Comparing the
        // whole list also rules out a second result for the same order.
        Facade.GetInstance().RegisterMediator(new Listener("Payment_RMB_Result", results));
        var order = new OrderTradeData { price = 6, productID = 1, productName = "一盒小鱼干", payData = new() };
        Facade.GetInstance().SendInstanceCommand<RealPayCommand>(RealPayCommand.StartPurchaseType, order);
        stage.World.Advance(0.5);
        Assert.Equal([Dialog3D.PaymentResult.Success], results);
    }

    [Fact]
    public void Wallets_are_reached_and_count_as_cancelled_on_a_desktop()
    {
        using var stage = new LoginStage(files);
        var reasons = new List<string?>();
        Facade.GetInstance().RegisterMediator(new Listener("Payment_RMB_Result", [], reasons));
        var order = new OrderTradeData { id = "1", trade_no = "T1", noncestr = "N" };
        var command = new RealPayCommand();
        // The wallets are called one after the other with time between, so the two replies arrive
        // in a known order. The texts come in the notification's type, and the bodies go to a list
        // nobody reads.
        command.StartWeixinPay(order);
        stage.World.Advance(0.5);
        command.StartAlipay(order);
        stage.World.Advance(0.5);
        Assert.Equal(
            ["""{"STE":"6001" , "MSG":"WechatPay user canceled"}""", """{"STE":"6001" , "MSG":"AliPay user canceled"}"""], reasons);
    }

    [Fact]
    public void What_was_paid_when_the_game_was_cut_off_comes_with_the_next_login()
    {
        long fishBefore;
        using (var stage = new LoginStage(files))
        {
            stage.AgreeAndEnter();
            fishBefore = ProxyCollection.bagProxy.GetMoney(MoneyType.SmallDriedFish);
            var fish = new Dialog3D.BigRewardOutput { type = GoodsBigType.Money, id = "2", num = 70 };
            var order = new OrderTradeData { price = 6, productID = 1, productName = "一盒小鱼干", payData = new() { goods = [fish] } };
            Facade.GetInstance().SendInstanceCommand<RealPayCommand>(RealPayCommand.StartPurchaseType, order);
            stage.World.Advance(1);
            // The order is paid, but its 70 fish aren't in the bag when the session ends. The next
            // login has to hand them over.
            Assert.Equal(fishBefore, ProxyCollection.bagProxy.GetMoney(MoneyType.SmallDriedFish));
        }

        // Two logins in a row: the first delivers the fish, the second must find the order
        // settled. Delivering twice would show as fishBefore + 140.
        foreach (int _ in (int[])[1, 2])
        {
            using var next = new LoginStage(files);
            next.Enter();
            Assert.Equal(fishBefore + 70, ProxyCollection.bagProxy.GetMoney(MoneyType.SmallDriedFish));
        }
    }

    [Theory]
    [InlineData(1, AdvertResult.Skipped)]
    [InlineData(6, AdvertResult.Seen)]
    public void An_advert_counts_when_it_was_seen_to_its_end(double seconds, AdvertResult expected)
    {
        using var stage = new LoginStage(files);
        stage.OpenDialog();
        AdvertResult? result = null;
        RequestManager.Find<AdvertiseIF>()!.ShowVideoADRequest(told => result = told);
        stage.World.Advance(seconds);
        // The callback waits for the close button even when the advert has run out. What counts is
        // the time before the tap: 1 second is a skip, 6 seconds reach the end.
        Assert.Null(result);
        stage.Tap("Card/btn_close");
        Assert.Equal(expected, result);
    }

    [Fact]
    public void The_dark_closes_over_the_screen_and_opens_again()
    {
        using var stage = new LoginStage(files);
        Facade.GetInstance().SendInstanceCommand<ShowLoadingDarkCommand>("ShowLoadingDark",
            new LoadingScene.LoadingDarkData(0.8f, 0.8f, 0.8f, 1));
        // Samples the fade at 1.9, 3.3 and 3.5 seconds: fully dark, clear again but still in the
        // scene, and finally removed.
        stage.World.Advance(1.9);
        Assert.Equal(1, stage.World.Find("interlude/Dark")!.Get<Group>()!.Alpha);
        stage.World.Advance(1.4);
        Assert.Equal(0, stage.World.Find("interlude/Dark")!.Get<Group>()!.Alpha);
        stage.World.Advance(0.2);
        Assert.Null(stage.World.Find("interlude"));
    }

    /// <summary>
    /// Collects what a notification brings into lists owned by the test. Both lists grow together,
    /// so entries at the same index belong to one notification.
    /// </summary>
    private sealed class Listener(string name, List<object?> heard, List<string?>? types = null) : Mediator("listener")
    {
        public override IList<string> ListNotificationInterests() => [name];

        public override void HandleNotification(INotification notification)
        {
            heard.Add(notification.Body);
            types?.Add(notification.Type);
        }
    }

    /// <summary>
    /// Answers each request at once with status 500 and an empty body, so login failures can be
    /// tested without a network.
    /// </summary>
    private sealed class BrokenServer : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) =>
            Task.FromResult(new HttpResponseMessage(HttpStatusCode.InternalServerError) { Content = new StringContent("") });
    }
}
