using Engine;

namespace QVFW;

/// <summary>A camera that always sees the whole width of the design.</summary>
[PublicAPI]
public sealed class CameraMgr : Component
{
    protected override void Started()
    {
        if (Get<Camera>() is { } camera)
        {
            float width = Engine.World.Screen.X / Engine.World.PixelsPerUnit;
            camera.Size = MathF.Max(camera.Size, width / 2 / camera.Aspect);
        }
    }
}

/// <summary>Put into a scene, it logs what has the interface arranged anew in each tick, so that needless work is found.</summary>
[PublicAPI]
public sealed class CheckRebuild : Component
{
    protected override void LateTick()
    {
        foreach (var part in World.WaitingLayouts)
        {
            if (!part.IsDestroyed)
                Log.Info($"{part.Object.Name}引起{part.Object.GetAbove<Canvas>()?.Object.Name}网格重建");
        }
    }
}
