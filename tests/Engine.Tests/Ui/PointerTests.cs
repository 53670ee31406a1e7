/*
 * Checks the way from queued input events to hits, listeners, buttons, scroll views and gestures.
 * Tests put presses, moves and releases into World.Input, by hand or through Stage.Tap and
 * Stage.Drag, and a tick is what hands them on; handlers note what they heard, and the notes are
 * compared in order. Time matters as much as place: taps soon after one another may be dropped or
 * counted together, so the pauses between them are part of the cases. Screen positions are in
 * pixels from the lower left, on a screen of 1080 by 1920.
 */
using System.Numerics;

namespace Engine.Tests;

public class PointerTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Asks the pointer directly, without input or a tick, so a change to the scene shows in the
    /// next call. The names keep the order in which the hits were listed.
    /// </summary>
    private string[] HitsAt(float x, float y)
    {
        var hits = new List<PointerHit>();
        stage.World.Pointer.HitsAt(new Vector2(x, y), hits);
        return [.. hits.Select(h => h.Object.Name)];
    }

    [Fact]
    public void APressAndItsReleaseAreSeenForOneTickEach()
    {
        var input = stage.World.Input;
        input.Press(300, 100);
        stage.World.Tick();
        Assert.True(input.IsPressed);
        Assert.False(input.IsReleased);
        input.Release(300, 100);
        stage.World.Tick();
        Assert.False(input.IsPressed);
        Assert.True(input.IsReleased);
        stage.World.Tick();
        Assert.False(input.IsReleased);
    }

    [Fact]
    public void AQuickDragIsNotMergedIntoOneTick()
    {
        var input = stage.World.Input;
        input.Move(200, 100);
        input.Press(300, 100);
        input.Move(400, 100);
        input.Release(500, 100);
        input.Move(900, 100);
        stage.World.Tick();
        // A tick stops reading at the press, so the position is 300 and not that of a later move.
        // The next tick reads up to the release, and only the third reaches 900.
        Assert.Equal((true, false, 300), (input.IsPressed, input.IsReleased, input.Position.X));
        stage.World.Tick();
        Assert.Equal((false, true, 500), (input.IsPressed, input.IsReleased, input.Position.X));
        stage.World.Tick();
        Assert.Equal(900, input.Position.X);
    }

    [Fact]
    public void AKeyThatWasPressedTwiceDuringASlowPictureCountsTwice()
    {
        var input = stage.World.Input;
        int escapes = 0;
        // Adds at most one for a tick, so two can come only from two ticks that each saw a press.
        stage.World.Ticked += () => escapes += input.IsKeyPressed(Key.Escape) ? 1 : 0;

        for (int i = 0; i < 2; i++)
        {
            input.Add(new InputEvent.KeyDown(Key.Escape));
            input.Add(new InputEvent.KeyUp(Key.Escape));
        }

        stage.World.Advance(0.1);
        Assert.Equal(2, escapes);
    }

    [Fact]
    public void HitsAreListedTopmostFirstAndOnlyWhereSomethingShows()
    {
        var below = stage.Box("below", 0, 0, 400, 400);
        var frame = stage.Box("frame", 0, 0, 200, 200);
        frame.Add<Mask>();
        var inside = stage.Box("inside", 100, 100, 300, 50, frame);
        var raised = stage.Box("raised", 100, 100, 20, 20, below);
        // As a child of the box made first it would lie beneath the frame; Order lifts it above.
        raised.Get<Image>()!.Order = 5;
        Assert.Equal(["raised", "inside", "frame", "below"], HitsAt(110, 110));
        // The inner box reaches to 400, but the frame's mask cuts it off at 200.
        Assert.Equal(["below"], HitsAt(250, 120));
        // Turned edge-on it has no area left to hit.
        inside.LocalAngles = new Vector3(90, 0, 0);
        Assert.Equal(["frame", "below"], HitsAt(150, 150));
        // The group takes the frame out of the hits without hiding it.
        frame.Add<Group>().CatchesPointer = false;
        Assert.Equal(["below"], HitsAt(150, 150));
        var text = new SceneObject("text", stage.Canvas);
        text.MakeRect().Stretch();
        text.Add<Text>();
        // A text alone lets the pointer through; only a listener makes it a target.
        Assert.Equal(["below"], HitsAt(150, 150));
        text.Add<PointerListener>();
        Assert.Equal(["text", "below"], HitsAt(150, 150));
        text.DestroyNow();
        below.LocalPosition += new Vector3(10000, 0, 0);
        Assert.Empty(HitsAt(150, 150));
        stage.World.Input.Move(150, 150);
        stage.World.Tick();
        Assert.False(stage.World.Pointer.IsOverUi);
    }

    [Fact]
    public void AButtonIsAlsoPressedByTheEdgeBelowItsFaceAndACardIsNot()
    {
        // The edge hangs from 100 down to 80. BelowFace is 90, in its middle, and one Edge lower,
        // at 70, is past it.
        const float Edge = 20, Middle = 200, Bottom = 100, BelowFace = Bottom - (Edge / 2);
        var thing = stage.Box("thing", 100, Bottom, 200, 100);
        thing.Get<Image>()!.Overhang = new Vector4(0, 0, 0, Edge);
        Assert.Empty(HitsAt(Middle, BelowFace));
        thing.Add<Button>();
        Assert.Equal(["thing"], HitsAt(Middle, BelowFace));
        Assert.Empty(HitsAt(Middle, BelowFace - Edge));
    }

    [Fact]
    public void AButtonThatGivesWayIsAlsoPressedAtItsEdge()
    {
        const float Left = 100, Bottom = 100, Width = 420, Height = 130;
        var button = stage.Box("button", Left, Bottom, Width, Height).Add<Button>();
        int taps = 0;
        button.Clicked.Add(() => taps++);
        // The point is 5 inside the upper right corner, and Stage.Box puts the pivot at the lower
        // left. A face that shrank below 415 / 420 of its size would leave the pointer, yet the
        // release must still click.
        stage.World.Input.Press(Left + Width - 5, Bottom + Height - 5);
        stage.World.Advance(0.1);
        stage.World.Input.Release(Left + Width - 5, Bottom + Height - 5);
        stage.World.Advance(0.1);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void AButtonInAScrollViewIsTappedOrDraggedButNeverBoth()
    {
        var scroll = stage.Box("scroll", 0, 0, 400, 400).Add<ScrollView>();
        scroll.Content.Rect!.SetHeight(1000);
        // The content hangs from the view's top, its lower end at 400 - 1000 = -600, so the button
        // covers 150 to 350 on the screen.
        var button = stage.Box("button", 50, 750, 300, 200, scroll.Content).Add<Button>();
        int taps = 0;
        button.Clicked.Add(() => taps++);
        stage.Tap(200, 200);
        Assert.Equal(1, taps);
        stage.Drag(new Vector2(200, 200), new Vector2(200, 320));
        Assert.Equal(1, taps);
        // The content follows the pointer's 120, and since the press became a drag the button
        // isn't clicked.
        Assert.InRange(scroll.Scrolled.Y, 100, 130);
        stage.World.Advance(3);
        // It glides on after the release, up to 600 at most, which is 1000 of content less 400 of
        // view.
        Assert.InRange(scroll.Scrolled.Y, 130, 600);
        // A press that turned into a drag must also give the button its full size back.
        Assert.Equal(Vector3.One, button.Object.LocalScale);
        // Brings the button back under (200, 200), so that the last tap is refused for Interactive
        // alone and not for missing it.
        stage.Drag(new Vector2(200, 100), new Vector2(200, -400));
        stage.World.Advance(1);
        Assert.Equal(0, scroll.Scrolled.Y, 1);
        Assert.Equal(1, scroll.Position.Y, 3);
        button.Interactive = false;
        stage.Tap(200, 200);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void AReleaseInAnotherWindowClicksNothing()
    {
        var button = stage.Box("button", 100, 100, 200, 200).Add<Button>();
        button.Clicked.Add(() => Assert.Fail("The player has let go elsewhere"));
        stage.World.Gestures.Tapped += (_, _) => Assert.Fail("The player has let go elsewhere");
        stage.World.Input.Press(200, 200);
        stage.World.Tick();
        // The release is at the very point of the press, so only IsElsewhere can keep it from
        // being a click. It must still end the press, or the pointer would stay down.
        stage.World.Input.Add(new InputEvent.Release(new Vector2(200, 200)) { IsElsewhere = true });
        // Long enough for a tap that the gestures report late to show up.
        stage.World.Advance(1);
        Assert.False(stage.World.Input.IsDown);
    }

    /// <summary>Another window may get the release. The next press then is a new one, wherever it comes.</summary>
    [Theory]
    [InlineData(200)]
    [InlineData(600)]
    public void APressWhoseReleaseWasLostClicksNothing(float next)
    {
        var heard = new List<string>();
        var button = stage.Box("button", 100, 100, 200, 200).Add<Button>();
        button.Clicked.Add(() => heard.Add("click"));
        PointerListener.Of(button.Object).Released += _ => heard.Add("release");
        stage.World.Input.Press(200, 200);
        stage.World.Tick();
        stage.World.Input.Press(next, 200);
        stage.World.Tick();
        // The second press ends the first one: its listener hears a release, so that it doesn't
        // stay pressed, but no click.
        Assert.Equal(["release"], heard);
        stage.World.Input.Release(next, 200);
        stage.World.Tick();
        // At 200 the second press is on the button and is a whole click of its own, release first.
        // At 600 it is beside the button, which hears nothing more.
        Assert.Equal(next == 200 ? ["release", "release", "click"] : ["release"], heard);
    }

    [Fact]
    public void EventsGoToTheNearestListenerAndOnWhenPassed()
    {
        var outer = stage.Box("outer", 0, 0, 400, 400);
        var inner = stage.Box("inner", 0, 0, 200, 200, outer);
        var heard = new List<string>();
        PointerListener.Of(outer).Clicked += e => heard.Add("outer " + e.Hit.Object.Name);
        PointerListener.Of(outer).Entered += _ => heard.Add("in");
        PointerListener.Of(outer).Left += _ => heard.Add("out");
        // With a handler for presses only, the inner box leaves clicks to the outer one, whose
        // event still names the inner box as hit.
        PointerListener.Of(inner).Pressed += e => heard.Add("press");
        stage.Tap(100, 100);
        PointerListener.Of(inner).Clicked += e => e.PassOn();
        // Keeps the next tap from being taken for a hasty repeat of the last.
        stage.World.Advance(0.6);
        stage.Tap(100, 100);
        // Drops both the press handler and the one that passed clicks on. The new handler doesn't
        // pass on, so the third tap ends at the inner box.
        PointerListener.Of(inner).Clear();
        PointerListener.Of(inner).Clicked += e => heard.Add("inner");
        stage.World.Advance(0.6);
        stage.Tap(100, 100);
        stage.World.Input.Move(600, 600);
        stage.World.Tick();
        // Entered is heard once for all three taps, because the pointer doesn't leave the outer
        // box in between.
        Assert.Equal(["in", "press", "outer inner", "press", "outer inner", "inner", "out"], heard);
    }

    /// <summary>
    /// A second tap is dropped when it is both near and soon: 30 pixels away after 0.2 s is, while
    /// 60 pixels away or 0.55 s later is heard.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0.2, false)]
    [InlineData(30, 0, 0.2, false)]
    [InlineData(60, 0, 0.2, true)]
    [InlineData(0, 0, 0.55, true)]
    public void ASecondTapDoesntReachWhatTheFirstHasOpened(float right, float up, double wait, bool isHeard)
    {
        var opener = stage.Box("opener", 0, 0, 400, 400);
        bool isBought = false;
        // The new box covers the opener wholly, so the second tap lands on something that wasn't
        // there at the first.
        PointerListener.Of(opener).Clicked += _ =>
            PointerListener.Of(stage.Box("buy", 0, 0, 400, 400)).Clicked += _ => isBought = true;
        stage.Tap(100, 100);
        stage.World.Advance(wait);
        stage.Tap(100 + right, 100 + up);
        Assert.Equal(isHeard, isBought);
    }

    [Fact]
    public void ASecondPressIsTakenForAStrokeOnceItHasMovedEvenWhenItComesBack()
    {
        PointerListener.Of(stage.Box("opener", 0, 0, 400, 400)).Clicked += _ => stage.Box("cat", 0, 0, 400, 400);
        stage.Tap(100, 100);
        stage.World.Input.Press(100, 100);
        stage.World.Tick();
        Assert.True(stage.World.Pointer.IsHasty);

        // The way back to 100 matters: once moved, the press stays a stroke, although it is again
        // where the first tap was.
        foreach (float x in (float[])[200, 100])
        {
            stage.World.Input.Move(x, 100);
            stage.World.Tick();
            Assert.False(stage.World.Pointer.IsHasty);
        }
    }

    /// <summary>A big form takes long to make and to draw, and meanwhile the player taps at what was there before.</summary>
    [Theory]
    [InlineData(100)]
    [InlineData(300)]
    public void ATapDuringASlowPictureDoesntReachWhatItWillShow(float second)
    {
        bool isBought = false;
        PointerListener.Of(stage.Box("opener", 0, 0, 400, 400)).Clicked += _ =>
        {
            var form = stage.Box("buy", 0, 0, 400, 400);
            // Guards the form for 0.3 s wherever the tap falls. The case of 300 needs this, being
            // too far from the first tap to be dropped as its repeat.
            Settling.For(form, 0.3);
            PointerListener.Of(form).Clicked += _ => isBought = true;
        };
        stage.Tap(100, 100);
        ((ManualClock)stage.World.Time.Host).Pass(1);
        // The host's clock has gone on by a second without a tick, as when one picture takes that
        // long. That second must not use up the form's 0.3 s, since the player hasn't seen the
        // form yet.
        stage.Tap(second, 100);
        Assert.False(isBought);
        stage.World.Advance(0.6);
        stage.Tap(second, 100);
        Assert.True(isBought);
    }

    [Fact]
    public void ACardTakesNoClicksUntilItHasComeToRest()
    {
        var card = stage.Box("card", 0, 0, 400, 400);
        int taps = 0;
        PointerListener.Of(stage.Box("buy", 0, 0, 200, 200, card)).Clicked += _ => taps++;
        // Set on the card, but it holds back the listener on its child as well.
        Settling.For(card, 0.4);
        stage.World.Advance(0.3);
        stage.Tap(100, 100);
        Assert.Equal(0, taps);
        // 0.3 + 0.1 and the two ticks of the refused tap are past the 0.4.
        stage.World.Advance(0.1);
        stage.Tap(100, 100);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void FastTapsOnOneListenerAllCountAndARowThatMovesUpIsHeardTwiceASecond()
    {
        int taps = 0;
        PointerListener.Of(stage.Box("toy", 500, 0, 400, 400)).Clicked += _ => taps++;
        // There is no pause beyond the ticks of the taps themselves, and still none is dropped,
        // because the listener stays the same.
        for (int i = 0; i < 10; i++)
            stage.Tap(600, 100);

        Assert.Equal(10, taps);
        int claimed = 0;
        // Ten rows lie on one another, and a click destroys the topmost, so the next tap meets a
        // new listener at the same place. The variable is declared inside the loop, so each
        // handler destroys its own row.
        for (int i = 0; i < 10; i++)
        {
            var row = stage.Box("row", 0, 0, 400, 400);
            PointerListener.Of(row).Clicked += _ =>
            {
                claimed++;
                row.Destroy();
            };
        }

        for (int i = 0; i < 10; i++)
        {
            stage.Tap(100, 100);
            stage.World.Advance(0.2);
        }

        // Ten taps take a little over 2 s, and a row newly under the finger is heard only about
        // every half second.
        Assert.InRange(claimed, 3, 5);
    }

    [Fact]
    public void ObjectsWithCollidersHearThePointerBelowTheInterface()
    {
        var eye = new SceneObject("eye") { LocalPosition = new Vector3(0, 0, -10) };
        eye.Add<Camera>();

        // It could look at the fish from elsewhere, but it sees only its canvases.
        var screen = new SceneObject("screen") { LocalPosition = new Vector3(2.6f, 0, -10) };
        screen.Add<Camera>().OnlyCanvases = true;
        screen.Get<Camera>()!.Depth = 1;
        var cat = new SceneObject("cat") { LocalPosition = new Vector3(0, 0, 5) };
        cat.Add<BoxCollider>().Size = new Vector3(2);
        var fish = new SceneObject("fish");
        fish.Add<CircleCollider2D>().Radius = 0.5f;
        var heard = new List<string>();
        PointerListener.Of(cat).Clicked += _ => heard.Add("cat");
        PointerListener.Of(fish).Clicked += _ => heard.Add("fish");
        stage.World.Tick();
        // The fish lies before the cat and takes the tap in the middle. At 620 the tap is past the
        // fish's edge and meets the cat, and at 800 it meets neither.
        stage.Tap(540, 960);
        stage.Tap(620, 960);
        stage.Tap(800, 960);
        Assert.Equal("fish cat", string.Join(" ", heard));
        Assert.Equal(0, stage.World.Pointer.UiHits);
        // The image has no listener, but it covers the screen and so keeps the tap from the
        // colliders.
        stage.Box("veil", 0, 0, 1080, 1920);
        stage.Tap(540, 960);
        Assert.Equal(2, heard.Count);
        Assert.Equal(1, stage.World.Pointer.UiHits);
    }

    [Fact]
    public void APagerInAListTakesOnlyDragsAlongItsWay()
    {
        var list = stage.Box("list", 0, 0, 400, 400).Add<ScrollView>();
        list.Content.Rect!.SetHeight(1000);
        // The pager fills the top 400 of the content's 1000, which is just what the list shows at
        // first.
        var pager = stage.Box("pager", 0, 600, 400, 400, list.Content).Add<ScrollView>();
        pager.Horizontal = true;
        pager.Vertical = false;
        pager.PageSize = 400;
        pager.Content.Rect!.SetWidth(1200);
        var pages = new List<int>();
        pager.PageChanged.Add(pages.Add);
        // 220 across and only 10 down: the pager takes the drag and settles on its second page,
        // and the list stays.
        stage.Drag(new Vector2(300, 200), new Vector2(80, 190));
        stage.World.Advance(1);
        Assert.Equal(400f, pager.Scrolled.X);
        Assert.Equal(0f, list.Scrolled.Y);
        // Now 10 across and 100 up, so the list gets it. Sixty ticks make it slow, which keeps the
        // list close to the pointer's 100.
        stage.Drag(new Vector2(300, 100), new Vector2(290, 200), ticks: 60);
        Assert.Equal(400, pager.Scrolled.X);
        Assert.InRange(list.Scrolled.Y, 80, 110);
        // The pointer still rests over the pager, where a whole step of the wheel turns one page
        // back.
        stage.World.Input.Add(new InputEvent.Scroll(new Vector2(0, 1)));
        stage.World.Advance(1);
        Assert.Equal(0, pager.Page);

        // A touchpad's swipe comes in small parts.
        for (int part = 0; part < 5; part++)
        {
            stage.World.Input.Add(new InputEvent.Scroll(new Vector2(0, -0.25f)));
            stage.World.Tick();
        }

        // The five parts add up to -1.25 and turn one page, not five.
        Assert.Equal("1,0,1", string.Join(",", pages));
    }

    /// <summary>Quick hands flick, and don't drag a page half across the screen.</summary>
    [Theory]
    [InlineData(-180, 8, "1,2,3")]
    [InlineData(-180, 40, "")]
    public void EachOfSomeQuickFlicksTurnsAPage(float way, int ticks, string turned)
    {
        var pager = stage.Box("pager", 0, 0, 1080, 400).Add<ScrollView>();
        pager.Horizontal = true;
        pager.Vertical = false;
        pager.PageSize = 1080;
        pager.Content.Rect!.SetWidth(4 * 1080);
        var pages = new List<int>();
        pager.PageChanged.Add(pages.Add);

        for (int flick = 0; flick < 3; flick++)
        {
            stage.Drag(new Vector2(700, 200), new Vector2(700 + way, 200), ticks);
            stage.World.Advance(0.15);
        }

        // Four pages allow just three turns, and none may be skipped or lost although the flicks
        // follow each other after 0.15 s.
        Assert.Equal(turned, string.Join(",", pages));
    }

    [Fact]
    public void GesturesCountTapsAndTellHoldsFromDrags()
    {
        var heard = new List<string>();
        stage.World.Gestures.Tapped += (_, count) => heard.Add($"tap {count}");
        stage.World.Gestures.LongPressed += _ => heard.Add("hold");
        stage.World.Gestures.Dragged += (_, phase) => heard.Add(phase.ToString());
        stage.Tap(100, 100);
        // A tap is reported only when no other has followed for a while, with the count of the
        // whole series. So the pair below gives a single "tap 2" and no "tap 1" before it.
        stage.World.Advance(0.5);
        stage.Tap(100, 100);
        stage.Tap(100, 100);
        stage.World.Advance(0.5);
        stage.World.Input.Press(100, 100);
        // Held still for a second this is a hold. Moving afterwards still begins a drag, and the
        // release ends that drag without counting as a tap.
        stage.World.Advance(1);
        stage.World.Input.Move(300, 100);
        stage.World.Tick();
        stage.World.Input.Release(300, 100);
        stage.World.Advance(1);
        Assert.Equal(["tap 1", "tap 2", "hold", "Began", "Ended"], heard);
    }

    [Fact]
    public void WhoFailsAtAGestureDoesNotEndTheGame()
    {
        var failures = new List<string>();
        // Stage makes its world strict. With that off, the handler's exception arrives at Failed
        // and the ticks go on.
        stage.World.Strict = false;
        stage.World.Failed += (_, failure) => failures.Add(failure!.Message);
        stage.World.Gestures.Tapped += (_, _) => throw new IOException("held");
        stage.Tap(100, 100);
        // The tap is reported only after the wait for a second one, so the handler throws in here
        // and not in Tap.
        stage.World.Advance(0.5);
        Assert.Equal(["held"], failures);
    }
}
