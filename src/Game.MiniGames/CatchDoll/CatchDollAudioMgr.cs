/*
 * Turns a sound's enum name into the name of its clip, so renaming a value changes the clip asked
 * for; the background loops, and a number outside the enum plays nothing.
 */
using MiniGames;

namespace CatchDollScene;

/// <summary>The sounds of the claw machine.</summary>
public enum MusicType { Bg, Sucess, Fail, FallDrag, TimeFinish, Catch }

public sealed class CatchDollAudioMgr : GameAudio<CatchDollAudioMgr>
{
    public void PlayMusic(MusicType type)
    {
        if (type == MusicType.Bg)
            PlayLoop("CatchDollScene_Bg");
        else if (Enum.IsDefined(type))
            PlayEffect($"CatchDollScene_{type}");
    }

    public override void StopSlide()
    {
        Log.Warn("stop slider");
        base.StopSlide();
    }
}
