using Engine;

/// <summary>Draws numbers and items.</summary>
public static partial class RandomMethod
{
    private static Random Random => World.Current.Random;

    /// <summary>One number from min to below max. <see cref="KVX.Function.GetRandomNum(int, int)"/> includes max.</summary>
    public static int getRandomNum(int min, int max) => Random.Next(min, max);

    /// <summary>
    /// Distinct numbers from minValue to below maxValue. The upper end itself comes only in place of a number
    /// that was drawn before, and the range grows where it is too small.
    /// </summary>
    public static int[] getRandomNum(int num, int minValue, int maxValue)
    {
        int top = Math.Max(maxValue, minValue + num - 1);
        int[] drawn = new int[num];
        for (int i = 0; i < num; i++)
        {
            int value = Random.Next(minValue, top);
            while (drawn.AsSpan(0, i).Contains(value))
                value = Random.Next(minValue, top + 1);

            drawn[i] = value;
        }

        return drawn;
    }

    /// <summary>Some of the numbers in random order.</summary>
    public static int[] getRandomNum(int num, int[] nums)
    {
        int[] shuffled = [.. nums];
        Random.Shuffle(shuffled);
        return shuffled[..Math.Min(num, shuffled.Length)];
    }

    /// <summary>Draws items by weight and takes them, with their weights, out of the lists.</summary>
    public static string[] ControllerRandomExtract(int outputCount, List<string> datas, List<int> weights)
    {
        var drawn = new List<string>();
        for (int left = weights.Sum(); outputCount > 0 && left > 0; outputCount--)
        {
            int r = Random.Next(1, left + 1);
            int index = 0;
            while (weights[index] < r)
                r -= weights[index++];

            drawn.Add(datas[index]);
            left -= weights[index];
            datas.RemoveAt(index);
            weights.RemoveAt(index);
        }

        return [.. drawn];
    }
}
