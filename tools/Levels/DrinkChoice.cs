namespace Levels;

/// <summary>
/// Chooses what a day's visitors want: drinks that the counter sells often at that time, and now and then other ones than on the days
/// before. Who comes next wants other materials, or would be served by what is left over.
/// </summary>
internal sealed class DrinkChoice
{
    private const int Drafts = 150;

    // What it is worth, as a share of the orders, that drinks differ.
    private const double WorthOfChange = 0.05;

    // Three of one material take so long that the board seems to starve.
    private const double CostOfOneMaterial = 0.3;

    private const int RememberedDays = 3;

    private readonly Queue<List<string>> lately = [];

    public string[] Draw(List<List<CounterGuest>> plans, int count, Random random)
    {
        string[] kinds = [.. Shares(plans).Keys];
        return [.. Best(plans, Enumerable.Range(0, Drafts).Select(_ =>
        {
            random.Shuffle(kinds);
            return kinds.Take(count).ToList();
        }))];
    }

    /// <summary>The best of some drafts.</summary>
    public List<string> Best(List<List<CounterGuest>> plans, IEnumerable<List<string>> drafts)
    {
        var shares = Shares(plans);
        var best = drafts.MaxBy(drinks => WorthOf(drinks, shares))!;
        lately.Enqueue(best);
        if (lately.Count > RememberedDays)
            lately.Dequeue();

        return best;
    }

    /// <summary>One more drink, which has as little as possible in common with the first.</summary>
    public static string Another(List<List<CounterGuest>> plans, List<string> drinks)
    {
        var shares = Shares(plans);
        return shares.Keys.Except(drinks).OrderBy(IsOfOneMaterial).ThenBy(drink => Common(drink, drinks[0]))
            .ThenByDescending(drink => shares[drink]).First();
    }

    /// <summary>Which share of the orders each kind of drink has.</summary>
    public static Dictionary<string, double> Shares(List<List<CounterGuest>> plans)
    {
        var all = plans.SelectMany(plan => plan).ToList();
        return all.CountBy(guest => guest.Kind).ToDictionary(order => order.Key, order => (double)order.Value / all.Count);
    }

    private static bool IsOfOneMaterial(string drink) => drink.Distinct().Count() == 1;

    /// <summary>How many materials two drinks have in common.</summary>
    private static int Common(string drink, string other) => drink.Distinct().Sum(material =>
        Math.Min(drink.Count(part => part == material), other.Count(part => part == material)));

    private double WorthOf(List<string> drinks, Dictionary<string, double> shares)
    {
        int repeated = lately.Sum(day => drinks.Count(day.Contains));
        int alike = drinks.Zip(drinks.Skip(1), (first, next) => Math.Max(0, Common(first, next) - 1)).Sum();
        int tedious = drinks.Count(IsOfOneMaterial);
        return drinks.Sum(drink => shares.GetValueOrDefault(drink)) - (WorthOfChange * (repeated + alike))
            - (CostOfOneMaterial * tedious);
    }
}
