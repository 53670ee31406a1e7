/*
 * Drives the start scene by its buttons and checks logins with WeChat, QQ and shop accounts, then
 * the support upload, scene loading and a test dialog. Start opens the scene, ReachOtherAccounts
 * makes the other login buttons available, Tap presses one and Answer plays the platform's reply
 * to the operation it began. Afterwards the tests read the scene, the words on screen and the
 * stored user id. An id that is still empty means that nobody was logged in.
 */
using ChannelIF;
using Engine;
using KVX;

namespace Game.Tests.Hall;

/// <summary>What the hall's start scene does with other accounts than a guest's, and what lives as long as the game.</summary>
public sealed class LoginScreenTests : HallDoor
{
    private const string Other = "CafeCorner";
    /// <summary>
    /// One text serves as the reply to both QQ operations, the one for the id and the one for the
    /// user's name and picture.
    /// </summary>
    private const string Profile = """{"openid": "Q1", "nickname": "阿橘", "figureurl_qq": "picture"}""";

    /// <summary>
    /// Each row names the button, the operation that replies, the reply and the message expected.
    /// Replies have the form code|text, and "nothing" has no such form. The last row is accepted by
    /// the channel and then refused by the server, whose UID is "0".
    /// </summary>
    [Theory]
    [InlineData("btnWXLogin", "OnWXLoginResp", "nothing", "微信授权失败")]
    [InlineData("btnWXLogin", "OnWXLoginResp", "-2|", "取消登录")]
    [InlineData("btnWXLogin", "OnWXLoginResp", "-4|", "登录失败")]
    [InlineData("btnQQLogin", "GetQQOpenID", "ERR", "授权失败: ERR")]
    [InlineData("btn_start", "OnLoginResp", "nothing", "游戏授权失败")]
    [InlineData("btn_start", "OnLoginResp", "0|{}", "游戏登录失败(授权失败)")]
    public void An_account_that_says_no_leaves_the_player_at_the_door(string button, string operation, string answer, string told)
    {
        Start(channel: "CORVANE");
        ReachOtherAccounts();
        Server.Edit("login", """{"UID": "0"}""");
        Tap(button);
        Answer(operation, answer);
        Assert.Contains(told, Words);
        Tap("btn_confirm", 2);
        Assert.Equal(Door, Scene);
        Assert.False(ShowsLoading);
        Assert.Equal("", Hub.userId);
    }

    [Theory]
    [InlineData("btnWXLogin", 1)]
    [InlineData("btnQQLogin", 2)]
    public void New_players_come_in_with_their_WeChat_or_QQ_account_and_are_known_next_time(string button, int loginType)
    {
        // The second visit must lead to the same id 20001; a player who wasn't recognised would
        // get another account.
        for (int visit = 0; visit < 2; visit++)
        {
            Start();
            ReachOtherAccounts();
            Tap(button);
            // Replies to both kinds of login are sent whichever button was tapped, so the one that
            // nobody waits for must do no harm.
            Answer("OnWXLoginResp", "0|W1");
            Answer("GetQQOpenID", Profile);
            Answer("GetQQUserInfo", Profile);
            World.Advance(4);
            Assert.Equal(House, Scene);
            Assert.False(ShowsLoading);
            Assert.Equal("20001", Hub.userId);
        }

        // Either store may hold the type of login, so the higher of the two is compared.
        Assert.Equal(loginType, Math.Max(Hub.login_type, Records.UserData!.login_type));
    }

    [Fact]
    public void Only_accounts_that_the_channel_reaches_are_offered()
    {
        Start();
        Assert.DoesNotContain("微信登录", Words);
        ReachOtherAccounts();
        Assert.Contains("微信登录", Words);
    }

