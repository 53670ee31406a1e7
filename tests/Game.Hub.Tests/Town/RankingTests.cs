/*
 * Checks the town's rankings and player cards on a staged hub: a test opens a dialog by name, taps
 * what is seen and reads the texts of the scene objects. Rows, answers about a player and the wish
 * to close go in as notifications through the Facade. The rules for sorting, coding names and
 * shortening texts are called directly. Where a stage is needed it is made first, because the
 * proxies and notifications used afterwards belong to the running game, and `using` ends it with
 * the test.
 */
using Dialog3D;
using Engine;

namespace Game.Tests.Hub;

public sealed class RankingTests
{
    [Fact]
    public void The_leaderboard_shows_the_town_and_leads_to_a_neighbours_card()
    {
        using var hub = new HubStage(shopLevel: 10, online: true);
        hub.Open("RankListDialog");
        hub.TapSeen("Toggle/rich");
        Assert.Equal($"{KVX.Rule.Calculate.GetHistoryMoney()}", hub.Find("mySelf").Need<Text>("score").Text);
        hub.TapSeen("Toggle/design");
        // Shop level 10 is too low for the design tab, so the words of its lock must show instead
        // of a list.
        Assert.Contains("级后方可解锁", hub.Words);
        hub.TapAt(hub.Find("RankListDialog(Clone)").Need("UI/ScrollView").FindDeep("BtnMore")!);
        Assert.NotEqual(ServerTexts.Waiting, hub.Find("guildname").Get<Text>()!.Text);
        Assert.True(hub.Find("cat3").Active);
        // A single notification must leave no dialog open, neither the list nor the card above it.
        Facade.GetInstance().SendNotification("Rank_CloseUI");
        hub.World.Advance(1);
        Assert.Empty(hub.Dialogs);
    }

    [Fact]
    public void A_member_wears_the_crown_though_the_server_doesnt_know_of_the_card()
    {
        using var hub = new HubStage(online: true);
        var user = ProxyCollection.userProxy.data;
        user.ownedVipCard_life = true;
        hub.Open("RankListDialog");
        // The row has the player's own uid but "0" in bfen4, so the crown must come from the flag
        // set above.
        List<RankItem> rows = [new() { uid = user.userId, rankNum = "1", bfen4 = "0" }];
        Facade.GetInstance().SendNotification(Define.Notify.Rank_SetScrollView, rows, $"{RankTab.Shop}");
        hub.World.Advance(0.5);
        Assert.True(hub.Find("mySelf").Need("player/vip").Active);
        hub.TapAt(hub.Find("RankListDialog(Clone)").Need("UI/ScrollView").FindDeep("BtnMore")!);
        Assert.True(hub.Find("RankPlayerDialog(Clone)").Need("UI/Player/vip1").Active);
    }

    /// <summary>
    /// The others score 3.1, or 3 where the player does too. With 40 others, 2 goes to the end as
    /// 41 and 3.52 to the top. Among 100 the list may not grow: an equal 3 takes place 100, a 2
    /// stays out. An empty list stays empty.
    /// </summary>
    [Theory]
    [InlineData(40, "2", 41, "41")]
    [InlineData(40, "3.52", 41, "1")]
    [InlineData(100, "3", 100, "100")]
    [InlineData(100, "2", 100, null)]
    [InlineData(0, "3", 0, null)]
    public void An_unlisted_player_is_sorted_in_while_there_is_room(int others, string own, int rows, string? place)
    {
        using var player = new PlayerStage();
        ContestStanding.Current.GetDesignerScore = () => RankItem.ValueOf(own);
        List<RankItem> list =
            [.. Enumerable.Range(1, others).Select(id => new RankItem { uid = $"n{id}", score = own == "3" ? "3" : "3.1" })];
        RankListProxy.ReSortList(list, RankTab.Design);
        Assert.Equal(rows, list.Count);
        // The made rows have uids that begin with n, so any other row is the player's; without one
        // the place is null.
        Assert.Equal(place, list.Find(row => !row.uid.StartsWith('n'))?.rankNum);
    }

