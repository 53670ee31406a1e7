using System.Collections;
using Engine;

namespace Davo3VScene;

public sealed partial class GuestMeal
{
    /// <summary>A pause for clearing a plate away.</summary>
    /// <param name="delayTime">Not used: it always takes 2.5 seconds.</param>
    [PublicAPI]
    public static IEnumerator DesPlateDelay(float delayTime)
    {
        yield return Wait.Seconds(2.5f);
    }
}
