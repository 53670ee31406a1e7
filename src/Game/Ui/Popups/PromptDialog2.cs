/*
 * Adds to the notice an OK button that closes it and then runs the caller's callback, if one was
 * set.
 */
using Engine;

namespace Review;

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
        // Taken out and cleared before closing, so a second click can't run it again.
        var go = goPage;
        goPage = null;
        Dismiss();
        go?.Invoke();
    }
}
