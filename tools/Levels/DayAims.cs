namespace Levels;

/// <summary>
/// How often a day shall be won. Within ten days it gets harder until the round one, which is the hardest, and then begins anew a little
/// higher. The house calls a day as busy as that.
/// </summary>
/// <param name="Planned">The share of games that who prepares the next drink shall win.</param>
/// <param name="Care">The same of who plays with care, and prepares nothing.</param>
/// <param name="Haste">The same of who looks one move ahead.</param>
internal readonly record struct DayAims(double Planned, double Care, double Haste)
{
    private const int FirstDay = 11, LastDay = 100;

    // Haste still wins half of the days before. It shall not stop to do so from one day to the next.
    private static readonly double[] hasteAtFirst = [.36, .3, .22, .15, .09, .04];
    private static readonly double[] careAtFirst = [.8, .77, .74, .71, .66, .68];

    public static DayAims Of(int day, DayHardness hardness)
    {
        var (planned, care) = hardness switch
        {
            DayHardness.Rest => (.95, .76),
            DayHardness.Usual => (.9, .67),
            DayHardness.Tough => (.86, .57),
            _ => (.81, .48),
        };
        double rise = .05 * (Math.Clamp(day, FirstDay, LastDay) - FirstDay) / (LastDay - FirstDay);
        int place = day - FirstDay;
        return place >= 0 && place < hasteAtFirst.Length
            ? new(planned, careAtFirst[place], hasteAtFirst[place])
            : new(planned - (rise / 2), care - rise, 0);
    }
}
