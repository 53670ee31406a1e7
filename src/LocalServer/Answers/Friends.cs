using ClientDefine;
using ClientDefine.Editor;
using Engine;

namespace LocalServer.Answers;

/// <summary>
/// Friendship with the neighbours. They answer applications after a while, apply themselves, send power and ask for help, each on
/// days of their own that come out the same whenever they are looked at.
/// </summary>
internal sealed class Friends : Feature
{
    private const string Power = "power";
    private const int DaysLooked = 3;

    /// <summary>As many as the hall lists. It would fill up a shorter list with robots, for whom there may be no room any more.</summary>
    private const int MostRecommended = 9;

    /// <summary>From how many neighbours those are drawn.</summary>
    private const int AboutAsFar = 27;

    /// <summary>The minutes after which friends who were asked have passed the player's day. The game promises a few.</summary>
    private const int QuickestHelp = 3, SlowestHelp = 9;

    /// <summary>Seconds until a friend answers a gift with another.</summary>
    private const int TimeToAnswer = 3600;

    private readonly List<ZodiziShopProperty> hallLevels;

    public Friends(Back back) : base(back)
    {
        hallLevels = back.ReadTable<ZodiziShopProperty>("Config/zodizi_shop");
        On("index/Guser/reqFlistWithInfo.html", ListFriends);
        On("index/Friends/flist.html", ReadInbox);
        OnState("index/Friends/ftimes.html", ask => new[] { TellTimes(ask.Player) });
        OnState("index/Friends/ftuijian.html", ask => Recommend(ask.Player));
        On("index/Guser/reqFriendsInfo.html", ask => new { friends_list = Cards(ask.Numbers("ids")) });
        On("index/Friends/judgef.html", ask => new { friendType = (int)CircleOf(ask.Player).RelationTo(ask.Number("fid")) });
        Change("index/Friends/applyfmany.html", (circle, id) => circle.Asked.TryAdd(Text(id), Back.Now));
        Change("index/Friends/infmany.html", Befriend);
        Change("index/Friends/refusefmany.html", (circle, id) => circle.Finish($"apply {id}"));
        Change("index/Friends/delfmany.html", Part);
        Change("index/Friends/vimmany.html", Give);
        Change("index/Friends/helpfmany.html", (circle, id, ask) => circle.Call(id, Text(ask.Number("gk")), Back.Now));
        Clear("index/Friends/revimmany.html", Power);
        Clear("index/Friends/helpfail.html", "help");
        Clear("index/Friends/helpsuccess.html", "help");
        OnState("index/Friends/helpsuccesslist.html", ask => FindHelp(CircleOf(ask.Player)));
        On("index/Friends/successgk.html", ask => Forget(ask.Player, Text(ask.Number("gk"))));
        On("index/Friends/thankstr.html", ask => Forget(ask.Player, FirstHelped(CircleOf(ask.Player)).Key));
        Accept("index/Friends/helpsuccessrobot.html");
    }

    private long Today => Back.Now / Day;

    private Circle CircleOf(int player) => Back.Circles.Of(player);

    private object ListFriends(Ask ask)
    {
        int player = ask.Number("id");
        Back.Players.Get(player).HallDay = ask.Number("day");
        Back.Players.Save();
        var circle = CircleOf(player);
        int news = Applications(circle).Count() + Powers(circle).Count() + Helps(player).Count();
        return new { friends_list = Cards(circle.Since.Keys.Select(int.Parse)), Fapply_time = news };
    }

    /// <summary>Players as the hall shows them. Its shop has levels of its own, which come with the days.</summary>
    private string Cards(IEnumerable<int> ids)
    {
        var cards = ids.Select(Back.Town.FindCard).OfType<Store.UserFriend>().ToList();
        cards.ForEach(card => card.shopLevel = hallLevels.LastOrDefault(row => row.unlockDay <= card.day)?.level ?? 1);
        return ObjectJson.Write(cards);
    }

    private object ReadInbox(Ask ask)
    {
        var circle = CircleOf(ask.Player);
        var inbox = new { Fapply = Join(Applications(circle)), physicals = Join(Powers(circle)), helps = Join(Helps(ask.Player)) };
        return new { STE = new[] { inbox } };

        static string Join(IEnumerable<Event> events) =>
            string.Join('|', events.Select(e => e.Level > 0 ? $"{e.Friend},{e.Time},{e.Level}" : $"{e.Friend},{e.Time}"));
    }

    /// <summary>The times of the latest friend and of the latest message in the inbox, which also holds the applications.</summary>
    private object TellTimes(int player)
    {
        var circle = CircleOf(player);
        return new
        {
            time1 = Newest(circle.Since.Values),
            time2 = Newest(Applications(circle).Concat(Powers(circle)).Concat(Helps(player)).Select(e => e.Time)),
        };
    }

    private static string Newest(IEnumerable<long> times) => times.DefaultIfEmpty().Max() is > 0 and var time ? Text(time) : "";

    /// <summary>One neighbour in forty feels like applying on a given day.</summary>
    private IEnumerable<Event> Applications(Circle circle) =>
        EventsOf(Back.Town.Neighbours.Where(neighbour => !circle.Has(neighbour.Id)), 1, .025, _ => 0)
            .Where(e => !circle.Done.Contains($"apply {e.Friend}"));

    /// <summary>Friends give power now and then, and always an hour after the player gave them some.</summary>
    private IEnumerable<Event> Powers(Circle circle) =>
        EventsOf(FriendsIn(circle), 2, .35, _ => 0)
            .Concat(circle.Given.Select(pair => AnswerTo(int.Parse(pair.Key), pair.Value)))
            .Concat(circle.Answers.Select(answer => new Event(answer.Friend, answer.Time, 0)))
            .Where(e => e.Time <= Back.Now && IsOpen(circle, Power, e));

