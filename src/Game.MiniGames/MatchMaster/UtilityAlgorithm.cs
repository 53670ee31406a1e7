namespace RedidAdidovOzara;

/// <summary>The random draws of a deal. One seed and one map always give the same deal.</summary>
public sealed class UtilityAlgorithm : Singleton<UtilityAlgorithm>
{
    public Random Random { get; set; } = new(0);

    /// <summary>A fresh seed. It comes from the world's generator, so that a seeded world repeats its deals.</summary>
    public static int GetInt32Guid() => (int)Engine.World.Current.Random.NextInt64();

    /// <summary>Distinct numbers between both bounds, in the order drawn; null when there are too few.</summary>
    public int[]? GetRandomArray(int min, int max, int count)
    {
        if (max - min + 1 < count)
            return null;

        var drawn = new List<int>();
        while (drawn.Count < count)
        {
            int number = Random.Next(min, max + 1);
            if (!drawn.Contains(number))
                drawn.Add(number);
        }

        return [.. drawn];
    }

    public int[] Shuffle(int[] numbers)
    {
        Random.Shuffle(numbers);
        return numbers;
    }
}
