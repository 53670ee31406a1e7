using Dialog3D;
using Gloabal;
using QVFW;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>Shows how a match ended. The body is 1 for a won match, 2 for a lost one.</summary>
public sealed class CompetResultCommand : FormCommand
{
    public const int Won = 1;
    public const int Lost = 2;
    internal const int LastPromoted = 20;
    internal const int HighestGrade = 5;

    /// <summary>Whether a place of a grade is good enough for the next one.</summary>
    public static bool LeadsUp(int grade, int place) => place <= LastPromoted && grade < HighestGrade;

    /// <summary>A winner takes the place of an opponent who stood higher. The first 20 of a grade go up to the next.</summary>
    public static void Climb(ShopCompetitionData season, int rivalRank)
    {
        if (season.rankNum > rivalRank && rivalRank > 0)
        {
            season.rankNum = rivalRank;
            season.isRankChanged = true;
        }

        if (!LeadsUp(season.duanwei, season.rankNum))
            return;

        season.duanwei++;
        season.rankNum = ShopCompetitionData.Unplaced;
        season.isRankChanged = true;
    }

    /// <summary>
    /// Books a match: place and grade, coins, tasks, and the save. The line-up calls it with the last pick, as the judge takes some seconds
    /// to hold up the sign, and closing the game meanwhile must lose nothing.
    /// </summary>
    /// <param name="result">As in the command's body.</param>
    public static void Settle(int result)
    {
        var season = SeasonProxies.Season.ShopCompetition_Data!;
        SeasonProxies.LineUp.UpLoadVsResut(result, season.rankNum, season.duanwei);
        season.isRankChanged = false;
        season.placeBefore = season.rankNum;
        season.vsResult = result;
        if (result == Won)
        {
            Climb(season, Cell.Number(SeasonProxies.Season.GetSelectOppoPlayer()?.ranknum));
            KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_StageMatch_Success, 1);
        }

        ProxyCollection.bagProxy.UpdateMoney(
            MoneyType.CommemorativeCoin, SeasonProxies.ResultAwards.GetAwardNum(season.duanwei, season.vsResult));
        SeasonProxies.Saved.duanwei = season.duanwei;
        SeasonProxies.Saved.rangNum = season.rankNum;
        SeasonProxies.Archive.Save();
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Join_StageMatch, 1);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Competition, 1);
        season.isSettled = true;
    }

    protected override void Run(INotification notification)
    {
        Forms.ShowUIForms(ProConst.UIForm.CompetResultUIForm);
        var season = SeasonProxies.Season.ShopCompetition_Data!;
        if (!season.isSettled)
            Settle((int)notification.Body!);

        season.isSettled = false;
        SendNotification(COMMAND_ShowCompetResultUI, season, COMMAND_UpdateCompetResult);
        SendNotification(COMMAND_ShowOpponentSetUI, season, COMMAND_UpdateOppoDuanWei);
    }
}
