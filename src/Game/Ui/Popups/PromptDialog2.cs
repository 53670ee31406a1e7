using Engine;
using Zodizi;

namespace Review;

/// <summary>A notice that the player closes. Its card grows with the text.</summary>
public class PromptDialog : BaseDialog
{
    public void InitData(string message)
    {
        var text = Object.FindDeep("txt_content")!.Get<Text>()!;
        text.Text = message;
        text.MakeRoomOn(Object.Need("Frame").Rect!);
        text.AlignByLength();
    }

    protected override void OnDialogAwake() => AddClick_Close(Object.FindDeep("btn_close")?.Get<Button>());
}

/// <summary>A notice that can lead to another page.</summary>
public sealed class PromptDialog2 : PromptDialog
{
    private CallGoPage? goPage;

    public delegate void CallGoPage();

    public void SetCallGoPage(CallGoPage callback) => goPage = callback;

    protected override void OnDialogAwake()
    {
        base.OnDialogAwake();
        Object.FindDeep("btn_ok")?.Get<Button>().AddClickMethod(OkClick);
    }

    private void OkClick()
    {
        var go = goPage;
        goPage = null;
        Dismiss();
        go?.Invoke();
    }
}
