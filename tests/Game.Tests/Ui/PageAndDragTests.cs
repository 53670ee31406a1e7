/*
 * Checks paged lists, anchors and dragging with a pointer that is moved by hand. The helpers queue
 * one input and tick the world after it, so each pointer position is seen before the next one
 * comes. A drag is a routine: the pointer is pressed first, then the routine starts, then the
 * pointer moves and is released. With this camera 100 pixels are one unit, which the expected
 * positions rely on.
 */
using System.Collections;
using System.Numerics;
using Engine;
using KVX;

namespace Game.Tests.Ui;

public sealed class PageAndDragTests : IDisposable
{
    private readonly World world = new() { Strict = true };
    private readonly Camera camera = new SceneObject("camera") { Tag = "MainCamera", LocalPosition = new Vector3(0, 0, -10) }.Add<Camera>();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_page_view_turns_to_the_next_page_and_tells_which_kind_it_is()
    {
        var (scroll, pages) = MakePages();
        var told = new List<string>();
        pages.OnReachFirstPage(page => told.Add($"first {page}"));
        pages.OnReachOtherPage(page => told.Add($"other {page}"));
        pages.OnReachLastPage(page => told.Add($"last {page}"));
        pages.Init();
        // A second Init reports the first page again, but must not add the five pages to the list
        // once more.
        pages.Init();
        Assert.Equal([0, 0.25f, 0.5f, 0.75f, 1], pages.mListPage);

        // 7 is held to the last page, 4, and -1 to page 0, while 2.9 is cut to 2. Each turn is
        // reported at once or on its way, and the list comes to rest at the last one.
        Array.ForEach([7, -1, 2.9f], pages.ToPage);
        world.Advance(2);
        Assert.Equal(0.5f, scroll.Position.X, 0.001);
        // 110 pixels are only 0.055 of the 2000 pixels the list can scroll, so page 2 would still
        // be the nearest. The swipe turns to page 3 all the same.
        Swipe(-110);
        Assert.Equal(3, pages.mCurIndex);
        Assert.Equal(0.75f, MathF.Round(scroll.Position.X, 3));
        Swipe(110);
        Assert.Equal(["first 0", "first 0", "last 4", "first 0", "other 2", "other 3", "other 2"], told);
    }

    [Fact]
    public void A_first_page_pulled_away_springs_back_without_a_jump()
    {
        var (scroll, pages) = MakePages();
        pages.Init();
        world.Drag(new Vector2(540, 960), new Vector2(200, 0), 10);
        float pulled = scroll.Scrolled.X;
        Assert.True(pulled < -10);
        world.Advance(0.05);
        // Both bounds are negative. After a pull of -100 the list must still stand between -100
        // and -25 here, which rules out a jump straight to 0.
        Assert.InRange(scroll.Scrolled.X, pulled, pulled / 4);
        world.Advance(1);
        Assert.Equal(0, scroll.Scrolled.X);
    }

    [Fact]
    public void Each_notch_of_the_wheel_turns_a_page()
    {
        var (scroll, pages) = MakePages();
        pages.Init();
        // The pointer has to be over the list before the wheel turns.
        Point(540, 960);

        foreach (int notch in (int[])[-1, -1, 1])
        {
            world.Input.Add(new InputEvent.Scroll(new Vector2(0, notch)));
            world.Advance(1);
        }

        // The pages went 0, 1, 2 and back to 1, and page 1 of five lies at 0.25.
        Assert.Equal(0.25f, scroll.Position.X, 0.001);
    }

