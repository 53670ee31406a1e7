using SkiaSharp;

/// <summary>What a popup lays over everything below it, where that isn't the usual <see cref="PopupManager.COLOR_DIALOG_BG"/>.</summary>
internal static class PopupOverlay
{
    /// <summary>Leaves everything as bright as it is, and still keeps taps away from it.</summary>
    public static SKColor Clear => SKColors.Transparent;

    public static SKColor Darker => SKColors.Black.WithAlpha(230);
}
