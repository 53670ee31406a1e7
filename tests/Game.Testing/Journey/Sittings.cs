namespace Game.Testing;

/// <summary>When somebody plays who has a life besides, and for how long.</summary>
/// <param name="First">How long the game is played on the first day, in one go.</param>
/// <param name="Usual">How long each later sitting lasts.</param>
/// <param name="Begins">The times of day at which a sitting begins.</param>
public sealed record Sittings(TimeSpan First, TimeSpan Usual, params TimeSpan[] Begins)
{
    /// <summary>How many usual evenings the first one lasts, as the cafe is still new.</summary>
    private const double FirstEvening = 2.25;

    public static Sittings FourADay { get; } = new(TimeSpan.FromMinutes(45), TimeSpan.FromMinutes(10),
        new(8, 0, 0), new(12, 30, 0), new(18, 30, 0), new(21, 30, 0));

    /// <summary>One sitting a day, after work.</summary>
    public static Sittings EachEvening(TimeSpan usual) => new(usual * FirstEvening, usual, new TimeSpan(20, 0, 0));

    public DateTimeOffset NextAfter(DateTimeOffset now)
    {
        var midnight = now - now.TimeOfDay;
        return midnight + Begins.Append(Begins[0] + TimeSpan.FromDays(1)).First(begin => begin > now.TimeOfDay);
    }
}
