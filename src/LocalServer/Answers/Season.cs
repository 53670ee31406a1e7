using LocalServer.Contest;

namespace LocalServer.Answers;

/// <summary>
/// The weekly season of the shops. It begins on a Monday with the settlement of the last one, in which no match begins. A result counts
/// only against an opponent who was offered, and only as the scores say.
/// </summary>
internal sealed class Season : Feature
{
    private const string Name = "season";
    private const int Length = 7 * Day;
    private const int Settlement = 30 * 60;

    /// <summary>Midnight in the town. The beginning stands for the season, so it mustn't move with the player's time zone.</summary>
    private const long FirstMonday = (4 * Day) - (8 * 3600);

    private const int Tickets = 1;
    private const int Listed = 100;
    private const int KeptFights = 30;
    private const int KeptSeasons = 12;
    private const int FirstLetter = 1_500_000_000;
    private const int OpeningLevel = 15;
    private const string LetterGift = "12,4,20";

    /// <summary>One short of the last place that somebody holds, so that there is one left when the player holds this.</summary>
    private const int LowestOffered = Seat.LastRank - 2;

    /// <summary>More than one list ever has.</summary>
    private const int MostOffers = 150;

    /// <summary>Somebody this much further down can be beaten for the coins alone.</summary>
    private const int Below = 3;

    /// <summary>How many steps above the player the nearest opponent stands, and the furthest one at most.</summary>
    private const double Nearest = .25, Furthest = 6.5;

    /// <summary>Each opponent stands this many times as far above as the one before.</summary>
    private const double Growth = 1.2;

    /// <summary>Of the ranks that lead up a grade each third can be challenged. All are as hard.</summary>
    private const int Leap = 3;

    /// <summary>With fewer steps left in the grade, everybody above can be challenged.</summary>
    private const double FewSeats = 2;

    private readonly SeasonLadder ladder;

    /// <summary>How the players stand, by their numbers.</summary>
    private readonly Dictionary<string, Entrant> entrants;

    public Season(Back back) : base(back)
    {
        ladder = new SeasonLadder(back);
        entrants = back.Load<Dictionary<string, Entrant>>(Name);
        back.Senders.Add(Invite);
        OnState("index/Challenge/getgamelabel.html", ShowThemes);
        OnState("index/Challenge/getlist.html", OfferOpponents);
        OnState("index/Challenge//getgamerecord.html", ask => FightsOf(ask.Player));
        OnState("index/Challenge//getranking.html", ask => Rank(Played, ShareOf(Played), Get(ask.Player)?.Seat, ask.Player));
        On("index/Challenge//getrankinglweek.html", ShowAwards);
        On("index/Challenge//setsuccess.html", TakeResult);
    }

    private long Current => (Back.Now - FirstMonday) / Length;

    /// <summary>The season for which results count. A match that runs at the end of the last one may still end in its settlement.</summary>
    private long Played => IsSettling ? Current - 1 : Current;

    private bool IsSettling => Back.Now <= BeginOf(Current) + Settlement;

    private static long BeginOf(long season) => FirstMonday + (season * Length);

    private double ShareOf(long season) => Math.Clamp((Back.Now - BeginOf(season)) / (double)Length, 0, 1);

    private Entrant? Get(int player) => Get(player, Played);

    private Entrant? Get(int player, long season)
    {
        if (player <= 0)
            return null;

        if (!entrants.TryGetValue(Text(player), out var entrant))
            entrants[Text(player)] = entrant = new Entrant { Season = season };
        if (entrant.Season < season)
            entrant.BeginSeason(season);

        return entrant;
    }

    private object ShowThemes(Ask ask)
    {
        long season = Current;

        // With an earlier save the player comes back to awards that were taken since.
        if (Get(ask.Player) is { } entrant && ask.Long("label") is var settled && settled != entrant.Settled && settled <= season)
        {
            entrant.Settled = settled;
            Back.Save(Name, entrants);
        }

        return new
        {
            gametime = BeginOf(season),
            gameendtime = BeginOf(season + 1),
            dtime = Back.Now,
            settime = BeginOf(season) + Settlement,
            labelid = season,
            papers = Tickets,
            list = Enumerable.Range(1, Seat.Grades).Select(grade => Describe(season, grade)).ToList(),
        };
    }

