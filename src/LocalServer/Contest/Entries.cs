namespace LocalServer.Contest;

/// <summary>A design that somebody who plays here has sent.</summary>
internal sealed class OwnEntry
{
    /// <summary>The theme's round, by its number.</summary>
    public int Room { get; set; }

    public int Player { get; set; }
    public string Name { get; set; } = "";
    public string Head { get; set; } = "";

    /// <summary>The path below the folder of uploads.</summary>
    public string Picture { get; set; } = "";

    /// <summary>How often a photo was sent. Each has a name of its own.</summary>
    public int Changes { get; set; }

    /// <summary>The photo's hash, by which one that comes again is known.</summary>
    public string Mark { get; set; } = "";

    public long Time { get; set; }

    /// <summary>How good it is, from 0 to 1, see <see cref="PhotoJudge"/>.</summary>
    public double Care { get; set; }

    /// <summary>Whether the player has the prize.</summary>
    public bool IsTaken { get; set; }
}

/// <summary>A vote of somebody who plays here.</summary>
internal sealed class OwnVote
{
    public int Room { get; set; }
    public int Player { get; set; }

    /// <summary>The designers of the better and of the worse picture.</summary>
    public int Winner { get; set; }
    public int Loser { get; set; }

    public bool IsFor(int one, int other) => (Winner, Loser) == (one, other) || (Winner, Loser) == (other, one);
}

internal sealed class ContestBook
{
    public List<OwnEntry> Entries { get; set; } = [];

    public List<OwnVote> Votes { get; set; } = [];
}

/// <summary>A design with its votes, the neighbours' and the players' alike. It goes by its designer's number.</summary>
internal sealed record Standing(int Id, string Name, string Head, string Picture, long Time, double Care)
{
    public int Wins { get; set; }

    public int Losses { get; set; }
}

/// <summary>
/// Who has entered what, and how the votes go. The neighbours' votes come in all through the day of a room, each for the better of two
/// designs unless they lie close together.
/// </summary>
internal sealed class Entries(Back back, ContestCalendar calendar)
{
    private const string Name = "contest";
    private const int VotesOnEach = 30;
    private const double Sharpness = 9;
    private const int DaysKept = 60;

    private readonly ContestBook book = back.Load<ContestBook>(Name);

    public OwnEntry? Find(int room, int player) => book.Entries.Find(entry => entry.Room == room && entry.Player == player);

    public IEnumerable<OwnEntry> Of(int player) => book.Entries.Where(entry => entry.Player == player);

    public IEnumerable<OwnVote> VotesOf(int player, int room) => book.Votes.Where(vote => vote.Player == player && vote.Room == room);

    /// <returns>Those that are so old that nobody asks for them any more. A design whose prize waits is never one of them.</returns>
    public List<OwnEntry> Add(OwnEntry entry)
    {
        var old = book.Entries.FindAll(one => calendar.Find(one.Room) is not { } room
            || (one.IsTaken && room.End < back.Now - (DaysKept * Feature.Day)));
        book.Entries.RemoveAll(old.Contains);
        book.Entries.Add(entry);
        Save();
        return old;
    }

    public void Add(OwnVote vote)
    {
        // Votes of rooms that are over count on only where a player is in the list.
        book.Votes.RemoveAll(old =>
            calendar.Find(old.Room)?.PhaseAt(back.Now) != Phase.Vote && !book.Entries.Exists(entry => entry.Room == old.Room));
        book.Votes.Add(vote);
        Save();
    }

    public void Save() => back.Save(Name, book);

    /// <summary>All designs of a room with the votes that are in by now, the best first.</summary>
    public List<Standing> Judge(Round room)
    {
        var all = back.Town.Neighbours.Where(neighbour => HasEntered(neighbour, room)).Select(neighbour => Show(neighbour, room))
            .Concat(book.Entries.Where(entry => entry.Room == room.Number).Select(Show)).ToList();
        double share = Math.Clamp((back.Now - room.End) / (double)Feature.Day, 0, 1);
        foreach (var one in all)
        {
            double rate = all.Where(other => other != one).Select(other => 1 / (1 + Math.Exp((other.Care - one.Care) * Sharpness)))
                .DefaultIfEmpty(.5).Average();
            int wins = (int)Math.Round(rate * VotesOnEach);
            one.Wins = (int)(wins * share);
            one.Losses = (int)((VotesOnEach - wins) * share);
        }

        foreach (var vote in book.Votes.Where(vote => vote.Room == room.Number))
        {
            if (all.Find(one => one.Id == vote.Winner) is { } winner)
                winner.Wins++;
            if (all.Find(one => one.Id == vote.Loser) is { } loser)
                loser.Losses++;
        }

        return [.. all.OrderByDescending(one => one.Wins).ThenByDescending(one => one.Care)];
    }

    /// <summary>About one neighbour in three takes part, the busier ones more often.</summary>
    private static bool HasEntered(Neighbour neighbour, Round room) =>
        DesignCare.Chance(neighbour.Id, -room.Number) < .34 * neighbour.Pace;

    private static Standing Show(Neighbour neighbour, Round room)
    {
        long time = room.Begin + (long)(DesignCare.Chance(neighbour.Id, room.Number + 2) * Feature.Day);
        string picture = DesignPainter.PathOf(room.Number, room.Theme.Kind, neighbour);
        return new(neighbour.Id, Common.Radozu64Encode(neighbour.Name)!,
            neighbour.Head, picture, time, DesignCare.Of(neighbour, room.Number));
    }

    /// <summary>Designers may have changed name and portrait since. Those of a cancelled account stay as they were.</summary>
    private Standing Show(OwnEntry entry)
    {
        var (name, head) = back.Players.Find(entry.Player) is { } player
            ? (Common.Radozu64Encode(player.ShownName)!, player.Head)
            : (entry.Name, entry.Head);
        return new(entry.Player, name, head, entry.Picture, entry.Time, entry.Care);
    }
}
