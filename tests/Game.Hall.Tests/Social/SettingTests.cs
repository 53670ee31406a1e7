/*
 * Drives the settings popup in a hall with a local server: sound, gift codes, uploads, logging
 * out, binding accounts and rating. Each test gets its own hall with a guest, opens the popup,
 * taps buttons by name and reads all words on the screen. Binding an account takes two partners:
 * the test plays the platform's side through Answer, and the server replies with what was put into
 * hall.Answers beforehand. The results are then checked in the user record, in the hub's own user
 * data and in the saved files.
 */
using ChannelIF;
using ClientDefine;
using Engine;
using Gallery;
using Review;
using Zodizi;
using static Game.Tests.Hall.HallStage;

namespace Game.Tests.Hall;

public sealed class SettingTests : IDisposable
{
    private const string QQProfile = """{"openid": "Q1", "nickname": "阿橘", "figureurl_qq": ""}""";

    /// <summary>
    /// Created before the hall, as fields are set up in the order they are written, so the log is
    /// captured from the hall's first step on. Dispose goes the other way round.
    /// </summary>
    private readonly LogCapture log = Log.Capture();
    private readonly HallStage hall = new(isOnline: true);

    public SettingTests()
    {
        HallPlayer.Make();
        // The user record and the hub's data each hold an id; they start out equal, and login type
        // 0 with no account makes the player a guest.
        User.userId = ProxyCollection.userProxy.data.userId;
        User.login_type = 0;
        User.login_openid = "";

        // The scene's own buttons lie above all popups.
        hall.World.Find("hud")!.ActiveSelf = false;
    }

    /// <summary>
    /// Looked up at each use, because loading the records again may put another object in place.
    /// </summary>
    private static Store.User User => Records.UserData!;

    private string Words => hall.Player.Read();

    public void Dispose()
    {
        hall.Dispose();
        log.Dispose();
    }

    [Fact]
    public void What_is_set_is_kept_and_shown_the_next_time()
    {
        AudioManager.Instance.SoundVolume = 0.35f;
        var slider = Open().Object.Need<Slider>("upPanel/soundPanel/Slider");
        // The slider runs at ten times the volume: 0.35 stands at 3.5, and 7 is kept as 0.7.
        Assert.Equal(3.5f, slider.Value, 0.001f);
        slider.Value = 7;
        Tap("upPanel/musicPanel/Button", "sexPanel/man", "bottomPanel/idButton", "btn_close");
        Assert.Equal(0.7f, AudioManager.Instance.SoundVolume);
        Assert.False(AudioManager.Instance.MusicOn);
        Assert.Equal(User.userId, hall.World.Platform.Clipboard.Text);
        // Sets the player up again, so that the checks below read what was saved and the popup
        // opens from it.
        HallPlayer.Make();
        Assert.Equal(0.7f, Records.PlayerData!.soundVolume);
        Assert.Equal(0, Records.PlayerData.music);
        Assert.Equal(1, User.sex);
        Assert.True(Open().Object.Need("sexPanel/man/bg/point").Active);
        Tap("producersListButton");
        Assert.Contains("制作组", Words);
    }

    [Theory]
    [InlineData("btn_close", "close")]
    [InlineData("buttonPanel/replayButton", "replay")]
    public void In_a_level_it_closes_with_one_answer(string button, string answer)
    {
        // Both answers go into one list, so Single fails if the popup gives none, gives two, or
        // closes and replays at once.
        List<string> told = [];
        DialogManager.Instance.ShowSettingDialog1().InitDialog(() => told.Add("close"), () => told.Add("replay"));
        hall.World.Advance(1);
        Assert.DoesNotContain("性别", Words);
        Tap(button);
        Assert.Equal(answer, told.Single());
        Assert.Equal(0, BaseDialog.DialogCount);
    }

    [Fact]
    public void It_steps_aside_for_a_gift_code()
    {
        var popup = Open();
        Tap("giftButton");
        var code = hall.World.FindAll<GiftCodeExchangeDialog>().Single();
        // Confirming without a code must leave the code popup open, with the settings only made
        // invisible below it; both still count.
        Tap("btn_confirm");
        Assert.Equal(0f, popup.Object.Get<Group>()!.Alpha);
        Assert.Equal(2, BaseDialog.DialogCount);
        code.Object.GetBelow<InputField>()!.Text = "MAOMAO";
        Tap("btn_confirm");
        // The server's answer needs time. Then the code popup is gone, the settings are visible
        // again and the gift is shown.
        hall.World.Advance(2);
        Assert.Equal(1f, popup.Object.Get<Group>()!.Alpha);
        Assert.True(code.IsDestroyed);
        Assert.Single(hall.World.FindAll<openbox>());
    }

