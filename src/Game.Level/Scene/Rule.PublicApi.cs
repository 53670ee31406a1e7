/*
 * Turns a final score into stars and a win or loss, and passes a daily play limit on to
 * LevelDataArchiveProxy.
 */
namespace LevelScene;

public static partial class Rule
{
    [PublicAPI]
    public static FinishLevelInfo ChangeFinishLevelInfo(long score, string starScore)
    {
        var (one, two, three) = StarScores(starScore);
        // Tested from the highest down: with "2000,4000,6000", 4500 gives 2 stars, and 1999 gives
        // 0 and so Failed.
        int stars = score >= three ? 3
            : score >= two ? 2
            : score >= one ? 1
            : 0;
        return new FinishLevelInfo { state = stars > 0 ? FinishLevelState.Win : FinishLevelState.Failed, starCount = stars, score = score };
    }

    [PublicAPI]
    public static int GetChallengeLimite(int challengeLimite) => LevelDataArchiveProxy.PlaysADay(challengeLimite);
}
