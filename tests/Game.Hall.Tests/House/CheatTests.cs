/*
 * Drives the cheat and save-exchange panels of the house, partly through their buttons and partly
 * by sending the messages behind them to MainViewMediator. Tests begin with EnterHouse, which sets
 * the developer switch before logging in. Type then fills in a field as a player would, while
 * Exchange sends a save order and returns the text of the toast that follows. Results are read
 * from the shared Records, from the files of the machine and from the screen.
 */
using Engine;
using QVFW;
using ZodiziHouseScene;

namespace Game.Tests.Hall;

/// <summary>The developers' panels in the house.</summary>
public sealed class CheatTests : HallDoor
{
    private static ClientDefine.Store.Player Player => Records.PlayerData!;

    [Fact]
    public void Without_the_switch_nobody_finds_the_panels()
    {
        EnterHouse(isDeveloper: false);
        Assert.All(["btn_cheat", "btn_userCache"], button => Assert.False(World.Find("Canvas/UI/ButtonGroup/" + button)!.ActiveSelf));
    }

    [Fact]
    public void What_is_typed_changes_the_game_and_closes_the_panel()
    {
        EnterHouse();
        // One typed day has to reach the player, the shown progress, the user record and both
        // cached day plans, since all of them name the current day.
        Type("btn_cheat", "Game_Level_Custom", "12", "btn_level");
        Assert.Equal(12, Player.day_progress);
        Assert.Equal(12, Player.day_progress_display);
        Assert.Equal(12, Records.UserData!.day_progress);
        Assert.Equal(12, Records.GameCache!.DayVisit!.gameDay);
        Assert.Equal(12, Records.GameCache.DayResult!.day);
        Assert.False(World.Find("Canvas/Cheat_UI")!.ActiveSelf);

        // A typed 3 is held as -3, and a failure counted afterwards must not move it. Typing -1
        // lifts the hold again.
        Type("btn_cheat", "Failure_Times", "3", "btn_failure");
        GameRule.Business.CalculateFailureTimes(failed: true);
        Assert.True(Records.GameCache.Cheat!.fixedFailureTimes);
        Assert.Equal(-3, GameRule.Business.GetFailureTimes());
        Type("btn_cheat", "Failure_Times", "-1", "btn_failure");
        Assert.False(Records.GameCache.Cheat.fixedFailureTimes);

        // The yard's time is moved by setting its last tick back: after 60 is typed, tickTime is
        // 60 lower than the value noted here.
        int time = Records.PlayerCatData!.tickTime.Value;
        Type("btn_cheat", "Yard_Time", "60", "btn_yard_time");
        Type("btn_cheat", "Game_Switch", "1", "btn_switch");
        Assert.Equal(time - 60, Records.PlayerCatData.tickTime.Value);
        Assert.True(GameController.Instance.ShowGameWinInformation);

        // What is no number, or makes no sense, changes nothing.
        int[] panelMessages =
        [
            MainViewMediator.MSG_KEY_CHEAT_Role_Must_Come, MainViewMediator.MSG_KEY_CHEAT_Game_Level_Custom,
            MainViewMediator.MSG_KEY_CHEAT_Yard_Time, MainViewMediator.MSG_KEY_CHEAT_Failure_Times,
            MainViewMediator.MSG_KEY_CHEAT_Game_Switch, MainViewMediator.MSG_KEY_CACHE_DOWNLOAD, MainViewMediator.MSG_KEY_CACHE_UPLOAD,
            MainViewMediator.MSG_KEY_CACHE_DOWNLOAD_DIRECT, MainViewMediator.MSG_KEY_CACHE_UPLOAD_DIRECT,
        ];
        // Nine messages are sent three ways: without text, with empty text and with a word that is
        // no number. The message for guests takes a list of names, so it gets the empty text twice
        // instead of the word.
        foreach (int what in panelMessages)
        {
            MainViewMediator.Send(what);
            MainViewMediator.Send(what, "");
            MainViewMediator.Send(what, what == MainViewMediator.MSG_KEY_CHEAT_Role_Must_Come ? "" : "none");
        }

        Assert.Equal(12, Player.day_progress);
        Assert.Equal(time - 60, Records.PlayerCatData.tickTime.Value);
        Assert.True(GameController.Instance.ShowGameWinInformation);
    }

