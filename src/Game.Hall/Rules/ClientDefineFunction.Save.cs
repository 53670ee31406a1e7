/*
 * Maps the type of a record to the store method that writes it, so that other code can call Save
 * without knowing the store. The compiler chooses the overload from the argument's declared type,
 * which is why null is accepted. Account and progress records go to Records, while visits, day
 * results, timers and other caches go to Caches. Overloads with a replacement pass it on to the
 * store, and Clear and Delete empty what is kept.
 */
using ClientDefine;
using KVX;
using static ClientDefine.Store;
using static Definition.Store;

// Saves records by their type. The given record only chooses which save is meant: the one in the store is written.
public static partial class ClientDefineFunction
{
    /// <summary>
    /// Asked for anew at each use, so no old instance is held here.
    /// </summary>
    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>
    /// The cache must exist before a method that uses it is called; the mark only silences the
    /// compiler, and a null would throw.
    /// </summary>
    private static ResourceManager.GameStore Caches => Records.GameCache!;

    public static void Save(Phone? record) => Records.SavePhoneData();

    public static void Save(User? record) => Records.SaveUserData();

    public static void Save(Chapter? record) => Records.SaveChapterData();

    public static void Save(Communication? record) => Records.SaveCommunicationData();

    public static void Save(Player? record) => Records.SavePlayerData();

    /// <summary>
    /// The bag is part of the player's data, so this is the same write as for Player. After
    /// changing both, one call is enough.
    /// </summary>
    public static void Save(PlayerBag? record) => Records.SavePlayerData();

    public static void Save(PlayerCat? record) => Records.SavePlayerCatData();

    public static void Save(PlayerCat4? record) => Records.SavePlayerCat4Data();

    public static void Save(YardGround? record) => Records.SaveYardGroundData();

    public static void Save(UserFriends? record) => Records.SaveUserFriendsData();

    public static void Save(Store.Task? record) => Records.SaveTaskData();

    public static void Save(SystemMessage? record) => Records.SaveSystemMessageData();

    public static void Save(Time? record) => Records.SaveTimeData();

    public static void Save(FocusTime? record) => Records.SaveFocusTimeData();

    public static void Save(OrderData? record) => Records.SaveOrderData();

    public static void Save(Shelter? record) => Records.SaveShelterData();

    public static void Save(ZodiziMatch? record) => Records.SaveZodiziMatchData();

    /// <param name="slot">1 for the day that is played, 2 for the state to which a lost day returns.</param>
    public static void Save(VisitInfo? visit, int slot) => Caches.SaveDayVisit(slot);

    /// <summary>
    /// Writes the replacement to the slot, whatever the first argument holds.
    /// </summary>
    public static void Save(VisitInfo? visit, VisitInfo replacement, int slot) => Caches.SaveDayVisit(replacement, slot);

    /// <summary>
    /// Overwrites the slot with a blank visit instead of removing it. Test for a visit with
    /// IsExist, which looks for customers, rather than for null.
    /// </summary>
    public static void Delete(VisitInfo? visit, int slot) => Caches.SaveDayVisit(new VisitInfo(), slot);

    /// <summary>
    /// Unlike visits, results have no slots.
    /// </summary>
    public static void Save(DayCache? result) => Caches.SaveDayResult();

    public static void Save(DayCache? result, DayCache replacement) => Caches.SaveDayResult(replacement);

    /// <summary>Whether a visit has any customers.</summary>
    public static bool IsExist(VisitInfo? visit, int slot) => visit?.customers is { Count: > 0 };

    /// <summary>
    /// Story and branch are what gets stored; the cache only selects the overload.
    /// </summary>
    public static void Save(TriggerStoryCache? cache, GameScene.Story story, string? branchId) => Caches.SaveTriggerStory(story, branchId);

    public static void Clear(TriggerStoryCache? cache) => Caches.ClearTriggerStoryCache();

    /// <summary>
    /// YardTimerCache and TimerCache are kept apart: saving or clearing one leaves the call for the
    /// other to be made separately.
    /// </summary>
    public static void Save(YardTimerCache? cache) => Caches.SaveYardTimer();

    public static void Save(YardTimerCache? cache, YardTimerCache replacement) => Caches.SaveYardTimer(replacement);

    public static void Clear(YardTimerCache? cache) => Caches.ClearYardTimer();

    public static void Save(TimerCache? cache) => Caches.SaveTimerCache();

    public static void Clear(TimerCache? cache) => Caches.ClearTimerCache();

    public static void Save(CheatCache? cache) => Caches.SaveCheat();

    public static void Clear(CheatCache? cache) => Caches.ClearCheat();
}
