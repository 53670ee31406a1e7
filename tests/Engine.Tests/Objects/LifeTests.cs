/*
 * Checks how scene objects and their components live inside a World: creation and destruction,
 * parenting, routines, tweens and anchored rectangles. A test builds a few objects, moves time on
 * by hand with Tick or Advance, and reads the state back. Objects made with new SceneObject are
 * not handed the world field, yet its Tick and Advance drive them. xUnit makes a new instance for
 * each test, so no two tests share a world.
 */
using System.Collections;
using System.Numerics;

namespace Engine.Tests;

public class LifeTests : IDisposable
{
    private readonly World world = new() { Strict = true };

    public void Dispose() => world.Dispose();

    private sealed class Diary : Component
    {
        [NotASetting]
        public List<string> Lines { get; } = [];

        protected override void Created() => Lines.Add($"created under {Object.Parent?.Name ?? "nothing"} with {Object.Children.Count}");

        protected override void Enabled() => Lines.Add("enabled");

        protected override void Started() => Lines.Add("started");

        protected override void Tick()
        {
            // Folds a run of ticks into one line, so the expected list does not depend on how many
            // frames passed. An earlier step must have written a line, or the index would throw.
            if (Lines[^1] != "tick")
                Lines.Add("tick");
        }

        protected override void Disabled() => Lines.Add("disabled");

        protected override void Destroyed() => Lines.Add("destroyed");
    }

    [Fact]
    public void AnInstanceLivesItsStepsInOrder()
    {
        var template = SceneObject.ForTemplate("Row", world);
        template.Add<Diary>();
        template.Adopt(SceneObject.ForTemplate("Icon", world));
        world.Templates.Add("Prefabs/Row", template);

        // The verbatim string holds two backslashes, so the lookup must accept a doubled
        // separator, the other slash and other casing.
        var row = world.Templates.Make(@"prefabs\\ROW");
        var lines = row.Get<Diary>()!.Lines;
        Assert.Equal("Row(Clone)", row.Name);
        // The count of 1 shows that the Icon child is there before Created runs. Started is
        // missing because it waits for the first Tick.
        Assert.Equal(["created under nothing with 1", "enabled"], lines);

        var holder = new SceneObject("holder");
        row.SetParent(holder, keepPlace: false);
        holder.ActiveSelf = false;
        holder.ActiveSelf = true;
        world.Tick();
        // Destroy is put off: the row can still be found until the next Tick, which takes it from
        // its parent.
        row.Destroy();
        Assert.NotNull(row.Alive());
        Assert.Equal(row, holder.Find("Row(Clone)"));
        world.Tick();
        Assert.Null(row.Alive());
        Assert.Empty(holder.Children);
        Assert.Equal(["disabled", "enabled", "started", "tick", "disabled", "destroyed"], lines.Skip(2));
        Assert.Empty(template.Get<Diary>()!.Lines);
    }

    [Fact]
    public void AHiddenObjectIsCreatedWhenFirstShown()
    {
        var holder = new SceneObject("holder") { ActiveSelf = false };
        // Under a hidden parent Created does not run, so an object destroyed before it was shown
        // writes no line at all, not even "destroyed".
        var diary = new SceneObject("child", holder).Add<Diary>();
        holder.DestroyNow();
        Assert.Empty(diary.Lines);
    }

    [Fact]
    public void ReparentingKeepsThePlaceOrNot()
    {
        var turned = new SceneObject("turned") { LocalPosition = new(10, 0, 5), LocalAngles = new(0, 90, 0), LocalScale = new(2) };
        var child = new SceneObject("child") { Position = new(1, 2, 3), Angles = new(0, 30, 0) };
        child.Parent = turned;
        Near(new(1, 2, 3), child.Position);
        Near(new(0, 30, 0), child.Angles);
        Near(new(1), child.Scale);
        turned.LocalPosition += Vector3.UnitX;
        Near(new(2, 2, 3), child.Position);
        var local = child.LocalPosition;
        // Without keepPlace the local numbers stay as they are and now count from the world, so
        // the child jumps.
        child.SetParent(null, keepPlace: false);
        Near(local, child.Position);
    }

