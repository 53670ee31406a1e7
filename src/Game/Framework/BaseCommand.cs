namespace QVFW;

public class BaseCommand : SimpleCommand
{
    /// <summary>Whether the message is meant for commands and is no sub-action.</summary>
    [PublicAPI]
    protected bool CheckCommandType(INotification notification) => notification.Type is null or "" or "TypeControl";
}
