using CookingScene.Coffee;
using Engine;
using SkiaSharp;

/// <summary>
/// Compares latte art with its pattern by how much foam, chocolate and caramel there is: in the whole picture, and in each of nine tiles.
/// 1 is alike.
/// </summary>
public sealed partial class SimilarPicture : Component
{
    private const int Tiles = 9;
    private const float Tolerance = 0.02f;

    /// <summary>The side of the pictures that are compared.</summary>
    public int compressSize { get; set; } = 90;

    /// <summary>The pictures that <see cref="DrawSplitTex"/> shows.</summary>
    [NotASetting]
    public Texture? tex0 { get; set; }

    [NotASetting]
    public Texture? tex1 { get; set; }

    public static bool isMilk(SKColor c) => c is { Red: >= 226 and <= 234, Green: >= 220 and <= 224, Blue: >= 201 and <= 215 };

    public static bool isChocolate(SKColor c) => c is { Red: >= 21 and <= 89, Green: <= 39, Blue: <= 14 };

    public static bool isCaramel(SKColor c) => c is { Red: >= 246, Green: >= 101 and <= 121, Blue: <= 19 };

    /// <summary>
    /// Likeness to a product's pattern, or 0 for a product without one. In spite of the name no hash is taken: <see cref="pHash"/> does
    /// that.
    /// </summary>
    public float getSimilarityBypHash(int id, Texture picture) => LattePatterns.Find(id) is { } target ? CalSimilar(target, picture) : 0;

    /// <param name="tex0">The pattern.</param>
    public float CalSimilar(Texture tex0, Texture tex1)
    {
        var a = ReduceSize(tex0, compressSize);
        var b = ReduceSize(tex1, compressSize);
        float whole = CalSingleSimilar(GetColorPX(a), GetColorPX(b), compressSize);
        float tiles = CalSplitSimilar(a, b);
        float result = (whole * 0.3f) + (tiles * 0.7f);
        Log.Debug($"<color=yellow> 整图比较 {whole} 9宫格比较 {tiles} </color>");
        Log.Debug($"<color=red>最终得分：{result} </color>");
        return result;
    }

    /// <summary>Picks pixels at whole steps from the lower left corner; what is left over at the top and right is dropped.</summary>
    public static Texture ReduceSize(Texture tex, int size)
    {
        if (size < 1)
            throw new ArgumentOutOfRangeException(nameof(size), "图片错误");

        var small = new Texture(size, size);
        for (int y = 0; y < size; y++)
        {
            var from = tex.Row(tex.Height / size * y);
            var to = small.Row(y);
            for (int x = 0; x < size; x++)
                to[x] = from[tex.Width / size * x].WithAlpha(255);
        }

        return small;
    }

    /// <summary>All pixels, the lowest row first.</summary>
    public static SKColor[] GetColorPX(Texture tex) => tex.Read();

    /// <summary>A colour on one side only costs the whole picture all, a tile a third; unequal amounts cost the difference.</summary>
    public float CalSingleSimilar(SKColor[] sou, SKColor[] dst, int size)
    {
        int[] wanted = Count(sou);
        int[] made = Count(dst);
        float score = 1;
        for (int k = 0; k < wanted.Length; k++)
        {
            if (wanted[k] == 0 != (made[k] == 0))
                score -= size == compressSize ? 1 : 0.3333f;
        }

        if (score <= 0)
            return 0;

        float weight = wanted.Count(pixels => pixels > 0) switch { 2 => 0.5f, 3 => 0.33f, _ => 1 };
        for (int k = 0; k < wanted.Length; k++)
        {
            float difference = MathF.Abs(CalPercent(wanted, k, size) - CalPercent(made, k, size));
            if (wanted[k] > 0 && made[k] > 0 && difference > Tolerance)
                score -= weight * difference;
        }

        return score;
    }

    public float CalSplitSimilar(Texture tex0, Texture tex1)
    {
        float[] scores = [.. SplitTexture(tex0, Tiles).Zip(SplitTexture(tex1, Tiles), (a, b) => CalSingleSimilar(a, b, compressSize / 3))];
        Log.Debug($"<color=green>9x9split score:{string.Join(" ; ", scores)} ;  </color>");
        return scores.Sum() / Tiles;
    }

    public static List<SKColor[]> SplitTexture(Texture tex, int size) =>
        [.. Enumerable.Range(0, size).Select(i => SplitTexture9X9(tex, i))];

    /// <summary>One of nine tiles, counted in rows from the lower left.</summary>
    public static SKColor[] SplitTexture9X9(Texture tex, int index)
    {
        int side = tex.Width / 3;
        return tex.Read(side * (index % 3), side * (index / 3), side, side);
    }

    public static float CalPercent(int[] sou, int index, int totalSize) => (float)sou[index] / (totalSize * totalSize);

    private static int[] Count(SKColor[] pixels)
    {
        int[] counts = new int[3];
        foreach (var pixel in pixels)
        {
            if (isMilk(pixel))
                counts[0]++;
            else if (isChocolate(pixel))
                counts[1]++;
            else if (isCaramel(pixel))
                counts[2]++;
        }

        return counts;
    }
}
