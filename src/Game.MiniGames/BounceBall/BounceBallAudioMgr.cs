using MiniGames;

namespace BounceBallScene;

public enum MusicType { Bg, Fail, Fall, Sucess, Collide, Tnt, Laser, Light }

/// <summary>The sounds of the bouncing balls.</summary>
public sealed class BounceBallAudioMgr : GameAudio<BounceBallAudioMgr>
{
    /// <summary>Without a pause, a row of blasts or a stream of balls through a laser would pile up into noise.</summary>
    private const double ShortestGap = 0.08;
    private const float CollideVolume = 0.4f;

    private static readonly string[] Ids =
        [.. new[] { "Bg", "Fail", "Fall", "Sucess", "clollide", "tnt", "laser", "Light" }.Select(name => "BounceBallScene_" + name)];

    private readonly double[] quietUntil = new double[Ids.Length];

    public void PlayMusic(MusicType type)
    {
        int index = (int)type;
        if (type == MusicType.Bg)
        {
            PlayLoop(Ids[index]);
        }
        else if (index is > 0 and <= (int)MusicType.Light && World.Time.Now >= quietUntil[index])
        {
            quietUntil[index] = World.Time.Now + ShortestGap;
            PlayEffect(Ids[index], volume: type == MusicType.Collide ? CollideVolume : 1);
        }
    }
}
