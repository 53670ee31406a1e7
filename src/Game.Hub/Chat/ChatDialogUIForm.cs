using Dialog3D;
using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>The world chat with portraits and bubbles, and a field to join in.</summary>
public sealed class ChatDialogUIForm : PageForm
{
    private const int OwnRow = 1;

    /// <summary>From this many lines on, the chat is longer than the screen and scrolls.</summary>
    private const int ScrollsFrom = 7;

    private IReadOnlyList<ChatMsg> lines = [];
    private ListView list = null!;
    private InputFieldExtend input = null!;
    private Text emptyTip = null!;
    private bool isListSet;

    public Action<string>? SendAction { get; set; }

    public void ShowList(ChatData chat)
    {
        lines = chat.listMsg;
        if (isListSet)
            list.Refresh(lines.Count);
        else
        {
            list.Show(lines.Count, row => row.Object.Get<ChatDialogItem>()!.SetData(lines[row.Index]), RowOf);
            ShowNewest();
        }

        isListSet = true;
        emptyTip.Object.Parent!.ActiveSelf = lines.Count == 0;
        emptyTip.Text = SysConfig.NetOn ? "还没有人说话，打个招呼吧" : ServerTexts.Offline;
    }

    public void RefreshList(ChatData chat)
    {
        ShowList(chat);
        ShowNewest();
    }

    /// <summary>Empties the field after sending. Other players' messages must not clear what the player is typing.</summary>
    public void ClearInput() => input.Text = "";

    protected override void InitForm()
    {
        StandAsPage();
        ChatRoomLink.TurnToWorld();
        list = Part("list").Get<ListView>()!;
        emptyTip = Part("EmptyTip/Text").Get<Text>()!;
        input = Part("input").Get<InputFieldExtend>()!;
        input.inputRequirementType = InputFieldExtend.InputRequirementType.Nickname;
        input.Submitted.Add(_ => Send());
        OnClick("btn_close", ClickSound, () => CloseUIForm());
        OnClick("btn_send", ClickSound, Send);
    }

    protected override void RegisterMediator() => Own(new ChatDialogUIFormMediator(this));

    private void ShowNewest()
    {
        if (lines.Count >= ScrollsFrom && !list.IsDragged)
            list.ScrollToEnd();
    }

    private int RowOf(int index) => lines[index].uid == Speaker.Current.Id ? OwnRow : 0;

    /// <summary>Sends what is in the field, where the player can go on typing at once.</summary>
    private void Send()
    {
        SendAction?.Invoke(InputFieldLength.FilterDirtyWord2(input.Text));
        input.Focus();
    }
}
