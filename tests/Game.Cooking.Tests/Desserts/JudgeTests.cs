/*
 * Tests the judges of the four kitchens without opening one. FindFlaw names what to mend on a
 * decoration, Compare turns the same kind of layouts into a score, and Grade joins amounts,
 * seconds and that score into a verdict with its comment. The judges are made once and shared by
 * all the cases. Layouts are texts of four numbers for each face, beginning with its id, x and y.
 */
using CookingScene;

namespace Game.Tests.Desserts;

public class JudgeTests
{
    private static readonly Dictionary<string, DishJudge> judges = new()
    {
        ["ice"] = new IcecreamJudge(), ["lolly"] = new PopsicleJudge(), ["cake"] = new BakingJudge(), ["ring"] = new FriedJudge(),
    };

    /// <summary>The recipe has two leaves, the right one of another colour.</summary>
    [Theory]
    [InlineData("", FlawKind.Missing)]
    [InlineData(",5024,-0.2,0,1", FlawKind.Missing)]
    [InlineData(",5024,-0.2,0,1,50243,0.2,0,1", null)]
    [InlineData(",5024,-0.2,0,1,5024,0.2,0,1", FlawKind.WrongColour)]
    [InlineData(",5024,-0.2,0,1,50243,0.2,2,1", FlawKind.Misplaced)]
    [InlineData(",5024,-0.2,0.1,1,50243,0.2,0,1", FlawKind.Misplaced)]
    [InlineData(",5024,-0.2,0,1,5011,0.2,0,1", FlawKind.Mistaken)]
    [InlineData(",5024,-0.2,0,1,50243,0.2,0,1,5011,0,0,1", FlawKind.TooMuch)]
    public void The_advice_names_what_is_to_mend_on_a_decoration(string placed, FlawKind? flaw)
    {
        var leaves = FaceLayout.Read(",5024,-0.2,0,1,50243,0.2,0,1");

        // No flaw gives null. Of the two leaves, 5024 in the place of 50243 is a wrong colour, but
        // 5011 there is a mistaken face; a third face beside two right ones is too much.
        Assert.Equal(flaw, judges["cake"].Faces.FindFlaw(FaceLayout.Read(placed), leaves)?.Kind);
    }

    [Theory]
    [InlineData("ice", ",6,1,309,16,414,1", ",6,1,309,3,414,1", 0, 100, "", 100, "最美味的冰淇淋")]
    [InlineData("ice", ",6,1,309,16,414,1", ",6,1,414,1", 0, 100, "缺少 彩糖", 70, "都是不加彩糖的吗")]
    [InlineData("ice", ",6,1,414,1", ",6,1,21,1,414,1", 0, 100, "多了 蓝莓", 70, "乱七八糟")]
    [InlineData("ice", ",6,1,414,1", ",5,1,414,1", 0, 100, "餐具不符", 100, "最美味的冰淇淋")]
    [InlineData("ice", ",6,1,20,1", ",6,1,20,3", 0, 100, "成本超出", 100, "最美味")]
    [InlineData("lolly", ",15,1,25,1,35,1,308,35", ",14,1,24,1,34,1,308,10", 0, 100, "坚果太少", 0, "不是我要的口味")]
    [InlineData("lolly", ",15,1,315,1", ",15,1,311,1", 0, 100, "垫纸不符", 90, "最美味的雪糕")]
    [InlineData("cake", "", "", 2.4f, 100, "半生不熟", 50, "根本没熟")]
    [InlineData("cake", "", "", 2.5f, 100, "", 65, "再多烤一会")]
    [InlineData("cake", "", "", 2.9f, 100, "", 86, "最美味的纸杯蛋糕")]
    [InlineData("cake", "", "", 5.5f, 100, "", 60, "焦焦的味道")]
    [InlineData("cake", ",2,620", "", 4, 100, "缺少 奶油", 70, "都是不加奶油的吗")]
    [InlineData("cake", ",2,620", ",3,620", 4, 100, "奶油放错了", 65, "不是我要的口味")]
    [InlineData("cake", ",2,620", ",2,349", 4, 100, "奶油太少", 75, "最近奶油 涨价了吗")]
    [InlineData("cake", ",25,3", ",25,1", 4, 100, "芒果太少", 60, "涨价")]
    [InlineData("cake", "", "", 4, 80, "", 80, "一般吧")]
    [InlineData("cake", "", "", 4, 74, "装饰不符", 50, "没有吃的欲望")]
    [InlineData("ring", "", "", 3, 74, "装饰不符", 74, "没有吃的欲望")]
    [InlineData("ring", "", "", 2, 100, "", 61, "再多炸一会")]
    [InlineData("ring", "", "", 5, 100, "", 60, "焦焦的味道")]
    [InlineData("ring", "", "", 5.01f, 100, "炸糊啦", 50, "都炸糊了")]
    [InlineData("ring", ",83,1", ",80,1", 3, 100, "酱料错误", 50, "不是我要的口味")]
    [InlineData("ring", ",2,100", ",2,59,5,9", 3, 100, "多了蜂蜜", 55, "最近糖 涨价了吗")]
    public void A_dish_is_graded_by_its_faults(
        string kitchen, string recipe, string made, float seconds, int faceScore, string failure, int score, string comment)
    {
        // The amounts are indexed by ingredient id, so an id in the rows must stay below 500. Slot
        // 0 holds the seconds of heat.
        float[] volume = new float[500];
        volume[0] = seconds;
        foreach (var (id, amount) in DishJudge.ReadAmounts(made))
            volume[id] = amount;

        // The rows stand on both sides of the limits: a cake fails at 2.4 seconds and passes at
        // 2.5, a doughnut passes at 5 and fails at 5.01. A face score of 74 fails where 80 passes.
        var verdict = judges[kitchen].Grade(new Tasting(volume, DishJudge.ReadAmounts(recipe), faceScore));

        // A dish is won exactly when no failure text is given, though a won dish can still score
        // as low as 60.
        Assert.Equal(failure == "", verdict.win);
        Assert.Equal(failure, verdict.ErrText);
        Assert.Equal(score, verdict.CookingScore);
        Assert.Contains(comment, verdict.Comment);
    }

    [Theory]
    [InlineData(",1,0,0,1,2,1,0,1,3,2,0,1", 100)]
    [InlineData(",1,0.1,0,1,2,1.1,0,1,3,2.115,0,1", 94)]
    [InlineData(",1,0.1,0,1,2,1.1,0,1,3,2.115,0,1,4,0,0,1", 74)]
    [InlineData(",1,0.1,0,1,2,1.11,0,1", 74)]
    [InlineData(",1,0,0,1,1,0,0,1,2,1,0,1,3,2,0,1", 80)]
    [InlineData(",1,0,0,1,2,1,0,1,3,2.5,0,1", 60)]
    [InlineData("", 40)]
    public void Decorations_are_scored_by_distance_and_by_what_is_missing_or_astray(string placed, int score) =>
        Assert.Equal(score, judges["ice"].Faces.Compare(FaceLayout.Read(placed), FaceLayout.Read(",1,0,0,1,2,1,0,1,3,2,0,1")).Score);
}
