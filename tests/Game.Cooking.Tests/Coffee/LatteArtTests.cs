/*
 * Checks drawing on a coffee cup, mostly through the taps and strokes a player makes, and once on
 * a bare LatteBoard driven by LattePour. The constructor mixes coffee with milk, and xUnit makes a
 * new object for each test, so each starts from an undrawn cup. Pixels and Sample ask the board
 * again at each use, so a state must be kept in a local before the gesture that changes it.
 */
using System.Numerics;
using CookingScene.Coffee;
using Engine;
using Gallery;
using SkiaSharp;

namespace Game.Tests.Cooking;

public sealed class LatteArtTests : IDisposable
{
    private readonly CoffeeRun run = new(() => CoffeeSamples.Develop("31"));

    public LatteArtTests() => run.Barista.Mix(["浓缩咖啡", "牛奶"], "0");

    private SKColor[] Pixels => run.Kitchen.Brush.Board.Sample().Read();

    private Texture Sample => run.Kitchen.Brush.Board.Sample();

    public void Dispose() => run.Dispose();

    [Fact]
    public void What_is_judged_is_what_is_seen_and_no_drawing_changes_a_byte_of_it()
    {
        run.Barista.Trace(31);
        var first = Pixels;
        // Ten sizes are captured, from 54 by 96 to 540 by 960, and every second one is smoothed.
        // The factor width / 2160 brings a point of the full screen down to a capture that is
        // width / 2 wide.
        for (int width = 108; width <= 1080; width += 108)
        {
            using var screen = run.Hub.World.Renderer.Capture(run.Kitchen.camera_main, width / 2, width * 8 / 9, smooth: width % 216 == 0);
            var cheek = run.Barista.OnScreen(run.Kitchen.CupTouchObj.Position.AsVector2() + new Vector2(-1.6f, -1)) * width / 2160;
            // Screen points count upwards and pixel rows downwards, hence the subtraction from the
            // height.
            Assert.True(SimilarPicture.isMilk(screen.GetPixel((int)cheek.X, screen.Height - (int)cheek.Y)));
            Assert.Equal(first, Pixels);
        }

        Assert.True(pHash.getSimilarityBypHash(31, Sample) > pHash.getSimilarityBypHash(7, Sample));
    }

    [Fact]
    public void The_same_stroke_pours_the_same_foam_though_its_edge_is_uneven()
    {
        using var board = new LatteBoard();
        var pour = new LattePour(board);
        Assert.Equal(Foam(), Foam());

        // Clearing the board and starting the tool must also reset whatever makes the edge uneven,
        // or the second call would differ from the first.
        SKColor[] Foam()
        {
            board.Clear();
            pour.LzPlayOne(LatteTool.Foam, 2, LatteBoard.Middle);
            for (int tick = 0; tick < 60; tick++)
                pour.Towards(LatteBoard.Middle + new Vector2(4 * tick, 0));

            return board.m_texture.Read();
        }
    }

    [Fact]
    public void The_needle_drags_colour_along_and_the_last_stroke_can_be_undone_but_no_clearing()
    {
        var plain = Pixels;
        run.Barista.Choose(LatteTool.Foam);
        run.Barista.Draw([Vector2.Zero]);
        var dot = Pixels;
        run.Barista.Choose(LatteTool.Needle);
        int before = Sample[50, 37].Blue;
        run.Barista.Draw(Barista.Line(Vector2.Zero, new Vector2(0, -3)));
        Assert.True(Sample[50, 37].Blue > before + 40);
        // The order matters: bt2 brings back the dot the needle had dragged, bt1 then empties the
        // cup, and after that bt2 is no longer offered.
        run.Player.Tap("bt2");
        Assert.Equal(dot, Pixels);
        run.Player.Tap("bt1");
        Assert.Equal(plain, Pixels);
        Assert.Null(run.Player.Seen("bt2"));
    }

    [Fact]
    public void Aiming_by_hand_begins_above_a_pointer_that_has_rested()
    {
        run.Player.Tap("bt9");
        run.Barista.Choose(LatteTool.Caramel);
        // A hundred ticks of movement without a rest pour nothing. Holding still for 1.5 seconds
        // does.
        run.Barista.Draw(Barista.Line(new Vector2(-3, -2), new Vector2(3, -2), ticks: 100));
        Assert.Equal(0, run.Kitchen.Brush.clickCount);
        run.Player.Hold(run.Barista.OnScreen(run.Kitchen.CupTouchObj.Position.AsVector2() - new Vector2(0, 2)), 1.5);
        Assert.True(SimilarPicture.isCaramel(Sample[50, 50]));
    }

    [Fact]
    public void Strokes_that_leave_the_window_spill_nothing_beside_the_cup()
    {
        byte[] outline = run.Kitchen.Brush.Board.m_texture.Read().Select(pixel => pixel.Alpha).ToArray();
        foreach (var tool in (LatteTool[])[LatteTool.Foam, LatteTool.Needle, LatteTool.Chocolate])
        {
            run.Barista.Choose(tool);
            // A spiral of about three and a half turns whose radius grows to nearly 25 units, far
            // past the rim.
            run.Barista.Draw([.. Enumerable.Range(0, 200).Select(i => new Vector2(MathF.Cos(i / 9f), MathF.Sin(i / 9f)) * i / 8)]);
        }

        Assert.True(outline.SequenceEqual(run.Kitchen.Brush.Board.m_texture.Read().Select(pixel => pixel.Alpha)));
    }
}
