/*
 * Builds three separate worlds, one of moving sprites, one of particles and one of animated
 * models, and measures their ticks. Each benchmark ticks just one world, so the loads do not mix.
 * The sprites are measured twice, alone and with a pass of the renderer.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;
using SkiaSharp;

namespace Benchmarks;

/// <summary>Ticks of busy scenes. Each must stay far below a sixtieth of a second and leave no garbage.</summary>
[MemoryDiagnoser]
public class MovementBenchmarks
{
    /// <summary>
    /// Takes the drawing calls without painting pixels, so the renderer's own work is measured and
    /// not the rasterizing.
    /// </summary>
    private readonly SKCanvas nowhere = new SKNoDrawCanvas(1080, 1920);
    private World sprites = null!;
    private World toppings = null!;
    private World figures = null!;

    [GlobalSetup]
    public void Fill()
    {
        sprites = new World();
        new SceneObject("camera", null, sprites) { LocalPosition = new Vector3(5, 9, -50) }.Add<Camera>();
        var picture = sprites.Pictures.Load("any");
        for (int i = 0; i < 1000; i++)
        {
            // Spreads the sprites over 10 columns, 17 lines and 7 depths: sprite 999 stands at (9,
            // 16, 5).
            var sprite = new SceneObject("sprite", null, sprites) { LocalPosition = new Vector3(i % 10, i / 60, i % 7) };
            sprite.Add<Sprite>().Picture = picture;
            // The endless loop keeps all sprites moving however many ticks are measured; a finite
            // one would leave later ticks with nothing to do.
            sprite.MoveLocalTo(new Vector3(3, 3, 0), 1).Relative().Loop(-1, LoopMode.PingPong).Ease(Ease.InOutSine);
        }

        toppings = new World();
        var shaker = new Particles
        {
            Max = 3000,
            Life = Vector2.Zero,
            Burst = 3000,
            Gravity = new Vector2(0, -10),
            Spin = new Vector2(10, 90)
        };
        new SceneObject("shaker", null, toppings).Add(shaker);

        figures = new World(ContentIndex.Locate());
        for (int i = 0; i < 50; i++)
        {
            var guest = new SceneObject("guest", null, figures);
            guest.Add<ModelView>().Model = "Models/Guest";
            guest.Add<Animator>().Controller = "Models/Guest";
        }
    }

    [Benchmark]
    public void ThousandMovingSprites() => sprites.Tick();

    [Benchmark]
    public void ThousandMovingSpritesInOrder()
    {
        sprites.Tick();
        sprites.Renderer.Draw(nowhere, new SKRectI(0, 0, 1080, 1920));
    }

    [Benchmark]
    public void ThreeThousandToppings() => toppings.Tick();

    [Benchmark]
    public void FiftyGuests() => figures.Tick();
}
