using CookingScene.Coffee;
using Engine;
using SkiaSharp;

public sealed partial class pHash
{
    private const int Side = 32;
    private const int HashSide = 8;

    /// <summary>Likeness to a product's pattern, or 0 for a product without one.</summary>
    [PublicAPI]
    public static float getSimilarityBypHash(int id, Texture tex2) =>
        LattePatterns.Find(id) is { } target ? computeDistance(HashOf(target), HashOf(tex2)) : 0;

    /// <summary>Sorts the pixels into four pure colours: dark green, strong red, light blue, and white for the rest.</summary>
    [PublicAPI]
    public static Texture dealTexture(Texture tex) => Map(tex, pixel =>
    {
        pixel.ToHsv(out _, out float saturation, out _);
        return pixel.Alpha == 0 ? SKColors.White : Grey(pixel) switch
        {
            < 25 => SKColors.Lime,
            < 126 when saturation >= 90 => SKColors.Red,
            < 220 => SKColors.White,
            _ => SKColors.Blue,
        };
    });

    [PublicAPI]
    public static Texture Tex2Gray(Texture tex) => Map(tex, pixel => Shade(Grey(pixel)));

    [PublicAPI]
    public static float[,] image2F(Texture tex) => Grid(tex.Width, (x, y) => tex[x, y].Red / 255f);

    [PublicAPI]
    public static float[,] creatDCTMatrix(int size) => Grid(size, (i, j) => cfunc(i, size) * MathF.Cos(i * (j + 0.5f) * MathF.PI / size));

    [PublicAPI]
    public static float cfunc(int n, int size) => MathF.Sqrt((n == 0 ? 1f : 2f) / size);

    [PublicAPI]
    public static float[,] Transpose(float[,] C) => Grid(C.GetLength(0), (i, j) => C[j, i]);

    [PublicAPI]
    public static float[,] Multiply(float[,] C1, float[,] C2) =>
        Grid(C1.GetLength(0), (j, i) => Enumerable.Range(0, C1.GetLength(0)).Sum(k => C1[j, k] * C2[k, i]));

    [PublicAPI]
    public static float averageDCT(float[,] dct) => dct.Cast<float>().Average();

    /// <summary>A bit for each of the lowest frequencies: whether it is at least as strong as the average.</summary>
    [PublicAPI]
    public static string getHash(float[,] dct, float aver) =>
        string.Concat(Enumerable.Range(0, HashSide * HashSide).Select(bit => dct[bit / HashSide, bit % HashSide] >= aver ? '1' : '0'));

    /// <summary>The share of equal bits, so 1 is alike. The name would let one expect the opposite.</summary>
    [PublicAPI]
    public static float computeDistance(string hash1, string hash2) =>
        (float)hash1.Zip(hash2).Count(p => p.First == p.Second) / hash1.Length;

    /// <summary>For tuning: shows numbers from 0 to 1 as greys.</summary>
    [PublicAPI]
    public static Texture Float2Texture(float[,] f) =>
        SimilarPicture.CreateTexture([.. Transpose(f).Cast<float>().Select(value => Shade(255 * Math.Clamp(value, 0, 1)))]);

    [PublicAPI]
    private static string HashOf(Texture picture)
    {
        float[,] cosines = creatDCTMatrix(Side);
        float[,] greys = image2F(Tex2Gray(SimilarPicture.ReduceSize(dealTexture(picture), Side)));
        float[,] dct = Multiply(Multiply(cosines, greys), Transpose(cosines));
        return getHash(dct, averageDCT(dct));
    }

    [PublicAPI]
    private static float Grey(SKColor pixel) => ((30 * pixel.Red) + (59 * pixel.Green) + (11 * pixel.Blue)) / 100f;

    [PublicAPI]
    private static SKColor Shade(float grey) => Smear.Colour(new(grey));
}
