/*
 * Keeps commands by region and name and runs them when a message of that name arrives. Registering
 * a new name also gives the view an observer, whose method is ExecuteCommand; that looks through
 * the regions and runs what it finds. Commands of the whole game stand in the default region and
 * those of a mediator in the mediator's own, so that they can be removed together. There is one
 * controller per world, which its constructor stores.
 */
using System.Collections.Concurrent;
using Engine;

public interface IController
{
    void RegisterCommand(string commandName, Func<ICommand> factory);
    void RegisterCommand<T>(string commandName) where T : ICommand, new();
    void RegisterCommand<T>(string commandName, IMediator mediator) where T : ICommand, new();
    void RegisterCommand(string commandName, Type type, IMediator mediator);
    void ExecuteCommand(INotification notification);
    void RemoveCommand(string commandName);
    void RemoveRegionCommand(string regionName);
    bool HasCommand(string commandName);
}

/// <summary>The registry of commands.</summary>
public class Controller : IController
{
    private static readonly PerWorld<Controller?> instance = new(() => null);
    private readonly RegionMap<ConcurrentDictionary<string, Func<ICommand>>> commandMap = new();
    private View view = null!;

    public Controller()
    {
        if (instance.Value != null)
            throw new InvalidOperationException("Controller Singleton already constructed!");

        // Stored before InitializeController runs, so that code called from there finds this
        // controller and doesn't build a second.
        instance.Value = this;
        ClassFullName = GetType().FullName!;
        // The default region must exist from the start, as RemoveCommand and HasCommand use it
        // without a null check.
        commandMap.FindOrAdd(ClassFullName);
        InitializeController();
    }

    /// <summary>The full name of this class, which is also the key of the default region.</summary>
    public string ClassFullName { get; }

    /// <summary>
    /// The factory's result isn't stored here, because the constructor does that.
    /// </summary>
    public static Controller GetInstance(Func<Controller> factory) => instance.Value ?? factory();

    protected virtual void InitializeController() => view = View.GetInstance(() => new View());

    /// <summary>Registers a command that is made anew for every message.</summary>
    public virtual void RegisterCommand(string commandName, Func<ICommand> factory) =>
        _RegisterCommand(ClassFullName, commandName, factory);

    public virtual void RegisterCommand<T>(string commandName) where T : ICommand, new() =>
        RegisterCommand(commandName, static () => new T());

    /// <summary>Registers one command object, made now, that serves until the mediator goes.</summary>
    public virtual void RegisterCommand<T>(string commandName, IMediator mediator) where T : ICommand, new() =>
        _KVXRegisterCommand(commandName, new T(), mediator);

    /// <summary>
    /// The type must implement ICommand and have a public constructor without parameters, or this
    /// throws.
    /// </summary>
    public virtual void RegisterCommand(string commandName, Type type, IMediator mediator) =>
        _KVXRegisterCommand(commandName, (ICommand)Activator.CreateInstance(type)!, mediator);

    /// <summary>
    /// The factory hands out the same object each time, so its fields keep their values from one
    /// message to the next.
    /// </summary>
    public virtual void _KVXRegisterCommand(string commandName, ICommand command, IMediator mediator) =>
        _RegisterCommand(MediatorKey.RegionOf(mediator), commandName, () => command);

    public virtual void ExecuteCommand(INotification notification)
    {
        // The array is replaced and never changed, so a command may add or remove regions during
        // the walk. A name that stands in several regions runs in each.
        foreach (var region in commandMap.All)
        {
            if (region.Items.TryGetValue(notification.Name, out var factory))
                factory().Execute(notification);
        }
    }

    /// <summary>Removes a command of the default region.</summary>
    public virtual void RemoveCommand(string commandName)
    {
        if (commandMap.Find(ClassFullName)!.TryRemove(commandName, out _))
            view.RemoveLogicObserver(ClassFullName, commandName, this);
    }

    /// <summary>Removes the regions of all mediators of a type.</summary>
    public virtual void RemoveRegionCommand(string regionName)
    {
        foreach (var region in commandMap.All)
        {
            if (MediatorKey.Matches(region.Key, regionName))
                _RemoveRegionCommand(region.Key, region.Items);
        }
    }

    public virtual bool HasCommand(string commandName) => commandMap.Find(ClassFullName)!.ContainsKey(commandName);

    private void _RegisterCommand(string regionName, string commandName, Func<ICommand> factory)
    {
        var commands = commandMap.FindOrAdd(regionName);
        // A name that the region already has keeps its observer, and just the factory is replaced.
        if (!commands.ContainsKey(commandName))
            view.RegisterLogicObserver(regionName, commandName, new Observer(ExecuteCommand, this));

        commands[commandName] = factory;
    }

    private void _RemoveRegionCommand(string regionName, ConcurrentDictionary<string, Func<ICommand>> commands)
    {
        // Observers go first, found by this controller as their context, because clearing the
        // dictionary loses the names.
        foreach (var (commandName, _) in commands)
            view.RemoveLogicObserver(regionName, commandName, this);

        // An ExecuteCommand under way may still hold the old array, and the emptied dictionary
        // keeps it from running these commands.
        commands.Clear();
        commandMap.Remove(regionName);
    }
}
