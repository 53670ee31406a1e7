using Engine;

namespace QVFW;

/// <summary>
/// Lets the tune of the last scene sound on while scenes are switched. Where the next scene has the same one, it goes on there; else it
/// fades away. Each tune goes on where it was heard last.
/// </summary>
public sealed class LoadingTune : Component
{
    private const float FadeSeconds = 0.8f;

    private static readonly PerWorld<List<(SoundClip Tune, float Time)>> places = new(() => []);
    private static readonly PerWorld<LoadingTune?> awaited = new(() => null);

    private SoundSource source = null!;
    private Tween? fade;

    /// <summary>To be called before a switch of scenes. What they play until <see cref="End"/> outlives them.</summary>
    public void Begin() => awaited.Value = this;

    /// <summary>To be called when the next scene is shown. It has taken the tune over by now, unless it has none or another one.</summary>
    public void End()
    {
        awaited.Value = null;
        FadeOut();
    }

    /// <summary>Notes how far the tune of a scene is before it falls silent.</summary>
    public static void Leave(SoundSource music)
    {
        if (music.Clip is not { } tune || !(music.IsPlaying || music.IsPaused))
            return;

        places.Value.RemoveAll(place => place.Tune.SoundsLike(tune));
        places.Value.Add((tune, music.Time));
    }

    /// <summary>As <see cref="Leave"/>, for a scene that may end because another one comes.</summary>
    public static void LeaveScene(SoundSource music)
    {
        Leave(music);
        if (music.IsPlaying && awaited.Value.Alive() is { } tune)
            tune.TakeOver(music);
    }

    /// <summary>Ends it for a scene's own tune, and returns where that one goes on. Nobody hears the change if both are the same.</summary>
    public float HandOver(SoundClip tune)
    {
        if (source.IsPlaying && source.Clip!.SoundsLike(tune))
        {
            float place = source.Time;
            source.Stop();
            return place;
        }

        FadeOut();
        return places.Value.Find(place => place.Tune.SoundsLike(tune)).Time;
    }

    /// <summary>Goes on with a tune whose own source ends.</summary>
    internal void TakeOver(SoundSource ending)
    {
        fade?.Stop();
        source.Clip = ending.Clip;
        source.Volume = ending.Volume;
        source.Time = ending.Time;
        source.Play();
    }

    protected override void Created()
    {
        source = Object.Add<SoundSource>();
        source.Loop = true;
    }

    private void FadeOut()
    {
        if (source.IsPlaying && fade is not { IsRunning: true })
            fade = source.VolumeTo(0, FadeSeconds).Then(source.Stop);
    }
}
