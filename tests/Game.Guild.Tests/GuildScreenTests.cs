/*
 * Walks through the guild screens in the hub: finding, joining, founding, leading and leaving a
 * guild, and the words shown when the server refuses or stays silent. The tests tap through a
 * HubStage or call GuildProxy directly, let the world advance so that answers arrive, and then
 * read dialogs, words and money. EditedServer withholds or replaces the answers of single pages,
 * by Edit and Forget or by Replacements. Where rank matters, Hold puts a guild with two members
 * straight into the proxy, so it has to come before the call or dialog that is tested.
 */
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Guild.Tests;

/// <summary>Guilds as a player meets them in the hub, on the local server.</summary>
public sealed class GuildScreenTests
{
    private static GuildProxy Guilds => Facade.GetInstance().InstanceProxy<GuildProxy>();

    [Fact]
    public void The_hubs_button_leads_to_guilds_that_can_be_found_looked_at_and_joined()
    {
        using var hub = new HubStage(shopLevel: 15, online: true);
        hub.Tap("btn_union", 2);
        Assert.Equal(["GuildListUI"], hub.Dialogs);
        Search(hub, "没有的");
        Assert.Contains("未查到您要查找的公会信息", hub.Words);
        Search(hub, "甜品");
        Assert.Equal(["甜品研究所"], Listed(hub));
        // This guild takes applications, so the tap only greys out the button. The guildID stays
        // "0", which means no guild.
        hub.TapSeen("content/Button", 1);
        Assert.False(hub.Seen("content/Button").Get<Button>()!.Interactive);
        Assert.Equal("0", Guilds.guildID);
        // An empty name lifts the search, and the list shows guilds at large again. The exact
        // number is left open.
        Search(hub, "");
        Assert.InRange(Listed(hub).Length, 4, 12);
        Guilds.UpdateGuildListBtn(Guilds.Guild_Data.guildListResponse!.STE![0].id);
        Assert.InRange(Listed(hub).Length, 4, 12); // an application doesn't bring the search back

        Search(hub, "海边");
        // The row itself leads to the guild's page, while the button in it applies at once. This
        // guild lets anyone in, so joining closes both page and list.
        hub.TapSeen("content/clickArea", 1.5);
        Assert.Contains("听浪，喝冰的", hub.Words);
        hub.TapSeen("UI/Button", 1.5);
        Assert.Equal("5", Guilds.guildID);
        Assert.DoesNotContain("GuildDetail", hub.Dialogs);
        Assert.DoesNotContain("GuildListUI", hub.Dialogs);
    }

    [Fact]
    public void A_guild_whose_chat_another_program_holds_still_shows_its_members()
    {
        using var log = Log.Capture();
        // The file of the guild's chat is held, so the chat can't be read or kept. The members
        // come from the server and must still appear.
        var disk = new FaultyFiles(new MemoryPlayerFiles(), int.MaxValue, isFull: true) { Held = "guild-chat" };
        using var hub = new HubStage(shopLevel: 15, online: true, files: disk);
        Guilds.JoinGuild("5");
        hub.World.Advance(2);
        hub.Tap("btn_union", 2);
        hub.TapAt(hub.World.FindAll<Text>().Single(text => text.Text == "公会信息").Object, 2);
        Assert.Contains("听浪，喝冰的", hub.Words);
        Assert.NotEmpty(Guilds.Guild_Data.guildDetailData!.peoples);
    }

    [Fact]
    public void Who_has_left_a_guild_hears_how_long_the_next_one_is_closed()
    {
        const string Open = "5";
        using var hub = new HubStage(shopLevel: 15, online: true);
        Guilds.JoinGuild(Open);
        hub.World.Advance(2);
        var user = ProxyCollection.userProxy.data;
        Guilds.LeaveGuild(user.userId, Open, user.nickname, "0", isKick: false);
        hub.World.Advance(2);
        // Half an hour of the two hours is over, so an hour and a half is left. The second that
        // passes after the request may already turn 01:30 into 01:29, and the pattern takes both.
        hub.Clock.Pass(1800);
        Guilds.JoinGuild(Open);
        hub.World.Advance(1);
        Assert.Matches("2小时之内无法再创建或加入其它公会！\n再过01:(29|30):", hub.Words);
    }

