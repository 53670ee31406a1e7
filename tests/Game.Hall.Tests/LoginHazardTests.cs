/*
 * Spoils the player's saves or the server's answers and checks that the login still ends in the
 * house, or back at the door where it must, without a loading screen that stays. Play makes a save
 * with a known number of coins and a local backup, Damage rewrites the saves by a regular
 * expression, and Enter logs in. Answers are changed through Server: Replacements swaps a whole
 * answer, Edit alters fields of it or loses it, Silent holds it back and Forget ends an edit.
 * Requests are answered only while the world advances, so tests advance it before they read a
 * result.
 */
using System.Text.RegularExpressions;

namespace Game.Tests.Hall;

/// <summary>Whatever one save holds, and whatever the server says, the player reaches the house and loses nothing else.</summary>
public sealed class LoginHazardTests : HallDoor
{
    /// <summary>
    /// The number is one that a fresh save would not have, so finding it again proves that the old
    /// save survived.
    /// </summary>
    private const int Coins = 4321;
    private const int MatchDay = 40;
    private const string Ranking = "getuserlist";

    // Any status of the account but 0 is a lock, and a number of uploads below the server's brings up a question.
    private const string Number = @"(?<!accountStatus""|record_number""):\d+";

    /// <summary>
    /// These pages belong to the login itself. A failure there may leave the player at the door,
    /// while one of the pages asked afterwards may not.
    /// </summary>
    private static readonly string[] entry = ["tGameuser", "uLoginT", "save"];

    /// <summary>
    /// The first three rows replace the whole text, and the fourth cuts off its last two
    /// characters. The fifth breaks a ten-digit time, so "1772012345" becomes "1772s12345", and the
    /// last puts a null before the first element of a list.
    /// </summary>
    [Theory]
    [InlineData(@"(?s)^.*$", "null")]
    [InlineData(@"(?s)^.*$", "[]")]
    [InlineData(@"(?s)^.*$", "{}")]
    [InlineData(@"(?s)^(.*)..$", "$1")]
    [InlineData(@"""1772\d(\d{5})""", @"""1772s$1""")]
    [InlineData(@"\[\{", "[null,{")]
    public void A_save_that_cannot_be_used_comes_from_its_backup(string pattern, string replacement)
    {
        Play();
        Damage(pattern, replacement);
        Enter();
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
        // Damage has rewritten the files that end in .json, so the coins must come from a copy
        // outside them.
        Assert.Equal(Coins, Records.PlayerData!.allIncome);
    }

    /// <summary>
    /// Here the JSON stays well formed and only its values are senseless: emptied lists, null
    /// objects, wrong texts, numbers that are negative or huge. Nothing is asked of the coins,
    /// since the damage may hit them; the player must merely get in.
    /// </summary>
    [Theory]
    [InlineData(@"\[[^\[\]]*\]", "[]")]
    [InlineData(@"\[[^\[\]]*\]", "null")]
    [InlineData(@":\{[^{}]*\}", ":null")]
    [InlineData(@":""[^""]*""", @":""x""")]
    [InlineData(@":""[^""]*""", @":""""")]
    [InlineData(@":""\d+""", @":""999999999999999999""")]
    [InlineData(Number, ":-1")]
    [InlineData(Number, ":2000000000")]
    public void Nonsense_in_the_saves_locks_nobody_out(string pattern, string replacement)
    {
        Play();
        Damage(pattern, replacement);
        Enter();
        Assert.True(Scene == House, Words);
        Assert.False(ShowsLoading, Words);
    }

