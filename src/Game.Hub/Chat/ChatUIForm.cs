using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// The line at the foot of the hub that shows what is said in the world chat. It fades after some seconds and comes back with news. The
/// speech bubble beside it stays, and opens the chat.
/// </summary>
public sealed class ChatUIForm : PageForm
{
    /// <summary>Width of the line while nobody speaks. It covers no more of the cafe than its invitation needs.</summary>
    private const float SilentWidth = 360;
    private const float LeastWidth = 700;

    /// <summary>Up to the tab at the right edge of the hub.</summary>
    private const float MostWidth = 940;

    /// <summary>What the line is wider than the words in it.</summary>
    private const float Borders = 78;

    private const float TimeToRead = 6;
    private const float FadingTime = 0.6f;

    private IReadOnlyList<ChatMsg> lines = [];
    private SceneObject placeholder = null!;
    private ListView list = null!;
    private Group line = null!;
    private Tween? fading;
    private ChatMsg? newest;
    private bool isListSet;

    public void ShowList(ChatData chat)
    {
        lines = chat.listMsg;
        if (isListSet)
            list.Refresh(lines.Count);
        else
            list.Show(lines.Count, row => row.Object.Get<ChatItem>()!.SetData(lines[row.Index]));

        isListSet = true;
        placeholder.ActiveSelf = lines.Count == 0;
        float width = lines.Count == 0 ? SilentWidth : Math.Clamp(ChatItem.WidthOf(lines[^1]) + Borders, LeastWidth, MostWidth);
        Part("line").Rect!.SetWidth(width);
        if (lines.Count > 0 && lines[^1] == newest)
            return;

        newest = lines.Count > 0 ? lines[^1] : null;
        ShowForAWhile();
    }

    public void UpdateList(ChatData chat)
    {
        ShowList(chat);
        list.ScrollToEnd(atOnce: false);
    }

    protected override void InitForm()
    {
        CurrentUIType = new UIType
        {
            UIForms_Type = UIFormType.Normal,
            UIForms_ShowMode = UIFormShowMode.Normal,
            UIForm_LucencyType = UIFormLucenyType.Pentrate,
        };
        list = Part("list").Get<ListView>()!;
        placeholder = Part("placeholder");
        line = Part("line").Get<Group>()!;
        OnClick("btn_open", ClickSound, () =>
        {
            if (CoinPile.TakeBeneath(World))
                return;

            OpenUIForm(ProConst.UIForm.ChatDialogUIForm);
            Facade.GetInstance().InstanceProxy<ChatProxy>().ShowDialogChat();
        });
    }

    private void ShowForAWhile()
    {
        fading?.Stop();
        line.Alpha = 1;
        fading = line.Object.FadeTo(0, FadingTime).After(TimeToRead);
    }

    protected override void RegisterMediator() => Own(new ChatUIFormMediator(this));

    protected override void RegisterProxy()
    {
        Own(new ChatProxy { Data = new ChatData() });

        // The room's last lines are sent to whoever enters it. The link may still be there from the last visit to the hub, or in the room
        // of the guild whose match the player has just left.
        if (ChatRoomLink.IsUp)
            ChatRoomLink.Leave();
    }
}

public sealed class ChatUIFormMediator(ChatUIForm form) : BaseMediator(NAME, form)
{
    public new const string NAME = "ChatUIFormMediator";

    public override IList<string> ListNotificationInterests() => [ProConst.Notify.Notify_ShowChatMsg];

    public override void HandleNotification(INotification notification)
    {
        if (notification.Type == ProConst.NotifyType.Notify_HideMainChatUI)
            form.CloseUIForm(isDestroy: false);
        else if (notification.Body is not ChatData chat)
            return;
        else if (notification.Type == ProConst.NotifyType.Notify_UpdateChatMsg)
            form.UpdateList(chat);
        else
            form.ShowList(chat);
    }
}