    [Theory]
    [InlineData("Lily")]
    [InlineData("Stan")]
    [InlineData("Anna")]
    [InlineData("CatCafe1")]
    [InlineData("团子店长")]
    [InlineData("a|b <b>")]
    public void A_name_stays_the_same_on_its_way(string name)
    {
        string sent = RankItem.Coded(name);
        Assert.Equal(name, RankItem.Readable(sent));
    }

    [Fact]
    public void A_name_that_is_no_coded_text_is_shown_as_it_came()
    {
        string coded = Common.Radozu64Encode("团子")!;
        // Coding twice must change nothing, or a name that is already coded would come out
        // unreadable.
        Assert.Equal(coded, RankItem.Coded(coded));
        Assert.Equal("Anna", RankItem.Readable("Anna"));
    }

    [Fact]
    public void A_card_skips_entries_that_it_cannot_read()
    {
        using var hub = new HubStage();
        // Only "2,2" and "2,9" can be read. The second number becomes lv, and the higher one comes
        // first although it was listed last.
        Assert.Equal([9, 2], RankPlayerUIMediator.Get4MaxQulityCat("2,2|x|99999,5|2,9|,|").Select(cat => cat.lv));
        // The direction mark and the line break go. Five letters and the ellipsis fill the limit
        // of 6, and no emoji is cut in half.
        Assert.Equal("ab<b>…", ServerTexts.OneLine("a\u202e\nb<b>😀😀", 6));
        Assert.Equal("ab", ServerTexts.OneLine("a\u2029" + new string('\u0301', 500) + "b", 6));
    }

    /// <summary>
    /// Six Chinese characters or twelve Latin letters are kept before the ellipsis; names of six
    /// and ten pass whole.
    /// </summary>
    [Theory]
    [InlineData("白日梦修理铺", "白日梦修理铺")]
    [InlineData("WWWWWWWWWW", "WWWWWWWWWW")]
    [InlineData("一只名字特别长的橘猫店长", "一只名字特别…")]
    [InlineData("TheCatThatNeverSleeps", "TheCatThatNe…")]
    public void Names_end_before_they_get_too_small_to_read(string name, string shown) => Assert.Equal(shown, ServerTexts.Nick(name));

    [Theory]
    [InlineData(false, "网络未开启")]
    [InlineData(true, "加载失败")]
    public void Without_a_usable_answer_each_list_says_so_and_closes(bool online, string words)
    {
        using var hub = new HubStage(online: online, server: new SenselessServer());
        foreach (string dialog in (string[])["MailUIForm", "RankListDialog", "LoveActivityRankUIForm", "NetActivityRankUIForm"])
        {
            hub.Open(dialog);
            Assert.Contains(words, hub.Words);
            // The list is looked for only after two presses, so one of them may be spent on
            // something lying above it.
            hub.PressBack();
            hub.PressBack();
            Assert.DoesNotContain(dialog, hub.Dialogs);
        }
    }

    [Fact]
    public void A_card_isnt_filled_with_the_answer_about_another_player()
    {
        using var hub = new HubStage(online: true);
        hub.Open(Define.UIName.RankPlayerDialog, new RankPlayerSimpleRes { uid = "1013", names = "小米" });
        var other = new RankPlayerSimpleRes { uid = "1001", storelevel = "77" };
        // The answer is matched by the uid sent as the last argument, not by the one inside it:
        // the same data is ignored under 1001 and shown under 1013.
        Facade.GetInstance().SendNotification(Define.Notify.RankPlayerInit, other, other.uid);
        Assert.NotEqual("77", hub.Find("shopLv").Need<Text>("Lv").Text);
        Facade.GetInstance().SendNotification(Define.Notify.RankPlayerInit, other, "1013");
        Assert.Equal("77", hub.Find("shopLv").Need<Text>("Lv").Text);
    }
}
