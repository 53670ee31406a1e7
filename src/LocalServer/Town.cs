using ClientDefine;
using Engine;

namespace LocalServer;

/// <summary>What the cafes of the town are ranked by. Each neighbour is best at one of them.</summary>
internal enum Skill
{
    Fame,
    Earnings,
    Cats,
    Dishes,
}

/// <summary>All cafes of the town, those of the neighbours and of the players here. The neighbours' grow while time goes by.</summary>
internal sealed class Town
{
    /// <summary>From this number on people are from other towns, who only come for contests.</summary>
    public const int FirstVisitor = 100_000;

    /// <summary>Before it the neighbours are asleep, but for a few.</summary>
    public const int WakingHour = 6;

    private const string Name = "town";
    private const int FirstOutsider = 2001;
    private const int MostOutsiders = 60;

    /// <summary>Whoever opened so few days before the town's first player learns the trade together with the players.</summary>
    private const int DaysOfNewcomers = 20;

    /// <summary>How many levels such a newcomer is ahead of the best player at most, or behind.</summary>
    private const double LevelsApart = 3;

    // What the cats of a cafe are worth together, for each of its levels.
    private const int CatsPerLevel = 30;

    // The dishes are raised with the cafe and become more besides, so they are worth this much for the square of its level.
    private const int DishesPerSquare = 10;

    private readonly Back back;
    private readonly List<LevelRow> levels;
    private readonly List<Word> words;
    private readonly List<Neighbour> outsiders = [];

    public Town(Back back)
    {
        this.back = back;
        Neighbours = back.ReadTable<Neighbour>("Server/Town");
        levels = back.ReadTable<LevelRow>("Davo3V/Config/ShopLevelSource");
        words = back.ReadTable<Word>("Server/RobotNames");
        var chronicle = back.Load<Chronicle>(Name);
        if (chronicle.Founded == 0)
        {
            chronicle.Founded = back.Now;
            Record(chronicle);
        }

        Founded = chronicle.Founded;
        for (int i = 0; i < Math.Min(MostOutsiders, words.Count * words.Count); i++)
            outsiders.Add(MakeOutsider(i));
    }

    /// <summary>When the game was first played here.</summary>
    public long Founded { get; }

    public List<Neighbour> Neighbours { get; }

    /// <summary>Owners of cafes beyond the town, who come for its guilds.</summary>
    public IReadOnlyList<Neighbour> Outsiders => outsiders;

    public Neighbour? Find(int id) => id >= FirstVisitor ? MakeVisitor(id)
        : Neighbours.Find(neighbour => neighbour.Id == id) ?? outsiders.Find(outsider => outsider.Id == id);

    /// <summary>"1" for a neighbour with a crown, as the rankings write it. A player's own game knows whether they have one.</summary>
    public string CrownOf(int person) => Find(person) is { IsVip: true } ? "1" : "0";

    /// <summary>When their cafe opened, which may be before the town was founded.</summary>
    public long OpenedAt(Neighbour neighbour) => Founded - (neighbour.Age * (long)Feature.Day);

    /// <summary>Some look in several times a day, others every few days, and none while they sleep.</summary>
    public long LastSeen(Neighbour neighbour)
    {
        const int Hour = 3600;
        long offset = (long)back.Date.Offset.TotalSeconds;
        for (long day = back.Today; ; day--)
        {
            var draw = Draw(neighbour.Id, (day * 10) + 9);
            int visits = draw.Next(1, 3 + (int)(neighbour.Pace * 5));
            long waking = (day * Feature.Day) - offset + (WakingHour * Hour);
            long last = Enumerable.Range(0, visits).Select(_ => waking + draw.Next(Feature.Day - (WakingHour * Hour)))
                .Where(time => time <= back.Now).DefaultIfEmpty().Max();
            if (last > 0)
                return last;
        }
    }

    /// <summary>A level comes quickly at first and takes days in the end, as it does for everybody.</summary>
    public int LevelOf(Neighbour neighbour) => (int)GrowthWithin(neighbour);

    /// <summary>The level of the hall that they are at.</summary>
    public int DayOf(Neighbour neighbour) => Math.Clamp((int)(GrowthOf(neighbour) * 3), 1, Constant.ZODIZI_HOUSE_MAX_DAY);

    /// <summary>A cafe's fame: what its level asks for, and more if its owner has a knack for it.</summary>
    public long ScoreOf(Neighbour neighbour) => ScoreOf(neighbour, Skill.Fame);

    /// <summary>How well a cafe does, as its ranking counts it.</summary>
    public long ScoreOf(Neighbour neighbour, Skill skill)
    {
        double knack = KnackOf(neighbour, skill);

        // A cafe of the last level goes on earning, and still gets a little better. Otherwise nothing would move in the rankings any more.
        double beyond = Math.Max(1, GrowthOf(neighbour) / Math.Max(1, levels.Count));
        double finish = 1 + (Math.Log(beyond) / 2);
        double score = skill switch
        {
            Skill.Fame => RowOf(neighbour).score * (1 + (knack / 2)) * finish,
            Skill.Earnings => levels.Take(LevelOf(neighbour)).Sum(level => level.coin) * (.7 + knack) * beyond * beyond,
            Skill.Cats => GrowthWithin(neighbour) * CatsPerLevel * (.5 + (knack * 1.5)) * finish,
            _ => Math.Pow(GrowthWithin(neighbour), 2) * DishesPerSquare * (.5 + (knack * 1.5)) * finish,
        };
        return (long)score;
    }

