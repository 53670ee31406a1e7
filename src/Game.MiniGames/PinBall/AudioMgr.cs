/*
 * Plays sounds by using MusicType as an index into a table of clip names, so the enum and the
 * table must keep the same order and length.
 */
using MiniGames;

namespace PinBallScene;

/// <summary>The sounds of the pinball duel.</summary>
public enum MusicType { Bg, Fail, Sucess, Click, Bounces, FallDown, FallInHole, ColliderMax, ColliderMid, ColliderMin }

public sealed class AudioMgr : GameAudio<AudioMgr>
{
    // By MusicType. One closing bell serves both outcomes.
    private static readonly string[] clips = Array.ConvertAll(
        ["GameScene", "Fail", "Fail", "Click", "Bounces", "FallDown", "FallInhole", "ColliderMax", "ColliderMid", "ColliderMin"],
        (string name) => "PinBallScene_" + name);

    public void PlayMusic(MusicType type)
    {
        // Values outside the table are ignored. As a uint, -1 becomes 4294967295, so one
        // comparison covers both ends.
        if (type == MusicType.Bg)
            PlayLoop(clips[0]);
        else if ((uint)type < clips.Length)
            PlayEffect(clips[(int)type]);
    }
}
