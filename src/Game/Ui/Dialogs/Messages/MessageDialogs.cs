/*
 * Defines the plain message box, the help box and the base of their mediators. A form collects its
 * widgets at start; OnRegister then keeps the opening data, plays a sound and hands over to Fill,
 * which writes the texts and binds the buttons. Fill therefore relies on both the widgets and
 * mInputData being there.
 */
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

public class MessageData : PopuMessageViewData
{
    public TextAlign alignment { get; set; } = TextAlign.TopLeft;
}

/// <summary>
/// A type of its own, since HelpUIMediator's cast in OnRegister accepts no plain
/// PopuMessageViewData.
/// </summary>
public class HelpMessageData : PopuMessageViewData;

/// <summary>A message with one button.</summary>
public sealed class MessageUI : BaseDialog<MessageUIMediator>
{
    public MessageFrame viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new MessageFrame(Object);
}

/// <summary>An explanation that can be long.</summary>
public sealed class HelpUI : BaseDialog<HelpUIMediator>
{
    public HelpCard card { get; private set; } = null!;

    public Button btnClose { get; private set; } = null!;

    protected override void OnDialogStart()
    {
        card = Object.Need<HelpCard>("bg");
        btnClose = Object.Need<Button>("bg/btn_close");
    }
}

/// <summary>Names the picture and the button of a place that offers help.</summary>
[PublicAPI]
public sealed class HelpScript : Component
{
    public Image? icon { get; set; }

    public Button? button { get; set; }
}

public abstract class MessageMediator<TView, TData> : BaseDialogMediator<TView> where TView : BaseDialog0 where TData : PopuMessageViewData
{
    protected TData mInputData { get; private set; } = null!;

    public override void OnRegister(object data)
    {
        // Must precede the base call to count during the base's registration.
        enableOpenPageRequest = false;
        base.OnRegister(data);
        mInputData = (TData)data;
        // Data with an empty sound gets the common opening sound.
        AudioComponent.PlayClipAtPoint(mInputData.sound.Length > 0 ? mInputData.sound : SoundAudio3DEnum.Popu_Init);
        Fill();
    }

    protected abstract void Fill();
}

public sealed class MessageUIMediator : MessageMediator<MessageUI, MessageData>
{
    protected override void Fill()
    {
        view.viewHolder.Show(mInputData);
        view.viewHolder.btn_center.Button.AddClickMethod(() =>
        {
            // Closing comes before the callback; with the flag off, only the callback runs and the
            // box remains.
            if (mInputData.enableCenterClose)
                Dismiss();

            mInputData.centerNotify?.Invoke();
        }, system: false, SoundAudio3DEnum.Dialog_Close);
    }
}

public sealed class HelpUIMediator : MessageMediator<HelpUI, HelpMessageData>
{
    protected override void Fill()
    {
        view!.card.Show(mInputData.title, mInputData.msg);
        view.btnClose.AddClickMethod(Dismiss, system: false, SoundAudio3DEnum.Dialog_Close);
    }
}
