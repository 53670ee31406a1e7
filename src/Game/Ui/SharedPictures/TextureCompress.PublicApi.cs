/*
 * Replaces the caller's texture with a scaled one. Both public methods lead to ThreadedScale,
 * which reads the pixels once, lets workers fill separate rows of one shared result array, and
 * uploads it when all are done. The workers need no lock, since the source is only read and no two
 * of them get the same row.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace RareviZudiriMatchScene;

/// <summary>Scales pictures, with the rows split over the machine's processors.</summary>
public static class TextureCompress
{
    /// <summary>The rows of one worker.</summary>
    /// <param name="end">The first row of the next worker.</param>
    public readonly record struct ThreadData(int start, int end);

    [PublicAPI]
    public static void Point(ref Texture tex, int newWidth, int newHeight) =>
        ThreadedScale(ref tex, newWidth, newHeight, useBilinear: false);

    [PublicAPI]
    public static void Bilinear(ref Texture tex, int newWidth, int newHeight) =>
        ThreadedScale(ref tex, newWidth, newHeight, useBilinear: true);

    [PublicAPI]
    private static void ThreadedScale(ref Texture tex, int newWidth, int newHeight, bool useBilinear)
    {
        var scaling = new Scaling(tex.Read(), tex.Width, tex.Height, newWidth, newHeight, useBilinear);
        // No more workers than rows, so each has at least one. The inner Max keeps Clamp from
        // throwing when the height is 0.
        int workers = Math.Clamp(Environment.ProcessorCount, 1, Math.Max(1, newHeight));
        int slice = newHeight / workers;
        // The last worker also takes the rows that the division leaves over: 10 rows for 4 workers
        // give 2, 2, 2 and 4.
        Parallel.For(0, workers, worker =>
            scaling.Scale(new ThreadData(slice * worker, worker == workers - 1 ? newHeight : slice * (worker + 1))));
        // The old texture can go only now that its pixels are read and scaled; the caller's
        // variable then gets the new one.
        tex.Dispose();
        tex = new Texture(newWidth, newHeight);
        tex.Write(0, 0, newWidth, newHeight, scaling.Result);
    }

    private sealed class Scaling(SKColor[] source, int width, int height, int newWidth, int newHeight, bool useBilinear)
    {
        /// <summary>
        /// One less than the width leaves a right neighbour to blend with: from 4 to 8 pixels the
        /// ratio is 0.375, so the last x falls on 2.625, between 2 and 3.
        /// </summary>
        private readonly float ratioX = useBilinear ? (width - 1) / (float)newWidth : width / (float)newWidth;
        private readonly float ratioY = useBilinear ? (height - 1) / (float)newHeight : height / (float)newHeight;

        public SKColor[] Result { get; } = new SKColor[newWidth * newHeight];

        public void Scale(ThreadData rows)
        {
            for (int y = rows.start; y < rows.end; y++)
            {
                for (int x = 0; x < newWidth; x++)
                    Result[(y * newWidth) + x] = useBilinear ? BilinearScale(x, y) : PointScale(x, y);
            }
        }

        private SKColor PointScale(int x, int y) => source[((int)(ratioY * y) * width) + (int)(ratioX * x)];

        private SKColor BilinearScale(int x, int y)
        {
            var (fromX, fromY) = (x * ratioX, y * ratioY);
            int left = (int)fromX;
            int low = (int)fromY;
            var bottom = Vector4.Lerp(At(left, low), At(left + 1, low), fromX - left);
            var top = Vector4.Lerp(At(left, low + 1), At(left + 1, low + 1), fromX - left);
            // The cast to byte cuts off fractions, so the added half makes it round: 99.6 becomes
            // 100, not 99.
            var mixed = Vector4.Lerp(bottom, top, fromY - low) + new Vector4(.5f);
            return new SKColor((byte)mixed.X, (byte)mixed.Y, (byte)mixed.Z, (byte)mixed.W);
        }

        private Vector4 At(int x, int y)
        {
            // A source one pixel wide or high has no next neighbour, so the edge pixel stands in
            // for it.
            var color = source[(Math.Min(y, height - 1) * width) + Math.Min(x, width - 1)];
            return new Vector4(color.Red, color.Green, color.Blue, color.Alpha);
        }
    }
}
