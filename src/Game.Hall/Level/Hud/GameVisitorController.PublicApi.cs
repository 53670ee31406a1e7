/*
 * Sums the recorded drink levels, which needs SetInfo first, and passes pause clicks to the sign.
 */
using Engine;

public sealed partial class GameVisitorController
{
    [PublicAPI]
    public int GetGetFoodTotalLevel() => visitorInfo.getFoodLevel.Sum();

    [PublicAPI]
    public void StepCountStep() => stepController.Alive()?.click_Pause();
}
