using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A text in one style, with colour and size tags inside.</summary>
public abstract class TextVisual : Visual
{
    // A bit beside that of the fading, which writes to the same text.
    private static readonly Channel typed =
        new(2, static x => new Vector4(((TextVisual)x).VisibleCharacters), static (x, v) => ((TextVisual)x).VisibleCharacters = (int)v.X);

    private readonly TextLayout layout = new();
    private readonly List<(SKTextBlob Blob, SKColor? Color)> blobs = [];
    private string text = "";
    private (string, TextStyle, Vector2, bool) laidOutFor;
    private (int, TextAlign) drawnFor;
    private bool isLaidOut;

    protected TextVisual() => Tint = new SKColor(0xff6e4226);

    public string Text
    {
        get => text;
        set
        {
            if (text == value)
                return;

            text = value ?? "";
            Object?.WishChanged();
        }
    }

    public float FontSize
    {
        get;
        set
        {
            field = value;
            Object?.WishChanged();
        }
    } = 40;

    public TextAlign Align { get; set; }

    /// <summary>The colour around the characters, drawn <see cref="OutlineWidth"/> wide on each side.</summary>
    public SKColor Outline { get; set; }

    public float OutlineWidth { get; set; }

    public float LineSpacing { get; set; } = 1;

    public float LetterSpacing { get; set; }

    /// <summary>Reads colour and size tags.</summary>
    public bool Rich { get; set; } = true;

    public bool Thin { get; set; }

    /// <summary>Breaks lines at the edge of the rectangle.</summary>
    public bool Wrap { get; set; } = true;

    /// <summary>A text too large for its rectangle shrinks down to this share of its size.</summary>
    public float Shrink { get; set; } = 0.6f;

    /// <summary>Shows only the first characters, for texts that are typed out.</summary>
    public int VisibleCharacters { get; set; } = int.MaxValue;

    /// <summary>
    /// How far right and down the lines stand from their place. The rectangle stays: one that left the screen would hide its text.
    /// </summary>
    public Vector2 Scroll { get; set; }

    /// <summary>The characters that show; tags are not among them.</summary>
    public int Length => Layout.Length;

    public int LineCount => Layout.LineCount;

    private TextStyle Style => new(FontSize, LineSpacing, LetterSpacing, Rich, Thin);

    /// <summary>The lines as they fit the rectangle now.</summary>
    public TextLayout Layout
    {
        get
        {
            var box = Box;
            var wanted = (text, Style, box, Wrap);
            if (isLaidOut && wanted == laidOutFor)
                return layout;

            Fit(box);
            laidOutFor = wanted;
            isLaidOut = true;
            drawnFor = (-1, default);
            return layout;
        }
    }

    /// <summary>The room that the text must keep to; infinite where nothing bounds it.</summary>
    protected virtual Vector2 Box => new(float.PositiveInfinity);

    /// <summary>The size that the text takes, broken at a width.</summary>
    public Vector2 Measure(float maxWidth = float.PositiveInfinity)
    {
        var measured = TextLayout.Of(text, Style, maxWidth);
        return new Vector2(measured.Width, measured.Height);
    }

    public float PreferredWidth => MathF.Ceiling(Measure().X);

    /// <summary>The height at the present width.</summary>
    public float PreferredHeight => MathF.Ceiling(Measure(Wrap ? Box.X : float.PositiveInfinity).Y);

    /// <summary>Shows the text letter by letter. Tags count for nothing and stay whole; completing the tween shows all at once.</summary>
    public Tween TypeOut(float charactersPerSecond = 20)
    {
        VisibleCharacters = 0;
        return World.Tweens.Start(Object, this, typed, new Vector4(Length), Length / charactersPerSecond)
            .From(0f).Ease(Ease.Linear).Then(() => VisibleCharacters = int.MaxValue);
    }

    /// <summary>The box of a character in drawing coordinates.</summary>
    public SKRect BoxOf(int character)
    {
        var box = Layout.BoxOf(character);
        var (width, _, _) = layout.Line(layout.LineOf(character));
        box.Offset(LineStart(width) + Scroll.X, Top);
        return box;
    }

