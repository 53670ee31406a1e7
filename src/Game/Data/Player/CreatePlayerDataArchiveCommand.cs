using QVFW;

namespace Gloabal;

/// <summary>Makes a rich player for trials. The body may be the record to take.</summary>
public class CreatePlayerDataArchiveCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        Engine.Log.Info(nameof(CreatePlayerDataArchiveCommand));
        Facade.InstanceProxy<PlayerDataArchiveProxy>()
            .UpdatePlayerDataArchive(notification.Body as PlayerDataArchive ?? new PlayerDataArchive { power = 2, shopLevel = 10 });
    }
}
