namespace KVX;

/// <summary>The messages that go to every listener: the back key, red dots, closed dialogs, payments.</summary>
public static class Broadcast
{
    public const string Name = "KVX.SystemMessageBroadcast";

    public enum Action
    {
        /// <summary>The back key.</summary>
        Input_Escape = -1001,
        Net_OnConnected = -1002,

        /// <summary>A button was clicked. Brings its name.</summary>
        Event_Click = -1003,
    }

    public static void Send(Action action, object? obj = null) => Send((int)action, obj);

    public static void Send(int action, object? obj = null) => MessageCenter.SendMessage(Name, action, obj);

    public static void Register(MessageCenter.MessageDevivery handler) => MessageCenter.AddMessageListener(Name, handler);

    public static void Remove(MessageCenter.MessageDevivery handler) => MessageCenter.RemoveMessageListener(Name, handler);
}
