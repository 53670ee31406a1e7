using Engine;

namespace Desktop;

/// <summary>
/// Lets go of what only the last scene needed. That happens with the first picture of a new one, while its loading screen
/// still covers the moment that it takes.
/// </summary>
public sealed class Housekeeping(World world, GraphicsContext graphics)
{
    private Scene scene = world.Scenes.Active;

    /// <summary>To be called after each picture.</summary>
    public void Step()
    {
        if (world.Scenes.Active == scene) return;
        scene = world.Scenes.Active;
        world.Renderer.DropUnused();
        graphics.Skia.PurgeResources();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        NativeHeap.ReturnFreedMemory();
    }
}
