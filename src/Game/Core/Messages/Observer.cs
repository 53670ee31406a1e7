/// <summary>
/// Pairs a handler with the object it belongs to, by which the observer is later found for removal.
/// </summary>
public class Observer(Action<INotification> notifyMethod, object notifyContext) : IObserver
{
    public Action<INotification> NotifyMethod { get; set; } = notifyMethod;
    public object NotifyContext { get; set; } = notifyContext;

    public virtual void NotifyObserver(INotification notification) => NotifyMethod(notification);

    public virtual bool CompareNotifyContext(object obj) => NotifyContext.Equals(obj);
}
