/*
 * Drops a message type's handlers all at once; an unknown type changes nothing.
 */
namespace KVX;

public static partial class MessageCenter
{
    [PublicAPI]
    public static void RemoveMessageListener(string messageType) => mMsgDic.Remove(messageType);
}
