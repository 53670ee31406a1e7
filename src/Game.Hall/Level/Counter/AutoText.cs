using System.Numerics;
using Engine;

/// <summary>A box as wide as its text, up to a width at which the text wraps.</summary>
public sealed partial class AutoText : Component, INeedsRect
{
    public float MinWidth { get; set; } = 72;

    public float MaxWidth { get; set; } = 300;

    public float MinHeight { get; set; } = 38;

    /// <summary>By how much the box is wider than its text.</summary>
    public float offsetX { get; set; } = 24;

    public float offsetY { get; set; }

    public void SetText(string text)
    {
        var frame = Object.Need("Text").Rect!;
        var shown = Object.Need<Text>("Text/TextChild");
        shown.Text = text;

        float height = Object.Rect!.Height;
        float wanted = shown.Measure().X;
        float width = wanted > MaxWidth ? MaxWidth : wanted + offsetX;
        var textSize = shown.Object.Rect!.Size;
        if (wanted > MaxWidth)
            shown.Object.Rect.SetSize(textSize with { X = MaxWidth - offsetX });
        if (wanted > MaxWidth || width > MinWidth)
            frame.SetSize(new Vector2(width, textSize.Y));

        Object.Rect.SetSize(new Vector2(width, height));
    }
}
