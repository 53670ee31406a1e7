using SkiaSharp;

namespace Engine;

/// <summary>The caret, the selection and the line under a composition. It stands on the object of the text, below the characters.</summary>
internal sealed class InputMarks : Visual
{
    private static readonly SKColor selection = new(0x80f7c873);
    private static readonly SKColor ink = new(0xffa9601f);

    public (int From, int To) Selection { get; set; }

    public (int From, int To) Composition { get; set; }

    /// <summary>The character that the caret stands before; below 0 there is none.</summary>
    public int Caret { get; set; } = -1;

    public double ShownSince { get; set; }

    public override SKRect Bounds => SKRect.Inflate(base.Bounds, 4, 4);

    public override void Draw(Painter painter)
    {
        if (Get<Text>() is not { } text)
            return;

        for (int i = Selection.From; i < Selection.To; i++)
            painter.Canvas.DrawRect(text.BoxOf(i), painter.Fill(selection));

        for (int i = Composition.From; i < Composition.To; i++)
        {
            var box = text.BoxOf(i);
            painter.Canvas.DrawRect(SKRect.Create(box.Left, box.Bottom - 4, box.Width, 3), painter.Fill(ink));
        }

        if (Caret < 0 || (World.Time.Real - ShownSince) % 1 > 0.55)
            return;

        var at = text.BoxOf(Caret);
        painter.Canvas.DrawRoundRect(SKRect.Create(at.Left - 2, at.Top + 3, 4, at.Height - 6), 2, 2, painter.Fill(ink));
    }
}
