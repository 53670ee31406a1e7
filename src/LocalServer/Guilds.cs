using System.Globalization;
using Dialog3D;

namespace LocalServer;

/// <summary>
/// Who is in which guild. Neighbours join the guilds of the table on days of their own; what players do, and what neighbours do in the
/// guilds of players, is written down.
/// </summary>
internal sealed class Guilds
{
    /// <summary>For so long it is known who has been in a guild and left it.</summary>
    public const int DaysRemembered = 30;

    private const string Name = "guilds";
    private const int FirstOfPlayers = 101;

    /// <summary>So many guilds shared the neighbours at first. Each later one of the table takes some from all before it.</summary>
    private const int FirstOfTown = 10;
    private const int MatterOfLater = 500;

    /// <summary>After a longer absence only the last days are looked through for neighbours who came.</summary>
    private const int MostDaysSettled = 30;
    private const int DaysApplicationsWait = 14;
    private const int DaysOffended = 7;
    private const int Wait = 2 * 3600;

    /// <summary>So many come to a player's guild on its first day at least, as nobody can help a president who is alone.</summary>
    private const int SureComers = 2;

    private readonly Back back;
    private readonly List<Guild> ofTown;
    private readonly Dictionary<int, (int Guild, long Since)> homes = [];
    private readonly Roll roll;

    public Guilds(Back back)
    {
        this.back = back;
        ofTown = back.ReadTable<Guild>("Server/Guilds");
        ofTown.ForEach(guild => guild.Since = back.Town.Founded + (guild.After * (long)Feature.Day));
        roll = back.Load<Roll>(Name);

        foreach (var neighbour in Everybody)
        {
            if (FindHome(neighbour) is { } home)
                homes[neighbour.Id] = home;
        }
    }

    /// <summary>The guilds that exist by now.</summary>
    public IEnumerable<Guild> All =>
        ofTown.Where(guild => guild.Since <= back.Now).Concat(roll.Guilds.Where(guild => MembersOf(guild).Count > 0));

    private IEnumerable<Neighbour> Everybody => back.Town.Neighbours.Concat(back.Town.Outsiders);

    /// <summary>All neighbours who are in a guild.</summary>
    public IEnumerable<Neighbour> Members => All.ToList().SelectMany(MembersOf).Select(member => member.Neighbour).OfType<Neighbour>();

    public Guild? Find(int id) => All.FirstOrDefault(guild => guild.Id == id);

    /// <summary>A player's guild or a neighbour's.</summary>
    public Guild? Of(int person)
    {
        Settle();
        return Find(PlaceOf(person)?.Guild ?? 0) is { } guild && MembersOf(guild).Exists(member => member.Id == person) ? guild : null;
    }

    /// <summary>The guild in which somebody was at a moment of the last <see cref="DaysRemembered"/>; 0 for none.</summary>
    public int IdAt(int person, long time)
    {
        Settle();
        return PlaceOf(person) is { Guild: > 0 } place && place.Since <= time
            ? place.Guild
            : roll.Stays.Find(stay => stay.Person == person && stay.Since <= time && time < stay.Until)?.Guild ?? 0;
    }

    /// <summary>The members of a guild, the most famous first.</summary>
    public List<Member> MembersOf(Guild guild)
    {
        var members = roll.Places.Where(place => place.Value.Guild == guild.Id)
            .Select(place => Show(int.Parse(place.Key, CultureInfo.InvariantCulture), place.Value)).OfType<Member>().ToList();
        members.AddRange(
            from home in homes
            where home.Value.Guild == guild.Id && home.Value.Since <= back.Now && !roll.Places.ContainsKey(Feature.Text(home.Key))
            orderby home.Key != guild.Founder, home.Value.Since
            select Show(home.Key, PlaceOf(home.Key)!) into member
            where member != null
            select member);
        if (members.Count > guild.Most)
            members.RemoveRange(guild.Most, members.Count - guild.Most);

        // A guild is never without a president: the longest-serving of the highest rank follows.
        var leader = members.OrderByDescending(member => member.Rank).ThenBy(member => member.Since).FirstOrDefault();
        leader?.Rank = GuildRank.President;
        members.Sort((one, other) => (other.Score, one.Id).CompareTo((one.Score, other.Id)));
        return members;
    }

    /// <summary>Those that nobody has answered yet, the oldest first.</summary>
    public IEnumerable<Application> ApplicationsTo(Guild guild)
    {
        Settle();
        return roll.Applications.Where(application => application.Guild == guild.Id && !application.IsRefused);
    }

    public Application? FindApplication(int id) => roll.Applications.Find(application => application.Id == id);

    public bool HasApplied(int person, Guild guild) => ApplicationsTo(guild).Any(application => application.Person == person);

    public bool IsFull(Guild guild) => MembersOf(guild).Count >= guild.Most;

