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
        join.Interactive = guild.applytype == 0;
        join.Object.Need("enable").ActiveSelf = guild.applytype == 0;
        join.Object.Need("unenable").ActiveSelf = guild.applytype != 0;
        return itemView;
    }

    public sealed class ViewHolder(SceneObject item)
    {
        public readonly Image guileIcon = item.Need<Image>("content/icon");
        public readonly Text guileName = item.Need<Text>("content/name");
        public readonly Text countText = item.Need<Text>("content/member/Image/Text");
    }
}
