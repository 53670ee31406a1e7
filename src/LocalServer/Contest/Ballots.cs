namespace LocalServer.Contest;

/// <summary>Hands out pairs of designs to vote on. Nobody gets their own design, a pair twice, or more pairs than a day allows.</summary>
internal sealed class Ballots(Back back, ContestCalendar calendar, Entries entries)
{
    private const int PairsOfBatch = 5;
    private const int MostOfDay = 120;

    /// <summary>Null when there is nothing left to vote on.</summary>
    /// <param name="batch">Another number brings other designs.</param>
    public object? Next(int player, long batch)
    {
        var rooms = calendar.InVote.ToList();
        if (rooms.Count == 0 || CountOf(player) >= MostOfDay)
            return null;

        for (int k = 0; k < rooms.Count; k++)
        {
            var room = rooms[(int)((batch + k) % rooms.Count)];
            var designs = entries.Judge(room);
            var pairs = Draw(room, designs, player, batch);
            if (pairs.Count > 0)
                return Show(room, designs, pairs);
        }

        return null;
    }

    /// <summary>Whether the vote counts.</summary>
    public bool Take(OwnVote vote)
    {
        if (calendar.Find(vote.Room) is not { } room || room.PhaseAt(back.Now) != Phase.Vote || CountOf(vote.Player) >= MostOfDay)
            return false;
        if (vote.Winner == vote.Loser || vote.Winner == vote.Player || vote.Loser == vote.Player)
            return false;
        if (entries.VotesOf(vote.Player, vote.Room).Any(old => old.IsFor(vote.Winner, vote.Loser)))
            return false;

        var designs = entries.Judge(room);
        if (!designs.Exists(one => one.Id == vote.Winner) || !designs.Exists(one => one.Id == vote.Loser))
            return false;

        entries.Add(vote);
        return true;
    }

    private int CountOf(int player) => calendar.InVote.Sum(room => entries.VotesOf(player, room.Number).Count());

    /// <summary>Draws the next pairs that the player hasn't voted on.</summary>
    private List<(int Upper, int Lower)> Draw(Round room, List<Standing> designs, int player, long batch)
    {
        var draw = DesignCare.Draw(player + (int)(batch % 10000), room.Number);
        int[] ids = [.. designs.Select(one => one.Id).Where(id => id != player)];
        draw.Shuffle(ids);
        var votes = entries.VotesOf(player, room.Number).ToList();

        // The shuffled designs stand in a circle. First each is paired with its neighbour, then with the next but one, and so on. Within
        // such a round those pairs come first that share no design: 0 and 1, 2 and 3, and only then 1 and 2.
        var pairs = from upper in Enumerable.Range(0, ids.Length)
                    from way in Enumerable.Range(1, Math.Max(0, ids.Length - 1))
                    let lower = (upper + way) % ids.Length
                    where upper < lower && !votes.Exists(vote => vote.IsFor(ids[upper], ids[lower]))
                    orderby way, upper / way % 2
                    select (ids[upper], ids[lower]);
        return [.. pairs.Take(PairsOfBatch)];
    }

    private object Show(Round room, List<Standing> designs, List<(int Upper, int Lower)> pairs) => new
    {
        roomid = Feature.Text(room.Number),
        team = string.Join(',', pairs.Select(pair => $"{pair.Upper}:{pair.Lower}")),
        labels = room.Theme.Title,
        labelcontent = room.Theme.Text,
        ticket = Feature.Text(room.Theme.Tickets),
        maketype = Feature.Text(room.Theme.Kind),
        date1 = back.Now,
        date2 = room.Result,
        list = designs.Where(one => pairs.Exists(pair => one.Id == pair.Upper || one.Id == pair.Lower)).ToDictionary(
            one => Feature.Text(one.Id),
            one => new
            {
                uid = Feature.Text(one.Id), headid = one.Head, names = one.Name, imgs = one.Picture, times = Feature.Text(one.Time),
                success = Feature.Text(one.Wins), fails = Feature.Text(one.Losses),
            }),
    };
}
