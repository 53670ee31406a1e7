using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// The street's stories go on from level to level. A player whose shop had grown before they were written gets a letter that tells what
/// has happened until now.
/// </summary>
public static class StorySoFar
{
    private const int SecondsToRead = 60 * 86400;

    private static EmailProxy Mails => ProxyCollection.emailProxy;

    /// <summary>Who begins with the first level hears the stories as they happen.</summary>
    public static void TellOnce()
    {
        var player = ProxyCollection.playerProxy;
        if (player.Player_DataArchive!.knowsStories)
            return;

        using var together = new ZRK_Files.WriteGroup();
        player.RememberStories();
        if (ShopUnlock.Level > 1)
            WriteLetter();
    }

    private static void WriteLetter()
    {
        var paragraphs = ProxyCollection.GetFacade().InstanceProxy<StorySoFarSourceDataProxy>().data.datas
            .Where(paragraph => ShopUnlock.IsBetween(paragraph.fromLevel, paragraph.toLevel));
        var letter = new EmailMessage
        {
            id = nameof(StorySoFar),
            type = EmailType.Notice,
            title = "街上的几件怪事",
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
