/*
 * Turns pointer events on a tile into calls on the rules, which know the tile by its object's
 * name, the "x-y-depth" that KuaiView sets. A press is only reported; the release is reported too
 * and then picks the tile, unless it happened elsewhere. Tick brings the scale to match isHeld.
 */
using System.Numerics;
using Engine;
using MiniGames;

namespace RedidAdidovOzara;

/// <summary>Takes the pointer on a free tile: it grows while it is pressed, and is picked when it is let go.</summary>
public sealed class OnPress : Component, IPointerHandler
{
    private const float PressedScale = 1.2f, ScaleSpeed = 10;

    private static readonly Vector3 defaultScale = new(1.3f, 1.3f, 1);

    public bool bActicve;

    private bool isHeld;
    private Vector3 nowScale = defaultScale;

    private static GameMgr Game => GameMgr.Instance;

    public PointerKinds Wants => PointerKinds.Down | PointerKinds.Up;

    public void Handle(PointerEvent happening)
    {
        bool isPressed = happening.Kind == PointerKinds.Down;
        // The comparison with isHeld drops a repeated Down, and an Up whose Down was refused. The
        // stray and double-tap tests apply to presses only, so a press once taken can still end.
        if (!bActicve || isHeld == isPressed || (isPressed && (World.Pointer.IsStray || TapOnce.IsSecondHalf(happening.Position))))
            return;

        isHeld = isPressed;
        Game.PressKuai(Name, isPressed);
        if (isPressed || World.Input.IsReleasedElsewhere)
            return;

        TapOnce.Took(happening.PressedAt);
        MasterAudioMgr.Instance.PlayMusic(MusicType.Click);
        Game.PickupKuai(Name);
    }

    protected override void Tick()
    {
        var wanted = defaultScale * (isHeld ? PressedScale : 1);
        // Growing from 1.3 to 1.56 covers a distance of about 0.42, which takes some 0.04 seconds
        // at speed 10. Towards ends on the exact goal, so the comparison settles. An inactive tile
        // is left alone, which keeps this from working against the shrinking in Vanish.
        if (bActicve && nowScale != wanted)
            Object.LocalScale = nowScale = KuaiView.Towards(nowScale, wanted, ScaleSpeed * World.Time.Delta);
    }
}
