using System.Numerics;
using Engine;

namespace MiniGames;

/// <summary>On a game's root: how much of the world its camera shows.</summary>
public sealed class GameView : Component
{
    /// <summary>World units from the left edge of the screen to the right one.</summary>
    public float Width { get; set; } = World.Screen.X / World.PixelsPerUnit;

    /// <summary>The object whose collider was pressed in this tick, unless a form took the press.</summary>
    public static SceneObject? Pressed(World world, uint layers = PhysicsWorld.AllLayers) =>
        world.Input.IsPressed && !world.Pointer.IsOverUi && world.FindByTag(SmallGameMgr.CameraTag)?.Get<Camera>() is { } camera
            ? world.Physics.FirstAt(camera.ScreenToWorld(world.Input.Position).AsVector2(), layers)?.Object
            : null;

    protected override void Created()
    {
        if (World.FindByTag(SmallGameMgr.CameraTag)?.Get<Camera>() is { } camera)
            camera.Size = Width / camera.Aspect / 2;
    }
}