    private object Describe(long season, int grade)
    {
        var theme = ladder.ThemeOf(season, grade);
        return new
        {
            id = Text((season * 10) + grade),
            cycle = Text(season),
            level = Text(grade),
            catLabel = theme.Cat,
            zodiziLabel = theme.Zodizi,
            foodLabel = theme.Food,
        };
    }

    /// <summary>
    /// Two opponents below the player's seat as the server knows it, and the others above, the nearest first. The game shows those who are
    /// worth a thought with the player's dishes and cats. None during the settlement.
    /// </summary>
    private List<object> OfferOpponents(Ask ask)
    {
        if (IsSettling || Get(ask.Player) is not { } entrant)
            return [];

        long season = Current;
        if (entrant.ShopLevel < OpeningLevel)
            entrant.ShopLevel = Back.Players.Get(ask.Player).ShopLevel;

        var field = ladder.FieldOf(season, entrant.Grade, entrant.ShopLevel)
            .Raise(SeasonLadder.DemandIn(entrant.Grade, entrant.Demand));
        List<Offer> offers = [];
        List<object> shown = [];
        foreach (var (rank, holder) in ChooseHolders(season, entrant.Seat))
        {
            var rival = ladder.RivalAt(holder, rank, entrant.Seat, field);
            offers.Add(new Offer { Id = holder.Id, Rank = rank, Score = rival.Score });
            shown.Add(new
            {
                id = Text(holder.Id),
                uid = Text(holder.Id),
                nick = Common.Radozu64Encode(holder.Name),
                ability = Text(rival.Usual),
                headid = holder.Head,
                duanwei = Text(entrant.Grade),
                ranknum = Text(rank),
                cattype = rival.Cat.Id,
                zodizitype = rival.Zodizi.Id,
                foodtype = rival.Food.Id,
                catscore = Text(rival.Cat.Score),
                zodiziscore = Text(rival.Zodizi.Score),
                foodscore = Text(rival.Food.Score),
                times = Text(Back.Now),
            });
        }

        // This answer may get lost. The player then goes on with the list before, which is still on the screen.
        entrant.Offers = [.. entrant.Offers.TakeLast(MostOffers), .. offers];
        Back.Save(Name, entrants);
        return shown;
    }

    /// <summary>
    /// Whom the holder of a seat may challenge, the lowest first: some below, several above, and near the next grade those who lead there.
    /// </summary>
    private IEnumerable<(int Rank, Neighbour Holder)> ChooseHolders(long season, Seat own)
    {
        var neighbours = ladder.NeighboursIn(season, own.Grade, ShareOf(season), own.Rank);
        Dictionary<int, Neighbour> chosen = [];
        var (highest, way) = (own.Highest, own.Way);

        // In the first grade there is a bold way up from the very beginning.
        bool seesNextGrade = own.Grade == 1 || (own.Grade < Seat.Grades && way <= SeasonLadder.Sight);
        for (int rank = Seat.LastPromoted; seesNextGrade && rank > 0; rank -= Leap)
            chosen[rank] = HolderOf(rank);

        for (int below = 2; below <= Below; below++)
            Add(Math.Min(own.Rank * below, LowestOffered), highest, Seat.LastRank - 1);
        for (int rank = own.Rank - 1; way < FewSeats && rank >= highest; rank--)
            chosen[rank] = HolderOf(rank);

        for (double steps = Nearest; way >= FewSeats && steps <= Math.Min(way, Furthest); steps *= Growth)
        {
            int rank = (int)Math.Pow(Seat.StepsOf(own.Rank) - steps, 3);
            Add(rank, highest, own.Rank - 1);
        }

        return chosen.OrderByDescending(entry => entry.Key).Select(entry => (entry.Key, entry.Value));

        Neighbour HolderOf(int rank) => neighbours.GetValueOrDefault(rank) ?? ladder.VisitorAt(season, new Seat(own.Grade, rank));

        // Neighbours are preferred to strangers at about the same rank.
        void Add(int about, int first, int last)
        {
            int wanted = Math.Clamp(about, first, last);
            var near = neighbours.Keys.Where(rank => Math.Abs(rank - wanted) <= wanted / 20);
            var others = Enumerable.Range(0, last - first + 1).SelectMany(distance => new[] { wanted + distance, wanted - distance });
            foreach (int rank in near.Concat(others))
            {
                if (rank < first || rank > last || rank == own.Rank || chosen.ContainsKey(rank))
                    continue;

                chosen[rank] = HolderOf(rank);
                return;
            }
        }
    }

