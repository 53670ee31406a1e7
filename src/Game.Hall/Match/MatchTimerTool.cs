using System.Collections;
using ClientDefine;
using Engine;
using KVX.Rule;
using Review;
using static Review.MatchRoom;

/// <summary>
/// The clock of the ranked match. Each second it calculates the match's status from the times of the round. After a round it requests the
/// final ranking, and then the next round.
/// </summary>
public sealed class MatchTimerTool : TimerTool
{
    private const int Closing = Constant.MATCH_ENDCACHE_TIME_LENGTH;

    private static readonly PerWorld<Shared> all = new(() => new Shared());
    private static readonly PerPlayer<bool> isVerdictRequested = new(() => false);

    /// <summary>Whether whoever read the final ranking has failed over it, so that nobody was called back.</summary>
    private static readonly PerPlayer<bool> isVerdictLost = new(() => false);

    private static readonly PerPlayer<bool> isRoundRequested = new(() => false);

    private CallUpdateMatchTime? owner;

    /// <param name="time">The seconds that the status has left.</param>
    public delegate void CallUpdateMatchTime(int time, MatchStatus status);

    public delegate void CallMatchStatusChange(MatchStatus status, MatchStatus lastStatus);

    public delegate void CallMatchRankRequestEnd();

    public static event CallUpdateMatchTime OnMatchTimerTickHandler_const
    {
        add => all.Value.Ticked += value;
        remove => all.Value.Ticked -= value;
    }

    /// <summary>Raised when the status changes, before the new one is written to the record.</summary>
    public static event CallMatchStatusChange OnMatchStatusChangeHandler_const
    {
        add => all.Value.Changed += value;
        remove => all.Value.Changed -= value;
    }

    /// <summary>Raised when the final ranking of a round has arrived.</summary>
    public static event CallMatchRankRequestEnd OnMatchRankRequestEndHandler_const
    {
        add => all.Value.Ranked += value;
        remove => all.Value.Ranked -= value;
    }

    public static bool IsAskingForVerdict => isVerdictRequested.Value;

    public void Start()
    {
        CheckMatchNextIssue();

        // The clock hasn't run until now, so a round may have ended meanwhile.
        StartTimer(CheckData(isOffline: true), thisUpdate: false);
    }

    /// <summary>Sets the callback for the ticks, unless there is one already.</summary>
    public void OnUpdateTime(CallUpdateMatchTime pTick) => owner ??= pTick;

    protected override void UpdateTime() => CheckData(isOffline: false);

    protected override void OnPausePassed(int passedTime)
    {
        tickCount = CheckData(isOffline: true);
        Log.Info($"-- Match OnPausePassed-- TimerCount:{tickCount}");
    }

    /// <summary>Updates the status by the clock and notifies the listeners. Returns the seconds that the status has left.</summary>
    public int CheckData(bool isOffline)
    {
        GetCurrentMatchStatus(out var status, out int seconds, isOffline, onlyRead: false);
        if (CheckMatchStateChange(status, Record.matchStatus))
            CheckMatchNextIssue();

        if (isOffline)
            AskForLostVerdict();
        else
            CheckMatchRewardState();

        owner?.Invoke(seconds, status);
        all.Value.Ticked?.Invoke(seconds, status);
        return seconds;
    }

    /// <param name="startTime">The seconds that the status has left.</param>
    /// <param name="isOffline">Whether the player has just come back to the game.</param>
    /// <param name="onlyRead">
    /// Whether only to read the status. Otherwise the ranking of a round that has begun is requested from now on.
    /// </param>
    public static void GetCurrentMatchStatus(out MatchStatus currentStatus, out int startTime, bool isOffline, bool onlyRead)
    {
        long now = GameRule.Time.current;
        long lastEnd = QVFW.Cell.Long(Record.matchLastEndTimestamp);
        long begin = QVFW.Cell.Long(Record.matchBeginTimestamp);
        long end = QVFW.Cell.Long(Record.matchEndTimestamp);

        //   lastEnd         + Closing         begin         end         + Closing
        //      |    EndCache    |    FreeTime    |  Matching  |  EndCache  |    NoMatch, until the next round is known
        (currentStatus, long until) =
            now < lastEnd ? (MatchStatus.NoMatch, now)
            : now < lastEnd + Closing ? (MatchStatus.EndCache, lastEnd + Closing)
            : now < begin ? (MatchStatus.FreeTime, begin)
            : now < end ? (MatchStatus.Matching, end)
            : now < end + Closing ? (MatchStatus.EndCache, end + Closing)
            : (MatchStatus.NoMatch, now);
        startTime = (int)(until - now);
        bool owesVerdict = Record.matchRewardState > NothingDue || (isOffline && Record.matchStatus == MatchStatus.EndCache);

        // A player who was away for the whole round may come back in its closing hour. The next ranking then belongs to this round, as the
        // prize of the one before was paid already.
        bool isClosing = currentStatus == MatchStatus.EndCache && now >= end;
        if ((currentStatus == MatchStatus.Matching || isClosing) && !onlyRead && !owesVerdict)
            RankCurrentIssue();
    }

