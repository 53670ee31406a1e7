using System.Numerics;
using Engine;

namespace PinBallScene;

/// <summary>Sizes a mask by the screen's shape so that it covers a 16:9 design.</summary>
public sealed class UIMaskLayer : Component
{
    public static Vector2 SizeFor(Vector2 screen) => screen.X * 9 > screen.Y * 16
        ? new Vector2(MathF.Floor(screen.X * 1080 / screen.Y), 1080)
        : new Vector2(1920, MathF.Floor(1920 * screen.Y / screen.X));

    protected override void Started() => Object.Rect?.SizeDelta = SizeFor(World.Screen);
}
