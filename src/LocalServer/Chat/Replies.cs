using System.Text.RegularExpressions;
using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>
/// What neighbours answer when a player says something. The first row of the table that knows one of the words answers, so the gravest
/// subjects come first.
/// </summary>
internal sealed class Replies
{
    /// <summary>Occasions that the table has words for.</summary>
    public const string Picture = "@picture", Packet = "@packet", Thanks = "@thanks", Full = "@full";

    // The signs for what has no subject of its own in the table.
    private const string ToQuestions = "?";
    private const string ToAnything = ".";
    private const string Reactions = "*";

    /// <summary>How often somebody answers words that ask nothing and call nobody.</summary>
    private const double Talkative = .7;

    /// <summary>For so many seconds after sad news the player's next words are taken to belong to them.</summary>
    private const int Concern = 600;

    /// <summary>For so many seconds the one who has answered goes on.</summary>
    private const int Attention = 180;

    private static readonly string[] questionWords = ["?", "？", "吗", "呢", "怎么", "什么", "谁", "哪", "多少", "几", "为啥", "如何", "能不能", "可不可以"];

    private readonly TalkDiary diary;
    private readonly List<Row> rows;

    /// <summary>What a player is sad or angry about, and until when.</summary>
    private Row? concern;
    private string concerned = "";
    private long concernedUntil;

    private Neighbour? partner;
    private long partnerUntil;

    public Replies(Back back, TalkDiary diary)
    {
        this.diary = diary;
        rows = back.ReadTable<Row>("Server/TalkReplies");
    }

    /// <summary>What neighbours say to each other's remarks.</summary>
    public string[] ToNeighbours => [.. RowFor(Reactions)?.Say ?? []];

    /// <summary>The subject of a player's words in the table; "?" for other questions and "." for anything else.</summary>
    public string SubjectOf(string words) => RowAbout(words)?.About ?? (IsQuestion(words) ? ToQuestions : ToAnything);

    /// <summary>Whether a player has just told something that leaves no room for jokes.</summary>
    public bool IsConcerned(long now) => concern != null && now < concernedUntil;

    /// <summary>The answer to a player's words; null when no neighbour answers.</summary>
    public Said? To(string words, string player, IReadOnlyList<Neighbour> people, long now, TalkBook book)
    {
        var draw = Dice.Draw(words.Length, (int)now);
        var called = people.FirstOrDefault(neighbour => words.Contains(neighbour.Name, StringComparison.Ordinal));
        if (called == null && now < partnerUntil && people.Contains(partner))
            called = partner;

        var row = RowAbout(words);
        var say = row?.Say;
        if (row is { Then.Count: > 0 })
            concern = row;
        else if (row is { Relief: true } || now >= concernedUntil || concerned != player)
            concern = null;
        else if (concern != null && row is not { Anytime: true })
            say = concern.Then;

        if (concern != null)
        {
            concerned = player;
            concernedUntil = now + Concern;
        }

        long rest = concern != null || row is { Anytime: true } or { Relief: true } ? 0 : Feature.Day;
        if (say == null && IsQuestion(words))
            say = RowFor(ToQuestions)?.Say;
        else if (say == null && (called != null || draw.NextDouble() < Talkative))
            say = RowFor(ToAnything)?.Say;

        var answer = Say(say, player, called != null ? [called] : people, now, book, draw, rest);
        if (answer is { } given)
        {
            partner = given.Speaker;
            partnerUntil = now + Attention;
        }

        return answer;
    }

    /// <summary>A neighbour's comment on one of the occasions above. Only a player who has helped is always thanked.</summary>
    public Said? On(string occasion, string player, IReadOnlyList<Neighbour> people, long now, TalkBook book)
    {
        long rest = occasion == Thanks ? 0 : TalkDiary.Pause;
        return Say(RowFor(occasion)?.Say, player, people, now, book, Dice.Draw(occasion.Length, (int)now), rest);
    }

    private static bool IsQuestion(string words) => Array.Exists(questionWords, words.Contains);

    private Row? RowAbout(string words) => rows.Find(row => row.IsAbout(words));

    private Row? RowFor(string sign) => rows.Find(row => row.About == sign);

    private Said? Say(
        List<string>? answers, string player, IReadOnlyList<Neighbour> people, long now, TalkBook book, Random draw, long rest)
    {
        if (people.Count == 0 || Choose(answers ?? [], now, draw, rest) is not { } words)
            return null;

        diary.Note(words, now);
        diary.Save();
        var speaker = people[draw.Next(people.Count)];
        string text = book.Fill(words, speaker, draw).Replace("{player}", player);
        return new Said(speaker, text, now + 2 + (text.Length / 4) + draw.Next(3));
    }

    /// <summary>An answer that nobody has given for two weeks, else the one that is longest ago.</summary>
    /// <param name="rest">
    /// How many seconds ago that must be. Small talk rather stays without an answer than hears the same twice in a day.
    /// </param>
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
        /// <summary>An expression that matches no text.</summary>
        private const string Nothing = "(?!)";

        private static readonly Regex latinWords = new("[a-z]+", RegexOptions.IgnoreCase);

        private Regex? words;

        /// <summary>The name of the subject, or a sign: questions, anything else, the remarks of neighbours, or an occasion.</summary>
        public string About { get; set; } = "";

        /// <summary>Regular expressions for the words that it answers.</summary>
        public List<string> To { get; set; } = [];

        /// <summary>Words in Latin letters. They must stand alone: nobody greets who writes "which".</summary>
        public List<string> Latin { get; set; } = [];

        public List<string> Say { get; set; } = [];

        /// <summary>Only for what is sad or makes angry: answers to what the player adds in the next minutes.</summary>
        public List<string> Then { get; set; } = [];

        /// <summary>Whether the answers can also be heard by somebody who has just told something sad.</summary>
        public bool Anytime { get; set; }

        /// <summary>Whether it is about good news, after which nobody is comforted any more.</summary>
        public bool Relief { get; set; }

        public bool IsAbout(string text)
        {
            words ??= new Regex(To.Count > 0 ? string.Join('|', To) : Nothing, RegexOptions.IgnoreCase);
            return words.IsMatch(text)
                || latinWords.Matches(text).Any(word => Latin.Contains(word.Value, StringComparer.OrdinalIgnoreCase));
        }
    }
}
