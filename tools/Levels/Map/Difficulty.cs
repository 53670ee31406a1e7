namespace Levels;

/// <summary>
/// The share of first tries that a fair player wins. All levels together make one way uphill: it climbs in acts, each of which begins with
/// a rest, takes breath before its end, and ends harder than the one before. The last chapter climbs from level to level.
/// </summary>
internal static class Difficulty
{
    public const int FirstLevels = 10, LevelsOfChapter = 10;

    private const int Lessons = 5;

    private const int EndOfSlope = 40;
    private const double AtFirst = .96, AfterLessons = .92;

    /// <summary>
    /// How much easier the chapter is in which an act takes breath, two before its last. The first act has a chapter of gifts there anyway.
    /// </summary>
    private const double Breath = .06;

    /// <summary>How much easier levels are at the foot of the way than others of their hardness, and how much harder at its end.</summary>
    private const double Foot = .05, Summit = -.09;

    /// <summary>How much easier the last chapter begins than it ends, so that each of its waves is higher than the one before.</summary>
    private const double LastCalm = .09;

    /// <summary>
    /// The first four acts, of which the third ends with the old town, and the three short climbs of the last one. These are steep, so that
    /// the rest before each is felt.
    /// </summary>
    private static readonly Climb[] climbs =
    [
        new(LastChapter: 8, Rest: .08, Peak: -.04), new(16, .08, -.04, Breath), new(24, .08, -.04, Breath), new(32, .08, -.04, Breath),
        new(35, .13, 0), new(38, .12, 0), new(42, .1, -.04),
    ];

    private static int LastChapter => climbs[^1].LastChapter;

    /// <summary>Whether a pointing hand leads the player through the level.</summary>
    public static bool IsLesson(int level) => level <= Lessons;

    public static double ShareToWin(int level, Hardness hardness)
    {
        if (level <= FirstLevels)
            return IsLesson(level) ? AtFirst : AfterLessons;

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

        int chapter = Math.Min(LastChapter, ChapterOf(level));
        return Math.Min(AtFirst, share + EaseOf(chapter) + (chapter == LastChapter ? CalmBefore(level) : 0));
    }

    private static int ChapterOf(int level) => ((level - 1) / LevelsOfChapter) + 1;

    /// <summary>How much easier a level of the last chapter is than its end. The guild's boards have higher numbers.</summary>
    private static double CalmBefore(int level) =>
        Math.Max(0, LastCalm * ((LastChapter * LevelsOfChapter) - level) / (LevelsOfChapter - 1));

    /// <summary>How much more often the levels of a chapter are won than others of their hardness.</summary>
    private static double EaseOf(int chapter)
    {
        int place = Array.FindIndex(climbs, climb => chapter <= climb.LastChapter);
        var climb = climbs[place];
        int first = place == 0 ? 1 : climbs[place - 1].LastChapter + 1;
        double climbed = (chapter - first) / (double)(climb.LastChapter - first);
        double breath = chapter == climb.LastChapter - 2 ? climb.Breath : 0;
        return double.Lerp(climb.Rest, climb.Peak, climbed) + breath + double.Lerp(Foot, Summit, chapter / (double)LastChapter);
    }

    /// <summary>Some chapters that get harder from one to the next.</summary>
    /// <param name="Rest">How much easier the first one is than others.</param>
    /// <param name="Peak">The same for the last one.</param>
    private readonly record struct Climb(int LastChapter, double Rest, double Peak, double Breath = 0);
}
