using Davo3VScene;
using Gloabal;
using static Gallery.ShopSamples;
using Hub = Davo3VScene.Define;

namespace Gallery;

/// <summary>The screens that the server fills, with made-up answers.</summary>
public static class TownSamples
{
    public static void Mails()
    {
        StoreMails();
        Open(Hub.UI.MailDialog);
    }

    public static void Mail(string id)
    {
        StoreMails();
        Open(Hub.UI.MailDetailDialog, new MailDetailViewData { id = id });
    }

    private static void StoreMails() => ProxyCollection.emailProxy.data!.emails = [.. Enumerable.Range(1, 5).Select(number => new EmailMessage
    {
        id = $"{number}",
        type = number % 2 == 1 ? EmailType.Reward : EmailType.Notice,
        title = number == 4 ? "<color=red>一封标题特别特别长的信</color>" : "给新店长的第一封信",
        description = "许愿池管理员说：手气要借一点出去，才会回来。",
        noticeContent = "亲爱的店长：\n\n听说街角那间空了很久的铺子亮灯了，大家都很高兴。\n附上一点开业的心意。\n\n小镇商会",
        timestamp = $"{KVX.Rule.Time.current - (number * number * number * 900)}",
        rewards = number % 2 == 1 ? [.. "5,9,500|5,1,20|3,1,3".Split('|').Select(Dialog3D.BigRewardOutput.Parse)] : [],
        deleteTimestamp = $"{KVX.Rule.Time.current + 86400}",
        isUsed = number > 2,
    })];
}
