/*
 * Feeds a window time by hand and counts the ticks of a deliberately slow component, to see how a
 * backlog is spread over calls of PassTime.
 */
using Engine;

namespace Desktop.Tests;

public sealed class CatchUpTests
{
    [Fact]
    public void APictureComesBetweenLongTicksAndNoTickIsLost()
    {
        using var graphics = new GraphicsContext("catch up", 72, 128, offscreen: true);
        using var window = new GameWindow(new World(ContentIndex.Locate(), new ManualClock()), graphics);
        var slow = new SceneObject("slow", null, window.World).Add<Slow>();

        window.PassTime(3.5 / World.TicksPerSecond);
        Assert.Equal(1, slow.Ticks);

        // Adds no time: the tick comes from the 2.5 still owed. After the third, half a tick is
        // left, too little for another.
        window.PassTime(0);
        Assert.Equal(2, slow.Ticks);

        window.PassTime(0);
        Assert.Equal(3, slow.Ticks);
        Assert.False(window.PassTime(0));

        // A game that is far behind doesn't wait for pictures.
        window.PassTime(5.0 / World.TicksPerSecond);
        Assert.Equal(6, slow.Ticks);
    }

    private sealed class Slow : Component
    {
        public int Ticks { get; private set; }

        protected override void Tick()
        {
            Ticks++;
            // The condition never holds, so each tick takes about 20 ms of real time.
            SpinWait.SpinUntil(() => false, millisecondsTimeout: 20);
        }
    }
}
