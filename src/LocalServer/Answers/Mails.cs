using System.Globalization;

namespace LocalServer.Answers;

/// <summary>
/// Letters: the town's, which come some days after a player began or once their cafe has grown, those of the cats to somebody who was
/// away, and those of friends. And the notice before the door.
/// </summary>
internal sealed class Mails : Feature
{
    private const int LettersOfTurn = 1000;
    private const int NeighboursAtMost = 1000;
    private const int DaysOfFriends = 10;
    private const double ChanceToWrite = .06;
    private const int SecondsBetweenNotes = 300;

    /// <summary>The last letter that was already sent when the server didn't write down yet until when each waits.</summary>
    private const int LastWithoutRecord = 14;

    /// <summary>
    /// Somebody who has missed two days or more was away. The letter for them holds a nap ticket, with which playing every second day would
    /// pay better than coming each day.
    /// </summary>
    private const int LongAbsence = 60 * 3600;

    /// <summary>After such an absence what came meanwhile is handed over as one letter.</summary>
    private const int MonthAway = 30 * Day;

    private const int FirstGatheredMail = 1_400_000_000;

    /// <summary>A little less than a day, so that whoever comes once a day gets one each time.</summary>
    private const int SecondsBetweenStories = 20 * 3600;

    private readonly List<Letter> letters;
    private readonly List<Notice> notices;
    private readonly List<Gift> gifts;

    public Mails(Back back) : base(back)
    {
        letters = back.ReadTable<Letter>("Server/Mails");
        notices = back.ReadTable<Notice>("Server/Notices");
        gifts = back.ReadTable<Gift>("Server/FriendGifts");
        OnState("index/Challenge/emailidsnew.html", ask => ListFor(Back.Players.Get(ask.Player)));
        On("index/Challenge/emailnewnew.html", Open);
        Accept("index/Challenge/updateemail.html");
        On("zodizi/Index/GongGao.html", ShowNotice);
    }

    private string ListFor(Player player)
    {
        long left = player.SeenAt;
        HandOver(player);
        NoteVisit(player);
        if (left > 0 && Back.Now - left >= MonthAway)
            Gather(player, left);

        return string.Join(',', DueFor(player).Select(mail => mail.Id));
    }

    /// <summary>
    /// A letter that comes once waits for a player who is away, and its days begin when they are back. The end is written down, as the game
    /// forgets a letter with it: offered any longer, it would pay again.
    /// </summary>
    private void HandOver(Player player)
    {
        bool isAny = false;
        var open = letters.Where(letter => letter.IsOnce && IsFor(letter, player) && !player.LettersUntil.ContainsKey(letter.Id))
            .OrderBy(letter => SentOnce(letter, player)).ThenBy(letter => letter.Level).ToList();
        foreach (var letter in open)
        {
            long sent = SentOnce(letter, player);
            if (sent > Back.Now || (letter.IsStory && Back.Now < LastStory(player) + SecondsBetweenStories))
                continue;

            // Whoever was here after it was sent, and before the ends were written down, has had it then.
            bool wasHandedOver = letter.Id <= LastWithoutRecord && (sent <= player.SeenAt || player.SeenAt == 0);
            player.LettersUntil[letter.Id] = (wasHandedOver ? sent : Back.Now) + (letter.Days * Day);
            isAny = true;
        }

        if (isAny)
            Back.Players.Save();
    }

    /// <summary>When the player last got a letter that goes on with a story.</summary>
    private long LastStory(Player player) => letters.Where(letter => letter.IsStory)
        .Max(letter => HandedOver(letter, player));

    private static long HandedOver(Letter letter, Player player) =>
        player.LettersUntil.TryGetValue(letter.Id, out long until) ? until - (letter.Days * Day) : 0;

    private void NoteVisit(Player player)
    {
        long away = Back.Now - player.SeenAt;
        if (away < SecondsBetweenNotes)
            return;

        if (player.SeenAt > 0 && away >= LongAbsence)
            player.ReturnedAt = Back.Now;

        player.SeenAt = Back.Now;
        Back.Players.Save();
    }

    /// <summary>
    /// Binds all letters together that have been sent since a visit. Those of the minutes after it stay single: the player may have looked
    /// again without a note, and taken what was in them. The one that goes on with a story stays single, too: it came to be read.
    /// </summary>
    private void Gather(Player player, long visit)
    {
        List<Mail> mails = [.. DueFor(player)
            .Where(mail => mail.Sent > visit + SecondsBetweenNotes && !letters.Exists(letter => letter.IsStory && letter.Id == mail.Id))];
        if (mails.Count < 2)
            return;

        player.Gathered.RemoveAll(bundle => Back.Now >= bundle.End);
        player.Gathered.Add(new GatheredLetters
        {
            Ids = mails.ConvertAll(mail => mail.Id),
            Sent = Back.Now,
            End = mails.Max(mail => mail.End),
            Text = string.Join("\n\n", mails.Select(mail => $"【{mail.Title}】\n{mail.Text}")),
            Rewards = SumOf(mails.SelectMany(mail => mail.Rewards.Split('|', StringSplitOptions.RemoveEmptyEntries))),
        });
        Back.Players.Save();
    }

