namespace LocalServer.Contest;

/// <summary>
/// Chooses four whom the holder of a seat may challenge: from somebody near, whom nearly all beat, to somebody far up. Distances are
/// counted in steps, see <see cref="Seat.StepsOf"/>, so that each opponent is a real way up at the foot of a grade and at its top.
/// </summary>
internal sealed class OpponentChoice(SeasonLadder ladder, long season, double share, Seat own, Random draw)
{
    /// <summary>How far above the player each of them stands, as a part of the way that is left.</summary>
    private static readonly double[] distances = [.05, .3, .55, .9];

    /// <summary>By what part of a distance it may be longer or shorter, so that the player can ask for others.</summary>
    private const double Spread = .15;

    /// <summary>How many steps above the player the furthest opponent stands at most.</summary>
    private const double Furthest = 7;

    private readonly Dictionary<int, Neighbour> neighbours = ladder.NeighboursIn(season, own.Grade, share, own.Rank);
    private readonly Dictionary<int, Neighbour> chosen = [];

    /// <summary>In the first grade there is a bold way up from the very beginning.</summary>
    private bool SeesNextGrade => own.Grade == 1 || (own.Grade < Seat.Grades && own.Way <= SeasonLadder.Sight);

    /// <summary>The opponents by their ranks, the lowest first.</summary>
    public IEnumerable<(int Rank, Neighbour Holder)> Choose()
    {
        double way = Math.Min(own.Way, Furthest);
        foreach (double distance in SeesNextGrade ? distances[..^1] : distances)
        {
            double steps = way * distance * (1 + (Spread * ((2 * draw.NextDouble()) - 1)));
            AddNear(Seat.RankAt(Seat.StepsOf(own.Rank) - steps), own.Highest);
        }

        // All who lead up a grade are as hard.
        if (SeesNextGrade)
            AddNear(draw.Next(1, Seat.LastPromoted + 1), first: 1);

        return chosen.OrderByDescending(entry => entry.Key).Select(entry => (entry.Key, entry.Value));
    }

    /// <summary>Adds somebody new at about a rank. Neighbours are preferred to strangers.</summary>
    private void AddNear(int wanted, int first)
    {
        var near = neighbours.Keys.Where(rank => Math.Abs(rank - wanted) <= wanted / 20);
        var others = Enumerable.Range(0, Seat.LastRank).SelectMany(distance => new[] { wanted - distance, wanted + distance });
        int free = near.Concat(others).First(rank =>
            rank >= first && rank < Seat.LastRank && rank != own.Rank && !chosen.ContainsKey(rank) && !HasNamesake(HolderOf(rank)));
        chosen[free] = HolderOf(free);
    }

    private Neighbour HolderOf(int rank) => neighbours.GetValueOrDefault(rank) ?? ladder.VisitorAt(season, new Seat(own.Grade, rank));

    /// <summary>Names that begin or end alike look made up when they stand in one list.</summary>
    private bool HasNamesake(Neighbour holder) =>
        chosen.Values.Any(other => other.Name[..2] == holder.Name[..2] || other.Name[^2..] == holder.Name[^2..]);
}
