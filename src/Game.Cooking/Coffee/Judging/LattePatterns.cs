using Engine;
using SkiaSharp;

namespace CookingScene.Coffee;

/// <summary>The patterns that latte art is compared with, as pixels of the size of a board's sample.</summary>
public static class LattePatterns
{
    private static readonly PerWorld<Dictionary<int, Texture?>> known = new(() => []);

    public static Texture? Find(int product) =>
        known.Value.TryGetValue(product, out var pattern) ? pattern : known.Value[product] = Draw(product);

    private static Texture? Draw(int product)
    {
        if (World.Current.Pictures.Find($"Cooking/cookingimg/cookingok/{product}") is not { } picture)
            return null;

        using var image = picture.Rasterize(LatteBoard.SampleSide, LatteBoard.SampleSide);
        using var pixels = SKBitmap.FromImage(image);
        return Texture.From(pixels);
    }
}
