namespace QVFW;

/// <summary>A logged command that asks nothing of its notification but the body.</summary>
public abstract class BodyCommand : LoggedCommand
{
    protected sealed override void Run(INotification notification) => Run(notification.Body);

    protected abstract void Run(object? body);
}
