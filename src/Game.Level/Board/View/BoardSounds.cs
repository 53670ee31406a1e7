using System.Collections;
using Engine;
using QVFW;

namespace MatchBoard;

/// <summary>Plays the board's sounds without letting many of one kind pile up.</summary>
internal sealed class BoardSounds(Component board)
{
    private const float Apart = .1f;

    /// <summary>Two equal sounds that begin within so many seconds would only be heard as one that is twice as loud.</summary>
    private const double AsOne = .04;

    /// <summary>
    /// Half-tones by which each match of a cascade lies above the first: a pentatonic scale, so that they sound well together.
    /// </summary>
    private static readonly int[] scale = [0, 2, 4, 7, 9, 12, 14, 16];

    private readonly List<string> audioPlaying = [];
    private readonly Dictionary<string, double> begun = [];

    /// <summary>Special pieces made since the board last settled; each sounds a step higher.</summary>
    public int MatchAudio { get; set; }

    public void PlayMatch(int cascade) => PlayAudio("Match_001", pitch: MathF.Pow(2, scale[Math.Min(cascade, scale.Length - 1)] / 12f));

    public void PlaySpecial() => PlayAudio($"Match_0{10 + Math.Min(4, MatchAudio++)}");

    /// <param name="most">So many of this name may be waiting or have just begun; further ones are dropped.</param>
    public void PlayAudio(string name, float delay = 0, float pitch = 1, int most = 2)
    {
        if (audioPlaying.Count(name.Equals) >= most)
            return;

        audioPlaying.Add(name);
        board.Run(PlayAudioIE(name, delay, pitch));
    }

    private IEnumerator PlayAudioIE(string name, float delay, float pitch)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);

        Play(name, pitch);
        yield return Wait.Seconds(Apart);
        audioPlaying.Remove(name);
    }

    /// <summary>By its path, not through a scene's table of sounds: five scenes share the board.</summary>
    private void Play(string name, float pitch)
    {
        double now = board.World.Time.Now;
        if (begun.TryGetValue(name, out double before) && now - before < AsOne)
            return;

        begun[name] = now;
        var settings = AudioMgr.GetInstance();
        if (settings.SoundOn && board.World.Sounds.Find(name) is { } clip)
            board.World.PlaySound(clip, volume: settings.SoundVolume).Pitch = pitch;
    }
}
