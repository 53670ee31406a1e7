/// <summary>Drives a screen: receives notifications and shows on its view what they bring.</summary>
public interface IMediator
{
    string MediatorName { get; }

    /// <summary>Distinguishes mediators of one type; null for a mediator with a name of its own.</summary>
    string? SerializationID { get; }
    object? ViewComponent { get; set; }

    /// <summary>The name by which the view was opened.</summary>
    string? ViewDefineName { get; set; }

    /// <summary>Names of the notifications for which <see cref="HandleNotification"/> is called.</summary>
    IList<string> ListNotificationInterests();
    void HandleNotification(INotification notification);

    /// <summary>Notifications that have a handler of their own.</summary>
    Dictionary<string, Action<INotification>> ListNotification();

    /// <summary>Command types that live as long as this mediator, by command name.</summary>
    Dictionary<string, Type> ListCommand();
    void OnRegister();

    /// <summary>Called in place of the other one when the view was opened with data.</summary>
    void OnRegister(object data);
    void OnRemove();
}
