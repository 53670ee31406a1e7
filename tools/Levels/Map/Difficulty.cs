namespace Levels;

/// <summary>The share of first tries that a fair player wins: a slope up to level 40, then waves of easy and hard chapters.</summary>
internal static class Difficulty
{
    public const int FirstLevels = 10, LevelsOfChapter = 10;

    private const int Lessons = 5;

    private const int EndOfSlope = 40;
    private const double AtFirst = .96, AfterLessons = .92, Wave = .05;

    public static double ShareToWin(int level, Hardness hardness)
    {
        if (level <= FirstLevels)
            return level <= Lessons ? AtFirst : AfterLessons;

        double share = hardness switch
        {
            Hardness.Lesson => .86,
            Hardness.Treat => .86,
            Hardness.Rest => .77,
            Hardness.Easy => .71,
            Hardness.Normal => .61,
            Hardness.Hard => .49,
            _ => .43,
        };
        if (level <= EndOfSlope)
            return double.Lerp(AtFirst, share, Math.Sqrt((level - FirstLevels) / (double)(EndOfSlope - FirstLevels)));

        bool isEasyChapter = (level - 1) / LevelsOfChapter % 2 == 0;
        return Math.Min(AtFirst, share + (isEasyChapter ? Wave : -Wave));
    }
}