    /// <summary>Friends ask for help with the day that they are at, if the player has come that far.</summary>
    private IEnumerable<Event> Helps(int player)
    {
        var circle = CircleOf(player);
        int reached = Back.Players.Get(player).HallDay;
        return EventsOf(FriendsIn(circle), 3, .12, Back.Town.DayOf).Where(e => e.Level <= reached && IsOpen(circle, "help", e));
    }

    private IEnumerable<Neighbour> FriendsIn(Circle circle) => Back.Town.Neighbours.Where(neighbour => circle.Has(neighbour.Id));

    private static bool IsOpen(Circle circle, string kind, Event e) =>
        circle.Since.TryGetValue(Text(e.Friend), out long since) && e.Time >= since && !circle.Done.Contains($"{kind} {e.Friend},{e.Time}");

    private IEnumerable<Event> EventsOf(IEnumerable<Neighbour> neighbours, int matter, double chance, Func<Neighbour, int> level) =>
        from neighbour in neighbours
        from day in Enumerable.Range(0, DaysLooked).Select(ago => Today - ago)
        let draw = Town.Draw(neighbour.Id, (day * 10) + matter)
        where draw.NextDouble() < chance
        let time = (day * Day) + draw.Next(Day)
        where time <= Back.Now
        select new Event(neighbour.Id, time, level(neighbour));

    /// <summary>Neighbours whose cafes are about as far, others each time that the player asks.</summary>
    private IEnumerable<object> Recommend(int player)
    {
        var circle = CircleOf(player);
        int level = Back.Players.Get(player).ShopLevel;
        return Back.Town.Neighbours.Where(neighbour => circle.RelationTo(neighbour.Id) == FriendType.Stranger)
            .OrderBy(neighbour => Math.Abs(Back.Town.LevelOf(neighbour) - level))
            .Take(AboutAsFar)
            .OrderBy(neighbour => Town.Draw(neighbour.Id, Back.Now).Next())
            .Take(MostRecommended)
            .Select(neighbour => new { id = Text(neighbour.Id) });
    }

    private static Event AnswerTo(int friend, long gift) => new(friend, gift + TimeToAnswer, 0);

    /// <summary>The answer to the last gift waits on if it hasn't been collected.</summary>
    private void Give(Circle circle, int id)
    {
        if (circle.Given.TryGetValue(Text(id), out long last))
        {
            var answer = AnswerTo(id, last);

            // A friend gets one gift a day. Another one soon after is the same request again, unless a day has begun in between.
            bool isRepeated = answer.Time > Back.Now && last >= Back.Midnight(Back.Today);
            if (!isRepeated && IsOpen(circle, Power, answer))
            {
                circle.Answers.Add(new Answer { Friend = id, Time = answer.Time });
            }
        }

        circle.Given[Text(id)] = Back.Now;
    }

    private void Befriend(Circle circle, int id)
    {
        circle.Asked.Remove(Text(id));
        circle.Since.TryAdd(Text(id), Back.Now);
    }

    /// <summary>Any application that is still open would make them friends again, and nobody applies again who was sent away.</summary>
    private static void Part(Circle circle, int id)
    {
        circle.Since.Remove(Text(id));
        circle.Asked.Remove(Text(id));
        circle.Finish($"apply {id}");
    }

    /// <summary>The first level that a friend has helped with by now.</summary>
    private KeyValuePair<string, Call> FirstHelped(Circle circle) => circle.Calls.FirstOrDefault(call => Back.Now >= HelpedAt(call.Value));

    private static long HelpedAt(Call call) =>
        call.Time + (Town.Draw(call.Friend, call.Time).Next(QuickestHelp, SlowestHelp + 1) * 60);

    private IEnumerable<object> FindHelp(Circle circle)
    {
        if (FirstHelped(circle) is { Key: { } level, Value: var call })
        {
            string name = Back.Town.Find(call.Friend)?.Name ?? "";
            yield return new { helpid = Text(call.Friend), helpgk = level, successname = name, successtime = Text(HelpedAt(call)) };
        }
    }

    private object? Forget(int player, string? level)
    {
        CircleOf(player).Calls.Remove(level ?? "");
        Back.Circles.Save();
        return null;
    }

    private void Change(string path, Action<Circle, int> change) => Change(path, (circle, id, _) => change(circle, id));

    private void Change(string path, Action<Circle, int, Ask> change) => On(path, ask =>
    {
        ask.Numbers("fid").ForEach(id => change(CircleOf(ask.Player), id, ask));
        Back.Circles.Save();
        return null;
    });

    /// <summary>Messages are named by their friend and time; a level may follow.</summary>
    private void Clear(string path, string kind) => On(path, ask =>
    {
        var circle = CircleOf(ask.Player);
        foreach (string message in ask.Text("fid").Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            circle.Finish($"{kind} {string.Join(',', message.Split(',').Take(2))}");
        }

        circle.Answers.RemoveAll(answer => !IsOpen(circle, Power, new Event(answer.Friend, answer.Time, 0)));

        // The list of what was answered doesn't reach back for ever.
        foreach (var (friend, time) in circle.Given.ToArray())
        {
            if (!IsOpen(circle, Power, AnswerTo(int.Parse(friend), time)))
                circle.Given.Remove(friend);
        }

        Back.Circles.Save();
        return null;
    });

    private readonly record struct Event(int Friend, long Time, int Level);
}
