using Gloabal;
using QVFW;

namespace LocalServer.Contest;

/// <summary>A place in the season: the grade, from 1 up, and the rank within it, from 1001 down.</summary>
internal readonly record struct Seat(int Grade, int Rank)
{
    public const int Grades = 5;
    public const int LastRank = 1001;

    public const int LastPromoted = 20;

    public static Seat First => new(1, LastRank);

    /// <summary>The place among all, as if every rank of a grade were taken.</summary>
    public int Overall => ((Grades - Grade) * (LastRank - 1)) + Rank;

    /// <summary>Whoever wins takes the rank of an opponent who stood higher, and from the first 20 goes up a grade.</summary>
    public Seat AfterWinAgainst(int rank)
    {
        int taken = Math.Min(Rank, rank);
        return LeadsUp(taken) ? new Seat(Grade + 1, LastRank) : this with { Rank = taken };
    }

    /// <summary>Whether a rank of this grade is good enough for the next one.</summary>
    public bool LeadsUp(int rank) => rank <= LastPromoted && Grade < Grades;

    /// <summary>How far down a rank stands: ten steps at the foot of a grade, one at its top. Higher steps have fewer ranks.</summary>
    public static double StepsOf(int rank) => Math.Cbrt(rank);
}

/// <summary>What one fields, and what it is worth by the theme.</summary>
internal sealed record Piece(string Id, long Score)
{
    public static Piece None { get; } = new("", 0);
}

/// <summary>What somebody is known to score, and what they field on the day.</summary>
internal sealed record Rival(long Usual, Piece Cat, Piece Zodizi, Piece Food)
{
    public long Score => Cat.Score + Zodizi.Score + Food.Score;
}

/// <summary>
/// Who holds which seat in a season, and what they field. The neighbours climb through the week, each as far as habits and luck take
/// them; visitors from other towns hold all other seats.
/// </summary>
internal sealed class SeasonLadder(Back back)
{
    /// <summary>How fast the neighbours climb.</summary>
    private const double Zeal = 1.6;

    /// <summary>The level of the holders' dishes and cats, as a share of the player's shop level.</summary>
    private const double Training = .6;

    /// <summary>Where a typical piece stands among all that score, the weakest first.</summary>
    private const double Typical = .6;

    /// <summary>By how much an opponent may be better or worse on the day than usual. The game's <c>Odds</c> count on it.</summary>
    private const double Luck = .4;

    /// <summary>What an opponent one step above the player usually scores, as a share of a typical line-up of each grade.</summary>
    private static readonly double[] demands = [.74, .74, .86, .9, .98];

    /// <summary>How much more somebody scores who stands e times as many steps above the player.</summary>
    private const double Steepness = .14;

    /// <summary>The least that anybody scores, as a share of what one a step above the player does.</summary>
    private const double Weakest = .6;

    /// <summary>So many steps before the next grade, somebody can be challenged who leads there.</summary>
    public const double Sight = 4;

    /// <summary>The match that leads up a grade is as hard as one over so many steps, even from the rank before.</summary>
    private const double Threshold = 5;

    /// <summary>Whoever leads up a grade is this many times as strong as the next one below, so that some suit each player.</summary>
    private const double Finer = 1.04;

    /// <summary>
    /// How strong the holders of about the same rank are. The others are champions, for players whose cats and dishes suit the week so well
    /// that nobody else is a match.
    /// </summary>
    public static IReadOnlyList<double> Strengths { get; } = [1, 1.15, 1.35, 1.6, 1.9, 2.2];

    private readonly List<Theme> themes = back.ReadTable<Theme>("Server/SeasonThemes");
    private readonly List<CatSourceInfo> cats = back.ReadTable<CatSourceInfo>(CatSourceDataProxy.FILE_PATH);
    private readonly List<FoodSourceInfo> dishes = back.ReadTable<FoodSourceInfo>(FoodSourceDataProxy.FILE_PATH);

    /// <summary>The tags that count: one of a kind in the lower grades, the other in the next, and both from the third on.</summary>
    public Theme ThemeOf(long season, int grade)
    {
        var theme = themes.Count > 0 ? themes[(int)(season % themes.Count)] : new Theme();
        return new Theme { Cat = Choose(theme.Cat), Zodizi = Choose(theme.Zodizi), Food = Choose(theme.Food) };

        string Choose(string tags) => tags.Split(',') is [var first, var second] && grade <= 2 ? (grade == 1 ? first : second) : tags;
    }

    /// <summary>The neighbours of a grade by their ranks.</summary>
    /// <param name="share">How much of the season has passed.</param>
    /// <param name="taken">Ranks that players hold; whoever stood there moves down.</param>
    public Dictionary<int, Neighbour> NeighboursIn(long season, int grade, double share, params ReadOnlySpan<int> taken)
    {
        var holders = new Dictionary<int, Neighbour>();
        foreach (var neighbour in back.Town.Neighbours)
        {
            var seat = SeatOf(neighbour, season, share);
            if (seat.Grade != grade)
                continue;

            int rank = seat.Rank;
            while (holders.ContainsKey(rank) || taken.Contains(rank))
                rank++;
            if (rank < Seat.LastRank)
                holders[rank] = neighbour;
        }

        return holders;
    }

    /// <summary>A visitor's number names the seat, so that each of them has one.</summary>
    public Neighbour VisitorAt(long season, Seat seat) =>
        back.Town.Find(Town.FirstVisitor + ((int)(season % 50) * Seat.Grades * Seat.LastRank) + seat.Overall)!;

