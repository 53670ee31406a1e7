using Engine;
using KVX;
using Review;
using Zodizi;

namespace ChannelIF;

/// <summary>A shop's windows stand above the game, also above the dialog that called for them and waits for their answer.</summary>
internal static class ChannelPopup
{
    // Also above dialogs that open later, each of which lifts the interface by 100. The cover between scenes lies at 999.
    private const float Depth = 990;

    public static T Open<T>(string path) where T : BaseDialog
    {
        var dialog = PopupManager.Instance._NewDialog_TopMode<T>(path, DialogVantor.Layer.L_4);
        dialog.DialogCanvas!.Camera!.Depth = Depth;
        return dialog;
    }

    public static MessagePopupDialog Message(string text)
    {
        var dialog = Open<MessagePopupDialog>(PopupManager.MessageTemplate);
        dialog.SetMessage(text, TextAlign.Center);
        return dialog;
    }
}

/// <summary>An advert of the cafe itself. Closed early, it counts as skipped.</summary>
public sealed class AdvertCard : BaseDialog
{
    private const float Duration = 5;

    private float left = Duration;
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
        left = MathF.Max(0, left - World.Time.Delta);
        bar.FillAmount = 1 - (left / Duration);
        rest.Text = IsSeen ? "谢谢观看，点右上角领取奖励" : $"再看{MathF.Ceiling(left)}秒就有奖励";
    }
}
