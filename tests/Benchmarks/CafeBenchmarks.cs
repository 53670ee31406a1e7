/*
 * Times one tick and one finished offscreen picture of the CafeCorner scene, with the camera
 * either left where it is or moved before each picture. Open loads the modules before it builds
 * the window and the scene. Both benchmarks go through Show.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Desktop;
using Engine;
using Modules;

namespace Benchmarks;

/// <summary>The cafe corner at 720 x 1280: 30 pictures a second where the processor draws, 60 where a GPU does.</summary>
public class CafeBenchmarks
{
    private GraphicsContext graphics = null!;
    private GameWindow window = null!;
    private SceneObject camera = null!;

    [GlobalSetup]
    public void Open()
    {
        GameModule.LoadAll();
        graphics = new GraphicsContext("cafe", 720, 1280, offscreen: true);
        window = new GameWindow(new World(ContentIndex.Locate()), graphics);
        window.World.Scenes.LoadNow("CafeCorner");
        camera = window.World.Find("camera")!;
        Console.WriteLine($"// Drawn by {graphics.RendererName}");
    }

    [GlobalCleanup]
    public void End()
    {
        window.Dispose();
        graphics.Dispose();
    }

    [Benchmark]
    public void PictureAtRest() => Show();

    [Benchmark]
    public void PictureWhileTheCameraMoves()
    {
        // Set before Show, so that the same picture has it. Only x changes, between -1 and 1 with
        // the tick count: near 1 at tick 157, near -1 at tick 471.
        camera.LocalPosition = new Vector3(MathF.Sin(window.World.Time.Ticks * 0.01f), 49, -89.5f);
        Show();
    }

    private void Show()
    {
        window.World.Tick();
        window.Draw();
        graphics.Present();
        graphics.Finish();
    }
}
