using Gloabal;
using LocalServer.Contest;
using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>Something that a neighbour says in a chat.</summary>
internal readonly record struct Said(Neighbour Speaker, string Text, long Time);

/// <summary>The neighbours' conversations. Each comes again only after two weeks, whatever the room.</summary>
internal sealed class TalkBook
{
    /// <summary>How often somebody speaks of the time of day while there is something new to say about it.</summary>
    private const double SpeaksOfHour = .25;

    /// <summary>How often the members of a guild speak of it.</summary>
    private const double SpeaksOfGuild = .25;

    /// <summary>While this share of the conversations hasn't been heard lately, nobody has to be sparing with them.</summary>
    private const double Plenty = 1 / 3.0;

    private readonly Back back;
    private readonly TalkDiary diary;
    private readonly List<Talk> talks;
    private readonly string[] reactions;
    private readonly string[] dishes;
    private readonly string[] cakes;
    private readonly string[] cats;

    public TalkBook(Back back, TalkDiary diary, string[] reactions)
    {
        this.back = back;
        this.diary = diary;
        this.reactions = reactions;
        talks = back.ReadTable<Talk>("Server/Talks").FindAll(talk => talk.Say.Count > 0);
        var menu = back.ReadTable<FoodSourceInfo>(FoodSourceDataProxy.FILE_PATH);
        dishes = [.. menu.Select(dish => dish.name)];
        cakes = [.. menu.Where(SeasonLadder.IsSweet).Select(dish => dish.name)];
        cats = [.. back.ReadTable<CatSourceInfo>(CatSourceDataProxy.FILE_PATH).Select(cat => cat.name)];
    }

    public static int HourOf(long time, TimeSpan zone) => DateTimeOffset.FromUnixTimeSeconds(time).ToOffset(zone).Hour;

    /// <summary>How well the neighbours are off for news, from just above 0 to 1. A third of all conversations is plenty.</summary>
    public double Supply(long now) => Math.Min(1, (1 + talks.Count(talk => diary.IsNew(talk.Key, now))) / (1 + (Plenty * talks.Count)));

    /// <summary>A conversation that begins at this time; none when there is nothing new to say.</summary>
    /// <param name="room">0 for the world chat, else the guild's id.</param>
    public List<Said> Begin(int room, IReadOnlyList<Neighbour> people, long time, TimeSpan zone)
    {
        var draw = Dice.Draw(room, (int)time);
        int hour = HourOf(time, zone);
        var known = talks.FindAll(talk => (room != 0 || !talk.Guild) && talk.FitsHour(hour) && FirstOf(talk, people).Any());
        var news = known.Concat(people.SelectMany(OwnWords)).Where(talk => diary.IsNew(talk.Key, time)).ToList();
        var talk = Pick(talk => talk.To > 0, SpeaksOfHour) ?? Pick(talk => talk.Guild, SpeaksOfGuild) ?? Pick(_ => true, 1);
        if (talk == null)
            return [];

        diary.Note(talk.Key, time);
        var said = Speak(talk, people, time, draw);
        diary.Save();
        return said;

        Talk? Pick(Func<Talk, bool> isMeant, double chance)
        {
            var fitting = news.Where(isMeant).ToList();
            return draw.NextDouble() < chance && fitting.Count > 0 ? fitting[draw.Next(fitting.Count)] : null;
        }
    }

    /// <summary>
    /// Fills in the words that differ between speakers. Each has one cat that they talk about. The full stop at the end is dropped.
    /// </summary>
    /// <param name="catOwner">Whose cat the conversation is about; the speaker's unless told.</param>
    public string Fill(string text, Neighbour speaker, Random draw, Neighbour? catOwner = null) => text
        .Replace("{dish}", Draw(dishes, draw))
        .Replace("{cake}", Draw(cakes, draw))
        .Replace("{cat}", cats.Length > 0 ? cats[(catOwner ?? speaker).Id % cats.Length] : "猫")
        .Replace("{cafe}", speaker.Cafe.Length > 0 ? speaker.Cafe : "隔壁那条街")
        .TrimEnd('。');

    private static string Draw(string[] names, Random draw) => names.Length > 0 ? names[draw.Next(names.Length)] : "点心";

    /// <summary>A neighbour's own sentences. Only they say them.</summary>
    private static IEnumerable<Talk> OwnWords(Neighbour neighbour) =>
        neighbour.Words.Select(words => new Talk { Say = ["A" + words], Speaker = neighbour });

    /// <summary>Who can begin the conversation; nobody when there are too few to finish it.</summary>
    private IEnumerable<Neighbour> FirstOf(Talk talk, IReadOnlyList<Neighbour> people) =>
        people.Where(neighbour => people.Count >= talk.Speakers
            && (talk.Speaker ?? neighbour) == neighbour
            && talk.FitsLevel(back.Town.LevelOf(neighbour)));

    private List<Said> Speak(Talk talk, IReadOnlyList<Neighbour> people, long time, Random draw)
    {
        var able = FirstOf(talk, people).ToList();
        var first = able[draw.Next(able.Count)];
        var speakers = people.OrderBy(neighbour => neighbour == first ? -1 : draw.Next()).Take(3).ToList();
        var said = new List<Said>();
        foreach (string line in talk.Speaker != null ? React(talk, speakers.Count, time, draw) : talk.Say)
        {
            var speaker = speakers[line[0] - 'A'];
            string text = Fill(line[1..], speaker, draw, first);
            said.Add(new Said(speaker, text, time));
            time += 4 + (text.Length / 3) + draw.Next(6);
        }

        return said;
    }

    /// <summary>Somebody's own words, and what another says to them.</summary>
    private IEnumerable<string> React(Talk talk, int speakers, long time, Random draw)
    {
        var news = reactions.Where(reaction => diary.IsNew(reaction, time)).ToList();
        if (speakers < 2 || news.Count == 0)
            return talk.Say;

        string reaction = news[draw.Next(news.Count)];
        diary.Note(reaction, time);
        return [.. talk.Say, "B" + reaction];
    }

    private sealed class Talk
    {
        /// <summary>The hours of the day that it belongs to; without an end it fits any.</summary>
        public int From { get; set; }
        public int To { get; set; }

        /// <summary>Only members of a guild say it to each other.</summary>
        public bool Guild { get; set; }

        /// <summary>The highest level of a cafe whose owner begins so; 0 for anybody.</summary>
        public int MostLevel { get; set; }

        /// <summary>The level of a cafe from which on its owner knows what this is about.</summary>
        public int LeastLevel { get; set; }

        /// <summary>Each line begins with the letter of its speaker.</summary>
        public List<string> Say { get; set; } = [];

        /// <summary>The only one who begins so; null for anybody.</summary>
        public Neighbour? Speaker { get; init; }

        public string Key => Say[0];

        public int Speakers => Say.Max(line => line[0]) - 'A' + 1;

        public bool FitsHour(int hour) => To == 0 || (From <= hour && hour < To);

        public bool FitsLevel(int level) => level >= LeastLevel && (MostLevel == 0 || level <= MostLevel);
    }
}
