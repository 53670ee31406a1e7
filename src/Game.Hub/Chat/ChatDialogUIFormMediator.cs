using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Sends what the player writes in the world chat, and shows what comes in.</summary>
public sealed class ChatDialogUIFormMediator(ChatDialogUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = "ChatDialogUIFormMediator";

    public override void OnRegister() => form.SendAction = text =>
    {
        if (Facade.InstanceProxy<ChatProxy>().SetData(text))
            form.ClearInput();
    };

    public override void OnRemove() => form.SendAction = null;

    public override IList<string> ListNotificationInterests() => [ProConst.Notify.Notify_ShowChatDialogMsg];

    public override void HandleNotification(INotification notification)
    {
        if (notification.Body is not ChatData chat)
            return;

        if (notification.Type == ProConst.NotifyType.Notify_UpdateChatDialogMsg)
            form.RefreshList(chat);
        else
            form.ShowList(chat);
    }
}
