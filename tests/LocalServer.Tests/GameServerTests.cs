/*
 * Checks the server's basic services: accounts and login, saves and their copies, signatures,
 * notices, orders, gift codes and the files behind them. Requests go through GameWithServer, some
 * by the game's own HttpManager calls and others as plain posts to a page. Restart is the usual
 * proof that something was stored, because it replaces the server and keeps the files and the
 * clock. Several tests prepare or break the files before they register, so registering is left to
 * each test.
 */
using System.Net;
using Engine;
using KVX;

namespace LocalServer.Tests;

public sealed class GameServerTests : IDisposable
{
    /// <summary>
    /// Not registered here, because some tests need a full disk or a damaged file in place before
    /// the first account is made.
    /// </summary>
    private readonly GameWithServer game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_guest_registers_once_and_logs_in_with_proof()
    {
        int player = game.Register().Player;
        Assert.True(player > 0);
        var bean = new HttpEntity.GameLoginBean { uid = $"{player}", non = HttpEntity.Regular.Instance.NonceString, day = 1 };

        var reply = ObjectJson.ReadTree(game.Ask((success, failure) => HttpManager.Instance.Request_Userlogin(bean, success, failure)));
        Assert.Equal("OK", reply["STE"]!.AsText());
        // The proof is the MD5 of the login pattern filled with the player's number and the nonce
        // just sent, so an answer to another login would not match.
        Assert.Equal(Common.Md5Sum(string.Format(HttpEntity.Regular.Instance.Signature_Login, player, bean.non)), reply["SIN"]!.AsText());
        Assert.Equal("", reply["CODE"]!.AsText());
        Assert.Equal("1", reply["ROOM"]!.AsText());
        Assert.Equal(KVX.Rule.Time.currentStamp, reply["TIME"]!.AsText());

        // The same machine must get its old number from the stored record, not a new account.
        game.Restart();
        Assert.Equal(player, game.Register().Player);
    }

    [Fact]
    public void A_larger_shop_gets_more_gold_and_hearts_for_its_money()
    {
        game.Register();
        string[] small = PacksAt(9), large = PacksAt(30);
        // The first two parts name the same pack; its amount rises from 750 at level 9 to 3780 at
        // level 30.
        Assert.Contains("5,10,750", small);
        Assert.Contains("5,10,3780", large);
        Assert.Contains("5,9,6000", small);
        Assert.DoesNotContain("5,9,6000", large);
        Assert.Contains("5,2,260", large);

        string[] PacksAt(int level)
        {
            // The list of packs is asked for without a level. The server learns it from this
            // request for the contest's themes, so this one has to come first.
            game.PostForState("index/Challenge//getImgLabel_formal.html", new { uid = game.Player, sid = 0, shoplevel = level });
            // Each pack holds its details as JSON inside a string, which has to be read a second
            // time.
            return [.. game.PostForState("index/Challenge/shoplistnew2.html", new { uid = game.Player, types = 5, dbtype = "0" }).Items
                .Select(pack => ObjectJson.ReadTree(pack["jsonstr"]!.AsText())["wpid"]!.AsText())];
        }
    }

    [Fact]
    public void Who_gives_up_an_account_leaves_those_of_others_alone()
    {
        int player = game.Register().Player;
        int friend = RegisterFriend();
        // Asking again with the same openid gives the same account, so the new number after the
        // account is given up means that it is really gone.
        Assert.Equal(friend, RegisterFriend());
        Assert.Equal("OK", game.PostForState("index/Challenge/userrelieve.html", new { uid = $"{friend}" }).AsText());
        Assert.NotEqual(friend, RegisterFriend());
        Assert.Equal(player, game.Register().Player);

        // The friend uses the same phone as the guest and differs by openid. Giving up the
        // friend's account must therefore not touch the one found by the phone.
        int RegisterFriend() => game.Post("zodizi/Guser/qqGameuser.html", new { openid = "friend", phone = "machine" })["UID"]!.AsInt();
    }

