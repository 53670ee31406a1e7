/// <summary>Base of everything that takes part in the message-driven core.</summary>
public class Notifier : INotifier
{
    /// <summary>
    /// Looked up at each use and not kept, so it is the facade of the world that is current then.
    /// The first use in a world builds it. The prefix makes clear that the class is meant and not
    /// this property.
    /// </summary>
    protected Facade Facade => global::Facade.GetInstance();

    public virtual void SendNotification(string notificationName, object? body = null, string? type = null) =>
        Facade.SendNotification(notificationName, body, type);

    public virtual void SendCommand(string commandName, object? body = null, string? type = null) =>
        Facade.SendCommand(commandName, body, type);

    public virtual void SendInstanceCommand<T>() where T : ICommand, new() => Facade.SendInstanceCommand<T>();

    public virtual void SendInstanceCommand<T>(string? type) where T : ICommand, new() => Facade.SendInstanceCommand<T>(type);

    /// <summary>
    /// The body comes last here, in the same order as in the facade.
    /// </summary>
    public virtual void SendInstanceCommand<T>(string? type, object? body) where T : ICommand, new() =>
        Facade.SendInstanceCommand<T>(type, body);

    public virtual void SendDisposableCommand<T>(object? body = null, string? type = null) where T : ICommand, new() =>
        Facade.SendDisposableCommand<T>(body, type);
}
