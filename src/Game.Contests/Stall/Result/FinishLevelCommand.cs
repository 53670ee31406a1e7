/*
 * Turns the board's report into the outcome of a duel. Run stores the score, settles a win and
 * starts ShowFinish on the play form, which waits, closes the duel's pages and hands the result to
 * the finish page. The duel's data is changed in place, so the result is put together only after
 * the settlement.
 */
using System.Collections;
using Engine;
using LevelScene;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace StallMatchScene;

/// <summary>Settles a duel when the board reports its end, and shows the result over the tower.</summary>
public sealed partial class FinishLevelCommand : LevelCommand
{
    private const int CheatedScore = 100_000_000;

    public void DoDavo3VSomethingAfter() => SendCommand(COMMAND_QuiteLevel);

    protected override void Run(INotification notification)
    {
        LevelScene.QuiteLevelCommand.WakeFormsBeneath(onEdge: true);
        var duel = LevelProxies.Need<StallMatchPlayDataProxy>().StallMatchPlay_Data!;
        var report = notification.Type == COMMAND_CheatFinishLevel
            ? new LevelScene.FinishLevelCommand.PlayGameScore { state = FinishLevelState.Win, score = CheatedScore }
            : (LevelScene.FinishLevelCommand.PlayGameScore)notification.Body!;
        // Capped to fit an int: 3,000,000,000 is stored as 2,147,483,647. The settlement below
        // still gets the uncapped score.
        duel.userInfo.score = (int)Math.Min(report.score, int.MaxValue);

        bool isWon = report.state == FinishLevelState.Win;
        // The settlement held by the board's keeper comes first; without a board or keeper, one is
        // made from the duel's data.
        if (isWon)
            (PlayLevelCommand.Board?.Get<DuelKeeper>()?.Settlement ?? new DuelSettlement(duel)).Win(report.score);

        LevelProxies.Find<PlayLevelServerDataProxy>()?.UpdateServerDataIsFinishLevel(isWon ? 1 : 0);
        var result = new StallMatchFinishData
        {
            gold = duel.userInfo.income, finishLevelState = report.state, playerInfo = duel.playerInfo, userInfo = duel.userInfo,
        };
        Forms.GetForm(LevelScene.ProConst.UIForm.PLAYLEVEL_FROMS)!.Run(ShowFinish(result, report.delayTime));
    }

    /// <summary>Runs on the play screen, so that leaving the duel before its time is up ends it.</summary>
    private IEnumerator ShowFinish(StallMatchFinishData data, float delay)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);

        // No yield follows, so the remaining steps run in one go, even though the next one closes
        // the form that runs them.
        DoDavo3VSomethingAfter();
        Forms.CloseUIForms(LevelScene.ProConst.UIForm.PLAYLEVEL_FROMS);
        Forms.CloseUIForms(ProConst.UIForm.StallPrepare_FROMS);
        // The finish form brings StallMatchFinishDataProxy with it, so it has to be shown before
        // the proxy is asked for.
        Forms.ShowUIForms(ProConst.UIForm.StallMatchFinish_FROMS);
        LevelProxies.Need<StallMatchFinishDataProxy>().UpdateStallMatchFinishData(data);
        SendCommand(Gloabal.ProConst.Notify.COMMAND_Guide);
    }
}
