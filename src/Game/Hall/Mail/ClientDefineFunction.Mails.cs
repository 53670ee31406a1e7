/*
 * Clears out expired letters and pays out what letters hold. UseEmail finds an unused letter and,
 * if it is a reward, goes through _GetEmailReward to GrantMailReward for each of its rewards. That
 * looks up the type and id of the mail reward row in Ware, and GrantOf picks the method that adds
 * the thing to the player's belongings.
 */
using ClientDefine;
using KVX;
using ZodiziHouseScene;
using static ClientDefine.Store;
using GameStore = KVX.ResourceManager.GameStore;

// The letters of the hall.
public static partial class ClientDefineFunction
{
    public static void DeleteExpireEmails(SystemMessage record, bool autosave)
    {
        // A letter without a delete timestamp is kept.
        var expired = record.emails.FindAll(mail => mail.deleteTimestamp.Length > 0 && GameRule.Time.IsExpire(mail.deleteTimestamp));
        // The red dots go by id and must be cleared along with their letters, or they would point
        // at letters that are gone.
        record.emailReddot.RemoveAll(id => expired.Exists(mail => mail.id == id));
        if (record.emails.RemoveAll(expired.Contains) > 0 && autosave) ResourceManager.Instance.SaveSystemMessageData();
    }

    /// <summary>Takes what a letter holds, once. False when there is no such letter, or it is used.</summary>
    public static bool UseEmail(SystemMessage record, string id, bool autosave)
    {
        if (Util.GetListDataById(id, record.emails) is not { isUsed: false } mail) return false;
        // Paid out before the letter is marked as used: if a grant throws, the letter stays
        // unused.
        if (mail.type == EmailType.Reward) _GetEmailReward(mail);
        mail.isUsed = true;
        if (autosave) ResourceManager.Instance.SaveSystemMessageData();
        return true;
    }

    public static void _GetEmailReward(EmailMessage mail)
    {
        // Ids and counts are paired by position, and Zip stops at the shorter list: three ids with
        // two counts give two rewards.
        foreach (var (rewardId, count) in mail.rewardIds.Zip(mail.rewardNums))
        {
            GrantMailReward(rewardId, count);
        }
    }

    /// <summary>Gives what a row of the mail rewards stands for.</summary>
    public static void GrantMailReward(string rewardId, int count) =>
        GrantOf(Review.Ware.MailTypeOf(rewardId))?.Invoke(Review.Ware.OfMail(rewardId).Id, count, true);

    /// <summary>
    /// Null means that nothing is given, as for MaxPower, TickoutTicket, or None when the row is
    /// missing.
    /// </summary>
    private static Action<string, int, bool>? GrantOf(EmailRewardType type) => type switch
    {
        EmailRewardType.Goods => GameStore.BuyGoods,
        EmailRewardType.Cat_Food => GameStore.BuyCatFood,
        EmailRewardType.Cat_Snacks => GameStore.BuyCatSnacks,
        EmailRewardType.Fish_Food => GameStore.BuyFishFood,
        EmailRewardType.Fish => GameStore.BuyFish,
        EmailRewardType.Seed => GameStore.BuySeeds,
        EmailRewardType.Crop => GameStore.BuyFruits,
        EmailRewardType.Cat_Shit => GameStore.BuyShit,
        EmailRewardType.PowerBottle => GameStore.BuyPowerBottle,
        EmailRewardType.Coin => GrantOf(AddCoin, MainViewMediator.MSG_KEY_UPDATE_COIN),
        EmailRewardType.Star => GrantOf(AddStar, MainViewMediator.MSG_KEY_UPDATE_STAR),
        _ => null,
    };

    /// <summary>
    /// Coins and stars are plain numbers of the player, so the id is ignored. The message goes out
    /// after the adding, so that whoever handles it finds the new amount.
    /// </summary>
    private static Action<string, int, bool> GrantOf(Action<Player, int, bool> add, int news) => (_, count, autosave) =>
    {
        add(ResourceManager.Instance.PlayerData!, count, autosave);
        MainViewMediator.Send(news);
    };
}
