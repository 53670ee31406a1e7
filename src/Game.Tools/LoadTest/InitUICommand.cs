using QVFW;

namespace ServerTestScene;

public sealed class InitUICommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
    }
}
