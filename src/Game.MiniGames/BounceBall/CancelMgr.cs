/*
 * Decides, when the pointer is let go, whether the aimed shot is fired through Main or dropped.
 * Either way it then hides itself and must be activated again for the next aim.
 */
using System.Numerics;
using Engine;

namespace BounceBallScene;

/// <summary>Shown while the player aims. Letting go fires, unless the pointer is over this area.</summary>
public sealed class CancelMgr : Component
{
    public Vector2 Extent { get; set; }

    private SceneObject btnObj => Object.Children[1];

    protected override void Tick()
    {
        var main = Main.Instance;
        var away = Vector2.Abs(main.Pointer - Object.Position.AsVector2());
        // Extent is the full size: 4 by 2 reaches 2 sideways and 1 up or down.
        bool inNoFireArea = away.X <= Extent.X / 2 && away.Y <= Extent.Y / 2;
        btnObj.ActiveSelf = inNoFireArea;
        if (World.Input.IsDown)
            return;

        bool isCancelled = inNoFireArea || main.bPause || World.Input.IsReleasedElsewhere;
        if (main.GetCurGameState == GameState.Aim && !isCancelled)
            main.FireBall();

        btnObj.ActiveSelf = Object.ActiveSelf = false;
    }
}