    private string TakeResult(Ask ask)
    {
        if (Get(ask.Number("uid1")) is not { } entrant)
            return "unknown player";

        // A result ends the offers, so the same one again means that its answer was lost.
        if (entrant.Offers.Count == 0 && entrant.Fights is [var last, ..] && last.Rival == ask.Number("uid2"))
            return "OK";

        var met = entrant.Offers.FindAll(offer => offer.Id == ask.Number("uid2"));
        if (met.Count == 0)
            return "unknown opponent";

        // The same opponent scores otherwise in each list, and the player may not have got the newest.
        long score = ask.Long("catscore") + ask.Long("zodiziscore") + ask.Long("foodscore");
        bool isWon = ask.Number("success") == 1;
        if (score != ask.Long("ability") || met.FindLast(offer => isWon == score > offer.Score) is not { } rival)
            return "wrong score";

        var before = entrant.Seat;
        if (isWon)
            (entrant.Grade, entrant.Rank) = before.AfterWinAgainst(rival.Rank);

        entrant.Offers.Clear();
        int gain = isWon ? Math.Max(0, before.Rank - rival.Rank) : 0;
        entrant.Fights.Insert(0, new Fight { Rival = rival.Id, Time = Back.Now, IsWon = isWon, Gain = gain });
        entrant.Fights.RemoveRange(Math.Min(KeptFights, entrant.Fights.Count), Math.Max(0, entrant.Fights.Count - KeptFights));
        entrant.HasPlayed = true;
        Back.Save(Name, entrants);
        return "OK";
    }

    /// <summary>The player's own matches, and those that neighbours began. A lost defence costs no place.</summary>
    private IEnumerable<object> FightsOf(int player)
    {
        var own = Get(player)?.Fights ?? [];
        if (own.Count == 0)
            return [];

        return own.Select(fight => (Fight: fight, Kind: "1"))
            .Concat(AttacksOn(player, own[^1].Time).Select(fight => (Fight: fight, Kind: "2")))
            .OrderByDescending(entry => entry.Fight.Time).Take(KeptFights)
            .Select(entry => (entry, Rival: Back.Town.Find(entry.Fight.Rival)))
            .Where(row => row.Rival != null)
            .Select(row => (object)new
            {
                uid2 = Text(row.entry.Fight.Rival),
                nick2 = Common.Radozu64Encode(row.Rival!.Name),
                headid2 = row.Rival.Head,
                times = row.entry.Fight.Time,
                types = row.entry.Fight.IsWon ? "1" : "2",
                types1 = row.entry.Kind,
                nums = Text(row.entry.Fight.Gain),
            });
    }

    private IEnumerable<Fight> AttacksOn(int player, long since)
    {
        var neighbours = Back.Town.Neighbours;
        for (long day = Math.Max(since, Back.Now - Length) / Day; day <= Back.Now / Day && neighbours.Count > 0; day++)
        {
            var draw = Town.Draw(player, (day * 10) + 7);
            for (int i = draw.Next(3); i > 0; i--)
            {
                var rival = neighbours[draw.Next(neighbours.Count)];
                long time = (day * Day) + draw.Next(Day);
                bool isWon = draw.Next(5) > 1;
                if (time > since && time <= Back.Now)
                    yield return new Fight { Rival = rival.Id, Time = time, IsWon = isWon };
            }
        }
    }

    /// <summary>The best of all grades, which are the first of the highest.</summary>
    private List<object> Rank(long season, double share, Seat? own, int player)
    {
        int held = own is { Grade: Seat.Grades } seat ? seat.Rank : 0;
        var holders = ladder.NeighboursIn(season, Seat.Grades, share, held);
        return [.. Enumerable.Range(1, Listed).Select(rank => rank == held
            ? RowOf(player, Back.Players.Get(player).ShownName, Back.Players.Get(player).Head, Back.Players.Get(player).ShopLevel, rank)
            : RowOfOther(holders.GetValueOrDefault(rank) ?? ladder.VisitorAt(season, new Seat(Seat.Grades, rank)), rank))];

        object RowOfOther(Neighbour holder, int rank) => RowOf(holder.Id, holder.Name, holder.Head, Back.Town.LevelOf(holder), rank);
    }

