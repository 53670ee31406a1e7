using Dialog3D;
using QVFW;

namespace Gloabal
{
    public enum ChatControl
    {
        Init = 0,
        Open = 1,
        Close = 2,
    }

    /// <summary>Shows or hides the hub's chat line. While it is hidden, nobody listens to the world chat.</summary>
    public sealed class ChatControlCommand : BaseCommand
    {
        public override void Execute(INotification notification)
        {
            switch (notification.Body)
            {
                case ChatControl.Open:
                    UIManager.GetInstance().ShowUIForms(ProConst.UIForm.ChatUIForm);
                    Facade.InstanceProxy<Davo3VScene.ChatProxy>().ShowChat();
                    ChatRoomLink.EnterWorldRoom();
                    break;
                case ChatControl.Close:
                    Facade.InstanceProxy<Davo3VScene.ChatProxy>().SetOpenFlag(false);
                    SendNotification(ProConst.Notify.Notify_ShowChatMsg, type: ProConst.NotifyType.Notify_HideMainChatUI);
                    break;
            }
        }
    }

    /// <summary>Passes a message from a room to the guild's chat or to the world's.</summary>
    public sealed class ChatMsgCommand : BaseCommand
    {
        public override void Execute(INotification notification)
        {
            if (RoomText.Read(notification.Body as string) is not { } text)
                return;

            if (RoomText.IsOfGuild(text))
                Facade.InstanceProxy<GuildProxy>().ReceiveMessages(text);
            else
                Facade.InstanceProxy<Davo3VScene.ChatProxy>().ReceiveMessages(text);
        }
    }
}

namespace Davo3VScene
{
    using Gloabal;
    using KVX.Rule;

    /// <summary>Shows the line of the world's chat in the hub, and hides it while a screen needs its room.</summary>
    public static class ChatLine
    {
        public static void Show(bool show) => Facade.GetInstance().SendInstanceCommand<ChatControlCommand>(
            ProConst.NotifyType.COMMAND_CHAT_CONTROL,
            show && ShopUnlock.IsEntrancenOpened(UnlockEntranceType.ChatRoom) ? ChatControl.Open : ChatControl.Close);
    }
}
