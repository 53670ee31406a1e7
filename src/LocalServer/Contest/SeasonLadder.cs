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

    /// <summary>The best rank of the grade that doesn't lead up.</summary>
    public int Highest => Grade < Grades ? LastPromoted + 1 : 1;

    /// <summary>How far up this is, in grades: 2.25 is a quarter of the way through the second.</summary>
    public double Height => Grade + 1 - (StepsOf(Rank) / StepsOf(LastRank));

    /// <summary>How many steps are left to the grade's best rank.</summary>
    public double Way => StepsOf(Rank) - StepsOf(Highest);

    /// <summary>How far down a rank stands: ten steps at the foot of a grade, one at its top. Higher steps have fewer ranks.</summary>
    public static double StepsOf(int rank) => Math.Cbrt(rank);

    public static int RankAt(double steps) => (int)Math.Pow(steps, 3);
}

/// <summary>What one fields, and what it is worth by the theme.</summary>
internal sealed record Piece(string Id, long Score)
{
    public static Piece None { get; } = new("", 0);

    public Piece Raise(double factor) => this with { Score = (long)Math.Round(Score * factor) };
}

/// <summary>What somebody is known to score, and what they field on the day.</summary>
internal sealed record Rival(long Usual, Piece Cat, Piece Zodizi, Piece Food)
{
    public long Score => Cat.Score + Zodizi.Score + Food.Score;
}

/// <summary>Against whom a player competes in a grade.</summary>
/// <param name="Pieces">What opponents choose from: the cats, drinks and desserts that score, each list from the weakest up.</param>
/// <param name="Ordinary">What the best line-up of an ordinary shop of the player's level scores.</param>
internal sealed record Field(Piece[][] Pieces, double Ordinary)
{
    /// <summary>The same opponents, who have raised all of that further.</summary>
    public Field Raise(double factor) =>
        new(Array.ConvertAll(Pieces, pieces => Array.ConvertAll(pieces, piece => piece.Raise(factor))), Ordinary * factor);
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

    /// <summary>By how much an opponent may be better or worse on the day than usual. The game's <c>Odds</c> count on it.</summary>
    private const double Luck = .4;

    /// <summary>What opponents usually score in each grade, compared to the first.</summary>
    private static readonly double[] grades = [1, 1, 1.05, 1.1, 1.2];

    /// <summary>
    /// What somebody usually scores, as a share of an ordinary line-up, who stands below the player, or above by so many steps at most.
    /// </summary>
    private const double Weakest = .45, Near = .5;

    /// <summary>The same for those further above, and what each step adds.</summary>
    private const double Next = .6, EachStep = .1;

    /// <summary>The last ranks of a grade are defended: at least this much, and what the whole way that is left adds.</summary>
    private const double Defended = .5, WholeWay = .6;

    /// <summary>What it takes to go up a grade from the last rank before, what each step further below adds, and the most of all.</summary>
    private const double Rise = .9, RiseFromEachStep = .1, HardestRise = 1.06;

    /// <summary>
    /// By what share the first of the highest grade is stronger than its last, so that it takes a shop that has trained nearly everything.
    /// </summary>
    private const double Mastery = .9;

    /// <summary>Two seasons in a row that end above this height make opponents stronger, by this share for each grade more.</summary>
    private const double Renowned = 5.2, Renown = 1.3;

    /// <summary>How much of that still counts a season later.</summary>
    private const double Memory = .88;

    /// <summary>So many steps before the next grade, somebody can be challenged who leads there.</summary>
    public const double Sight = 4;

    /// <summary>How far most players have trained their dishes at the lowest shop level, and with each further one.</summary>
    private const double FirstTraining = 8, TrainingWithEachLevel = 1 / 3.0;

    /// <summary>Dishes and cats have no higher level, whatever level a shop says it has.</summary>
    private const int HighestTraining = 50;

    /// <summary>The level of most cats, as a share of that of the dishes.</summary>
    private const double CatTraining = 2 / 3.0;

    /// <summary>An ordinary shop has trained so many of its pieces that suit the theme best, and fields any of them.</summary>
    private const int Suitable = 2;

    private readonly List<Theme> themes = back.ReadTable<Theme>("Server/SeasonThemes");
    private readonly List<CatSourceInfo> cats = back.ReadTable<CatSourceInfo>(CatSourceDataProxy.FILE_PATH);
    private readonly List<FoodSourceInfo> dishes = back.ReadTable<FoodSourceInfo>(FoodSourceDataProxy.FILE_PATH);
    private readonly List<UnlockSourceData> unlocks = back.ReadTable<UnlockSourceData>(UnlockSourceProxy.FILE_PATH);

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