    [Fact]
    public void Rectangles_take_their_places_by_name()
    {
        var rect = new SceneObject("card", new SceneObject("canvas").Add<Canvas>().Object).MakeRect();
        rect.SetAnchor(AnchorPresets.BottonCenter, 3, 4);
        Assert.Equal(new Vector2(0.5f, 0), rect.AnchorMin);
        Assert.Equal(new Vector2(0.5f, 0), rect.AnchorMax);
        Assert.Equal(new Vector2(3, 4), rect.Offset);
        rect.SetAnchor(AnchorPresets.BottomStretch);
        // BottomStretch has left the anchors as they were, so the rectangle still counts as
        // BottonCenter.
        Assert.True(rect.IsAnchor(AnchorPresets.BottonCenter));
        Assert.False(rect.IsAnchor(AnchorPresets.BottomStretch));
        rect.SetPivot(PivotPresets.MiddleRight);
        // The value 9 changes nothing, so the pivot stays at the middle of the right edge.
        rect.SetPivot((PivotPresets)9);
        Assert.Equal(new Vector2(1, 0.5f), rect.Pivot);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void A_flick_goes_on_and_ends_at_the_border(int restingTicks)
    {
        var house = new SceneObject("house");
        Press(540, 960);
        Run(new DragUtil().DragMove(house, true, 0, to => house.Position = to, false));
        for (int step = 1; step <= 10; step++)
            Point(540 + (step * 20), 960 + step);

        // Ten steps of 20 pixels make 2 units. The pointer also rose by 10 pixels, which a drag
        // along one axis ignores.
        Assert.Equal(2, MathF.Round(house.Position.X, 3));
        Assert.Equal(0, house.Position.Y);
        for (int tick = 0; tick < restingTicks; tick++)
            world.Tick();

        world.Input.Release(740, 970);
        world.Advance(3);

        // Released in motion, the house glides on from 2. After 30 ticks at rest no speed is left
        // and it stays where it is.
        if (restingTicks > 0)
            Assert.Equal(2, house.Position.X, 0.001);
        else
            Assert.InRange(house.Position.X, 2.5f, 8);

        house.Position = default;
        Press(540, 960);
        Run(new DragUtil().DragMove(house, true, 5, to => house.Position = to, false));
        // The pointer asks for -5.4 and then for -11.4 units. Both lie beyond the border of 5, so
        // the house ends exactly at -5.
        Point(0, 960);
        Point(-600, 960);
        Assert.Equal(-5, house.Position.X);
    }

    [Fact]
    public void A_drag_along_both_axes_stays_where_it_was_beyond_a_border_and_a_jerk_back_gives_a_push()
    {
        var house = new SceneObject("house");
        Press(540, 960);
        Run(new DragUtil().DragMove(house, 5, 5, to => house.Position = to, elastic: true));
        Point(540 + 100, 960);
        // The pointer asks for 6 units across, beyond the border of 5. The house is not moved up
        // to the border but keeps its 1 on that axis, while the other goes on to 2.
        Point(540 + 600, 960 + 200);
        Assert.Equal(1, MathF.Round(house.Position.X, 3));
        Assert.Equal(2, MathF.Round(house.Position.Y, 3));
        Point(540 + 200, 960 + 200);
        world.Input.Release(540 + 200, 960 + 200);
        // Read before time runs again, so the difference below holds only the push after the
        // release. It is positive because the pointer jerked to the left.
        float released = house.Position.X;
        world.Advance(3);
        Assert.InRange(released - house.Position.X, 0.2f, 3);
    }

    [Fact]
    public void An_object_follows_the_pointer_freely_or_over_the_cells_of_the_ground()
    {
        var cup = new SceneObject("cup") { LocalPosition = new Vector3(1, 1, 2) };
        Press(540, 960);
        Run(new DragUtil().DragMove(cup, to => cup.Position = to));
        // The press was not on the cup but one unit to its left and below. The cup keeps that
        // distance and just moves up by the 100 pixels of the pointer.
        Point(540, 1060);
        Assert.Equal(1, MathF.Round(cup.Position.X, 3));
        Assert.Equal(2, MathF.Round(cup.Position.Y, 3));
        world.Input.Release(540, 1060);
        world.Tick();

        // From here the camera looks straight down, so moving up the screen means moving along z.
        camera.Object.Position = new Vector3(0, 10, 0);
        camera.Object.LocalAngles = new Vector3(90, 0, 0);
        new SceneObject("ground").Add<BoxCollider>().Size = new Vector3(6, 0.1f, 6);
        cup.Position = new Vector3(0, 1, 0);
        Press(540, 960);
        Run(new DragUtil { useCellDarg = true }.DragMove3D(cup, to => cup.Position = to));
        Point(540 + 126, 960 + 170);
        // The pointer moved 1.26 and 1.70 units, and the cup lands on 1.5 and 2. Its height of 1
        // is kept.
        Assert.Equal(new Vector3(1.5f, 1, 2), cup.Position);
        // The ground reaches 3 units to each side and this point lies beyond it, so the cup stays
        // on its last cell.
        Point(1079, 1919);
        Assert.Equal(new Vector3(1.5f, 1, 2), cup.Position);
    }

    /// <summary>
    /// Builds five pages of 500 in a content 2500 wide; number of children and width must agree.
    /// Inertia is off, so after a release only the page view moves the list. The page view is added
    /// last, when the children are in place.
    /// </summary>
    private static (ScrollView Scroll, PageView Pages) MakePages()
    {
        var scroll = new SceneObject("pages", new SceneObject("canvas").Add<Canvas>().Object).Add<ScrollView>();
        scroll.Horizontal = true;
        scroll.Vertical = false;
        scroll.Inertia = false;
        scroll.Object.Rect!.SetSize(new Vector2(500, 500));
        scroll.Content.Rect!.SetAnchors(Vector2.Zero, Vector2.UnitY);
        scroll.Content.Rect.SetSize(new Vector2(2500, 500));
        for (int page = 0; page < 5; page++)
            new SceneObject($"{page}", scroll.Content);

        return (scroll, scroll.Object.Add<PageView>());
    }

    /// <summary>
    /// Starts the drag and ticks once, so that it is running before the pointer moves.
    /// </summary>
    private void Run(IEnumerator drag)
    {
        world.Routines.Run(drag);
        world.Tick();
    }

    private void Press(float x, float y)
    {
        world.Input.Press(x, y);
        world.Tick();
    }

    private void Point(float x, float y)
    {
        world.Input.Move(x, y);
        world.Tick();
    }

    /// <summary>
    /// Covers the way in four steps, so -110 goes left by 27.5 pixels a tick, then gives the page
    /// two seconds to settle.
    /// </summary>
    private void Swipe(float way)
    {
        Press(540, 960);
        for (int step = 1; step <= 4; step++)
            Point(540 + (way * step / 4), 960);

        world.Input.Release(540 + way, 960);
        world.Advance(2);
    }
}
