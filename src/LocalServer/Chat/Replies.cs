using System.Text.RegularExpressions;
using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>
/// What neighbours answer when a player says something. They answer only what is surely meant: a greeting, thanks, good night, or a
/// question about the game. All else may be said in earnest, where a friendly line that doesn't fit would hurt. So it stays without an
/// answer, except for danger: there they name people and numbers that help.
/// </summary>
internal sealed class Replies(Back back, TalkDiary diary)
{
    /// <summary>Occasions that the table has words for.</summary>
    public const string Picture = "@picture", Packet = "@packet", Thanks = "@thanks", Full = "@full";

    private const string Reactions = "*";

    /// <summary>The first row that knows a player's words answers, so danger comes first.</summary>
    private readonly List<Row> rows = back.ReadTable<Row>("Server/TalkReplies");

    /// <summary>When a player spoke of danger last, in whichever room.</summary>
    private long lastDanger;

    /// <summary>What neighbours say to each other's remarks.</summary>
    public string[] ToNeighbours => [.. RowFor(Reactions)?.Say ?? []];

    /// <summary>The subject of a player's words in the table; null for what nobody answers.</summary>
    public string? SubjectOf(string words) => RowAbout(words)?.About;

    /// <summary>Whether a player speaks of danger, beside which nobody goes on joking.</summary>
    public bool IsGrave(string words) => RowAbout(words)?.IsGrave == true;

    /// <summary>The answer to a player's words; null when no neighbour answers. Who is called by name answers.</summary>
    public Said? To(string words, string player, IReadOnlyList<Neighbour> people, long now, TalkBook book)
    {
        var called = people.FirstOrDefault(neighbour => words.Contains(neighbour.Name, StringComparison.Ordinal));
        var row = RowAbout(words);
        if (row == null && called != null)
            row = RowAbout(words.Replace(called.Name, "", StringComparison.Ordinal));

        if (row?.IsGrave == true)
        {
            lastDanger = now;

            // A guild may have no other members yet.
            if (people.Count == 0)
                people = back.Town.Neighbours;
        }
        else if (now < lastDanger + Chatter.Tact && row?.Cheerful == true)
        {
            // Thanks or a good night may belong to what was said before.
            return null;
        }

        return Say(row, player, called != null ? [called] : people, now, book, rest: 0);
    }

    /// <summary>A neighbour's comment on one of the occasions above. Only a player who has helped is always thanked.</summary>
    public Said? On(string occasion, string player, IReadOnlyList<Neighbour> people, long now, TalkBook book) =>
        Say(RowFor(occasion), player, people, now, book, occasion == Thanks ? 0 : TalkDiary.Pause);

    private Row? RowAbout(string words)
    {
        string simplified = Traditional.Simplify(words);
        return rows.Find(row => row.IsAbout(simplified));
    }

    private Row? RowFor(string sign) => rows.Find(row => row.About == sign);

    /// <param name="rest">How many seconds ago the same words must have been said, else nobody says them.</param>
    private Said? Say(Row? row, string player, IReadOnlyList<Neighbour> people, long now, TalkBook book, long rest)
    {
        if (row == null || people.Count == 0)
            return null;

        var draw = Dice.Draw(row.About.Length, (int)now);
        if (Choose(row.Say, now, draw, rest) is not { } words)
            return null;

        diary.Note(words, now);
        diary.Save();
        var speaker = people[draw.Next(people.Count)];
        string text = book.Fill(words, speaker, draw).Replace("{player}", player);

        // Help comes at once, as the player may leave or write on.
        int typing = row.IsGrave ? 0 : (text.Length / 4) + draw.Next(3);
        return new Said(speaker, text, now + 2 + typing);
    }

    /// <summary>An answer that nobody has given for two weeks, else the one that is longest ago.</summary>
    private string? Choose(List<string> answers, long now, Random draw, long rest)
    {
        var news = answers.FindAll(answer => diary.IsNew(answer, now));
        if (news.Count > 0)
            return news[draw.Next(news.Count)];

        string? oldest = answers.MinBy(diary.LastTimeOf);
        return oldest != null && now >= diary.LastTimeOf(oldest) + rest ? oldest : null;
    }

    private sealed class Row
    {
        private const string Opening = "(?:大家|各位|街坊们?|店长们?|你们?|请问|问一下|谁知道)*";
        private const string Closing = "(?:大家|各位|街坊们?|店长们?|[啊呀呢啦哦吧嘛吗了哈喵的])*";

        private const string How = "(?:怎么|怎样|如何|在?哪里?|在?哪儿|去哪里?|什么时候|多久)";
        private const string Get = "(?:才?能|可以)?(?:得到?|获得|获取|恢复|加|来|弄|有|拿|赚|买|领|求|要|补|涨|攒)?(?:一点|一次)?";

        private static readonly Regex signs = new(@"[\s\p{P}\p{S}]");

        /// <summary>All but the stars that cover bad words. What stands beside these isn't all that was said.</summary>
        private static readonly Regex signsButCovers = new(@"(?<!\*)\*(?!\*)|[\s\p{P}\p{S}-[*]]");

        private Regex? danger;
        private Regex? harmless;
        private Regex? whole;

        /// <summary>The name of the subject, or a sign: the remarks of neighbours, or an occasion.</summary>
        public string About { get; set; } = "";

        /// <summary>Only for danger: regular expressions for a part of a player's words, without signs and spaces.</summary>
        public List<string> Anywhere { get; set; } = [];

        /// <summary>What only sounds like the danger. It's taken out before that is looked for.</summary>
        public List<string> Unless { get; set; } = [];

        /// <summary>Regular expressions for all that a player says, without signs, spaces, and a polite word before or after it.</summary>
        public List<string> Whole { get; set; } = [];

        /// <summary>Things of the game that one gets again and again. The row answers who asks how.</summary>
        public List<string> Asked { get; set; } = [];

        /// <summary>Whether nobody says this to a player who has just spoken of danger.</summary>
        public bool Cheerful { get; set; }

        public List<string> Say { get; set; } = [];

        /// <summary>Whether the row is about danger.</summary>
        public bool IsGrave => Anywhere.Count > 0;

        public bool IsAbout(string text)
        {
            if (IsGrave)
            {
                harmless ??= Any(Unless);
                danger ??= Any(Anywhere);
                return danger.IsMatch(harmless.Replace(signs.Replace(text, ""), " "));
            }

            whole ??= new Regex($"^{Opening}(?:{string.Join('|', Sentences())}){Closing}$", RegexOptions.IgnoreCase);
            return whole.IsMatch(signsButCovers.Replace(text, ""));
        }

        /// <summary>Finds any of these expressions; nothing when there are none.</summary>
        private static Regex Any(List<string> expressions) => new(string.Join('|', expressions.Append("(?!)")), RegexOptions.IgnoreCase);

        private IEnumerable<string> Sentences()
        {
            foreach (string thing in Asked)
            {
                yield return $"(?:{thing})(?:不够)?{How}{Get}";
                yield return $"{How}{Get}(?:{thing})";
                yield return $"(?:{thing})(?:不够|用完|没)了?怎么办";
                yield return $"没有?(?:{thing})了?怎么办";
            }

            foreach (string sentence in Whole)
                yield return sentence;

            // A row without sentences answers nobody.
            yield return "(?!)";
        }
    }
}
