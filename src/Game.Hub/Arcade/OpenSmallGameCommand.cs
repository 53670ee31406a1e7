using QVFW;

namespace Dialog3D;

/// <summary>Opens today's ranking of the game whose id or scene name is the body.</summary>
public sealed class OpenSmallGameCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (notification.Body?.ToString() is { } game)
            SendInstanceCommand<ShowDialogCommand>(nameof(SmallGameRankList), game);
    }
}
