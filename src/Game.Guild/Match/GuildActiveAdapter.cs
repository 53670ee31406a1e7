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
    public static void Fill(ViewHolder row, GuildActiveRankResData guild, int rank)
    {
        row.rankBg.Picture = ProConst.LoadRankNumIcon(Math.Min(rank + 1, PlainRank));
        row.rankTxt.Text = $"{rank + 1}";
        row.guildIcon.Picture = Rule.LoadGuildIconSprite(guild.gheadid);
        row.guileName.Text = ServerTexts.OneLine(guild.gnames, LongestName);
        row.score.Text = ServerTexts.OneLine(guild.counts, LongestName);
        MatchTheme.ShowOnly(row.score.Object.Parent!, "Image", Cell.Number(guild.types));
    }

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var guild = dataList![position];
        var row = new ViewHolder(itemView);
        Fill(row, guild, position);
        row.bg1.ActiveSelf = position % 2 == 0;
        row.bg2.ActiveSelf = position % 2 == 1;
        SelfFunction.AddClickListener(itemView.Need<Button>("clickArea"),
            () => SendCommand(Define.Notify.Guild_ActiveRankPlayer, $"{guild.gid},{guild.team}"), SoundAudio3DEnum.Dialog_Open);

        var award = row.btnAwd.Object;
        award.ActiveSelf = position < BestRanks;
        MatchTheme.ShowOnly(award, "Image", Math.Min(position + 1, PlainRank), PlainRank);
        SelfFunction.AddClickListener(row.btnAwd, () => ShowAward(award, position), SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }

    private void ShowAward(SceneObject button, int rank)
    {
        var rewards = MatchTheme.RewardsOf(Facade.InstanceProxy<GuildMatchProxy>(), rank);
        if (rewards.Count > 0)
            ShowRewardTool.ShowTip(context!.Object, new RewardViewData { list = rewards }, button, TipBeside);
    }

    /// <summary>Looked up when asked for, as the own guild's row has no stripes and no award.</summary>
    public sealed class ViewHolder(SceneObject item)
    {
        public Image guildIcon => item.Need<Image>("gidicon");
        public Text guileName => item.Need<Text>("Nicks/nick");
        public Text score => item.Need<Text>("Scores/Text");
        public SceneObject bg1 => item.Need("Image1");
        public SceneObject bg2 => item.Need("Image2");
        public Image rankBg => item.Need<Image>("rank/rbg");
        public Text rankTxt => item.Need<Text>("rank/ranktxt");
        public Button btnAwd => item.Need<Button>("BtnAwd");
    }
}
