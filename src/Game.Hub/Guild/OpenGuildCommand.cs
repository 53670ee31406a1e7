using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>The way into the guild: its room for members, the list of guilds for all others.</summary>
public sealed class OpenGuildCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        Facade.InstanceProxy<GuildProxy>().FindMyGuild(guild =>
        {
            if (guild < 1)
                SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildListUI);
            else
                SendInstanceCommand<ChatLoginCommand>(ProConst.NotifyType.COMMAND_CHAT_LOGIN, ChatLoginCommand.GuildRoom);
        }, needwait: true);
    }
}
