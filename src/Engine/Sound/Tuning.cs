namespace Engine;

/// <summary>
/// Moves an effect that rings by a few half-tones, until it fits the chords of the tune that plays. Tunes have keys of their own and leave
/// them, so no note that is written down would fit them all.
/// </summary>
internal static class Tuning
{
    /// <summary>Farther away a bell wouldn't be the same bell.</summary>
    private const int Farthest = 3;

    /// <summary>What a half-tone of the way costs, so that an effect moves only where that helps.</summary>
    private const float Way = .45f;

    /// <param name="pitch">How fast the effect is played, 1 being its own pitch.</param>
    /// <param name="tune">What the tune sounds like so many seconds from now.</param>
    /// <returns>The factor by which to play it faster or slower.</returns>
    public static float Fit(IReadOnlyList<(float Pitch, float At)> notes, float pitch, Func<float, Sounding> tune)
    {
        if (notes.Count == 0 || pitch <= 0)
            return 1;

        // A pitch between two half-tones is brought to the nearer one.
        float played = 12 * MathF.Log2(pitch);
        int whole = (int)MathF.Round(played);
        var heard = notes.Select(note => (Pitch: (int)MathF.Round(note.Pitch) + whole, Tune: tune(note.At / pitch))).ToArray();
        int best = Enumerable.Range(-Farthest, 2 * Farthest + 1)
            .MinBy(way => Way * Math.Abs(way) + heard.Average(note => note.Tune.Rub(note.Pitch + way)));
        return MathF.Pow(2, (whole + best - played) / 12);
    }
}