    [Fact]
    public void Guests_who_are_called_for_come_first_that_day_and_the_panel_waits_for_more()
    {
        EnterHouse();
        MainViewMediator.Send(MainViewMediator.MSG_KEY_CHEAT_Game_Level_Custom, "12");
        // The blank entry, the unknown name and the second D08 must fall away. That leaves D08 at
        // index 0 and A05 at index 2, with the order at index 2 belonging to A05 as well.
        Type("btn_cheat", "Role_Must_Come", "D08, ,nobody, A05,D08", "btn_role");
        var planned = Records.GameCache!.DayVisit!;
        Assert.Equal("D08", planned.customers[0].role!.id);
        Assert.Equal("A05", planned.customers[2].role!.id);
        Assert.Equal("A05", planned.orders[2]!.customerID);
        Assert.Distinct(planned.customers.Select(guest => guest.role!.id));
        // Unlike the entry of a day, a list of guests leaves the panel open.
        Assert.True(World.Find("Canvas/Cheat_UI")!.ActiveSelf);
    }

    /// <summary>
    /// Two unfinished games are stored, day 12 of the normal levels and day 3 of the unlocking
    /// ones, and the unlocking one was started last. The jump must clear the normal one, although
    /// it is not the latest kind played, and leave the other at 3.
    /// </summary>
    [Fact]
    public void A_jump_to_a_day_drops_the_unfinished_one_whatever_was_played_last()
    {
        EnterHouse();
        LevelFiles.Write(LevelFiles.ArchiveOf(GameTypeEnum.NormalLevel), new GameScene.GameArchiving { day = 12 });
        GameController.Instance.StartPlayGame(GameTypeEnum.UnlockZodiziLevel, 3, matchTime: -1);
        LevelFiles.Write(LevelFiles.ArchiveOf(GameTypeEnum.UnlockZodiziLevel), new GameScene.GameArchiving { day = 3 });
        World.FindAny<MainView>()!.ShowBusinessContinue(true);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_CHEAT_Game_Level_Custom, "12");
        Assert.Equal(0, GameController.GetArchivingLevel(GameTypeEnum.NormalLevel));
        Assert.Equal(3, GameController.GetArchivingLevel(GameTypeEnum.UnlockZodiziLevel));
        Assert.False(World.Find("Canvas/UI/Frame_Function/btn_business/btn_name_continue")!.ActiveSelf);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_save_goes_to_the_server_and_comes_back_beside_the_one_here(bool isEncrypted)
    {
        // The switch is static and outlives this test, so its value is kept here and put back in
        // the finally block even when an assertion fails.
        bool wasOn = SysConfig.EnableEncrypt;
        try
        {
            EnterHouse();
            SysConfig.EnableEncrypt = isEncrypted;
            string me = Records.UserData!.userId;
            Player.allIncome = 777;
            Records.SavePlayerData();
            Assert.Equal("加密上传成功", Exchange(MainViewMediator.MSG_KEY_CACHE_UPLOAD, me + "|mine"));
            // The running game now differs from the save that was sent. From here on 777 marks the
            // sent copy and 5 the live player, so a download that overwrote the live one would
            // show.
            Player.allIncome = 5;
            Records.SavePlayerData();

            Assert.Equal("解密下载成功", Exchange(MainViewMediator.MSG_KEY_CACHE_DOWNLOAD, me + "|mine"));
            Assert.Contains("\"allIncome\":777", Files.ReadText("data2/player.json"));
            Assert.Equal("下载成功", Exchange(MainViewMediator.MSG_KEY_CACHE_DOWNLOAD_DIRECT, me + "|mine"));
            // The direct download puts its result in data4 in a form where the field name can't be
            // read, whereas the other download leaves readable text in data2.
            Assert.DoesNotContain("allIncome", Files.ReadText("data4/player.json"));
            Assert.StartsWith("上传成功=>", Exchange(MainViewMediator.MSG_KEY_CACHE_UPLOAD_DIRECT, "4321|copy"));
            Assert.Equal("解密下载成功", Exchange(MainViewMediator.MSG_KEY_CACHE_DOWNLOAD, "4321|copy"));
            Assert.Contains("\"allIncome\":777", Files.ReadText("data2/player.json"));
            // After all these downloads the live player still has 5 and the same account: what
            // comes back is stored beside the game and not loaded into it.
            Assert.Equal(5, Player.allIncome);
            Assert.Equal(me, Records.UserData.userId);

            // An answer with a wrong sign must be reported as a failed download, and the copy
            // fetched earlier must still be there.
            Server.Edit("recover", """{"sign": "forged"}""");
            Assert.Equal("下载失败", Exchange(MainViewMediator.MSG_KEY_CACHE_DOWNLOAD_DIRECT, me + "|mine"));
            Assert.Contains("\"allIncome\":777", Files.ReadText("data2/player.json"));
            Server.Edit("save", null);
            Assert.Equal("加密上传失败", Exchange(MainViewMediator.MSG_KEY_CACHE_UPLOAD, me + "|mine"));
        }
        finally
        {
            SysConfig.EnableEncrypt = wasOn;
        }
    }

