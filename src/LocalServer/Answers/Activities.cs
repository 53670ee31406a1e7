using System.Globalization;
using Davo3VScene;

namespace LocalServer.Answers;

/// <summary>The activities that come round every few weeks, and how the town does in them.</summary>
internal sealed class Activities : Feature
{
    private const string Name = "activities";
    private const int FirstPrizeMail = 1_000_000_000;
    private const int DaysToFetchPrize = 90;

    private static readonly (string Id, string Title)[] ranked = [(RankPrize.Clover, "四叶草榜"), (RankPrize.Love, "爱心榜")];

    private readonly List<Activity> activities;
    private readonly List<RankPrize> prizes;

    /// <summary>What players have gathered, by activity, round and player.</summary>
    private readonly Dictionary<string, Gathered> gathered;

    public Activities(Back back) : base(back)
    {
        activities = back.ReadTable<Activity>("Server/Activities");
        prizes = back.ReadTable<RankPrize>(RankPrize.Table);
        back.Senders.Add(MailPrizes);
        gathered = back.Load<Dictionary<string, Gathered>>(Name);
        OnState("zodizi/Zazud/getitemactivity_formal.html", ask => ShowClover(ask.Player));
        OnState("zodizi/Zazud/getgamequarter.html", _ => Show(PresentOrNext("Takeout")));
        OnState("zodizi/Zazud/getgameturntable.html", _ => Show(RoundOf("Wheel")));
        OnState("zodizi/Zazud/getCompetitiontime_formal.html", _ => Show(RoundOf("Competition")));
        OnState("zodizi/Zazud/getlimitedshop.html", _ => Show(RoundOf("LimitedShop")));
        OnState("zodizi/Zazud/getuserlovesbyuid_formal.html", ask => ShowLove(ask.Player));
        On("zodizi/Zazud/setgameitemlist_formal.html", ask => Gather("Clover", ask, ask.Number("counts"), adds: true));
        On("zodizi/Zazud/setgameitemlist_formal1.html", ask => Gather("Clover", ask, ask.Number("counts"), adds: false));
        On("zodizi/Zazud/setuserloves.html", ask => Gather("Love", ask, ask.Number("loves"), adds: false));
        OnState("zodizi/Zazud/getgameitemlist_formal.html",
            ask => Rank(RoundOf("Clover"), ask.Player).Select(row => Show(row, isLove: false)));
        OnState("zodizi/Zazud/getuserloves.html", ask => Rank(RoundOf("Love"), ask.Player).Select(row => Show(row, isLove: true)));
    }

    /// <summary>Rounds begin at a local midnight.</summary>
    private Round RoundOf(string id, int roundsAgo = 0)
    {
        var activity = activities.Find(activity => activity.Id == id) ?? new Activity();
        long number = ((Back.Today - activity.From) / activity.Every) - roundsAgo;
        return new Round(activity, number, At(0), At(activity.Open), At(activity.Settle), At(activity.End));

        long At(int day) => Back.Midnight((number * activity.Every) + activity.From + day);
    }

    /// <summary>After a round has ended, the game is told of the next one, and can tell the player when it begins.</summary>
    private Round PresentOrNext(string id)
    {
        var round = RoundOf(id);
        return Back.Now < round.End ? round : RoundOf(id, roundsAgo: -1);
    }

    private object Show(Round round) => new
    {
        stime = Text(round.Begin),
        ktime = Text(round.Open),
        jtime = Text(round.Settle),
        etime = Text(round.End),
        times = Text(Back.Now),
        imgidx = round.Activity.Picture,
        rewards = round.Activity.Rewards,
        counts = "0",
        num = round.Activity.Limit,
    };

    /// <summary>
    /// Whoever has had no part in a round that is settled is told of the next one: a new entrance shouldn't lead to what is over.
    /// </summary>
    private object ShowClover(int player)
    {
        var round = RoundOf("Clover");
        if (Back.Now >= round.Settle && CountOf(round, player) == 0)
            round = RoundOf("Clover", roundsAgo: -1);

        return new
        {
            sid = "1",
            stime = Text(round.Begin),
            ktime = Text(round.Open),
            jtime = Text(round.Settle),
            etime = Text(round.End),
            rewards = round.Activity.Rewards,
            rewards2 = round.Activity.Rewards2,
            times = Text(Back.Now),
            imgidx = round.Activity.Picture,
        };
    }

    private object ShowLove(int player)
    {
        var round = PresentOrNext("Love");
        long own = CountOf(round, player);
        long town = Back.Town.Neighbours.Sum(neighbour => CountOf(round, neighbour));
        return new
        {
            stimes = Text(round.Begin),
            jtimes = Text(round.Settle),
            etimes = Text(round.End),
            counts = Text(town + own),
            uidcounts = Text(own),
            reward = round.Activity.Rewards,
        };
    }

    private object? Gather(string id, Ask ask, int count, bool adds)
    {
        var round = RoundOf(id);

        // A settled ranking must not change under the prizes that were mailed for it.
        if (Back.Now >= round.Settle)
            return null;