    [Fact]
    public void RoutinesRunAtOnceWaitAndDieWithTheirOwner()
    {
        var steps = new List<int>();

        IEnumerator Inner()
        {
            steps.Add(2);
            yield return Wait.Seconds(0.5f);
            steps.Add(3);
        }

        IEnumerator Outer()
        {
            steps.Add(1);
            yield return Inner();
            steps.Add(4);
            yield return null;
            steps.Add(5);
        }

        var owner = new SceneObject("owner").Add<Diary>();
        owner.Run(Outer());
        Assert.Equal([1, 2], steps);
        // 0.45 falls short of the half second and the next 0.05 completes it. Outer goes on in the
        // same Advance that ends Inner, so 3 and 4 come together.
        world.Advance(0.45);
        Assert.Equal([1, 2], steps);
        world.Advance(0.05);
        Assert.Equal([1, 2, 3, 4], steps);
        owner.Object.ActiveSelf = false;
        world.Advance(1);
        Assert.Equal(4, steps.Count);
    }

    [Fact]
    public void ATweenTakesOverOnlyItsChannel()
    {
        var o = new SceneObject("o");
        int ended = 0;
        o.MoveLocalTo(new(10, 10, 0), 1).Ease(Ease.Linear).Then(() => ended++);
        var scale = o.ScaleTo(2, 1).Ease(Ease.Linear).Then(() => ended++);
        world.Advance(0.5);
        Near(new(5, 5, 0), o.LocalPosition);
        // Starts when the first move is halfway, at 5, and wins X, which ends at 0 and not at 10.
        // One callback in all is expected by then, with the scale finished.
        o.MoveXTo(0, 0.5f).After(0.1f);
        world.Advance(1);
        Assert.Equal(0, o.LocalPosition.X, 3);
        Assert.False(scale.IsRunning);
        Near(new(2), o.LocalScale);
        Assert.Equal(1, ended);
        // Three legs of one second: 4 to 8, back to 4, and to 8 again. At 1.5 the second leg is
        // halfway, at 6; by 3.5 it rests at 8.
        o.MoveYTo(8, 1).From(4f).Loop(3, LoopMode.PingPong).Ease(Ease.Linear);
        world.Advance(1.5);
        Assert.Equal(6, o.LocalPosition.Y, 2);
        world.Advance(2);
        Assert.Equal(8, o.LocalPosition.Y, 3);
    }

    [Fact]
    public void RectanglesFollowTheirAnchorsAtOnce()
    {
        var panel = new SceneObject("panel");
        panel.MakeRect().SetSize(new(400, 200));
        var child = new SceneObject("child", panel);
        // The margins run left, top, right, bottom: 400 - 10 - 30 = 360 and 200 - 20 - 40 = 140.
        // The centre moves by (10 - 30) / 2 = -10 and (40 - 20) / 2 = 10.
        child.MakeRect().Stretch(10, 20, 30, 40);
        Assert.Equal(new Vector2(360, 140), child.Rect!.Size);
        Near(new(-10, 10, 0), child.LocalPosition);
        // Local positions count from the parent's pivot. With that in the corner, the same place
        // reads (200 - 10, 100 + 10).
        panel.Rect!.Pivot = Vector2.Zero;
        Near(new(190, 110, 0), child.LocalPosition);
        panel.Rect.SetWidth(500);
        Assert.Equal(460, child.Rect.Width);
        child.LocalPosition = new(0, 0, 0);
        // The middle of the anchors goes from 250 to 300, which carries the child along by 50.
        panel.Rect.SetWidth(600);
        Near(new(50, 0, 0), child.LocalPosition);
    }

    private static void Near(Vector3 wanted, Vector3 found) => Assert.True(Vector3.Distance(wanted, found) < 1e-3f, $"{wanted} {found}");
}
