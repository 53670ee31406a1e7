using Engine;
using MiniGames;
using QVFW;

namespace CatGameScene;

public enum MusicType { Bg, Fail, Fall, Sucess, Fly, Slide, Catch }

public sealed class CatGameAudioMgr : GameAudio<CatGameAudioMgr>
{
    /// <summary>The slide has a source of its own, so that it never overlaps itself.</summary>
    private SoundSource sliderAudio => field ??= Object.Add<SoundSource>();

    public void PlayMusic(MusicType type)
    {
        string id = $"CatGameScene_{type}";
        if (type == MusicType.Bg) PlayLoop(id);
        else if (type == MusicType.Slide) PlaySlide(id);
        else if (Enum.IsDefined(type)) PlayEffect(id);
    }

    public void StopSlide() => sliderAudio.Stop();

    private void PlaySlide(string id)
    {
        var settings = AudioMgr.GetInstance();
        if (!settings.SoundOn || sliderAudio.IsPlaying) return;
        (sliderAudio.Clip, sliderAudio.Volume) = (settings.GetAudio(id), settings.SoundVolume);
        sliderAudio.Play();
    }
}
