using Gloabal;
using KVX.Rule;

namespace Gloabal
{
    public enum ChatControl
    {
        Init = 0,
        Open = 1,
        Close = 2,
    }
}

namespace Davo3VScene
{
    /// <summary>The line of the world's chat in the hub. It gives way while a screen needs the room.</summary>
    public static class ChatLine
    {
        public static void Show(bool show) => Facade.GetInstance().SendCommand(
            ProConst.NotifyType.COMMAND_CHAT_CONTROL,
            show && ShopUnlock.IsEntrancenOpened(UnlockEntranceType.ChatRoom) ? ChatControl.Open : ChatControl.Close);
    }
}
