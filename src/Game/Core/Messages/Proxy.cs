/// <summary>Owns one table or one saved record.</summary>
public class Proxy : Notifier, IProxy
{
    public const string NAME = "Proxy";

    public Proxy(string? proxyName = null, object? data = null)
    {
        // Gives the type of the actual object, so a subclass is registered under its own name.
        ClassFullName = GetType().FullName!;
        // Null and empty both fall back to the type name, so the proxy is found by its type.
        ProxyName = string.IsNullOrEmpty(proxyName) ? ClassFullName : proxyName;
        Data = data;
    }

    public string ProxyName { get; }
    public object? Data { get; set; }
    public string ClassFullName { get; }

    public virtual void OnRegister()
    {
    }

    public virtual void OnRemove()
    {
    }
}
