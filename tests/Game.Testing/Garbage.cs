using Engine;

namespace Game.Testing;

public static class Garbage
{
    /// <summary>How many of the next ticks leave garbage. A screen at rest should leave none, or the game stutters.</summary>
    public static int CountWastefulTicks(this World world, int ticks) => Enumerable.Range(0, ticks).Count(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        world.Tick();
        return GC.GetAllocatedBytesForCurrentThread() > before;
    });
}
