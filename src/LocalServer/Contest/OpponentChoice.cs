namespace LocalServer.Contest;

/// <summary>
/// Chooses whom the holder of a seat may challenge: some below, several above, and near the next grade those who lead there. Distances are
/// counted in steps, see <see cref="Seat.StepsOf"/>, so that each opponent is a real way up at the foot of a grade and at its top.
/// </summary>
internal sealed class OpponentChoice(SeasonLadder ladder, long season, double share, Seat own)
{
    /// <summary>Of the ranks that lead up a grade each third can be challenged. All are as hard.</summary>
    private const int Leap = 3;

    /// <summary>Some at twice and three times the player's rank can be beaten for the coins alone.</summary>
    private const int LowestTimes = 3;

    /// <summary>Nobody holds the last rank. One more is left out, so that there is somebody when the player holds the one before.</summary>
    private const int LowestOffered = Seat.LastRank - 2;

    /// <summary>With fewer steps left in the grade, everybody above can be challenged.</summary>
    private const double FewSteps = 2;

    /// <summary>How many steps above the player the nearest opponent stands, and the furthest one at most.</summary>
    private const double Nearest = .25, Furthest = 6.5;

    /// <summary>Each opponent stands this many times as far above as the one before.</summary>
    private const double Growth = 1.2;

    private readonly Dictionary<int, Neighbour> neighbours = ladder.NeighboursIn(season, own.Grade, share, own.Rank);
    private readonly Dictionary<int, Neighbour> chosen = [];

    /// <summary>The opponents by their ranks, the lowest first.</summary>
    public IEnumerable<(int Rank, Neighbour Holder)> Choose()
    {
        // In the first grade there is a bold way up from the very beginning.
        bool seesNextGrade = own.Grade == 1 || (own.Grade < Seat.Grades && own.Way <= SeasonLadder.Sight);
        if (seesNextGrade)
            AddThoseWhoLeadUp();

        for (int times = 2; times <= LowestTimes; times++)
            AddNear(Math.Min(own.Rank * times, LowestOffered), own.Highest, Seat.LastRank - 1);

        if (own.Way < FewSteps)
            AddAllAbove();
        else
            AddSomeAbove();

        return chosen.OrderByDescending(entry => entry.Key).Select(entry => (entry.Key, entry.Value));
    }

    private void AddThoseWhoLeadUp()
    {
        for (int rank = Seat.LastPromoted; rank > 0; rank -= Leap)
            Add(rank);
    }

    private void AddAllAbove()
    {
        for (int rank = own.Rank - 1; rank >= own.Highest; rank--)
            Add(rank);
    }

    private void AddSomeAbove()
    {
        for (double steps = Nearest; steps <= Math.Min(own.Way, Furthest); steps *= Growth)
            AddNear(Seat.RankAt(Seat.StepsOf(own.Rank) - steps), own.Highest, own.Rank - 1);
    }

    /// <summary>Adds somebody new at about a rank. Neighbours are preferred to strangers.</summary>
    private void AddNear(int about, int first, int last)
    {
        int wanted = Math.Clamp(about, first, last);
        var near = neighbours.Keys.Where(rank => Math.Abs(rank - wanted) <= wanted / 20);
        var others = Enumerable.Range(0, last - first + 1).SelectMany(distance => new[] { wanted + distance, wanted - distance });
        foreach (int rank in near.Concat(others))
        {
            if (rank < first || rank > last || rank == own.Rank || chosen.ContainsKey(rank))
                continue;

            Add(rank);
            return;
        }
    }

    private void Add(int rank) =>
        chosen[rank] = neighbours.GetValueOrDefault(rank) ?? ladder.VisitorAt(season, new Seat(own.Grade, rank));
}
