using Engine;

namespace Gloabal;

/// <summary>Hides a hint's picture while a guide runs: one hand at a time shows the player what to do.</summary>
public sealed class RestsInGuide : Component
{
    private Visual? picture;

    protected override void Created() => picture = Get<Visual>();

    protected override void Tick()
    {
        byte alpha = GuideCommand.GetCurrentGuide() == GuideType.None ? byte.MaxValue : byte.MinValue;
        if (picture!.Tint.Alpha != alpha)
            picture.Tint = picture.Tint.WithAlpha(alpha);
    }
}
