/*
 * Checks the sizes and places that nested layouts, grids and content fitting give to small trees
 * of boxes. xUnit makes a new instance for each fact, so the stage field is a fresh world, which
 * Dispose ends. A test builds its tree, lets the world tick so that the layouts run, and compares
 * the result with sums worked out by hand. Stage.Box puts the pivot at the lower left, so the
 * expected offsets are those of lower left corners.
 */
using System.Numerics;

namespace Engine.Tests;

public class LayoutTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void NestedLayoutsAreRightInTheTickOfTheChange()
    {
        var column = stage.Box("column", 0, 0, 500, 10);
        var layout = column.Add<VerticalLayout>();
        layout.Spacing = 10;
        layout.Padding = new Vector4(20);
        layout.ControlWidth = true;
        layout.ExpandWidth = true;
        column.Add<FitContent>();
        var row = stage.Box("row", 0, 0, 10, 100, column);
        var cells = row.Add<HorizontalLayout>();
        cells.ControlWidth = true;
        cells.ExpandWidth = true;
        var left = stage.Box("left", 0, 0, 10, 50, row);
        var right = stage.Box("right", 0, 0, 10, 50, row);
        right.Add<LayoutItem>().Weight = 3;
        var text = new SceneObject("text", column);
        text.MakeRect();
        text.Add<Text>().Text = "很长的一句话，要在这一行放不下的时候自动换到下一行去，然后把整列撑高。";
        text.Add<FitContent>();
        stage.World.Tick();
        float textHeight = text.Rect!.Height;
        Assert.True(textHeight > 90);
        // Padding 20, row 100, spacing 10, the text, padding 20.
        Assert.Equal(150 + textHeight, column.Rect!.Height);
        // The row gets 500 - 2 * 20 = 460, which weights 1 and 3 split into 115 and 345.
        Assert.Equal(115, left.Rect!.Width);
        Assert.Equal(345, right.Rect!.Width);
        // A cell 50 high is centred in the row's 100, so its lower edge lies 25 + 50 below the
        // top.
        Assert.Equal(new Vector2(115, -75), right.Rect.Offset);

        text.Get<Text>()!.Text = "短";
        row.ActiveSelf = false;
        stage.World.Tick();
        // The hidden row takes its spacing with it: 20 + 50 for one line + 20.
        Assert.Equal(90, column.Rect.Height);
        row.ActiveSelf = true;
        // Lays out at once, with no tick between the change and the check.
        Layout.Now(column);
        Assert.Equal(200, column.Rect.Height);
    }

    [Fact]
    public void AGridBreaksItsLinesAndGrows()
    {
        var box = stage.Box("grid", 0, 0, 350, 10);
        var grid = box.Add<GridLayout>();
        grid.Cell = new Vector2(100);
        grid.Spacing = new Vector2(10);
        box.Add<FitContent>();
        for (int i = 0; i < 7; i++)
            stage.Box($"{i}", 0, 0, 1, 1, box);

        stage.World.Tick();
        // A fourth cell would need 430 of the 350, so seven cells make three lines: 3 * 100 + 2 *
        // 10.
        Assert.Equal(320, box.Rect!.Height);
        Assert.Equal(new Vector2(110, -110), box.Find("4")!.Rect!.Offset + new Vector2(0, 100));

        // Three cells leave 30 of the width.
        grid.Align = TextAlign.Top;
        stage.World.Tick();
        Assert.Equal(110 + 15, box.Find("4")!.Rect!.Offset.X);
    }

    [Fact]
    public void NothingChangedMeansNoWorkAndNoGarbage()
    {
        var column = stage.Box("column", 0, 0, 500, 500);
        column.Add<VerticalLayout>();
        column.Add<FitContent>();
        for (int i = 0; i < 20; i++)
            stage.Box($"{i}", 0, 0, 100, 20, column).Add<Button>();

        stage.Box("scroll", 0, 0, 400, 400).Add<ScrollView>();
        // The first second does the layout that is due, so that only idle ticks are measured.
        stage.World.Advance(1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        stage.World.Advance(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