    /// <summary>What the game shows of a neighbour or of somebody who plays here; null for strangers.</summary>
    public Store.UserFriend? FindCard(int id)
    {
        string text = Feature.Text(id);
        if (Find(id) is { } neighbour)
        {
            return new()
            {
                id = text,
                nickname = neighbour.Name,
                sex = neighbour.Sex,
                headUrl = neighbour.Head,
                shopLevel = LevelOf(neighbour),
                day = DayOf(neighbour),
            };
        }

        return back.Players.Find(id) is { } player
            ? new()
            {
                id = text,
                nickname = player.ShownName,
                sex = player.Sex,
                headUrl = player.Head,
                shopLevel = player.ShopLevel,
                day = player.HallDay
            }
            : null;
    }

    /// <summary>Puts a name together for somebody from elsewhere.</summary>
    public string NameStranger(Random draw) =>
        words.Count > 0 ? words[draw.Next(words.Count)].First + words[draw.Next(words.Count)].Last : "";

    /// <summary>A generator that draws the same whenever it is asked for this neighbour and this matter.</summary>
    public static Random Draw(int id, long matter)
    {
        // Evenly spaced seeds give evenly spaced first numbers: without this hash, neighbours and days would form patterns.
        uint mixed = unchecked(((uint)id * 2654435761) ^ ((uint)matter * 2246822519));
        return new Random(unchecked((int)((mixed ^ (mixed >> 15)) * 3266489917)));
    }

    /// <summary>
    /// The name of somebody from elsewhere. Those with numbers in a row, who stand in a row in rankings, have no word in common.
    /// </summary>
    private string NameOf(int number)
    {
        if (words.Count == 0)
            return "";

        // Games may ask for any number, also for the largest.
        long last = (number * 5L) + (number / words.Count);
        return words[number % words.Count].First + words[(int)(last % words.Count)].Last;
    }

    private Neighbour MakeOutsider(int number)
    {
        var draw = Draw(FirstOutsider + number, 1);
        return new Neighbour
        {
            Id = FirstOutsider + number,
            Name = NameOf(number),
            Sex = draw.Next(2),
            Head = $"1,{draw.Next(1, 13)}",
            Pace = .5f + draw.NextSingle(),
            Age = draw.Next(5, 90),
        };
    }

    // Without room on the disk the town is founded anew at the next start; the game must start all the same.
    private void Record(Chronicle chronicle)
    {
        try
        {
            back.Save(Name, chronicle);
        }
        catch (PlayerFilesException failure)
        {
            Log.Error("The town's founding cannot be written down", failure);
        }
    }

    /// <summary>Visitors are made up from their number, and so are always the same.</summary>
    private Neighbour MakeVisitor(int id)
    {
        var draw = Draw(id, 3);
        return new Neighbour
        {
            Id = id,
            Name = NameOf(id),
            Sex = draw.Next(2),
            Head = $"1,{draw.Next(1, 13)}",
            Pace = .7f + (draw.NextSingle() * .6f),
            Age = draw.Next(20, 90),
        };
    }

    /// <summary>From 0 to 1. It is high for one skill, which differs from neighbour to neighbour.</summary>
    private static double KnackOf(Neighbour neighbour, Skill skill)
    {
        const int MatterOfBest = 11;
        const int MatterOfFirst = 12;
        bool isBest = Draw(neighbour.Id, MatterOfBest).Next(Enum.GetValues<Skill>().Length) == (int)skill;
        double drawn = Draw(neighbour.Id, MatterOfFirst + (int)skill).NextDouble();
        return isBest ? .8 + (drawn * .2) : drawn * .6;
    }

    /// <summary>The level with its fraction, so that a cafe also grows between two levels.</summary>
    private double GrowthOf(Neighbour neighbour)
    {
        const int MatterOfStep = 10;
        if (neighbour.Age > DaysOfNewcomers)
            return 5.8 * Math.Sqrt(DaysOf(neighbour) * neighbour.Pace);

        double ahead = ((Draw(neighbour.Id, MatterOfStep).NextDouble() * 2) - 1) * LevelsApart;
        return back.Players.All.Select(player => player.ShopLevel).DefaultIfEmpty(1).Max() + ahead;
    }

    private double GrowthWithin(Neighbour neighbour) => Math.Clamp(GrowthOf(neighbour), 1, Math.Max(1, levels.Count));

    private double DaysOf(Neighbour neighbour) => Math.Max(0, neighbour.Age + ((back.Now - Founded) / (double)Feature.Day));

    private LevelRow RowOf(Neighbour neighbour) => levels.ElementAtOrDefault(LevelOf(neighbour) - 1) ?? new LevelRow();

    private sealed class LevelRow
    {
        public double score { get; set; }
        public double coin { get; set; }
    }

    private sealed class Word
    {
        public string First { get; set; } = "";
        public string Last { get; set; } = "";
    }

    private sealed class Chronicle
    {
        public long Founded { get; set; }
    }
}
