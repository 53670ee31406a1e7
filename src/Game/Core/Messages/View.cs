using System.Collections.Concurrent;
using Engine;

public interface IView
{
    void RegisterLogicObserver(string regionName, string notificationName, IObserver observer);
    void RemoveLogicObserver(string regionName, string notificationName, object notifyContext);
    void NotifyUIObservers(INotification notification);
    void NotifyLogicObservers(INotification notification);
    void RegisterMediator(IMediator mediator, object? pData);
    IMediator? RetrieveMediator(string mediatorName);
    T? RetrieveMediator<T>() where T : class, IMediator;
    IMediator? RemoveMediator(string mediatorName);
    void RemoveRelativeMediator(string mediatorName);
    bool HasMediator(string mediatorName);
}

/// <summary>
/// The registry of mediators and of everybody who listens. What a mediator registers for itself is in a region of its own, and all else
/// in the default one.
/// </summary>
public class View : IView
{
    private static readonly PerWorld<View?> instance = new(() => null);
    private readonly ConcurrentDictionary<string, IMediator> mediators = new();
    private readonly RegionMap<ObserverTable> commandRegions = new();

    /// <summary>Mediators that take all notifications of interest in one method.</summary>
    private readonly ObserverTable listeners = new();

    /// <summary>Mediators that have a handler for each notification. One may be in both tables.</summary>
    private readonly ObserverTable handlers = new();

    public View()
    {
        if (instance.Value != null)
            throw new InvalidOperationException("View Singleton already constructed!");

        instance.Value = this;
        InitializeView();
    }

    public static View GetInstance(Func<View> factory) => instance.Value ?? factory();

    protected virtual void InitializeView()
    {
    }

    public virtual void RegisterLogicObserver(string regionName, string notificationName, IObserver observer) =>
        commandRegions.FindOrAdd(regionName).RegisterObserver(notificationName, observer);

    public virtual void RemoveLogicObserver(string regionName, string notificationName, object notifyContext)
    {
        var observers = commandRegions.Find(regionName);
        observers?.RemoveObserver(notificationName, notifyContext);

        if (observers is { IsEmpty: true })
            commandRegions.Remove(regionName);
    }

    public virtual void NotifyUIObservers(INotification notification)
    {
        listeners.NotifyObservers(notification);
        handlers.NotifyObservers(notification);
    }

    /// <summary>
    /// Runs a command. Each region that knows it has the controller run it in all regions, so one that two regions know runs four times.
    /// Saves and rewards hang on that by now, so the way out is a name that nobody else uses.
    /// </summary>
    public virtual void NotifyLogicObservers(INotification notification)
    {
        foreach (var region in commandRegions.All)
            region.Items.NotifyObservers(notification);
    }

    public virtual void RegisterMediator(IMediator mediator, object? pData)
    {
        if (mediators.TryAdd(MediatorKey.Of(mediator), mediator))
        {
            Observe(mediator);
            if (pData == null)
                mediator.OnRegister();
        }

        if (pData != null)
            mediator.OnRegister(pData);
    }

    public virtual IMediator? RetrieveMediator(string mediatorName) => mediators.GetValueOrDefault(mediatorName);

    public virtual T? RetrieveMediator<T>() where T : class, IMediator
    {
        string name = typeof(T).FullName!;
        return RetrieveMediator(KeysOf(name).FirstOrDefault(name)) as T;
    }

    public virtual IMediator? RemoveMediator(string mediatorName)
    {
        if (!mediators.TryRemove(mediatorName, out var mediator))
            return null;

        foreach (string name in mediator.ListNotificationInterests())
            listeners.RemoveObserver(name, mediator);

        foreach (string name in mediator.ListNotification().Keys)
            handlers.RemoveObserver(name, mediator);

        mediator.OnRemove();
        return mediator;
    }

    /// <summary>Removes the mediator of this name and all mediators of the type so named.</summary>
    public virtual void RemoveRelativeMediator(string mediatorName)
    {
        foreach (string key in KeysOf(mediatorName))
            RemoveMediator(key);
    }

    public virtual bool HasMediator(string mediatorName) => mediators.ContainsKey(mediatorName);

    /// <summary>The name itself first, then the serials in the order in which they were given.</summary>
    private IEnumerable<string> KeysOf(string name) =>
        mediators.Keys.Where(key => MediatorKey.Matches(key, name)).Order(StringComparer.Ordinal);

    private void Observe(IMediator mediator)
    {
        var interests = mediator.ListNotificationInterests();
        if (interests.Count > 0)
        {
            var observer = new Observer(mediator.HandleNotification, mediator);
            foreach (string name in interests)
                listeners.RegisterObserver(name, observer);
        }

        foreach (var (name, handler) in mediator.ListNotification())
            handlers.RegisterObserver(name, new Observer(handler, mediator));
    }
}
