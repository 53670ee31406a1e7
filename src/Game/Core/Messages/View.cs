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

/// <summary>The registry of mediators and of everybody who listens.</summary>
public class View : IView
{
    private static readonly PerWorld<View?> instance = new(() => null);
    private readonly ConcurrentDictionary<string, IMediator> mediatorMap = new();
    private readonly RegionMap<ObserverTable> observerRegionLogicMap = new();

    // Mediators hear of what concerns them in two ways: the first take it in one method for everything, the second with a handler for each
    // notification.
    private readonly ObserverTable observerUIMap = new();
    private readonly ObserverTable observerUIMap2 = new();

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
        observerRegionLogicMap.FindOrAdd(regionName).RegisterObserver(notificationName, observer);

    public virtual void RemoveLogicObserver(string regionName, string notificationName, object notifyContext)
    {
        var observers = observerRegionLogicMap.Find(regionName);
        observers?.RemoveObserver(notificationName, notifyContext);

        if (observers is { IsEmpty: true })
            observerRegionLogicMap.Remove(regionName);
    }

    public virtual void NotifyUIObservers(INotification notification)
    {
        observerUIMap.NotifyObservers(notification);
        observerUIMap2.NotifyObservers(notification);
    }

    /// <summary>
    /// Runs a command. Each region that knows it has the controller run it in all regions,
    /// so a command that k regions know runs k times k times.
    /// </summary>
    public virtual void NotifyLogicObservers(INotification notification)
    {
        foreach (var region in observerRegionLogicMap.All)
            region.Items.NotifyObservers(notification);
    }

    public virtual void RegisterMediator(IMediator mediator, object? pData)
    {
        if (mediatorMap.TryAdd(MediatorKey.Of(mediator), mediator))
        {
            Observe(mediator);
            if (pData == null)
                mediator.OnRegister();
        }

        if (pData != null)
            mediator.OnRegister(pData);
    }

    public virtual IMediator? RetrieveMediator(string mediatorName) => mediatorMap.GetValueOrDefault(mediatorName);

    public virtual T? RetrieveMediator<T>() where T : class, IMediator
    {
        string name = typeof(T).FullName!;
        return RetrieveMediator(KeysOf(name).FirstOrDefault(name)) as T;
    }

    public virtual IMediator? RemoveMediator(string mediatorName)
    {
        if (!mediatorMap.TryRemove(mediatorName, out var mediator))
            return null;

        foreach (string name in mediator.ListNotificationInterests())
            observerUIMap.RemoveObserver(name, mediator);

        foreach (string name in mediator.ListNotification().Keys)
            observerUIMap2.RemoveObserver(name, mediator);

        mediator.OnRemove();
        return mediator;
    }

    /// <summary>Removes the mediator of this name and all mediators of the type so named.</summary>
    public virtual void RemoveRelativeMediator(string mediatorName)
    {
        foreach (string key in KeysOf(mediatorName))
            RemoveMediator(key);
    }

    public virtual bool HasMediator(string mediatorName) => mediatorMap.ContainsKey(mediatorName);

    /// <summary>The name itself first, then the serials in the order in which they were given.</summary>
    private IEnumerable<string> KeysOf(string name) =>
        mediatorMap.Keys.Where(key => MediatorKey.Matches(key, name)).Order(StringComparer.Ordinal);

    private void Observe(IMediator mediator)
    {
        var interests = mediator.ListNotificationInterests();
        if (interests.Count > 0)
        {
            var observer = new Observer(mediator.HandleNotification, mediator);
            foreach (string name in interests)
                observerUIMap.RegisterObserver(name, observer);
        }

        foreach (var (name, handler) in mediator.ListNotification())
            observerUIMap2.RegisterObserver(name, new Observer(handler, mediator));
    }
}
