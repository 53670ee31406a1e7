using KVX.Rule;
using LocalServer.Contest;

namespace LocalServer.Answers;

/// <summary>
/// The weekly season of the shops. It begins on a Monday with the settlement of the last one, in which no match begins. A result counts
/// only against an opponent who was offered, and only as the scores say.
/// </summary>
internal sealed class Season : Feature
{
    private const string Name = "season";
    private const int Length = SeasonStart.SecondsBetween;
    private const int Settlement = 30 * 60;

    private const int Tickets = 1;
    private const int Listed = 100;
    private const int FirstLetter = 1_500_000_000;
    private const string LetterGift = "12,4,20";

    private const int MostAttacksADay = 2;

    /// <summary>How often the player loses when somebody else began the match.</summary>
    private const int LostOfFiveDefences = 2;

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
        OnState("index/Challenge//getranking.html", ask => Rank(Played, ShareOf(Played), Enter(ask.Player)?.Seat, ask.Player));
        On("index/Challenge//getrankinglweek.html", ShowAwards);
        On("index/Challenge//setsuccess.html", TakeResult);
    }

    /// <summary>The number of the season that runs by the calendar.</summary>
    private long Current => (Back.Now - SeasonStart.First) / Length;

    /// <summary>The season for which results count. A match that runs at the end of the last one may still end in its settlement.</summary>
    private long Played => IsSettling ? Current - 1 : Current;

    private bool IsSettling => Back.Now <= BeginOf(Current) + Settlement;

    /// <summary>The beginning stands for the season, so it mustn't move with the player's time zone.</summary>
    private static long BeginOf(long season) => SeasonStart.First + (season * Length);

    private double ShareOf(long season) => Math.Clamp((Back.Now - BeginOf(season)) / (double)Length, 0, 1);

    private Entrant? Enter(int player) => Enter(player, Played);

    /// <summary>How a player stands in a season, which begins for them with the first request. Null for nobody.</summary>
    private Entrant? Enter(int player, long season)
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

        // The game names the season up to which it has dealt with awards. With an earlier save it may name one before, and gets them again.
        if (Enter(ask.Player) is { } entrant && ask.Long("label") is var settled && settled != entrant.Settled && settled <= season)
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
    /// A few opponents for the player's seat as the server knows it, the nearest first, and others a moment later. None during the
    /// settlement.
    /// </summary>
    private List<object> OfferOpponents(Ask ask)
    {
        if (IsSettling || Enter(ask.Player) is not { } entrant)
            return [];

        long season = Current;
        if (entrant.ShopLevel < Entrant.OpeningLevel)
            entrant.ShopLevel = Back.Players.Get(ask.Player).ShopLevel;

        var field = ladder.FieldOf(season, entrant.Grade, entrant.ShopLevel)
            .Raise(SeasonLadder.DemandIn(entrant.Grade, entrant.Demand));
        List<Entrant.Offer> offers = [];
        List<object> shown = [];
        var draw = Town.Draw(ask.Player, Back.Now);
        foreach (var (rank, holder) in new OpponentChoice(ladder, season, ShareOf(season), entrant.Seat, draw).Choose())
        {
            var rival = ladder.RivalAt(holder, rank, entrant.Seat, field);
            offers.Add(new Entrant.Offer { Id = holder.Id, Rank = rank, Score = rival.Score });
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

        entrant.Add(offers);
        Back.Save(Name, entrants);
        return shown;
    }

    private string TakeResult(Ask ask)
    {
        if (Enter(ask.Number("uid1")) is not { } entrant)
            return "unknown player";

        // A result ends the offers, so the same one again means that its answer was lost.
        if (entrant.Offers.Count == 0 && entrant.Fights is [var last, ..] && last.Rival == ask.Number("uid2"))
            return "OK";

        var met = entrant.Offers.FindAll(offer => offer.Id == ask.Number("uid2"));
        if (met.Count == 0)
            return "unknown opponent";

        long score = ask.Long("catscore") + ask.Long("zodiziscore") + ask.Long("foodscore");
        bool isWon = ask.Number("success") == 1;

        // The same opponent scores otherwise in each list, and the player may not have got the newest.
        var rival = met.FindLast(offer => score > offer.Score == isWon);
        if (score != ask.Long("ability") || rival == null)
            return "wrong score";

        entrant.Play(rival, isWon, Back.Now);
        Back.Save(Name, entrants);
        return "OK";
    }

    /// <summary>The player's own matches, and those that neighbours began. A lost defence costs no place.</summary>
    private IEnumerable<object> FightsOf(int player)
    {
        var own = Enter(player)?.Fights ?? [];
        if (own.Count == 0)
            return [];

        return own.Select(fight => (Fight: fight, Kind: "1"))
            .Concat(AttacksOn(player, own[^1].Time).Select(fight => (Fight: fight, Kind: "2")))
            .OrderByDescending(entry => entry.Fight.Time).Take(Entrant.KeptFights)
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

    private IEnumerable<Entrant.Fight> AttacksOn(int player, long since)
    {
        var neighbours = Back.Town.Neighbours;
        for (long day = Math.Max(since, Back.Now - Length) / Day; day <= Back.Now / Day && neighbours.Count > 0; day++)
        {
            var draw = Town.Draw(player, (day * 10) + 7);
            for (int attacks = draw.Next(MostAttacksADay + 1); attacks > 0; attacks--)
            {
                var rival = neighbours[draw.Next(neighbours.Count)];
                long time = (day * Day) + draw.Next(Day);
                bool isWon = draw.Next(5) >= LostOfFiveDefences;
                if (time > since && time <= Back.Now)
                    yield return new Entrant.Fight { Rival = rival.Id, Time = time, IsWon = isWon };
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
        var entrant = Enter(ask.Player, Current);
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
        if (player.ShopLevel < Entrant.OpeningLevel)
            yield break;

        long season = Current;
        yield return new Mail((int)(FirstLetter + season), BeginOf(season), BeginOf(season + 1), "店铺大赛开赛啦",
            "新一周的主题已经公布，比赛券随信附上。",
            "亲爱的店长：\n\n新赛季从今天开始，为期一周。挑一杯饮品、一份甜点和一只猫，看谁最合本周的主题。\n"
                + "前一百名超凡大师会得到纪念币。这些比赛券请收好，赛场见！\n\n店铺大赛组委会",
            LetterGift);
    }
}
