using Engine;

namespace QVFW;

/// <summary>What the pointer does to an object, one handler for each kind. Clicks that follow too soon are dropped.</summary>
public sealed class EventTriggerListener : Component, IPointerHandler
{
    private const float GuardTime = 0.5f;

    private readonly Dictionary<PointerKinds, Action<SceneObject>> handlers = [];
    private double guardedUntil;

    public PointerKinds Wants { get; private set; } = PointerKinds.Click;

    public static EventTriggerListener Get(SceneObject go) => go.GetOrAdd<EventTriggerListener>();

    public static void Remove(SceneObject go) => go.Get<EventTriggerListener>()?.Destroy();

    /// <summary>Takes the place of an earlier handler for the same kind of event.</summary>
    public void SetEventTriggerDelegate(PointerKinds eventType, Action<SceneObject> handler)
    {
        handlers[eventType] = handler;
        Wants |= eventType;
    }

    public void Handle(PointerEvent happening)
    {
        var handler = handlers.GetValueOrDefault(happening.Kind);
        if (happening.Kind == PointerKinds.Click)
        {
            if (handler == null || World.Time.Now < guardedUntil)
            {
                Log.ShowDebugLog("click fast", DebugLevel.Info, GetType());
                return;
            }
            guardedUntil = World.Time.Now + GuardTime;
        }
        handler?.Invoke(Object);
    }
}
