using static CustomerManager;
using Tool = GameScene.CookingToolEnum;

namespace GameScene;

/// <summary>What compositions and drinks are worth.</summary>
public static partial class Rule
{
    private const float BasicFactor = 0.5f;

    private static readonly int[] powers = [1, 1, 1, 3, 5, 8, 12, 17, 23], prices = [30, 30, 40, 60, 90, 130, 180, 240, 310];
    private static readonly int[] basicCosts = [0, 9, 4, 6];
    private static readonly string[] cupSizes = ["", "小杯", "中杯", "大杯", "超大"];
    private static readonly Tool[] cupOrder =
        [Tool.PaperCup4, Tool.GlassCup2, Tool.PaperCup3, Tool.Cup2, Tool.PaperCup2, Tool.GlassCup1, Tool.PaperCup1, Tool.Cup1];

    /// <summary>The power that the skill cat gains from a composition, by the number of materials.</summary>
    public static int PowerValue(int clearCount) => powers[Math.Min(clearCount, powers.Length) - 1];

    /// <summary>
    /// By how much a visitor's liking changes after cups with some points of 100: a tenth of them, or -1 below 10 points.
    /// </summary>
    public static int LikeValue(float gratuity) => (int)gratuity < 10 ? -1 : (int)gratuity / 10;

    public static float CupPrice(Tool type) => type switch
    {
        Tool.Cup1 or Tool.Cup2 => 10,
        Tool.GlassCup1 or Tool.GlassCup2 => 15,
        Tool.PaperCup1 or Tool.PaperCup2 => 1,
        Tool.PaperCup3 or Tool.PaperCup4 => 2,
        _ => 0,
    };

    /// <summary>What a day costs the shop, whatever is sold.</summary>
    public static float PlayBasicValue(int day) => (day * 0.1f) + 30;

    public static int GameMatchScore(int leftStep) => leftStep * 10;

    public static Tool CupSize2CookingToolEnum(int cupSize, bool isPackage) => ((CupSizeEnum)cupSize, isPackage) switch
    {
        (CupSizeEnum.Small, false) => Tool.Cup1,
        (CupSizeEnum.Medium, false) => Tool.GlassCup1,
        (CupSizeEnum.Large, false) => Tool.Cup2,
        (CupSizeEnum.Venti, false) => Tool.GlassCup2,
        ( >= CupSizeEnum.Small and <= CupSizeEnum.Venti, true) => Tool.PaperCup1 + cupSize - 1,
        _ => Tool.None,
    };

    public static string CupSize2NameEnum(int cupSize) => cupSizes[cupSize];

    /// <summary>By what the price of a drink is multiplied for a size of cup: 2 for the smallest, 5 for the largest.</summary>
    public static int CupCapacity(int cupSize) => cupSize + 1;

    /// <summary>The tip for a drink.</summary>
    /// <param name="gratuity">The points of the cups, up to 100.</param>
    /// <param name="quality">The quality of the day's materials in percent, 100 for the usual one.</param>
    public static float TipValue(int zodiziPrice, float gratuity, float quality) => gratuity * quality / 100 * zodiziPrice / 100;

    /// <summary>How much more popular a delivery makes the takeout, by the points of its cups.</summary>
    public static int HeatValue(float gratuity) => gratuity switch { >= 90 => 50, >= 70 => 25, >= 50 => 3, >= 20 => -10, _ => -30 };

    /// <summary>The stars in the review of a delivery, by the points of its cups.</summary>
    public static int StartValue(float gratuity) => gratuity switch { >= 90 => 5, >= 70 => 4, >= 50 => 3, >= 20 => 2, _ => 1 };

    /// <summary>Where a kind of cup stands when served cups are sorted for the comparison with the order.</summary>
    public static int ReceiveCupSortIndex(Tool cupType) => Array.IndexOf(cupOrder, cupType);

    public static string GetCatName(string id) => GameRule.Cat.GetCatName(id);

    /// <summary>
    /// The three materials of the drink that is being made, read from its state; null when there is no drink. The state begins with the
    /// level, the three types, and the types that are in the cup: "3,1,1,2,1,0,0,..." has one coffee of two.
    /// </summary>
    public static List<GameVisitorZodiziInfo>? ZodiziList(string zodiziInfo)
    {
        if (zodiziInfo.Length == 0)
            return null;

        string[] values = zodiziInfo.Split(',');
        return values.Length != 11 ? [] : [.. Enumerable.Range(1, 3).Select(slot => new GameVisitorZodiziInfo
        {
            type = Number(values[slot]),
            level = Number(values[0]),
            had = values[slot] == values[slot + 3] ? 1 : 0,
        })];
    }

    private static int Average(List<int> steps) => steps.Count == 0 ? 0 : steps.Sum() / steps.Count;
}