    [Fact]
    public void The_enter_key_redeems_a_gift_code()
    {
        Open();
        Tap("giftButton");
        // The text is sent without a tap on the field, so the field must take the keys as soon as
        // the popup is open.
        hall.World.Input.Add(new InputEvent.Text("MAOMAO"));
        hall.World.Input.Add(new InputEvent.KeyDown(Key.Enter));
        hall.World.Advance(2);
        Assert.Single(hall.World.FindAll<openbox>());
    }

    [Fact]
    public void Who_has_an_account_may_upload_three_times_a_day_and_a_failure_does_not_count()
    {
        User.login_type = 2;
        Open();
        // The failed upload comes first, so the count after it must still be 0 and all three tries
        // of the day remain.
        hall.IsServerDown = true;
        Assert.Contains("网络目前不太稳定", Upload());
        Assert.Equal(0, Records.PlayerData!.upLoadRecordCount);
        hall.IsServerDown = false;
        // Tap looks for a button by name, and this one is only known by its label, so it is given
        // a name first.
        hall.World.FindAll<Text>().Single(text => text.Text == "知道了" && text.Object.Active).Object.Name = "understood";
        Tap("understood");
        // The texts are checked in order, and each check uploads once more: 2, 1 and 0 are left,
        // then the fourth is refused. A day later the count starts again.
        Assert.All(["上传2次", "上传1次", "上传0次", "今日上传存档次数已满"], text => Assert.Contains(text, Upload()));
        hall.Pass(86400);
        Assert.Contains("上传2次", Upload());
    }

    [Theory]
    [InlineData("btn_left", true)]
    [InlineData("btn_right", false)]
    public void Logging_out_forgets_the_save_and_leaves_the_game(string button, bool isGone)
    {
        User.login_type = 1;
        // Writes the file first, so that its absence at the end can only come from logging out.
        Records.SaveUserData();
        Open();
        Tap("userPanel/Button", button);
        Assert.Equal(isGone, hall.World.QuitRequested);
        Assert.Equal(!isGone, hall.World.Platform.Files.Exists("data/user.json"));
    }

    [Fact]
    public void Accounts_that_this_machine_cannot_reach_are_not_offered()
    {
        var popup = Open();
        Assert.DoesNotContain("绑定", Words);
        Assert.DoesNotContain("上传存档", Words);
        ShopStage.RemoteChannel.Install();
        // The popup decides what to offer when it sets the user type, so an open one must do it
        // again once the channel is there.
        popup.SetUserType();
        hall.World.Advance(0.5);
        Assert.Contains("绑定微信", Words);
        Assert.Contains("游客无法上传存档", Upload());
    }

    [Theory]
    [InlineData("""{"STE": "OK", "UID": "77", "TIME": "1700000000"}""", "绑定成功", 2)]
    [InlineData("""{"STE": "NO"}""", "绑定失败", 0)]
    public void Binding_QQ_ends_with_leaving_the_game(string reply, string text, int loginType)
    {
        var channel = ShopStage.RemoteChannel.Install();
        // Put in place before the tap, since the server is asked as soon as the platform's answers
        // are in.
        hall.Answers["qqGameuser"] = reply;
        Open();
        Tap("qqBtn");
        // The platform answers in two steps, first with the account and then with the profile. The
        // server is only right to be judged after both.
        Answer("GetQQOpenID", """{"openid": "Q1"}""");
        Answer("GetQQUserInfo", QQProfile);
        Assert.Contains(text, Words);

        // The next login goes by what the hub knows.
        Assert.Equal(User.userId, ProxyCollection.userProxy.data.userId);
        Assert.Equal(loginType, User.login_type);
        Assert.Equal(loginType > 0, Words.Contains("阿橘") && Words.Contains("账户 ID：77"));
        // Bound or not, the notice has one way out, and the last call to the platform must be the
        // one that quits.
        Confirm();
        Assert.StartsWith("QuitGame", channel.Calls[^1]);
    }

