/*
 * Sends the local server requests that are malformed, repeated or late, and checks that it neither
 * logs an error of its own nor spoils what it has stored. The first test floods each signed page
 * with odd values; the others follow one case each through a save, a login, a friend's gift and a
 * guild application. They judge by what the server gives back afterwards, since a harmless answer
 * alone doesn't show that the stored state is still right.
 */
using Engine;

namespace LocalServer.Tests;

/// <summary>Requests that come twice, late, or with values that the game wouldn't send.</summary>
public sealed class OddRequestTests : IDisposable
{
    /// <summary>
    /// Mixes wrong types, numbers at the edge of their range and texts with separators such as the
    /// comma and the bar, which the friends' lists are split by.
    /// </summary>
    private static readonly object?[] odd =
    [
        null, "", "0", -1, int.MaxValue, long.MinValue, 1e300, "NaN",
        "../../x", "<b>", "|", ",", "1,2|x", "[]", "\0", "G#1", true, new[] { 1 },
    ];

    /// <summary>
    /// Each name may stand here only once, because ToDictionary throws on a repeated key.
    /// </summary>
    private static readonly string[] members =
    [
        "NONCE", "ability", "adminid", "cardid", "catrating", "cats", "catscore", "channel", "clerkrating", "cmd", "code", "codes",
        "content", "contents", "counts", "data_zip", "day", "dbtype", "duanwei", "f_name", "failid", "fid", "foods", "foodscore",
        "gametheme", "gid", "gk", "golds", "halltime", "headid", "id", "ids", "info", "label", "loves", "lvg", "name", "nameid",
        "names", "non", "noncestr", "num", "number", "openid", "orderNo", "outs", "phone", "play", "price", "product", "productID",
        "productID_apple", "productName", "retype", "room", "roomid", "score", "scores", "sexs", "sha", "shoplevel", "sign",
        "since", "sort", "storeing", "succesid", "success", "sum", "t_point", "team", "text", "tid", "tipsid", "tipstype",
        "trade_no", "types", "uid", "uid1", "uid2", "ulv", "vip", "viptype", "voteIdx", "wpid", "xxid", "yuid", "zodiziscore",
    ];

    private readonly GameWithServer game = new GameWithServer().Register();

    public void Dispose() => game.Dispose();

    [Fact]
    public void No_value_breaks_an_answer_or_what_is_written_down()
    {
        // This second server only serves to list the pages, so a new signed page is tested without
        // being named here. It keeps its files in memory; the requests go to game.
        var back = new Back(KVX.NetSettings.From(World.Current.Content), World.Current.Content, new MemoryPlayerFiles(), new ManualClock());
        var answers = new Features(back).Find(book => book.Signed.Count > 0 ? book : null)!;
        // The fixed order and the fixed seed belong together: each page draws the same values in
        // every run, so a failure can be repeated.
        string[] pages = [.. answers.Signed.Keys.Order(StringComparer.Ordinal)];
        var random = new Random(1);
        // Has to start before the first request, or errors from it would be missed.
        using var log = Log.Capture();

        foreach (string page in pages)
        {
            // First all members carry the same value, which tries each value on each page.
            foreach (object? value in odd)
                game.PostText(page, members.ToDictionary(member => member, _ => value));
        }

        for (int turn = 0; turn < 15; turn++)
        {
            foreach (string page in pages)
            {
                var ask = members.ToDictionary(member => member, _ => odd[random.Next(odd.Length)]);
                // The mixed requests come from the real player, so they can get as far as that
                // player's own data.
                ask["uid"] = game.Player;
                game.PostText(page, ask);
            }
        }

        // What was written down has to be readable again, so the server starts anew and answers
        // one ordinary request before the log is checked.
        game.Restart();
        game.PostText("index/Friends/flist.html", new { uid = game.Player });
        Assert.DoesNotContain(log.Errors, line => line.StartsWith("The local server", StringComparison.Ordinal));
    }

