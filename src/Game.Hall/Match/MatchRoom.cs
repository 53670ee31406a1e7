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

    public static UserMatchLevelInfo? OwnEntry => Record.userRankList.Find(IsOwn);

    private static ResourceManager Hall => ResourceManager.Instance;

    public static void Save() => ClientDefineFunction.Save(Record);

    /// <summary>The player's place in a ranking, counted from 1; 0 when the player isn't in it.</summary>
    public static int OwnPlaceIn(List<UserMatchLevelInfo> ranking) => ranking.FindIndex(IsOwn) + 1;

    public static UserFriend? ProfileOf(UserMatchLevelInfo entry) =>
        Definition.Global.g_zodizi_match_rankPlayerInfo.Find(profile => profile.id == entry.id);

    public static string NameOf(MasterChallengeGrade grade) => ClientDefine.Constant.MASTER_CHALLENGE_GRADE_NAME[grade] + "大师";

    public static MasterChallengeGrade GradeAfter(int movement) =>
        (MasterChallengeGrade)Math.Clamp((int)Record.grade + movement, (int)LowestGrade, (int)HighestGrade);

    /// <summary>
    /// Requests the ranking, and first the match's rules if they are missing. The callback is told whether both have arrived.
    /// </summary>
    public static void Fetch(Action<bool> done)
    {
        var server = ResqusetTool.Instance;
        if (KnowsTerms)
            FetchRanking();
        else
            server.RequestMatchRankUpDownRule(() => server.RequestMatchRankReward(FetchRanking));

        void FetchRanking() => server.RequestMatchIssueRank(isHeard => done(isHeard && KnowsTerms));
    }

    /// <summary>Lets a routine send a request and wait until it is answered or has failed.</summary>
    public static Wait Answer(Action<Action> ask)
    {
        bool isAnswered = false;
        ask(() => isAnswered = true);
        return Wait.Until(() => isAnswered);
    }

    /// <summary>Lets a routine wait for the final ranking, if one is pending, until it has arrived or the request has failed.</summary>
    public static Wait Verdict()
    {
        MatchTimerTool.CheckMatchRewardState();
        return Wait.While(() => MatchTimerTool.IsAskingForVerdict);
    }

    private static bool IsOwn(UserMatchLevelInfo entry) => entry.id == Hall.UserData?.userId;
}