    /// <summary>
    /// The application is made on the guild's page, but the list below has to know of it too: after
    /// the way back its button is greyed out without a new search.
    /// </summary>
    [Fact]
    public void A_guild_that_was_applied_to_says_so_on_its_page_and_in_the_list()
    {
        using var hub = new HubStage(shopLevel: 15, online: true);
        hub.Tap("btn_union", 2);
        Search(hub, "甜品");
        hub.TapSeen("content/clickArea", 1.5);
        Assert.Equal("加入公会", hub.Seen("UI/Button").Need<Text>("label").Text);
        hub.TapSeen("UI/Button", 1.5);
        Assert.Equal("已申请", hub.Seen("UI/Button").Need<Text>("label").Text);
        Assert.False(hub.Seen("UI/Button").Get<Button>()!.Interactive);
        hub.PressBack();
        Assert.False(hub.Seen("content/Button").Get<Button>()!.Interactive);
    }

    [Fact]
    public void A_guild_that_asks_for_a_larger_shop_says_so_before_and_after_the_tap()
    {
        using var hub = new HubStage(shopLevel: 1, online: true);
        hub.Open("GuildListUI");
        hub.World.Advance(2);
        // Takes the first guild in the server's answer that asks for more than level 1. Its place
        // there also picks the button, so the rows have to stand in the same order as the answer.
        var (row, guild) = Guilds.Guild_Data.guildListResponse!.STE!.Index().First(each => int.Parse(each.Item.lvg) > 1);
        var button = hub.World.FindAll<Button>().FindAll(button => button.Object.FullPath.EndsWith("content/Button"))[row];
        Assert.Equal($"{guild.lvg}级起", button.Object.Need<Text>("unenable/Text").Text);
        hub.TapAt(button.Object);
        Assert.Contains($"该公会要求店铺{guild.lvg}级", hub.Words);
    }

