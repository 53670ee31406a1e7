namespace QVFW;

public class BaseMediator(string? mediatorName = null, object? viewComponent = null) : Mediator(mediatorName, viewComponent, "")
{
    /// <summary>Whether the message is meant for mediators and is no sub-action.</summary>
    [PublicAPI]
    protected bool CheckNotificationType(INotification notification) => notification.Type is null or "" or "TypeUI";
}
