using System.Numerics;
using Engine;
using SkiaSharp;

namespace RareviZudiriMatchScene;

public static partial class TextureCompress
{
    [PublicAPI]
    public static void Bilinear(ref Texture tex, int newWidth, int newHeight) =>
        ThreadedScale(ref tex, newWidth, newHeight, useBilinear: true);
}
