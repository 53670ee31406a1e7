/*
 * Checks how list and grid views fill, reuse and place their rows while they are scrolled,
 * refreshed, hidden, resized or destroyed. Make builds a view 1000 high with a child named Row,
 * the pattern for the rows; Show then takes a record count and a callback that fills a row for its
 * current index. Row objects are reused for other records, so a callback sets up lasting things
 * only when IsNew is true and reads Index afresh. Many checks follow a call directly, without a
 * tick, because the rows must be right at once.
 */
using System.Numerics;

namespace Engine.Tests;

public class ListTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    private ListView Make(float rowHeight = 100)
    {
        var list = stage.Box("list", 0, 0, 400, 1000).Add<ListView>();
        stage.Box("Row", 0, 0, 400, rowHeight, list.Object);
        return list;
    }

    [Fact]
    public void AThousandRecordsNeedAHandfulOfRows()
    {
        var list = Make();
        int made = 0;
        list.Show(1000, row =>
        {
            if (row.IsNew)
                made++;

            row.Object.Name = $"row {row.Index}";
        });
        Assert.Equal("row 0", list.RowAt(0)!.Name);

        for (int i = 0; i < 50; i++)
        {
            list.Scrolled += new Vector2(0, 777);
            stage.World.Tick();
        }

        list.GoTo(500);
        // 500 rows of 100 lie above record 500, and record 499 has just left the view.
        Assert.Equal(50_000, list.Scrolled.Y);
        Assert.Equal("row 505", list.RowAt(505)!.Name);
        Assert.Null(list.RowAt(499));
        list.ScrollToEnd();
        Assert.NotNull(list.RowAt(999));
        Assert.Equal(0, list.Position.Y);
        // Ten rows fill the 1000, and an eleventh is needed when the first is cut. All the
        // scrolling above must reuse these few objects.
        Assert.InRange(made, 10, 13);
        list.Refresh(3);
        Assert.Equal(3, list.Shown.Count);
        // Three rows are shorter than the view, so the old offset near the end can't stay.
        Assert.Equal(0f, list.Scrolled.Y);
    }

    [Fact]
    public void RowsThatSwingAndAreFilledAnewByATapEndInTheirPlaces()
    {
        var list = Make();
        list.Show(5, _ => { });
        stage.World.Tick();
        // The places at rest, to which the rows must return although Refresh interrupts their
        // swing.
        var places = list.Shown.Select(row => row.Object.LocalPosition).ToArray();
        var button = stage.Box("button", 500, 0, 100, 100).Add<Button>();
        button.Clicked.Add(list.Refresh);
        list.SwingRows();
        stage.World.Advance(0.05);
        Assert.NotEqual(places[0], list.Shown[0].Object.LocalPosition);
        stage.Tap(550, 50);
        stage.World.Advance(0.5);
        Assert.Equal(places, list.Shown.Select(row => row.Object.LocalPosition));
    }

    [Fact]
    public void RowsOfAListThatWasHiddenAreAwakeWhenTheyAreFilled()
    {
        var list = stage.Box("list", 0, 0, 400, 1000).Add<ListView>();
        stage.Box("Row", 0, 0, 400, 100, list.Object).Add<Sleeper>();
        list.Show(1, _ => { });
        stage.Canvas.ActiveSelf = false;
        var awake = new List<bool>();
        // Filled while hidden or later, a row must have had its Created run before the callback
        // sees it.
        list.Show(3, row => awake.Add(row.Object.Get<Sleeper>()!.IsAwake));
        stage.Canvas.ActiveSelf = true;
        stage.World.Tick();
        Assert.Equal(3, list.Shown.Count);
        Assert.DoesNotContain(false, awake);
    }

    [Fact]
    public void AListThatGrewWhileItWasHiddenFillsItsNewRoom()
    {
        var list = Make();
        list.Object.Rect!.SetHeight(300);
        list.Show(20, _ => { });
        list.Object.ActiveSelf = false;
        list.Object.Rect!.SetHeight(800);
        list.Object.ActiveSelf = true;
        // Row 7 covers 700 to 800, which is in view only at the new height.
        Assert.NotNull(list.RowAt(7));
    }

    [Fact]
    public void ADoubleTapTakesOneRecordThoughTheNextMovesUpIntoItsRow()
    {
        var list = Make();
        var records = Enumerable.Range(0, 5).ToList();
        list.Show(records.Count, row =>
        {
            // Subscribing at each fill would remove several records by one tap, since the row
            // object outlives its record.
            if (row.IsNew)
                PointerListener.Of(row.Object).Clicked += _ =>
            {
                records.RemoveAt(row.Index);
                list.Refresh(records.Count);
            };
        });
        stage.Tap(100, 950);
        stage.World.Advance(0.2);
        // The same row now shows record 1, and a tap this soon after the first must not take that
        // too.
        stage.Tap(100, 950);
        Assert.Equal([1, 2, 3, 4], records);
        stage.World.Advance(0.5);
        stage.Tap(100, 950);
        Assert.Equal([2, 3, 4], records);
    }

    [Fact]
    public void RowsAreAsLongAsTheirContent()
    {
        var list = Make();
        // Heights run from 50 to 290 and differ from the pattern's 100, so places can't be had
        // from the index alone.
        list.Show(200, row => row.Object.Rect!.SetHeight(50 + row.Index % 7 * 40));
        int total = Enumerable.Range(0, 200).Sum(i => 50 + i % 7 * 40);
        list.ScrollToEnd();
        Assert.Equal(0, Bottom(199), 1);
        float seen = Bottom(199);
        list.Scrolled -= new Vector2(0, 100);
        // Row 199 is 170 high, so 70 of it is still in view and RowAt finds it.
        Assert.Equal(seen - 100, Bottom(199), 1);
        // 200 steps of 300 are more than the whole length of 33,760, so the walk passes all the
        // rows and Range must then match their true sum.
        for (int i = 0; i < 200; i++)
            list.Scrolled -= new Vector2(0, 300);

        Assert.Equal(total, list.Range.Y + 1000);

        // Turns the row's pivot, its lower left corner, into screen pixels: 100 to a unit, with
        // the world's zero at half of 1920. The view's lower edge is at 0.
        float Bottom(int index) => list.RowAt(index)!.Object.ToWorld(default).Y * 100 + 960;
    }

    [Fact]
    public void AnEndlessListRunsRoundByItself()
    {
        var list = Make();
        list.Endless = true;
        list.AutoScroll = 600;
        list.Show(12, row => row.Object.Name = $"{row.Index}");
        stage.World.Advance(3.05);
        // 3.05 s at 600 a second; the offset isn't wrapped at the round's length of 1200.
        Assert.Equal(1830, list.Scrolled.Y, 0);
        // 1830 - 1200 = 630, so row 6 is cut by 30 at the top and an eleventh row, 4, shows at the
        // bottom.
        Assert.Equal(["6", "7", "8", "9", "10", "11", "0", "1", "2", "3", "4"],
            list.Shown.OrderByDescending(r => r.Object.Position.Y).Select(r => r.Name));
    }

    [Fact]
    public void AGridFillsItsLines()
    {
        var grid = stage.Box("grid", 0, 0, 400, 300).Add<GridView>();
        stage.Box("Row", 0, 0, 120, 100, grid.Object);
        grid.Show(100, row => row.Object.Name = $"{row.Index}");
        // Three cells of 120 fit into 400, and three lines into 300. 100 records need 34 lines,
        // the last with one cell.
        Assert.Equal(9, grid.Shown.Count);
        Assert.Equal(3400 - 300, grid.Range.Y);
        grid.GoTo(50);
        Assert.Equal(new Vector2(260, -1600),
            new Vector2(grid.RowAt(50)!.Object.Rect!.Offset.X, grid.RowAt(50)!.Object.Rect!.Offset.Y + 100));
    }

    [Fact]
    public void AGlideEndsWhereTheListEndsMeanwhile()
    {
        var list = Make();
        list.Show(30, row => row.Object.Rect!.SetHeight(150));
        // The rows turn out 150 high instead of the pattern's 100, so the end moves away during
        // the glide.
        list.ScrollToEnd(atOnce: false);
        stage.World.Advance(3);
        Assert.Equal(list.Range, list.Scrolled);
        Assert.NotNull(list.RowAt(29));
        list.ScrollToStart();
        list.ScrollToEnd(atOnce: false);
        // Two rows fit into the view, so the glide that has just begun must not carry the list on.
        list.Refresh(2);
        stage.World.Tick();
        Assert.Equal(0f, list.Scrolled.Y);
    }

    [Fact]
    public void ALateAnswerMayFillAListWhoseFormIsClosed()
    {
        var list = Make();
        int filled = 0;
        list.Show(30, _ => filled++);
        list.Object.DestroyNow();
        // The first Show has filled rows; from here on only calls on the destroyed list would
        // count.
        filled = 0;
        list.RefreshRow(0);
        list.Show(50, _ => Assert.Fail("A row that is gone can't be filled"));
        list.GoTo(20);
        list.ScrollToEnd();
        Assert.Empty(list.Shown);
        Assert.Equal(0, filled);
    }

    /// <summary>
    /// Sits on the pattern row and records whether the world has run Created on that copy.
    /// </summary>
    private sealed class Sleeper : Component
    {
        public bool IsAwake { get; private set; }

        protected override void Created() => IsAwake = true;
    }
}
