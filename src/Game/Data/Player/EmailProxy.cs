using KVX.Rule;
using QVFW;

namespace Gloabal;

[Serializable]
public class EmailData
{
    public List<EmailMessage> emails = [];
    public List<string> emailReddot = []; // ids of new mails
}

/// <summary>The player's mails. A deleted one stays marked until it has run out.</summary>
public class EmailProxy() : FileDataProxy<EmailData>(FILE_PATH)
{
    public const string FILE_PATH = "data/email3D.json";

    public bool UseEmail(string id, bool autosave) => Mark(mail => mail.id == id, mail => mail.isUsed = true, autosave);

    public bool DeleteEmail(string id, bool autosave) => Mark(mail => mail.id == id, mail => mail.isDelete = true, autosave);

    /// <summary>Deletes what has been read. The file is written also when there was nothing to delete.</summary>
    public bool TotalDeleteEmail(bool autosave)
    {
        bool isAny = Mark(mail => mail.isUsed, mail => mail.isDelete = true, autosave: false);
        SaveIf(autosave);
        return isAny;
    }

    /// <summary>The mails whose content still has to be fetched.</summary>
    public List<string> GetEmptyEmails() =>
        [.. data.emails.Where(mail => !mail.isUsed && mail.timestamp.Length == 0).Select(mail => mail.id)];

    /// <summary>Whether a letter waits to be read that was written at a time or later.</summary>
    public bool IsUnreadSince(long time) =>
        data.emails.Exists(mail => mail is { isUsed: false, isDelete: false } && Cell.Long(mail.timestamp) >= time);

    public void DeleteExpireEmails()
    {
        data.emails.RemoveAll(mail => Time.IsExpire(mail.deleteTimestamp));
        data.emailReddot.RemoveAll(id => !data.emails.Exists(mail => mail.id == id));
    }

    private bool Mark(Predicate<EmailMessage> which, Action<EmailMessage> mark, bool autosave)
    {
        var mails = data.emails.FindAll(which);
        mails.ForEach(mark);
        SaveIf(autosave && mails.Count > 0);
        return mails.Count > 0;
    }
}
