namespace StallMatchScene;

/// <summary>
/// All ways to field one candidate for each of three requirements, from the weakest to the strongest. There can be hundreds of
/// thousands, so they are counted by strength instead of being listed.
/// </summary>
internal sealed class Combinations
{
    private readonly List<Candidate>[] candidates;

    /// <summary>How many combinations there are of each strength, which is the sum of what the three are worth.</summary>
    private readonly int[] counts;

    public Combinations(List<Candidate>[] candidates)
    {
        this.candidates = candidates;
        counts = new int[candidates.Sum(list => list.Max(candidate => candidate.Value)) + 1];
        foreach (var first in candidates[0])
            foreach (var second in candidates[1])
                foreach (var third in candidates[2])
                    counts[first.Value + second.Value + third.Value]++;
    }

    public int Count => candidates[0].Count * candidates[1].Count * candidates[2].Count;

    /// <summary>An item by its place among the wares, with what it is worth.</summary>
    public readonly record struct Candidate(int Index, int Value);

    /// <param name="rank">0 is the weakest. Equally strong ones stand in the order of their candidates.</param>
    public PKScript.TagData At(int rank)
    {
        // The combination is of the first strength that isn't used up by the weaker ones, and has this place among its equals.
        int strength = 0;
        int place = rank;
        while (place >= counts[strength])
        {
            place -= counts[strength];
            strength++;
        }

        foreach (var first in candidates[0])
        {
            foreach (var second in candidates[1])
            {
                foreach (var third in candidates[2])
                {
                    if (first.Value + second.Value + third.Value != strength)
                        continue;
                    if (place == 0)
                        return new PKScript.TagData { id1 = first.Index, id2 = second.Index, id3 = third.Index, Allvalue = strength };

                    place--;
                }
            }
        }

        throw new ArgumentOutOfRangeException(nameof(rank));
    }
}
