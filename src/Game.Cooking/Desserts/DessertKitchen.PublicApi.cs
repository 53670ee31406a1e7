using System.Numerics;
using Engine;

namespace CookingScene;

public abstract partial class DessertKitchen
{
    /// <summary>For developers: leaves as if the dish had been won.</summary>
    [PublicAPI]
    public static void testwin() => CookingRun.Win();

    /// <summary>For developers: whirls the tool in the hand upwards, to see how it looks.</summary>
    [PublicAPI]
    public void test1()
    {
        Hand.Toolobj?.TiltBy(-1200, 2);
        Hand.Toolobj?.MoveYTo(1.5f, 2).Ease(Ease.Linear);
        Hand.Tool?.toolobj.SlideLocalTo(Vector2.Zero, 2).Ease(Ease.InCubic);
    }
}
