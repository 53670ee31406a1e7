using Tool = GameScene.CookingToolEnum;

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

    /// <summary>What a portion of an ingredient, a tool or a cup costs the shop. The bill multiplies it by the size of the cup.</summary>
    /// <param name="level">Is not used: the cost is the same at every level.</param>
    [PublicAPI]
    public static float MaterialCostValue(Tool type, int level) => OneDecimal(type switch
    {
        Tool.IceCube => 2f / 3,
        Tool.Chocolate => 1,
        Tool.Caramel or Tool.Tea => 5f / 6,
        Tool.Icecream => 4f / 3,
        Tool.WhiteSugar => 0.5f,
        Tool.Straw or Tool.PlasticSpoon or Tool.SteelSpoon => 1f / 3,
        _ => CupPrice(type) / 3,
    });

    /// <summary>What a portion of a drink costs the shop. The bill multiplies it by the size of the cup.</summary>
    /// <param name="food">The materials, a digit for each.</param>
    /// <param name="level">Is not used: the cost is the same at every level.</param>
    [PublicAPI]
    public static float BasicCostValue(string food, int level) => Common.GetIntegerArray(food).Sum(type => BasicTypeCostValue(type, 1));

    [PublicAPI]
    public static float BasicTypeCostValue(int type, int level) => OneDecimal(level * (basicCosts[type] * BasicFactor) / 3);

    /// <summary>
    /// A tip that depends on the steps: the price itself while more than <paramref name="tipStep"/> steps are left, then less with each
    /// one.
    /// </summary>
    [PublicAPI]
    public static int TipValue(int zodiziPrice, int finishStep, int wantStep, int tipStep)
    {
        int left = wantStep - finishStep;
        return left > tipStep ? zodiziPrice : Math.Max((int)(zodiziPrice * ((float)left / tipStep)), 1);
    }

    /// <summary>Puts the name of a drink into a line, in place of XX.</summary>
    [PublicAPI]
    public static string Lines(string lines, string food) => lines.Replace("XX", FoodWords[food]);

    [PublicAPI]
    private static float OneDecimal(float value) => Common.FloatDecimal(value, 1);
}
