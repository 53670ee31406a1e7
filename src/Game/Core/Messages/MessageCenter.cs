using Engine;

namespace KVX;

/// <summary>A message that says by a number what it is about.</summary>
/// <param name="what">A constant of the class that listens, or of a broadcast.</param>
/// <param name="obj">What the message brings along, if anything.</param>
public readonly record struct MsgEvent(int what, object? obj);

/// <summary>Handlers by message type, which is the full name of the class that listens or the key of the broadcast.</summary>
public static partial class MessageCenter
{
    private static readonly PerWorld<Dictionary<string, MessageDevivery>> handlers = new(() => []);

    public delegate void MessageDevivery(MsgEvent msg);

    private static Dictionary<string, MessageDevivery> mMsgDic => handlers.Value;

    public static void AddMessageListener(string messageType, MessageDevivery handler) =>
        mMsgDic[messageType] = mMsgDic.GetValueOrDefault(messageType) + handler;

    public static void RemoveMessageListener(string messageType, MessageDevivery handler)
    {
        if (mMsgDic.GetValueOrDefault(messageType) - handler is { } left)
            mMsgDic[messageType] = left;
        else
            mMsgDic.Remove(messageType);
    }

    public static void SendMessage(string messageType, int what, object? obj = null) =>
        mMsgDic.GetValueOrDefault(messageType)?.Invoke(new MsgEvent(what, obj));

    /// <summary>Sends to the listeners of a class; an enumeration value travels as its number.</summary>
    public static void SendMessage<T>(object what, object? obj = null) =>
        SendMessage(typeof(T).FullName!, Convert.ToInt32(what), obj);
}
