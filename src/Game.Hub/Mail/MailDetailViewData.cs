using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>A mail, as its row and its page show it.</summary>
public sealed class MailDetailViewData
{
    public string id = "";
    public EmailType type = EmailType.Notice;
    public Picture? sprite;
    public string title = "";
    public string time = ""; // when it was sent, in Unix seconds
    public string until = ""; // in Unix seconds; with it the letter and its goods are gone
    public string description = "";
    public string noticeContent = "";
    public bool isRead;
    public List<MailRewardViewData> list = [];
    public bool isGet;
    public string singleUserId = ""; // set where the server has to confirm the claim

    /// <summary>Until when the goods can be taken; "" where none wait.</summary>
    public string UntilText
    {
        get
        {
            bool hasGoods = type == EmailType.Reward && !isGet;
            if (!hasGoods || Cell.Long(until) <= 0)
                return "";

            var end = KVX.TimeUtil.GetTime(until);
            string year = end.Year == KVX.TimeUtil.GetTime(KVX.Rule.Time.currentStamp).Year ? "" : $"{end.Year}年";
            return $"{year}{end.Month}月{end.Day}日 {end.Hour:00}:{end.Minute:00}";
        }
    }

    /// <summary>What a row of the list needs: all but the rewards and the addressee.</summary>
    public static MailDetailViewData Of(EmailMessage mail) => new()
    {
        id = mail.id,
        type = mail.type,
        title = mail.title,
        time = mail.timestamp,
        until = mail.deleteTimestamp,
        description = mail.description,
        noticeContent = mail.noticeContent,
        isRead = mail.isUsed,
        isGet = mail.isUsed,
    };
}

public sealed class MailDetailViewDataProxy() : BaseFileDataProxy<MailDetailViewData>("")
{
    public void UpdateMailDetailViewData(MailDetailViewData mail, string notification)
    {
        data = mail;
        SendNotification(notification, mail, "TypeUI");
    }
}
