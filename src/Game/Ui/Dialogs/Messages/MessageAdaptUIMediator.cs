using System.Numerics;
using Engine;
using Gloabal;
using QVFW;

namespace Dialog3D;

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

/// <summary>A message with a title, whose text stands in the middle.</summary>
public sealed class MessageAdaptUIMediator : MessageMediator<MessageAdaptUI, MessageData>
{
    private const int TitleThatFits = 4;

    /// <summary>Leaves the corner to the close button; a longer title shrinks.</summary>
    private const float WidestTitle = 660;

    protected override void Fill()
    {
        var widgets = view.viewHolder;
        widgets.txt_description.Align = mInputData.alignment;
        widgets.Show(mInputData);
        CenterWords(widgets.txt_description);

        int excess = widgets.title!.Text.Length - TitleThatFits;
        if (excess > 0)
            view.titleFrame.Rect!.SetWidth(MathF.Min(WidestTitle, view.titleFrame.Rect.Width + (excess * widgets.title.FontSize)));

        widgets.btn_center.Button.AddClickMethod(() => Answer(mInputData.centerNotify), system: false, SoundAudio3DEnum.Dialog_Close);
        Bind(widgets.btn_left.Button, mInputData.leftNotify);
        Bind(widgets.btn_right.Button, mInputData.rightNotify);
        Bind(widgets.btn_rightTopClose!, mInputData.rightTopNotify);
    }

    /// <summary>Few words that begin at the top would leave a hole below them.</summary>
    private static void CenterWords(Text words)
    {
        var rect = words.Object.Rect!;
        float room = rect.Height - words.Layout.Height;
        bool isAtTop = words.Align is TextAlign.Top or TextAlign.TopLeft or TextAlign.TopRight;
        if (isAtTop && room > 0)
            rect.Offset -= new Vector2(0, room / 2);
    }

    private void Bind(Button button, Action? notify) => view.AddClickEvent(button, () => Answer(notify), SoundAudio3DEnum.Dialog_Close);

    private void Answer(Action? notify)
    {
        Dismiss();
        notify?.Invoke();
    }
}
