namespace KVX.Rule;

/// <summary>
/// The weekly season of the shops begins at midnight in the town, from Sunday to Monday. The moment is the same for everybody, so players
/// in other time zones are told the hour that it is for them.
/// </summary>
public static class SeasonStart
{
    /// <summary>The first such moment of the calendar.</summary>
    public const long First = (4 * Time.TIME_ONE_DAY_HOURS) - (8 * Time.TIME_ONE_HOUR);

    public const int SecondsBetween = 7 * Time.TIME_ONE_DAY_HOURS;

    /// <summary>The player's day and hour at which the next season begins, such as "周一零点" or "周日21点30分".</summary>
    public static string WeekdayAndHour =>
        TimeUtil.NameWeekday(Next) + (Next.Hour > 0 ? $"{Next.Hour}点" : "零点") + (Next.Minute > 0 ? $"{Next.Minute}分" : "");

    private static DateTime Next =>
        TimeUtil.GetTime(First + ((((Time.current - First) / SecondsBetween) + 1) * SecondsBetween));
}
