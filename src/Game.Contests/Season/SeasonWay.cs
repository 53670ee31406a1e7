using Engine;
using LevelScene;

namespace ShopCompetitionScene;

/// <summary>
/// Shows the way through a grade: how far the player has come, how far a win leads, and what waits at its end. In the highest grade that is
/// what the place wins when the season ends.
/// </summary>
internal static class SeasonWay
{
    private const int LastPlace = ShopCompetitionData.Unplaced;

    /// <summary>How far down a place stands. The higher the places, the further apart they lie: a grade is nine steps high.</summary>
    public static double StepsOf(int place) => Math.Cbrt(place);

    /// <summary>The place at which the way through a grade ends.</summary>
    public static int GoalOf(int grade) => grade < CompetResultCommand.HighestGrade ? CompetResultCommand.LastPromoted : 1;

    /// <param name="place">Where the player stands.</param>
    /// <param name="next">Where a win leads.</param>
    public static void Show(SceneObject way, int grade, int place, int next)
    {
        bool isHighest = grade >= CompetResultCommand.HighestGrade;
        way.Part("own").Get<Image>()!.FillAmount = ShareAt(grade, place);
        way.Part("Fill").Get<Image>()!.FillAmount = ShareAt(grade, Math.Min(place, next));
        way.Show("next", !isHighest);
        way.Show("chest", isHighest);
        if (isHighest)
            way.Write("chest/worth", WorthOf(Math.Min(place, next)));
        else
            way.Paint("next", ProConst.CommonLoad.LoadDuanWeiIcon($"{grade + 1}"));
    }

    /// <summary>What a win pays here, and what there is to gain by climbing.</summary>
    public static string ProspectOf(int grade, int place)
    {
        string now = $"赢一场得{PayIn(grade)}枚纪念币";
        if (grade < CompetResultCommand.HighestGrade)
            return $"{now}，升到{SeasonRows.NameOf(grade + 1)}得{PayIn(grade + 1)}枚";

        int award = SeasonProxies.RankAwards.GetAwardNum(place);
        return award > 0 ? $"{now}，赛季结束再得{award}枚" : $"{now}，前100名赛季末有奖";
    }

    /// <summary>The coins for a win.</summary>
    public static int PayIn(int grade) => SeasonProxies.ResultAwards.GetAwardNum(grade, 1);

    /// <summary>Shows a grade with what a win pays in it.</summary>
    public static void ShowPay(SceneObject cell, int grade, bool isOwn)
    {
        cell.Show("own", isOwn);
        cell.Paint("icon", ProConst.CommonLoad.LoadDuanWeiIcon($"{grade}"));
        cell.Write("name", SeasonRows.NameOf(grade));
        cell.Write("pay", $"{PayIn(grade)}");
    }

    private static string WorthOf(int place) => SeasonProxies.RankAwards.GetAwardNum(place) is > 0 and var award ? $"{award}" : "";

    private static float ShareAt(int grade, int place)
    {
        double goal = StepsOf(GoalOf(grade));
        return (float)Math.Clamp((StepsOf(LastPlace) - StepsOf(place)) / (StepsOf(LastPlace) - goal), 0, 1);
    }
}
