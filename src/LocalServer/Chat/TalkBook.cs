using Gloabal;
using LocalServer.Contest;
using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>Something that a neighbour says in a chat.</summary>
internal readonly record struct Said(Neighbour Speaker, string Text, long Time);

/// <summary>
/// The neighbours' conversations. Each stretch of time has one, drawn from the room and the time, so it comes out the same however often it
/// is asked for.
/// </summary>
internal sealed class TalkBook
{
    /// <summary>Every so many seconds somebody begins to talk.</summary>
    private const int Stretch = 200;

    /// <summary>No conversation takes longer.</summary>
    private const int Longest = 180;

    /// <summary>
    /// The stretches take turns: one for the time of day in every third round, one for somebody's own words, one for what members of a
    /// guild say, and all others for anything.
    /// </summary>
    private const int Turns = 5;
    private const int RoundsOfHours = 3;

    /// <summary>Gaps fill up a shorter list of the neighbours' own sentences, so that these don't come again too soon.</summary>
    private const int LeastWords = 40;

    private readonly Deck<Talk> common;
    private readonly Deck<Talk> ofGuilds;
    private readonly List<Talk> ofHours;
    private readonly Deck<string> reactions;
    private readonly string[] dishes;
    private readonly string[] cakes;
    private readonly string[] cats;

    public TalkBook(Back back, string[] reactions)
    {
        var talks = back.ReadTable<Talk>("Server/Talks");
        common = new(talks.Where(talk => talk is { To: 0, Guild: false }));
        ofGuilds = new(talks.Where(talk => talk.Guild));
        ofHours = talks.FindAll(talk => talk.To > 0);
        this.reactions = new(reactions);
        var menu = back.ReadTable<FoodSourceInfo>(FoodSourceDataProxy.FILE_PATH);
        dishes = [.. menu.Select(dish => dish.name)];
        cakes = [.. menu.Where(SeasonLadder.IsSweet).Select(dish => dish.name)];
        cats = [.. back.ReadTable<CatSourceInfo>(CatSourceDataProxy.FILE_PATH).Select(cat => cat.name)];
    }

    /// <summary>What is said after one moment and up to another, in its order.</summary>
    /// <param name="room">0 for the world chat, else the guild's id.</param>
    public IEnumerable<Said> Overhear(int room, IReadOnlyList<Neighbour> people, long from, long to, TimeSpan zone)
    {
        for (long stretch = (from - Longest) / Stretch; stretch <= to / Stretch; stretch++)
        {
            int hour = DateTimeOffset.FromUnixTimeSeconds(stretch * Stretch).ToOffset(zone).Hour;
            if (!IsLively(room, stretch, hour))
                continue;

            foreach (var said in Converse(room, people, stretch, hour))
            {
                if (said.Time > from && said.Time <= to)
                    yield return said;
            }
        }
    }

    /// <summary>
    /// Fills in the words that differ between speakers. Each has one cat that they talk about. The full stop at the end is dropped.
    /// </summary>
    public string Fill(string text, Neighbour speaker, Random draw) => text
        .Replace("{dish}", Draw(dishes, draw))
        .Replace("{cake}", Draw(cakes, draw))
        .Replace("{cat}", cats.Length > 0 ? cats[speaker.Id % cats.Length] : "猫")
        .Replace("{cafe}", speaker.Cafe.Length > 0 ? speaker.Cafe : "隔壁那条街")
        .TrimEnd('。');

    private static string Draw(string[] names, Random draw) => names.Length > 0 ? names[draw.Next(names.Length)] : "点心";

    /// <summary>At night only few are awake, and guilds are smaller than the world.</summary>
    private static bool IsLively(int room, long stretch, int hour)
    {
        double chance = (hour < Town.WakingHour ? .06 : 1) * (room == 0 ? 1 : .6);
        return Dice.Draw(room, (int)stretch).NextDouble() < chance;
    }

    private IEnumerable<Said> Converse(int room, IReadOnlyList<Neighbour> people, long stretch, int hour)
    {
        if (people.Count == 0)
            yield break;

        var draw = Dice.Draw(room + 1, (int)stretch);
        var (first, lines) = Choose(room, people, stretch, hour);
        var speakers = people.OrderBy(neighbour => neighbour == first ? -1 : draw.Next()).Take(3).ToArray();
        long time = (stretch * Stretch) + draw.Next(Stretch / 2);
        foreach (string line in lines)
        {
            int speaker = line[0] - 'A';
            if (speaker >= speakers.Length)
                yield break;

            string text = Fill(line[1..], speakers[speaker], draw);
            yield return new Said(speakers[speaker], text, time);
            time += 4 + (text.Length / 3) + draw.Next(6);
        }
    }

    /// <summary>The lines, and who has to begin if it can't be anybody.</summary>
    private (Neighbour? First, IReadOnlyList<string> Lines) Choose(int room, IReadOnlyList<Neighbour> people, long stretch, int hour)
    {
        long round = stretch / Turns;
        int turn = (int)(stretch % Turns);
        if (turn == 0 && round % RoundsOfHours == 0)
        {
            var fitting = ofHours.FindAll(talk => talk.From <= hour && hour < talk.To);
            if (fitting.Count > 0)
                return (null, Deal(new Deck<Talk>(fitting), round / RoundsOfHours, room));
        }

        if (turn == 1 && reactions.Count > 0 && OwnWords(people, round, room) is { Text: { } words } own)
            return (own.Speaker, ["A" + words, "B" + reactions.At(round, room)]);
        if (turn == 2 && room != 0 && ofGuilds.Count > 0)
            return (null, ofGuilds.At(round, room).Say);
        if (common.Count == 0)
            return (null, []);

        // Four common talks are dealt for each round, the first to turn 2. Turn 1 needs one only when it falls into a gap, and borrows the
        // next round's first.
        int place = (turn + Turns - 2) % Turns;
        return (null, Deal(common, (round * (Turns - 1)) + place, room));
    }

    /// <summary>One of the sentences that only their speaker says. The text is null where the turn falls into a gap.</summary>
    private static (Neighbour Speaker, string? Text) OwnWords(IReadOnlyList<Neighbour> people, long round, int room)
    {
        List<(Neighbour Speaker, string? Text)> words =
            [.. people.SelectMany(neighbour => neighbour.Words.Select(text => (neighbour, (string?)text)))];
        while (words.Count < LeastWords)
            words.Add(default);

        return new Deck<(Neighbour Speaker, string? Text)>(words).At(round, room);
    }

    /// <summary>Guilds are half a deck ahead of the world chat: a member reads both, and would soon meet each talk again.</summary>
    private static IReadOnlyList<string> Deal(Deck<Talk> talks, long turn, int room) =>
        talks.At(turn + (room == 0 ? 0 : talks.Count / 2), room).Say;

    private sealed class Talk
    {
        /// <summary>The hours of the day that it belongs to; without an end it fits any.</summary>
        public int From { get; set; }
        public int To { get; set; }

        /// <summary>Only members of a guild say it to each other.</summary>
        public bool Guild { get; set; }

        /// <summary>Each line begins with the letter of its speaker.</summary>
        public List<string> Say { get; set; } = [];
    }
}
