using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>Lets a thing of the yard answer a tap, and nothing more: a tree shakes, the duck dives. It needs a collider.</summary>
public sealed class TapAnswer : Component
{
    private string usual = "";

    /// <summary>The clip that answers, from the file of the object's <see cref="ClipPlayer"/>.</summary>
    public string Play { get; set; } = "";

    /// <summary>The clip's length in seconds. Taps meanwhile are ignored.</summary>
    public float Length { get; set; } = 1;

    public string Sound { get; set; } = "";

    private ClipPlayer Clips => field ??= Get<ClipPlayer>()!;

    protected override void Created()
    {
        usual = Clips.Play;
        Clips.IsOn = usual.Length > 0;
        Object.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = Answer;
    }

    private void Answer()
    {
        if (Clips.Play == Play)
            return;

        World.Pointer.TookThing();
        AudioComponent.PlayClipAtPoint(Sound);
        Show(Play);
        After(Length, () => Show(usual));
    }

    private void Show(string clip)
    {
        Clips.Play = clip;
        Clips.At = 0;
        Clips.IsOn = clip.Length > 0;
    }
}
