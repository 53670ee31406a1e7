using System.Diagnostics;
using System.Runtime.CompilerServices;
using Engine;
using SkiaSharp;

namespace Desktop.Tests;

public class TextureTests
{
    [Fact]
    public void TheGpuShowsEachChangeOfATexture()
    {
        using var context = new GraphicsContext("texture", 100, 100, offscreen: true);
        using var world = new World { Strict = true };
        using var texture = new Texture(100, 100);
        texture.Fill(SKColors.Green);
        var camera = new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        camera.Size = 0.5f;
        camera.Background = SKColors.Black;
        new SceneObject("latte").Add<Sprite>().Picture = texture.Picture;

        SKColor[] Look(params (int X, int Y)[] places)
        {
            world.Renderer.Draw(context.Surface.Canvas, new SKRectI(0, 0, 100, 100));
            using var picture = context.Snapshot();
            using var pixels = SKBitmap.FromImage(picture);
            return [.. places.Select(at => pixels.GetPixel(at.X, 99 - at.Y))];
        }

        Assert.Equal([SKColors.Green, SKColors.Green], Look((10, 20), (70, 80)));
        texture[10, 20] = SKColors.Red;
        Assert.Equal([SKColors.Red, SKColors.Green, SKColors.Green], Look((10, 20), (11, 20), (70, 80)));
        texture[70, 80] = SKColors.Blue;
        texture[10, 20] = SKColors.White;
        Assert.Equal([SKColors.White, SKColors.Green, SKColors.Blue], Look((10, 20), (10, 21), (70, 80)));
        texture.Changed(10, 20, 5, 0);
        texture.Changed(10, 100, 5, 5);
        Assert.Equal([SKColors.White], Look((10, 20)));
    }

    /// <summary>The collector runs on a thread of its own, where nothing of the GPU may be freed while a picture is drawn.</summary>
    [Fact]
    public void ADroppedTextureLeavesTheGpuWithTheNextPicture()
    {
        using var context = new GraphicsContext("texture", 100, 100, offscreen: true);
        using var world = new World { Strict = true };
        var sprite = new SceneObject("photo").Add<Sprite>();
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        ShowAndDrop();

        Collect();
        long dropped = UsedBytes();
        Draw();
        Assert.InRange(UsedBytes(), 0, dropped - (4 * 500 * 500));

        [MethodImpl(MethodImplOptions.NoInlining)]
        void ShowAndDrop()
        {
            sprite.Picture = new Texture(500, 500).Picture;
            Draw();
            sprite.Picture = null;
            Draw();
        }

        void Draw()
        {
            world.Renderer.Draw(context.Surface.Canvas, new SKRectI(0, 0, 100, 100));
            context.Present();
        }

        long UsedBytes()
        {
            context.Skia.PurgeUnlockedResources(false);
            context.Skia.GetResourceCacheUsage(out _, out long bytes);
            return bytes;
        }
    }

    /// <summary>As in a list of players, whose heads are read anew whenever it opens.</summary>
    [Fact]
    public void PagesOfPicturesMayChangeWhileTheCollectorRuns()
    {
        const int Pages = 200, Heads = 40;
        using var context = new GraphicsContext("pages", 360, 640, offscreen: true);
        using var world = new World { Strict = true };
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        var heads = Enumerable.Range(0, Heads).Select(_ => new SceneObject("head").Add<Sprite>()).ToArray();

        using var end = new CancellationTokenSource();
        var collector = new Thread(() =>
        {
            while (!end.IsCancellationRequested)
            {
                long began = Stopwatch.GetTimestamp();
                Collect();

                // After other tests the heap is large, and drawing would stand still nearly all the time.
                end.Token.WaitHandle.WaitOne(Stopwatch.GetElapsedTime(began));
            }
        });
        collector.Start();

        for (int page = 0; page < Pages; page++)
        {
            foreach (var head in heads)
                head.Picture = new Texture(160, 160).Picture;

            world.Renderer.Draw(context.Surface.Canvas, new SKRectI(0, 0, 360, 640));
            context.Present();
        }

        end.Cancel();
        collector.Join();
    }

    private static void Collect()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
}
