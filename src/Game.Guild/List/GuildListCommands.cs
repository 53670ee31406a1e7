using QVFW;

namespace Dialog3D;

/// <summary>Fetches the recommended guilds.</summary>
public sealed class GuildInitCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        Facade.InstanceProxy<GuildProxy>().GetRecommendGuildList(guilds => SendNotification(Define.Notify.Guild_Init, guilds));
    }
}

/// <summary>Looks for guilds by the name in the body.</summary>
public sealed class SerchGuildCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Body is not string { Length: > 0 } name)
            return;

        Facade.InstanceProxy<GuildProxy>().SerchGuild(name, guilds => SendNotification(Define.Notify.Guild_Init, guilds));
    }
}

/// <summary>Joins the guild whose <see cref="Guildinfo"/> is the body, or shows why the player can't.</summary>
public sealed class JoinGuildCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Body is not Guildinfo guild)
            return;

        Engine.Log.Info("gid:" + guild.gid);
        var guilds = Facade.InstanceProxy<GuildProxy>();
        int limit = Cell.Number(guild.linmitLv);
        if (guilds.shopLevel < limit)
            GuildProxy.ShowMessage($"该公会要求店铺{limit}级,您的等级不够，看看其他公会吧！");
        else if (Cell.Number(guild.curNum) < Cell.Number(guild.maxNum))
            guilds.JoinGuild(guild.gid);
        else
            GuildProxy.ShowMessage("您要加入的公会已经满员，请选择其它公会");
    }
}
