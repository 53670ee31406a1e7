using Engine;

namespace Desktop.Tests;

public sealed class HousekeepingTests
{
    [Fact]
    public void OnlyALongWaitIsUsedToCollectAndOnlyWhatIsWorthIt()
    {
        using var graphics = new GraphicsContext("test", 100, 100, offscreen: true);
        using var world = new World(ContentIndex.Locate());
        var housekeeping = new Housekeeping(world, graphics);

        // Otherwise the runtime may collect by itself.
        Assert.True(GC.TryStartNoGCRegion(10_000_000));
        housekeeping.UseWait(0);
        for (int i = 0; i < 1000; i++)
            _ = new byte[5000];

        GC.EndNoGCRegion();

        Assert.False(housekeeping.UseWait(0.001));
        Assert.True(housekeeping.UseWait(0.01));
        Assert.False(housekeeping.UseWait(0.01));
    }
}
