using Engine;

namespace Desktop;

/// <summary>
/// Lets go of what only the last scene needed. That happens with the first picture of a new one, while its loading screen
/// still covers the moment that it takes. Images of dialogs that were closed go after a while.
/// </summary>
public sealed class Housekeeping(World world, GraphicsContext graphics)
{
    private const int PicturesBetween = 1800;

    /// <summary>After so many pictures the memory that was needed only to build the scene is free.</summary>
    private const int PicturesToArrive = 180;
    private const long UnusedMilliseconds = 30000;

    /// <summary>A dialog takes up to 10 MB to open, and the youngest generation holds 16. So it opens without a collection.</summary>
    private const long FreshBytes = 3_000_000;

    /// <summary>The shortest wait, in seconds, in which it collects. In one of a millisecond that would make the tick late.</summary>
    private const double WaitToCollect = 0.005;

    private Scene scene = world.Scenes.Active;
    private bool isSettled = true;
    private int pictures;
    private int picturesInScene;
    private int collections;
    private long collectedAt;

    /// <summary>To be called after each picture.</summary>
    public void Step()
    {
        if (++pictures % PicturesBetween == 0)
            DropClosed();
        if (++picturesInScene == PicturesToArrive)
            NativeHeap.ReturnFreedMemory();
        if (world.Scenes.Active == scene)
            return;

        scene = world.Scenes.Active;
        isSettled = false;
        picturesInScene = 0;
        world.Renderer.DropUnused();
        graphics.Skia.PurgeResources();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        NativeHeap.ReturnFreedMemory();
    }

    /// <summary>
    /// To be called when all is read that the scene may need. Frees what reading it and rendering its music have left. Another thread does
    /// that, as the player looks on.
    /// </summary>
    public void Settle()
    {
        if (isSettled || picturesInScene < PicturesToArrive)
            return;

        isSettled = true;
        Task.Run(() =>
        {
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
            NativeHeap.ReturnFreedMemory();
        });
    }

    /// <summary>
    /// To be called when the game has to wait for its next tick. Collects what was allocated since the last time. Otherwise that would hold
    /// up a picture that has much to do, as those allocate most.
    /// </summary>
    /// <param name="seconds">How long the wait is.</param>
    /// <returns>Whether it has collected, which takes most of the wait or all of it.</returns>
    public bool UseWait(double seconds)
    {
        long allocated = GC.GetTotalAllocatedBytes();

        // The runtime has collected by itself.
        if (GC.CollectionCount(0) > collections)
            NoteCollection(allocated);

        if (seconds < WaitToCollect || allocated - collectedAt < FreshBytes)
            return false;

        GC.Collect(0);
        NoteCollection(allocated);
        return true;
    }

    private void NoteCollection(long allocated)
    {
        collections = GC.CollectionCount(0);
        collectedAt = allocated;
    }

    private void DropClosed()
    {
        bool hasDropped = world.Renderer.DropUnused(PicturesBetween);
        graphics.Skia.PurgeUnusedResources(UnusedMilliseconds);

        // In the hub this takes up to 12 ms, so not for nothing.
        if (hasDropped)
            NativeHeap.ReturnFreedMemory();
    }
}
