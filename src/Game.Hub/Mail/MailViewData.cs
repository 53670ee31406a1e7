using QVFW;

namespace Davo3VScene;

/// <summary>The letters as the mail dialog lists them.</summary>
public sealed class MailViewData
{
    public List<MailDetailViewData> list = [];
}

public sealed class MailViewDataProxy() : BaseFileDataProxy<MailViewData>("")
{
    public void UpdateMailViewData(MailViewData mails, string notification)
    {
        data = mails;
        SendNotification(notification, mails, "TypeUI");
    }
}
