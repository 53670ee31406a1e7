/*
 * Takes a handler off an event; an absent one changes nothing.
 */
namespace CatGameScene;

public sealed partial class EventCenter
{
    [PublicAPI]
    public void RemoveEventListener(EventName name, Action<object?> handler) => handlers[name] = handlers.GetValueOrDefault(name) - handler;
}
