namespace Engine;

/// <summary>Something that can be listened to. All listeners can be taken off at once, and may come and go while it is called.</summary>
public sealed class Signal
{
    private Action? listeners;

    public void Add(Action listener) => listeners += listener;

    public void Remove(Action listener) => listeners -= listener;

    public void Clear() => listeners = null;

    public void Call() => listeners?.Invoke();
}

public sealed class Signal<T>
{
    private Action<T>? listeners;

    public void Add(Action<T> listener) => listeners += listener;

    public void Remove(Action<T> listener) => listeners -= listener;

    public void Clear() => listeners = null;

    public void Call(T value) => listeners?.Invoke(value);
}
