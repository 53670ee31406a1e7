namespace QVFW;

/// <summary>A command that logs its name before it runs.</summary>
public abstract class LoggedCommand : BaseCommand
{
    protected virtual string LogLine => GetType().Name;

    public sealed override void Execute(INotification notification)
    {
        Log.ShowDebugLog(LogLine, DebugLevel.Info, GetType());
        Run(notification);
    }

    protected abstract void Run(INotification notification);
}
