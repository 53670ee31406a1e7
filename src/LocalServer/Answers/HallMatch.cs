namespace LocalServer.Answers;

/// <summary>
/// The hall's ranked match. Each round lasts some days; a player shares a room with neighbours and strangers, who play its five levels at
/// hours of their own.
/// </summary>
internal sealed class HallMatch : Feature
{
    private const string Name = "match";
    private const int RoundDays = 4;
    private const int OpenDays = 3;
    private const int ClosingTime = 3600;

    /// <summary>The seconds by which the game's clock may be ahead. It asks for the next round once, when it is due.</summary>
    private const int MostAhead = 2;

    private const int Levels = 5;
    private const int RoomsOfRound = 100;
    private const int BoardsOfGrade = 15;
    private const int BoardsBetweenGrades = 5;
    private const int NeighboursInRoom = 7;
    private const int StrangersInRoom = 12;
    private const long FirstStranger = 1000000000;
    private const int HighestGrade = 10;

    // Whoever plays much more than others does so with care, and whoever plays less is always in haste. Higher grades have a few more
    // careful rivals.
    private const double PaceOfHaste = 1.03;
    private const double PaceToCare = .2;
    private const double CareOfGrade = .005;

    private readonly Dictionary<string, Entry> entries;
    private readonly List<Prize> prizes;
    private readonly MatchScores scores;

    public HallMatch(Back back) : base(back)
    {
        entries = back.Load<Dictionary<string, Entry>>(Name);
        prizes = back.ReadTable<Prize>("Server/MatchPrizes");
        scores = new MatchScores(back);
        OnState("index/Challenge/gettimes.html", _ => ShowRound());
        OnState("index/Challenge/getrooms.html", ask => ShowRoom(ask.Number("num"), Math.Clamp(ask.Number("duanwei"), 1, HighestGrade)));
        OnState("index/Challenge/getrobotname.html", ask => ask.Numbers("nameid").Select(ShowStranger));
        OnState("index/Challenge/getuserlist.html", ask => Rank(ask.Number("num"), ask.Number("roomid")));
        On("index/Challenge/updatescore.html", TakeScore);
        OnState("index/Challenge/getprize.html", ask => ShowPrizes(ask.Number("duanwei")));
        OnState("index/Challenge/getupdown.html", ask => new[] { ShowRule(ask.Number("duanwei")) });
    }

    /// <summary>An hour after its end a round makes room for the next, so that the hall can count down to it.</summary>
    private object ShowRound()
    {
        long round = ((Back.Now + MostAhead - (OpenDays * Day) - ClosingTime) / (RoundDays * Day)) + 1;
        return new { id = Text(round), stime = Text(BeginOf(round)), etime = Text(EndOf(round)) };
    }

    private static long BeginOf(long round) => round * RoundDays * Day;

    private static long EndOf(long round) => BeginOf(round) + (OpenDays * Day);

    /// <summary>A room bears its round and grade.</summary>
    private static object ShowRoom(int round, int grade) =>
        new { gk = string.Join(',', BoardsOf(round, grade)), roomid = Text((round * RoomsOfRound) + grade) };

    /// <summary>The boards of a room's levels. Higher grades play later ones.</summary>
    private static int[] BoardsOf(int round, int grade)
    {
        int[] boards = [.. Enumerable.Range(((grade - 1) * BoardsBetweenGrades) + 1, BoardsOfGrade)];
        Town.Draw(grade, round).Shuffle(boards);
        return [.. boards.Take(Levels).Order()];
    }

    private object ShowStranger(int number) => new { id = Text(number), names = Back.Town.NameStranger(Town.Draw(number, 0)) };

    private IEnumerable<object> Rank(int round, int room)
    {
        // A player without a room in this round sends the last round's, or 0.
        if (room == 0 || room / RoomsOfRound != round)
            return [];

        var neighbours = Back.Town.Neighbours.OrderBy(neighbour => Town.Draw(neighbour.Id, room).Next()).Take(NeighboursInRoom)
            .Select(neighbour => Play(neighbour.Id, neighbour.Pace, round, room, neighbour.Id));
        var draw = Town.Draw(room, 1);
        var strangers = Enumerable.Range(0, StrangersInRoom).Select(_ => draw.Next(10000, 60000)).Distinct()
            .Select(number => Play(number, .5 + Town.Draw(number, 1).NextDouble(), round, room, number + FirstStranger));
        var players = entries.Where(entry => entry.Value.Room == room).Select(entry => (Id: entry.Key, Entry: entry.Value));
        return neighbours.Concat(strangers).Concat(players).Where(row => row.Entry.Scores.Sum() > 0)
            .OrderByDescending(row => row.Entry.Scores.Sum()).ThenBy(row => row.Entry.Time).Select(row => Show(row.Id, row.Entry));
    }