    [Fact]
    public void A_guild_is_founded_for_its_fee_and_with_all_that_was_chosen()
    {
        // Exactly the fee is in the bag, so a founding that works leaves 0, and a fee taken twice
        // would show.
        using var hub = OpenGuilds(diamonds: GuildProxy.CreationFee);
        string emblem = FillInAndFound(hub, "月光");
        Assert.Equal(0, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
        Assert.Contains("恭喜您公会创建成功", hub.Words);

        GuildDetailData? founded = null;
        // Asks the server for the guild instead of reading the game's own copy, so the values
        // below prove that each choice was sent. Without an answer founded stays null and the test
        // fails.
        Guilds.GetGuildDetail(Guilds.guildID, detail => founded = detail, needwait: false);
        hub.World.Advance(0.5);
        Assert.Equal("月光", founded!.names);
        Assert.Equal(emblem, founded.headid);
        Assert.Equal("15", founded.lvg);
        Assert.Equal("2", founded.types);
        Assert.Equal("灯还亮着", founded.contents);
        Assert.Equal(GuildRank.President, Guilds.GetMyGuildidentity());

        CloseMessage(hub);
        hub.Open("GuildDetail", Guilds.guildID);
        hub.World.Advance(1);
        hub.TapSeen("UI/ButtonLeave", 1);
        // The founder is the only member, so leaving has to warn that the guild will end with it.
        Assert.Contains("退出后它就解散了", hub.Words);
    }

    /// <summary>
    /// The fee is 100, so 99 is one short. The other cases have enough and fail by the name: a
    /// blank inside it, no name at all, or one that is taken. Nothing may be charged before the
    /// server has agreed.
    /// </summary>
    [Theory]
    [InlineData(99, "月光", "不足")]
    [InlineData(100, "月 光", "请勿使用")]
    [InlineData(100, "", "请输入不超过6个字的公会名称")]
    [InlineData(100, "懒猫同盟", "已经存在同名公会")]
    public void A_guild_that_cannot_be_founded_costs_nothing_and_the_player_hears_why(int diamonds, string name, string reason)
    {
        using var hub = OpenGuilds(diamonds);
        FillInAndFound(hub, name);
        Assert.Equal(diamonds, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
        Assert.False(Guilds.HasGuild);
        Assert.Contains(reason, hub.Words);
    }

    [Fact]
    public void A_name_that_the_server_could_not_look_at_is_not_called_a_bad_one()
    {
        var server = new EditedServer();
        using var hub = new HubStage(shopLevel: 15, online: true, server: server,
            before: () => PlayerProgress.SetMoney(MoneyType.Diamond, 500));
        hub.Open("GuildListUI");
        hub.TapSeen("ShopToggle/Add");
        hub.Find("Panel2").Need<InputField>("InputField").Text = "月光";
        // Only the check of words goes without an answer. The player must hear of the line and not
        // of a bad name, and the same name has to pass once the check answers again.
        server.Edit("SensitiveWords", null);
        hub.TapSeen("AddPanel/Button", 1);
        Assert.Contains("网络目前不太稳定", hub.Words);
        Assert.DoesNotContain("请勿使用", hub.Words);

        CloseMessage(hub);
        server.Forget("SensitiveWords");
        hub.Find("Panel2").Need<InputField>("InputField").Text = "月光";
        hub.TapSeen("AddPanel/Button", 2);
        Assert.True(Guilds.HasGuild);
    }

    /// <summary>
    /// The two fields follow different rules: punctuation is fine in a description but not in a
    /// name. A bad word is caught in the description as well.
    /// </summary>
    [Theory]
    [InlineData("Panel3", "喜欢猫也喜欢茶", false)]
    [InlineData("Panel3", "喜欢猫，也喜欢茶。", false)]
    [InlineData("Panel3", "脑残的猫来喝茶", true)]
    [InlineData("Panel2", "猫，茶", true)]
    public void The_name_and_the_description_of_a_new_guild_are_checked_once_typed(string part, string typed, bool isWarned)
    {
        using var hub = OpenGuilds(diamonds: 0);
        hub.TapSeen("ShopToggle/Add");
        var field = hub.Find(part).Need<InputField>("InputField");
        field.Focus();
        field.Text = typed;
        // Taking the focus away ends the typing, and this is what sets off the check. No founding
        // is needed, so the player has no diamonds here.
        hub.World.Pointer.Select(null);
        hub.World.Advance(1);
        Assert.Equal(isWarned, hub.Words.Contains("包含敏感词", StringComparison.Ordinal));
    }

    /// <summary>
    /// The first call gets no answer, so no fee is taken and 500 remain. The second, with the same
    /// name, settles the matter for 100. The third call and the look at the guild's page must not
    /// charge again, which leaves 400.
    /// </summary>
    [Fact]
    public void A_guild_whose_founding_got_no_answer_is_paid_once_with_the_next_try()
    {
        var server = new EditedServer();
        using var hub = new HubStage(shopLevel: 15, online: true, server: server,
            before: () => PlayerProgress.SetMoney(MoneyType.Diamond, 500));
        server.Edit("addguilds", null);
        Found();
        Assert.Equal(500, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
        server.Forget("addguilds");
        Found();
        Found();
        Guilds.GetGuildDetail(Guilds.guildID, _ => { }, needwait: false);
        hub.World.Advance(1);
        Assert.Equal(400, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));

        void Found()
        {
            Guilds.CreateGuild(new GuildCreatRequest { uid = "7", names = "月光", headid = "3", types = "2", ulv = "1" });
            hub.World.Advance(1);
        }
    }

    /// <summary>
    /// The server did found the guild, though the game never heard of it. The fee falls due when
    /// the player next opens the guild and finds it there.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guild_whose_founding_got_no_answer_is_paid_once_by_who_finds_it(bool triesAnotherName)
    {
        var server = new EditedServer();
        using var hub = new HubStage(shopLevel: 15, online: true, server: server,
            before: () => PlayerProgress.SetMoney(MoneyType.Diamond, 500));
        server.Edit("addguilds", null);
        Guilds.CreateGuild(new GuildCreatRequest { uid = "7", names = "月光", headid = "3", types = "2", ulv = "1" });
        hub.World.Advance(1);
        CloseMessage(hub);
        if (triesAnotherName)
        {
            server.Forget("addguilds");
            Guilds.CreateGuild(new GuildCreatRequest { uid = "7", names = "星光", headid = "3", types = "2", ulv = "1" });
            hub.World.Advance(1);
            // The refusal of a second name shows that the first founding took effect on the
            // server. It must not cost anything by itself.
            Assert.Contains("您已经加入其他公会了", hub.Words);
        }

        // The first visit finds the guild and takes the 100. The second finds it already paid.
        for (int visit = 0; visit < 2; visit++)
        {
            Facade.GetInstance().SendInstanceCommand<OpenGuildCommand>();
            hub.World.Advance(2);
            Assert.Equal(400, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
        }
    }

    /// <summary>
    /// One case has no line at all, the other a server whose answers make no sense, and each has
    /// its own words. Every step has to end in a message that can be closed, with the 500 diamonds
    /// still there.
    /// </summary>
    [Theory]
    [InlineData(false, "网络未开启")]
    [InlineData(true, "加载失败")]
    public void Without_a_usable_answer_the_screens_say_so_and_close_and_no_fee_is_lost(bool online, string words)
    {
        using var hub = new HubStage(shopLevel: 15, online: online, server: new SenselessServer(),
            before: () => PlayerProgress.SetMoney(MoneyType.Diamond, 500));
        hub.Open("GuildListUI");
        Assert.Contains(words, hub.Words);
        CloseMessage(hub);
        hub.TapSeen("ShopToggle/Add");
        hub.Find("Panel2").Need<InputField>("InputField").Text = "月光";
        hub.TapSeen("AddPanel/Button", 2);
        CloseMessage(hub);
        // These calls go past the checks of the dialog, so the proxy itself has to cope with a
        // useless answer.
        Guilds.CreateGuild(new GuildCreatRequest { names = "月光" });
        Guilds.JoinGuild("1");
        hub.World.Advance(1);
        CloseMessage(hub);
        Assert.Equal(500, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
        Assert.False(Guilds.HasGuild);
        hub.PressBack();
        hub.Open("GuildDetail", "1");
        Assert.Contains(words, hub.Words);
        CloseMessage(hub);
        hub.PressBack();
        Assert.DoesNotContain(hub.Dialogs, dialog => dialog.StartsWith("Guild", StringComparison.Ordinal));
    }

    /// <summary>
    /// A president can change the rank of others and remove them, with a different button for
    /// managers than for members. A manager can only remove plain members. Nobody gets a button
    /// against an equal or a higher rank.
    /// </summary>
    [Theory]
    [InlineData(GuildRank.President, GuildRank.Manager, "Button delButton")]
    [InlineData(GuildRank.President, GuildRank.Member, "ButtonSet delButton")]
    [InlineData(GuildRank.Manager, GuildRank.Member, "delButton")]
    [InlineData(GuildRank.Manager, GuildRank.Manager, "")]
    [InlineData(GuildRank.Manager, GuildRank.President, "")]
    [InlineData(GuildRank.Member, GuildRank.Member, "")]
    public void The_players_rank_decides_what_a_members_card_offers(int own, int other, string actions)
    {
        using var hub = new HubStage();
        Hold(own, other);
        hub.Open("GuildSetting", Guilds.CurSelectPlayer("8"));
        var panel = hub.Find("GuildSetting(Clone)").Need("panel/ButtonPanel");
        // Sorted by character code, so capitals come first and the expected words don't depend on
        // the order in the panel. An empty string means that no button is offered.
        var offered = panel.Children.Where(button => button.Active).Select(button => button.Name).Order(StringComparer.Ordinal);
        Assert.Equal(actions, string.Join(' ', offered));
    }

    [Fact]
    public void What_a_member_said_can_be_reported_from_their_card()
    {
        using var hub = new HubStage();
        Hold(GuildRank.Member, GuildRank.Member);
        // The card finds the words to report here, so they have to be set before it opens.
        Guilds.reportMsg = "今天的鱼是谁偷吃的";
        hub.Open("GuildSetting", Guilds.CurSelectPlayer("8"));
        hub.TapSeen("ButtonPanel/reportButton", 1);
        Assert.Contains(Define.UIName.ReportUIForm, hub.Dialogs);
    }

    [Fact]
    public void A_president_appoints_and_removes_members_whose_odd_names_stay_plain_text()
    {
        var server = new EditedServer { Replacements = { ["updatepeopletype"] = """{"STE":1}""", ["delpeoplenew"] = """{"STE":1}""" } };
        using var hub = new HubStage(online: true, server: server);
        // Set only now, because Hold needs the running hub. The same data lies in the proxy and in
        // the server's answer, so loading the page changes nothing about the guild.
        server.Replacements["getguildstr"] =
            ObjectJson.Write(new GuildDetailResponse { STE = Hold(GuildRank.President, GuildRank.Member) });
        ProxyCollection.userProxy.data.ownedVipCard_life = true;
        hub.Open("GuildDetail", "3");
        hub.World.Advance(1);
        // The line break in the guild's text is shown as a space.
        Assert.Contains("灯还亮着 来坐坐", hub.Words);
        // The server's answer says "0" for the player. The card that the player owns in this game
        // has to win over it.
        Assert.Equal("1", Guilds.CurSelectPlayer("7")!.bfen4);
        var rows = hub.Find("GuildDetail(Clone)").FindDeep("ScrollView")!;
        // The name holds a colour tag and a line break. The break is dropped, and the tag has to
        // be shown as letters, which is why Rich must be off.
        var member = rows.GetAllBelow<Text>().Single(text => text.Text == "<color=red>猫" && text.Object.Active);
        Assert.False(member.Rich);

        // Words left over from a chat. Opening a card from the list of members has to clear them,
        // or they could be reported as said by the wrong member.
        Guilds.reportMsg = "今天的鱼是谁偷吃的";
        hub.TapAt(rows.GetAllBelow<Button>()[1].Object, 1);
        hub.TapSeen("ButtonPanel/ButtonSet", 1);
        Assert.Equal("1", Guilds.CurSelectPlayer("8")!.zhiwei);
        Assert.Empty(Guilds.reportMsg);
        hub.TapAt(rows.GetAllBelow<Button>()[1].Object, 1);
        hub.TapSeen("ButtonPanel/delButton", 1);
        // This message does use colour, so the name's own "<" is swapped for its wide form and
        // can't open a tag. Only the tags around the name take effect.
        Assert.Contains("您确定要把 <color=red>＜color=red>猫</color> 踢出公会吗", hub.Words);
        hub.TapSeen("btn_left", 1);
        // The count and the list of members must shrink together, from two to one.
        Assert.Equal("1", Guilds.Guild_Data.guildDetailData!.numpstr);
        Assert.Single(Guilds.Guild_Data.guildDetailData.peoples);
        Assert.Contains("踢出成功", hub.Words);
        Assert.DoesNotContain("GuildSetting", hub.Dialogs);
    }

    [Theory]
    [InlineData("addguilds", """{"gid":"0","tips":"repeat"}""", "请更换名称再次创建")]
    [InlineData("addguilds", """{"gid":"0","tips":"joined"}""", "您已经加入其他公会了")]
    [InlineData("addguilds", """{"gid":"0","tips":"timeout"}""", "2小时之内无法再创建")]
    [InlineData("addguilds", """{"gid":"0","tips":"wrong"}""", "创建公会失败")]
    [InlineData("joinguild", "1", "您已经是其他公会成员了")]
    [InlineData("joinguild", "2", "请耐心等待审批")]
    [InlineData("joinguild", "3", "没有查到您要加入的公会")]
    [InlineData("joinguild", "4", "请选择其它公会")]
    [InlineData("joinguild", "5", "2小时之内无法再创建")]
    [InlineData("joinguild", "6", "没能加入公会")]
    [InlineData("agreeguild", "1", "该成员已经加入公会")]
    [InlineData("agreeguild", "2", "这份申请已经处理过了")]
    [InlineData("agreeguild", "3", "您没有权限")]
    [InlineData("agreeguild", "4", "公会已经满员")]
    [InlineData("agreeguild", "5", "该成员已经被拒绝加入公会")]
    [InlineData("delpeoplenew", "0", "您没有权限踢人")]
    [InlineData("delpeoplenew", "2", "这名成员已经不在公会里了")]
    [InlineData("getpacket", "1", "您已经领取过这个礼物了")]
    [InlineData("getpacket", "2", "礼物已经被抢光了")]
    [InlineData("getpacket", "4", "没有这个礼物")]
    public void Each_refusal_of_the_server_is_told(string page, string answer, string words)
    {
        // The answer is put in as it stands, so "2" gives {"STE":2} and the longer cases give a
        // whole object.
        var server = new EditedServer { Replacements = { [page] = $$"""{"STE":{{answer}}}""" } };
        using var hub = new HubStage(shopLevel: 15, online: true, server: server);
        Hold(GuildRank.President, GuildRank.Member);
        // One message serves both as an application and as a gift, as those calls read their ids
        // from it.
        var message = new GuildChatSimpleMsg { uid = "8", gid = "3", tipsid = "5", tipstype = GuildMessageKind.Application };
        switch (page)
        {
            case "addguilds":
                Guilds.CreateGuild(new GuildCreatRequest { uid = "7", names = "月光" });
                break;
            case "joinguild":
                Guilds.JoinGuild("3");
                break;
            case "agreeguild":
                Guilds.AgreeJoin(message);
                break;
            case "delpeoplenew":
                Guilds.LeaveGuild("8", "3", "猫", "0", isKick: true);
                break;
            // Of the pages listed above, only getpacket comes here.
            default:
                Guilds.GetVipRedPack(message, message);
                break;
        }

        hub.World.Advance(1);
        Assert.Contains(words, hub.Words);
    }

    [Fact]
    public void A_refused_change_is_told_and_changes_nothing()
    {
        var server = new EditedServer();
        server.Replacements["updatepeopletype"] = server.Replacements["updateguildstr"] = """{"STE":-1}""";
        using var hub = new HubStage(online: true, server: server);
        var guild = Hold(GuildRank.President, GuildRank.Member);
        // The new rank may be written only after the server has agreed. With -1 the member stays
        // at "0" and the player is told why.
        Guilds.SetGuildIdfy(guild.peoples[1], "1");
        hub.World.Advance(1);
        Assert.Equal("0", guild.peoples[1].zhiwei);
        Assert.Contains("您没有权限", hub.Words);
        CloseMessage(hub);

        hub.Open("GuildModifyUIForm");
        hub.TapSeen("Panel5/rightButton");
        hub.TapSeen("BtnSave", 1);
        Assert.Equal("7", guild.lvg);
        // With 0 the server agrees. The two arrows then take lvg from "7" to "2" and types from
        // "2" to "1", while the untouched emblem has to stay "13". The values are read from the
        // object that Hold gave to the proxy.
        server.Replacements["updateguildstr"] = """{"STE":0}""";
        CloseMessage(hub);
        hub.Open("GuildModifyUIForm");
        hub.TapSeen("Panel4/leftButton");
        hub.TapSeen("Panel5/rightButton");
        hub.TapSeen("BtnSave", 1);
        Assert.Equal("2", guild.lvg);
        Assert.Equal("1", guild.types);
        Assert.Equal("13", guild.headid);
    }

    /// <summary>
    /// The clock stands at ten. Less than three hours ago still counts as online, and exactly three
    /// hours is told in hours. 29 days and a minute stay days, while 30 days make a month and 365 a
    /// year. A login in the future counts as online, and text that is no time gets the vaguest
    /// words.
    /// </summary>
    [Theory]
    [InlineData("2026-03-01 07:01:00", "在线")]
    [InlineData("2026-03-01 07:00:00", "3小时前")]
    [InlineData("2026-01-31 09:59:00", "29天前")]
    [InlineData("2026-01-30 09:59:00", "1个月前")]
    [InlineData("2025-03-01 09:59:00", "1年前")]
    [InlineData("2027-01-01 00:00:00", "在线")]
    [InlineData("?", "许久未见")]
    public void The_last_login_is_told_in_rough_words(string login, string words)
    {
        using var hub = new HubStage(hour: 10);
        Assert.Equal(words, GuildDetailScrollAdapter.LastLogonStr(login));
    }

    private static HubStage OpenGuilds(int diamonds)
    {
        // The diamonds are set through before, so that they are there when the hub starts.
        var hub = new HubStage(shopLevel: 15, online: true, before: () => PlayerProgress.SetMoney(MoneyType.Diamond, diamonds));
        hub.Tap("btn_union", 2);
        return hub;
    }

    /// <summary>Fills in the page for a new guild, and taps its button.</summary>
    /// <returns>The chosen emblem.</returns>
    private static string FillInAndFound(HubStage hub, string name)
    {
        hub.TapSeen("ShopToggle/Add");
        hub.TapSeen("Panel1/Button", 1);
        Assert.Contains("选择徽章", hub.Words);
        // Any emblem but the first would do. The check below makes sure that the choice differs
        // from "1", or a choice that got lost would go unnoticed.
        hub.TapAt(hub.Find("SelectMedalUI(Clone)").GetAllBelow<Button>()[6].Object, 1);
        Assert.DoesNotContain("选择徽章", hub.Words);
        string emblem = GuildIconData.IdOf(hub.Find("Panel1").Need<Image>("iconBg/icon"));
        Assert.NotEqual("1", emblem);
        // One step to the left leads to 15, the level of the player's own shop in OpenGuilds.
        hub.TapSeen("Panel5/leftButton");
        Assert.Equal("15", hub.Find("GuildListUI(Clone)").FindDeep("Panel5")!.Need<Text>("Image/Text").Text);
        hub.TapSeen("Panel4/rightButton");
        hub.Find("Panel2").Need<InputField>("InputField").Text = name;
        hub.Find("Panel3").Need<InputField>("InputField").Text = "灯还亮着";
        hub.TapSeen("AddPanel/Button", 2);
        return emblem;
    }

    /// <summary>The player is "7" and leads, or belongs to, a guild with one more member, "8".</summary>
    private static GuildDetailData Hold(int own, int other)
    {
        // The ids of guild and player have to match those in the data below, or the proxy wouldn't
        // find the player among the members.
        Guilds.guildID = "3";
        ProxyCollection.userProxy.data.userId = "7";
        // The proxy and the caller hold the same object, so a test sees each change without asking
        // again. The member's name is encoded, as the screens decode it before they show it.
        return Guilds.Guild_Data.guildDetailData = new GuildDetailData
        {
            id = "3",
            headid = "13",
            names = "月光",
            lvg = "7",
            nump = "20",
            numpstr = "2",
            types = "2",
            contents = "灯还亮着\n来坐坐",
            peoples =
            [
                new() { uid = "7", zhiwei = $"{own}", names = "", gid = "3", bfen4 = "0" },
                new() { uid = "8", zhiwei = $"{other}", names = Common.Radozu64Encode("<color=red>\n猫")!, gid = "3", bfen4 = "0" },
            ],
        };
    }

    private static void Search(HubStage hub, string name)
    {
        hub.Find("FindPanel").Need<InputField>("InputField").Text = name;
        hub.TapSeen("FindPanel/FindButton", 1);
    }

    /// <summary>
    /// Hidden rows are left out, so what counts is what the player can see, in the order of the
    /// list.
    /// </summary>
    private static string[] Listed(HubStage hub) => [.. hub.Find("GuildListUI(Clone)").FindDeep("ScrollView")!.GetAllBelow<Text>()
        .Where(text => text.Object is { Active: true, Name: "name" }).Select(text => text.Text)];

    private static void CloseMessage(HubStage hub)
    {
        // Closing one message may uncover another, so this goes on until none is left. With none
        // open it does nothing.
        while (UIManager.GetInstance().GetAllForms().Any(form => form is "PopuMessageUIForm" or "MessageDialog" or "MessageUI"))
        {
            hub.TapSeen("btn_center", 1);
        }
    }
}
