using System.Numerics;

namespace Engine.Tests;

public class PointerTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    private string[] HitsAt(float x, float y)
    {
        var hits = new List<PointerHit>();
        stage.World.Pointer.HitsAt(new Vector2(x, y), hits);
        return [.. hits.Select(h => h.Object.Name)];
    }

    [Fact]
    public void HitsAreListedTopmostFirstAndOnlyWhereSomethingShows()
    {
        var below = stage.Box("below", 0, 0, 400, 400);
        var frame = stage.Box("frame", 0, 0, 200, 200);
        frame.Add<Mask>();
        var inside = stage.Box("inside", 100, 100, 300, 50, frame);
        var raised = stage.Box("raised", 100, 100, 20, 20, below);
        raised.Get<Image>()!.Order = 5;
        Assert.Equal(["raised", "inside", "frame", "below"], HitsAt(110, 110));
        Assert.Equal(["below"], HitsAt(250, 120));
        inside.LocalAngles = new Vector3(90, 0, 0);
        Assert.Equal(["frame", "below"], HitsAt(150, 150));
        frame.Add<Group>().CatchesPointer = false;
        Assert.Equal(["below"], HitsAt(150, 150));
        below.LocalPosition += new Vector3(10000, 0, 0);
        Assert.Empty(HitsAt(150, 150));
        stage.World.Input.Move(150, 150);
        stage.World.Tick();
        Assert.False(stage.World.Pointer.IsOverUi);
    }

    [Fact]
    public void AButtonInAScrollViewIsTappedOrDraggedButNeverBoth()
    {
        var scroll = stage.Box("scroll", 0, 0, 400, 400).Add<ScrollView>();
        scroll.Content.Rect!.SetHeight(1000);
        var button = stage.Box("button", 50, 750, 300, 200, scroll.Content).Add<Button>();
        var taps = 0;
        button.Clicked.Add(() => taps++);
        stage.Tap(200, 200);
        Assert.Equal(1, taps);
        stage.Drag(new Vector2(200, 200), new Vector2(200, 320));
        Assert.Equal(1, taps);
        Assert.InRange(scroll.Scrolled.Y, 100, 130);
        stage.World.Advance(3);
        Assert.InRange(scroll.Scrolled.Y, 130, 600);
        Assert.Equal(Vector3.One, button.Object.LocalScale);
        stage.Drag(new Vector2(200, 100), new Vector2(200, -400));
        stage.World.Advance(1);
        Assert.Equal(0, scroll.Scrolled.Y, 1);
        Assert.Equal(1, scroll.Position.Y, 3);
        button.Interactive = false;
        stage.Tap(200, 200);
        Assert.Equal(1, taps);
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
        PointerListener.Of(inner).Pressed += e => heard.Add("press");
        stage.Tap(100, 100);
        PointerListener.Of(inner).Clicked += e => e.PassOn();
        stage.Tap(100, 100);
        PointerListener.Of(inner).Clear();
        PointerListener.Of(inner).Clicked += e => heard.Add("inner");
        stage.Tap(100, 100);
        stage.World.Input.Move(600, 600);
        stage.World.Tick();
        Assert.Equal(["in", "press", "outer inner", "press", "outer inner", "inner", "out"], heard);
    }

    [Fact]
    public void GesturesCountTapsAndTellHoldsFromDrags()
    {
        var heard = new List<string>();
        stage.World.Gestures.Tapped += (_, count) => heard.Add($"tap {count}");
        stage.World.Gestures.LongPressed += _ => heard.Add("hold");
        stage.World.Gestures.Dragged += (_, phase) => heard.Add(phase.ToString());
        stage.Tap(100, 100);
        stage.World.Advance(0.5);
        stage.Tap(100, 100);
        stage.Tap(100, 100);
        stage.World.Advance(0.5);
        stage.World.Input.Press(100, 100);
        stage.World.Advance(1);
        stage.World.Input.Move(300, 100);
        stage.World.Tick();
        stage.World.Input.Release(300, 100);
        stage.World.Advance(1);
        Assert.Equal(["tap 1", "tap 2", "hold", "Began", "Ended"], heard);
    }
}
