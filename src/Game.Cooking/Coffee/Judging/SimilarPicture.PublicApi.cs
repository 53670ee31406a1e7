/*
 * Makes the comparison visible for tuning and offers a stepped cost for pixel differences. Both
 * drawing methods pass colour arrays through CreateTexture and SpCreate to a sprite; DrawSplitTex
 * first cuts tex0 and tex1 with the split that CalSplitSimilar scores.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

public sealed partial class SimilarPicture
{
    /// <summary>A coarser cost of a difference in pixels.</summary>
    [PublicAPI]
    public static float CalDiffScore(int sou, int dst) =>
        Math.Abs(sou - dst) switch { 0 => 0, <= 50 => 0.05f, <= 100 => 0.1f, <= 200 => 0.2f, < 500 => 0.3f, _ => 0.33f };

    /// <summary>For tuning: lays out the tiles of both pictures side by side.</summary>
    [PublicAPI]
    public void DrawSplitTex()
    {
        // Without this, a second call would leave the earlier tiles beneath the new ones.
        Object.Find("tiles")?.DestroyNow();
        var holder = new SceneObject("tiles", Object);
        foreach (var (prefix, picture, left) in new[] { ("s", tex0, 0), ("d", tex1, 3) })
        {
            // A picture that isn't set gives no tiles, and the other is still laid out.
            foreach (var (i, tile) in (picture == null ? [] : SplitTexture(picture, Tiles)).Index())
            {
                // Tile 5 of tex1 lands at x = 3 + 2, y = 1.
                var shown = new SceneObject(prefix + i, holder) { LocalPosition = new Vector3(left + (i % 3), i / 3, 0) };
                shown.Add<Sprite>().Picture = SpCreate(CreateTexture(tile));
            }
        }
    }

    /// <summary>For tuning: shows a square of pixels.</summary>
    [PublicAPI]
    public void DrawTexture(SKColor[] px) =>
        (Object.Find("100") ?? new SceneObject("100", Object)).GetOrAdd<Sprite>().Picture = SpCreate(CreateTexture(px));

    [PublicAPI]
    public static Picture SpCreate(Texture t) => t.Picture;

    [PublicAPI]
    public static Texture CreateTexture(SKColor[] color)
    {
        // The array has to hold a full square: 900 colours give a side of 30.
        int side = (int)MathF.Sqrt(color.Length);
        var texture = new Texture(side, side);
        texture.Write(0, 0, side, side, color);
        return texture;
    }
}
