namespace Game.Testing;

/// <summary>When somebody plays who has a life besides.</summary>
public static class Sittings
{
    public static readonly TimeSpan First = TimeSpan.FromMinutes(45), Usual = TimeSpan.FromMinutes(10);

    private static readonly TimeSpan[] begins = [new(8, 0, 0), new(12, 30, 0), new(18, 30, 0), new(21, 30, 0)];

    public static DateTimeOffset NextAfter(DateTimeOffset now)
    {
        var midnight = now - now.TimeOfDay;
        return midnight + begins.Append(begins[0] + TimeSpan.FromDays(1)).First(begin => begin > now.TimeOfDay);
    }
}
