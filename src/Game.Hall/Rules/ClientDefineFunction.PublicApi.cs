/*
 * Offers the hall's records to callers through methods marked as public API: the cats at the bar,
 * the sandbox, open orders, boxes, and the visits and results of the kinds of play. Most of them
 * are thin: they look something up with a default for what is missing, or pass a save on to the
 * store. In the save families the type of the first argument picks between visit and result, and
 * its value is never read. Only a second argument brings new data into the store.
 */
using ClientDefine;
using KVX;
using static ClientDefine.Store;
using static Definition.Store;

public static partial class ClientDefineFunction
{
    /// <summary>The cats chosen for the bar: during the day those for the coming night, at night those who sit there.</summary>
    [PublicAPI]
    public static List<string> GetBarCats(PlayerCat4 record) =>
        [.. ThisFunction.SplitComma((GameRule.Common.Day.IsDaylight ? record.nextZodiziBarCats : record.zodiziBarCats)?.Trim())];

    /// <summary>The cats at the bar now, place by place. Unlike <see cref="GetBarCats"/>, it lists free places, as empty texts.</summary>
    [PublicAPI]
    public static List<string> GetBarCats2(PlayerCat4 record) => [.. record.zodiziBarCats.Split(',')];

    /// <summary>Saves the cats chosen for the bar. A choice made during the day takes effect in the coming night.</summary>
    [PublicAPI]
    public static void SaveBarCats(PlayerCat4 record, List<string>? cats)
    {
        // Null changes nothing, whereas an empty list goes on and replaces the earlier choice.
        if (cats == null)
            return;

        // The position in the list is the place at the bar, so free places must stay in as empty
        // texts: "a", "", "b" becomes "a,,b", which GetBarCats2 splits into three places again. An
        // id must not contain a comma.
        record.nextZodiziBarCats = string.Join(',', cats);
        // By day the cats of the current field stay untouched; at night both fields become equal,
        // so that the change shows at once.
        if (!GameRule.Common.Day.IsDaylight)
            record.zodiziBarCats = record.nextZodiziBarCats;

        Save(record);
    }

    /// <summary>How full the sandbox is: 1 when there is nothing to scoop yet, 2 below half, 3 below full, 4 for a full one.</summary>
    [PublicAPI]
    public static int GetShitBoxState(PlayerCat4 record)
    {
        // Without data for the sandbox the scale is 0, which the next check turns into state 1.
        int scale = GameRule.Cat.GetShitBySandBox()?.sandScale ?? 0;
        // The scale is the least amount worth scooping; one less than it still counts as nothing.
        if (scale <= 0 || record.shitSandNum < scale)
            return 1;

        int capacity = CapacityOf(Records.PlayerData!.bag.ownedCatSandbox);
        // The half is rounded down. With a capacity of 9 it is 4, so once the scale is reached, 3
        // gives state 2, 4 gives 3, and 9 or more gives 4.
        return record.shitSandNum < capacity / 2 ? 2
            : record.shitSandNum < capacity ? 3
            : 4;
    }

    /// <summary>
    /// Searches open orders only. An order that DeleteLocalOrderInfo has removed gives 0, just like
    /// an unknown number, even if it was delivered.
    /// </summary>
    [PublicAPI]
    public static int GetLocalOrderInfoStatus(OrderData record, string tradeNo) =>
        Util.GetListDataById(tradeNo, record.orderList)?.status ?? 0;

    /// <summary>
    /// Replaces an earlier receipt and saves at once. For an unknown order ChangeOrder returns
    /// before both, without a word to the caller.
    /// </summary>
    [PublicAPI]
    public static void ConnectLocalOrderReceipt(OrderData record, string tradeNo, string receipt) =>
        ChangeOrder(record, tradeNo, order => order.receipt = receipt);

    [PublicAPI]
    public static int GetBoxNum(PlayerBag bag, BoxType type, int masterGrade) => FindBox(bag, type, masterGrade)?.count ?? 0;

    /// <summary>
    /// Hand over a value typed as VisitInfo, even if it is null, as the type alone selects this
    /// overload. Changes made to a separate copy aren't saved.
    /// </summary>
    [PublicAPI]
    public static void SaveZodizi(VisitInfo? visit) => Caches.SaveZodiziDayVisit();

