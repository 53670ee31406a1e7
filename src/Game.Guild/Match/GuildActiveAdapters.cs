using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>The guilds in the order of what they have gathered.</summary>
public sealed class GuildActiveAdapter : Adapter<GuildActiveRankResData>
{
    private const int PlainRank = 4;
    private const int BestRanks = 10;
    private const int LongestName = 12;
    private const float TipBeside = -400;

    /// <summary>What a guild's row has in the list and below it.</summary>
    /// <param name="rank">From 0 on.</param>
    public static void Fill(SceneObject row, GuildActiveRankResData guild, int rank)
    {
        row.Need<Image>("rank/rbg").Picture = ProConst.LoadRankNumIcon(Math.Min(rank + 1, PlainRank));
        row.Need<Text>("rank/ranktxt").Text = $"{rank + 1}";
        row.Need<Image>("gidicon").Picture = Rule.LoadGuildIconSprite(guild.gheadid);
        row.Need<Text>("Nicks/nick").Text = ServerTexts.OneLine(guild.gnames, LongestName);
        row.Need<Text>("Scores/Text").Text = ServerTexts.OneLine(guild.counts, LongestName);
        MatchTheme.ShowOnly(row.Need("Scores"), "Image", Cell.Number(guild.types));
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var guild = dataList![position];
        Fill(itemView, guild, position);
        (itemView.Need("Image1").ActiveSelf, itemView.Need("Image2").ActiveSelf) = (position % 2 == 0, position % 2 == 1);
        SelfFunction.AddClickListener(itemView.Need<Button>("clickArea"),
            () => SendCommand(Define.Notify.Guild_ActiveRankPlayer, $"{guild.gid},{guild.team}"), SoundAudio3DEnum.Dialog_Open);
        var award = itemView.Need<Button>("BtnAwd");
        award.Object.ActiveSelf = position < BestRanks;
        MatchTheme.ShowOnly(award.Object, "Image", Math.Min(position + 1, PlainRank), PlainRank);
        SelfFunction.AddClickListener(award, () => ShowAward(award.Object, position), SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }

    private void ShowAward(SceneObject button, int rank)
    {
        var rewards = MatchTheme.RewardsOf(Facade.InstanceProxy<GuildMatchProxy>(), rank);
        if (rewards.Count > 0) ShowRewardTool.ShowTip(context!.Object, new RewardViewData { list = rewards }, button, TipBeside);
    }
}

/// <summary>A guild's members in the order of what they have gathered.</summary>
public sealed class GuildActivePlayerAdapter : Adapter<GuildActiveRankPlyerData>
{
    private const int PlainRank = 4;
    private const int LongestName = 12;

    /// <summary>What a member's row has in the list and below it.</summary>
    /// <param name="rank">From 0 on.</param>
    public static void Fill(SceneObject row, GuildActiveRankPlyerData member, int rank)
    {
        row.Need<Text>("score/Text").Text = ServerTexts.OneLine(member.counts, LongestName);
        row.Need<Image>("score/Image").Picture = MatchTheme.IconOf(Cell.Number(member.types));
        bool isVip = member.vip == "1";
        row.Need("headPanel/vip").ActiveSelf = row.Need("headPanel/vip1").ActiveSelf = row.Need("headPanel/imgvipbg").ActiveSelf = isVip;
        row.Need("headPanel/imgbg").ActiveSelf = member.vip == "0";
        row.Need<Text>("nick/nomal/name").Text = row.Need<Text>("nick/vip/vipname").Text = NameOf(member);
        (row.Need("nick/nomal").ActiveSelf, row.Need("nick/vip").ActiveSelf) = (!isVip, isVip);
        row.Need<Image>("rankNum").Picture = ProConst.LoadRankNumIcon(Math.Min(rank + 1, PlainRank));
        row.Need<Text>("rankNum/ranktxt").Text = $"{rank + 1}";
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var (member, row) = (dataList![position], itemView.Need("content"));
        Fill(row, member, position);
        (row.Need("bg").ActiveSelf, row.Need("bg1").ActiveSelf) = (position % 2 == 0, position % 2 == 1);
        row.Need<Image>("headPanel/Viewport/img").Picture =
            member.headid.Contains(',') ? Rule.LoadHeadSpriteById(member.headid) : ProConst.LoadCommonHeadIcon(member.headid);
        SelfFunction.AddClickListener(row.Need<Button>("BtnMore"), () => SendInstanceCommand<OpenRankPlayerCmd>(Define.Notify.OpenRankPlayer,
            new RankPlayerSimpleRes { uid = member.uid, names = NameOf(member), headid = member.headid, vip = member.vip }));
        return itemView;
    }

    private static string NameOf(GuildActiveRankPlyerData member) =>
        ServerTexts.OneLine(Common.Radozu64Decode(member.names) ?? member.names, LongestName);
}