    /// <summary>The same at each meeting, so that nobody need ask for other opponents until a high one happens to be weak.</summary>
    public static double StrengthOf(Neighbour holder) => Strengths[holder.Id % Strengths.Count];

    /// <summary>
    /// What all holders of a grade choose from against a player: the cats, drinks and desserts that score, each list from the weakest up.
    /// </summary>
    public Piece[][] PiecesIn(long season, int grade, int playerLevel)
    {
        var theme = ThemeOf(season, grade);
        int level = Math.Clamp((int)Math.Round(playerLevel * Training), 1, 50);
        return
        [
            Scoring(cats.Select(cat =>
                new Piece(cat.id, ValueOf(TagCells.AtLevel(cat.tag, cat.mainTag, cat.basePower, cat.rarityLevel, level), theme.Cat)))),
            Scoring(dishes.Where(dish => !IsSweet(dish)).Select(dish => Serve(dish, theme.Zodizi))),
            Scoring(dishes.Where(IsSweet).Select(dish => Serve(dish, theme.Food))),
        ];

        Piece Serve(FoodSourceInfo dish, string counted) =>
            new(dish.id, ValueOf(TagCells.AtLevel(dish.tag, dish.mainTag, dish.basePower, dish.rarityLevel, level), counted));
    }

    /// <summary>What the holder of a rank fields against a player.</summary>
    /// <param name="offers">What <see cref="PiecesIn"/> has for the player's grade.</param>
    public Rival RivalAt(Neighbour holder, int rank, Seat player, Piece[][] offers)
    {
        double typical = offers.Sum(pieces => pieces[(int)(Typical * pieces.Length)].Score);
        double strength = player.LeadsUp(rank) ? Math.Pow(Finer, Seat.LastPromoted - rank) : StrengthOf(holder);
        double wanted = typical * ShareOf(rank, player) * strength;
        double usual = Math.Clamp(wanted, offers.Sum(pieces => pieces[0].Score), offers.Sum(pieces => pieces[^1].Score));

        // Their own taste only says which of the line-ups with the wanted score it is.
        var draw = Town.Draw(holder.Id, back.Now);
        double luck = 1 + (Luck * (draw.NextDouble() - draw.NextDouble()));
        Piece[][] mixed = [.. offers.Select(pieces => pieces.ToArray())];
        foreach (var pieces in mixed)
            draw.Shuffle(pieces);

        var (cat, drink, sweet) = Nearest(usual * luck, mixed[0], mixed[1], mixed[2]);
        return new Rival((long)Math.Round(usual), cat, drink, sweet);
    }

    /// <summary>
    /// What the holder of a rank usually scores, as a share of a typical line-up. It depends only on how far up a win leads: the closer the
    /// player has come, the easier it is to win against the same opponent.
    /// </summary>
    private static double ShareOf(int rank, Seat player)
    {
        double steps = Seat.StepsOf(player.Rank) - Seat.StepsOf(rank);
        if (player.LeadsUp(rank))
        {
            // Who comes closer first has it easier.
            double left = Math.Min(Sight, Seat.StepsOf(player.Rank) - Seat.StepsOf(Seat.LastPromoted));
            steps = Threshold + (left * left / 2);
        }

        double share = steps > 0 ? 1 + (Steepness * Math.Log(steps)) : 0;
        return demands[player.Grade - 1] * Math.Max(Weakest, share);
    }

    public static bool IsSweet(FoodSourceInfo dish) => dish.exhibitType is FoodExhibitType.Donut or FoodExhibitType.CupCake;

    /// <summary>The pieces that score, the weakest first.</summary>
    private static Piece[] Scoring(IEnumerable<Piece> pieces) =>
        [.. pieces.Where(piece => piece.Score > 0).OrderBy(piece => piece.Score).DefaultIfEmpty(Piece.None)];

    private static (Piece Cat, Piece Zodizi, Piece Food) Nearest(double score, Piece[] cats, Piece[] drinks, Piece[] sweets)
    {
        var best = (cats[0], drinks[0], sweets[0]);
        double least = double.MaxValue;
        foreach (var cat in cats)
        {
            foreach (var drink in drinks)
            {
                foreach (var sweet in sweets)
                {
                    double off = Math.Abs(cat.Score + drink.Score + sweet.Score - score);
                    if (off < least)
                        (best, least) = ((cat, drink, sweet), off);
                }
            }
        }

        return best;
    }

    /// <summary>How far a neighbour has climbed by now: quickly at first, then more and more slowly, and never quite to the top.</summary>
    private static Seat SeatOf(Neighbour neighbour, long season, double share)
    {
        double skill = neighbour.Pace * (.5 + Town.Draw(neighbour.Id, season).NextDouble());

        // In grades: 2.25 is a quarter of the way through the third.
        double height = Seat.Grades * (1 - Math.Exp(-Zeal * skill * Math.Sqrt(share)));
        int grade = Math.Min(Seat.Grades, (int)height + 1);
        return new Seat(grade, Math.Max(1, (int)Math.Pow(Seat.LastRank - 1, grade - height)));
    }

    private static long ValueOf(IEnumerable<(int Id, int IsMain, double Value)> tags, string theme)
    {
        string[] counted = theme.Split(',');
        long sum = 0;
        foreach (var (id, _, value) in tags)
        {
            if (Array.Exists(counted, tag => Cell.Number(tag) == id))
                sum += (long)Math.Round(value);
        }

        return sum;
    }

    /// <summary>Tags by their numbers, comma-separated.</summary>
    public sealed class Theme
    {
        public string Cat { get; set; } = "";
        public string Zodizi { get; set; } = "";
        public string Food { get; set; } = "";
    }
}
