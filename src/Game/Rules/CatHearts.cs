using Davo3VScene;
using Gloabal;

namespace KVX.Rule;

/// <summary>
/// How many hearts the cats at work earn while the cafe is open. What guests, furniture and staff are worth is shared evenly among them.
/// A cat that is fed and trained adds more.
/// </summary>
public static class CatHearts
{
    /// <summary>The part of a minute's <see cref="Calculate.GetHungupHeartIncome"/> that the cats share.</summary>
    private const double SharedPart = 0.4;

    /// <summary>What a cat adds to its share: for each level of training, and for a talent for hearts. Food doubles it all.</summary>
    private const double ForLevel = 0.04, ForTalent = 0.5;

    private const int HeartCat = 2;

    /// <summary>A cat keeps the hearts of so many minutes. After that it waits for the player to fetch them.</summary>
    private const int MostMinutes = 10;

    /// <summary>Cats in the cafe are hungry as long as their basin in the yard is empty.</summary>
    public static bool AreFed => ProxyCollection.feedProxy.GetRemainTime() > 0;

    private static IncomeDataProxy Income => ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>();

    /// <summary>What each of the cats at work gets for a minute, whichever it is.</summary>
    public static long ShareOf(int cats) => Math.Max(1, (long)(Calculate.GetHungupHeartIncome() * SharedPart / cats));

    /// <summary>What a cat adds to its share.</summary>
    public static long OwnPart(int catID, long share)
    {
        var cat = ProxyCollection.bagProxy.data.ownedCat.GetData(catID.ToString());
        double care = 1;
        if (cat != null)
            care += (cat.level - 1) * ForLevel;
        if (cat?.outputType == HeartCat)
            care += ForTalent;
        if (AreFed)
            care *= 2;

        return (long)(share * care) - share;
    }

    /// <summary>Whether any cat keeps hearts for the player.</summary>
    public static bool AreWaiting => Income.data.CatIncomes.Exists(kept => kept.income > 0);

    /// <summary>The hearts that a cat keeps for the player.</summary>
    public static long KeptBy(int catID) => Income.data.CatIncomes.Find(kept => kept.objId == catID)?.income ?? 0;

    public static bool HasEnough(int catID, long share) => KeptBy(catID) >= MostMinutes * (share + OwnPart(catID, share));

    /// <summary>Pays what a guest gives for a cat on their lap, a fifth of what the cafe earns in a minute, and returns it.</summary>
    public static long PayForLap()
    {
        long hearts = Calculate.GetHungupHeartIncome() / 5;
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Heart, hearts);
        return hearts;
    }
}
