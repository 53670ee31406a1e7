using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>A guild's members in the order of what they have gathered.</summary>
public sealed class GuildActivePlayerAdapter : Adapter<GuildActiveRankPlyerData>
{
    private const int PlainRank = 4;
    private const int LongestScore = 12;

    /// <summary>What a member's row has in the list and below it.</summary>
    /// <param name="rank">From 0 on.</param>
    public static void Fill(ViewHolder row, GuildActiveRankPlyerData member, int rank)
    {
        row.score.Text = ServerTexts.OneLine(member.counts, LongestScore);
        row.actType.Picture = MatchTheme.IconOf(Cell.Number(member.types));
        bool isVip = member.vip == "1";
        row.vip.ActiveSelf = row.vip1.ActiveSelf = row.headVipBg.ActiveSelf = isVip;
        row.headbg.ActiveSelf = member.vip == "0";
        row.nick.Text = row.vipNick.Text = GuildPeople.NameOf(member.names);
        row.nick.Object.Parent!.ActiveSelf = !isVip;
        row.vipNick.Object.Parent!.ActiveSelf = isVip;
        row.rankBg.Picture = ProConst.LoadRankNumIcon(Math.Min(rank + 1, PlainRank));
        row.rankTxt.Text = $"{rank + 1}";
        row.head.Picture = Rule.LoadPlayerHead(member.headid);
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var member = dataList![position];
        var row = new ViewHolder(itemView.Need("content"));
        Fill(row, member, position);
        row.bg1.ActiveSelf = position % 2 == 0;
        row.bg2.ActiveSelf = position % 2 == 1;

        string name = GuildPeople.NameOf(member.names);
        SelfFunction.AddClickListener(row.btnMore, () => SendInstanceCommand<OpenRankPlayerCmd>(Define.Notify.OpenRankPlayer,
            new RankPlayerSimpleRes { uid = member.uid, names = name, headid = member.headid, vip = member.vip }));
        return itemView;
    }

    /// <summary>Looked up when asked for, as the player's own row has no stripes and no button.</summary>
    public sealed class ViewHolder(SceneObject row)
    {
        public Image rankBg => row.Need<Image>("rankNum");
        public Text rankTxt => row.Need<Text>("rankNum/ranktxt");
        public Text score => row.Need<Text>("score/Text");
        public SceneObject bg1 => row.Need("bg");
        public SceneObject bg2 => row.Need("bg1");
        public SceneObject headbg => row.Need("headPanel/imgbg");
        public SceneObject headVipBg => row.Need("headPanel/imgvipbg");
        public SceneObject vip => row.Need("headPanel/vip");
        public SceneObject vip1 => row.Need("headPanel/vip1");
        public Text nick => row.Need<Text>("nick/nomal/name");
        public Text vipNick => row.Need<Text>("nick/vip/vipname");
        public Image actType => row.Need<Image>("score/Image");
        public Image head => row.Need<Image>("headPanel/Viewport/img");
        public Button btnMore => row.Need<Button>("BtnMore");
    }
}