    /// <summary>Whoever has just left a guild has to wait before the next one.</summary>
    public bool HasToWait(int person) =>
        roll.Places.GetValueOrDefault(Feature.Text(person)) is { Guild: 0 } place && back.Now < place.Left + Wait;

    /// <summary>Whether somebody who plays here picks its members.</summary>
    public bool IsLedByPlayer(Guild guild) =>
        MembersOf(guild).Exists(member => member.Neighbour == null && member.Rank >= GuildRank.Manager);

    public void Found(Guild guild, int player)
    {
        guild.Id = roll.Guilds.Select(known => known.Id).Append(FirstOfPlayers - 1).Max() + 1;
        guild.Since = guild.Settled = back.Now;
        roll.Guilds.Add(guild);
        Put(player, guild, GuildRank.President, back.Now);
        Save();
    }

    public void Join(int person, Guild guild)
    {
        Put(person, guild, GuildRank.Member, back.Now);
        Save();
    }

    public void Apply(int person, Guild guild)
    {
        if (HasApplied(person, guild))
            return;

        File(person, guild, back.Now);
        Save();
    }

    public void Refuse(Application application)
    {
        application.IsRefused = true;
        Save();
    }

    public void Leave(int person, bool isByForce)
    {
        roll.Stays.RemoveAll(stay => stay.Until < back.Now - (DaysRemembered * Feature.Day));
        if (PlaceOf(person) is { Guild: > 0 } place)
            roll.Stays.Add(new Stay { Person = person, Guild = place.Guild, Since = place.Since, Until = back.Now });

        roll.Places[Feature.Text(person)] = new Place { Left = isByForce ? 0 : back.Now, Since = back.Now };
        Save();
    }

    /// <summary>An application that is still open would bring somebody back who has given up the account.</summary>
    public void Forget(int player)
    {
        roll.Places.Remove(Feature.Text(player));
        roll.Applications.RemoveAll(application => application.Person == player);
        roll.Stays.RemoveAll(stay => stay.Person == player);
        Save();
    }

    public void SetRank(Member member, Guild guild, int rank)
    {
        Put(member.Id, guild, rank, member.Since);
        Save();
    }

    /// <summary>Notes that a player is there, and whether they are a VIP where that is known.</summary>
    public void See(int player, bool? isVip = null)
    {
        if (roll.Places.GetValueOrDefault(Feature.Text(player)) is not { } place)
            return;

        place.Seen = back.Now;
        place.IsVip = isVip ?? place.IsVip;
        Save();
    }

    public void Save() => back.Save(Name, roll);

    private Place? PlaceOf(int person) => roll.Places.GetValueOrDefault(Feature.Text(person))
        ?? (homes.TryGetValue(person, out var home) && home.Since <= back.Now
            ? new Place { Guild = home.Guild, Since = home.Since, Rank = FirstRank(person, home.Guild) }
            : null);

    /// <summary>Every fifth neighbour keeps to themselves, until a player's guild tempts them.</summary>
    private (int Guild, long Since)? FindHome(Neighbour neighbour)
    {
        if (ofTown.Find(guild => guild.Founder == neighbour.Id) is { } own)
            return (own.Id, own.Since);

        var draw = Town.Draw(neighbour.Id, 1);
        int number = draw.Next(FirstOfTown * 5 / 4);
        if (number >= FirstOfTown)
            return null;

        // Whoever isn't taken by a later guild stays where they were before the table had it.
        for (int later = FirstOfTown; later < ofTown.Count; later++)
        {
            if (Town.Draw(neighbour.Id, MatterOfLater + ofTown[later].Id).Next(later + 1) == 0)
                number = later;
        }

        var home = ofTown[number];
        return (home.Id, Math.Max(home.Since, back.Town.OpenedAt(neighbour) + draw.Next(2 * Feature.Day, 60 * Feature.Day)));
    }

    private int FirstRank(int person, int guild) =>
        ofTown.Exists(known => known.Id == guild && known.Founder == person) ? GuildRank.President
        : Town.Draw(person, 2).Next(6) == 0 ? GuildRank.Manager
        : GuildRank.Member;

    private Member? Show(int person, Place place)
    {
        var neighbour = back.Town.Find(person);
        var player = back.Players.Find(person);
        if (neighbour == null && player == null)
            return null;

        return new Member
        {
            Id = person,
            Name = neighbour?.Name ?? player!.ShownName,
            Head = neighbour?.Head ?? player!.Head,
            ShopLevel = neighbour != null ? back.Town.LevelOf(neighbour) : player!.ShopLevel,
            Score = neighbour != null ? back.Town.ScoreOf(neighbour) : player!.Scores[0],
            IsVip = neighbour?.IsVip ?? place.IsVip,
            Since = place.Since,
            LastSeen = neighbour != null ? back.Town.LastSeen(neighbour) : place.Seen,
            Rank = place.Rank,
            Neighbour = neighbour,
        };
    }

