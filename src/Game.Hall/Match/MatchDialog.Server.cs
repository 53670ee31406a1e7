using System.Collections;
using ClientDefine;
using Engine;
using static ClientDefine.Store;
using static Review.MatchRoom;

namespace Review;

// Updates the record from the server. When a request fails, the screen shows the stored data.
public sealed partial class MatchDialog
{
    private const float LeastWait = 1.5f;

    private Zodizi.BaseDialog? waiting;
    private bool isUpToDate;

    private static ResqusetTool Server => ResqusetTool.Instance;

    /// <summary>The players of the room, the best first. Among equals, the one who came earlier leads.</summary>
    public static List<UserMatchLevelInfo> RankRoom()
    {
        Log.Info($"rank user count:{Record.userRankList.Count}");
        return Record.userRankList = Ranked(Record.userRankList, entry => entry.allScore);
    }

    /// <summary>The players who have played a level, sorted by its score.</summary>
    public static List<UserMatchLevelInfo> RankLevel(int level) =>
        Ranked(Record.userRankList.Where(entry => entry.gameInfoList[level - 1].cat.Length > 0),
            entry => entry.gameInfoList[level - 1].score);

    private static List<UserMatchLevelInfo> Ranked(IEnumerable<UserMatchLevelInfo> entries, Func<UserMatchLevelInfo, int> score) =>
        [.. entries.OrderByDescending(score).ThenBy(entry => QVFW.Cell.Long(entry.rankTimestamp))];

    private static IEnumerator UploadMatchScore()
    {
        Log.Info($"--UploadMatchScore-- scoreHistorys Count:{Record.scoreHistorys.Count}");
        yield return Answer(answered => SendScores(_ => answered()));
    }

    /// <param name="showWaitingMode">Whether a small popup is shown meanwhile, and not the loading page.</param>
    /// <param name="getReward">Whether a reward was just taken, which ends its round.</param>
    private IEnumerator RequestServerData(bool showWaitingMode, bool getReward)
    {
        Log.Info(
            $"--RequestServerData-- showWaitingMode:{showWaitingMode} getReward:{getReward} matchRewardState:{Record.matchRewardState}");
        isUpToDate = false;
        waiting.Alive()?.Dismiss();

        var cover = waiting = showWaitingMode ? ShowWaiting("比赛数据加载中...") : Popups.ShowMatchLoadingDialog();
        yield return Verdict();
        yield return Answer(answered => Server.RequestMatchIssueTime(() => answered()));
        MatchTimerTool.CheckCurrentMatchStatus_ForGameOfflineLoading();
        yield return UploadMatchScore();
        if (getReward && Record.matchStatus == MatchStatus.NoMatch)
            MatchTimerTool.RankCurrentIssue();

        yield return Answer(answered => Fetch(_ => answered()));
        ShowRankInfo();
        ShowGrade();
        isUpToDate = true;
        yield return Wait.Seconds(LeastWait);
        cover.Dismiss();
        if (Record.IsNeedShowReward() && KnowsTerms)
            ShowRankingDialog(reward: false, MatchStatus.FreeTime);
    }

    private static WaitingDialog ShowWaiting(string text)
    {
        var popup = Popups.ShowMakeTeamWaitingDialog();
        popup.InitData(text);
        return popup;
    }

    /// <summary>Finds a room of players for the round, before its first level begins.</summary>
    private void RequestRoom(int level)
    {
        Definition.Global.g_zodizi_match_rankPlayerInfo.Clear();
        var cover = waiting = ShowWaiting("正在寻找对手");
        Server.RequestMatchIssueInfo(Record.issueId, isHeard =>
        {
            cover.Dismiss();
            if (IsDestroyed)
                return;

            shield.Alive()?.Dismiss();

            if (!isHeard || Record.levelIds.Count < level)
            {
                Popups.AskToRetry(DialogManager.PopupMessageType.Retry_Return, () => RequestRoom(level));
                return;
            }

            MatchLevels.ClearCurrentScoreData();
            StartRoom(level);
        });
    }
}
