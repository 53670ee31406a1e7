using System.Globalization;

namespace LocalServer.Answers;

/// <summary>Letters, which come some days after a player began or once their cafe has grown, and the notice before the door.</summary>
internal sealed class Mails : Feature
{
    private const int SecondsPerDay = 86400;

    private readonly List<Letter> letters;
    private readonly List<Notice> notices;

    public Mails(Back back) : base(back)
    {
        letters = back.ReadTable<Letter>("Server/Mails");
        notices = back.ReadTable<Notice>("Server/Notices");
        OnState("index/Challenge/emailidsnew.html", ask => string.Join(',', DueFor(Back.Players.Get(ask.Player)).Select(mail => mail.Id)));
        On("index/Challenge/emailnewnew.html", Open);
        Accept("index/Challenge/updateemail.html");
        On("zodizi/Index/GongGao.html", ShowNotice);
    }

    private IEnumerable<Letter> DueFor(Player player) =>
        letters.Where(letter => Back.Now >= SentAt(letter, player) && Back.Now < EndOf(letter, player) && player.ShopLevel >= letter.Level);

    private object Open(Ask ask)
    {
        var player = Back.Players.Get(ask.Number("yuid"));
        var wanted = ask.Numbers("uid");
        return new { STE = DueFor(player).Where(letter => wanted.Contains(letter.Id)).Select(letter => Show(letter, player)).ToList() };
    }

    private object Show(Letter letter, Player player) => new
    {
        id = Text(letter.Id),
        titles = letter.Title,
        contents = letter.Line,
        types = letter.Rewards.Length > 0 ? "1" : "2",
        imgid = "",
        wpid = letter.Rewards,
        times1 = Text(SentAt(letter, player)),
        etimes = Text(EndOf(letter, player)),
        contents1 = letter.Text,
        urls = "",
        vers = "",
        beginday = "",
        uids = "",
    };

    private static long SentAt(Letter letter, Player player) => player.Since + (letter.After * SecondsPerDay);

    private static long EndOf(Letter letter, Player player) => SentAt(letter, player) + (letter.Days * SecondsPerDay);

    /// <summary>One a day, in turn.</summary>
    /// <summary>News for the first start of a day. Who has never played is not kept at the door by them.</summary>
    private object ShowNotice(Ask ask)
    {
        int today = Back.Date.DayOfYear;
        if (notices.Count == 0 || Back.Players.Find(ask.Player) is not { } player || player.NoticeDay == today) return new { STE = "0" };
        player.NoticeDay = today;
        Back.Players.Save();
        var notice = notices[today % notices.Count];
        return new { STE = "1", CONTENT = Engine.ObjectJson.Write(new { titles = notice.Title, contents = notice.Text }) };
    }

    private sealed class Letter
    {
        public int Id { get; set; }
        public int After { get; set; }
        public int Days { get; set; } = 30;
        public int Level { get; set; }
        public string Title { get; set; } = "";

        /// <summary>Stands in the list.</summary>
        public string Line { get; set; } = "";

        public string Text { get; set; } = "";
        public string Rewards { get; set; } = "";
    }

    private sealed class Notice
    {
        public string Title { get; set; } = "";
        public string Text { get; set; } = "";
    }
}
