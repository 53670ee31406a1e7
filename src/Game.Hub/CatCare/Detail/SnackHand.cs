using System.Numerics;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// Lets the player carry a snack from the list to the cat. Within the list the same touch scrolls, so the snack comes along only once the
/// pointer has left it, and the list goes back to its place.
/// </summary>
public sealed class SnackHand : Component
{
    private SnacksViewData? held;
    private Vector2 listPlace;

    public ScrollView List { get; set; } = null!;

    public SceneObject Cat { get; set; } = null!;

    /// <summary>The snack under the pointer.</summary>
    public Image Picture { get; set; } = null!;

    /// <summary>Called with a snack that was let go over the cat.</summary>
    [NotASetting]
    public Action<SnacksViewData>? Given { get; set; }

    public void Take(SnacksViewData snack)
    {
        held = snack;
        listPlace = List.Scrolled;
    }

    protected override void Disabled() => PutAway();

    protected override void Tick()
    {
        if (held is not { } snack)
            return;

        // A long touch opens the snack's page over this one, and nobody would see the cat eat behind it.
        var input = World.Input;
        bool isCovered = UIManager.GetInstance().FrontPopup is { } front && front.Object != Object;
        if (isCovered || (!input.IsDown && !input.IsReleased))
        {
            PutAway();
            return;
        }

        if (!Picture.Object.ActiveSelf && !IsOver(List.Object))
        {
            Picture.Picture = snack.imgSprite;
            Picture.Object.ActiveSelf = true;
        }

        if (Picture.Object.ActiveSelf)
            List.Scrolled = listPlace;

        Picture.Object.Rect!.Offset = input.Position - (World.Screen / 2);
        if (!input.IsReleased)
            return;

        bool isGiven = Picture.Object.ActiveSelf && !input.IsReleasedElsewhere && IsOver(Cat);
        PutAway();
        if (isGiven)
            Given?.Invoke(snack);
    }

    private bool IsOver(SceneObject part)
    {
        foreach (var hit in World.Pointer.Hits)
            if (hit.Object == part || hit.Object.IsBelow(part))
                return true;

        return false;
    }

    private void PutAway()
    {
        held = null;
        Picture.Object.ActiveSelf = false;
    }
}
