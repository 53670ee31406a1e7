/*
 * Takes designs through the whole contest on the server: a theme is chosen, a drawn photo is
 * uploaded, votes are cast and the result and prize are fetched. OpenTheme finds a theme and may
 * let days pass to do so; Upload then enters a photo made by Photo, and Designs and Result read
 * back what became of it. The tests move the stages with the clock: voting is tried two days after
 * the upload and results are read after three. They also check that repeated requests are harmless
 * and late or improper ones are turned down.
 */
using Engine;
using Gloabal;
using KVX;
using SkiaSharp;

namespace LocalServer.Tests;

/// <summary>The contest as the game's server sees it.</summary>
public sealed class DesignContestTests : IDisposable
{
    /// <summary>
    /// Page names are appended directly to both, so they must end in a slash.
    /// </summary>
    private const string Challenge = "index/Challenge//";
    private const string Tovceshi = "index/Tovceshi/";

    private readonly GameWithServer game = new GameWithServer().Register();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_takes_care_comes_out_on_top_and_who_does_not_is_far_behind()
    {
        var places = new List<int>();
        // Both dishes go through the same steps for the same kitchen, so the difference in place
        // comes from the photo.
        foreach (string dish in (string[])["3017", "22"])
        {
            var theme = OpenTheme(kitchen: "3");
            // A successful upload answers with the design's number, a comma and the path of its
            // photo. Other tests split it at the comma.
            Assert.Matches("^[0-9]+,photo/", Upload(theme, Photo(dish)));
            game.Pass(3);
            // In the second round the player may have two designs, so this relies on the newest
            // being listed first.
            var own = Designs().First();
            Assert.Equal(0, own["types"]!.AsInt());
            var rows = Result(own)["STE"]!.Items.ToList();
            // Turns the index into a place that starts at 1. If the player were missing, the index
            // of -1 would give place 0 and the next line would fail.
            places.Add(rows.FindIndex(row => row["uid"]!.AsText() == $"{game.Player}") + 1);
            // The last row repeats the player's own, whatever their place, so it can be read
            // without a search.
            Assert.Equal(rows[places[^1] - 1].ToString(), rows[^1].ToString());
        }

        Assert.InRange(places[0], 1, 3);
        Assert.True(places[1] > 6, $"A bare muffin came out {places[1]}th");
    }

    [Fact]
    public void A_designer_is_listed_under_the_name_and_portrait_of_today()
    {
        Upload(OpenTheme(), Photo("13"));
        // The name is changed after the upload, which went out under another. The result must show
        // the new one.
        game.PostText("index/Challenge/updateuserinfo.html",
            new { uid = game.Player, names = Common.Radozu64Encode("新店长"), headid = "1,7" });
        game.Pass(3);
        var own = Result(Designs().First())["STE"]!.Items.Last();
        Assert.Equal(("新店长", "1,7"), (Common.Radozu64Decode(own["names"]!.AsText()), own["headid"]!.AsText()));
    }

    [Fact]
    public void A_prize_is_given_only_when_the_result_is_out()
    {
        var theme = OpenTheme();
        Upload(theme, Photo("13"));
        object claim = new { uid = game.Player, sid = 0, roomid = theme["id"]!.AsText(), score = 3.7, id = $"{game.Player}" };

        string Claim() => game.PostText(Challenge + "setImgreward_formal.html", claim);

        Assert.Contains("ERR", Claim());
        // Before the result is out the answer is an empty object without "STE", which is why Post
        // is used here and not PostForState.
        Assert.Equal("{}", game.Post(Challenge + "getpartResults_formal.html", claim).ToString());
        game.Pass(3);
        // Restarting before the claim shows that the design and its result outlast the program.
        game.Restart();
        Assert.Equal("OK", Claim());
        Assert.Equal("OK", Claim()); // the first answer may have been lost
        Assert.Equal("1", Designs().First()["reward"]!.AsText());
        var ranking = game.PostForState(Challenge + "getImgRanking.html", new { uid = game.Player, sid = 0 }).Items;
        // The score sent with the claim comes back in the ranking, as text.
        Assert.Contains(ranking, row => row["uid"]!.AsText() == $"{game.Player}" && row["success"]!.AsText() == "3.7");
    }

