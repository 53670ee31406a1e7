namespace LocalServer.Contest;

/// <summary>How a player stands in the season, whom they were offered as opponents, and what has come of it.</summary>
internal sealed class Entrant
{
    /// <summary>The shop's level from which on a player takes part.</summary>
    public const int OpeningLevel = 15;

    public const int KeptFights = 30;
    private const int KeptSeasons = 12;

    /// <summary>Those of many lists.</summary>
    private const int MostOffers = 150;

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

    /// <summary>The opponents who were offered since the last match.</summary>
    public List<Offer> Offers { get; set; } = [];

    /// <summary>The matches of this season, the latest first.</summary>
    public List<Fight> Fights { get; set; } = [];

    /// <summary>How the last seasons ended.</summary>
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

    /// <summary>The answer with a list may get lost. The player then goes on with the one before, which is still on the screen.</summary>
    public void Add(List<Offer> offers) => Offers = [.. Offers.TakeLast(MostOffers), .. offers];

    /// <summary>Moves the player to the seat that they have won. A result ends the offers.</summary>
    public void Play(Offer rival, bool isWon, long now)
    {
        var before = Seat;
        if (isWon)
            (Grade, Rank) = before.AfterWinAgainst(rival.Rank);

        int gain = isWon ? Math.Max(0, before.Rank - rival.Rank) : 0;
        Fights = [new Fight { Rival = rival.Id, Time = now, IsWon = isWon, Gain = gain }, .. Fights.Take(KeptFights - 1)];
        Offers.Clear();
        HasPlayed = true;
    }

    internal sealed class Offer
    {
        public int Id { get; set; }
        public int Rank { get; set; }

        /// <summary>What the opponent will score against the player.</summary>
        public long Score { get; set; }
    }

    internal sealed class Fight
    {
        public int Rival { get; set; }
        public long Time { get; set; }
        public bool IsWon { get; set; }

        /// <summary>By how many ranks the player has risen.</summary>
        public int Gain { get; set; }
    }

    internal sealed class Result
    {
        public long Season { get; set; }
        public int Grade { get; set; }
        public int Rank { get; set; }
    }
}
