using Gloabal;

namespace KVX.Rule;

/// <summary>
/// The street's stories go on from level to level. A player whose shop had grown before they were written gets a letter that tells what
/// has happened until now.
/// </summary>
public static class StorySoFar
{
    /// <summary>The task that tells the first clue. A shop that has left its level without it is older than the stories.</summary>
    public const string FirstClue = "296";

    private const int SecondsToRead = 60 * 86400;

    private static EmailProxy Mails => ProxyCollection.emailProxy;

    public static void WriteLetter()
    {
        var paragraphs = ProxyCollection.GetFacade().InstanceProxy<StorySoFarSourceDataProxy>().data.datas
            .Where(paragraph => ShopUnlock.IsBetween(paragraph.fromLevel, paragraph.toLevel));
        var letter = new EmailMessage
        {
            id = nameof(StorySoFar),
            type = EmailType.Notice,
            title = "有几件事忘了说",
            description = "商会的小禾写了三遍。",
            noticeContent = string.Join("\n\n", paragraphs.Select(paragraph => paragraph.text)),
            timestamp = Time.currentStamp,
            deleteTimestamp = $"{Time.current + SecondsToRead}",
        };
        Mails.data.emails.RemoveAll(mail => mail.id == letter.id);
        Mails.data.emails.Add(letter);
        Mails.data.emailReddot.Add(letter.id);
        Mails.Save();
    }
}
