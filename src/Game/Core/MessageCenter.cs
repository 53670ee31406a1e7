using Engine;

namespace KVX;

public readonly record struct MsgEvent(int what, object? obj);

/// <summary>Handlers by message type, which is the full name of the class that listens or the key of the broadcast.</summary>
public static class MessageCenter
{
    private static readonly PerWorld<Dictionary<string, MessageDevivery>> handlers = new(() => []);

    public delegate void MessageDevivery(MsgEvent msg);

    private static Dictionary<string, MessageDevivery> mMsgDic => handlers.Value;

    public static void AddMessageListener(string messageType, MessageDevivery handler) =>
        mMsgDic[messageType] = mMsgDic.GetValueOrDefault(messageType) + handler;

    public static void RemoveMessageListener(string messageType, MessageDevivery handler)
    {
        if (mMsgDic.GetValueOrDefault(messageType) - handler is { } left)
        {
            mMsgDic[messageType] = left;
        }
        else
        {
            mMsgDic.Remove(messageType);
        }
    }

    public static void RemoveMessageListener(string messageType) => mMsgDic.Remove(messageType);

    public static void SendMessage(string messageType, int what, object? obj = null) =>
        mMsgDic.GetValueOrDefault(messageType)?.Invoke(new MsgEvent(what, obj));

    /// <summary>Sends to the listeners of a class; an enumeration value travels as its number.</summary>
    public static void SendMessage<T>(object what, object? obj = null) =>
        SendMessage(typeof(T).FullName!, Convert.ToInt32(what), obj);
}

/// <summary>The messages that go to every listener: the back key, red dots, closed dialogs, payments.</summary>
public static class Broadcast
{
    public const string Name = "KVX.SystemMessageBroadcast";

    public enum Action
    {
        Input_Escape = -1001,
        Net_OnConnected = -1002,
        Event_Click = -1003,
    }

    public static void Send(Action action, object? obj = null) => Send((int)action, obj);

    public static void Send(int action, object? obj = null) => MessageCenter.SendMessage(Name, action, obj);

    public static void Register(MessageCenter.MessageDevivery handler) => MessageCenter.AddMessageListener(Name, handler);

    public static void Remove(MessageCenter.MessageDevivery handler) => MessageCenter.RemoveMessageListener(Name, handler);
}