    /// <summary>
    /// Against whom somebody with a shop of a level competes. What the player has trained doesn't count, so that training always makes the
    /// season easier.
    /// </summary>
    public Field FieldOf(long season, int grade, int shopLevel)
    {
        var theme = ThemeOf(season, grade);
        int level = Math.Clamp((int)Math.Round(shopLevel * Training * grades[grade - 1]), 1, HighestTraining);
        var drinks = dishes.FindAll(dish => !IsSweet(dish));
        var sweets = dishes.FindAll(IsSweet);
        Piece[][] pieces = [Serve(cats, theme.Cat, level), Serve(drinks, theme.Zodizi, level), Serve(sweets, theme.Food, level)];

        var known = unlocks.Where(row => row.shopLevel <= shopLevel).SelectMany(row => row.type.Split('#')).ToHashSet();
        double trained = Math.Min(HighestTraining, FirstTraining + (shopLevel * TrainingWithEachLevel));
        double ordinary = BestOf(Serve(cats.Where(IsKept), theme.Cat, (int)Math.Round(trained * CatTraining)))
            + BestOf(Serve(drinks.Where(IsTaught), theme.Zodizi, (int)Math.Round(trained)))
            + BestOf(Serve(sweets.Where(IsTaught), theme.Food, (int)Math.Round(trained)));
        return new Field(pieces, ordinary);

        bool IsKept(CatSourceInfo cat) => known.Contains($"{UnlockShopType.BigType:D},{GoodsBigType.Cat:D},{cat.id},1");

        bool IsTaught(FoodSourceInfo dish) => known.Contains($"{UnlockShopType.FoodMenu:D},{dish.id}");

        static double BestOf(Piece[] pieces) => pieces.TakeLast(Suitable).Average(piece => piece.Score);
    }

    /// <summary>
    /// How strong a player's opponents are in a season, compared to what they are for most. It follows from how the seasons before have
    /// ended, and not from what the player has trained: whoever trains always does better than without.
    /// </summary>
    /// <param name="past">The seats in which they ended, the last one at the end.</param>
    public static double DemandAfter(IReadOnlyList<Seat> past)
    {
        double demand = 0;
        foreach (var (before, last) in past.Zip(past.Skip(1)))
            demand = (Memory * demand) + (Renown * Math.Max(0, Math.Min(before.Height, last.Height) - Renowned));

        return Math.Exp(demand);
    }

    /// <summary>Stronger opponents wait further up, so that who is known for that comes there as quickly as before.</summary>
    public static double DemandIn(int grade, double demand) => Math.Pow(demand, (double)grade / Seat.Grades);

    /// <summary>What the holder of a rank fields against a player.</summary>
    public Rival RivalAt(Neighbour holder, int rank, Seat player, Field field)
    {
        double mastery = player.Grade == Seat.Grades ? Mastery * (1 - (Seat.StepsOf(rank) / Seat.StepsOf(Seat.LastRank))) : 0;
        double wanted = field.Ordinary * grades[player.Grade - 1] * (1 + mastery) * ShareOf(rank, player);
        double usual = Math.Clamp(wanted, field.Pieces.Sum(pieces => pieces[0].Score), field.Pieces.Sum(pieces => pieces[^1].Score));

        // Their own taste only says which of the line-ups with the wanted score it is.
        var draw = Town.Draw(holder.Id, back.Now);
        double luck = 1 + (Luck * (draw.NextDouble() - draw.NextDouble()));
        Piece[][] mixed = [.. field.Pieces.Select(pieces => pieces.ToArray())];
        foreach (var pieces in mixed)
            draw.Shuffle(pieces);

        var (cat, drink, sweet) = Nearest(usual * luck, mixed[0], mixed[1], mixed[2]);
        return new Rival((long)Math.Round(usual), cat, drink, sweet);
    }

    /// <summary>
    /// What the holder of a rank usually scores, as a share of an ordinary line-up. It depends only on how far up a win leads: the closer
    /// the player has come, the easier it is to win against the same opponent.
    /// </summary>
    private static double ShareOf(int rank, Seat player)
    {
        if (player.LeadsUp(rank))
            return Math.Min(HardestRise, Rise + (RiseFromEachStep * player.Way));

        double steps = Seat.StepsOf(player.Rank) - Seat.StepsOf(rank);
        return steps > Near ? Math.Max(Next + (EachStep * steps), Defended + (WholeWay * steps / player.Way)) : Weakest;
    }

    public static bool IsSweet(FoodSourceInfo dish) => dish.exhibitType is FoodExhibitType.Donut or FoodExhibitType.CupCake;

    private static Piece[] Serve(IEnumerable<CatSourceInfo> cats, string theme, int level) => Scoring(cats.Select(cat =>
        new Piece(cat.id, ValueOf(TagCells.AtLevel(cat.tag, cat.mainTag, cat.basePower, cat.rarityLevel, level), theme))));

    private static Piece[] Serve(IEnumerable<FoodSourceInfo> dishes, string theme, int level) => Scoring(dishes.Select(dish =>
        new Piece(dish.id, ValueOf(TagCells.AtLevel(dish.tag, dish.mainTag, dish.basePower, dish.rarityLevel, level), theme))));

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