    private void Put(int person, Guild guild, int rank, long since)
    {
        string key = Feature.Text(person);

        // A player with a save from elsewhere may not be known here yet.
        if (back.Town.Find(person) == null)
            back.Players.Get(person);

        bool isVip = roll.Places.GetValueOrDefault(key)?.IsVip ?? false;
        roll.Places[key] = new Place { Guild = guild.Id, Rank = rank, Since = since, Seen = back.Now, IsVip = isVip };
        roll.Applications.RemoveAll(application => application.Person == person);
    }

    private void File(int person, Guild guild, long time)
    {
        roll.LastApplication++;
        roll.Applications.Add(new Application { Id = roll.LastApplication, Person = person, Guild = guild.Id, Time = time });
    }

    /// <summary>Does what the neighbours have decided since the last look.</summary>
    private void Settle()
    {
        bool isChanged = false;
        foreach (var application in roll.Applications.ToArray())
            isChanged |= Answer(application);

        // After the answers: whoever comes back weeks later was accepted soon after they had applied.
        isChanged |= roll.Applications.RemoveAll(application => back.Now > application.Time + (DaysApplicationsWait * Feature.Day)) > 0;
        foreach (var guild in roll.Guilds)
            isChanged |= Attract(guild);
        if (isChanged)
            Save();
    }

    /// <summary>A guild that neighbours lead takes some minutes to agree.</summary>
    private bool Answer(Application application)
    {
        long decided = application.Time + (Town.Draw(application.Guild, application.Time).Next(3, 40) * 60);
        if (application.IsRefused || back.Now < decided)
            return false;
        if (Find(application.Guild) is not { } guild || IsLedByPlayer(guild) || IsFull(guild))
            return false;

        Put(application.Person, guild, GuildRank.Member, decided);
        return true;
    }

    /// <summary>Neighbours without a guild come to those of players, most of them in the first hours.</summary>
    private bool Attract(Guild guild)
    {
        const double FirstDay = .1, OtherDays = .015;
        if (back.Now - guild.Settled < 60 || MembersOf(guild).Count == 0)
            return false;

        long first = Math.Max(guild.Settled - guild.Since, back.Now - guild.Since - (MostDaysSettled * (long)Feature.Day)) / Feature.Day;
        var sure = Everybody.Where(neighbour => !homes.ContainsKey(neighbour.Id) && back.Town.LevelOf(neighbour) >= guild.Level)
            .OrderBy(neighbour => Town.Draw(neighbour.Id, guild.Id).Next()).Take(SureComers).ToList();
        var comers =
            from neighbour in Everybody
            where back.Town.LevelOf(neighbour) >= guild.Level && IsFree(neighbour)
            from day in Enumerable.Range((int)first, (int)((back.Now - guild.Since) / Feature.Day - first) + 1)
            let draw = Town.Draw(neighbour.Id, (guild.Id * 1000) + day)
            where draw.NextDouble() < (day == 0 ? FirstDay : OtherDays) || (day == 0 && sure.Contains(neighbour))
            let time = guild.Since + (day * (long)Feature.Day) + draw.Next(60, day == 0 ? Feature.Day / 4 : Feature.Day)
            where time > guild.Settled && time <= back.Now
            orderby time
            select (neighbour.Id, time);
        foreach (var (person, time) in comers.DistinctBy(comer => comer.Id).ToList())
        {
            if (IsFull(guild))
                break;

            if (guild.Door != GuildDoor.Open && IsLedByPlayer(guild))
                File(person, guild, time);
            else
                Put(person, guild, GuildRank.Member, time);
        }

        guild.Settled = back.Now;
        return true;
    }

    private bool IsFree(Neighbour neighbour) =>
        PlaceOf(neighbour.Id) is var place && (place == null || (place.Guild == 0 && back.Now > place.Since + (DaysOffended * Feature.Day)))
        && !roll.Applications.Exists(application => application.Person == neighbour.Id);

    /// <summary>What is written down.</summary>
    private sealed class Roll
    {
        /// <summary>Those that players founded.</summary>
        public List<Guild> Guilds { get; set; } = [];

        /// <summary>By person.</summary>
        public Dictionary<string, Place> Places { get; set; } = [];

        /// <summary>In guilds that were left.</summary>
        public List<Stay> Stays { get; set; } = [];

        public List<Application> Applications { get; set; } = [];
        public int LastApplication { get; set; }
    }

    private sealed class Stay
    {
        public int Person { get; set; }
        public int Guild { get; set; }
        public long Since { get; set; }
        public long Until { get; set; }
    }

    /// <summary>Where somebody belongs.</summary>
    private sealed class Place
    {
        /// <summary>0 for somebody who left the last one.</summary>
        public int Guild { get; set; }
        public int Rank { get; set; }
        public long Since { get; set; }
        public long Left { get; set; }
        public long Seen { get; set; }
        public bool IsVip { get; set; }
    }
}