    [Fact]
    public void Designs_are_taken_once_by_the_rules_and_changed_until_the_votes_begin()
    {
        var theme = OpenTheme();
        string first = Upload(theme, Photo("13"));
        Assert.Equal(first, Upload(theme, Photo("13")));
        Assert.DoesNotContain(Themes(), open => open["id"]!.AsText() == theme["id"]!.AsText());
        // Names the old photo by the path after the comma. The design keeps its number and gets a
        // new path, so it is replaced and not added to.
        string second = Upload(theme, Photo("15"), old: first.Split(',')[1]);
        Assert.Equal(first.Split(',')[0], second.Split(',')[0]);
        Assert.NotEqual(first, second);
        Assert.Single(Designs());

        // Two kinds of refusal are told apart. Bytes that are no picture, a kitchen that does not
        // fit the theme and player 0 make the request fail, which gives null; an unknown theme is
        // answered with "0".
        Assert.Null(TryUpload(theme, [1, 2, 3]));
        Assert.Null(TryUpload(theme, Photo("13"), kitchen: "9"));
        Assert.Null(TryUpload(theme, Photo("13"), player: 0));
        Assert.Equal("0", TryUpload(theme, Photo("13"), room: "99999999"));
        game.Pass(3);
        // Three days later another photo is too late, while the photo that was taken last still
        // gets its old answer.
        Assert.Equal("0", Upload(theme, Photo("22")));
        Assert.Equal(second, Upload(theme, Photo("15"))); // the first answer may have been lost
    }

    [Theory]
    [InlineData(-5, true)]
    [InlineData(4, true)]
    [InlineData(6, false)]
    public void A_design_that_was_begun_before_the_settlement_still_comes_in(int minutesAfterTheEnd, bool isTaken)
    {
        var theme = OpenTheme();
        // Moves the clock to the wanted minute around the theme's end, which is in Unix seconds.
        // For 4 the target is 240 seconds after the end; the difference from now is divided into
        // days for Pass.
        game.Pass((theme["date2"]!.AsLong() + (minutesAfterTheEnd * 60) - game.Now) / 86400.0);
        // The limit is five minutes after the end: -5 and 4 give 0, and 6 gives 1. Uploads have to
        // follow the same limit.
        Assert.Equal(minutesAfterTheEnd < 5 ? 0 : 1, game.PostForState(Challenge + "gameimgtime_formal.html", new { uid = "1" }).AsInt());
        Assert.Equal(isTaken, Upload(theme, Photo("13")) != "0");
        Assert.Equal(isTaken ? 1 : 0, Designs().Count());
    }

    [Fact]
    public void A_design_stays_when_its_maker_travels_back_into_the_day_before()
    {
        // The theme with the highest number is taken, so the design belongs to the latest day
        // before the clock's zone goes back.
        Upload(Themes().MaxBy(theme => theme["id"]!.AsInt())!, Photo("13"));
        game.Travel("America/Los_Angeles");
        Assert.Single(Designs());
        Upload(OpenTheme(), Photo("15"));
        Assert.Equal(2, Designs().Count());
    }

    [Fact]
    public void Everybody_votes_on_each_pair_once_and_never_on_their_own()
    {
        Upload(OpenTheme(), Photo("13"));
        game.Pass(2);
        int votes = 0;
        // Asks for batch after batch until "STE" is no longer an object, which means that no pairs
        // are left.
        for (int batch = 0; game.PostForState(Challenge + "getvotes_formal.html",
            new { uid = game.Player, sid = 0, voteIdx = batch }) is { Kind: JsonKind.Object } shown; batch++)
        {
            // Nobody sees a dish again as long as there are others.
            if (batch == 0)
                Assert.Distinct(shown["team"]!.AsText().Split(',', ':'));

            // Pairs are separated by commas and the two designers in each by a colon, as in
            // "12:34,56:78".
            foreach (string pair in shown["team"]!.AsText().Split(','))
            {
                int[] ids = [.. pair.Split(':').Select(int.Parse)];
                Assert.DoesNotContain(game.Player, ids);
                Assert.NotNull(shown["list"]![$"{ids[0]}"]);
                Assert.Equal(1, Vote(shown, ids[0], ids[1]));
                // The same pair the other way round counts as already voted on, so nobody can vote
                // for both sides.
                Assert.Equal(0, Vote(shown, ids[1], ids[0]));
                votes++;
            }

            // A vote that names the player as winner is refused, although the opponent comes from
            // the batch.
            Assert.Equal(0, Vote(shown, game.Player, int.Parse(shown["team"]!.AsText().Split(':')[0])));
        }

        Assert.Equal(120, votes);

        int Vote(JsonTree shown, int winner, int loser) => game.PostForState(Challenge + "updatevotes_formal.html", new
        {
            uid = game.Player, sid = 0, roomid = int.Parse(shown["roomid"]!.AsText()), succesid = winner, failid = loser,
        }).AsInt();
    }

