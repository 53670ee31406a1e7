using Engine;

namespace LocalServer.Answers;

/// <summary>Registration, login, the time, and what else stands before the hub.</summary>
internal sealed class Accounts : Feature
{
    // Seconds since the save last moved to another device. On this machine none does, so it is always long enough.
    public const string LongAgo = "2592000";

    public Accounts(Back back) : base(back)
    {
        On("zodizi/Guser/tGameuser.html", ask => Registered(Back.Players.Register(ask.Text("phone"))));
        On("zodizi/Guser/wxGameuser.html", RegisterWechat);
        On("index/Guser/wxGameuser.html", RegisterWechat);
        On("zodizi/Guser/qqGameuser.html", ask =>
            ask.Player > 0 ? BindQQ(ask) : Registered(ByOpenId(ask.Text("openid"), ask.Text("phone"))));
        On("zodizi/Wxlogin/uinfo.html", BindWechat);
        OnState("index/Challenge/userrelieve.html", Release);
        On("zodizi/Guser/uLoginT.html", LogIn);
        On("zodizi/Qdlogin/login.html", LogInByChannel);
        On("index/Doevent/getTimestamp.html", TellTime);
        On("index/Doevent/getHostkey.html", _ => Back.Settings.Hosts);
        On("index/Friends/getholiday.html", _ => new { types = IsHoliday(Back.Date) ? 1 : 0, times = Back.Now });
        On("zodizi/Guser/updateUserCache.html", _ => new { STE = "OK", TIME });
        On("index/Guser/updateUserCache.html", _ => new { STE = "OK", TIME });
        On("index/Challenge/updateuserinfo.html", TakeSummary);
        On("index/Challenge/updatenames.html", Rename);
        Accept("index/Challenge/setAll1info.html", "index/Report/checkpoint.html");
        Accept("index/Report/savelog.html", "zodizi/Zazud/setuserinform.html", "index/Challenge/updateinterface.html");
        Accept("zodizi/Zazud/updatetask.html", "zodizi/Options/optionsinput.html", "zodizi/Gamedata/saveZodiziStory.html");
        OnState("index/Challenge/advinsert.html", _ => 1);
    }

    private string TIME => Text(Back.Now);

    private object Registered(Player player) => new { STE = "OK", UID = Text(player.Id), TIME };

    private object RegisterWechat(Ask ask) => Registered(ByOpenId(ask.Text("openid"), ask.Text("phone")));

    private Player ByOpenId(string openId, string device) =>
        Back.Players.FindByOpenId(openId) ?? Back.Players.RegisterAccount(device, openId);

    private object BindQQ(Ask ask)
    {
        if (ask.Text("openid").Length == 0)
            return new { STE = "ERR" };

        var owner = Back.Players.Bind(ask.Text("openid"), ask.Player);
        if (owner.Id == ask.Player)
            return Registered(owner);

        return new { STE = "COVER", UID = Text(owner.Id), TIME, day = Text(owner.ShopLevel), record = RecordOf(owner) };
    }

    /// <summary>There is no WeChat to ask whose code it is, so the same code always stands for the same person.</summary>
    private object? BindWechat(Ask ask)
    {
        if (ask.Text("code").Length == 0)
            return null;

        string openid = Common.Md5Sum(ask.Text("code"));
        var owner = Back.Players.Bind(openid, ask.Player);
        return new { uid = Text(owner.Id), openid, TIME, day = Text(owner.ShopLevel), record = RecordOf(owner), rtime = LongAgo };
    }

    private string RecordOf(Player player) => player.SaveTime > 0 ? Back.Players.DescribeSave(player) : "0|0";

    /// <summary>
    /// Asking twice does no harm: the first answer may have been lost. The account goes last, as the player keeps it while something of it
    /// can't be deleted.
    /// </summary>
    private string Release(Ask ask)
    {
        if (ask.Player < 1 || !Saves.DeleteAllOf(Back, ask.Player))
            return "ERR";

        Back.Guilds.Forget(ask.Player);
        Back.Players.Release(ask.Player);
        return "OK";
    }

    private object LogIn(Ask ask)
    {
        // Whatever id the save names is let in: there is no other way into that save.
        Back.Players.Get(ask.Player);
        return new
        {
            STE = "OK",
            SIN = Prove(Back.Settings.LoginWords, $"{ask.Text("uid")}+{ask.Text("non")}"),
            CODE = "",
            TIME,
            ROOM = "1"
        };
    }

    /// <summary>An account of a shop: known from before, new on this machine's player, or new altogether.</summary>
    private object LogInByChannel(Ask ask)
    {
        string openId = new Ask(Common.Radozu64Decode(ask.Text("info"))!).Text("open_id");
        var player = Back.Players.FindByOpenId(openId);
        if (player == null && ask.Player > 0 && Back.Players.Get(ask.Player) is { OpenId.Length: 0 } own)
        {
            own.OpenId = openId;
            Back.Players.Save();
            player = own;
        }

        player ??= Back.Players.RegisterAccount(ask.Text("phone"), openId);
        string record = player.SaveTime > 0 ? Back.Players.DescribeSave(player) : "";
        string uid = Text(player.Id);
        return new { UID = uid, TIME, record, rtime = LongAgo, day = Text(player.ShopLevel), uid, openid = openId };
    }

    private object TellTime(Ask ask) => new { TIME, SIN = Prove(Back.Settings.TimeWords, ask.Text("NONCE")) };

    private object? TakeSummary(Ask ask)
    {
        var player = Back.Players.Get(ask.Player);
        player.Name = Common.Radozu64Decode(ask.Text("names"))!;
        player.Head = ask.Text("headid");
        player.Sex = Math.Max(0, ask.Number("sexs"));
        player.SetShopLevel(Math.Max(1, ask.Number("halltime")), Back.Now);
        player.Scores = [ask.Long("storeing"), ask.Long("golds"), ask.Long("catrating"), ask.Long("clerkrating")];
        player.Cats = ask.Text("cats");
        player.Foods = ask.Text("foods");
        Back.Players.Save();
        return null;
    }

    /// <summary>A name that a neighbour bears is taken.</summary>
    private object Rename(Ask ask)
    {
        string name = Common.Radozu64Decode(ask.Text("names"))!;
        if (Back.Town.Neighbours.Exists(neighbour => neighbour.Name == name))
            return new { STE = 0 };

        Back.Players.Get(ask.Player).Name = name;
        Back.Players.Save();
        return new { STE = 1 };
    }

    private static bool IsHoliday(DateTimeOffset day) => day.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday
        || (day.Month, day.Day) is (1, 1) or (5, >= 1 and <= 5) or (10, >= 1 and <= 7);
}
