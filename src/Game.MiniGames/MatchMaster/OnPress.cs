using System.Numerics;
using Engine;

namespace RedidAdidovOzara;

/// <summary>Takes the pointer on a free tile: it grows while it is pressed, and is picked when it is let go.</summary>
public sealed class OnPress : Component, IPointerHandler
{
    private const float PressedScale = 1.2f, ScaleSpeed = 10;

    /// <summary>How soon and how near the second half of a double tap follows, in seconds and pixels.</summary>
    private const float DoubleTapTime = 0.45f, DoubleTapReach = 40;

    private static readonly Vector3 defaultScale = new(1.3f, 1.3f, 1);
    private static readonly PerWorld<(Vector2 At, double When)> lastPick = new(() => (default, double.NegativeInfinity));

    public bool bActicve;

    private bool isHeld;
    private Vector3 nowScale = defaultScale;

    private static GameMgr Game => GameMgr.Instance;

    public PointerKinds Wants => PointerKinds.Down | PointerKinds.Up;

    public void Handle(PointerEvent happening)
    {
        bool isPressed = happening.Kind == PointerKinds.Down;
        if (!bActicve || isHeld == isPressed || (isPressed && (World.Pointer.IsStray || IsSecondTap(happening.Position))))
            return;

        isHeld = isPressed;
        Game.PressKuai(Name, isPressed);
        if (isPressed || World.Input.IsReleasedElsewhere)
            return;

        lastPick.Value = (happening.PressedAt, World.Time.Now);
        MasterAudioMgr.Instance.PlayMusic(MusicType.Click);
        Game.PickupKuai(Name);
    }

    protected override void Tick()
    {
        var wanted = defaultScale * (isHeld ? PressedScale : 1);
        if (bActicve && nowScale != wanted)
            Object.LocalScale = nowScale = KuaiView.Towards(nowScale, wanted, ScaleSpeed * World.Time.Delta);
    }

    /// <summary>Whoever taps twice wants one tile, not also the one that lay below it.</summary>
    private bool IsSecondTap(Vector2 at) =>
        World.Time.Now - lastPick.Value.When < DoubleTapTime && Vector2.Distance(at, lastPick.Value.At) <= DoubleTapReach;
}
