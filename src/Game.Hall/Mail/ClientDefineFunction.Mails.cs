using ClientDefine;
using KVX;
using static ClientDefine.Store;

// The letters of the hall.
public static partial class ClientDefineFunction
{
    public static void DeleteExpireEmails(SystemMessage record, bool autosave)
    {
        var expired = record.emails.FindAll(IsEmailOver);
        record.emailReddot.RemoveAll(id => expired.Exists(mail => mail.id == id));
        if (record.emails.RemoveAll(expired.Contains) > 0 && autosave)
            Records.SaveSystemMessageData();
    }

    /// <summary>Whether the time of a letter is over. Most letters stay for good.</summary>
    public static bool IsEmailOver(EmailMessage mail) => mail.deleteTimestamp.Length > 0 && GameRule.Time.IsExpire(mail.deleteTimestamp);

    /// <summary>Takes the contents of a letter, once. False when there is no such letter, or its contents were taken before.</summary>
    public static bool UseEmail(SystemMessage record, string id, bool autosave)
    {
        if (Util.GetListDataById(id, record.emails) is not { isUsed: false } mail)
            return false;

        mail.isUsed = true;
        if (mail.type == EmailType.Reward)
            _GetEmailReward(mail);

        if (autosave)
            Records.SaveSystemMessageData();

        return true;
    }

    public static void _GetEmailReward(EmailMessage mail)
    {
        foreach (var (rewardId, count) in mail.rewardIds.Zip(mail.rewardNums))
        {
            if (!Review.Ware.IsOnlySold(rewardId))
                GameRule.Order.Grant(rewardId, count);
        }
    }
}
