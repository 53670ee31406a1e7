/*
 * Changes the phone, user, player, bag and friends records that callers pass in. A method first
 * alters the record in memory, then calls the Save overload for its type, which writes what the
 * store holds; so a change lasts only if the record is the store's own. With autosave false the
 * caller has to save later, which lets several changes share one write. Drinks and boxes are
 * looked up in the bag by id, and one that isn't there is not created.
 */
using System.Globalization;
using ClientDefine;
using KVX;
using static ClientDefine.Store;

// The device, the account, the player's counters and the bag.
public static partial class ClientDefineFunction
{
    /// <summary>
    /// The day of purchase isn't counted in this number: a card bought just now gives 29 - 0 = 29,
    /// one of 29 full days gives 0, and one of 30 gives -1. Full periods of 24 hours count, not
    /// midnights.
    /// </summary>
    private const int VipDaysAfterPurchase = 29;

    /// <summary>
    /// Sets the hall's clock to the server's time. Without one the clock goes on from the last time that the server sent, or else from the
    /// player's registration.
    /// </summary>
    public static void SyncTime(Phone phone, string? serverTime, bool autosave)
    {
        if (TimeUtil.IsStamp(serverTime))
            phone.serverTimestamp = serverTime!;
        if (phone.serverTimestamp.Length == 0)
            phone.serverTimestamp = Records.UserData?.registryTimestamp ?? "";

        // Without any stamp there is nothing to count from, so gameStartTime stays as it was and
        // nothing is saved, even with autosave.
        if (phone.serverTimestamp.Length == 0)
        {
            Log.Warn("phoneData.serverTimestamp is empty");
            return;
        }

        // Belongs together with serverTimestamp: it is the uptime at which that stamp was taken
        // up, so renew both or neither. The invariant culture keeps the number's format
        // independent of the device's language.
        phone.gameStartTime = GameRule.Time.Uptime.ToString(CultureInfo.InvariantCulture);
        Log.Info($"servertime:{phone.serverTimestamp} gameStartTime:{phone.gameStartTime}");
        if (autosave)
            Save(phone);
    }

    /// <summary>The days that the monthly card has left after today; negative when it has expired.</summary>
    public static int GetRemainVipDays(User user) => string.IsNullOrEmpty(user.vipBeginTimestamp)
        ? 0
        : VipDaysAfterPurchase - (GameRule.Time.currentTime - TimeUtil.GetTime(user.vipBeginTimestamp)).Days;

    public static void SetUserType(User user, UserType type, bool autosave)
    {
        user.userType = type;
        // Renewed whatever the type is. GetRemainVipDays counts from here, so a repeated purchase
        // starts again at 29 days.
        user.vipBeginTimestamp = GameRule.Time.currentStamp;
        // Once true it stays true, as a later change to another type doesn't clear it.
        user.isBuyMonth |= type == UserType.month;
        if (autosave)
            Save(user);
    }

    public static void ConsumeStar(Player player, int num, bool autosave)
    {
        // Stops at 0: taking 5 from 3 stars leaves 0. The caller isn't told of the shortfall and
        // has to compare beforehand if it matters.
        player.allStar = Math.Max(0, player.allStar - num);
        if (autosave)
            Save(player);
    }

    public static void AddPower(Player player, int num, bool autosave)
    {
        // The limit applies to the sum, so power beyond it is lost, and a player who already had
        // more drops to the limit.
        player.power = Math.Min(player.power + num, ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX);
        if (autosave)
            Save(player);
    }

    public static void CountGiveFriendPower(Player player, int count)
    {
        player.giveFriendCount += count;
        player.giveFriendCountTimestamp = GameRule.Time.currentStamp;
        Save(player);
    }

    public static void CountGetFriendPower(Player player, int count)
    {
        player.getFriendCount += count;
        player.getFriendCountTimestamp = KVX.Rule.Time.currentStamp;
        Save(player);
    }

    public static void CountAddFriend(Player player, int count)
    {
        player.addFriendCount += count;
        player.addFriendCountTimestamp = KVX.Rule.Time.currentStamp;
        Save(player);
    }

    /// <summary>Notes that the player has learned a drink. From then on customers order it.</summary>
    public static void ChallengedZodizi(PlayerBag bag, string zodiziId, bool autosave)
    {
        // An id that the bag doesn't have changes nothing, though the save below still runs.
        if (Util.GetListDataById(zodiziId, bag.ownedZodizi) is { } owned)
            owned.isNew = false;
        if (autosave)
            Save(bag);
    }

    /// <summary>Notes that a customer has ordered a drink. Until then it comes before all others.</summary>
    public static void UsedZodizi(PlayerBag bag, string zodiziId, bool autosave)
    {
        // In normal and help levels CategoryInAccord returns only the category of a drink with
        // this flag, so clearing it gives customers their full choice back.
        if (Util.GetListDataById(zodiziId, bag.ownedZodizi) is { } owned)
            owned.isNeverUsed = false;
        if (autosave)
            Save(bag);
    }

    public static void ClearTemporaryGoods(PlayerBag bag, bool autosave)
    {
        var player = Records.PlayerData!;
        // Either a leftover stamp or leftover goods is enough to go on; only when both are gone is
        // the write spared.
        if (string.IsNullOrEmpty(player.temporaryGoodsTimestamp) && bag.ownedTemporaryGoods.Count == 0)
            return;

        bag.ownedTemporaryGoods.Clear();
        player.temporaryGoodsTimestamp = "";
        // Saving the bag writes the whole player data, so the cleared stamp goes along with it.
        if (autosave)
            Save(bag);
    }

    public static string GetMasterBoxReward(PlayerBag bag, int masterGrade) =>
        FindBox(bag, BoxType.MasterChallenge, masterGrade)?.rewards ?? "";

    public static void SetMasterBoxReward(PlayerBag bag, int masterGrade, string rewards, bool autosave)
    {
        // Replaces the earlier rewards. A box that the player doesn't own isn't added, so the text
        // is dropped then.
        if (FindBox(bag, BoxType.MasterChallenge, masterGrade) is { } box)
            box.rewards = rewards;
        if (autosave)
            Save(bag);
    }

    public static void RecordFriendHelpPassed(UserFriends friends, FriendMessage? help)
    {
        // Covers a missing message as well as one without a friend's id.
        if (string.IsNullOrEmpty(help?.friendId))
            return;

        friends.helpFriendHistory.Add(help);
        Save(friends);
    }

    /// <summary>
    /// The id is built from type and grade, so both must match those with which the box was stored.
    /// Null means that the player has no such box.
    /// </summary>
    private static BoxOwnedInfo? FindBox(PlayerBag bag, BoxType type, int masterGrade) =>
        Util.GetListDataById(ResourceManager.GameStore.BoxId(type, masterGrade), bag.ownedBoxes);
}
