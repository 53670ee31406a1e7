using GameScene;
using static CustomerManager;

/// <summary>Says in few words what has lowered a tip.</summary>
public static class TipReasons
{
    private const string Ingredient = "#";

    private static readonly string[] ingredients = ["配料", "糖", "冰", "茶粉", "巧克力", "冰淇淋", "焦糖"];
    private static readonly string[] tableware = ["餐具", "搅拌棒", "勺子", "吸管"];

    // By the categories of the visitors' comments, see EvaluationCodes.
    private static readonly Dictionary<string, string> reasons = new()
    {
        ["10"] = "少了一杯",
        ["11"] = "杯子小了",
        ["13"] = "该用堂食杯",
        ["14"] = "该用外带杯",
        ["22"] = "缺" + Ingredient,
        ["23"] = "餐具太多",
        ["24"] = "缺" + Ingredient,
        ["30"] = "杯子是空的",
        ["31"] = "倒得太少",
        ["32"] = "差一口",
        ["33"] = "倒多了",
        ["34"] = "满出来了",
        ["40"] = "缺" + Ingredient,
        ["42"] = Ingredient + "少了",
        ["43"] = Ingredient + "多了",
        ["45"] = "不要" + Ingredient,
        ["52"] = Ingredient + "少了",
        ["53"] = Ingredient + "多了",
        ["55"] = "多放了" + Ingredient,
        ["61"] = "巧克力要放最后",
        ["62"] = "焦糖要放最后",
        ["63"] = "冰淇淋要放最后",
        ["64"] = "糖没化开",
        ["65"] = "茶粉没化开",
        ["66"] = "冰要先放",
        ["71"] = "巧克力少了",
        ["72"] = "焦糖少了",
        ["73"] = "冰淇淋少了",
        ["74"] = "冰要先放",
        ["75"] = "糖要先放",
        ["76"] = "茶粉要先放",
        ["77"] = "饮料要先倒",
    };

    extension(CustomerManager manager)
    {
        /// <summary>
        /// The worst fault of the served cups, or "". Visitors don't speak of a wrong order of the contents, but it lowers the tip as well.
        /// </summary>
        /// <param name="served">The cups, sorted as the order has them.</param>
        public string FaultOf(OrderOfZodizi order, ReceiveFoodInfo served, GameTypeEnum levelCategory)
        {
            int[] found = manager.GetEvaluation(
                manager.OrderToCorrcetZodizi(order), manager.Arrange(served, order), out _, out _, levelCategory, ims: "");

            // Only for judges are faults of the order sorted in.
            manager.SortOfEva(found, out _, out string worst, GameTypeEnum.ChallengeLevel);
            string[] fault = worst.Split('|');
            string[] things = fault[0] is "22" or "24" ? tableware : ingredients;
            return reasons.GetValueOrDefault(fault[0], "").Replace(Ingredient, things[int.Parse(fault[1])], StringComparison.Ordinal);
        }
    }
}
