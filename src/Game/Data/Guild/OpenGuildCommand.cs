using QVFW;

namespace Dialog3D;

/// <summary>The way into the guild: its room for members, the list of guilds for all others.</summary>
public sealed class OpenGuildCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog(nameof(OpenGuildCommand), DebugLevel.Info, GetType());
        Facade.InstanceProxy<GuildProxy>().FindMyGuild(
            guild => SendInstanceCommand<ShowDialogCommand>(guild < 1 ? Define.UIName.GuildListUI : Define.UIName.GuildChatRoom), needwait: true);
    }
}
