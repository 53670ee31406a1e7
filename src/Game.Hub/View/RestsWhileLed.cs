using Engine;

namespace Davo3VScene;

/// <summary>Hides a hint of the interface while a hand leads the player to something that they have asked for.</summary>
public sealed class RestsWhileLed : Component
{
    private Group hint = null!;

    private PointingHand? Hand => field ??= World.FindAny<PointingHand>();

    private bool IsLed => Hand is { Thing: not null } || MainView.sceneViewHolder.cafe is { Tables.IsPointing: true };

    protected override void Created() => hint = Object.GetOrAdd<Group>();

    protected override void Tick() => hint.Alpha = IsLed ? 0 : 1;
}
