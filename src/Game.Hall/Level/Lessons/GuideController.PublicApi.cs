/*
 * Hands out the lesson's present `Row`, which can be null.
 */
using GameScene;

public sealed partial class GuideController
{
    [PublicAPI]
    public GameGuideStepInfo? GetGameGuideStep() => Row;
}