        long before = adds ? CountOf(round, ask.Player) : 0;
        gathered[KeyOf(round, ask.Player)] = new Gathered { Count = before + count, TopPrize = ask.Text("wpid") };
        Back.Save(Name, gathered);
        return null;
    }

    private long CountOf(Round round, int player) => gathered.GetValueOrDefault(KeyOf(round, player))?.Count ?? 0;

    /// <summary>A settled round always gives the same letter under the same id, so the game pays it once.</summary>
    private IEnumerable<Mail> MailPrizes(Player player)
    {
        foreach (var (index, (id, title)) in ranked.Index())
        {
            for (int ago = 0; ago <= DaysToFetchPrize / RoundOf(id).Activity.Every; ago++)
            {
                var round = RoundOf(id, ago);
                if (Back.Now < round.Settle || gathered.GetValueOrDefault(KeyOf(round, player.Id)) is not { Count: > 0 } own)
                    continue;

                int place = Rank(round, player.Id).TakeWhile(row => row.Id != player.Id).Count() + 1;
                if (prizes.Find(prize => prize.activity == id && prize.Covers(place)) is not { } won)
                    continue;

                // The game names the top prize that it has shown. Only the round's own two are accepted, and what stands in for them.
                bool isKnown = own.TopPrize == round.Activity.Rewards2 || won.insteadOfTopPrize.Split('|').Contains(own.TopPrize);
                string top = isKnown && own.TopPrize.Length > 0 ? own.TopPrize : round.Activity.Rewards;
                yield return new Mail(FirstPrizeMail + ((int)round.Number * ranked.Length) + index, round.Settle,
                    round.Settle + (DaysToFetchPrize * Day), $"{title}的奖励", $"你在本期{title}排第{place}名。",
                    $"亲爱的店长：\n\n本期{title}已经结算，你以{own.Count}的成绩排在全镇第{place}名。\n奖励随信附上，下一期再见。\n\n小镇商会",
                    won.winsTopPrize ? $"{top}|{won.rewards}" : won.rewards);
            }
        }
    }

    /// <summary>Neighbours gather evenly while the round is open, each at a speed of their own.</summary>
    private long CountOf(Round round, Neighbour neighbour)
    {
        double days = (Math.Min(Back.Now, round.Settle) - round.Open) / (double)Day;
        double speed = round.Activity.PerDay * neighbour.Pace * (.5 + Town.Draw(neighbour.Id, round.Number).NextDouble());
        return (long)(Math.Max(0, days) * speed);
    }

    private static string KeyOf(Round round, int player) =>
        string.Create(CultureInfo.InvariantCulture, $"{round.Activity.Id}:{round.Number}:{player}");

    /// <summary>The town's best in order, and then once more the one who asks.</summary>
    private IEnumerable<Row> Rank(Round round, int player)
    {
        var own = Back.Players.Get(player);
        var last = new Row(own.Id, own.ShownName, own.Head, CountOf(round, player));
        return Back.Town.Neighbours.Select(neighbour => new Row(neighbour.Id, neighbour.Name, neighbour.Head, CountOf(round, neighbour)))
            .Append(last).Where(row => row.Count > 0).OrderByDescending(row => row.Count).Take(50).Append(last);
    }

    private object Show(Row row, bool isLove)
    {
        string names = Common.Radozu64Encode(row.Name)!;
        string vip = Back.Town.CrownOf(row.Id);
        return isLove
            ? new { uid = Text(row.Id), headid = row.Head, names, loves = Text(row.Count), vip }
            : new { uid = Text(row.Id), headid = row.Head, names, counts = Text(row.Count), wpid = "", sid = "1", times = "", vip };
    }

    private readonly record struct Row(int Id, string Name, string Head, long Count);

    /// <param name="Number">Counts the rounds of the activity.</param>
    /// <param name="Open">From when on things can be gathered. Before that the round is only announced.</param>
    /// <param name="Settle">When nothing more is gathered. Until the end, players see the result and exchange what they have.</param>
    private readonly record struct Round(Activity Activity, long Number, long Begin, long Open, long Settle, long End);

    /// <summary>Days, counted from the beginning of a round.</summary>
    private sealed class Activity
    {
        public string Id { get; set; } = "";

        /// <summary>
        /// The days from one round to the next, and the day on which a first one would have begun: 0 is the first of January 1970.
        /// </summary>
        public int Every { get; set; } = 1;
        public int From { get; set; }

        public int Open { get; set; }
        public int Settle { get; set; }
        public int End { get; set; }
        public string Picture { get; set; } = "1";
        public string Rewards { get; set; } = "";
        public string Rewards2 { get; set; } = "";

        /// <summary>How much the shop sells that opens for some days only; 0 keeps it closed.</summary>
        public int Limit { get; set; }

        /// <summary>What a neighbour of middling habits gathers.</summary>
        public int PerDay { get; set; }
    }

    private sealed class Gathered
    {
        public long Count { get; set; }

        /// <summary>The top prize that the game has shown to the player, such as "15,21,1".</summary>
        public string TopPrize { get; set; } = "";
    }
}