    /// <summary>Adds up what is written as kind,id,count. An amount that grows with the shop stays as it is.</summary>
    private static string SumOf(IEnumerable<string> rewards)
    {
        var counts = new Dictionary<string, int>();
        var others = new List<string>();
        foreach (string reward in rewards)
        {
            int comma = reward.LastIndexOf(',');
            if (int.TryParse(reward[(comma + 1)..], CultureInfo.InvariantCulture, out int count))
                counts[reward[..comma]] = counts.GetValueOrDefault(reward[..comma]) + count;
            else
                others.Add(reward);
        }

        return string.Join('|', counts.Select(goods => $"{goods.Key},{goods.Value}").Concat(others));
    }

    private IEnumerable<Mail> DueFor(Player player) =>
        LettersFor(player).Where(mail => !player.Gathered.Exists(bundle => bundle.Ids.Contains(mail.Id)))
            .Concat(player.Gathered.Select(Post))
            .Where(mail => Back.Now >= mail.Sent && Back.Now < mail.End);

    private static Mail Post(GatheredLetters bundle) => new(
        FirstGatheredMail + (int)(bundle.Sent / Day), bundle.Sent, bundle.End, "你不在的这些日子", "邮差把信捆成了一捆，绳结是猫打的。",
        $"店长：\n\n欢迎回来。这些日子的信都在这里，礼物也放在一起了。\n\n{bundle.Text}", bundle.Rewards);

    private IEnumerable<Mail> LettersFor(Player player) =>
        letters.Where(letter => IsFor(letter, player))
            .Select(letter => Post(letter, player))
            .Concat(Back.Town.Neighbours.SelectMany(neighbour => WriteOf(neighbour, player)))
            .Concat(Back.Senders.SelectMany(send => send(player)));

    private static bool IsFor(Letter letter, Player player) =>
        player.ShopLevel >= letter.Level && (!letter.IsForReturn || player.ReturnedAt > 0);

    /// <summary>It waits until the cafe has grown enough, however long that takes.</summary>
    private static long SentOnce(Letter letter, Player player) =>
        Math.Max(player.Since + (letter.After * Day), player.GrownAt(letter.Level));

    /// <summary>A letter, and where it comes again and again the last of them.</summary>
    private Mail Post(Letter letter, Player player)
    {
        if (letter.IsForReturn)
        {
            int daysOfPlayer = (int)((player.ReturnedAt - player.Since) / Day);
            return Write(letter, daysOfPlayer, player.ReturnedAt);
        }

        if (letter.IsOnce)
        {
            // Not handed over yet, it has no end, and isn't offered. One that had to wait for others was written when it came.
            long sent = letter.IsStory ? HandedOver(letter, player) : SentOnce(letter, player);
            return Write(letter, 0, sent) with
            {
                Text = Fill(letter.Text, player),
                End = player.LettersUntil.GetValueOrDefault(letter.Id),
            };
        }

        long first = player.Since + (letter.After * Day);
        long turn = Math.Max(0, (Back.Now - first) / (letter.Every * Day));
        return Write(letter, turn, first + (turn * letter.Every * Day));
    }

    private static Mail Write(Letter letter, long turn, long sent)
    {
        var words = WordsOf(letter, turn);
        return new Mail(
            (int)(letter.Id + (turn * LettersOfTurn)), sent, sent + (letter.Days * Day),
            words.Title, words.Line, words.Text, letter.Rewards);
    }

    /// <summary>
    /// Whoever comes back often would soon know one text by heart. Those that tell a story come once, in their order. After the last one
    /// comes only what can be said again.
    /// </summary>
    private static Wording WordsOf(Letter letter, long turn)
    {
        List<Wording> all = [new(letter.Title, letter.Line, letter.Text, letter.Again), .. letter.Others];
        if (letter.IsForReturn || turn < all.Count)
            return all[(int)(turn % all.Count)];

        var again = all.FindAll(words => words.Again);
        return again.Count > 0 ? again[(int)((turn - all.Count) % again.Count)] : all[^1];
    }

