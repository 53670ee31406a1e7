namespace LocalServer.Answers;

/// <summary>Who is how far in the town: cafes, mini-games of the day, and the card behind a name.</summary>
internal sealed class Rankings : Feature
{
    private const string Name = "scores";
    private const string City = "猫尾镇";

    /// <summary>As many as the game shows.</summary>
    private const int MostRows = 100;

    /// <summary>The ranking of the designers as the contest shows it, which has other names for the same.</summary>
    private const int OfContest = 0;

    /// <summary>The best scores of the day in the mini-games, by game and player.</summary>
    private readonly Dictionary<string, Score> scores;

    public Rankings(Back back) : base(back)
    {
        scores = back.Load<Dictionary<string, Score>>(Name);
        OnState("index/Friends/cityrank.html", _ => new[] { RankTown() });
        OnState("index/Friends/ranf.html", ask => Enumerable.Range(1, Math.Clamp(ask.Number("sum"), 0, 100)).Select(MakeRobot));
        OnState("index/Challenge//getImgRanking.html", ask => RankBy(ask.Number("types")));
        OnState("zodizi/Zazud/getrankingbyuid.html", ask => ShowCard(ask.Player));
        OnState("index/Challenge//getNameHeadid.html", ask => ask.Numbers("uid").Select(ShowName).OfType<object>());
        OnState("index/Challenge//xgameranklist.html", ask => RankGame(ask.Number("types")));
        On("index/Challenge//xgameinsert.html", TakeScore);
    }

    /// <summary>The best first. Players stand before neighbours with the same, as in the hall all reach its last day in the end.</summary>
    private IEnumerable<Row> All(Func<Neighbour, double> ofNeighbour, Func<Player, double> ofPlayer) =>
        Rank(Back.Town.Neighbours, ofNeighbour, ofPlayer);

    private IEnumerable<Row> Rank(IEnumerable<Neighbour> neighbours, Func<Neighbour, double> ofNeighbour, Func<Player, double> ofPlayer) =>
        Back.Players.All.Select(player => new Row(player.Id, player.ShownName, player.Head, ofPlayer(player)))
            .Concat(neighbours.Select(neighbour => new Row(neighbour.Id, neighbour.Name, neighbour.Head, ofNeighbour(neighbour))))
            .Where(row => row.Value > 0)
            .OrderByDescending(row => row.Value)
            .Take(MostRows);

    private object RankTown()
    {
        var rows = All(neighbour => Back.Town.DayOf(neighbour), player => player.HallDay);
        return new { citys = City, ranks = string.Join('|', rows.Select(row => $"{row.Id},{(long)row.Value}")), times = Text(Back.Now) };
    }

    /// <summary>
    /// The kinds 1 to 4 stand for the skills in their order; everything else ranks the designers. A guild shows how famous its members are,
    /// so members from beyond the town are ranked, too.
    /// </summary>
    private IEnumerable<object> RankBy(int kind)
    {
        var skill = (Skill)(kind - 1);
        if (Enum.IsDefined(skill))
        {
            return Rank(Back.Town.Neighbours.Union(Back.Guilds.Members),
                    neighbour => Back.Town.ScoreOf(neighbour, skill), player => player.Scores.ElementAtOrDefault((int)skill))
                .Select(row => Show(row, Text((long)row.Value)));
        }

        var designers = All(
            neighbour => Contest.DesignCare.ScoreOf(neighbour, Back.Town.LevelOf(neighbour), Back.Today),
            player => Math.Round(player.DesignerScore, 2));
        return kind == OfContest
            ? designers.Select(row => new { uid = Text(row.Id), names = row.Name, headid = row.Head, success = Exact(row.Value) })
            : designers.Select(row => Show(row, Exact(row.Value)));
    }

    private static string Exact(double value) => FormattableString.Invariant($"{value}");

    private object Show(Row row, string value) => new
    {
        id = Text(row.Id),
        names = Common.Radozu64Encode(row.Name),
        headid = row.Head,
        valuestr = value,
        bfen4 = Back.Town.CrownOf(row.Id),
    };

    private object? ShowCard(int id)
    {
        var neighbour = Back.Town.Find(id);
        if (neighbour == null && Back.Players.Find(id) == null)
            return null;

        var card = Back.Town.FindCard(id)!;
        var player = Back.Players.Find(id);
        var guild = Back.Guilds.Of(id);
        return new
        {
            uid = card.id,
            names = card.nickname,
            headid = card.headUrl,
            gname = guild?.Name ?? "",
            gheadid = guild?.Emblem ?? "",
            storescore = Text(neighbour != null ? Back.Town.ScoreOf(neighbour) : player!.Scores[0]),
            storelevel = Text(card.shopLevel),
            cats = player?.Cats ?? Favourites(id, card.shopLevel, 30),
            foods = player?.Foods ?? Favourites(id, card.shopLevel, 20),
        };
    }

    /// <summary>Four of the first so many, none better than the cafe.</summary>
    private static string Favourites(int id, int level, int count)
    {
        var draw = Town.Draw(id, count);
        var things = Enumerable.Range(1, count).OrderBy(_ => draw.Next()).Take(4);
        return string.Concat(things.Select(thing => $"{thing},{draw.Next((level + 1) / 2, level + 1)}|"));
    }

    private object? ShowName(int id) =>
        Back.Town.FindCard(id) is { } card
            ? new { uid = card.id, names = Common.Radozu64Encode(card.nickname), headid = card.headUrl }
            : null;

    /// <summary>The neighbours play through the day, so their best grows until the evening.</summary>
    private IEnumerable<object> RankGame(int game)
    {
        long today = Back.Today;
        double passed = Back.Date.TimeOfDay.TotalDays;
        int goodRun = game == 1 ? 34000 : 15000; // the plain digit merge scores higher than the one with bombs
        return All(BestOf, player => scores.GetValueOrDefault($"{game}:{player.Id}") is { } best && best.Day == today ? best.Best : 0)
            .Select(row => Show(row, Text((long)row.Value)));

        double BestOf(Neighbour neighbour)
        {
            var draw = Town.Draw(neighbour.Id, (today * 10) + game);
            return draw.NextDouble() < passed ? Math.Floor(draw.Next(goodRun / 15, goodRun) * neighbour.Pace) : 0;
        }
    }

    private object? TakeScore(Ask ask)
    {
        string key = $"{ask.Number("types")}:{ask.Player}";
        long today = Back.Today;
        if (scores.GetValueOrDefault(key) is not { } best || best.Day != today || best.Best < ask.Long("score"))
        {
            scores[key] = new Score { Day = today, Best = ask.Long("score") };
            Back.Save(Name, scores);
        }

        return null;
    }

    /// <summary>Names for friends that only the game itself plays.</summary>
    private object MakeRobot(int place)
    {
        var draw = Town.Draw(place, Back.Now);
        string name = Back.Town.NameStranger(draw);
        int number = draw.Next(10000, 60000);
        return new { id = Text(number), names = name, sexs = Text(draw.Next(2)), imgs = $"1,{draw.Next(1, 13)}" };
    }

    private readonly record struct Row(int Id, string Name, string Head, double Value);

    private sealed class Score
    {
        /// <summary>A day, and the best score on it.</summary>
        public long Day { get; set; }
        public long Best { get; set; }
    }
}
