namespace CatGameScene;

public sealed partial class EventCenter
{
    [PublicAPI]
    public void RemoveEventListener(EventName name, Action<object?> handler) => eventDic[name] = eventDic.GetValueOrDefault(name) - handler;
}
