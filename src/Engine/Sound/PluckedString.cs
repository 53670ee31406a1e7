namespace Engine;

/// <summary>
/// A string as a loop: the wave that a finger lets go runs to the end and comes back, a little weaker and duller each time.
/// So the note is bright at first, and its upper partials die away before the others.
/// </summary>
internal static class PluckedString
{
    /// <summary>How long the body answers the finger. Later only the string moves it.</summary>
    private const float BodySeconds = .09f;

    /// <summary>The partial whose decay <see cref="Voice.Damp"/> is measured at.</summary>
    private const float UpperPartial = 10;

    public static void Render(Voice voice, float frequency, Stroke stroke, Span<float> samples)
    {
        float period = SoundClip.Rate / frequency;
        var finger = samples[..Math.Min(samples.Length, (int)(BodySeconds * SoundClip.Rate))];
        Pluck(voice, frequency, stroke, finger);
        voice.Body.Colour(finger);

        float turn = MathF.Tau / period;
        float ring = voice.RingAt(frequency);
        float kept = MathF.Pow(10, -3 / (frequency * ring));
        float dullness = Dullness(turn, MathF.Pow(kept, voice.Damp * (UpperPartial - 1)));

        // Above 1 the lowest tones would grow for ever.
        float gain = Math.Min(.9999f, kept / Passed(dullness, turn)) * (1 - dullness);

        // The filters delay the wave too. What is left of the period is a whole number of samples and a part, which an all-pass takes.
        float rest = period - MathF.Atan2(dullness * MathF.Sin(turn), 1 - dullness * MathF.Cos(turn)) / turn;
        int whole = Math.Max(1, (int)(rest - .3f));
        float part = rest - whole;
        float bend = (1 - part) / (1 + part);

        float dulled = 0, before = 0, after = 0;
        for (int i = whole; i < samples.Length; i++)
        {
            dulled = float.MultiplyAddEstimate(dullness, dulled, gain * samples[i - whole]);
            after = float.MultiplyAddEstimate(-bend, after, float.MultiplyAddEstimate(bend, dulled, before));
            before = dulled;
            samples[i] += after;
        }
    }

    /// <summary>The push of the finger. It comes twice, as the wave that runs to the near end returns upside down.</summary>
    private static void Pluck(Voice voice, float frequency, Stroke stroke, Span<float> push)
    {
        var noise = stroke.Noise;
        float soft = MathF.Exp(-MathF.Tau * Math.Min(.4f, voice.HardnessAt(stroke.Strength) / SoundClip.Rate));
        float slow = MathF.Exp(-MathF.Tau * frequency / SoundClip.Rate);
        float scrape = voice.Breath;
        float fade = MathF.Exp(-1 / (.004f * SoundClip.Rate));
        float first = 0, second = 0, grain = 0;
        for (int i = 0; i < push.Length; i++)
        {
            // Only the changes of the noise: the rest would push the string itself, and make one note loud and the next soft.
            float last = grain;
            grain = scrape * (noise.Share() - .5f);
            float force = (i == 0 ? 1 : 0) + grain - last;
            scrape *= fade;
            first = force * (1 - soft) + first * soft;
            second = first + second * slow;
            push[i] = second;
        }

        int back = Math.Max(1, (int)(voice.Place * stroke.Place * SoundClip.Rate / frequency));
        for (int i = push.Length - 1; i >= back; i--)
            push[i] -= push[i - back];
    }

    /// <summary>The low-pass of the loop that lets so much of the upper partial through, compared with the lowest.</summary>
    private static float Dullness(float turn, float share)
    {
        float upper = Math.Min(UpperPartial * turn, MathF.PI * .9f);
        float low = 0, high = .95f;
        for (int i = 0; i < 14; i++)
        {
            float middle = (low + high) / 2;
            if (Passed(middle, upper) / Passed(middle, turn) > share)
                low = middle;
            else
                high = middle;
        }

        return low;
    }

    private static float Passed(float dullness, float turn) =>
        (1 - dullness) / MathF.Sqrt(1 - 2 * dullness * MathF.Cos(turn) + dullness * dullness);
}
