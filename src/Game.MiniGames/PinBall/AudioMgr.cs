using MiniGames;

namespace PinBallScene;

/// <summary>The sounds of the pinball duel.</summary>
public enum MusicType { Bg, Fail, Sucess, Click, Bounces, FallDown, FallInHole, ColliderMax, ColliderMid, ColliderMin }

public sealed class AudioMgr : GameAudio<AudioMgr>
{
    // By MusicType. One closing bell serves both outcomes.
    private static readonly string[] Clips = Array.ConvertAll(
        ["GameScene", "Fail", "Fail", "Click", "Bounces", "FallDown", "FallInhole", "ColliderMax", "ColliderMid", "ColliderMin"],
        (string name) => "PinBallScene_" + name);

    public void PlayMusic(MusicType type)
    {
        if (type == MusicType.Bg)
            PlayLoop(Clips[0]);
        else if ((uint)type < Clips.Length)
            PlayEffect(Clips[(int)type]);
    }
}