    [Theory]
    [InlineData(true, "账号切换完成", 77, 1)]
    [InlineData(false, "同步存档失败", 40, 0)]
    public void The_owner_of_a_WeChat_account_takes_over_only_if_their_save_comes(bool hasSave, string text, int day, int loginType)
    {
        // With a save, the owner is the user who uploads day 77 below. 30003 never uploaded
        // anything, so fetching that save fails.
        string owner = hasSave ? User.userId : "30003";
        User.login_type = 1;
        Open();
        Records.PlayerData!.day_progress = 77;
        Records.SavePlayerData();
        Upload();
        // From here on the player is a guest with another id at day 40; the save at day 77 exists
        // only on the server.
        User.login_type = 0;
        User.userId = "30002";
        Records.PlayerData.day_progress = 40;
        Records.SavePlayerData();

        ShopStage.RemoteChannel.Install();
        hall.World.FindAny<SettingDialogController1>()!.SetUserType();
        hall.World.Advance(0.5);
        hall.Answers["uinfo"] =
            $$"""{"uid": "{{owner}}", "openid": "W1", "nickname": "阿橘", "day": "77", "TIME": "{{GameRule.Time.current}}"}""";
        Tap("wechatBtn");
        // Only the first bar separates the state from the code. The rest, a|b, must reach the
        // server whole.
        Answer("OnWXLoginResp", "0|a|b");
        Assert.Contains("\"a|b\"", hall.Asked[^1].Data);
        Assert.Contains("目前游戏天数为77", Words);
        Tap("btn_right");
        hall.World.Advance(1);
        Assert.Contains(text, Words);
        // If the save does not come, day, login type and id all stay as they were, so the guest
        // loses nothing.
        Assert.Equal(day, Records.PlayerData.day_progress);
        Assert.Equal(loginType, User.login_type);
        Assert.Equal(hasSave ? owner : "30002", User.userId);
    }

    [Theory]
    [InlineData("wechatBtn", "uinfo", """{"uid": "30002", "openid": "W1", "day": "1", "record": "0|0"}""")]
    [InlineData("qqBtn", "qqGameuser", """{"STE": "COVER", "UID": "30002", "day": "1", "record": "0|0"}""")]
    public void An_account_without_a_save_takes_over_the_one_here(string button, string page, string reply)
    {
        ShopStage.RemoteChannel.Install();
        hall.Answers[page] = reply;
        // The name is set in both places, because the reply brings none and the switch must not
        // wipe it out.
        User.nickname = ProxyCollection.userProxy.data.nickname = "店长";
        ProxyCollection.userProxy.Save();
        Open();
        Records.SaveUserData();
        Records.PlayerData!.day_progress = 40;
        Records.SavePlayerData();
        Tap(button);

        // QQ needs two answers from the platform, WeChat just one; after that both go the same
        // way.
        if (button == "qqBtn")
        {
            Answer("GetQQOpenID", """{"openid": "W1"}""");
            Answer("GetQQUserInfo", """{"openid": "W1"}""");
        }
        else
            Answer("OnWXLoginResp", "0|code");

        Tap("btn_right");
        Assert.Contains("账号切换完成", Words);
        Assert.Equal("30002", User.userId);
        Assert.Equal("30002", ProxyCollection.userProxy.data.userId);
        Assert.Equal("W1", User.login_openid);
        Assert.Equal("店长", User.nickname);
        // The account has no save, so the one here stays at day 40 and only changes its owner, in
        // the user record as in the hub's data.
        Assert.Equal(40, Records.PlayerData.day_progress);
    }

    [Fact]
    public void A_rating_is_the_last_star_tapped_and_closing_without_one_is_counted_twice()
    {
        // Three closings are counted as 2, and the rating that follows does not change that
        // number.
        for (int time = 0; time < 3; time++)
        {
            DialogManager.Instance.ShowRateAppDialog();
            hall.World.Advance(1);
            Tap("close");
        }

        var stars = DialogManager.Instance.ShowRateAppDialog().Object.Need("Star").Children;
        // The stars get names of their own, so that a tap by name hits one of them.
        foreach (var (i, star) in stars.Index())
            star.Name = $"star{i + 1}";

        hall.World.Advance(1);
        // The second tap lowers the rating: two stars are lit and 2 is kept, not 4.
        Tap("star4", "star2");
        Assert.Equal([true, true, false, false, false], stars.Select(star => star.Need("Image").Active));
        Tap("ok");
        Assert.Equal(2, User.rateAppState);
        Assert.Equal(2, Records.PlayerData!.appRateCloseCount);
        Assert.Equal(0, BaseDialog.DialogCount);
    }

    private SettingDialogController1 Open()
    {
        var popup = DialogManager.Instance.ShowSettingDialog1();
        popup.InitDialog();
        hall.World.Advance(1);
        return popup;
    }

    private void Tap(params string[] buttons) => Array.ForEach(buttons, button => hall.Player.Tap(button));

    private void Confirm() => Tap("btn_confirm");

    /// <summary>
    /// Plays the platform's reply to an operation, then gives the game a second to act on it.
    /// </summary>
    private void Answer(string operation, string text)
    {
        RequestManager.Tell(operation, text);
        hall.World.Advance(1);
    }

    /// <summary>
    /// The wait comes before the tap, so the words returned are those on the screen right after it.
    /// </summary>
    private string Upload()
    {
        hall.World.Advance(4);
        Tap("bottomPanel/Button");
        return Words;
    }
}
