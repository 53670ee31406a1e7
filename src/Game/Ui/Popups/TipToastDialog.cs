using Zodizi;

namespace Review;

/// <summary>A toast on a layer of its own, above all popups, which keeps no touches away.</summary>
public sealed partial class TipToastDialog : BaseDialog
{
    private const float AfterToast = 0.1f;

    private string content = "";
    private float time;
    private bool isDark = true;

    public void InitData(string text, float delayDestroyTime)
    {
        content = text;
        time = delayDestroyTime;
    }

    protected override void OnDialogAwake() => DisableEsc();

    protected override void OnDialogStart()
    {
        ToastAnimTool2.ShowTip(Object, content, isDark, time);
        After(time + AfterToast, Dismiss);
    }
}
