/*
 * Keeps the player's mails in one saved list and marks them as read or deleted. The marking
 * methods hand a condition and a change to Mark, which applies them and saves on request. Deleting
 * only sets a flag; entries leave the list when DeleteExpireEmails finds them expired.
 */
using Dialog3D;
using KVX.Define;
using KVX.Rule;
using QVFW;

namespace Gloabal;

public enum EmailType
{
    Reward = 1,
    Notice = 2,
}

[Serializable]
public class EmailData
{
    public List<EmailMessage> emails = [];
    public List<string> emailReddot = []; // ids of new mails
}

[Serializable]
public class EmailMessage : BaseProperty
{
    public EmailType type = EmailType.Reward;
    public string title = "";
    public string iconId = "";
    public string description = "";
    public string timestamp = ""; // empty until the content has come
    public string deleteTimestamp = "";
    public int beginDay;
    public string singleUserId = "";
    public List<BigRewardOutput> rewards = [];
    public string noticeContent = "";
    public string externalLinks = "";
    public string ver = "";
    public bool isUsed;
    public bool isDelete;

    /// <summary>
    /// Looks at reading alone, so a mail deleted unread still counts as new.
    /// </summary>
    public bool IsNewEmail() => !isUsed;
}

public class EmailProxy() : FileDataProxy<EmailData>(FILE_PATH)
{
    public const string FILE_PATH = "data/email3D.json";

    public bool UseEmail(string id, bool autosave) => Mark(mail => mail.id == id, mail => mail.isUsed = true, autosave);

    public bool DeleteEmail(string id, bool autosave) => Mark(mail => mail.id == id, mail => mail.isDelete = true, autosave);

    /// <summary>Deletes what has been read. The file is written also when there was nothing to delete.</summary>
    public bool TotalDeleteEmail(bool autosave)
    {
        // Mark must not save here, or a match would be written twice.
        bool isAny = Mark(mail => mail.isUsed, mail => mail.isDelete = true, autosave: false);
        SaveIf(autosave);
        return isAny;
    }

    /// <summary>The mails whose content still has to be fetched.</summary>
    public List<string> GetEmptyEmails() =>
        [.. data!.emails.Where(mail => !mail.isUsed && mail.timestamp.Length == 0).Select(mail => mail.id)];

    /// <summary>
    /// Changes the list in memory only; no save follows here.
    /// </summary>
    public void DeleteExpireEmails() => data!.emails.RemoveAll(mail => Time.IsExpire(mail.deleteTimestamp));

    private bool Mark(Predicate<EmailMessage> which, Action<EmailMessage> mark, bool autosave)
    {
        var mails = data!.emails.FindAll(which);
        mails.ForEach(mark);
        // An id that matches no mail causes no write, and the caller gets false.
        SaveIf(autosave && mails.Count > 0);
        return mails.Count > 0;
    }
}
