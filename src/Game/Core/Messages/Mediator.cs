/// <summary>Connects a form with commands and messages. The facade tells it only the messages that it lists.</summary>
public class Mediator : Notifier, IMediator
{
    public static readonly string NAME = "Mediator";

    /// <summary>Without a name, the mediator goes by its type and a serial of its own.</summary>
    public Mediator(string? mediatorName = null, object? viewComponent = null, string? viewDefineName = null)
    {
        if (string.IsNullOrEmpty(mediatorName))
        {
            MediatorName = GetType().FullName!;
            SerializationID = MediatorKey.NextSerial();
        }
        else
        {
            MediatorName = mediatorName;
        }

        ViewComponent = viewComponent;
        ViewDefineName = viewDefineName;
    }

    public string MediatorName { get; }
    public string? SerializationID { get; }
    public object? ViewComponent { get; set; }
    public string? ViewDefineName { get; set; }

    public virtual IList<string> ListNotificationInterests() => [];

    public virtual void HandleNotification(INotification notification)
    {
    }

    public virtual Dictionary<string, Action<INotification>> ListNotification() => [];

    public virtual Dictionary<string, Type> ListCommand() => [];

    public virtual void OnRegister()
    {
    }

    public virtual void OnRegister(object data)
    {
    }

    public virtual void OnRemove()
    {
    }
}