    /// <summary>What somebody whom the server plays has reached by now, on the boards that the player has too.</summary>
    private (string Id, Entry Entry) Play(int seed, double pace, int round, int room, long id)
    {
        var draw = Town.Draw(seed, room);
        var entry = new Entry { Room = room };
        int grade = Math.Clamp(room % RoomsOfRound, 1, HighestGrade);
        int[] boards = BoardsOf(round, grade);
        double care = Math.Clamp((pace - PaceOfHaste + (grade * CareOfGrade)) / PaceToCare, 0, 1);
        long hour = BeginOf(round);
        for (int level = 0; level < Levels; level++)
        {
            hour += draw.Next(OpenDays * Day / Levels);
            int score = scores.Find(boards[level], care, draw.NextDouble());
            int cat = draw.Next(1, 31);

            // Without a score in one level the next doesn't open.
            if (hour > Back.Now || score == 0)
                break;

            entry.Scores[level] = score;
            entry.Cats[level] = Text(cat);
            entry.Time = hour;
        }

        return (Text(id), entry);
    }

    private static object Show(string id, Entry entry) => new
    {
        uid = id,
        times = Text(entry.Time),
        gk1score = Text(entry.Scores[0]),
        gk1cat = entry.Cats[0],
        gk2score = Text(entry.Scores[1]),
        gk2cat = entry.Cats[1],
        gk3score = Text(entry.Scores[2]),
        gk3cat = entry.Cats[2],
        gk4score = Text(entry.Scores[3]),
        gk4cat = entry.Cats[3],
        gk5score = Text(entry.Scores[4]),
        gk5cat = entry.Cats[4],
        allscore = Text(entry.Scores.Sum()),
    };

    /// <summary>Takes a score. The best of each level counts.</summary>
    private object? TakeScore(Ask ask)
    {
        int level = ask.Number("gk") - 1;
        if (level is < 0 or >= Levels || Back.Now >= EndOf(ask.Number("num")) + Day)
            return null;

        string key = Text(ask.Player);
        if (!entries.TryGetValue(key, out var entry) || entry.Room != ask.Number("roomid"))
        {
            entries[key] = entry = new Entry { Room = ask.Number("roomid") };
        }

        if (ask.Number("scores") <= entry.Scores[level])
            return null;

        entry.Scores[level] = ask.Number("scores");
        entry.Cats[level] = ask.Text("cats");
        entry.Time = Back.Now;
        Back.Save(Name, entries);
        return null;
    }

    private IEnumerable<object> ShowPrizes(int grade) =>
        from prize in prizes
        where grade >= prize.FromGrade && grade <= prize.ToGrade
        select new
        {
            duanwei = Text(grade),
            pmin = Text(prize.First),
            pmax = Text(prize.Last),
            prizes = prize.Prizes,
            imgid = Text(prize.Picture),
        };

    /// <summary>The first four of a room move up a grade, and those from "down" on move down; 0 where there is no such grade.</summary>
    private static object ShowRule(int grade) => new
    {
        id = Text(grade),
        duanwei = Text(grade),
        up = grade < 10 ? "4" : "0",
        down = grade > 1 ? Text(NeighboursInRoom + StrangersInRoom - (grade / 3)) : "0",
    };

    /// <summary>What somebody has reached in a room.</summary>
    private sealed class Entry
    {
        /// <summary>The number of round and grade, see <see cref="RoomsOfRound"/>.</summary>
        public int Room { get; set; }

        public long Time { get; set; }

        /// <summary>The best score in each of the levels, and the cat that helped with it, by its id.</summary>
        public int[] Scores { get; set; } = new int[Levels];
        public string[] Cats { get; set; } = ["", "", "", "", ""];
    }

    /// <summary>What the places from the first to the last one get, in the grades of a range.</summary>
    private sealed class Prize
    {
        public int FromGrade { get; set; }
        public int ToGrade { get; set; }
        public int First { get; set; }
        public int Last { get; set; }

        /// <summary>Id and count of each, such as "70,600|69,12".</summary>
        public string Prizes { get; set; } = "";

        public int Picture { get; set; }
    }
}
