using Engine;

namespace QVFW;

/// <summary>
/// Lets the tune of the last scene sound on while the loading scene is shown. Where the next scene has the same one, it goes on there;
/// else it fades away.
/// </summary>
internal sealed class LoadingTune : Component
{
    private const float FadeSeconds = 0.8f;

    private SoundSource source = null!;
    private Tween? fade;

    /// <summary>Goes on with what an ending scene plays.</summary>
    public void TakeOver(SoundSource ending)
    {
        fade?.Stop();
        source.Clip = ending.Clip;
        source.Volume = ending.Volume;
        source.Time = ending.Time;
        source.Play();
    }

    /// <summary>Ends it for a scene's own tune. Returns where it was if both are the same, as then nobody is to hear the change.</summary>
    public float? HandOver(SoundClip tune)
    {
        if (!source.IsPlaying)
            return null;

        if (source.Clip?.SoundsLike(tune) != true)
        {
            FadeOut();
            return null;
        }

        float place = source.Time;
        source.Stop();
        return place;
    }

    public void FadeOut()
    {
        fade?.Stop();
        if (source.IsPlaying)
            fade = source.VolumeTo(0, FadeSeconds).Then(source.Stop);
    }

    protected override void Created()
    {
        source = Object.Add<SoundSource>();
        source.Loop = true;
    }
}
