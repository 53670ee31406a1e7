using System.Numerics;
using Engine;

namespace MiniGames.Tools;

/// <summary>The pointer of a scripted player, moved by places in the game's world.</summary>
internal sealed class Finger(World world)
{
    private readonly Camera camera = world.FindByTag(SmallGameMgr.CameraTag)!.Get<Camera>()!;

    public void Press(Vector2 at) => world.Input.Add(new InputEvent.Press(OnScreen(at)));

    public void Move(Vector2 to) => world.Input.Add(new InputEvent.Move(OnScreen(to)));

    public void Release(Vector2 at) => world.Input.Add(new InputEvent.Release(OnScreen(at)));

    private Vector2 OnScreen(Vector2 point) => camera.WorldToScreen(new Vector3(point, 0)).AsVector2();
}
