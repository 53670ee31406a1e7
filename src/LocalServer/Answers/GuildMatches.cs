using System.Globalization;
using Dialog3D;

namespace LocalServer.Answers;

/// <summary>
/// The match between the guilds. It comes every fourth day at midnight: three days of play, then one on which the results are shown.
/// </summary>
internal sealed class GuildMatches : Feature
{
    private const string Name = "guildmatches";
    private const int Every = 4;
    private const int PlayDays = 3;
    private const int PlaysADay = 5;

    /// <summary>More than the best play can gather.</summary>
    private const int MostOfPlay = 1000;

    /// <summary>All guilds of the town compete with each other.</summary>
    private const int Team = 1;

    private const int Refused = 0;
    private const int FirstPrizeMail = 1_300_000_000;
    private const int DaysToFetchPrize = Guilds.DaysRemembered;

    private readonly List<Theme> themes;
    private readonly List<Prize> prizes;
    private readonly Book book;

    public GuildMatches(Back back) : base(back)
    {
        themes = back.ReadTable<Theme>("Server/GuildMatches");
        prizes = back.ReadTable<Prize>("Server/GuildPrizes");
        book = back.Load<Book>(Name);
        back.Senders.Add(MailPrizes);
        OnState("zodizi/Zazud/getguildactivities.html", ask => Announce(Current, ask.Player));
        OnState("zodizi/Zazud/getguildactivitiesbygid.html", ask => GuildOf(ask) is { } guild ? HarvestsOf(guild, Current).Count : 0);
        OnState("zodizi/Zazud/joinguildactivities.html", TakeHarvest);
        OnState("zodizi/Zazud/getgameguildlist.html", ask => GuildOf(ask) is { } own && ask.Number("team") == Team ? ShowRanking(own) : []);
        OnState("zodizi/Zazud/getgameguildpeolist.html", ask =>
            Back.Guilds.Of(ask.Player) != null && ask.Text("team") == Text(Team) && Back.Guilds.Find(ask.Number("gid")) is { } guild
                ? HarvestsOf(guild, Current).Select(harvest => Show(harvest, guild))
                : []);
    }

    private Round Current => RoundOf(Back.Today / Every);

    /// <summary>Of earlier matches nothing is kept, as their prizes can't be fetched any more.</summary>
    private long FirstKept => Current.Number - (DaysToFetchPrize / Every);

    /// <summary>Those whose prizes can still be fetched, the last one first.</summary>
    private IEnumerable<Round> SettledRounds
    {
        get
        {
            long last = Back.Now < Current.Settled ? Current.Number - 1 : Current.Number;
            return Enumerable.Range(0, DaysToFetchPrize / Every).Select(ago => RoundOf(last - ago));
        }
    }

    private Round RoundOf(long number) => new(
        number, Back.Midnight(number * Every), Back.Midnight((number * Every) + PlayDays), themes[(int)(number % themes.Count)]);

    /// <summary>The guild that a request names, if whoever asks is in it and knows which match is on.</summary>
    private Guild? GuildOf(Ask ask) =>
        ask.Number("gametheme") == Current.Theme.Number && Back.Guilds.Of(ask.Player) is { } guild && guild.Id == ask.Number("gid")
            ? guild
            : null;

    private GuildActivesResData Announce(Round round, int player) => new()
    {
        id = (int)round.Number,
        stimes = round.Begin,
        etimes = round.End,
        gametheme = round.Theme.Number,
        levelstr = string.Join('|',
            Enumerable.Range(0, PlayDays).Select(day => string.Join(',', Enumerable.Range(day, PlaysADay).Select(round.Theme.BoardOf)))),
        rewards = string.Join('#', prizes.Select(prize => prize.Rewards)),
        late = IsLate(round, player) ? 1 : 0,
    };

    /// <summary>Whether somebody came to their guild after the end, and has no part in its prize.</summary>
    private bool IsLate(Round round, int player) =>
        Back.Now >= round.End && Back.Guilds.Of(player) is { } guild && Back.Guilds.IdAt(player, round.End) != guild.Id;

