using System.Globalization;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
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
        if (!DateTime.TryParse(time, CultureInfo.InvariantCulture, out var login))
            return "许久未见";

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
        var member = dataList![position];
        var row = new ViewHolder(itemView);
        ShowPlayer(row, member);
        row.rankIcon.Picture = ProConst.LoadRankNumIcon(Math.Min(position + 1, PlainPlace));
        row.rank.Text = $"{position + 1}";
        row.type1.ActiveSelf = member.zhiwei == $"{GuildRank.President}";
        row.type2.ActiveSelf = member.zhiwei == $"{GuildRank.Manager}";
        row.type3.ActiveSelf = member.zhiwei == $"{GuildRank.Member}";
        row.office1.Text = row.office2.Text = row.office3.Text = GuildRank.NameOf(member.zhiwei);
        row.shopScore.Text = ServerTexts.OneLine(member.storeing, LongestScore);
        row.shopLv.Text = ServerTexts.OneLine(member.halltime, LongestScore);
        SelfFunction.AddClickListener(itemView.Need<Button>("content/clickArea"), () =>
        {
            Engine.Log.Info("选择了：" + member.gid);
            SendInstanceCommand<OpenGuildPlayerCommand>("0", member);
        }, SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }

    private static void ShowPlayer(ViewHolder row, GuildDetailPeoples member)
    {
        bool isVip = member.bfen4 == "1";
        Engine.Log.Info("ltime:" + member.l_time);
        string state = LastLogonStr(member.l_time);
        row.nick.Text = row.vipnick.Text = GuildPeople.NameOf(member.names);
        row.online.Text = row.viponline.Text = state;
        row.online.Tint = row.viponline.Tint = state == Online ? online : offline;
        row.nick.Object.Parent!.ActiveSelf = !isVip;
        row.vipnick.Object.Parent!.ActiveSelf = isVip;
        row.headicon.Picture = Rule.LoadPlayerHead(member.headid);
        row.imagebox.ActiveSelf = !isVip;
        row.vip.ActiveSelf = row.vip1.ActiveSelf = row.imagevipbox.ActiveSelf = isVip;
    }

    public sealed class ViewHolder(SceneObject item)
    {
        public readonly Image headicon = item.Need<Image>("content/headPanel/Viewport/img");
        public readonly Text nick = item.Need<Text>("content/nick/nomal/name");
        public readonly Text vipnick = item.Need<Text>("content/nick/vip/vipname");
        public readonly Text online = item.Need<Text>("content/nick/nomal/state");
        public readonly Text viponline = item.Need<Text>("content/nick/vip/state");
        public readonly SceneObject vip = item.Need("content/headPanel/vip");
        public readonly SceneObject vip1 = item.Need("content/headPanel/vip1");
        public readonly SceneObject imagebox = item.Need("content/headPanel/imgbg");
        public readonly SceneObject imagevipbox = item.Need("content/headPanel/imgvipbg");
        public readonly Text shopScore = item.Need<Text>("content/member/Text");
        public readonly Text shopLv = item.Need<Text>("content/member/Image/Text");
        public readonly SceneObject type1 = item.Need("content/type1"); // the sign of a president
        public readonly SceneObject type2 = item.Need("content/type2"); // of a manager
        public readonly SceneObject type3 = item.Need("content/type3"); // of any other member
        public readonly Text office1 = item.Need<Text>("content/type1/text");
        public readonly Text office2 = item.Need<Text>("content/type2/text");
        public readonly Text office3 = item.Need<Text>("content/type3/text");
        public readonly Image rankIcon = item.Need<Image>("content/rankNum");
        public readonly Text rank = item.Need<Text>("content/rankNum/ranktxt");
    }
}
