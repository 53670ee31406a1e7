using Dialog3D;
using Engine;

namespace KVX.Rule;

public partial class Base
{
    /// <summary>Shows a message with a title and one button.</summary>
    [PublicAPI]
    public static MessageData PopupAdaptMessage(
        string title, string msg, string centerText, Action? callback, TextAlign alignment = TextAlign.Top) =>
        Open(new MessageData { title = title, msg = msg, centerTxt = centerText, centerNotify = callback, alignment = alignment });
}
