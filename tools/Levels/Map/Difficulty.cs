namespace Levels;

/// <summary>
/// The share of first tries that a fair player wins. All levels together make one way uphill: it climbs in acts, each of which begins with
/// a rest, takes breath once before its end, and ends harder than the one before. The last chapter climbs from level to level.
/// </summary>
internal static class Difficulty
{
    public const int FirstLevels = 10, LevelsOfChapter = 10;

    private const int Lessons = 5;

    private const int EndOfSlope = 40;
    private const double AtFirst = .96, AfterLessons = .92;

    /// <summary>
    /// The easiest and the hardest chapter of an act, and how much easier the one is in which it takes breath. The first act has a chapter
    /// of gifts there anyway.
    /// </summary>
    private const double Rest = .08, Climax = -.04, Breath = .06;

    /// <summary>How much easier levels are at the foot of the way than others of their hardness, and how much harder at its end.</summary>
    private const double Foot = .05, Summit = -.09;

    /// <summary>How much easier the last chapter begins than it ends, so that each of its waves is higher than the one before.</summary>
    private const double LastCalm = .09;

    /// <summary>The last chapter of each act. The third one ends with the old town, the last one with the sea.</summary>
    private static readonly int[] acts = [8, 16, 24, 32, 42];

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

        // The slope ends on the way that goes on from there, or the next chapter would be the easier one.
        if (level <= EndOfSlope)
        {
            double climbed = Math.Sqrt((level - FirstLevels) / (double)(EndOfSlope - FirstLevels));
            return double.Lerp(AtFirst, share + EaseOf(ChapterOf(EndOfSlope)), climbed);
        }

        int chapter = Math.Min(acts[^1], ChapterOf(level));
        return Math.Min(AtFirst, share + EaseOf(chapter) + (chapter == acts[^1] ? CalmBefore(level) : 0));
    }

    private static int ChapterOf(int level) => ((level - 1) / LevelsOfChapter) + 1;

    /// <summary>How much easier a level of the last chapter is than its end. The guild's boards have higher numbers.</summary>
    private static double CalmBefore(int level) =>
        Math.Max(0, LastCalm * ((acts[^1] * LevelsOfChapter) - level) / (LevelsOfChapter - 1));

    /// <summary>How much more often the levels of a chapter are won than others of their hardness.</summary>
    private static double EaseOf(int chapter)
    {
        int act = Array.FindIndex(acts, last => chapter <= last);
        int first = act == 0 ? 1 : acts[act - 1] + 1;
        double climbed = (chapter - first) / (double)(acts[act] - first);
        bool takesBreath = act > 0 && chapter == acts[act] - 2;
        return double.Lerp(Rest, Climax, climbed) + (takesBreath ? Breath : 0) + double.Lerp(Foot, Summit, chapter / (double)acts[^1]);
    }
}
