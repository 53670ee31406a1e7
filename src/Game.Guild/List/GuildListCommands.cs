using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>Fetches the recommended guilds.</summary>
public sealed class GuildInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(GuildInitCommand), DebugLevel.Info, GetType());
        Facade.InstanceProxy<GuildProxy>().GetRecommendGuildList(guilds => SendNotification(Define.Notify.Guild_Init, guilds));
    }
}

/// <summary>Looks for guilds by the name in the body.</summary>
public sealed class SerchGuildCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(SerchGuildCommand), DebugLevel.Info, GetType());
        if (notification.Body is not string { Length: > 0 } name) return;
        Facade.InstanceProxy<GuildProxy>().SerchGuild(name, guilds => SendNotification(Define.Notify.Guild_Init, guilds));
    }
}

/// <summary>Joins the guild whose <see cref="Guildinfo"/> is the body, or shows why the player can't.</summary>
public sealed class JoinGuildCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(JoinGuildCommand), DebugLevel.Info, GetType());
        if (notification.Body is not Guildinfo guild) return;
        Engine.Log.Info("gid:" + guild.gid);
        var guilds = Facade.InstanceProxy<GuildProxy>();
        int limit = Cell.Number(guild.linmitLv);
        if (guilds.shopLevel < limit) GuildProxy.ShowMessage($"该公会要求店铺{limit}级,您的等级不够，看看其他公会吧！");
        else if (Cell.Number(guild.curNum) < Cell.Number(guild.maxNum)) guilds.JoinGuild(guild.gid);
        else GuildProxy.ShowMessage("您要加入的公会已经满员，请选择其它公会");
    }
}
