using Engine;

namespace MiniGames;

/// <summary>On a game's root: how much of the world its camera shows.</summary>
public sealed class GameView : Component
{
    /// <summary>World units from the left edge of the screen to the right one.</summary>
    public float Width { get; set; } = World.Screen.X / World.PixelsPerUnit;

    protected override void Created()
    {
        if (World.FindByTag(SmallGameMgr.CameraTag)?.Get<Camera>() is { } camera) camera.Size = Width / camera.Aspect / 2;
    }
}
