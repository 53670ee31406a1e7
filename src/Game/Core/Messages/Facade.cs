/*
 * Passes calls on to three registries: the model for proxies, the controller for commands and the
 * view for mediators and observers. There is one facade per world, made at the first GetInstance,
 * and its constructor fetches or builds the three. Notifications and commands both leave through
 * the view, but by separate calls and in different message classes. What a mediator registers is
 * kept in a region named after its type and serial, which is how RemoveMediator finds the commands
 * and proxies to remove with it.
 */
using Engine;

/// <summary>The one door to the game's commands, proxies and mediators, and the sender of its messages.</summary>
public class Facade : IFacade
{
    private static readonly PerWorld<Facade?> instance = new(() => null);
    private Controller controller = null!;
    private Model model = null!;
    private View view = null!;

    public Facade()
    {
        if (instance.Value != null)
            throw new InvalidOperationException("Facade Singleton already constructed!");

        // Stored before the registries are set up, so that a GetInstance call made meanwhile
        // returns this object and doesn't start another facade.
        instance.Value = this;
        InitializeFacade();
    }

    public static Facade GetInstance() => instance.Value ?? new Facade();

    /// <summary>
    /// The factory runs when this world has no facade yet; otherwise it is ignored and the existing
    /// one is returned.
    /// </summary>
    public static Facade GetInstance(Func<Facade> factory) => instance.Value ?? factory();

    protected virtual void InitializeFacade()
    {
        InitializeModel();
        // The controller fetches the view while it is being built, so the view may exist before
        // InitializeView asks for it.
        InitializeController();
        InitializeView();
    }

    protected virtual void InitializeModel() => model = Model.GetInstance(() => new Model());

    protected virtual void InitializeController() => controller = Controller.GetInstance(() => new Controller());

    protected virtual void InitializeView() => view = View.GetInstance(() => new View());

    public virtual void RegisterProxy(IProxy proxy) => model.RegisterProxy(proxy);

    public virtual void RegisterProxy<T>() where T : IProxy, new() => model.RegisterProxy(new T());

    /// <summary>
    /// The proxy goes into the mediator's region: RetrieveProxy by name doesn't find it, and it is
    /// removed along with the mediator.
    /// </summary>
    public virtual void RegisterProxy<T>(IMediator mediator) where T : IProxy, new() => model.RegisterProxy(new T(), mediator);

    public virtual IProxy? RetrieveProxy(string proxyName) => model.RetrieveProxy(proxyName);

    /// <summary>A proxy that belongs to a mediator; those of the whole game come from <see cref="InstanceProxy{T}"/>.</summary>
    public virtual T? RetrieveProxy<T>() where T : class, IProxy => model.RetrieveProxy<T>();

    /// <summary>The game's one proxy of a type, made when it is first asked for.</summary>
    public virtual T InstanceProxy<T>() where T : class, IProxy, new()
    {
        string name = typeof(T).FullName!;
        // HasProxy looks under the type's full name, which is the key even for a proxy that gave
        // itself another name.
        if (!HasProxy(name))
            RegisterProxy<T>();

        // The model turns a proxy's own name into its type's name and leaves other names as they
        // are, so the type name works here.
        return (T)RetrieveProxy(name)!;
    }

    public virtual IProxy? RemoveProxy(string proxyName) => model.RemoveProxy(proxyName);

    /// <summary>
    /// Takes the proxy from the default region, while RetrieveProxy with a type parameter searches
    /// the mediators' regions.
    /// </summary>
    public virtual IProxy? RemoveProxy<T>() where T : IProxy => model.RemoveProxy<T>();

    public virtual bool HasProxy(string proxyName) => model.HasProxy(proxyName);

    public virtual void RegisterCommand(string commandName, Func<ICommand> command) => controller.RegisterCommand(commandName, command);

    public virtual void RegisterCommand<T>(string commandName) where T : ICommand, new() => controller.RegisterCommand<T>(commandName);

