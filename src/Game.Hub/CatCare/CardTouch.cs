using Engine;

namespace Davo3VScene;

/// <summary>Cards of a grid that are chosen by a tap and explained by a long press.</summary>
internal static class CardTouch
{
    /// <summary>Long enough that a slow tap, or the start of a scroll, is not taken for it.</summary>
    private const float LongPress = 0.5f;

    public static void Listen(SceneObject card, Action tapped, Action held)
    {
        var touches = ButtonEvent.Get(card.Need("touchArea"));
        touches.delay = LongPress;
        touches.OnClick(tapped);
        touches.OnLongPressDown(held);
    }
}
