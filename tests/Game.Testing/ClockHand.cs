using Engine;

namespace Game.Testing;

/// <summary>Turns the clock of a test as one turns a watch.</summary>
public static class ClockHand
{
    /// <summary>Lets time go by, without any tick, until the clock shows this hour for the next time.</summary>
    public static void PassUntil(this ManualClock clock, int hour, int minute = 0, int second = 0)
    {
        var next = clock.Now.Date + new TimeSpan(hour, minute, second);
        if (next <= clock.Now.DateTime)
            next = next.AddDays(1);

        clock.Pass((clock.Zone.When(next) - clock.Now).TotalSeconds);
    }
}
