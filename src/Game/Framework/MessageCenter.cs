using Engine;

namespace QVFW;

/// <summary>What forms send each other: a name and a value.</summary>
public sealed class KeyValuesUpdate(string? key, object? values)
{
    public string? Key { get; } = key;
    public object? Values { get; } = values;
}

/// <summary>The message table of forms and sounds.</summary>
public static partial class MessageCenter
{
    private static readonly PerWorld<Dictionary<string, Action<KeyValuesUpdate>?>> messages = new(() => []);

    private static Dictionary<string, Action<KeyValuesUpdate>?> _dicMessages => messages.Value;

    public static void AddMsgListener(string messageType, Action<KeyValuesUpdate> handler) =>
        _dicMessages[messageType] = _dicMessages.GetValueOrDefault(messageType) + handler;

    public static void RemoveMsgListener(string messageType, Action<KeyValuesUpdate> handler)
    {
        if (_dicMessages.TryGetValue(messageType, out var handlers))
            _dicMessages[messageType] = handlers - handler;
    }

    public static void SendMessage(string messageType, KeyValuesUpdate kv) => _dicMessages.GetValueOrDefault(messageType)?.Invoke(kv);
}
