namespace QVFW;

public static partial class MessageCenter
{
    [PublicAPI]
    public static void RemoveMsgListener(string messageType) => _dicMessages.Remove(messageType);

    [PublicAPI]
    public static void ClearALLMsgListener() => _dicMessages.Clear();
}
