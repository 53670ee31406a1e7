using System.Numerics;
using Engine;

namespace MiniGames;

/// <summary>On a game's root: how much of the world its camera shows.</summary>
public sealed class GameView : Component
{
    /// <summary>World units from the left edge of the screen to the right one.</summary>
    public float Width { get; set; } = World.Screen.X / World.PixelsPerUnit;

    /// <summary>
    /// The object whose collider was pressed in this tick. A press that a form took doesn't count, and neither does the second half of a
    /// double tap.
    /// </summary>
    public static SceneObject? Pressed(World world, uint layers = PhysicsWorld.AllLayers)
    {
        var at = world.Input.Position;
        if (!world.Input.IsPressed || world.Pointer.IsOverUi || TapOnce.IsSecondHalf(at)
            || world.FindByTag(SmallGameMgr.CameraTag)?.Get<Camera>() is not { } camera)
        {
            return null;
        }

        var pressed = world.Physics.FirstAt(camera.ScreenToWorld(at).AsVector2(), layers)?.Object;
        if (pressed != null)
            TapOnce.Took(at);

        return pressed;
    }

    protected override void Created()
    {
        if (World.FindByTag(SmallGameMgr.CameraTag)?.Get<Camera>() is { } camera)
            camera.Size = Width / camera.Aspect / 2;
    }
}