    [Fact]
    public void A_save_that_cannot_be_given_back_does_not_replace_the_last_one()
    {
        Assert.Equal("OK", Upload(new { uid = game.Player, number = 1, data_zip = "good", noncestr = "A" }));

        // The same upload again, as its answer was lost.
        Assert.Equal("OK", Upload(new { uid = game.Player, number = 1, data_zip = "good", noncestr = "A" }));

        // Another machine that plays an older save may send it in the same second, and then draws the same nonce.
        Assert.Equal("SYNC", Upload(new { uid = game.Player, number = 1, data_zip = "other", noncestr = "A" }));
        // These lack the data, have a t_point that is no number, or name no player. Each is turned
        // down, and the save from the start must still come back.
        Assert.Equal("NULL", Upload(new { uid = game.Player, number = 2, noncestr = "C" }));
        Assert.Equal("NULL", Upload(new { uid = game.Player, number = 2, data_zip = "good", t_point = "x" }));
        Assert.Equal("NULL", Upload(new { uid = 0, number = 2, data_zip = "good", noncestr = "D" }));
        Assert.Equal("good", game.Post("zodizi/Gamedata/recovernow.html", new { uid = game.Player, non = "1" })["data_zip"]!.AsText());

        string Upload(object save) => game.PostForState("zodizi/Gamedata/save.html", save).AsText();
    }

    [Fact]
    public void An_identity_that_is_missing_makes_no_new_account()
    {
        // An empty openid and a missing one must both lead to the account that is already there.
        Assert.Equal(game.Player, game.Post("zodizi/Guser/wxGameuser.html", new { openid = "", phone = "machine" })["UID"]!.AsInt());
        Assert.Equal(game.Player, game.Post("zodizi/Guser/wxGameuser.html", new { phone = "machine" })["UID"]!.AsInt());
    }

    [Fact]
    public void What_a_friend_sent_back_is_collected_once_however_much_follows()
    {
        const int Friend = 1001;
        game.PostText("index/Friends/infmany.html", new { uid = game.Player, fid = Friend });
        game.PostText("index/Friends/vimmany.html", new { uid = game.Player, fid = Friend });
        // A gift is named by its sender and its time, here an hour after the visit. The .05 days
        // that follow are 72 minutes, so it is due when the inbox is read.
        string gift = $"{Friend},{game.Now + 3600}";
        game.Pass(.05);
        Assert.Contains(gift, Inbox());
        game.PostText("index/Friends/revimmany.html", new { uid = game.Player, fid = gift });
        // Gives 600 names such as "1001,1|1001,2". So many later entries must not push out the
        // memory that the real gift was collected, or it would turn up again.
        string others = string.Join('|', Enumerable.Range(1, 600).Select(time => $"{Friend},{time}"));
        game.PostText("index/Friends/helpfail.html", new { uid = game.Player, fid = others });
        Assert.DoesNotContain(gift, Inbox());

        string Inbox() => game.PostForState("index/Friends/flist.html", new { uid = game.Player })[0]["physicals"]!.AsText();
    }

    [Fact]
    public void Who_has_given_up_an_account_is_let_into_no_guild()
    {
        // Guild 3 doesn't let people in directly, so the application is still open when the
        // account is given up.
        const int PicksItsMembers = 3, Applied = 2;
        var apply = new { uid = game.Player, gid = PicksItsMembers };
        Assert.Equal(Applied, game.PostForState("zodizi/Gameguilds/joinguild.html", apply).AsInt());
        game.PostForState("index/Challenge/userrelieve.html", new { uid = game.Player });
        // A day is far more than such a guild needs to answer, so the missing member was really
        // passed over and isn't just waiting.
        game.Pass(1);
        var guild = game.PostForState("zodizi/Gameguilds/getguildstr.html", new { id = apply.gid });
        Assert.DoesNotContain(guild["peoples"]!.Items, member => member["uid"]!.AsInt() == game.Player);
    }
}