    /// <summary>Puts in what the player has done so far.</summary>
    private string Fill(string text, Player player) => text
        .Replace("{days}", Text(1 + ((Back.Now - player.Since) / Day)))
        .Replace("{dishes}", Text(CountOwned(player.Foods)))
        .Replace("{cats}", Text(CountOwned(player.Cats)));

    /// <summary>The game reports what it owns as "id,level|id,level|".</summary>
    private static int CountOwned(string goods) => goods.Count(sign => sign == '|');

    /// <summary>Friends write on days of their own, and mostly put something into the envelope.</summary>
    private IEnumerable<Mail> WriteOf(Neighbour friend, Player player)
    {
        if (!Back.Circles.Of(player.Id).Since.TryGetValue(Text(friend.Id), out long since) || friend.Words.Count == 0)
            yield break;

        long today = Back.Now / Day;
        for (long day = today - DaysOfFriends; day <= today; day++)
        {
            var draw = Town.Draw(friend.Id, (day * 10) + 4);
            if (draw.NextDouble() > ChanceToWrite)
                continue;

            long sent = (day * Day) + draw.Next(Day);
            if (sent < since)
                continue;

            string words = friend.Words[draw.Next(friend.Words.Count)];
            string gift = draw.Next(4) > 0 && gifts.Count > 0 ? gifts[draw.Next(gifts.Count)].Rewards : "";
            int id = (int)(day * NeighboursAtMost) + (friend.Id % NeighboursAtMost);
            string greeting = player.Name.Length > 0 ? $"{player.Name}：\n\n" : "";
            yield return new Mail(id, sent, sent + (DaysOfFriends * Day), $"{friend.Name}的来信", words,
                $"{greeting}{words}\n\n{friend.Cafe} {friend.Name}", gift);
        }
    }

    private object Open(Ask ask)
    {
        var player = Back.Players.Get(ask.Number("yuid"));
        var wanted = ask.Numbers("uid");
        return new { STE = DueFor(player).Where(mail => wanted.Contains(mail.Id)).Select(Show).ToList() };
    }

    private static object Show(Mail mail) => new
    {
        id = Text(mail.Id),
        titles = mail.Title,
        contents = mail.Line,
        types = mail.Rewards.Length > 0 ? "1" : "2",
        imgid = "",
        wpid = mail.Rewards,
        times1 = Text(mail.Sent),
        etimes = Text(mail.End),
        contents1 = mail.Text,
        urls = "",
        vers = "",
        beginday = "",
        uids = "",
    };

    /// <summary>
    /// The notice for the first start of a day. Each of the player's first days has one of its own, from the second day on. After these
    /// days the way into the cafe is free.
    /// </summary>
    private object ShowNotice(Ask ask)
    {
        int today = Back.Date.DayOfYear;
        if (Back.Players.Find(ask.Player) is not { } player || player.NoticeDay == today)
            return new { STE = "0" };

        var first = Back.DateOf(player.Since);
        int daysBefore = (int)(Back.Date.Date - first.Date).TotalDays;
        if (notices.ElementAtOrDefault(daysBefore - 1) is not { } notice)
            return new { STE = "0" };

        player.NoticeDay = today;
        Back.Players.Save();
        return new { STE = "1", CONTENT = Engine.ObjectJson.Write(new { titles = notice.Title, contents = notice.Text }) };
    }

    private sealed class Letter
    {
        public int Id { get; set; }

        /// <summary>It comes so many days after the beginning, and waits for so many days.</summary>
        public int After { get; set; }
        public int Days { get; set; } = 30;

        /// <summary>Days until it comes again; 0 for once.</summary>
        public int Every { get; set; }

        /// <summary>Whether it comes each time that the player has missed a day, in place of some days after the beginning.</summary>
        public bool IsForReturn { get; set; }

        public bool IsOnce => Every == 0 && !IsForReturn;

        /// <summary>Whether it goes on with what the town's people have told. Such letters come to be read, never two on one day.</summary>
        public bool IsStory { get; set; }

        /// <summary>The level that the cafe needs.</summary>
        public int Level { get; set; }

        public string Title { get; set; } = "";

        /// <summary>Stands in the list.</summary>
        public string Line { get; set; } = "";

        public string Text { get; set; } = "";

        /// <summary>Whether this text can come again after all others, as it goes on with nothing.</summary>
        public bool Again { get; set; }

        /// <summary>What a letter that comes more than once says the next times, in turn.</summary>
        public List<Wording> Others { get; set; } = [];

        public string Rewards { get; set; } = "";
    }

    private sealed record Wording(string Title = "", string Line = "", string Text = "", bool Again = false);

    private sealed class Gift
    {
        public string Rewards { get; set; } = "";
    }

    private sealed class Notice
    {
        public string Title { get; set; } = "";
        public string Text { get; set; } = "";
    }
}