    internal override SKRect Reach
    {
        get
        {
            // Strokes and slanted ends stand out of their line.
            float margin = OutlineWidth + FontSize / 4;
            var lines = SKRect.Create(LineStart(Layout.Width) + Scroll.X, Top, layout.Width, layout.Height);
            lines.Inflate(margin, margin);
            return lines;
        }
    }

    internal override int? Look => HashCode.Combine(text, Style, Bounds, Tint,
        HashCode.Combine(Outline, OutlineWidth), HashCode.Combine(Align, Wrap, Shrink), VisibleCharacters, Scroll);

    public override void Draw(Painter painter)
    {
        var shown = Layout;
        if (drawnFor != (VisibleCharacters, Align))
        {
            drawnFor = (VisibleCharacters, Align);
            ForgetBlobs();
            blobs.AddRange(shown.Blobs(LineStart, VisibleCharacters));
        }

        if (blobs.Count == 0)
            return;

        float top = Top;
        if (OutlineWidth > 0)
        {
            var stroke = painter.Stroke(Outline.WithAlpha((byte)(Outline.Alpha * Tint.Alpha / 255)), OutlineWidth * 2);
            foreach (var (blob, _) in blobs)
                painter.Canvas.DrawText(blob, Scroll.X, top, stroke);
        }

        var fill = painter.Fill(Tint);
        var plain = fill.Color;
        foreach (var (blob, color) in blobs)
        {
            fill.Color = color is { } own ? own.WithAlpha((byte)(own.Alpha * plain.Alpha / 255)) : plain;
            painter.Canvas.DrawText(blob, Scroll.X, top, fill);
        }
    }

    protected override void Destroyed() => ForgetBlobs();

    private void ForgetBlobs()
    {
        foreach (var (blob, _) in blobs)
            blob.Dispose();

        blobs.Clear();
    }

    private float Top
    {
        get
        {
            var area = Area;
            return area.Top + (area.Height - layout.Height) * Align.FromTop() + Scroll.Y;
        }
    }

    /// <summary>What the text is aligned in.</summary>
    protected abstract SKRect Area { get; }

    private float LineStart(float width)
    {
        var area = Area;
        return area.Left + (area.Width - width) * Align.FromLeft();
    }

    private void Fit(Vector2 box)
    {
        float width = Wrap ? box.X : float.PositiveInfinity;
        for (float share = 1f; ; share -= 0.05f)
        {
            layout.Set(text, Style with { Size = FontSize * share }, width);
            bool fits = layout.Width <= box.X + 0.5f && (layout.Height <= box.Y + 0.5f || layout.LineCount == 1);
            if (fits)
                KeepWords(Style with { Size = FontSize * share }, box);
            if (fits || share <= Shrink)
                return;
        }
    }

    /// <summary>Gives a text that tears words one more line, if its rectangle has room for it.</summary>
    private void KeepWords(TextStyle style, Vector2 box)
    {
        int lines = layout.LineCount;
        bool hasRoom = float.IsFinite(box.Y) && layout.Height * (lines + 1) / lines <= box.Y;
        if (lines < 2 || !hasRoom || !layout.TearsWords)
            return;

        layout.Set(text, style, box.X, mayGrow: true);
        if (layout.LineCount > lines + 1 || layout.Height > box.Y)
            layout.Set(text, style, box.X);
    }
}

/// <summary>A text that stands in the world, aligned around its own place.</summary>
public sealed class WorldText : TextVisual
{
    /// <summary>Breaks lines at this width in pixels.</summary>
    public float MaxWidth { get; set; } = float.PositiveInfinity;

    public override SKRect Bounds
    {
        get
        {
            var (width, height) = (Layout.Width, Layout.Height);
            return SKRect.Create(-width, -height, 2 * width, 2 * height);
        }
    }

    protected override Vector2 Box => new(MaxWidth, float.PositiveInfinity);

    protected override SKRect Area => default;
}
