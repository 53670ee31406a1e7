using QVFW;

namespace Dialog3D;

/// <summary>Loads the guild whose number is the body.</summary>
public sealed class GuildDetailCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (notification.Body is not { } guild)
            return;

        QVFW.Log.ShowDebugLog(nameof(GuildDetailCommand), DebugLevel.Info, GetType());
        Facade.InstanceProxy<GuildProxy>().GetGuildDetail(
            $"{guild}", detail => SendNotification(Define.Notify.Guild_DetailInit, detail), needwait: true);
    }
}
