using Gloabal;

namespace Economy.Sources;

/// <summary>
/// All that comes and goes at a level of the shop. Activities that run only now and then aren't counted, nor what friends send.
/// </summary>
internal sealed class Ledger
{
    private const int DaysOfMonth = 30;
    private const double MostOfPrice = 0.5, MostWithoutPlayer = 0.2;

    /// <summary>What the paid shop may give of a day's money, or nobody would need to play for it.</summary>
    private const double MostOfIncome = 0.5;

    /// <summary>Below, a day brings several levels, and much that gives money isn't open yet.</summary>
    private const int FirstLevelOfDays = 10;

    private static readonly Func<KeptShop, IEnumerable<Source>>[] groups =
    [
        CafeSources.Of, KitchenSources.Of, TaskSources.Of, GiftSources.Of,
        ContestSources.Of, PlaySources.Of, LuckSources.Of, OnceSources.Of,
    ];

    public Ledger(int level)
    {
        Level = level;
        foreach (var group in groups)
        {
            // A group's gifts stay out of the others' bag, where they would turn into comforts.
            using var shop = new KeptShop(level);
            Sources.AddRange(group(shop));
        }

        using var wanting = new KeptShop(level);
        Price = KeptShop.Price;
        Sinks.AddRange(Spending.Of(wanting));
    }

    public int Level { get; }

    public long Price { get; }

    public List<Source> Sources { get; } = [];

    public List<Sink> Sinks { get; } = [];

    public double IncomeOf(MoneyType money) => Sources.Sum(source => source.Of(money));

    public double DaysFor(Sink sink) => sink.Price / IncomeOf(sink.Money);

    /// <summary>What lets a player skip the game, and what nobody can pay.</summary>
    public IEnumerable<string> Faults()
    {
        if (Level < FirstLevelOfDays)
            yield break;

        foreach (var source in Sources.Where(source => !source.NeedsSkill))
        {
            double prices = source.Of(MoneyType.Gold) / Price;
            if (prices > (source.NeedsNobody ? MostWithoutPlayer : MostOfPrice))
                yield return $"Level {Level}, {source.Name}: {prices:0.0} prices a day for the taking";
        }

        foreach (var packs in Sources.Where(source => source.IsPack))
            foreach (var (money, amount) in packs.ADay.Where(gain => gain.Value > IncomeOf(gain.Key) * MostOfIncome))
                yield return $"Level {Level}, {packs.Name}: {amount:0} of {IncomeOf(money):0} {Habits.NameOf(money)} a day need no play";

        foreach (var sink in Sinks.Where(sink => DaysFor(sink) > DaysOfMonth))
            yield return $"Level {Level}, {sink.Name}: costs {DaysFor(sink):0} days of {Habits.NameOf(sink.Money)}";
    }
}