    /// <summary>
    /// The guest sends the save under another account's number. The user record that comes back has
    /// to carry 4321, so the number is changed in what is sent.
    /// </summary>
    [Fact]
    public void A_save_that_is_sent_to_an_account_names_that_account()
    {
        EnterHouse();
        Assert.Equal("加密上传成功", Exchange(MainViewMediator.MSG_KEY_CACHE_UPLOAD, "4321|theirs"));
        Assert.Equal("解密下载成功", Exchange(MainViewMediator.MSG_KEY_CACHE_DOWNLOAD, "4321|theirs"));
        Assert.Contains("\"userId\":\"4321\"", Files.ReadText("data2/user.json"));
    }

    [Fact]
    public void A_save_that_was_sent_is_not_offered_in_place_of_what_was_played_later()
    {
        EnterHouse();
        Assert.Equal("加密上传成功", Exchange(MainViewMediator.MSG_KEY_CACHE_UPLOAD, Records.UserData!.userId + "|mine"));
        // This income is earned after the upload, so only the machine's own save has it. Entering
        // again with the same files and server must keep 777 and not fall back to the older save
        // on the server.
        Player.allIncome = 777;
        Records.SavePlayerData();
        Enter();
        Assert.Equal(House, Scene);
        Assert.Equal(777, Player.allIncome);
    }

    [Fact]
    public void A_save_that_the_server_does_not_keep_is_not_reported_as_sent()
    {
        EnterHouse();
        string me = Records.UserData!.userId;
        // The upload to account 0 must fail, and the player's own number must be unchanged
        // afterwards, although the save is sent under another one.
        Assert.Equal("加密上传失败", Exchange(MainViewMediator.MSG_KEY_CACHE_UPLOAD, "0|nobody"));
        Assert.Equal(me, Records.UserData.userId);
        // Here the page does answer, but the answer does not confirm the save, so it must be shown
        // as a failure too.
        Server.Edit("save", """{"STE": "NULL"}""");
        Assert.Equal("加密上传失败", Exchange(MainViewMediator.MSG_KEY_CACHE_UPLOAD, me + "|mine"));
    }

    /// <summary>
    /// Start builds a new world, so the developer switch is set after it and before the login that
    /// leads to the house. The taps that follow skip the story, pick a figure and confirm it.
    /// </summary>
    private void EnterHouse(bool isDeveloper = true)
    {
        Start();
        SysConfig.CheatOn = isDeveloper;
        Tap("btnGuestLogin", 4);
        Tap("btn_skip", 1);
        Tap("leftBtn");
        Tap("btn_ok", 3);
    }

    /// <summary>
    /// Taps the button that opens the panel, then focuses the field before changing its text, as
    /// typing would, and presses the button that sends it.
    /// </summary>
    private void Type(string panel, string field, string text, string button)
    {
        Tap(panel);
        var typed = World.Find(field)!.Get<InputField>()!;
        typed.Focus();
        typed.Text = text;
        Tap(button);
    }

    /// <summary>
    /// Takes the save as an account and a name with a bar between them, such as "4321|copy", and
    /// returns the words of the toast.
    /// </summary>
    private string Exchange(int what, string save)
    {
        // The wait beforehand keeps the toast of an earlier exchange apart from this one, since
        // both are read from the same place.
        World.Advance(3);
        MainViewMediator.Send(what, save);
        World.Advance(0.5);
        return World.Find("Canvas/UI/ResultToast/Text")!.Get<Text>()!.Text;
    }
}
