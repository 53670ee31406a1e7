using System.Numerics;
using BenchmarkDotNet.Attributes;
using Davo3VScene;
using Desktop;
using Engine;
using Gallery;

namespace Benchmarks;

/// <summary>
/// A tick and a picture of the hub with 27 cats, 50 toys and 24 guests at 720 x 1280: under 25 ms where the processor draws.
/// </summary>
public class HubPictureBenchmarks
{
    private GraphicsContext graphics = null!;
    private GameWindow window = null!;
    private SceneObject camera = null!;
    private SceneObject carried = null!;
    private int pictures;

    [Params(false, true)]
    public bool InYard { get; set; }

    [GlobalSetup]
    public void Open()
    {
        var world = CatBenchmarks.OpenFullHub();
        graphics = new GraphicsContext("hub", 720, 1280, offscreen: true);
        window = new GameWindow(world, graphics);
        camera = world.Find("Main Camera 3D")!;

        if (InYard)
        {
            world.Input.Press(900, 900);
            for (int x = 900; x > 100; x -= 20)
                MovePointer(x);

            world.Input.Release(100, 900);
            world.Advance(2);
        }

        camera.Position = camera.Position with { X = InYard ? 0 : -50 };
        carried = InYard
            ? world.FindAll<GroundToy>().MinBy(toy => toy.Object.Position.Length())!.Object
            : world.FindAny<YardCat3D>()!.Object;
        HubCatSamples.FillSeats();

        void MovePointer(int x)
        {
            world.Input.Move(x, 900);
            world.Tick();
        }
    }

    [GlobalCleanup]
    public void End()
    {
        window.Dispose();
        graphics.Dispose();
    }

    [Benchmark]
    public void AtRest()
    {
        window.World.Tick();
        window.Draw();
        graphics.Finish();
    }

    [Benchmark]
    public void CameraMoves()
    {
        camera.Position += Sway();
        AtRest();
    }

    /// <summary>A cat in the cafe or a toy in the yard moves before the camera, which follows as it does at the screen's edge.</summary>
    [Benchmark]
    public void Carrying()
    {
        carried.Position = new Vector3(camera.Position.X, InYard ? 0 : 4, 0);
        CameraMoves();
    }

    private Vector3 Sway() => new(pictures++ / 40 % 2 == 0 ? .1f : -.1f, 0, 0);
}
