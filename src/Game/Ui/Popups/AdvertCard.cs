/*
 * Counts five seconds down in Tick and, when the popup is dismissed, tells the caller whether they
 * had run out.
 */
using Engine;
using Zodizi;

namespace ChannelIF;

/// <summary>An advert of the cafe itself. Closed early, it counts as skipped.</summary>
public sealed class AdvertCard : BaseDialog
{
    private const float Duration = 5;

    private float left = Duration;
    /// <summary>
    /// Does nothing until Show puts the caller's callback here, once Open has returned.
    /// </summary>
    private Action<bool> ended = _ => { };
    private Image bar = null!;
    private Text rest = null!;

    private bool IsSeen => left <= 0;

    public static void Show(Action<bool> ended) => ChannelPopup.Open<AdvertCard>("Prefabs/Channel/AdvertCard").ended = ended;

    protected override void OnDialogAwake()
    {
        bar = Object.FindDeep("Fill")!.Get<Image>()!;
        rest = Object.FindDeep("Left")!.Get<Text>()!;
        AddClick_Close(Object.FindDeep("btn_close")!.Get<Button>());
    }

    protected override void OnDismiss() => ended(IsSeen);

    protected override void Tick()
    {
        // Stops at 0, so that the bar ends at exactly 1. With 2 seconds left it stands at 1 - 2/5
        // = 0.6.
        left = MathF.Max(0, left - World.Time.Delta);
        bar.FillAmount = 1 - (left / Duration);
        rest.Text = IsSeen ? "谢谢观看，点右上角领取奖励" : $"再看{MathF.Ceiling(left)}秒就有奖励";
    }
}
