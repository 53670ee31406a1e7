namespace Dialog3D;

/// <summary>The rankings of the leaderboard. The server knows them by these numbers.</summary>
public enum RankTab
{
    Shop = 1,
    Rich = 2,
    Cat = 3,
    Clerk = 4,
    Design = 5,
    Rank = 6,
}
