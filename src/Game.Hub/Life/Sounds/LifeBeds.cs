using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>What is heard below all other sounds: the murmur of the guests, which grows with them, and the wind in the yard.</summary>
public sealed class LifeBeds : Component
{
    /// <summary>So many guests and more murmur at full volume.</summary>
    private const float FullHouse = 12;

    /// <summary>The share of the full volume by which a bed grows or fades in a second.</summary>
    private const float Swell = 0.4f;

    private SoundSource murmur = null!;
    private SoundSource wind = null!;

    private static float Crowd => Math.Min(1, (MainView.sceneViewHolder.cafe?.Guests.Count ?? 0) / FullHouse);

    protected override void Created()
    {
        murmur = Make("Murmur");
        wind = Make("Wind");
    }

    protected override void Tick()
    {
        bool isNear = LifeSounds.IsNear;
        Follow(murmur, isNear && !LifeSounds.IsInYard ? Crowd : 0);
        Follow(wind, isNear && LifeSounds.IsInYard ? 1 : 0);
    }

    private SoundSource Make(string clip)
    {
        var bed = Object.Add<SoundSource>();
        bed.Clip = World.Sounds.Find($"{LifeSounds.Folder}/{clip}");
        bed.Loop = true;
        bed.Volume = 0;
        return bed;
    }

    private void Follow(SoundSource bed, float share)
    {
        var settings = AudioMgr.GetInstance();
        float step = Swell * World.Time.Delta;
        bed.Volume = settings.SoundOn ? Math.Clamp(share * settings.SoundVolume, bed.Volume - step, bed.Volume + step) : 0;
        if (bed.Volume == 0)
            bed.Pause();
        else if (bed.IsPaused)
            bed.Resume();
        else if (!bed.IsPlaying)
            bed.Play();
    }
}
