using ClientDefine;
using Engine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>The room in which the player is ranked, and the rules of its grade: who rises, who falls, and what each place earns.</summary>
internal static class MatchRoom
{
    public const int NothingDue = ZodiziMatch.NothingDue, VerdictPending = ZodiziMatch.VerdictPending,
        RewardDue = ZodiziMatch.RewardDue, RewardDueAndFalling = ZodiziMatch.RewardDueAndFalling;

    public const MasterChallengeGrade LowestGrade = MasterChallengeGrade.BlackIron, HighestGrade = MasterChallengeGrade.Uncommon;

    public static ZodiziMatch Record => Hall.ZodiziMatchData!;

    /// <summary>Whether the loaded rules are those of the player's grade. They aren't saved, and change with the grade.</summary>
    public static bool KnowsTerms =>
        Hall.MatchRankUpDownRuleData.duanwei == (int)Record.grade
            && Hall.MatchRankRewardData.Exists(band => band.duanwei == (int)Record.grade);

    /// <summary>Whether the room belongs to the present round, and not to an earlier one.</summary>
    public static bool IsCurrent => Record.matchStatus is MatchStatus.Matching or MatchStatus.EndCache;

    /// <summary>Whether the final ranking of the round is out, so that no score counts any more.</summary>
    public static bool IsRoundOver => QVFW.Cell.Long(Record.matchEndTimestamp) is > 0 and var end
        && GameRule.Time.current >= end + ClientDefine.Constant.MATCH_ENDCACHE_TIME_LENGTH;

    public static UserMatchLevelInfo? OwnEntry => Record.userRankList.Find(IsOwn);

    private static ResourceManager Hall => ResourceManager.Instance;
    private static ResqusetTool Server => ResqusetTool.Instance;

    public static void Save() => ClientDefineFunction.Save(Record);

    /// <summary>The player's place in a ranking, counted from 1; 0 when the player isn't in it.</summary>
    public static int OwnPlaceIn(List<UserMatchLevelInfo> ranking) => ranking.FindIndex(IsOwn) + 1;

    public static UserFriend? ProfileOf(UserMatchLevelInfo entry) =>
        Definition.Global.g_zodizi_match_rankPlayerInfo.Find(profile => profile.id == entry.id);

    public static string NameOf(MasterChallengeGrade grade) => ClientDefine.Constant.MASTER_CHALLENGE_GRADE_NAME[grade] + "大师";

    public static MasterChallengeGrade GradeAfter(int movement) =>
        (MasterChallengeGrade)Math.Clamp((int)Record.grade + movement, (int)LowestGrade, (int)HighestGrade);

    /// <summary>
    /// Requests the ranking, and first the match's rules if they are missing. The callback is told whether both have arrived. A final
    /// ranking is only asked for when the server has all of the player's scores.
    /// </summary>
    public static void Fetch(Action<bool> done)
    {
        if (Record.matchRewardState != VerdictPending)
        {
            FetchTerms();
            return;
        }

        SendScores(isSent =>
        {
            if (isSent)
                FetchTerms();
            else
                done(false);
        });

        void FetchTerms()
        {
            if (KnowsTerms)
                FetchRanking();
            else
                Server.RequestMatchRankUpDownRule(() => Server.RequestMatchRankReward(FetchRanking));
        }

        void FetchRanking() => Server.RequestMatchIssueRank(isHeard => done(isHeard && KnowsTerms));
    }

    /// <summary>
    /// Keeps the score of a level in the tick in which it is won, if it is the best one there. The house asks for the final ranking as soon
    /// as it opens, and sends first what waits here. A score that was handed in before changes nothing.
    /// </summary>
    public static void KeepScore(Definition.Store.GameMatchWinResultData won, string cats)
    {
        if (won.isHandedIn)
            return;

        // When the next round has begun meanwhile, the player has no room yet.
        won.isLate = IsRoundOver || Record.roomId.Length == 0;
        won.isHandedIn = true;

        int score = won.score;
        int level = Definition.Global.g_zodizi_match_level;
        int best = Record.levelScores.ElementAtOrDefault(level - 1)?.highestScore ?? -1;
        Log.Info($"g_zodizi_match_level:{level} levelScores highestScore:{best} MatchWinResultData score:{score}");
        if (score <= best || won.isLate)
            return;

        Log.Info("scoreHistorys save");
        Record.scoreHistorys.Add(new()
        {
            num = QVFW.Cell.Number(Record.issueId),
            roomid = QVFW.Cell.Number(Record.roomId),
            gk = level,
            cats = cats,
            scores = score,
        });
        Save();
    }

    /// <summary>
    /// Sends the scores that weren't sent yet, the oldest first. When one fails, it stays for the next time with all later ones.
    /// </summary>
    /// <param name="done">Is told whether none is left.</param>
    public static void SendScores(Action<bool> done)
    {
        if (Record.scoreHistorys.RemoveAll(IsTooLate) > 0)
            Save();

        if (Record.scoreHistorys is not [var score, ..])
        {
            done(true);
            return;
        }

        Log.Info($"matchRewardState:{Record.matchRewardState} matchStatus:{Record.matchStatus} "
            + $"lastIssueId:{Record.lastIssueId} uploadIssue:{score.num} issueId:{Record.issueId}");
        Server.RequestMatchUpload(score, isSent =>
        {
            if (!isSent)
            {
                done(false);
                return;
            }

            Record.scoreHistorys.Remove(score);
            Save();
            SendScores(done);
        });
    }

    /// <summary>Whether no ranking waits for a score any more.</summary>
    private static bool IsTooLate(MatchScoreHistory_Upload score)
    {
        bool isOfKnownRound = $"{score.num}" == Record.issueId || $"{score.num}" == Record.lastIssueId;
        if (Record.matchRewardState == VerdictPending && isOfKnownRound)
            return false;

        return Record.matchStatus == MatchStatus.NoMatch || (Record.matchRewardState == NothingDue && !isOfKnownRound);
    }

    /// <summary>Lets a routine send a request and wait for its end, also when whoever reads the answer fails over it.</summary>
    public static Wait Answer(Action<Action> ask)
    {
        bool isAnswered = false;
        ask(() => isAnswered = true);
        return NetRequest.UntilHeard(() => isAnswered);
    }

    /// <summary>The same for the final ranking, if one is pending.</summary>
    public static Wait Verdict()
    {
        MatchTimerTool.AskForLostVerdict();
        return NetRequest.UntilHeard(() => !MatchTimerTool.IsAskingForVerdict);
    }

    private static bool IsOwn(UserMatchLevelInfo entry) => entry.id == Hall.UserData?.userId;
}
