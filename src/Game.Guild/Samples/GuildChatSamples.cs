using Dialog3D;

namespace Gallery;

/// <summary>The guild's chat and what its members have gathered.</summary>
public static class GuildChatSamples
{
    private static readonly GuildChatSimpleMsg[] kinds =
    [
        Of("1001", "林小满", GuildMessageKind.Text, "公会的各位，今天都帮别人加过体力了吗？"),
        Of("7", "团子店长", GuildMessageKind.Text, "加了，手滑还多点了一下。<color=red>这里没有红字</color>，但是有很长很长的一段话，长到要换好几行才说得完，说完还想再喝一口茶。"),
        Of("1002", "老周不加糖", GuildMessageKind.PowerHelp, "", message => message.helpint = "2"),
        Of("1005", "沈一勺", GuildMessageKind.Picture, "design/3/3/1005.jpg;草莓熟了"),
        Of("1022", "饼叔", GuildMessageKind.RedPacket, "5,1,10", message =>
        {
            message.vip = "1";
            message.viptype = "2";
        }),
        Of("1007", "陶小陶", GuildMessageKind.RedPacket, "5,1,10", message =>
        {
            message.vip = "1";
            message.helpuid = "7,";
        }),
        Of("", "", GuildMessageKind.Notice, "团子店长 领取了 <color=#fbbd20>饼叔</color> 的礼物,获得了 <color=#fbbd20>喵星石x10</color>"),
        Of("1009", "小饭粒", GuildMessageKind.Application, ""),
        Of("7", "团子店长", GuildMessageKind.PowerHelp, "", message =>
        {
            message.helpint = "6";
            message.helppeople = "林小满,老周不加糖,饼叔,陶小陶,沈一勺,顾三更,";
        }),
        Of("7", "团子店长", GuildMessageKind.PowerHelp, "", message => message.helpint = "4"),
        Of("7", "团子店长", GuildMessageKind.Picture, "design/8/2/1012.jpg;夕阳很好看"),
        Of("7", "团子店长", GuildMessageKind.RedPacket, "5,1,10", message =>
        {
            message.vip = "1";
            message.viptype = "1";
        }),
    ];

    /// <summary>The chat after so many messages of all kinds, from one of them on.</summary>
    /// <param name="hasMatch">With the banner of the guild match.</param>
    public static void Chat(int first, int count, bool hasMatch)
    {
        Samples.MakePlayer(20);
        ChatSamples.SignIn();
        var guild = Facade.GetInstance().InstanceProxy<GuildProxy>();
        guild.guildID = "3";
        long now = KVX.Rule.Time.current;
        for (int i = 0; i < count; i++)
        {
            var message = kinds[(first + i) % kinds.Length].Clone();
            message.times = now - ((count - i) * 50);
            message.viptype = kinds[(first + i) % kinds.Length].viptype;
            guild.AddMsgToList(message);
        }

        Samples.EndPreparing();
        TownSamples.OpenWithTown(Define.UIName.GuildChatRoom);
        KVX.VantorFunction.WaitThread(.2f, () =>
        {
            guild.Guild_Data.guildDetailData = new() { names = "甜品研究所", headid = "12" };
            foreach (string news in new[] { Define.Notify.Guild_ChatInitTop, Define.Notify.Guild_ChatAdd })
            {
                Facade.GetInstance().SendNotification(news, guild.Guild_Data);
            }

            if (!hasMatch)
                return;

            Facade.GetInstance().SendNotification(Define.Notify.Guild_ActiveCheck);
            Facade.GetInstance().SendNotification(Define.Notify.Guild_ActiveJoinNum, 6);
        });
    }

    /// <param name="ownPlace">From 1 on; 0 for a guild of others.</param>
    public static void Devote(int members, int ownPlace)
    {
        Samples.MakePlayer(20);
        ChatSamples.SignIn();
        var rows = Enumerable.Range(1, members).Select(place => new GuildActiveRankPlyerData
        {
            uid = place == ownPlace ? "7" : $"{1000 + place}",
            names = Common.Radozu64Encode(kinds[place % 6].names)!,
            headid = $"1,{place}",
            counts = $"{900 - (place * 61)}",
            types = "3",
            vip = place % 3 == 0 ? "1" : "0",
        }).ToList();
        Samples.EndPreparing();
        Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildDevoteUIForm, rows);
    }

    private static GuildChatSimpleMsg Of(string uid, string name, string kind, string text, Action<GuildChatSimpleMsg>? more = null)
    {
        var message = new GuildChatSimpleMsg
        {
            uid = uid,
            names = name,
            headid = $"1,{(name.Length * 3) + 1}",
            tipstype = kind,
            contents = text,
            gid = "3"
        };
        more?.Invoke(message);
        return message;
    }
}
