using System.Numerics;
using BenchmarkDotNet.Attributes;
using CookingScene;
using Engine;
using SkiaSharp;

namespace Benchmarks;

/// <summary>A dish under 3,000 grains of sugar. A tick must stay under 2 ms, with the work of handing them to the renderer.</summary>
[MemoryDiagnoser]
public class ToppingBenchmarks
{
    private const int Grains = 3000;

    private readonly SKCanvas nowhere = new SKNoDrawCanvas(1080, 1920);
    private World world = null!;
    private Topping sugar = null!;

    [GlobalSetup]
    public void Strew()
    {
        world = new World(ContentIndex.Locate());
        new SceneObject("camera", null, world) { LocalPosition = new Vector3(0, 0, -50) }.Add<Camera>().Size = 1.5f;
        sugar = new SceneObject("sugar", null, world).Add<Topping>();
        sugar.Source = "Kitchen/Dessert/dot";
        sugar.StartSize = 0.026f;
        sugar.Radius = 0.65f;
        sugar.IsLoose = true;
        sugar.Max = int.MaxValue;
        for (int i = 0; i < Grains; i++)
            sugar.Emit(Vector3.Zero);

        world.Advance(1);
    }

    [Benchmark]
    public void AtRest() => TickAndDraw();

    /// <summary>More come as fast as a shaker can give them.</summary>
    [Benchmark]
    public void WhileShaking()
    {
        sugar.RateOverTime = 400;
        TickAndDraw();
    }

    private void TickAndDraw()
    {
        world.Tick();
        world.Renderer.Draw(nowhere, new SKRectI(0, 0, 1080, 1920));
    }
}
