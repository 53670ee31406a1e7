using QVFW;

namespace Davo3VScene;

public sealed class MailViewData
{
    public List<MailDetailViewData> list = [];
}

public sealed class MailViewDataProxy() : BaseFileDataProxy<MailViewData>("")
{
    public void UpdateMailViewData(MailViewData mails, string notification) => SendNotification(notification, data = mails, "TypeUI");
}
