using System.Globalization;
using GameScene;
using static Definition.Store;

// What the level notes beside its archive: how its customers were served, and what its next start asks for.
public sealed partial class GameController
{
    /// <summary>Whether the help of a lost drink has ever been paid for.</summary>
    internal static bool IsHelpPaid => FailedLevels.Exists(entry => entry.isTiped == 1);

    private static List<Level4TipHelp> FailedLevels => LevelFiles.ReadOrDelete<List<Level4TipHelp>>(LevelFiles.FailedLevels) ?? [];

    private static List<AdvanceGameLevel> AdvancedLevels =>
        LevelFiles.ReadOrDelete<List<AdvanceGameLevel>>(LevelFiles.AdvancedLevels) ?? [];

    /// <summary>Notes a customer of a day, with what all of them have paid and cost so far.</summary>
    public void UpdateWinResults(WinCustomerData customer, int income, int cost)
    {
        if (g_archiving == null) return;
        var results = g_archiving.winResults ??= new();
        results.income = Text(income);
        results.cost = Text(cost);
        results.totalIncome = Text(Math.Max(income - cost, 0));
        Put(results.customerList ??= [], customer, other => other.roleId == customer.roleId);
    }

    public void UpdateUnlockWinResults(List<UnlockWinResultData> results) => g_archiving?.unlockwinResults = results;

    public void UpdateChallengeWinResults(MasterCustomerData customer)
    {
        if (g_archiving != null) Put(g_archiving.challengewinResults ??= [], customer, other => other.customerId == customer.customerId);
    }

    public void UpdateCookingWinResults(TakeoutCustomerData customer)
    {
        if (g_archiving != null) Put(g_archiving.cookingwinResults ??= [], customer, other => other.customerId == customer.customerId);
    }

    /// <inheritdoc cref="SaveArchiving2Config" path="/param"/>
    public void SaveCustomerData(bool sync) => DoSaveCustomerData();

    /// <summary>Keeps how much the customers at the counter like the shop.</summary>
    public void DoSaveCustomerData()
    {
        var all = LevelFiles.ReadOrDelete<List<CustomerData>>(LevelFiles.Customers) ?? [];
        foreach (var visitor in g_archiving?.cookVisitors ?? [])
        {
            string id = visitor.visitorInfo?.customerId ?? "";
            Put(all, new CustomerData { customerId = id, likeValue = visitor.like }, other => other.customerId == id);
        }
        LevelFiles.Write(LevelFiles.Customers, all);
    }

    /// <summary>Notes a drink that could not be unlocked, or that the help for it was paid.</summary>
    public void SaveFailedLevel(int level, bool reducePower)
    {
        var all = FailedLevels;
        var known = all.FindAll(entry => entry.level == level);
        if (known.Count == 0) all.Add(new Level4TipHelp { level = level });
        if (reducePower) known.ForEach(entry => entry.isTiped = 1);
        LevelFiles.Write(LevelFiles.FailedLevels, all);
    }

    /// <param name="mode">1 asks whether the level was lost, 2 whether its help was paid for too.</param>
    public bool IsFailedLevel(int level, int mode) =>
        FailedLevels.Find(entry => entry.level == level) is { } found && (mode == 1 || (mode == 2 && found.isTiped == 1));

    /// <summary>Notes how far the player has come in a lesson.</summary>
    public void SaveAdvancedLevelData(int level, int visitOrder)
    {
        if (gameType != GameTypeEnum.GameAdvancedLevel) return;
        var all = AdvancedLevels;
        if (all.Find(entry => entry.level == level) is { } found) found.winIndex = Math.Max(found.winIndex, visitOrder);
        else all.Add(new AdvanceGameLevel { level = level, winIndex = visitOrder });
        LevelFiles.Write(LevelFiles.AdvancedLevels, all);
    }

    /// <summary>Whether the player has served that visitor of the lesson before.</summary>
    public bool IsCanSkip4AdvancedLevel(int level, int visitOrder) => gameType == GameTypeEnum.GameAdvancedLevel
        && AdvancedLevels.Find(entry => entry.level == level)?.winIndex >= visitOrder;

    private static void Put<T>(List<T> list, T item, Predicate<T> isSame)
    {
        if (list.FindIndex(isSame) is >= 0 and var index) list[index] = item;
        else list.Add(item);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
