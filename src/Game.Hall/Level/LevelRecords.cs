using Engine;
using GameScene;

/// <summary>
/// What is remembered of levels beyond their end: which drinks were hard to learn, and whether help with them was paid for, how far the
/// player came in the lessons of the board, and how much the customers like the shop.
/// </summary>
internal static class LevelRecords
{
    private static List<Level4TipHelp> LostDrinks => LevelFiles.ReadOrDelete<List<Level4TipHelp>>(LevelFiles.FailedLevels) ?? [];

    private static List<AdvanceGameLevel> Lessons => LevelFiles.ReadOrDelete<List<AdvanceGameLevel>>(LevelFiles.AdvancedLevels) ?? [];

    /// <summary>Whether the player has ever lost the level of a drink, or has paid for help with it.</summary>
    public static bool HadTroubleWith(int drink) => LostDrinks.Exists(entry => entry.level == drink);

    public static bool IsHelpPaid(int drink) => LostDrinks.Find(entry => entry.level == drink)?.isTiped == 1;

    /// <summary>Whether the player has ever paid for help with any drink.</summary>
    public static bool IsAnyHelpPaid => LostDrinks.Exists(entry => entry.isTiped == 1);

    public static void NoteLoss(int drink) => Note(drink, isHelpPaid: false);

    public static void NotePaidHelp(int drink) => Note(drink, isHelpPaid: true);

    private static void Note(int drink, bool isHelpPaid)
    {
        var all = LostDrinks;
        if (!all.Exists(entry => entry.level == drink))
            all.Add(new Level4TipHelp { level = drink });
        if (isHelpPaid)
            all.FindAll(entry => entry.level == drink).ForEach(entry => entry.isTiped = 1);

        LevelFiles.Write(LevelFiles.FailedLevels, all);
    }

    /// <summary>Whether the player has served a visitor of a lesson of the board before.</summary>
    public static bool HasServed(int lesson, int visitOrder) =>
        Lessons.Find(entry => entry.level == lesson)?.winIndex >= visitOrder;

    public static void NoteServed(int lesson, int visitOrder)
    {
        var all = Lessons;
        if (all.Find(entry => entry.level == lesson) is { } found)
            found.winIndex = Math.Max(found.winIndex, visitOrder);
        else
            all.Add(new AdvanceGameLevel { level = lesson, winIndex = visitOrder });

        LevelFiles.Write(LevelFiles.AdvancedLevels, all);
    }

    /// <summary>Saves how much the customers at the counter like the shop. The end of a day doesn't wait for it.</summary>
    public static void SaveLikes(List<CookVisitorInfo> visitors)
    {
        List<CustomerData> all;
        try
        {
            all = LevelFiles.ReadOrDelete<List<CustomerData>>(LevelFiles.Customers) ?? [];
        }
        catch (PlayerFilesException held)
        {
            Log.Error("Today's visitors like the shop as much as before", held);
            return;
        }

        foreach (var visitor in visitors)
        {
            string id = visitor.visitorInfo?.customerId ?? "";
            Put(all, new CustomerData { customerId = id, likeValue = visitor.like }, other => other.customerId == id);
        }

        LevelFiles.Write(LevelFiles.Customers, all);
    }

    /// <summary>Adds something to a list, or puts it in the place of what it renews.</summary>
    public static void Put<T>(List<T> list, T item, Predicate<T> isSame)
    {
        if (list.FindIndex(isSame) is >= 0 and var index)
            list[index] = item;
        else
            list.Add(item);
    }
}
