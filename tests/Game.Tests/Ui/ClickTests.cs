/*
 * Checks which taps count as clicks: on buttons, on objects with press events, and on things of
 * the world behind the interface. Each test builds what it needs on an empty canvas, taps it
 * through the stage while moving the time by hand, and compares the list of what was told. The
 * pauses between taps matter as much as the taps, since several rules depend on how soon one
 * follows another.
 */
using System.Numerics;
using Engine;
using KVX;

namespace Game.Tests.Ui;

public sealed class ClickTests : IDisposable
{
    private readonly LogCapture log = Engine.Log.Capture();
    private readonly FormStage stage = new(GameContent.Index);
    /// <summary>
    /// The object joins the stage's world without being handed it, so this field must stay below
    /// the stage: initializers run from top to bottom.
    /// </summary>
    private readonly SceneObject canvas = new("canvas");
    private readonly List<string> told = [];

    public ClickTests() => canvas.Add<Canvas>();

    public void Dispose()
    {
        // The stage goes first, so that the capture is still open for what its end may log.
        stage.Dispose();
        log.Dispose();
    }

    [Fact]
    public void Hasty_clicks_are_dropped_whatever_button_they_hit()
    {
        var buy = MakeButton("buy", 300);
        var sell = MakeButton("sell", -300);
        buy.AddClickMethod(() => told.Add("bought"));
        SelfFunction.AddClickListener(sell, () => told.Add("never"));
        SelfFunction.AddClickListener(sell, () => told.Add("sold"));
        Broadcast.Register(message => told.Add($"{message.what} {message.obj}"));
        stage.World.Advance(1);

        // The sell button is tapped three times and sells once. The first of these taps follows
        // the one on buy by 0.25 seconds and is dropped, though it hits another button. A
        // broadcast with the button's name precedes each action, and the second listener on sell
        // has replaced the first.
        foreach (var (button, pause) in new[] { (buy, 0.25), (sell, 0.25), (sell, 0.35), (sell, 0) })
        {
            stage.Tap(button.Object);
            stage.World.Advance(pause);
        }

        Assert.Equal(["-1003 buy", "bought", "-1003 sell", "sold"], told);
    }

    [Fact]
    public void Who_taps_on_while_all_pictures_are_slow_is_heard()
    {
        var buy = MakeButton("buy", 0);
        buy.AddClickMethod(() => told.Add("bought"));
        stage.World.Advance(1);

        // Each tap is followed by two pictures of 0.25 seconds. Three of five evenly spaced taps
        // are heard, so a dropped tap does not start the wait anew; otherwise only the first would
        // count.
        for (int tap = 0; tap < 5; tap++)
        {
            stage.Tap(buy.Object);
            for (int picture = 0; picture < 2; picture++)
            {
                ((ManualClock)stage.World.Time.Host).Pass(0.25);
                stage.World.Tick();
            }
        }

        Assert.Equal(3, told.Count);
    }

    [Fact]
    public void A_burst_of_clicks_runs_its_action_once()
    {
        var logo = MakeButton("logo", 0);
        logo.AddContinueClick(5, () => told.Add("upload"));
        stage.World.Advance(1);

        // Taps one to four do nothing, the fifth runs the action, and the count begins again: six
        // to nine add nothing, the tenth runs it once more.
        for (int i = 1; i <= 9; i++)
        {
            stage.Tap(logo.Object);
            Assert.Equal(i < 5 ? 0 : 1, told.Count);
        }

        stage.Tap(logo.Object);
        Assert.Equal(2, told.Count);
    }

    [Fact]
    public void Short_double_and_long_presses_are_told_apart()
    {
        var target = MakeButton("cat", 0).Object;
        var presses = ButtonEvent.Get(target);
        presses.OnClick(() => told.Add("click"));
        presses.OnDoubleClick(() => told.Add("double"));
        presses.OnLongPressDown(() => told.Add("long"));
        presses.OnLongPressUp(() => told.Add("released"));
        stage.Tap(target);
        stage.Tap(target);
        stage.World.Input.Press(540, 960);
        stage.World.Advance(0.5);
        stage.World.Input.Release(540, 960);
        stage.World.Tick();
        // The double press is told in between two clicks, and holding for 0.5 seconds adds the
        // long press and its release. Three presses thus give two clicks, not three.
        Assert.Equal(["click", "double", "click", "long", "released"], told);
    }

    [Fact]
    public void A_card_is_not_chosen_by_a_touch_that_stops_its_list_nor_by_the_second_half_of_a_double_tap()
    {
        var list = new SceneObject("list", canvas).Add<ScrollView>();
        list.Object.Rect!.SetSize(new Vector2(600, 600));
        list.Content.Rect!.SetHeight(20000);
        var card = new SceneObject("card", list.Content);
        // The card fills the whole content of 20000, so wherever the list has rolled to, the
        // middle of the screen hits it.
        card.MakeRect().Stretch();
        ButtonEvent.Get(card).OnClick(() => told.Add("chosen"));
        stage.World.Tick();

        stage.World.Input.Press(540, 900);
        stage.World.Tick();

        for (int y = 920; y <= 1060; y += 20)
        {
            stage.World.Input.Move(540, y);
            stage.World.Tick();
        }

        stage.World.Input.Release(540, 1060);
        stage.World.Advance(0.1);
        // Only 0.1 seconds after the fling the list is still rolling, so this touch stops it and
        // chooses nothing.
        stage.Tap(540, 960);
        Assert.Empty(told);

        stage.World.Advance(1);
        var cover = MakeButton("cover", 0);
        // The first tap removes the cover, and the second falls on the card that was behind it.
        cover.Clicked.Add(cover.Object.DestroyNow);
        stage.World.Tick();
        stage.Tap(540, 960);
        stage.Tap(540, 960);
        Assert.Empty(told);

        stage.World.Advance(1);
        stage.Tap(540, 960);
        Assert.Equal(["chosen"], told);
    }

    [Fact]
    public void Objects_of_the_world_are_clicked_where_no_interface_covers_them()
    {
        MakeBowl();
        stage.Tap(540, 960);
        var cover = MakeButton("cover", 0);
        stage.Tap(540, 960);
        cover.Object.DestroyNow();
        // Neither the tap on the cover nor this press, which slips by 20 before its release, may
        // add a second "eaten".
        stage.World.Input.Press(540, 960);
        stage.World.Tick();
        stage.World.Input.Release(560, 960);
        stage.World.Tick();
        Assert.Equal(["eaten"], told);
    }

    [Fact]
    public void A_double_tap_that_closes_a_form_spares_what_lies_behind_it()
    {
        MakeBowl();
        var form = MakeButton("form", 0);
        form.Clicked.Add(form.Object.DestroyNow);
        stage.World.Tick();
        stage.Tap(540, 960);
        stage.Tap(540, 960);
        Assert.Empty(told);
        // After this pause two quick taps both reach the bowl, so what held them back was the form
        // that had just closed, not their haste.
        stage.World.Advance(0.6);
        stage.Tap(540, 960);
        stage.Tap(540, 960);
        Assert.Equal(["eaten", "eaten"], told);
    }

    private void MakeBowl()
    {
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        var bowl = new SceneObject("bowl");
        bowl.Add<BoxCollider>().Size = new(2, 2, 1);
        bowl.Add<BaseSpriteClickScript>().OnSpriteClick = () => told.Add("eaten");
        stage.World.Tick();
    }

    private Button MakeButton(string name, float y)
    {
        var made = new SceneObject(name, canvas) { LocalPosition = new(0, y, 0) };
        return made.Add<Button>();
    }
}
