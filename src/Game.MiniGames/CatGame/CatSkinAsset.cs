using Engine;
using SkiaSharp;

namespace CatGameScene;

/// <summary>One of the looks that a cat draws from: pictures for its faces and legs, and the colours of its body.</summary>
public sealed class CatSkinAsset : Component
{
    /// <summary>The head as usual, with closed eyes, and with a mood.</summary>
    public string tou_normal = "";
    public string tou_close = "";
    public string tou_emoji = "";

    /// <summary>A front leg and a hind leg.</summary>
    public string qiantui = "";
    public string houtui = "";

    /// <summary>The fur, its stripes and the belly.</summary>
    public SKColor[] shenti = [];
}
