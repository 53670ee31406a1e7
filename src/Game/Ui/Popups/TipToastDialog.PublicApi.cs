/*
 * Stores what OnDialogStart reads, so it must be called before the dialog starts.
 */
namespace Review;

public sealed partial class TipToastDialog
{
    [PublicAPI]
    public void InitData(string text, bool useDarkBg, float delayDestroyTime)
    {
        content = text;
        isDark = useDarkBg;
        time = delayDestroyTime;
    }
}
