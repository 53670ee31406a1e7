/*
 * Has FitContent size the rectangle in both directions from creation on, while ResizeTextRect sets
 * one side on demand.
 */
using Engine;

namespace QVFW;

/// <summary>A text whose rectangle takes the size of its content.</summary>
[PublicAPI]
public sealed class TextAutoSize : Component
{
    public bool FixWidth { get; set; }

    public bool FixHeight { get; set; } = true;

    public void ResizeTextRect()
    {
        if (Get<Text>() is not { } text)
            return;

        // FixHeight wins when both are set, so FixWidth counts only once FixHeight is turned off.
        if (FixHeight)
            Object.Rect!.SetWidth(text.PreferredWidth);
        else if (FixWidth)
            Object.Rect!.SetHeight(text.PreferredHeight);
    }

    protected override void Created()
    {
        var fit = Object.GetOrAdd<FitContent>();
        (fit.Width, fit.Height) = (true, true);
    }
}