    [Theory]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("[null]")]
    [InlineData("""{"TIME": "1e400", "UID": "5", "STE": "OK", "STATE": "OK", "CODE": 1, "datas": [null], "list": [{}]}""")]
    public void Nonsense_from_the_server_keeps_nobody_waiting(string answer)
    {
        // The first login creates the records. They are then set to a match day with its reward
        // state at 1, so the second login also asks for the pages of the match, and Server.Asked
        // lists them for the rounds below.
        Enter();
        Records.PlayerData!.day_progress = MatchDay;
        Records.SavePlayerData();
        Records.ZodiziMatchData!.matchRewardState = 1;
        ClientDefineFunction.Save(Records.ZodiziMatchData);
        Enter();

        // All that follows the login at once, then each step of the way in.
        foreach (string[] pages in entry.Select(page => new[] { page }).Prepend([.. Server.Asked.Except(entry)]).ToArray())
        {
            // Clearing first means that each round garbles its own pages only: first all that
            // follow the login together, then each page of the login alone.
            Server.Replacements.Clear();
            Array.ForEach(pages, page => Server.Replacements[page] = answer);
            Enter(6);
            if (Scene == House)
                continue;

            // Being kept out is acceptable in the rounds with a single page. Even there the
            // message must be confirmable and lead back to the door.
            Assert.True(pages.Length == 1, "What follows the login kept the player out: " + Words);
            Tap("btn_confirm", 1);
            Assert.Equal(Door, Scene);
            Assert.False(ShowsLoading);
        }
    }

    /// <summary>
    /// The orders range from bare or half brackets to known commands with missing, overlong or
    /// wrong arguments. 99999999999 is beyond an int, and the coins must still be 4321 afterwards.
    /// </summary>
    [Theory]
    [InlineData("@")]
    [InlineData("7@]")]
    [InlineData("7@[VAL#][BUY#][NEW]")]
    [InlineData("7@[VAL#data/player.json#allIncome|99999999999|1#allIncome|x|0#bag|1|1#none|1|1]")]
    [InlineData("7@[VAL#data/player.json][VAL#data#a|1|1][VAL##]")]
    [InlineData("7@[BUY#CATS#1|2|3|4|none|1][BUY#GOODS#1][BUY#NONE#1|2|3|4|5|6]")]
    [InlineData("7@[UPGRADE#1]")]
    public void Orders_that_make_no_sense_keep_nobody_out(string orders)
    {
        Play();
        Server.Edit("uLoginT", $$"""{"CODE": "{{orders}}"}""");
        Enter();
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
        Assert.Equal(Coins, Records.PlayerData!.allIncome);
    }

    [Theory]
    [InlineData("")]
    [InlineData("Error")]
    [InlineData("[{")]
    [InlineData("[null]")]
    public void Friends_are_gone_only_when_their_list_can_be_read_and_lacks_them(string list)
    {
        Enter();
        var friend = new ClientDefine.Store.UserFriend { id = "1001" };
        Records.UserFriends!.friends.Add(friend);
        Server.Edit("reqFlistWithInfo", $$"""{"friends_list": "{{list}}"}""");
        // It starts as null, so a callback that is never called fails the comparison below instead
        // of passing as false.
        bool? isUpToDate = null;
        ResqusetTool.Instance.RequestFriends2(isSuccess => isUpToDate = isSuccess);
        World.Advance(1);
        // An empty text counts as a list without friends and "[null]" as one without a usable
        // entry, so the friend is marked as deleted. "Error" and "[{" cannot be read, and the
        // friend stays.
        bool isReadable = list is "" or "[null]";
        Assert.Equal(isReadable, isUpToDate);
        Assert.Equal(isReadable ? 1 : 0, friend.isDeleted);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_bottle_comes_once_though_the_answer_to_who_takes_it_is_lost(bool isStillThere, int bottles)
    {
        const string Gift = "1001,1700000000";
        Enter();
        int before = Bottles();
        // The answer to the taking is lost, so the client cannot know whether the server has
        // handed the gift over, and no bottle may be added yet.
        Server.Edit("revimmany", null);
        ResqusetTool.Instance.ReceivePower(Gift, null);
        World.Advance(1);
        Assert.Equal(before, Bottles());

        Enter();
        // The inbox settles it after the next login. A gift still listed was not taken and brings
        // nothing; one that is gone was taken, and its bottle is added.
        Server.Replacements["flist"] = $$"""{"STE": [{"physicals": "{{(isStillThere ? Gift : "")}}"}]}""";

        // The second look makes sure that a bottle already added for the lost answer isn't added
        // again.
        for (int look = 0; look < 2; look++)
        {
            ResqusetTool.Instance.RequestFriendsMessage(null);
            World.Advance(1);
        }

        Assert.Equal(before + bottles, Bottles());
    }

    [Fact]
    public void A_bottle_comes_though_the_inbox_is_loaded_while_it_is_taken()
    {
        const string Gift = "1001,1700000000";
        Enter();
        int before = Bottles();
        Server.Replacements["flist"] = $$"""{"STE": [{"physicals": "{{Gift}}"}]}""";
        ResqusetTool.Instance.RequestFriendsMessage(null);
        // Both requests go out before the world advances, so the inbox still lists the gift while
        // it is being taken. The bottle must come exactly once.
        ResqusetTool.Instance.ReceivePower(Gift, null);
        World.Advance(1);
        Assert.Equal(before + 1, Bottles());
    }

    [Fact]
    public void An_answer_without_a_ranking_leaves_the_match_its_old_one()
    {
        Enter();
        Records.ZodiziMatchData!.userRankList = [new() { id = "1001" }];
        Server.Edit(Ranking, """{"STE": null}""");
        bool? isRanked = null;
        ResqusetTool.Instance.RequestMatchIssueRank(isSuccess => isRanked = isSuccess);
        World.Advance(1);
        Assert.False(isRanked);
        // The request reports failure, and the entry set above is still there: the old list is not
        // emptied before a new one is known to be usable.
        Assert.Single(Records.ZodiziMatchData.userRankList);
    }

    [Fact]
    public void A_ranking_with_senseless_scores_is_shown_and_keeps_nobody_waiting()
    {
        Enter();
        Server.Edit(Ranking, """{"STE": [{"uid": "1001", "gk1score": "2000000000", "gk2score": "2000000000"}]}""");
        bool? isRanked = null;
        ResqusetTool.Instance.RequestMatchIssueRank(isSuccess => isRanked = isSuccess);
        World.Advance(1);
        Assert.True(isRanked);
        // The two scores add up to 4000000000, more than an int can hold, so the sum must stop at
        // int.MaxValue and not wrap into a negative number.
        Assert.Equal(int.MaxValue, Records.ZodiziMatchData!.userRankList.Single().allScore);
    }

    [Fact]
    public void Whose_save_the_server_cannot_keep_plays_all_the_same()
    {
        Server.Edit("save", """{"STE": "NULL"}""");
        Enter();
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
    }

    [Theory]
    [InlineData("""{"sign": "forged"}""")]
    [InlineData("""{"data_zip": "cut off"}""")]
    [InlineData("""{"data_zip": "", "game_zip": "", "guide_zip": ""}""")]
    [InlineData("""{"data_zip": null, "game_zip": [1]}""")]
    public void A_recovery_that_fails_is_said_to_have_failed_and_leaves_the_save_alone(string archive)
    {
        Play();
        // The server's login answer orders the recovery, and the next edit makes what it then
        // sends unusable: a wrong signature, broken data, empty parts or parts of the wrong type.
        Server.Edit("uLoginT", """{"CODE": "7@[RECOVER#newest]"}""");
        Server.Edit("recover", archive);
        Enter();
        Assert.Contains("同步存档失败", Words);
        // The failure is told before the way goes on, so the message has to be confirmed. The
        // house is then reached with the 4321 coins of the local save.
        Tap("btn_confirm", 3);
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
        Assert.Equal(Coins, Records.PlayerData!.allIncome);
    }

    /// <summary>
    /// The last row edits nothing and shows that the fetch works. A wrong signature is reported as
    /// "NULL", as if the server had refused.
    /// </summary>
    [Theory]
    [InlineData("""{"STE": "NULL"}""", "NULL")]
    [InlineData("""{"STE": "ERR"}""", "ERR")]
    [InlineData("""{"sign": "forged"}""", "NULL")]
    [InlineData("{}", "OK")]
    public void A_save_is_fetched_back_unless_the_server_refuses_or_somebody_else_answers(string edit, string result)
    {
        Enter();
        Records.PlayerData!.allIncome = Coins;
        Records.SavePlayerData();
        SharedAccount.CountOnFrom(Records.UserData!.record_number + 1);
        Assert.False(GameController.Record_Upload(HttpEntity.Regular.Instance.NonceString, null, null));
        World.Advance(1);
        // The uploaded save holds 4321 coins and the local one is now set to 0, so the number read
        // after the fetch tells which of the two is in place.
        Records.PlayerData.allIncome = 0;
        Records.SavePlayerData();
        World.Advance(1);
        Server.Edit("recover", edit);
        string? told = null;
        int coins = 0;
        GameController.Record_Recover(Records.UserData!.userId, "newest", answer =>
        {
            told = answer;
            // Loading within the callback reads the save as it is at the moment of the answer,
            // which must therefore come after the fetched save has been written.
            Records.LoadPlayerData();
            coins = Records.PlayerData!.allIncome;
        });
        World.Advance(2);
        Assert.Equal(result, told);
        Assert.Equal(result == "OK" ? Coins : 0, coins);
    }

    [Fact]
    public void A_server_that_falls_silent_after_the_login_is_waited_for_once()
    {
        Enter();
        Records.PlayerData!.day_progress = MatchDay;
        Records.SavePlayerData();
        Enter();
        // The login's own pages still answer and all others seen so far are silent. If each were
        // waited for in turn, the way in would outlast the 40 given below.
        Server.Silent.UnionWith(Server.Asked.Except(entry));
        Enter(40);
        Assert.Equal(House, Scene);
        Assert.False(ShowsLoading);
    }

    [Fact]
    public void The_house_shows_that_it_waits_for_news_of_help()
    {
        Start();
        Gallery.HouseSamples.House(MatchDay);
        GameRule.Business.CheckDayBegin(1);
        // These three pages never answer here, so the waiting sign must still be up after eight
        // seconds in the house.
        Server.Silent.UnionWith(["helpsuccesslist", "gettimes", "ftimes"]);
        World.Scenes.LoadNow(House);
        World.Advance(8);
        Assert.True(QVFW.UIManager.GetInstance().HasUI(Dialog3D.Define.UIName.Waiting));
    }

    [Fact]
    public void Without_the_ranking_of_a_match_that_is_over_the_player_is_led_back_to_the_login()
    {
        Enter();
        Records.PlayerData!.day_progress = MatchDay;
        Records.SavePlayerData();
        Records.ZodiziMatchData!.matchRewardState = 1;
        ClientDefineFunction.Save(Records.ZodiziMatchData);
        // With the reward state at 1 the login needs the ranking, and its answer is lost. The
        // state must stay 1, so that the next login tries again.
        Server.Edit(Ranking, null);
        Enter();
        Assert.Contains("网络错误", Words);
        Tap("btn_confirm", 3);
        Assert.NotEqual(House, Scene);
        Assert.False(ShowsLoading);
        Assert.Equal(1, Records.ZodiziMatchData!.matchRewardState);
        // Once the ranking can be had again, the same player gets in, and the state moves on from
        // 1.
        Server.Forget(Ranking);
        Enter();
        Assert.Equal(House, Scene);
        Assert.NotEqual(1, Records.ZodiziMatchData!.matchRewardState);
    }

    [Fact]
    public void A_turn_in_one_generation_leaves_the_saves_of_the_other_as_they_were()
    {
        // Both keep the account, its clock and its count of uploads.
        string[] shared = ["data/phone.json", "data/phone3D.json", "data/user.json", "data/user3D.json"];
        Play();
        var hall = Saves();
        PlayHub();
        var both = Saves();
        // Paths of the hall's saves are looked up directly in the later snapshot, so a file that
        // was removed fails the test just as a changed one does.
        Assert.DoesNotContain(hall.Keys.Except(shared), path => both[path] != hall[path]);
        Enter();
        World.Advance(10);
        Records.PlayerData!.allIncome++;
        Records.SavePlayerData();
        Close();
        var after = Saves();
        // Now the other way round: what remains after taking off the shared files and the hall's
        // are the hub's own saves, which the hall's turn must not change.
        Assert.DoesNotContain(both.Keys.Except(shared).Except(hall.Keys), path => after[path] != both[path]);
        PlayHub();
        Enter();
        Assert.Equal(House, Scene);
        Assert.Equal(Coins + 1, Records.PlayerData!.allIncome);

        Dictionary<string, string> Saves() => Files.List("").Where(IsSave).ToDictionary(path => path, path => Files.ReadText(path)!);

        void PlayHub()
        {
            // The hub runs on the same files and the same server as the hall, and is disposed
            // before its effects are compared.
            using var hub = new LoginStage(Files, isOnline: true, Server);
            hub.Enter(wait: 10);
            Assert.Equal("Davo3V", hub.Scene);
        }
    }

    /// <summary>
    /// Bottles are kept in entries with a count each, so the counts are added up, not the entries.
    /// </summary>
    private static int Bottles() => Records.PlayerData!.bag.ownedPowerBottles.Sum(bottle => bottle.count);

    private static bool IsSave(string path) => path.EndsWith(".json", StringComparison.Ordinal);

    private void Play()
    {
        // The first login creates the save that gets the coins, and the second runs with them. The
        // backup is made after that and before closing, so it holds the 4321 coins.
        Enter();
        Records.PlayerData!.allIncome = Coins;
        Records.SavePlayerData();
        Enter();
        Gloabal.RecordTool.Record_Local_Backup();
        Close();
    }

    private void Damage(string pattern, string replacement)
    {
        // The paths are copied to an array first, because the loop writes to the same store that
        // it lists.
        foreach (string path in Files.List("").Where(IsSave).ToArray())
            Files.WriteText(path, Regex.Replace(Files.ReadText(path)!, pattern, replacement));
    }
}
