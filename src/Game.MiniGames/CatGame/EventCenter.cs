using QVFW;

namespace CatGameScene;

public enum EventName { BALLOON_FALL_EVENT, CATCH_CAT, CAT_FALL }

/// <summary>Carries the events of cats and props to the running level.</summary>
public sealed partial class EventCenter : Singleton<EventCenter>
{
    private readonly Dictionary<EventName, Action<object?>?> handlers = [];

    /// <summary>Adds a handler at the end; one that is there already moves there.</summary>
    public void AddEventListener(EventName name, Action<object?> handler) =>
        handlers[name] = handlers.GetValueOrDefault(name) - handler + handler;

    public void EventTrigger(EventName name, object? argument = null) => handlers.GetValueOrDefault(name)?.Invoke(argument);

    public void Clear() => handlers.Clear();
}
