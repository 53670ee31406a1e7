/*
 * Fills the settlement popup of a match level in one pass. SetData has to store the result before
 * OnDialogStart runs, because the texts are written only there; a missing cache or result leaves
 * an empty default to show.
 */
using Engine;
using static Definition.Store;

namespace Review;

/// <summary>Shows the score of a won level of the match, cup by cup.</summary>
public sealed class MatchWinResultDialog : Zodizi.BaseDialog
{
    private const int PointsOfStep = 10;

    private GameMatchWinResultData result = new();

    public void SetData(DayCache? dayCache) => result = dayCache?.gameMatchWinResultData ?? new();

    protected override void OnDialogAwake() => AddClick_Close("btn_close");

    protected override void OnDialogStart()
    {
        Object.Write("title", result.isLate ? "本轮已结束，不计分" : $"关卡 {Definition.Global.g_zodizi_match_level}  结算");
        Object.Write("coinPanel/coin", $" {result.score}");
        Object.Need<ListView>("ScrollView").ShowCentered(result.customerList.Count, row =>
        {
            row.Object.Write("Text", $"第 {row.Index + 1} 杯");
            // A cup with leftStep 3 shows 30.
            row.Object.Write("bg/num", $"{result.customerList[row.Index].leftStep * PointsOfStep}");
        });
    }
}
