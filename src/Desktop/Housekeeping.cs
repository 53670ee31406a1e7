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
    /// To be called while the game waits for its next tick. Collects what was allocated since the last time. Otherwise that would hold up a
    /// picture that has much to do, as those allocate most.
    /// </summary>
    public void UseWait()
    {
        long allocated = GC.GetTotalAllocatedBytes();
        if (GC.CollectionCount(0) == collections && allocated - collectedAt < FreshBytes)
            return;

        if (GC.CollectionCount(0) == collections)
            GC.Collect(0);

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