    /// <summary>A count of 0 only asks for the team.</summary>
    private object TakeHarvest(Ask ask)
    {
        var round = Current;
        int count = ask.Number("counts");
        if (GuildOf(ask) is not { } guild)
            return Refused;
        if (count == 0)
            return Team;
        if (count is < 0 or > MostOfPlay || ask.Number("team") != Team)
            return Refused;

        long play = ask.Long("play");

        // The answer to the first try may have been lost.
        if (play > 0 && book.Of(round, ask.Player).Any(entry => entry.Counted.Contains(play)))
            return Team;
        if (Back.Now >= round.Settled)
            return Refused;

        // A play may end on the day after it began, so the days are not counted one by one.
        long daysBegun = Math.Min(PlayDays, (Back.Today % Every) + 1);
        if (book.Of(round, ask.Player).Sum(entry => entry.Plays) >= daysBegun * PlaysADay)
            return Refused;

        var entry = book.Of(round, ask.Player).FirstOrDefault(entry => entry.Guild == guild.Id);
        if (entry == null)
            book.Entries.Add(entry = new Entry { Round = round.Number, Player = ask.Player, Guild = guild.Id });

        entry.Count += count;
        entry.Plays++;
        entry.Counted.Add(play);
        book.Entries.RemoveAll(old => old.Round < FirstKept);
        Back.Save(Name, book);
        return Team;
    }

    /// <summary>During the match a player's guild finds itself in the ranking before it has gathered anything.</summary>
    private IEnumerable<object> ShowRanking(Guild own)
    {
        var round = Current;
        return Rank(round).Where(standing => standing.Count > 0 || (standing.Guild == own.Id && Back.Now < round.End))
            .Select(standing => (standing.Count, Guild: Back.Guilds.Find(standing.Guild)))
            .Where(row => row.Guild != null)
            .Select(row => new GuildActiveRankResData
            {
                id = Text(row.Guild!.Id), gid = Text(row.Guild.Id), gheadid = row.Guild.Emblem, gnames = row.Guild.Name,
                counts = Text(row.Count), types = Text(round.Theme.Number), team = Text(Team),
            });
    }

    private GuildActiveRankPlyerData Show(Harvest harvest, Guild guild) => new()
    {
        uid = Text(harvest.Person), gid = Text(guild.Id), counts = Text(harvest.Count),
        types = Text(Current.Theme.Number), team = Text(Team),
        names = Common.Radozu64Encode(harvest.Name)!, headid = harvest.Head, vip = harvest.IsVip ? "1" : "0",
    };

    /// <summary>The guilds in their order. Once a match is settled it is written down, as members come and go.</summary>
    private List<Standing> Rank(Round round)
    {
        if (book.Results.TryGetValue(Text(round.Number), out var known))
            return known;

        var standings = Back.Guilds.All.ToList()
            .Select(guild => new Standing
            {
                Guild = guild.Id,
                Count = HarvestsOf(guild, round).Sum(harvest => harvest.Count),
            })
            .OrderByDescending(standing => standing.Count).ToList();
        if (Back.Now >= round.Settled)
        {
            foreach (string old in book.Results.Keys.Where(number => long.Parse(number, CultureInfo.InvariantCulture) < FirstKept))
                book.Results.Remove(old);

            book.Results[Text(round.Number)] = standings;
            Back.Save(Name, book);
        }

        return standings;
    }

    /// <summary>What each has gathered for the guild, the most first. What somebody gathered before they left stays with it.</summary>
    private List<Harvest> HarvestsOf(Guild guild, Round round)
    {
        var members = Back.Guilds.MembersOf(guild);
        var harvests = members.Where(member => member.Neighbour != null)
            .Select(member => new Harvest(member.Id, member.Name, member.Head, member.IsVip, Play(member, round))).ToList();
        foreach (var entry in book.Entries.Where(entry => entry.Round == round.Number && entry.Guild == guild.Id))
        {
            if (Back.Players.Find(entry.Player) is not { } player)
                continue;

            bool isVip = members.Find(member => member.Id == entry.Player)?.IsVip ?? false;
            harvests.Add(new Harvest(player.Id, player.ShownName, player.Head, isVip, entry.Count));
        }

        return [.. harvests.Where(harvest => harvest.Count > 0).OrderByDescending(harvest => harvest.Count)];
    }

