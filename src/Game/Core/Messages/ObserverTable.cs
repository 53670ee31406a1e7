using System.Collections.Concurrent;

/// <summary>
/// Observers by message name. A list is replaced and never changed, so that a delivery can walk it
/// without a copy while its receivers come and go.
/// </summary>
internal sealed class ObserverTable
{
    private readonly ConcurrentDictionary<string, IObserver[]> lists = new();

    public bool IsEmpty => lists.IsEmpty;

    public void RegisterObserver(string notificationName, IObserver observer) =>
        lists.AddOrUpdate(notificationName, static (_, added) => [added], static (_, list, added) => [.. list, added], observer);

    /// <summary>Removes the first observer of the name that listens for the context.</summary>
    public void RemoveObserver(string notificationName, object notifyContext)
    {
        while (lists.TryGetValue(notificationName, out var list))
        {
            int index = Array.FindIndex(list, observer => observer.CompareNotifyContext(notifyContext));
            if (index < 0 || Replace(notificationName, list, index))
                return;
        }
    }

    public void NotifyObservers(INotification notification)
    {
        if (lists.TryGetValue(notification.Name, out var list))
        {
            foreach (var observer in list)
                observer.NotifyObserver(notification);
        }
    }

    private bool Replace(string name, IObserver[] list, int removed) =>
        list.Length == 1
            ? lists.TryRemove(new(name, list))
            : lists.TryUpdate(name, [.. list[..removed], .. list[(removed + 1)..]], list);
}
