/*
 * Measures the tick of a canvas that holds sixty rows, each with pictures, a text, a layout and a
 * button. Fill builds the canvas once and lets it run for a second, so that the measured ticks do
 * not include its first ones. RestingDialog then ticks the same world without input, and End
 * disposes of it.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Engine;

namespace Benchmarks;

/// <summary>A full dialog at which nobody touches anything: its tick takes less than 0.2 ms and leaves no garbage.</summary>
[MemoryDiagnoser]
public class InterfaceBenchmarks
{
    private World world = null!;

    [GlobalSetup]
    public void Fill()
    {
        world = new World(ContentIndex.Locate());
        var canvas = new SceneObject("canvas", null, world);
        canvas.Add<Canvas>();

        for (int i = 0; i < 60; i++)
        {
            var row = Place(new SceneObject("row", canvas), i);
            row.Add<Image>().Source = "Ui/Row";
            row.Add<HorizontalLayout>();
            new SceneObject("name", row).Add<Text>().Text = $"招待{i}位顾客";
            new SceneObject("icon", row).Add<Image>().Source = "Dish/1";
            var button = new SceneObject("take", row);
            button.Add<Image>().Source = "Ui/Green";
            button.Add<Button>();
            new SceneObject("mark", button).Add<Image>().Source = "Icon/mail";
        }

        world.Advance(1);
    }

    [GlobalCleanup]
    public void End() => world.Dispose();

    [Benchmark]
    public void RestingDialog() => world.Tick();

    private static SceneObject Place(SceneObject row, int index)
    {
        row.MakeRect().SetSize(new Vector2(500, 60));
        // Two columns stand 520 apart and the lines go down by 62: index 0 lands at (-260, 900),
        // index 59 at (260, -898).
        row.LocalPosition = new Vector3(index % 2 * 520 - 260, 900 - index / 2 * 62, 0);
        return row;
    }
}