    /// <summary>What a neighbour has gathered by now. Few play more than once a day, at hours of their own.</summary>
    private int Play(Member member, Round round)
    {
        int sum = 0;
        for (int day = 0; day < PlayDays; day++)
        {
            var draw = Town.Draw(member.Id, (round.Number * PlayDays) + day);
            int plays = Math.Min(PlaysADay, (int)(draw.NextDouble() * 2.8 * member.Neighbour!.Pace));
            for (int play = 0; play < plays; play++)
            {
                long time = round.Begin + (day * Day) + draw.Next(Day);
                int gathered = (int)(round.Theme.Harvest * (.8 + draw.NextDouble()));
                if (time >= member.Since && time <= Back.Now)
                    sum += gathered;
            }
        }

        return sum;
    }

    /// <summary>A guild's prize is for all who were in it when the match ended, whatever they have done since.</summary>
    private IEnumerable<Mail> MailPrizes(Player player)
    {
        foreach (var round in SettledRounds)
        {
            int guild = Back.Guilds.IdAt(player.Id, round.End);
            if (guild == 0)
                continue;

            int place = Rank(round).FindIndex(standing => standing.Guild == guild && standing.Count > 0);
            if (place < 0 || place >= prizes.Count)
                continue;

            string name = Back.Guilds.Find(guild)?.Name ?? "你的公会";
            yield return new Mail(FirstPrizeMail + (int)round.Number, round.Settled, round.Settled + (DaysToFetchPrize * Day), "公会挑战赛的奖励",
                $"“{name}”在本轮公会挑战赛中获得第{place + 1}名。",
                $"亲爱的店长：\n\n本轮公会挑战赛已经结束，“{name}”获得第{place + 1}名。\n奖励每位成员都有一份，随信附上。下一轮再一起加油。"
                + "\n\n小镇商会",
                prizes[place].Rewards);
        }
    }

    /// <param name="Number">Counted from the first day of the calendar, so that later matches have higher ones.</param>
    private sealed record Round(long Number, long Begin, long End, Theme Theme)
    {
        /// <summary>From then on nothing changes.</summary>
        public long Settled => End + GuildMatchProxy.TimeToHandIn;
    }

    /// <summary>What one person has gathered for a guild.</summary>
    private sealed record Harvest(int Person, string Name, string Head, bool IsVip, int Count);

    private sealed class Theme
    {
        /// <summary>1 beans, 2 strawberries, 3 passion fruits, 4 watermelons, 5 marshmallows.</summary>
        public int Number { get; set; }

        /// <summary>What a fair player gathers in a play.</summary>
        public int Harvest { get; set; }

        /// <summary>The levels that are played in turn.</summary>
        public List<int> Boards { get; set; } = [];

        public int BoardOf(int play) => Boards[play % Boards.Count];
    }

    private sealed class Prize
    {
        public string Rewards { get; set; } = "";
    }

    /// <summary>What a player has gathered for a guild in a match.</summary>
    private sealed class Entry
    {
        public long Round { get; set; }
        public int Player { get; set; }
        public int Guild { get; set; }

        /// <summary>What was gathered, and in how many plays.</summary>
        public int Count { get; set; }
        public int Plays { get; set; }

        /// <summary>When the plays began that were handed in.</summary>
        public List<long> Counted { get; set; } = [];
    }

    /// <summary>A guild in the ranking of a match that is settled.</summary>
    private sealed class Standing
    {
        public int Guild { get; set; }
        public int Count { get; set; }
    }

    /// <summary>What is written down.</summary>
    private sealed class Book
    {
        public List<Entry> Entries { get; set; } = [];

        /// <summary>Of the matches that are settled, by their numbers.</summary>
        public Dictionary<string, List<Standing>> Results { get; set; } = [];

        public IEnumerable<Entry> Of(Round round, int player) =>
            Entries.Where(entry => entry.Round == round.Number && entry.Player == player);
    }
}
