using System.Numerics;

namespace Engine;

/// <summary>One playing of a clip. It may be turned, paused and stopped from the main thread while the device draws from it.</summary>
public sealed class SoundPlayback
{
    private const float Ramp = 1f / 256;

    /// <summary>A tune begins only when so many seconds of it are rendered, lest it stop again at once.</summary>
    private const float Start = 3;

    private double position;
    private float heard;

    /// <summary>How much faster than its pitch says it is played: so that it fits the tune, or isn't always the same noise.</summary>
    private float tuning;

    /// <summary>How loud the left and the right side were at the end of the last buffer; null before the first.</summary>
    private Vector2? loudness;
    private volatile bool paused;
    private volatile bool stopped;

    internal SoundPlayback(SoundClip clip, float start, float tuning = 1)
    {
        Clip = clip;
        this.tuning = tuning;
        position = Math.Clamp(start, 0, clip.Length) * SoundClip.Rate;

        // What starts at the beginning keeps its attack; what starts in the middle must not click.
        heard = start > 0 ? 0 : 1;
    }

    public SoundClip Clip { get; }

    public float Volume { get; set; } = 1;

    public float Pitch { get; set; } = 1;

    public bool Loop { get; set; }

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan { get; set; }

    /// <summary>In seconds.</summary>
    public float Time => (float)(Volatile.Read(ref position) / SoundClip.Rate);

    public bool Paused => paused;

    /// <summary>False once it has ended or was stopped.</summary>
    public bool Alive => !stopped;

    public void Pause() => paused = true;

    public void Resume() => paused = false;

    public void Stop() => stopped = true;

    /// <summary>Adds the next frames to the buffer. False when the playing is over and need not be asked again.</summary>
    /// <param name="tune">The music that is heard. An effect fits in with it as it begins.</param>
    internal bool Mix(Span<float> buffer, float master, SoundPlayback? tune = null)
    {
        if (PageAt(position, out int first) is not { } samples)
            return !stopped;

        bool hasBegun = loudness != null;
        if (!hasBegun && !CanBegin)
            return !stopped;

        if (!hasBegun && Clip.Notes.Count > 0 && tune?.Clip.Harmony is { } harmony)
            tuning = Tuning.Fit(Clip.Notes, Pitch, later => harmony(tune.Time + later));

        var wanted = new Vector2(Math.Min(1, 1 - Pan), Math.Min(1, 1 + Pan)) * (Volume * master / SoundClip.FullScale);

        // A new volume is reached in the course of the buffer, as a step would click.
        var level = loudness ?? wanted;
        var change = (wanted - level) / (buffer.Length / 2);
        loudness = wanted;
        double at = position;
        double step = (double)Math.Max(0, Pitch) * tuning;
        bool looping = Loop;
        for (int i = 0; i < buffer.Length; i += 2)
        {
            // Pausing and stopping fade within a few milliseconds, else they click.
            heard = Math.Clamp(heard + (paused || stopped ? -Ramp : Ramp), 0, 1);
            if (heard == 0 && (paused || stopped))
                break;

            if (at >= Clip.Frames)
            {
                if (!looping)
                {
                    stopped = true;
                    return false;
                }

                at %= Clip.Frames;
            }

            if (at < first || at >= first + samples.Length / 2)
            {
                // On a machine that is too slow for the next page, the tune waits.
                if (PageAt(at, out first) is not { } following)
                    break;

                samples = following;
            }

            var (left, right) = Between(samples, at - first, looping);
            level += change;
            buffer[i] += heard * level.X * left;
            buffer[i + 1] += heard * level.Y * right;
            at += step;
        }

        Volatile.Write(ref position, at);
        return !stopped || heard > 0;
    }

    /// <summary>Whether enough of the clip is rendered. What is played only once begins with its first page.</summary>
    private bool CanBegin => PageAt(Loop ? (position + Start * SoundClip.Rate) % Clip.Frames : position, out _) != null;

    private short[]? PageAt(double at, out int first) => Clip.Take.Read((int)at, out first);

    /// <summary>Both sides at a place of a page, which mostly lies between two frames.</summary>
    private (float Left, float Right) Between(short[] page, double at, bool looping)
    {
        int frames = page.Length / 2;
        int frame = (int)at;
        int next = frame + 1;
        if (next == frames)
        {
            // The next page may not be there yet. A clip of one page goes on at its own beginning.
            next = looping && frames == Clip.Frames ? 0 : frame;
        }

        float part = (float)(at - frame);
        return (float.Lerp(page[frame * 2], page[next * 2], part), float.Lerp(page[frame * 2 + 1], page[next * 2 + 1], part));
    }

    /// <summary>Goes on without being heard; the result is as of <see cref="Mix"/>.</summary>
    internal bool Skip(double frames)
    {
        if (paused || stopped)
            return !stopped;

        double at = position + frames * Math.Max(0, Pitch);
        stopped = at >= Clip.Frames && !Loop;
        Volatile.Write(ref position, stopped ? Clip.Frames : at % Math.Max(1, Clip.Frames));
        return !stopped;
    }
}