    [Theory]
    [InlineData(14)]
    [InlineData(30)]
    [InlineData(50)]
    public void The_first_prizes_gold_is_always_worth_a_part_of_a_shop_level(int level)
    {
        // The price is read from the game's own table, so prizes and shop prices are checked
        // against each other.
        long price = Facade.GetInstance().InstanceProxy<ShopLevelSourceDataProxy>().datas.Find(row => row.id == level)!.coin;
        foreach (var theme in Themes(level))
        {
            // Prizes are separated by "#" and their parts by commas; the third part of the first
            // one is the amount.
            string[] gold = theme["prizes5"]!.AsText().Split('#')[0].Split(',');
            // The amount grows by 1.3 per level before it is paid. At level 14 the factor is about
            // 39.4, so 100 stands for some 3940 gold, which must be between a tenth and six tenths
            // of the price.
            Assert.InRange(int.Parse(gold[2]) * Math.Pow(1.3, level) / price, .1, .6);
        }
    }

    private IEnumerable<JsonTree> Themes(int level = 50) =>
        game.PostForState(Challenge + "getImgLabel_formal.html", new { uid = game.Player, sid = 0, shoplevel = level }).Items;

    /// <summary>Waits for the theme of a kitchen, if need be.</summary>
    private JsonTree OpenTheme(string? kitchen = null)
    {
        // The first look costs no time, and a day passes after each one that finds nothing.
        // Callers must therefore read the clock afterwards, not before.
        for (int day = 0; day < 20; day++, game.Pass(1))
        {
            if (Themes().FirstOrDefault(theme => kitchen == null || theme["maketype"]!.AsText() == kitchen) is { } found)
                return found;
        }

        throw new InvalidOperationException("There is no theme for this kitchen");
    }

    private IEnumerable<JsonTree> Designs() =>
        game.PostForState(Challenge + "getparts_formal.html", new { uid = game.Player, sid = 0 }).Items;

    /// <summary>
    /// Returns the whole answer, not its "STE". The theme's number is sent as a number, the
    /// design's as text.
    /// </summary>
    private JsonTree Result(JsonTree design) => game.Post(Challenge + "getpartResults_formal.html", new
    {
        uid = game.Player, sid = 0, roomid = int.Parse(design["roomid"]!.AsText()), id = design["id"]!.AsText(),
    });

    /// <summary>
    /// For uploads that are expected to be answered. A failed request would still give null here.
    /// </summary>
    private string Upload(JsonTree theme, byte[] photo, string old = "") => TryUpload(theme, photo, old)!;

    private string? TryUpload(JsonTree theme, byte[] photo, string old = "",
        string? kitchen = null, string? room = null, int? player = null)
    {
        var form = new NetForm();
        form.Add("uid", $"{player ?? game.Player}");
        form.Add("names", "5bCP5ruh");
        form.Add("labelid", room ?? theme["id"]!.AsText());
        form.Add("maketype", kitchen ?? theme["maketype"]!.AsText());
        form.Add("sutype", "1"); // made quickly, of which the photo shows nothing
        if (old.Length > 0)
            form.Add("imgpath", old);

        form.AddFile("image", "img.jpg", photo);
        // Changing a design has a page of its own, chosen by whether an old photo is named.
        string page = old.Length > 0 ? "uploadupdate_formal.html" : "uploadnew_formal.html";
        // A file needs a form, so this goes round game.Ask and must call Tick itself before the
        // response can be read.
        var request = new NetRequest(HttpMethod.Post, HttpManager.URL_ZODIZI_SERVER + Tovceshi + page) { Form = form }.Send();
        game.Tick();
        return request.Response!.IsSuccess ? request.Response.Text : null;
    }

    /// <summary>
    /// Draws the dish centred on a plain ground: 240 on either side of 600 makes 1080, and 88 above
    /// and below makes 776. The picture comes from the current World, so the game must be running.
    /// </summary>
    private static byte[] Photo(string dish)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1080, 776));
        surface.Canvas.Clear(new SKColor(0xfffbe3d6));
        World.Current.Pictures.Load("Cooking/cookingimg/" + dish).DrawShapes(surface.Canvas, SKRect.Create(240, 88, 600, 600));
        using var photo = surface.Snapshot();
        return photo.Encode(SKEncodedImageFormat.Jpeg, 75).ToArray();
    }
}
