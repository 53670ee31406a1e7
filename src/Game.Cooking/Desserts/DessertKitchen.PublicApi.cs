using System.Numerics;
using Engine;

namespace CookingScene;

public abstract partial class DessertKitchen
{
    /// <summary>For developers: leaves as if the dish had been won.</summary>
    [PublicAPI]
    public static void testwin() => CookingRun.Win();

    [PublicAPI]
    public int GetFaceScore() => Looks.Score;

    [PublicAPI]
    public Vector2 offset => TouchPoint;

    // A replay touches here. The points are those of the world, or LivePointer for that of the pointer.
    [PublicAPI]
    public void TouchDown(Vector2 path) => Touch.Down(KitchenTouch.PointOf(path));

    [PublicAPI]
    public void TouchMove(Vector2 path) => Touch.Move(KitchenTouch.PointOf(path));

    [PublicAPI]
    public void TouchUp(Vector2 path) => Touch.Up(KitchenTouch.PointOf(path));

    [PublicAPI]
    public void OnPointerDownDelegate()
    {
        if (Help.CompelHelp)
            Touch.PressHand();
    }

    /// <summary>For developers: whirls the tool in the hand upwards, to see how it looks.</summary>
    [PublicAPI]
    public void test1()
    {
        Hand.Toolobj?.TiltBy(-1200, 2);
        Hand.Toolobj?.MoveYTo(1.5f, 2).Ease(Ease.Linear);
        Hand.Tool?.toolobj.SlideLocalTo(Vector2.Zero, 2).Ease(Ease.InCubic);
    }
}
