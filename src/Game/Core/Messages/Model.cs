using System.Collections.Concurrent;
using Engine;

public interface IModel
{
    void RegisterProxy(IProxy proxy);
    void RegisterProxy(IProxy proxy, IMediator mediator);
    IProxy? RetrieveProxy(string proxyName);
    T? RetrieveProxy<T>() where T : class, IProxy;
    IProxy? RemoveProxy(string proxyName);
    IProxy? RemoveProxy<T>() where T : IProxy;
    void RemoveRegionProxy(string regionName);
    bool HasProxy(string proxyName);
}

/// <summary>The registry of proxies.</summary>
public class Model : IModel
{
    private static readonly PerWorld<Model?> instance = new(() => null);
    private readonly ConcurrentDictionary<string, string> proxyNickNameMap = new();
    private readonly RegionMap<ConcurrentDictionary<string, IProxy>> proxyMap = new();

    public Model()
    {
        if (instance.Value != null)
            throw new InvalidOperationException("Model Singleton already constructed!");

        instance.Value = this;
        ClassFullName = GetType().FullName!;
        proxyMap.FindOrAdd(ClassFullName);
        InitializeModel();
    }

    /// <summary>The full name of this class, which is also the key of the default region.</summary>
    public string ClassFullName { get; }

    private ConcurrentDictionary<string, IProxy> DefaultRegion => proxyMap.Find(ClassFullName)!;

    public static Model GetInstance(Func<Model> factory) => instance.Value ?? factory();

    protected virtual void InitializeModel()
    {
    }

    public virtual void RegisterProxy(IProxy proxy) => Register(ClassFullName, proxy);

    public virtual void RegisterProxy(IProxy proxy, IMediator mediator) => Register(MediatorKey.RegionOf(mediator), proxy);

    /// <summary>A proxy of the default region by its own name or its type's.</summary>
    public virtual IProxy? RetrieveProxy(string proxyName) => DefaultRegion.GetValueOrDefault(GetProxyName(proxyName));

    /// <summary>A proxy that belongs to a mediator.</summary>
    public virtual T? RetrieveProxy<T>() where T : class, IProxy
    {
        string key = GetProxyName(typeof(T).FullName!);
        foreach (var region in proxyMap.All)
        {
            if (region.Key != ClassFullName && region.Items.TryGetValue(key, out var proxy))
                return proxy as T;
        }

        return null;
    }

    public virtual IProxy? RemoveProxy(string proxyName)
    {
        if (DefaultRegion.TryRemove(GetProxyName(proxyName), out var proxy))
            proxy.OnRemove();

        return proxy;
    }

    public virtual IProxy? RemoveProxy<T>() where T : IProxy => RemoveProxy(typeof(T).FullName!);

    /// <summary>Removes the regions of all mediators of a type.</summary>
    public virtual void RemoveRegionProxy(string regionName)
    {
        foreach (var region in proxyMap.All)
        {
            if (MediatorKey.Matches(region.Key, regionName))
                _RemoveRegionProxy(region.Key, region.Items);
        }
    }

    /// <summary>Whether the default region holds a proxy of the type; names given to proxies don't count.</summary>
    public virtual bool HasProxy(string proxyName) => DefaultRegion.ContainsKey(proxyName);

    private void Register(string regionName, IProxy proxy)
    {
        // The first type that took a name keeps it: later proxies of that name take its place.
        string key = proxyNickNameMap.GetOrAdd(proxy.ProxyName, proxy.ClassFullName);
        proxyMap.FindOrAdd(regionName)[key] = proxy;
        proxy.OnRegister();
    }

    private void _RemoveRegionProxy(string regionName, ConcurrentDictionary<string, IProxy> proxies)
    {
        foreach (var (_, proxy) in proxies)
            proxy.OnRemove();

        proxies.Clear();
        proxyMap.Remove(regionName);
    }

    private string GetProxyName(string nickName) => proxyNickNameMap.GetValueOrDefault(nickName, nickName);
}
