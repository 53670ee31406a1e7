using MiniGames;
using QVFW;

namespace BounceBallScene;

public enum MusicType { Bg, Fail, Fall, Sucess, Collide, Tnt, Laser, Light }

/// <summary>The sounds of the bouncing balls.</summary>
public sealed class BounceBallAudioMgr : GameAudio<BounceBallAudioMgr>
{
    /// <summary>Without a pause, a row of blasts or a stream of balls through a laser would pile up into noise.</summary>
    private const double ShortestGap = 0.08;
    private const float CollideVolume = 0.4f;

    /// <summary>After such a pause the hits begin at the lowest note again.</summary>
    private const double EndOfRun = 0.7;

    /// <summary>The notes of a row of hits, in half-tones: up two octaves and down again, as one note would hammer.</summary>
    private static readonly int[] melody = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24, 21, 19, 16, 14, 12, 9, 7, 4, 2];

    private static readonly string[] ids =
        [.. new[] { "Bg", "Fail", "Fall", "Sucess", "clollide", "tnt", "laser", "Light" }.Select(name => "BounceBallScene_" + name)];

    private readonly double[] quietUntil = new double[ids.Length];
    private readonly NoteRun hits = new(EndOfRun, melody);

    public void PlayMusic(MusicType type)
    {
        int index = (int)type;
        if (type == MusicType.Bg)
        {
            PlayLoop(ids[index]);
        }
        else if (index is > 0 and <= (int)MusicType.Light && World.Time.Now >= quietUntil[index])
        {
            quietUntil[index] = World.Time.Now + ShortestGap;
            if (type == MusicType.Collide)
                PlayEffect(ids[index], hits.Next(ids[index], World.Time.Now), CollideVolume);
            else
                PlayEffect(ids[index]);
        }
    }
}
