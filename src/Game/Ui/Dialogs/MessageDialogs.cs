/*
 * Holds the message and help boxes, each a form that finds its widgets in OnDialogStart and a
 * mediator that fills them. MessageMediator.OnRegister stores the data that opened the box, plays
 * its sound and then calls Fill, so the form's widgets must be ready by then. Click handlers read
 * mInputData only when pressed.
 */
using System.Numerics;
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
/// Adds nothing to its base, but its type is what HelpUIMediator casts the opening data to.
/// </summary>
public class HelpMessageData : PopuMessageViewData;

/// <summary>A message with one button.</summary>
public sealed class MessageUI : BaseDialog<MessageUIMediator>
{
    public MessageFrame viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new MessageFrame(Object);
}

/// <summary>A message with a title, and one button or two.</summary>
public sealed class MessageAdaptUI : BaseDialog<MessageAdaptUIMediator>
{
    public MessageFrame viewHolder { get; private set; } = null!;

    public SceneObject titleFrame { get; private set; } = null!;

    protected override void OnDialogStart()
    {
        viewHolder = new MessageFrame(Object);
        titleFrame = Object.Need("Frame/title_bg");
    }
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
        // Set before the base call, so the base registers with the flag already off.
        enableOpenPageRequest = false;
        base.OnRegister(data);
        // Data of another type throws here, before any sound plays or any widget is filled.
        mInputData = (TData)data;
        AudioComponent.PlayClipAtPoint(mInputData.sound.Length > 0 ? mInputData.sound : SoundAudio3DEnum.Popu_Init);
        Fill();
    }

    /// <summary>
    /// Runs at the end of OnRegister, so mInputData is already set.
    /// </summary>
    protected abstract void Fill();
}

public sealed class MessageUIMediator : MessageMediator<MessageUI, MessageData>
{
    protected override void Fill()
    {
        view.viewHolder.Show(mInputData);
        view.viewHolder.btn_center.Button.AddClickMethod(() =>
        {
            // Without enableCenterClose the box stays open, and the callback runs again on each
            // press.
            if (mInputData.enableCenterClose)
            {
                Dismiss();
            }
            mInputData.centerNotify?.Invoke();
        }, system: false, SoundAudio3DEnum.Dialog_Close);
    }
}

public sealed class MessageAdaptUIMediator : MessageMediator<MessageAdaptUI, MessageData>
{
    private const int TitleThatFits = 4;

    /// <summary>Leaves the corner to the close button; a longer title shrinks.</summary>
    private const float WidestTitle = 660;

    protected override void Fill()
    {
        var widgets = view.viewHolder;
        widgets.txt_description.Align = mInputData.alignment;
        // Show puts the words back in place and lays them out, so CenterWords must follow it; that
        // also keeps repeated shifts from adding up.
        widgets.Show(mInputData);
        CenterWords(widgets.txt_description);
        // A title of 6 characters at font size 40 is 2 over, so a frame 300 wide becomes 380; the
        // sum is cut at WidestTitle.
        int excess = widgets.title!.Text.Length - TitleThatFits;
        if (excess > 0)
        {
            view.titleFrame.Rect!.SetWidth(MathF.Min(WidestTitle, view.titleFrame.Rect.Width + (excess * widgets.title.FontSize)));
        }
        // Every answer here closes the box, whatever enableCenterClose says.
        widgets.btn_center.Button.AddClickMethod(() => Answer(mInputData.centerNotify), system: false, SoundAudio3DEnum.Dialog_Close);
        Bind(widgets.btn_left.Button, mInputData.leftNotify);
        Bind(widgets.btn_right.Button, mInputData.rightNotify);
        Bind(widgets.btn_rightTopClose!, mInputData.rightTopNotify);
    }

    /// <summary>Few words that begin at the top would leave a hole below them.</summary>
    private static void CenterWords(Text words)
    {
        var rect = words.Object.Rect!;
        // Words 120 high in a rectangle of 200 leave 80 and move down by 40. Text that fills or
        // overflows its rectangle stays put.
        float room = rect.Height - words.Layout.Height;
        bool isAtTop = words.Align is TextAlign.Top or TextAlign.TopLeft or TextAlign.TopRight;
        if (isAtTop && room > 0) rect.Offset -= new Vector2(0, room / 2);
    }

    private void Bind(Button button, Action? notify) => view.AddClickEvent(button, () => Answer(notify), SoundAudio3DEnum.Dialog_Close);

    /// <summary>
    /// Dismisses first, so the callback runs after this box was told to close. A null callback only
    /// closes it.
    /// </summary>
    private void Answer(Action? notify)
    {
        Dismiss();
        notify?.Invoke();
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
