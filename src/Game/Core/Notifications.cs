/// <summary>The kind of message that mediators receive.</summary>
public sealed class UINotification(string name, object? body = null, string? type = null) : INotification
{
    public string Name { get; } = name;
    public object? Body { get; set; } = body;
    public string? Type { get; set; } = type;

    public override string ToString() => $"UINotification Name: {Name}\nBody:{Body ?? "null"}";
}

/// <summary>The kind of message that commands receive.</summary>
public sealed class LogicCommand(string name, object? body = null, string? type = null) : INotification
{
    public string Name { get; } = name;
    public object? Body { get; set; } = body;
    public string? Type { get; set; } = type;

    /// <summary>
    /// A null body prints as the word null; Type is left out of the text.
    /// </summary>
    public override string ToString() => $"LogicCommand Name: {Name}\nBody:{Body ?? "null"}";
}

public class Observer(Action<INotification> notifyMethod, object notifyContext) : IObserver
{
    /// <summary>
    /// Both properties can be set after construction, and the two methods below read them at call
    /// time, so a change takes effect at the next call.
    /// </summary>
    public Action<INotification> NotifyMethod { get; set; } = notifyMethod;
    public object NotifyContext { get; set; } = notifyContext;

    public virtual void NotifyObserver(INotification notification) => NotifyMethod(notification);

    /// <summary>
    /// Compares by Equals with the context, not the handler. View passes the mediator as context
    /// for each handler, so one mediator matches all its observers.
    /// </summary>
    public virtual bool CompareNotifyContext(object obj) => NotifyContext.Equals(obj);
}
