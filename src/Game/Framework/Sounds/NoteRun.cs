namespace QVFW;

/// <summary>Lets a sound that comes again at once climb and fall on a scale, as one note in a row would hammer.</summary>
/// <param name="pause">After so many seconds a sound begins at its own note again.</param>
/// <param name="scale">The notes in half-tones above the sound's own. They start over.</param>
public sealed class NoteRun(double pause, int[] scale)
{
    private readonly Dictionary<string, (double Time, int Count)> last = [];

    /// <summary>The pitch for a sound that is played now.</summary>
    public float Next(string sound, double now)
    {
        bool goesOn = last.TryGetValue(sound, out var before) && now - before.Time <= pause;
        int count = goesOn ? before.Count + 1 : 0;
        last[sound] = (now, count);
        return MathF.Pow(2, scale[count % scale.Length] / 12f);
    }
}