    [Fact]
    public void On_a_new_machine_the_account_of_a_shop_brings_its_save_along_if_the_player_agrees()
    {
        Start(channel: "CORVANE");
        Tap("btn_start", 4);
        string id = Hub.userId;
        Records.PlayerData!.allIncome = 777;
        Records.SavePlayerData();
        Start(channel: "CORVANE");
        Tap("btn_start", 4);

        // Without these folders the machine knows neither the account nor its save, so the coins
        // can come back only from the server.
        foreach (string folder in (string[])["data", "GameData", "GuideArchive"])
            Files.Delete(folder);

        // The second field of the record is the time of the save: 20200321140500 is read as 21
        // March, 14:05:00, which is the time that the question names.
        Server.Edit("login", $$"""{"UID": "{{id}}", "record": "1|20200321140500|3|4"}""");
        Start(channel: "CORVANE");
        Tap("btn_start", 1);
        Assert.Contains("该游戏账号已被绑定，即将加载3月21日14时5分0秒的游戏存档", Words);
        // Declining must leave no trace of the account, so that the next tap on start asks the
        // same question again.
        Tap("btn_left", 2);
        Assert.Equal(Door, Scene);
        Assert.Equal("", Hub.userId);
        Tap("btn_start", 1);
        Tap("btn_right", 5);
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
        Assert.Equal(id, Records.UserData!.userId);
        Assert.Equal(777, Records.PlayerData!.allIncome);
    }

    [Fact]
    public void A_QQ_account_that_has_a_save_elsewhere_asks_before_it_is_loaded()
    {
        Server.Replacements["qqGameuser"] = """{"STE": "COVER", "UID": "777", "TIME": "1700000000", "record": "777|20200321140500|1|9"}""";
        Start();
        ReachOtherAccounts();

        // Declining expects no message, and the empty text is contained in any words, so that
        // round rests on the scene and the id. Agreeing tries to fetch a save that the server
        // doesn't have, reports the failure and likewise logs nobody in.
        foreach (var (button, told) in ((string, string)[])[("btn_left", ""), ("btn_right", "同步存档失败")])
        {
            Tap("btnQQLogin");
            Answer("GetQQOpenID", Profile);
            Answer("GetQQUserInfo", Profile);
            World.Advance(1);
            Assert.Contains("该QQ账号已被绑定，即将加载3月21日14时5分0秒", Words);
            Tap(button, 2);
            Assert.Contains(told, Words);
            Assert.Equal(Door, Scene);
            Assert.Equal("", Records.UserData!.userId);
        }
    }

    /// <summary>
    /// The record "0|0" carries no time of a save. Agreeing must therefore not end in a failed
    /// fetch but lead into the house under the server's id 777.
    /// </summary>
    [Theory]
    [InlineData("btnWXLogin", "uinfo", """{"uid": "777", "openid": "Q1", "TIME": "1700000000", "record": "0|0"}""")]
    [InlineData("btnQQLogin", "qqGameuser", """{"STE": "COVER", "UID": "777", "TIME": "1700000000", "record": "0|0"}""")]
    public void An_account_that_never_sent_a_save_goes_on_with_the_one_here(string button, string page, string reply)
    {
        Server.Replacements[page] = reply;
        Start();
        ReachOtherAccounts();
        Tap(button);

        if (button == "btnQQLogin")
        {
            Answer("GetQQOpenID", Profile);
            Answer("GetQQUserInfo", Profile);
        }
        else
            Answer("OnWXLoginResp", "0|W1");

        Tap("btn_right", 5);
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
        Assert.Equal("777", Hub.userId);
    }

    [Fact]
    public void The_support_gets_the_save_and_the_log_stays_until_it_has_arrived()
    {
        Start();
        Tap("btn_upload", 1);
        Assert.Contains("存档编号: cc", Words);
        Tap("btn_confirm");
        Tap("btnGuestLogin", 4);
        Files.Write("log.txt", [1, 2]);
        // The upload gets no answer, so the log must stay on disk. It may be deleted only after
        // the second attempt, when the page answers again.
        Server.Edit("savelog", null);
        GameManager.Instance.Run(GameManager.Instance.UploadGameLog());
        World.Advance(1);
        Assert.True(Files.Exists("log.txt"));
        Server.Forget("savelog");
        GameManager.Instance.Run(GameManager.Instance.UploadGameLog());
        World.Advance(1);
        Assert.False(Files.Exists("log.txt"));
    }

