using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>What neighbours answer when a player says something. An answer comes again only after all others to the same.</summary>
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

    private static readonly string[] questionWords = ["?", "？", "吗", "呢", "怎么", "什么", "谁", "哪", "多少", "几", "为啥", "如何", "能不能", "可不可以"];

    private readonly List<Row> rows;

    /// <summary>Which of its answers each row gave last.</summary>
    private readonly Dictionary<Row, int> used = [];

    public Replies(Back back) => rows = back.ReadTable<Row>("Server/TalkReplies");

    /// <summary>What neighbours say to each other's remarks.</summary>
    public string[] ToNeighbours => [.. RowFor(Reactions)?.Say ?? []];

    /// <summary>The answer to a player's words; null when no neighbour answers.</summary>
    public Said? To(string words, string player, IReadOnlyList<Neighbour> people, long now, TalkBook book)
    {
        var draw = Dice.Draw(words.Length, (int)now);
        var called = people.FirstOrDefault(neighbour => words.Contains(neighbour.Name, StringComparison.Ordinal));
        var row = RowAbout(words);
        if (row == null && Array.Exists(questionWords, words.Contains))
            row = RowFor(ToQuestions);
        else if (row == null && (called != null || draw.NextDouble() < Talkative))
            row = RowFor(ToAnything);

        return Say(row, player, called != null ? [called] : people, now, book, draw);
    }

    /// <summary>The answers to a subject that is mentioned.</summary>
    private Row? RowAbout(string words) =>
        rows.Find(row => row.To.Exists(key => !IsSign(key) && words.Contains(key, StringComparison.OrdinalIgnoreCase)));

    /// <summary>A neighbour's comment on one of the occasions above.</summary>
    public Said? On(string occasion, string player, IReadOnlyList<Neighbour> people, long now, TalkBook book) =>
        Say(RowFor(occasion), player, people, now, book, Dice.Draw(occasion.Length, (int)now));

    private static bool IsSign(string key) => key is ToQuestions or ToAnything or Reactions || key[0] == '@';

    private Said? Say(Row? row, string player, IReadOnlyList<Neighbour> people, long now, TalkBook book, Random draw)
    {
        if (row == null || row.Say.Count == 0 || people.Count == 0)
            return null;

        var speaker = people[draw.Next(people.Count)];
        string text = book.Fill(Next(row, draw), speaker, draw).Replace("{player}", player);
        return new Said(speaker, text, now + 2 + (text.Length / 4) + draw.Next(3));
    }

    private Row? RowFor(string kind) => rows.Find(row => row.To is [var only] && only == kind);

    private string Next(Row row, Random draw)
    {
        int next = used.TryGetValue(row, out int last) ? (last + 1) % row.Say.Count : draw.Next(row.Say.Count);
        used[row] = next;
        return row.Say[next];
    }

    private sealed class Row
    {
        /// <summary>Words that it answers, or a sign for questions, for anything else, and for the remarks of neighbours.</summary>
        public List<string> To { get; set; } = [];
        public List<string> Say { get; set; } = [];
    }
}
