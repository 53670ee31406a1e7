using ClientDefine;
using Engine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>The room in which the player is ranked, and the terms of its grade: who rises, who falls, and what the places earn.</summary>
internal static class MatchRoom
{
    public const int NothingDue = 0, VerdictPending = 1, RewardDue = 2, RewardDueAndFalling = 3;

    public const MasterChallengeGrade LowestGrade = MasterChallengeGrade.BlackIron, HighestGrade = MasterChallengeGrade.Uncommon;

    public static ZodiziMatch Record => Hall.ZodiziMatchData!;

    /// <summary>Whether the terms at hand are those of the player's grade. They aren't saved, and change with the grade.</summary>
    public static bool KnowsTerms =>
        Hall.MatchRankUpDownRuleData.duanwei == (int)Record.grade
            && Hall.MatchRankRewardData.Exists(band => band.duanwei == (int)Record.grade);

    /// <summary>Whether the room is that of this round, and not of one that is over.</summary>
    public static bool IsCurrent => Record.matchStatus is MatchStatus.Matching or MatchStatus.EndCache;

    public static UserMatchLevelInfo? OwnEntry => Record.userRankList.Find(IsOwn);

    private static ResourceManager Hall => ResourceManager.Instance;

    public static void Save() => ClientDefineFunction.Save(Record);

    /// <summary>From 1; 0 when the player isn't among them.</summary>
    public static int OwnPlaceIn(List<UserMatchLevelInfo> ranking) => ranking.FindIndex(IsOwn) + 1;

    public static UserFriend? ProfileOf(UserMatchLevelInfo entry) =>
        Definition.Global.g_zodizi_match_rankPlayerInfo.Find(profile => profile.id == entry.id);

    public static string NameOf(MasterChallengeGrade grade) => ClientDefine.Constant.MASTER_CHALLENGE_GRADE_NAME[grade] + "大师";

    public static MasterChallengeGrade GradeAfter(int movement) =>
        (MasterChallengeGrade)Math.Clamp((int)Record.grade + movement, (int)LowestGrade, (int)HighestGrade);

    /// <summary>
    /// Requests the ranking, and before it the match's terms if they are missing. Calls back with whether both have come.
    /// </summary>
    public static void Fetch(Action<bool> done)
    {
        var server = ResqusetTool.Instance;
        if (KnowsTerms) FetchRanking();
        else server.RequestMatchRankUpDownRule(() => server.RequestMatchRankReward(FetchRanking));

        void FetchRanking() => server.RequestMatchIssueRank(isHeard => done(isHeard && KnowsTerms));
    }

    /// <summary>For a routine: asks the server, and waits for its answer or its failure.</summary>
    public static Wait Answer(Action<Action> ask)
    {
        bool isAnswered = false;
        ask(() => isAnswered = true);
        return Wait.Until(() => isAnswered);
    }

    /// <summary>For a routine: waits until the final ranking is in, if one is pending, or the attempt to fetch it has failed.</summary>
    public static Wait Verdict()
    {
        MatchTimerTool.CheckMatchRewardState();
        return Wait.While(() => MatchTimerTool.IsAskingForVerdict);
    }

    private static bool IsOwn(UserMatchLevelInfo entry) => entry.id == Hall.UserData?.userId;
}
