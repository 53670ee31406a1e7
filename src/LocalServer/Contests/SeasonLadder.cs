using Gloabal;
using QVFW;

namespace LocalServer.Contests;

/// <summary>A place in the season: the grade, from 1 up, and the rank within it, from 1001 down.</summary>
internal readonly record struct Seat(int Grade, int Rank)
{
    public const int Grades = 5;
    public const int LastRank = 1001;

    private const int LastPromoted = 20;

    public static Seat First => new(1, LastRank);

    /// <summary>The place among all, as if every rank of a grade were taken.</summary>
    public int Overall => ((Grades - Grade) * (LastRank - 1)) + Rank;

    /// <summary>Who wins takes the rank of an opponent who stood higher, and from the first 20 goes up a grade.</summary>
    public Seat AfterWinAgainst(int rank)
    {
        int taken = Math.Min(Rank, rank);
        return taken <= LastPromoted && Grade < Grades ? new Seat(Grade + 1, LastRank) : this with { Rank = taken };
    }
}

/// <summary>What one fields, and what it is worth by the theme.</summary>
internal sealed record Piece(string Id, long Score)
{
    public static Piece None { get; } = new("", 0);
}

/// <summary>
/// Who holds which seat in a season, and what they field. The neighbours climb through the week, each as far as habits and luck take
/// them; visitors from other towns hold all other seats.
/// </summary>
internal sealed class SeasonLadder(Back back)
{
    private const double Zeal = 1.6;

    /// <summary>By so many levels a piece of a line-up is better or worse than usual at its seat.</summary>
    private const int Unevenness = 2;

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

    /// <summary>What the holder of a seat fields against a player: the higher the seat, the better it fits the theme.</summary>
    public (Piece Cat, Piece Zodizi, Piece Food) LineUpOf(Neighbour holder, long season, Seat seat, int playerLevel)
    {
        var theme = ThemeOf(season, seat.Grade);
        var draw = Town.Draw(holder.Id, season);
        double height = seat.Grade - (Math.Log(seat.Rank) / Math.Log(Seat.LastRank)); // 0 to 5
        int usual = (int)Math.Round(playerLevel * (.35 + (.14 * height)));
        int catLevel = Vary(), drinkLevel = Vary(), sweetLevel = Vary();
        double perStar = 1 + (seat.Grade / 3 * .2);
        return (Pick(cats.Select(Weigh)), Pick(dishes.Where(dish => !IsSweet(dish)).Select(dish => Serve(dish, drinkLevel))),
            Pick(dishes.Where(IsSweet).Select(dish => Serve(dish, sweetLevel))));

        int Vary() => Math.Clamp(usual + draw.Next(-Unevenness, Unevenness + 1), 1, 50);

        Piece Weigh(CatSourceInfo cat) =>
            new(cat.id, ValueOf(TagCells.AtLevel(cat.tag, cat.mainTag, cat.basePower, cat.rarityLevel, catLevel), 1, theme.Cat));

        Piece Serve(FoodSourceInfo dish, int level) => new(dish.id, ValueOf(
            TagCells.AtLevel(dish.tag, dish.mainTag, dish.basePower, dish.rarityLevel, level),
            perStar, IsSweet(dish) ? theme.Food : theme.Zodizi));

        Piece Pick(IEnumerable<Piece> offers)
        {
            var pieces = offers.Where(piece => piece.Score > 0).OrderByDescending(piece => piece.Score).ToList();
            double place = ((1 - (height / Seat.Grades)) * .5) + (draw.NextDouble() * .15);
            return pieces.ElementAtOrDefault((int)(place * pieces.Count)) ?? Piece.None;
        }
    }

    public static bool IsSweet(FoodSourceInfo dish) => dish.exhibitType is FoodExhibitType.Donut or FoodExhibitType.CupCake;

    private static Seat SeatOf(Neighbour neighbour, long season, double share)
    {
        double skill = neighbour.Pace * (.5 + Town.Draw(neighbour.Id, season).NextDouble());
        double height = Seat.Grades * (1 - Math.Exp(-Zeal * skill * Math.Sqrt(share)));
        int grade = Math.Min(Seat.Grades, (int)height + 1);
        return new Seat(grade, Math.Max(1, (int)Math.Pow(Seat.LastRank - 1, grade - height)));
    }

    private static long ValueOf(IEnumerable<(int Id, int IsMain, double Value)> tags, double factor, string theme)
    {
        string[] counted = theme.Split(',');
        long sum = 0;
        foreach (var (id, _, value) in tags)
        {
            if (Array.Exists(counted, tag => Cell.Number(tag) == id))
                sum += (long)Math.Round(value * factor);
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
