/*
 * Puts small UI components on fresh objects in a simulated world and checks what a player would
 * notice: sizes, texts, positions and who gets a touch. xUnit makes a new instance of the class
 * for each test case, so each has its own log capture, stage and canvas. A test builds its
 * objects, lets time pass with Tick or Advance on stage.World, feeds in keys, taps or drags where
 * it needs them, and then reads the objects' state. The durations passed there belong to what is
 * checked.
 */
using System.Numerics;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Tests.Ui;

/// <summary>Small components that a template may put on its objects.</summary>
public sealed class SmallComponentTests : IDisposable
{
    /// <summary>
    /// Field initializers run from top to bottom, so the capture is listening before the stage
    /// starts, and the canvas, which is given no parent or world, is made once the stage exists.
    /// Dispose goes the other way round.
    /// </summary>
    private readonly LogCapture log = Engine.Log.Capture();
    private readonly FormStage stage = new(GameContent.Index);
    private readonly SceneObject canvas = new("canvas");

    public SmallComponentTests() => canvas.Add<Canvas>();

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
    }

    [Fact]
    public void A_field_gets_back_the_text_that_it_loses_after_its_editing()
    {
        var field = new SceneObject("field", canvas).Add<InputField>();
        field.Object.Add<InputFieldFix>();
        stage.World.Tick();
        field.Focus();
        stage.World.Input.Add(new InputEvent.Text("三花"));
        stage.World.Tick();
        stage.World.Input.Add(new InputEvent.KeyDown(Key.Enter));
        stage.World.Tick();
        // Enter has ended the editing by now, so this clearing counts as the loss that must be
        // undone. Only one is undone: the same assignment two lines on has to stick, or no code
        // could ever empty the field.
        field.Text = "";
        Assert.Equal("三花", field.Text);
        field.Text = "";
        Assert.Equal("", field.Text);
    }

    [Theory]
    [InlineData("喵", 1)]
    [InlineData("小鱼干和猫粮都不够了呢喵", 2)]
    [InlineData("今天的小鱼干特别好吃，谢谢你！明天也要来哦，我等你。", 3)]
    public void A_bubble_is_as_large_as_what_is_typed_into_it(string words, int lines)
    {
        var bubble = new SceneObject("bubble", canvas);
        bubble.MakeRect().SetSize(new Vector2(500, 10));
        var text = new SceneObject("text", bubble).Add<Text>();
        // The bubble is 100 wider than its text (500 against 400), and that margin has to survive
        // every resize.
        text.Object.Rect!.SetSize(new Vector2(400, 60));
        text.Object.Add<FitContent>();
        var typing = text.Object.Add<TypewriterEffect2>();
        typing.BaseSize = 100;
        typing.Words = words;
        // Has to outlast the typing of the longest case, as the sizes are compared only for the
        // finished text.
        stage.World.Advance(3);
        Assert.Equal(words, text.Text);
        Assert.Equal(lines, text.LineCount);
        // One line shrinks the bubble to the words plus the margin of 100 and keeps the base
        // height of 100. More lines keep the full width of 500 and add only what the text needs
        // beyond its first height of 60: a preferred height of 150 would give 100 + 150 - 60 =
        // 190.
        var size = lines == 1 ? new Vector2(100 + text.PreferredWidth, 100) : new Vector2(500, 100 + text.PreferredHeight - 60);
        Assert.Equal(size, bubble.Rect!.Size);
        Assert.Equal(lines == 1 ? text.PreferredWidth : 400, text.Object.Rect.Width);
    }

    [Fact]
    public void A_bubble_that_pops_up_again_bobs_as_far_as_before()
    {
        var bubble = new SceneObject("bubble");
        var pop = new SceneObject("pop", bubble);
        var popping = bubble.Add<starAC>();
        // Each play is broken off at a moment when the object is up in its bob. A restart that
        // took the height of that moment for its floor would never come down to 0 again, and the
        // second round would add to the error.
        foreach (double untilItIsHigh in (double[])[2.4, 1.3])
        {
            popping.starplay();
            stage.World.Advance(untilItIsHigh);
        }

        float lowest = float.MaxValue;
        // Follows 120 ticks one by one, because the low point lies somewhere within the bob and a
        // single look would miss it.
        for (int tick = 0; tick < 120; tick++)
        {
            stage.World.Tick();
            lowest = MathF.Min(lowest, pop.LocalPosition.Y);
        }

        Assert.Equal(0, lowest, 0.01f);
    }

    [Fact]
    public void A_sized_text_follows_its_words_and_tells_of_each_new_size()
    {
        var text = new SceneObject("text", canvas).Add<Text>();
        text.Object.Add<TextAutoSize>();
        var sizes = new List<float>();
        text.Get<FitContent>()!.CallBack(size => sizes.Add(size.X));

        foreach (string words in (string[])["喵", "喵喵喵"])
        {
            text.Text = words;
            stage.World.Advance(0.1);
            text.Get<TextAutoSize>()!.ResizeTextRect();
            Assert.Equal(text.PreferredWidth, text.Object.Rect!.Width, 1f);
        }

        // Three equal letters are about three times as wide as one, so the last width must be more
        // than twice the first. Widths of zero are passed over, as doubling one would make the
        // check meaningless.
        Assert.True(sizes[^1] > 2 * sizes.Find(width => width > 0), string.Join(' ', sizes));
    }

    [Fact]
    public void Touches_go_through_a_shade_only_over_its_target_and_a_drag_is_told_in_its_parts()
    {
        var told = new List<string>();
        var thing = new SceneObject("thing", canvas);
        thing.Add<Image>();
        thing.Rect!.SetSize(new Vector2(200, 200));
        Listen(thing);
        var shade = new SceneObject("shade", canvas);
        shade.Add<Image>();
        shade.Rect!.Stretch();
        Listen(shade);
        shade.Add<EventPenetrate>().SetTarget(thing);
        stage.World.Tick();
        // The first drag starts over the thing, which is 200 wide and high, and the second well
        // away from it, where only the shade is. Both run in several steps and so tell of more
        // than one move.
        stage.World.Drag(new Vector2(540, 960), new Vector2(0, 300), 3);
        stage.World.Drag(new Vector2(540, 300), new Vector2(0, 300), 3);
        // Distinct keeps the first of each message in the order of arrival, so the number of moves
        // doesn't matter but their place between begin and end does.
        Assert.Equal(["thing begins", "thing moves", "thing ends", "shade begins", "shade moves", "shade ends"], told.Distinct());

        void Listen(SceneObject target)
        {
            var slide = SlideEvent.Get(target);
            slide.OnPressDragBegin(() => told.Add(target.Name + " begins"));
            slide.OnPressDrag(() => told.Add(target.Name + " moves"));
            slide.OnPressDragEnd(() => told.Add(target.Name + " ends"));
        }
    }

    [Fact]
    public void The_cells_of_a_row_take_their_own_taps()
    {
        var row = new SceneObject("row", canvas).Add<GridListViewItem>();
        foreach (int place in (int[])[0, 1])
        {
            // The cells stand 300 apart so that a tap on the middle of one can't also land on its
            // neighbour.
            var cell = new SceneObject($"cell{place}", row.Object) { LocalPosition = new Vector3(place * 300, 0, 0) };
            cell.Add<Image>();
            cell.Add<Cell>().mItemDataIndex = place;
            row.mItemList.Add(cell);
        }

        // Comes after the list is filled and each cell has its index, since the row is given its
        // cells only through mItemList.
        row.Init();
        stage.World.Tick();
        stage.Tap(row.mItemList[1]);
        Assert.Equal([false, true], row.mItemList.Select(cell => cell.Get<Cell>()!.IsSelected));
    }

    [Fact]
    public void A_camera_shows_the_whole_width_of_the_screen_and_a_watch_names_what_is_laid_out_anew()
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.Size = 3;
        camera.Object.Add<CameraMgr>();
        var list = new SceneObject("list", canvas);
        list.Add<VerticalLayout>();
        canvas.Add<CheckRebuild>();
        stage.World.Tick();
        // Size is half the height of the view, so twice the size times the aspect is its width in
        // world units. The 3 set above is only a starting value for CameraMgr to replace.
        Assert.Equal(World.Screen.X / World.PixelsPerUnit, 2 * camera.Size * camera.Aspect, 0.001f);
        _ = new SceneObject("item", list).MakeRect();
        stage.World.Tick();
        Assert.Contains(log.Lines, line => $"{line}".Contains("list引起canvas网格重建"));
    }

    [Fact]
    public void A_button_pops_up_each_time_that_it_is_shown()
    {
        var button = new SceneObject("button", canvas);
        button.MakeRect();
        button.Add<Davo3VScene.GetAllButtonPopupAniamte>();

        foreach (int _ in (int[])[1, 2])
        {
            // The button is still invisible after 0.9 seconds and full-sized after 1.5. The second
            // round starts from a scale of 1, so it passes only if hiding and showing sets the
            // button back and plays the whole thing again.
            stage.World.Advance(0.9);
            Assert.InRange(button.LocalScale.X, 0, 0.01f);
            stage.World.Advance(0.6);
            Assert.Equal(1, button.LocalScale.X, 0.001f);
            button.ActiveSelf = false;
            button.ActiveSelf = true;
        }
    }

    [Fact]
    public void An_object_follows_only_the_first_drag()
    {
        var thing = new SceneObject("thing");
        thing.Add<Davo3VScene.DragObjectScript>();
        stage.World.Tick();
        stage.World.Drag(new Vector2(300, 900), new Vector2(300, 0), 10);
        float moved = thing.LocalPosition.X;
        Assert.True(moved > 0);
        // The very same drag as before, so exact equality shows that it added nothing at all.
        stage.World.Drag(new Vector2(300, 900), new Vector2(300, 0), 10);
        Assert.Equal(moved, thing.LocalPosition.X);
    }

    [Fact]
    public void Widgets_are_written_and_sized_by_their_names()
    {
        new SceneObject("price", canvas).Add<Text>();
        new SceneObject("bar", canvas).Add<Image>();
        KVX.Function.UI.SetWidgetText("price", "12");
        // No widget has this name, and the call must get by without throwing.
        KVX.Function.UI.SetWidgetText("nothing", "12");
        KVX.Function.UI.ResizeImageWidget("bar", 40, 30);
        // A width of zero must leave the size alone: the last check still expects 40 by 30.
        KVX.Function.UI.ResizeImageWidget("bar", 0, 30);
        Assert.Equal("12", KVX.Function.UI.GetTextControl("price")!.Text);
        Assert.Equal(new Vector2(40, 30), KVX.Function.UI.GetImageWidgetSize(KVX.Function.UI.GetImageControl("bar")));
    }

    private sealed class Cell : GridListViewChildItem
    {
        public bool IsSelected { get; private set; }

        /// <summary>
        /// Nothing sets the flag back, so it tells whether the cell was ever selected, not whether
        /// it is now.
        /// </summary>
        public override void OnItemSelected() => IsSelected = true;
    }
}
