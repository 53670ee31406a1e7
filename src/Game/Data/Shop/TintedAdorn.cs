using SkiaSharp;

namespace Gloabal;

/// <summary>The decorations that are drawn in white and get their colour from a tint: icing eyes, mouths and lines.</summary>
public static class TintedAdorn
{
    /// <summary>The tint until the cook chooses another.</summary>
    public static readonly SKColor Chocolate = new(0xff392218);

    public static bool Contains(string id) => int.TryParse(id, out int number) && number
        is 1026 or 1028 or 1033 or (>= 1044 and <= 1060) or (>= 1062 and <= 1071)
        or (>= 2007 and <= 2013) or (>= 2015 and <= 2021) or 2054 or 2055
        or (>= 3023 and <= 3031) or 3037 or 3038;

    public static SKColor TintOf(string id) => Contains(id) ? Chocolate : SKColors.White;
}