    /// <summary>
    /// The replacement is what reaches the store here; the first argument still serves only to
    /// select the overload.
    /// </summary>
    [PublicAPI]
    public static void SaveZodizi(VisitInfo? visit, VisitInfo replacement) => Caches.SaveZodiziDayVisit(replacement);

    [PublicAPI]
    public static void SaveZodizi(DayCache? result) => Caches.SaveZodiziDayResult();

    [PublicAPI]
    public static void SaveZodizi(DayCache? result, DayCache replacement) => Caches.SaveZodiziDayResult(replacement);

    /// <summary>
    /// The families from here on repeat this pattern of four, each with store methods of its own,
    /// so saving one kind of play doesn't save another.
    /// </summary>
    [PublicAPI]
    public static void SaveMaster(VisitInfo? visit) => Caches.SaveMasterDayVisit();

    [PublicAPI]
    public static void SaveMaster(VisitInfo? visit, VisitInfo replacement) => Caches.SaveMasterDayVisit(replacement);

    [PublicAPI]
    public static void SaveMaster(DayCache? result) => Caches.SaveMasterDayResult();

    [PublicAPI]
    public static void SaveMaster(DayCache? result, DayCache replacement) => Caches.SaveMasterDayResult(replacement);

    [PublicAPI]
    public static void SaveHelp(VisitInfo? visit) => Caches.SaveHelpDayVisit();

    [PublicAPI]
    public static void SaveHelp(VisitInfo? visit, VisitInfo replacement) => Caches.SaveHelpDayVisit(replacement);

    [PublicAPI]
    public static void SaveHelp(DayCache? result) => Caches.SaveHelpDayResult();

    [PublicAPI]
    public static void SaveHelp(DayCache? result, DayCache replacement) => Caches.SaveHelpDayResult(replacement);

    /// <summary>
    /// Takeout differs from the families above only in the store methods' names, which lack "Day".
    /// </summary>
    [PublicAPI]
    public static void SaveTakeout(VisitInfo? visit) => Caches.SaveTakeoutVisit();

    [PublicAPI]
    public static void SaveTakeout(VisitInfo? visit, VisitInfo replacement) => Caches.SaveTakeoutVisit(replacement);

    [PublicAPI]
    public static void SaveTakeout(DayCache? result) => Caches.SaveTakeoutResult();

    [PublicAPI]
    public static void SaveTakeout(DayCache? result, DayCache replacement) => Caches.SaveTakeoutResult(replacement);

    [PublicAPI]
    public static void SaveAdvanced(VisitInfo? visit) => Caches.SaveAdvancedVisit();

    [PublicAPI]
    public static void SaveAdvanced(VisitInfo? visit, VisitInfo replacement) => Caches.SaveAdvancedVisit(replacement);

    [PublicAPI]
    public static void SaveAdvanced(DayCache? result) => Caches.SaveAdvancedDayResult();

    [PublicAPI]
    public static void SaveAdvanced(DayCache? result, DayCache replacement) => Caches.SaveAdvancedDayResult(replacement);

    /// <summary>
    /// A new kind of play needs all four overloads, or callers could save its visit but not its
    /// result.
    /// </summary>
    [PublicAPI]
    public static void SaveMatch(VisitInfo? visit) => Caches.SaveMatchVisit();

    [PublicAPI]
    public static void SaveMatch(VisitInfo? visit, VisitInfo replacement) => Caches.SaveMatchVisit(replacement);

    [PublicAPI]
    public static void SaveMatch(DayCache? result) => Caches.SaveMatchDayResult();

    [PublicAPI]
    public static void SaveMatch(DayCache? result, DayCache replacement) => Caches.SaveMatchDayResult(replacement);

    /// <summary>Records when the player left the yard, by the clock of the hub.</summary>
    [PublicAPI]
    public static void RecordOfflineTime(TimerCache cache)
    {
        // The cache has to be the store's own object, since the Save below ignores its argument.
        // It picks the overload for TimerCache, not the one for YardTimerCache.
        cache.offlineYardTimestamp = KVX.Rule.Time.currentStamp;
        Save(cache);
    }
}
