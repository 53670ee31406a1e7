namespace Engine;

/// <summary>
/// How a finger, a mallet or a breath comes down this once. No hand plays the same note twice with the same force at the same place,
/// and a note that always sounds like its own recording betrays the machine.
/// </summary>
/// <param name="Strength">1 as usual. A strong stroke is brighter; how loud it is, the caller decides.</param>
/// <param name="Place">Where along a string it comes down, in times the place that the voice names.</param>
/// <param name="Seed">Draws the noise of finger, hammer and breath.</param>
internal readonly record struct Stroke(float Strength, float Place, uint Seed)
{
    public Stroke(uint seed, float strength = 1)
        : this(strength, 1, seed)
    {
    }

    /// <summary>The noise of this stroke, from its beginning.</summary>
    public Dice Noise => new(Seed * 2654435761 | 1);

    /// <summary>A stroke of this strength as a hand plays it.</summary>
    public static Stroke ByHand(float strength, Random chance) =>
        new(strength * (.88f + .24f * chance.NextSingle()), .85f + .3f * chance.NextSingle(), (uint)chance.Next(1, int.MaxValue));
}
