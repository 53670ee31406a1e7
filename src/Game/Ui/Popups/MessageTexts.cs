using Engine;

namespace Review;

/// <summary>Lays out the text of a message, so that short and long ones look right on their card.</summary>
internal static class MessageTexts
{
    private const int ManyLines = 3;
    private const float TallestCard = 1500;

    /// <summary>Heightens the card that a text stretches with by what the text lacks. On the tallest card the text shrinks.</summary>
    public static void MakeRoomOn(this Text text, Rect card)
    {
        float missing = text.PreferredHeight - text.Object.Rect!.Height;
        if (missing > 0)
            card.SetHeight(MathF.Min(card.Height + missing, TallestCard));
    }

    /// <summary>A few lines stand in the middle; more are easier to read from the upper left.</summary>
    public static void AlignByLength(this Text text) => text.Align = text.LineCount < ManyLines ? TextAlign.Center : TextAlign.TopLeft;
}
