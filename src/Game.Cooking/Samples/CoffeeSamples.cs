/*
 * Writes the cooking record for each kind of coffee run. The public methods choose type, food and
 * child, and Start fills in the fields common to them; Contest then adds its texts in a second
 * write.
 */
using CookingScene;

namespace Gallery;

/// <summary>Runs of the coffee kitchen, as their starters write them.</summary>
public static class CoffeeSamples
{
    public static void Develop(string food) => Start(CookingType.FoodDevelop, food, "0");

    public static void Lesson()
    {
        QVFW.SysConfig.GuideOn = true;
        Develop("5");
    }

    public static void Takeout(string food, string order) => Start(CookingType.Delivery, food, order);

    public static void Cabinet(string food) => Start(CookingType.Exhibition, food, food);

    public static void Contest()
    {
        Start(CookingType.Challenge, "", "0");
        CookingRun.Write(run =>
        {
            run.comment = "春天的猫";
            run.designTheme = "春天的猫";
            run.tips = "用奶泡和焦糖，画一只正在晒太阳的猫吧！";
        });
    }

    /// <summary>
    /// The child must be a whole number, or int.Parse throws; callers without one pass "0". The
    /// food stays text and may be empty.
    /// </summary>
    private static void Start(CookingType type, string food, string child) => CookingRun.Write(run =>
    {
        run.cookTimestamp = KVX.Rule.Time.currentStamp;
        run.gameState = GameState.Playing;
        run.win = false;
        run.sceneName = Define.Scene.Zodizi;
        run.type = type;
        run.foodId = food;
        run.childFoodId = int.Parse(child);
    });
}
