using Engine;

namespace Davo3VScene;

/// <summary>Cards of a grid that are chosen by a tap and explained by a long press.</summary>
internal static class CardTouch
{
    /// <summary>Seconds until a touch counts as a long press. A slow tap or the start of a scroll is shorter.</summary>
    private const float LongPress = 0.5f;

    /// <param name="pressed">Called as soon as the card is touched.</param>
    public static void Listen(SceneObject card, Action tapped, Action held, Action? pressed = null)
    {
        var touches = ButtonEvent.Get(card.Need("touchArea"));
        touches.delay = LongPress;
        touches.OnClick(tapped);
        touches.OnLongPressDown(held);
        if (pressed != null)
            touches.OnPressDown(pressed);
    }
}
