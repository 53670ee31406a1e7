namespace GameScene;

public static partial class Rule
{
    [PublicAPI]
    public static Dictionary<int, int> GetWeightDictionary(string weights) =>
        Common.GetIntegerArray(weights).CountBy(digit => digit).ToDictionary();

    [PublicAPI]
    public static int GetWeight(Dictionary<int, int> weights, int type) => weights.GetValueOrDefault(type);

    /// <summary>Draws one of the keys by its weight.</summary>
    [PublicAPI]
    public static int GetWeightWithDictionary(Dictionary<int, int> weights, List<int> keys) =>
        Number(RandomMethod.ControllerRandomExtract(1, [.. keys.Select(key => $"{key}")],
            [.. keys.Select(key => GetWeight(weights, key))])[0]);

    [PublicAPI]
    public static int LikeValue(int zodiziLevelTotal, int recieveLevelTotal) => recieveLevelTotal - zodiziLevelTotal;

    [PublicAPI]
    public static int PriceValue(int zodiziLevel) => zodiziLevel < 1 ? 0 : prices[Math.Min(zodiziLevel, prices.Length) - 1];

    [PublicAPI]
    public static int DrinkTimeValue(string drinkTimeBaseValues)
    {
        string[] values = drinkTimeBaseValues.Split(',');
        return int.TryParse(values[RandomMethod.getRandomNum(0, values.Length)], out int value) ? value : 0;
    }

    /// <summary>Draws after how many steps a visitor urges the player to hurry, or -1 for never.</summary>
    [PublicAPI]
    public static int UrgeValue(int urgeBaseValue, int step) => RandomMethod.getRandomNum(0, 1001) < urgeBaseValue * 3
        ? RandomMethod.getRandomNum((int)(step * 0.2f), (int)(step * 0.5f) + 1) : -1;

    [PublicAPI]
    public static int ZodiziExperienceValue(int experienceBase, int zodiziLevel, int zodiziUnlockLevel) =>
        experienceBase * ((zodiziLevel / 10) + (zodiziUnlockLevel / 20) + 1);

    [PublicAPI]
    public static int CatLowStepValue(List<int> catsStep) => Average(catsStep) - Leeway(catsStep);

    [PublicAPI]
    public static int CatHighStepValue(List<int> catsStep) => Average(catsStep) + Leeway(catsStep);

    [PublicAPI]
    public static int CatShowWightValue(int currentCatStep, List<int> catsStep) =>
        currentCatStep == 0 ? 0 : catsStep.Sum() / currentCatStep;

    [PublicAPI]
    private static int Leeway(List<int> steps) => (int)(Average(steps) * 0.2f);
}
