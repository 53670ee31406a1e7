using Engine;

namespace Gloabal;

/// <summary>Holds a text to scroll through, and gets lower for a short one.</summary>
public sealed class HelpCard : Component
{
    private const float Lowest = 440;

    private float usualHeight;

    public Text heading { get; set; } = null!;

    public Text words { get; set; } = null!;

    public void Show(string title, string text)
    {
        heading.Text = title;
        words.Text = text;

        var card = Object.Rect!;
        usualHeight = usualHeight > 0 ? usualHeight : card.Height;
        card.SetHeight(usualHeight);
        Layout.Now(Object);

        float spare = Object.GetBelow<ScrollView>()!.Object.Rect!.Height - words.Object.Rect!.Height;
        card.SetHeight(MathF.Max(Lowest, usualHeight - MathF.Max(0, spare)));
    }
}
