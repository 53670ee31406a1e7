/// <summary>What commands, proxies and mediators see of the <see cref="Facade"/>.</summary>
public interface IFacade : INotifier
{
    void RegisterProxy(IProxy proxy);
    void RegisterProxy<T>() where T : IProxy, new();
    /// <summary>
    /// The proxy lives as long as the mediator's region.
    /// </summary>
    void RegisterProxy<T>(IMediator mediator) where T : IProxy, new();
    IProxy? RetrieveProxy(string proxyName);
    /// <summary>
    /// Null if no mediator's region holds one; proxies of the default region aren't searched.
    /// </summary>
    T? RetrieveProxy<T>() where T : class, IProxy;
    T InstanceProxy<T>() where T : class, IProxy, new();
    /// <summary>
    /// Calls the proxy's OnRemove before returning it, or returns null if the default region has
    /// none.
    /// </summary>
    IProxy? RemoveProxy(string proxyName);
    IProxy? RemoveProxy<T>() where T : IProxy;
    bool HasProxy(string proxyName);
    void RegisterCommand(string commandName, Func<ICommand> command);
    void RegisterCommand<T>(string commandName) where T : ICommand, new();
    void RegisterCommand<T>(string commandName, IMediator mediator) where T : ICommand, new();
    /// <summary>
    /// Makes the command object at once, and that one object serves each message.
    /// </summary>
    void RegisterCommand(string commandName, Type type, IMediator mediator);
    void RemoveCommand(string commandName);
    /// <summary>
    /// False for a command that was registered with a mediator.
    /// </summary>
    bool HasCommand(string commandName);
    void RegisterMediator(IMediator mediator);
    T RegisterMediator<T>(object? pView, object? pData = null, string? pUIDefineName = null) where T : IMediator, new();
    IMediator? RetrieveMediator(string mediatorName);
    T? RetrieveMediator<T>() where T : class, IMediator;
    /// <summary>
    /// To remove its commands and proxies too, use the overload with a type parameter.
    /// </summary>
    IMediator? RemoveMediator(string mediatorName);
    void RemoveMediator<T>() where T : IMediator;
    bool HasMediator(string mediatorName);
}
