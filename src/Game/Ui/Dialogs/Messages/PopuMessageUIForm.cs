/*
 * Keeps one message box: its widgets are gathered at start, and messages that reach it while it is
 * open queue up in order of arrival.
 */
using Dialog3D;

namespace Gloabal;

public sealed class PopuMessageUIForm : BaseDialog<PopuMessageUIFormMediator>
{
    public MessageFrame viewHolder { get; private set; } = null!;

    /// <summary>Messages that came while another one was shown.</summary>
    internal Queue<PopuMessageViewData> Waiting { get; } = [];

    protected override void OnDialogStart() => viewHolder = new MessageFrame(Object);

    protected internal override void OnReopened(object? data) => Waiting.Enqueue((PopuMessageViewData)data!);
}
