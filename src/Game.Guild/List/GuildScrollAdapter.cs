using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Guilds that can be looked at and joined.</summary>
public sealed class GuildScrollAdapter : Adapter<GuildListData>
{
    internal const int LongestName = 10;

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var guild = dataList![position];
        var content = itemView.Need("content");
        var row = new ViewHolder(itemView);
        row.guileIcon.Picture = Rule.LoadGuildIconSprite(guild.headid);
        row.guileName.Text = ServerTexts.OneLine(guild.names, LongestName);
        row.countText.Text = ServerTexts.OneLine($"{guild.numpstr}/{guild.nump}", LongestName);
        SelfFunction.AddClickListener(content.Need<Button>("clickArea"), () =>
        {
            Engine.Log.Info($"Click:{position},gid:{guild.id}");
            SendInstanceCommand<OpenGuildDetailCommand>(guild.id);
        }, SoundAudio3DEnum.Dialog_Open);

        var join = content.Need<Button>("Button");
        SelfFunction.AddClickListener(join, () =>
        {
            Engine.Log.Info($"Button position:{position}");
            SendCommand(Define.Notify.Guild_Join, new Guildinfo
            {
                gid = guild.id,
                curNum = guild.numpstr,
                maxNum = guild.nump,
                linmitLv = guild.lvg,
            });
        }, SoundAudio3DEnum.System_ClickSound);
        string? barrier = BarrierOf(guild);
        join.Interactive = guild.applytype == 0;
        join.Object.Need("enable").ActiveSelf = barrier == null;
        join.Object.Need("unenable").ActiveSelf = barrier != null;
        join.Object.Need<Text>("unenable/Text").Text = barrier ?? "";
        return itemView;
    }

    /// <summary>What keeps the player out, in a word; null for a guild that can be joined. A tap tells more.</summary>
    private static string? BarrierOf(GuildListData guild)
    {
        int level = Cell.Number(guild.lvg);
        return guild.applytype != 0 ? "已申请"
            : KVX.Rule.ShopUnlock.Level < level ? $"{level}级起"
            : Cell.Number(guild.numpstr) >= Cell.Number(guild.nump) ? "已满员"
            : null;
    }

    public sealed class ViewHolder(SceneObject item)
    {
        public readonly Image guileIcon = item.Need<Image>("content/icon");
        public readonly Text guileName = item.Need<Text>("content/name");
        public readonly Text countText = item.Need<Text>("content/member/Image/Text");
    }
}
