using System.Globalization;
using Engine;
using Gloabal;
using KVX.Rule;
using KVX;
using QVFW;
using SkiaSharp;

namespace Dialog3D;

/// <summary>The members of a guild, in the server's order.</summary>
public sealed class GuildDetailScrollAdapter : Adapter<GuildDetailPeoples>
{
    private const string Online = "在线";
    private const int PlainPlace = 4;
    private const int LongestScore = 12;
    private const int Hour = 3600, Day = 24 * Hour, Month = 30 * Day, Year = 365 * Day;

    private static readonly SKColor online = new(29, 184, 76);
    private static readonly SKColor offline = new(240, 160, 82);

    public static string LastLogonStr(string time)
    {
        if (!DateTime.TryParse(time, CultureInfo.InvariantCulture, out var login)) return "许久未见";
        return (Time.current - TimeUtil.ConvertDateTimeToSeconds(login)) switch
        {
            < 3 * Hour => Online,
            < Day and var ago => $"{ago / Hour}小时前",
            < Month and var ago => $"{ago / Day}天前",
            < Year and var ago => $"{ago / Month}个月前",
            var ago => $"{ago / Year}年前",
        };
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var (member, content) = (dataList![position], itemView.Need("content"));
        ShowPlayer(content, member);
        content.Need<Image>("rankNum").Picture = ProConst.LoadRankNumIcon(Math.Min(position + 1, PlainPlace));
        content.Need<Text>("rankNum/ranktxt").Text = $"{position + 1}";
        foreach (var (place, rank) in new[] { ("type1", "2"), ("type2", "1"), ("type3", "0") })
        {
            content.Need(place).ActiveSelf = member.zhiwei == rank;
            content.Need<Text>(place + "/text").Text = GuildRank.NameOf(member.zhiwei);
        }
        content.Need<Text>("member/Text").Text = ServerTexts.OneLine(member.storeing, LongestScore);
        content.Need<Text>("member/Image/Text").Text = ServerTexts.OneLine(member.halltime, LongestScore);
        SelfFunction.AddClickListener(content.Need<Button>("clickArea"), () =>
        {
            Engine.Log.Info("选择了：" + member.gid);
            SendInstanceCommand<OpenGuildPlayerCommand>("0", member);
        }, SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }

    private static void ShowPlayer(SceneObject content, GuildDetailPeoples member)
    {
        bool isVip = member.bfen4 == "1";
        string state = LastLogonStr(member.l_time);
        content.Need<Text>("nick/nomal/name").Text = content.Need<Text>("nick/vip/vipname").Text = GuildPeople.NameOf(member.names);
        foreach (string label in new[] { "nomal/state", "vip/state" })
        {
            var text = content.Need<Text>("nick/" + label);
            (text.Text, text.Tint) = (state, state == Online ? online : offline);
        }
        (content.Need("nick/nomal").ActiveSelf, content.Need("nick/vip").ActiveSelf) = (!isVip, isVip);
        var head = content.Need("headPanel");
        head.Need<Image>("Viewport/img").Picture = GuildPeople.LoadHead(member.headid);
        head.Need("imgbg").ActiveSelf = !isVip;
        head.Need("vip").ActiveSelf = head.Need("vip1").ActiveSelf = head.Need("imgvipbg").ActiveSelf = isVip;
    }
}
