namespace QVFW;

/// <summary>Base of the records that proxies hold and save.</summary>
[Serializable]
public class BaseData;

public class BaseCommand : SimpleCommand
{
    /// <summary>Whether the message is meant for commands and is no sub-action.</summary>
    protected bool CheckCommandType(INotification notification) => notification.Type is null or "" or "TypeControl";
}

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

/// <summary>A logged command that asks nothing of its notification but the body.</summary>
public abstract class BodyCommand : LoggedCommand
{
    protected sealed override void Run(INotification notification) => Run(notification.Body);

    protected abstract void Run(object? body);
}

/// <summary>A logged command that opens and closes the forms of its scene.</summary>
public abstract class FormCommand : LoggedCommand
{
    protected static UIManager Forms => UIManager.GetInstance();
}

public class BaseMediator(string? mediatorName = null, object? viewComponent = null) : Mediator(mediatorName, viewComponent, "")
{
    /// <summary>Whether the message is meant for mediators and is no sub-action.</summary>
    protected bool CheckNotificationType(INotification notification) => notification.Type is null or "" or "TypeUI";
}

/// <summary>A mediator of one kind of view, whose commands live as long as it does.</summary>
public class BaseViewMediator<T> : BaseMediator where T : class
{
    public BaseViewMediator() => RegisterCommond();

    /// <summary>There from the registration on.</summary>
    public T view
    {
        get => (ViewComponent as T)!;
        set => ViewComponent = value;
    }

    private void RegisterCommond()
    {
        foreach (var (commandName, type) in ListCommand())
        {
            Facade.RegisterCommand(commandName, type, this);
        }
    }
}
