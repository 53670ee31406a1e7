using Engine;
using SkiaSharp;

/// <summary>Another way to compare latte art: the share of equal bits in the perceptual hashes of two pictures.</summary>
public sealed partial class pHash : Component
{
    private static Texture Map(Texture tex, Func<SKColor, SKColor> change)
    {
        var result = new Texture(tex.Width, tex.Height);
        result.Write(0, 0, tex.Width, tex.Height, [.. tex.Read().Select(change)]);
        return result;
    }

    private static float[,] Grid(int size, Func<int, int, float> cell)
    {
        float[,] grid = new float[size, size];
        for (int i = 0; i < size * size; i++)
            grid[i / size, i % size] = cell(i / size, i % size);

        return grid;
    }
}
