using SkiaSharp;

namespace Gloabal;

/// <summary>The decorations that are drawn in white and get their colour from a tint: icing eyes, mouths and lines.</summary>
public static class TintedAdorn
{
    public static bool Contains(string id) => TintIn(id).Length > 0;

    /// <summary>The tint until the cook chooses another; white for a decoration that has its own colours.</summary>
    public static SKColor TintOf(string id) => TintIn(id) is { Length: > 0 } tint ? SKColor.Parse(tint) : SKColors.White;

    /// <summary>For a picture that shows any kind of goods.</summary>
    public static SKColor TintOf(GoodsBigType type, string id) => type == GoodsBigType.Adorn ? TintOf(id) : SKColors.White;

    private static string TintIn(string id) => ProxyCollection.adornSourceProxy.GetData(id)?.tint ?? "";
}
