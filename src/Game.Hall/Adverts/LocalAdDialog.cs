using Engine;
using Zodizi;

namespace Review;

/// <summary>Shows the cafe's own posters for half a minute, in place of an advert. One of its two callbacks runs at the end.</summary>
public sealed partial class LocalAdDialog : BaseDialog
{
    private const int TIME_MAX = 30, SecondsPerPoster = 6;

    private readonly TimerTool timer = new();
    private CallLocalAdComplete? completed;
    private CallLocalAdSkip? skipped;

    public delegate void CallLocalAdComplete();

    public delegate void CallLocalAdSkip();

    protected override void OnDialogAwake()
    {
        DisableEsc();
        Object.Need<Button>("Frame_Top/btn_Close")
            .AddClickMethod(() => End(() => skipped?.Invoke()), system: false, SoundAudioEnum.Dialog_CloseSound);
    }

    protected override void OnDialogStart()
    {
        timer.OnTick(ShowTime);
        timer.StartTimer(TIME_MAX, thisUpdate: true);
    }

    protected override void OnDialogDestroy() => timer.StopTimer();

    private void ShowTime(int left)
    {
        if (left < 1)
        {
            End(() => completed?.Invoke());
            return;
        }

        Object.Need<Image>("Frame_Top/progress/Fill").FillAmount = (float)left / TIME_MAX;
        Object.Write("Frame_Top/time", $"{left}s");
        if (left < TIME_MAX && left % SecondsPerPoster == 0)
            Object.Need<ChannelIF.AdvertPoster>("Card/Poster").ShowNext();
    }

    private void End(Action callback)
    {
        timer.StopTimer();
        callback();
        Dismiss();
    }
}
