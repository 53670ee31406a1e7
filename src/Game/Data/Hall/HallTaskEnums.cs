namespace ClientDefine;

/// <summary>What achievements and challenges of the hall are told apart by. Saves keep the numbers.</summary>
public enum AchievementReachTipType
{
    Zodizi = 1,
    Yard = 2,
    Zodizi_And_Yard = 3,
}

public enum MasterChallengeGrade
{
    BlackIron = 1,
    Bronze = 2,
    Silver = 3,
    Gold = 4,
    Platinum = 5,
    Mithril = 6,
    Crystle = 7,
    Diamon = 8,
    Honour = 9,
    Uncommon = 10,
}

/// <summary>
/// Where the ranked match is. FreeTime: the next round hasn't begun. EndCache: the hour after a round, in which its ranking is settled.
/// NoMatch: no round is known.
/// </summary>
public enum MatchStatus
{
    FreeTime = 0,
    Matching = 1,
    EndCache = 2,
    NoMatch = 3,
}
