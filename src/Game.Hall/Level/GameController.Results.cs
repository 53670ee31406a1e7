using System.Globalization;
using GameScene;
using static Definition.Store;

// The files beside a level's archive: how its customers were served, and which drinks and lessons were lost or passed.
public sealed partial class GameController
{
    /// <summary>What <see cref="IsFailedLevel"/> can tell of a level.</summary>
    public const int WasLost = 1, PaidForHelp = 2;

    /// <summary>Whether the player has ever paid for help with a drink that they failed to learn.</summary>
    internal static bool IsHelpPaid => FailedLevels.Exists(entry => entry.isTiped == 1);

    private static List<Level4TipHelp> FailedLevels => LevelFiles.ReadOrDelete<List<Level4TipHelp>>(LevelFiles.FailedLevels) ?? [];

    private static List<AdvanceGameLevel> AdvancedLevels =>
        LevelFiles.ReadOrDelete<List<AdvanceGameLevel>>(LevelFiles.AdvancedLevels) ?? [];

    /// <summary>Records a customer of the day, with the day's income and cost so far.</summary>
    public void UpdateWinResults(WinCustomerData customer, int income, int cost)
    {
        if (g_archiving == null)
            return;

        var results = g_archiving.winResults ??= new();
        results.income = Text(income);
        results.cost = Text(cost);
        results.totalIncome = Text(Math.Max(income - cost, 0));
        Put(results.customerList ??= [], customer, other => other.roleId == customer.roleId);
    }

    public void UpdateUnlockWinResults(List<UnlockWinResultData> results) => g_archiving?.unlockwinResults = results;

    public void UpdateChallengeWinResults(MasterCustomerData customer)
    {
        if (g_archiving != null)
            Put(g_archiving.challengewinResults ??= [], customer, other => other.customerId == customer.customerId);
    }

    public void UpdateCookingWinResults(TakeoutCustomerData customer)
    {
        if (g_archiving != null)
            Put(g_archiving.cookingwinResults ??= [], customer, other => other.customerId == customer.customerId);
    }

    /// <inheritdoc cref="SaveArchiving2Config" path="/param"/>
    public void SaveCustomerData(bool sync) => DoSaveCustomerData();

    /// <summary>Saves how much the customers at the counter like the shop.</summary>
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

    /// <summary>Records that a drink's level was lost, or that the player has paid for help with it.</summary>
    /// <param name="reducePower">Whether the player has paid for help. That is only noted for a level that is on the list already.</param>
    public void SaveFailedLevel(int level, bool reducePower)
    {
        var all = FailedLevels;
        var known = all.FindAll(entry => entry.level == level);
        if (known.Count == 0)
            all.Add(new Level4TipHelp { level = level });
        if (reducePower)
            known.ForEach(entry => entry.isTiped = 1);

        LevelFiles.Write(LevelFiles.FailedLevels, all);
    }

    /// <param name="mode"><see cref="WasLost"/>, or <see cref="PaidForHelp"/> to ask whether help with it was paid for too.</param>
    public bool IsFailedLevel(int level, int mode) =>
        FailedLevels.Find(entry => entry.level == level) is { } found && (mode == WasLost || (mode == PaidForHelp && found.isTiped == 1));

    /// <summary>Records how far the player has come in a lesson.</summary>
    public void SaveAdvancedLevelData(int level, int visitOrder)
    {
        if (gameType != GameTypeEnum.GameAdvancedLevel)
            return;

        var all = AdvancedLevels;
        if (all.Find(entry => entry.level == level) is { } found)
            found.winIndex = Math.Max(found.winIndex, visitOrder);
        else
            all.Add(new AdvanceGameLevel { level = level, winIndex = visitOrder });

        LevelFiles.Write(LevelFiles.AdvancedLevels, all);
    }

    /// <summary>Whether the player has served a visitor of the lesson before, and so can skip them.</summary>
    public bool IsCanSkip4AdvancedLevel(int level, int visitOrder) => gameType == GameTypeEnum.GameAdvancedLevel
        && AdvancedLevels.Find(entry => entry.level == level)?.winIndex >= visitOrder;

    private static void Put<T>(List<T> list, T item, Predicate<T> isSame)
    {
        if (list.FindIndex(isSame) is >= 0 and var index)
            list[index] = item;
        else
            list.Add(item);
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
