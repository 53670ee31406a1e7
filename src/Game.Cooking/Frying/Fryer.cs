using System.Collections;
using Engine;
using QVFW;

namespace CookingScene;

/// <summary>The pan of hot oil. The doughnut's browning is a timeline, whose clock is the frying time.</summary>
public sealed class Fryer : Component
{
    private const float JustRight = 3.5f;

    private AudioComponent? sizzling;

    public Timeline Browning { get; set; } = null!;

    /// <summary>The foam that laps over the doughnut.</summary>
    public SceneObject oil { get; set; } = null!;

    /// <summary>The bubbles around the doughnut.</summary>
    public Particles oilLz { get; set; } = null!;

    /// <summary>The drops that splash up.</summary>
    public Particles oilLz2 { get; set; } = null!;

    public float Seconds => Browning.Time;

    /// <summary>Goes on from where the last frying ended.</summary>
    /// <param name="stopsInTime">Nothing burns, however long the doughnut is left in.</param>
    public void Fry(bool stopsInTime)
    {
        sizzling = AudioComponent.PlayAudio(Object, "Fried", AudioLoopEnum.Loop);
        if (Seconds < Browning.Duration)
            Browning.Play();
        if (stopsInTime)
            Run(ACStop(Browning, JustRight));

        oil.ActiveSelf = true;
        oilLz.Rate = 300;
        oilLz2.Rate = 30;
    }

    public void TakeOut()
    {
        sizzling?.Stop();
        Browning.Pause();
        oil.ActiveSelf = false;
        oilLz.Rate = 0;
        oilLz2.Rate = 0;
    }

    /// <summary>Goes by the clock of the browning, which rests while the player is asked something or has taken the doughnut out.</summary>
    private static IEnumerator ACStop(Timeline playable, float time)
    {
        yield return Wait.Until(() => playable.Time >= time);
        playable.Pause();
    }
}
