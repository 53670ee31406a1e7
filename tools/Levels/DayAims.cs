namespace Levels;

/// <summary>
/// How often a day shall be won. Until day 20 who thinks hardly loses, and who doesn't still wins now and then. After that it gets harder
/// until each round day, which is the hardest, and then begins anew a little higher. The house calls a day as busy as that.
/// </summary>
/// <param name="Planned">The share of games that who prepares the next drink shall win.</param>
/// <param name="Care">The same of who plays with care, and prepares nothing.</param>
/// <param name="Haste">The same of who looks one move ahead.</param>
internal readonly record struct DayAims(double Planned, double Care, double Haste)
{
    private const int FirstDay = 11, LastDay = 100, LastDayOfBeginners = 20;

    private static readonly DayAims ofBeginners = new(.97, .85, .22);

    public static DayAims Of(int day, DayHardness hardness)
    {
        if (day <= LastDayOfBeginners)
            return ofBeginners;

        var (planned, care) = hardness switch
        {
            DayHardness.Rest => (.95, .76),
            DayHardness.Usual => (.9, .67),
            DayHardness.Tough => (.86, .57),
            _ => (.81, .48),
        };
        double rise = .05 * (Math.Clamp(day, FirstDay, LastDay) - FirstDay) / (LastDay - FirstDay);
        return new(planned - (rise / 2), care - rise, 0);
    }
}
