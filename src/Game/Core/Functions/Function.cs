using Engine;

namespace KVX;

/// <summary>Functions for everybody: chance, dictionaries, copies, texts.</summary>
public static partial class Function
{
    private const string Digits = "零一二三四五六七八九";

    public delegate bool CallDictionaryCompare<TValue>(TValue value);

    private static Random Random => World.Current.Random;

    /// <summary>
    /// Distinct numbers from min to max, both included. Asking for more than there are fails, unless max isn't above min: then each is min.
    /// </summary>
    public static int[] GetRandomNum(int num, int minValue, int maxValue)
    {
        if (num < 0)
            return [];

        if (maxValue <= minValue)
            return [.. Enumerable.Repeat(GetRandomNum(minValue, maxValue), num)];

        return Shuffled(minValue, maxValue - minValue + 1)[..num];
    }

    /// <summary>One number from min to max, both included. <see cref="RandomMethod.getRandomNum(int, int)"/> leaves max out.</summary>
    public static int GetRandomNum(int minValue, int maxValue)
    {
        if (maxValue < minValue)
            Log.Error("GetRandomNum:min is greater than max!!");

        return maxValue <= minValue ? minValue : Random.Next(minValue, maxValue + 1);
    }

    public static T AnyOf<T>(IReadOnlyList<T> from) => from[GetRandomNum(0, from.Count - 1)];

    public static double RandomDoubleNum(double min, double max) => min + ((max - min) * Random.NextDouble());

    /// <summary>Whether something happens whose chance is given in percent.</summary>
    public static bool IsInRate(float pRate) => RandomDoubleNum(0, 100) < pRate;

    /// <summary>A letter from A to Z or a to z.</summary>
    public static char GetRandomChar() => (char)((GetRandomNum(0, 1) == 1 ? 'A' : 'a') + GetRandomNum(0, 25));

    public static char[] GetRandomChars(int count) => [.. Enumerable.Range(0, count).Select(_ => GetRandomChar())];

    /// <summary>
    /// Shuffles in place. Each item in turn changes places with any but the last, so not all orders are equally likely: a list of two is
    /// always reversed.
    /// </summary>
    public static void RandomList<T>(IList<T> list)
    {
        for (int i = 0; i < list.Count; i++)
        {
            int other = Random.Next(System.Math.Max(1, list.Count - 1));
            (list[i], list[other]) = (list[other], list[i]);
        }
    }

    /// <summary>Copies a record with all that hangs on it.</summary>
    public static T DeepCopy<T>(T obj) where T : notnull => (T)ObjectJson.Read(ObjectJson.Write(obj), obj.GetType())!;

    /// <summary>The Chinese numeral of a digit; "" for any other number.</summary>
    public static string GetUpperNum(int num) => num is >= 0 and <= 9 ? Digits[num].ToString() : "";

    private static int[] Shuffled(int first, int count)
    {
        int[] numbers = [.. Enumerable.Range(first, count)];
        Random.Shuffle(numbers);
        return numbers;
    }
}