    [Fact]
    public void The_current_scene_is_loaded_again_only_by_force_and_the_older_loader_shows_its_progress()
    {
        Start();
        var game = GameManager.Instance;
        game.CurrentSceneName = Other;
        // The loading canvas is replaced by an effect with particles, so an unchanged count of
        // them shows that the refused load did not even put up its canvas.
        game.LoadingCanvasPrefab = "Effects/Steam";
        int steams = World.FindAll<Particles>().Count;
        Assert.Null(game.LoadScene(Other, isShowLoading: true, sync: false, force: false, additive: true));
        Assert.Equal(steams, World.FindAll<Particles>().Count);
        Assert.Equal(Other, game.CurrentSceneName);
        Assert.Equal("LoadingScene", game.OldSceneName);

        // The loading scene goes on to the scene named as current, which was set by hand above and
        // has not been loaded yet.
        World.Scenes.LoadNow(LoadingController.SceneName);
        var bar = World.Find("Bar")!.Get<Slider>()!;
        var text = World.Find("Percent")!.Get<Text>()!;
        // The percentage is empty until the loader first reports, so the loop ticks up to that
        // moment and the 0.1 seconds below count from there.
        while (text.Text.Length == 0)
            World.Tick();

        World.Advance(0.1);
        Assert.Equal(0.7f, bar.Value);
        Assert.Equal("Loading ---- > 70", text.Text);
        World.Advance(1);
        Assert.Equal(Other, Scene);
        Assert.Equal(Other, game.CurrentSceneName);
        // With force the current scene is loaded again, so it becomes its own predecessor in
        // OldSceneName.
        Assert.NotNull(game.LoadScene(Other, isShowLoading: false, sync: false, force: true, additive: false));
        Assert.Equal(Other, game.OldSceneName);

        bool isTold = false;
        GameManager.OnAppQuitEventHandler += () => isTold = true;
        GameManager.Quit();
        Assert.True(isTold);
        Assert.True(World.QuitRequested);
    }

    [Fact]
    public void The_older_loading_dialog_ends_by_itself_and_no_back_key_closes_it()
    {
        Start();
        int ends = 0;
        var dialog = World.Templates.Make("Prefabs/Review/LoadingProgress/LoadingProgressUI", World.Find("UI"))
            .Get<Review.LoadingProgressDialog>()!;
        dialog.OnLoadingEnd(() => ends++);
        World.Advance(1);
        // The back key comes while the dialog is still running: it must neither close it nor call
        // the end, which follows once and by itself.
        Broadcast.Send(Broadcast.Action.Input_Escape);
        Assert.Equal(0, ends);
        Assert.False(dialog.IsDestroyed);
        World.Advance(3);
        Assert.Equal(1, ends);
    }

    [Fact]
    public void With_cheats_on_a_tester_steps_through_what_cats_say()
    {
        Start(isOnline: false);
        // The test button is switched on by hand here, because a tap needs it to be active.
        World.Find("UI")!.Need("btn_test_catinteract").ActiveSelf = true;
        Tap("btn_test_catinteract", 4);
        Tap("btn_next", 4);
        Tap("btn_next", 4);
        Assert.Contains("店长，可以帮我理理毛吗", Words);
        // After stepping on twice and back once, the first answer must end the talk and leave no
        // dialog counted as open.
        Tap("btn_prev", 4);
        Tap("answer0", 1);
        Assert.Equal(Door, Scene);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
    }

    private void Answer(string operation, string text)
    {
        RequestManager.Tell(operation, text);
        // The reply is handled only as the world advances, so a second passes before the test
        // looks at the screen or sends the next one.
        World.Advance(1);
    }

    private void ReachOtherAccounts()
    {
        // The channel is installed first, since the view offers only accounts that it can reach.
        ShopStage.RemoteChannel.Install();
        World.FindAny<BackgroundView>()!.ShowOtherAccounts();
    }
}
