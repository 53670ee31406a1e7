using Engine;

namespace PinBallScene;

public sealed partial class MySelf
{
    private float flyTime;

    /// <summary>Called once a step, it leaves a dot at the arrow at intervals.</summary>
    [PublicAPI]
    public void SetArrow()
    {
        flyTime += Clock.Step;
        if (flyTime < wakeTime)
            return;

        flyTime = 0;
        World.Templates.Make("Prefeb/prop/point", Root.Object).Position = arrow.Position;
    }
}
