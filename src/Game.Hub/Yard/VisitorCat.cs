using System.Numerics;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// The neighbour's cat, which sleeps in the yard. It can be stroked, but has no page and keeps no hearts, as it isn't the player's.
/// </summary>
public sealed class VisitorCat : Component
{
    private const float StrokedTime = 2.5f;

    private static readonly Vector3 overHead = new(0, 2, 0);

    private ClipPlayer Clip => Get<ClipPlayer>()!;

    protected override void Started() => Object.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = BeStroked;

    private void BeStroked()
    {
        StopRoutines();
        Show("stroked");
        World.Templates.Make("du/yard/purr", Object.Parent).Position = Object.Position + overHead;
        AudioComponent.PlayClipAtPoint("Cat_Calls2");
        After(StrokedTime, () => Show("sleep"));
    }

    private void Show(string clip)
    {
        Clip.Play = clip;
        Clip.At = 0;
    }
}
