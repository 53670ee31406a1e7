/// <summary>A named message on its way to its receivers, who may change its body and type for those after them.</summary>
public interface INotification
{
    string Name { get; }
    object? Body { get; set; }

    /// <summary>Which of its meanings a message has, or what it is about, such as the name of a dialog. Often null.</summary>
    string? Type { get; set; }
    string ToString();
}

/// <summary>Sends messages: notifications to mediators, commands to the game's logic.</summary>
public interface INotifier
{
    void SendNotification(string notificationName, object? body = null, string? type = null);
    void SendCommand(string commandName, object? body = null, string? type = null);

    /// <summary>Runs <typeparamref name="T"/> under its type name, registering it at the first send.</summary>
    void SendInstanceCommand<T>() where T : ICommand, new();
    void SendInstanceCommand<T>(string? type) where T : ICommand, new();

    /// <summary>Here the type comes before the body. In the other methods it comes after it.</summary>
    void SendInstanceCommand<T>(string? type, object? body) where T : ICommand, new();

    /// <summary>Runs a new <typeparamref name="T"/> once, unseen by any registered command.</summary>
    void SendDisposableCommand<T>(object? body = null, string? type = null) where T : ICommand, new();
}

public interface IObserver
{
    Action<INotification> NotifyMethod { set; }
    object NotifyContext { set; }
    void NotifyObserver(INotification notification);
    bool CompareNotifyContext(object obj);
}

public interface ICommand
{
    void Execute(INotification notification);
}

/// <summary>Holds a piece of the game's data.</summary>
public interface IProxy
{
    string ClassFullName { get; }
    string ProxyName { get; }
    object? Data { get; set; }
    void OnRegister();
    void OnRemove();
}
