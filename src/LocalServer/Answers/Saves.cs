using System.Globalization;
using Engine;
using Bean = HttpEntity.GameDataBean;

namespace LocalServer.Answers;

/// <summary>Keeps the players' whole saves, and hands them out again.</summary>
internal sealed class Saves : Feature
{
    private const string Newest = "newest";
    private const string SupportFolder = "support";

    /// <summary>The beginning of the names under which the hall's title sends saves.</summary>
    private const string FromTitle = "cc";

    /// <summary>How many copies that came with a player's purchases are kept. Each is as large as the save.</summary>
    private const int MostCopies = 20;

    private static readonly object none = new { STE = "NULL" };

    private readonly List<SupportCode> codes;

    public Saves(Back back) : base(back)
    {
        codes = back.ReadTable<SupportCode>("Server/SupportCodes");
        On("zodizi/Gamedata/save.html", ask => Keep(ask, isCounted: true));
        On("zodizi/Gamedata/saveshop.html", KeepWithLevel);
        On("zodizi/Gamedata/savenonumber.html", ask => Keep(ask, isCounted: false));
        On("zodizi/Gamedata/updata.html", KeepForSupport);
        On("zodizi/Gamedata/recovernow.html", GiveOwn);
        On("zodizi/Gamedata/recover.html", ask => Give(ask.Player, ask.Text("non")));
        On("zodizi/Gamedata/syncinfo.html", GiveByCode);
        On("zodizi/Index/ucommand.html", ask => new { CMD = codes.Find(known => known.Code == ask.Text("code"))?.Command ?? "" });
        On("zodizi/Gamedata/downdata.html",
            ask => Load(ask.Text("cmd") is Newest ? NameOf(ask.Player) : SupportName(ask.Text("cmd"))) ?? none);
    }

    /// <summary>
    /// Uploads count up, most of them with each. One that lies behind comes from an older save, and the player is offered the newer one.
    /// </summary>
    private object Keep(Ask ask, bool isCounted)
    {
        // What can't be given back must not replace the only copy.
        if (ask.Player <= 0 || !IsSave(ask))
            return none;

        var player = Back.Players.Get(ask.Player);
        int number = ask.Number("number");
        bool isOlder = number < player.SaveNumber || (isCounted && number == player.SaveNumber && !IsKept(ask, player));
        bool isBehind = player.SaveTime > 0 && isOlder;
        string record = player.SaveTime > 0 ? Back.Players.DescribeSave(player) : "0";

        if (!isBehind)
        {
            Back.Save(NameOf(player.Id), ask.Data);
            player.SaveNumber = number;
            player.SaveTime = Back.Now;
            Back.Players.Save();
        }

        string state = isBehind ? "SYNC" : "OK";
        return new { STE = state, SIGN = Sign(ask.Text("noncestr")), record, rtime = Accounts.LongAgo, number = player.SaveNumber };
    }

    /// <summary>Comes when the shop has risen.</summary>
    private object KeepWithLevel(Ask ask)
    {
        var player = Back.Players.Get(ask.Player);
        player.SetShopLevel(Math.Max(player.ShopLevel, ask.Number("t_point")), Back.Now);
        return Keep(ask, isCounted: false);
    }

    private object KeepForSupport(Ask ask)
    {
        string[] words = [ask.Text("sign"), ask.Text("noncestr")];
        bool isPurchase = words.SequenceEqual(Back.Settings.PaymentWords);
        if (!isPurchase && !words.SequenceEqual(Back.Settings.SupportWords))
            return none;

        string name = ask.Text("f_name");
        Back.Save(SupportName(name), ask.Data);
        if (isPurchase)
            DeleteOldCopies(name.Split('_')[0]);

        return new { STE = "OK" };
    }

    /// <summary>The names of these copies are the player's id, the price and the time.</summary>
    private void DeleteOldCopies(string player) => CopiesOf(Back, player)
        .OrderByDescending(name => name.Split('_', 3)[^1], StringComparer.Ordinal)
        .Skip(MostCopies).ToList()
        .ForEach(name => Back.DeleteFile(name));

    private object GiveOwn(Ask ask)
    {
        string openId = Back.Players.Get(ask.Player).OpenId;
        string proof = Common.Md5Sum($"{ask.Player}+{openId}+{ask.Text("non")}");
        return openId.Length == 0 || proof == ask.Text("sha") ? Give(ask.Player, ask.Text("non")) : new { STE = "ERROROPENID!" };
    }

    private object GiveByCode(Ask ask) => ask.Text("cmd") is Newest
        ? Give(ask.Player, ask.Text("non"))
        : Give(SupportName(ask.Text("cmd")), ask.Text("non"));

    private object Give(int player, string nonce) => Give(NameOf(player), nonce);

    private object Give(string name, string nonce)
    {
        if (Load(name) is not { } save)
            return none;

        save.sign = Sign(nonce);
        return save;
    }

    /// <summary>
    /// Whether this very upload came before, and its answer was lost. Two devices that upload in the same second have the same nonce, so
    /// the save itself is compared, too.
    /// </summary>
    private bool IsKept(Ask ask, Player player) =>
        Load(NameOf(player.Id)) is { noncestr.Length: > 0 } kept
        && kept.noncestr == ask.Text("noncestr") && kept.data_zip == ask.Text("data_zip");

    private static bool IsSave(Ask ask)
    {
        try
        {
            var save = ObjectJson.Read<Bean>(ask.Data.ToString());
            return save is { data_zip: not null } && (save.data_zip + save.game_zip + save.guide_zip).Length > 0;
        }
        catch (JsonTextException)
        {
            return false;
        }
    }

    private Bean? Load(string name) => Back.Load<Bean>(name) is { data_zip: not null } save ? save : null;

    private string Sign(string nonce) => Prove(Back.Settings.RecordWords, nonce);

    private static string NameOf(int player) => string.Create(CultureInfo.InvariantCulture, $"saves/{player}");

    /// <summary>
    /// Deletes a player's save and its copies. Those from the hall's title don't say whose they are. No player can fetch them here, so all
    /// of them go.
    /// </summary>
    /// <returns>False when another program holds one of them.</returns>
    public static bool DeleteAllOf(Back back, int player)
    {
        string save = NameOf(player) + ".json";
        List<string> copies = [Back.Damaged + save, .. CopiesOf(back, Text(player)), .. back.ListFiles(SupportFolder, FromTitle)];
        return copies.Append(save).All(back.DeleteFile);
    }

    private static List<string> CopiesOf(Back back, string player) => back.ListFiles(SupportFolder, player + "_");

    /// <summary>Names come from outside, so only harmless characters of them reach the file's name.</summary>
    private static string SupportName(string name) =>
        SupportFolder + "/" + string.Concat(name.Where(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-'));

    /// <summary>A code that players get from the support, and the command that it carries out.</summary>
    private sealed class SupportCode
    {
        public string Code { get; set; } = "";
        public string Command { get; set; } = "";
    }
}
