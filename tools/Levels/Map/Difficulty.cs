namespace Levels;

/// <summary>The share of first tries that a fair player wins: a slope up to level 40, then waves of easy and hard chapters.</summary>
internal static class Difficulty
{
    public const int FirstLevels = 10;

    private const int EndOfSlope = 40, LevelsOfChapter = 10;
    private const double AtFirst = .96, Wave = .05;

    public static double ShareToWin(int level, Hardness hardness)
    {
        if (level <= FirstLevels)
            return AtFirst;

        double share = hardness switch
        {
            Hardness.Lesson => .9,
            Hardness.Treat => .96,
            Hardness.Rest => .88,
            Hardness.Easy => .82,
            Hardness.Normal => .72,
            Hardness.Hard => .54,
            _ => .42,
        };
        if (level <= EndOfSlope)
            return double.Lerp(AtFirst, share, Math.Sqrt((level - FirstLevels) / (double)(EndOfSlope - FirstLevels)));

        bool isEasyChapter = (level - 1) / LevelsOfChapter % 2 == 0;
        return Math.Min(AtFirst, share + (isEasyChapter ? Wave : -Wave));
    }
}
