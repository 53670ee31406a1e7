using BenchmarkDotNet.Attributes;
using Desktop;
using Engine;
using Gallery;

namespace Benchmarks;

/// <summary>
/// A tick and what the window shows of it, with a dialog open over the full cafe at 720 x 1280: less than the cafe itself where the
/// processor draws.
/// </summary>
public class DialogPictureBenchmarks
{
    private const int PicturesUntilAllRests = 240;

    private GraphicsContext graphics = null!;
    private GameWindow window = null!;

    /// <summary>A card, a page whose stars never rest, and a long list.</summary>
    [Params("SettingDialog", "FoodUpgradeUIForm", "GameUIForm")]
    public string Dialog { get; set; } = "";

    [GlobalSetup]
    public void Open()
    {
        var world = CatBenchmarks.OpenFullHub();
        graphics = new GraphicsContext("dialog", 720, 1280, offscreen: true);
        window = new GameWindow(world, graphics);
        string template = Samples.FormsOf(world).First(form => form.EndsWith("/" + Dialog, StringComparison.Ordinal));
        if (!Samples.Open(world, template))
            throw new InvalidOperationException($"There is no sample of {Dialog}");

        for (int i = 0; i < PicturesUntilAllRests; i++)
            Tick();
    }

    [GlobalCleanup]
    public void End()
    {
        window.Dispose();
        graphics.Dispose();
    }

    /// <summary>Four at a time, as some pictures take longer and others are left out.</summary>
    [Benchmark(OperationsPerInvoke = 4)]
    public void AtRest()
    {
        for (int i = 0; i < 4; i++)
            Tick();
    }

    private void Tick()
    {
        window.World.Tick();
        window.Show();
        graphics.Finish();
    }
}