    [Fact]
    public void The_copies_of_a_save_end_with_its_account()
    {
        int player = game.Register().Player;
        string[] words = NetSettings.Current.PaymentWords;
        // The second name starts with the player's number but belongs to another player. With
        // player 7, "71_600_2026" starts with "7" but not with "7_", so the underscore has to be
        // part of the comparison.
        foreach (string name in (string[])[$"{player}_600_2026", $"{player}1_600_2026", "cc0301080000"])
            game.Post("zodizi/Gamedata/updata.html", new { f_name = name, sign = words[0], noncestr = words[1], data_zip = "save" });

        game.PostForState("index/Challenge/userrelieve.html", new { uid = $"{player}" });
        // Of the three copies one may be left in the support folder, and it must be the other
        // player's.
        string left = Assert.Single(game.Files.List(), file => file.Contains("/support/"));
        Assert.Contains($"{player}1_", left);
    }

    [Fact]
    public void Of_the_copies_that_come_with_purchases_the_last_ones_are_kept()
    {
        string[] words = NetSettings.Current.PaymentWords;
        for (int day = 1; day <= 28; day++)
        {
            // The price alternates so that names do not sort by day: "20001_1200" comes before
            // "20001_600" whatever the date. Keeping the last names by alphabet would keep the
            // wrong copies.
            string name = $"20001_{(day % 2 == 0 ? 600 : 1200)}_2026_02_{day:D2}_08_00_00";
            game.Post("zodizi/Gamedata/updata.html", new { f_name = name, sign = words[0], noncestr = words[1], data_zip = "save" });
        }

        // Split at the underscores, the parts are number, price, year, month and day, so index 4
        // is the day.
        var days = game.Files.List("LocalServer/support").Select(file => file.Split('_')[4]);
        // 20 of the 28 copies stay, those of days 9 to 28.
        Assert.Equal(Enumerable.Range(9, 20).Select(day => $"{day:D2}"), days.Order());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_full_disk_keeps_nobody_out_and_is_made_up_for(bool asksBeforeTheEnd)
    {
        using var log = Log.Capture();
        // From here on writing fails. The account must still be given out, and the second request
        // must find it in memory.
        game.Files.Failure = PlayerFilesProblem.DiskFull;
        int player = game.Register().Player;
        Assert.True(player > 0);
        Assert.Equal(player, game.Register().Player);

        game.Files.Failure = null;
        // With true, another request comes once the disk has room; with false, nothing does before
        // the program ends. Either way the account must be written by the time the new server
        // reads the files.
        if (asksBeforeTheEnd)
            game.Register();

        game.Restart();
        Assert.Equal(player, game.Register().Player);
    }

    [Fact]
    public void A_damaged_record_begins_anew_and_is_kept_aside()
    {
        using var log = Log.Capture();
        // A lone brace is not complete JSON. It is written after the server was created, so the
        // test relies on the file being read no earlier than the first request.
        game.Files.WriteText("LocalServer/orders.json", "{");
        Assert.True(game.Register().Player > 0);
        // The unreadable text must be kept unchanged under "damaged", where the new record does
        // not overwrite it.
        Assert.Equal("{", game.Files.ReadText("LocalServer/damaged/orders.json"));
    }

    /// <summary>The clock notes the time whenever somebody asks for it, also while another request is answered.</summary>
    [Fact]
    public void Several_threads_may_write_at_once()
    {
        var files = new PatientFiles(new MemoryPlayerFiles(), "");
        // 20,000 rounds share 50 names, 400 writes to each, so threads meet on the same name and
        // while waiting files are written. An exception in any round comes out of Parallel.For and
        // fails the test.
        Parallel.For(0, 20_000, i =>
        {
            files.Write($"{i % 50}", [1], isLasting: false);
            files.WriteWaiting();
        });
        Assert.Equal([1], files.Read("49"));
    }

    [Fact]
    public void Who_asks_without_an_account_does_not_become_player_0()
    {
        // The request with uid "0" comes first, so that an account wrongly made for it would be
        // there when the next guest registers.
        Assert.Equal(0, game.PostForState("index/Friends/agelimit.html", new { uid = "0" }).AsInt());
        Assert.True(game.Post("zodizi/Guser/tGameuser.html", new { })["UID"]!.AsInt() > 0);
    }

    [Fact]
    public void A_save_comes_back_whole_and_an_older_one_does_not_replace_it()
    {
        int player = game.Register().Player;
        const string Nonce = "0000BEEF";
        // Long enough to show that a large save is neither cut off nor changed on its way through
        // the form and the file.
        string zip = new('z', 300_000);
        var save = new HttpEntity.GameDataBean { uid = player, number = 5, data_zip = zip, game_zip = "g", noncestr = Nonce };
        string sign = Common.Md5Sum(string.Format(HttpEntity.Regular.Instance.Signature_Record, Nonce));

        var kept = Upload(save);
        Assert.Equal("OK", kept["STE"]!.AsText());
        Assert.Equal(sign, kept["SIGN"]!.AsText());
        Assert.Equal("0", kept["record"]!.AsText());
        game.Restart();
        // Number 4 is below the stored 5, so the save is refused with "SYNC", and "record"
        // describes the kept one in four parts instead of "0". The restart before it means that
        // the comparison uses the stored save.
        var refused = Upload(new() { uid = player, number = 4, data_zip = "old", noncestr = Nonce });
        Assert.Equal("SYNC", refused["STE"]!.AsText());
        Assert.Equal(4, refused["record"]!.AsText().Split('|').Length);

        // Fetched after the refusal, so the long text also proves that "old" replaced nothing.
        var back = game.Post("zodizi/Gamedata/recovernow.html", new { uid = $"{player}", non = Nonce, sha = "", ken = "", cn = "PC" });
        Assert.Equal(zip, back["data_zip"]!.AsText());
        Assert.Equal("g", back["game_zip"]!.AsText());
        Assert.Equal(sign, back["sign"]!.AsText());
        // A player without a save gets the text "NULL" as the state, not an error.
        Assert.Equal("NULL", game.PostForState("zodizi/Gamedata/recovernow.html", new { uid = "77", non = "1", sha = "" }).AsText());

        JsonTree Upload(HttpEntity.GameDataBean bean) =>
            ObjectJson.ReadTree(game.Ask((success, failure) => HttpManager.Instance.Request_SaveGameData(bean, success, failure)));
    }

    [Fact]
    public async Task What_is_not_signed_is_not_answered()
    {
        string url = HttpManager.URL_ZODIZI_SERVER + "zodizi/Guser/tGameuser.html";
        var param = HttpUtil.PostParam("{}");

        // Puts the form together by hand so that the signature can be replaced while the other two
        // values stay genuine.
        string Body(string sign) => $"jlink={param["jlink"]}&code={param["code"]}&sign={sign}";

        Assert.Equal("ERR:SIGN", await Send(new StringContent(Body("0"))));
        Assert.Equal("ERR:SIGN", await Send(new StringContent("")));

        // The login also writes its form by hand, without escaping it.
        Assert.Contains("UID", HttpUtil.DecodeResponse(await Send(new StringContent(Body((string)param["sign"])))));

        async Task<string> Send(HttpContent content)
        {
            // The handler belongs to the running world and is used again by the next call, so
            // disposing the client must leave it alone.
            using var client = new HttpMessageInvoker(World.Current.Platform.Network!, disposeHandler: false);
            using var answer = await client.SendAsync(new HttpRequestMessage(HttpMethod.Post, url) { Content = content }, default);
            // A refusal is also sent with status OK; the difference lies in the text.
            Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
            return await answer.Content.ReadAsStringAsync();
        }
    }

    [Fact]
    public void Requests_to_other_servers_need_a_network()
    {
        // The name ends in "invalid", which is reserved and belongs to no real server. Ask returns
        // what the failure callback hears, so the game's own error text is compared.
        string heard = game.Ask((success, failure) => HttpUtil.ZadiduZido("http://example.invalid/index.php/", "{}", success, failure));
        Assert.Equal("""{"ERR":"400" , "MSG":"No response"}""", heard);
    }

    [Fact]
    public void Each_notice_at_the_door_comes_once()
    {
        game.Register();
        Assert.Null(NoticeOfToday());
        List<string> told = [];
        // Goes on day by day until one brings no notice. The limit of 100 keeps the test from
        // running forever if notices never ended.
        while (told.Count < 100)
        {
            game.Pass(1);
            if (NoticeOfToday() is not { } notice)
                break;

            // A second request on the same day must bring nothing, even though that day had a
            // notice.
            Assert.Null(NoticeOfToday());
            told.Add(notice);
        }

        Assert.NotEmpty(told);
        Assert.Equal(told.Distinct(), told);
        // A month later the notices must not start over.
        game.Pass(30);
        Assert.Null(NoticeOfToday());

        // An answer without "CONTENT" means no notice and gives null.
        string? NoticeOfToday() => game.Post("zodizi/Index/GongGao.html", new { uid = $"{game.Player}" })["CONTENT"]?.AsText();
    }

    [Fact]
    public void An_order_is_paid_once_the_channel_says_so()
    {
        game.Register();
        var order = game.Post("zodizi/Orders/createTTOrderV1.html", new { uid = $"{game.Player}", price = 600, noncestr = "A" });
        string number = order["trade_no"]!.AsText();
        Assert.Equal("0", Status());

        string id = order["id"]!.AsText();
        // Reporting the order as completed before it is paid must have no effect: the proof does
        // not match and the status stays "0".
        game.Post("zodizi/Orders/orderCompleted.html", new { orderNo = number });
        Assert.NotEqual(NetSettings.Current.SignOrder(id, "B"), Proof());
        Assert.Equal("0", Status());
        // This notice stands for the payment channel's word. It moves the status to "1" and makes
        // the proof match, which is a signature over the order's id and the nonce "B".
        game.Post(OrderManager.PaymentNotice, new { trade_no = number });
        Assert.Equal(NetSettings.Current.SignOrder(id, "B"), Proof());
        Assert.Equal("1", Status());
        game.Restart();
        // The same report as before now counts, because the order is paid, and the status goes
        // from "1" to "2". The payment has outlasted the restart.
        game.Post("zodizi/Orders/orderCompleted.html", new { orderNo = number, shoplv = "3" });
        Assert.Equal("2", Status());

        string Proof() => game.PostText("zodizi/Orders/verifyOrder.html", new { id, trade_no = number, noncestr = "B" });

        string Status() => game.Post("zodizi/Orders/getOrder.html", new { orderNo = number, noncestr = "C" })["status"]!.AsText();
    }

    [Fact]
    public void A_gift_code_is_answered_again_and_only_to_who_is_far_enough()
    {
        game.Register();

        string Redeem(string text, int level)
        {
            // The code is sent encoded, as the page expects it, and "gk" carries how far the
            // player has come.
            string codes = Common.Radozu64Encode(text)!;
            return game.PostForState("index/Giftcode/getcodes.html", new { uid = game.Player, codes, gk = level }).AsText();
        }

        Assert.StartsWith("success#", Redeem("maomao", 1));
        // The code in capitals must give the same answer as a repeat in small letters. A code
        // redeemed too early gives "error#gk", and an unknown one gives "error#error" even at 50.
        Assert.Equal([Redeem("maomao", 1), "error#gk", "error#error"], [Redeem("MAOMAO", 1), Redeem("BUYAOJIABAN", 2), Redeem("喵", 50)]);
    }
}
