/*
 * Runs tweens, shakes and typed text in a world tick by tick and reads the object's state between
 * ticks. The world and the object are fields, and xUnit builds the class anew for each test case,
 * so no tween carries over into the next one. Each test starts its tweens first, then moves time
 * on with Tick or Advance.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class SwayTests : IDisposable
{
    private readonly World world = new() { Strict = true };
    private readonly SceneObject o = new("o");

    public void Dispose() => world.Dispose();

    [Fact]
    public void ShakesAddUpAndLeaveTweensAlone()
    {
        // The tween covers 60 units in 60 ticks, so X minus the tick number is what the shakes
        // alone add.
        o.MoveXTo(60, 1).Ease(Ease.Linear);
        o.ShakePosition(new Vector3(3, 3, 0), 0.5f);
        o.ShakePosition(new Vector3(0, 5, 0), 0.5f);
        o.PunchScale(new Vector3(0.3f), 0.5f);
        float farthest = 0f;
        for (int tick = 1; tick <= 60; tick++)
        {
            world.Tick();
            farthest = Math.Max(farthest, Math.Abs(o.LocalPosition.X - tick) + Math.Abs(o.LocalPosition.Y));
        }

        // The strengths of both shakes over both axes add up to 3 + 3 + 5 = 11, and 0.1 is left
        // for rounding. By tick 60 the half-second shakes are over, so only the tween's end value
        // may remain.
        Assert.InRange(farthest, 1, 11.1f);
        Assert.Equal(60, o.LocalPosition.X, 3);
        Assert.Equal(0, o.LocalPosition.Y, 3);
        Assert.Equal(1, o.LocalScale.X, 3);
    }

    [Fact]
    public void AStoppedShakeLeavesNoTrace()
    {
        o.ShakeTurn(new Vector3(0, 0, 20), 5);
        world.Advance(0.5);
        Assert.NotEqual(0, o.LocalAngles.Z);
        o.StopTweens();
        world.Tick();
        Assert.Equal(0, o.LocalAngles.Z, 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APathIsWalkedAtAnEvenPace(bool curved)
    {
        o.MoveAlong([new(10, 0, 0), new(10, 30, 0)], 1, curved).Ease(Ease.Linear);
        var last = Vector3.Zero;
        var steps = new List<float>();
        for (int tick = 0; tick < 60; tick++)
        {
            world.Tick();
            steps.Add(Vector3.Distance(last, o.LocalPosition));
            last = o.LocalPosition;
        }

        // Dividing by the third shortest step leaves the two shortest out, so a step cut short at
        // the corner does not fail the test.
        Assert.InRange(steps.Max() / steps.Order().ElementAt(2), 1, 1.3f);
        Assert.Equal(new Vector3(10, 30, 0), last);
    }

    [Theory]
    [InlineData(LoopMode.Restart)]
    [InlineData(LoopMode.PingPong)]
    public void AnEndlessTweenGoesOnAfterAWeek(LoopMode mode)
    {
        const int Week = 7 * 24 * 3600;
        o.MoveXTo(60, 1).Ease(Ease.Linear).Loop(mode: mode);
        // One tick now covers a whole week. Its 604800 seconds are an even number of one-second
        // legs, so PingPong is also at the start of a forward leg and gains 30 in the next half
        // second.
        world.Time.Scale = Week * World.TicksPerSecond;
        world.Tick();
        world.Time.Scale = 1;
        float begin = o.LocalPosition.X;
        world.Advance(0.5);
        Assert.Equal(30, o.LocalPosition.X - begin, 1);
    }

    [Fact]
    public void TextsAreTypedOut()
    {
        var text = o.Add<Text>();
        text.Text = "你好<color=red>小猫</color>";
        text.TypeOut(4).After(0.5f);
        world.Advance(0.4);
        Assert.Equal(0, text.VisibleCharacters);
        // At 1.05 seconds the typing has run for 0.55, and 0.55 * 4 = 2.2 shows two characters.
        world.Advance(0.65);
        Assert.Equal(2, text.VisibleCharacters);
        world.Tweens.Complete(o);
        Assert.True(text.VisibleCharacters >= text.Length);
    }
}
