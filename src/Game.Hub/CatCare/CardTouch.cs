using Engine;

namespace Davo3VScene;

/// <summary>Cards of a grid that are chosen by a tap and explained by a long press.</summary>
internal static class CardTouch
{
    /// <summary>Seconds until a touch counts as a long press. A slow tap or the start of a scroll is shorter.</summary>
    private const float LongPress = 0.5f;

    public static void Listen(SceneObject card, Action tapped, Action held)
    {
        var touches = ButtonEvent.Get(card.Need("touchArea"));
        touches.delay = LongPress;
        touches.OnClick(tapped);
        touches.OnLongPressDown(held);
    }
}
