using Engine;

namespace Gloabal;

/// <summary>Hides a hint while a guide runs: one hand at a time shows the player what to do.</summary>
public sealed class RestsInGuide : Component
{
    private Group hint = null!;

    protected override void Created() => hint = Object.GetOrAdd<Group>();

    protected override void Tick() => hint.Alpha = GuideCommand.GetCurrentGuide() == GuideType.None ? 1 : 0;
}