    private static object RowOf(int id, string name, string head, int level, int rank) => new
    {
        uid = Text(id),
        nick = Common.Radozu64Encode(name),
        headid = head,
        duanwei = Text(Seat.Grades),
        ranknum = Text(rank),
        levels = Text(level),
        prizes = "0",
    };

    /// <summary>The last season whose awards the player hasn't dealt with, or the last one of all for somebody who hasn't played.</summary>
    private object ShowAwards(Ask ask)
    {
        // Whoever asks has ended their last match. By a clock that is a little ahead, the settlement is over already.
        var entrant = Get(ask.Player, Current);
        var played = entrant?.Past.FindLast(past => past.Season >= entrant.Settled);
        long season = played?.Season ?? Current - 1;
        var seat = played == null ? (Seat?)null : new Seat(played.Grade, played.Rank);
        return new
        {
            STE = Rank(season, 1, seat, ask.Player),
            me = seat is { } own ? new { duanwei = own.Grade, ranknum = own.Overall, ranknum1 = own.Rank, prizes = 0 } : null,
        };
    }

    private IEnumerable<Mail> Invite(Player player)
    {
        if (player.ShopLevel < OpeningLevel)
            yield break;

        long season = Current;
        yield return new Mail((int)(FirstLetter + season), BeginOf(season), BeginOf(season + 1), "店铺大赛开赛啦",
            "新一周的主题已经公布，比赛券随信附上。",
            "亲爱的店长：\n\n新赛季从今天开始，为期一周。挑一杯饮品、一份甜点和一只猫，看谁最合本周的主题。\n"
                + "前一百名超凡大师会得到纪念币。这些比赛券请收好，赛场见！\n\n店铺大赛组委会",
            LetterGift);
    }

    /// <summary>How a player stands in the season.</summary>
    private sealed class Entrant
    {
        /// <summary>The number of the season that all this belongs to.</summary>
        public long Season { get; set; }

        public int Grade { get; set; } = 1;
        public int Rank { get; set; } = Seat.LastRank;
        public bool HasPlayed { get; set; }

        /// <summary>
        /// The level that the player's shop had when the season's first opponents were offered. Opponents don't get better with the shop
        /// before the next season. Below <see cref="OpeningLevel"/> until then, and as long as the game hasn't told the level.
        /// </summary>
        public int ShopLevel { get; set; }

        /// <summary>The player has dealt with the awards of all seasons before this one, as the game says.</summary>
        public long Settled { get; set; }

        /// <summary>The opponents who were offered last, the matches of this season, and how the last seasons ended.</summary>
        public List<Offer> Offers { get; set; } = [];

        public List<Fight> Fights { get; set; } = [];
        public List<Result> Past { get; set; } = [];

        public Seat Seat => new(Grade, Rank);

        /// <summary>How strong opponents are, as the seasons say that are kept.</summary>
        public double Demand => SeasonLadder.DemandAfter(Past.ConvertAll(past => new Seat(past.Grade, past.Rank)));

        public void BeginSeason(long season)
        {
            if (HasPlayed)
                Past.Add(new Result { Season = Season, Grade = Grade, Rank = Rank });
            if (Past.Count > KeptSeasons)
                Past.RemoveAt(0);

            Season = season;
            Grade = 1;
            Rank = Seat.LastRank;
            HasPlayed = false;
            ShopLevel = 0;
            Offers.Clear();
            Fights.Clear();
        }
    }

    private sealed class Offer
    {
        /// <summary>The opponent with their rank, and what they will score against the player.</summary>
        public int Id { get; set; }
        public int Rank { get; set; }
        public long Score { get; set; }
    }

    private sealed class Fight
    {
        public int Rival { get; set; }
        public long Time { get; set; }
        public bool IsWon { get; set; }

        /// <summary>By how many ranks the player has risen.</summary>
        public int Gain { get; set; }
    }

    private sealed class Result
    {
        public long Season { get; set; }
        public int Grade { get; set; }
        public int Rank { get; set; }
    }
}