    public virtual void RegisterCommand<T>(string commandName, IMediator mediator) where T : ICommand, new() =>
        controller.RegisterCommand<T>(commandName, mediator);

    public virtual void RegisterCommand(string commandName, Type type, IMediator mediator) =>
        controller.RegisterCommand(commandName, type, mediator);

    public virtual void RemoveCommand(string commandName) => controller.RemoveCommand(commandName);

    public virtual bool HasCommand(string commandName) => controller.HasCommand(commandName);

    public virtual void RegisterMediator(IMediator mediator) => view.RegisterMediator(mediator, null);

    public virtual T RegisterMediator<T>(object? pView, object? pData = null, string? pUIDefineName = null) where T : IMediator, new()
    {
        // The view and its name are set before registration, so that the mediator already has them
        // when it is registered.
        var mediator = new T { ViewComponent = pView };
        // With null, the name that the mediator's constructor set stays.
        if (pUIDefineName != null)
            mediator.ViewDefineName = pUIDefineName;

        view.RegisterMediator(mediator, pData);
        return mediator;
    }

    public virtual IMediator? RetrieveMediator(string mediatorName) => view.RetrieveMediator(mediatorName);

    public virtual T? RetrieveMediator<T>() where T : class, IMediator => view.RetrieveMediator<T>();

    /// <summary>Removes one mediator; its commands and proxies stay.</summary>
    public virtual IMediator? RemoveMediator(string mediatorName) => view.RemoveMediator(mediatorName);

    /// <summary>Removes a mediator with the commands and proxies that belong to it.</summary>
    public virtual void RemoveMediator(IMediator mediator)
    {
        // The keys differ for a mediator with a name of its own. One named "Shop" of type
        // "ShopMediator" has the key "Shop", but its region is "ShopMediator".
        view.RemoveMediator(MediatorKey.Of(mediator));
        controller.RemoveRegionCommand(MediatorKey.RegionOf(mediator));
        model.RemoveRegionProxy(MediatorKey.RegionOf(mediator));
    }

    /// <summary>Removes all mediators of a type, with the commands and proxies that belong to them.</summary>
    public virtual void RemoveMediator<T>() where T : IMediator
    {
        string name = typeof(T).FullName!;
        view.RemoveRelativeMediator(name);
        // The bare type name matches the region of that name and those with a 13-digit serial
        // after it.
        controller.RemoveRegionCommand(name);
        model.RemoveRegionProxy(name);
    }

    public virtual bool HasMediator(string mediatorName) => view.HasMediator(mediatorName);

    public virtual void SendNotification(string notificationName, object? body = null, string? type = null) =>
        view.NotifyUIObservers(new UINotification(notificationName, body, type));

    public virtual void SendCommand(string commandName, object? body = null, string? type = null) =>
        view.NotifyLogicObservers(new LogicCommand(commandName, body, type));

    public virtual void SendInstanceCommand<T>() where T : ICommand, new() => SendInstanceCommand<T>("", null);

    public virtual void SendInstanceCommand<T>(string? type) where T : ICommand, new() => SendInstanceCommand<T>(type, null);

    public virtual void SendInstanceCommand<T>(string? type, object? body) where T : ICommand, new()
    {
        string name = typeof(T).FullName!;
        // Looks in the default region alone, so a mediator's command of the same name doesn't stop
        // the registration. Later sends find the factory, which makes a new object for each.
        if (!HasCommand(name))
            RegisterCommand<T>(name);

        SendCommand(name, body, type);
    }

    /// <summary>
    /// Executes directly, past the controller and the view, so nothing is registered and the
    /// command has finished when this returns.
    /// </summary>
    public virtual void SendDisposableCommand<T>(object? body = null, string? type = null) where T : ICommand, new() =>
        new T().Execute(new LogicCommand(typeof(T).FullName!, body, type));
}