    /// <summary>Lets rankings be requested for the present round, and no longer for the one before.</summary>
    internal static void RankCurrentIssue()
    {
        if (Record.rankIssueId == Record.issueId)
            return;

        Log.Info($"rankIssueId changed:{Record.rankIssueId}->{Record.issueId}");
        Record.rankIssueId = Record.issueId;

        // Without this, the old room would count as the new one until the server answers, and levels played meanwhile would be lost.
        Record.userRankList.Clear();
        Save();
    }

    public static bool CheckMatchStateChange(MatchStatus currentStatus, MatchStatus lastStatus)
    {
        if (currentStatus == lastStatus)
            return false;

        Log.Info($"--MatchTimerTool CheckMatchStateChange-- Last state:{lastStatus} current state:{currentStatus}");
        bool isRoundOver = lastStatus == MatchStatus.EndCache
            || (lastStatus == MatchStatus.Matching && currentStatus != MatchStatus.EndCache);
        if (isRoundOver)
            Record.matchRewardState = VerdictPending;

        all.Value.Changed?.Invoke(currentStatus, lastStatus);
        Record.matchStatus = currentStatus;
        Save();
        return true;
    }

    /// <summary>
    /// Returns whether a final ranking is pending, and requests it. A failed request is repeated in the next second.
    /// </summary>
    public static bool CheckMatchRewardState()
    {
        if (Record.matchRewardState != VerdictPending)
            return false;
        if (isVerdictRequested.Value)
            return true;

        isVerdictRequested.Value = true;
        KVX.VantorFunction.Instance.Run(NoteLostVerdict());
        Log.Info("-- RequestServerRankData --");
        Fetch(isHeard =>
        {
            Log.Info($"RequestMatchIssueRank:{isHeard}");
            isVerdictRequested.Value = false;
            if (!isHeard || Record.matchRewardState != VerdictPending)
                return;

            CheckMatchRewardStateByRank();
            all.Value.Ranked?.Invoke();

            // Taking the prize requests the next round. Without a prize nothing else would, as long as the player stays in the house.
            RequestNextIssue();
        });
        return true;
    }

    /// <summary>
    /// The same for a player who comes back or opens the ranking. Only they ask for a lost ranking again, as the clock would fail over it
    /// each second.
    /// </summary>
    public static void AskForLostVerdict()
    {
        if (isVerdictLost.Value)
        {
            isVerdictLost.Value = false;
            isVerdictRequested.Value = false;
        }

        CheckMatchRewardState();
    }

    private static IEnumerator NoteLostVerdict()
    {
        yield return KVX.NetRequest.UntilHeard(() => !isVerdictRequested.Value);
        isVerdictLost.Value = isVerdictRequested.Value;
    }

    /// <summary>Makes the room's present ranking the final one.</summary>
    public static void CheckMatchRewardStateByRank()
    {
        Record.matchRewardState = MatchRankingDialog.GetUpDownByRankingIdx(OwnPlaceIn(MatchDialog.RankRoom())) switch
        {
            MatchRankingDialog.Unranked => NothingDue,
            < 0 => RewardDueAndFalling,
            _ => RewardDue,
        };
        Log.Info($"currentState:{Record.matchRewardState}");
        Save();
    }

    /// <summary>Returns whether the next round has to be requested, and requests it.</summary>
    private static bool RequestNextIssue()
    {
        if (Record is not { matchRewardState: NothingDue, matchStatus: MatchStatus.NoMatch })
            return false;
        if (isRoundRequested.Value)
            return true;

        isRoundRequested.Value = true;
        ResqusetTool.Instance.RequestMatchIssueTime(() => isRoundRequested.Value = false);
        return true;
    }

    /// <inheritdoc cref="RequestNextIssue"/>
    public bool CheckMatchNextIssue() => RequestNextIssue();

    /// <summary>Updates the match's status at the login, and when the times of a new round have arrived.</summary>
    public static void CheckCurrentMatchStatus_ForGameOfflineLoading()
    {
        Log.Info("-- CheckCurrentMatchStatus_ForGameOfflineLoading --");
        GetCurrentMatchStatus(out var status, out _, isOffline: true, onlyRead: false);
        CheckMatchStateChange(status, Record.matchStatus);
    }

    private sealed class Shared
    {
        public CallUpdateMatchTime? Ticked { get; set; }

        public CallMatchStatusChange? Changed { get; set; }

        public CallMatchRankRequestEnd? Ranked { get; set; }
    }
}
