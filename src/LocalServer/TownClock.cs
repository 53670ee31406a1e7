using Engine;

namespace LocalServer;

/// <summary>
/// The server's time, which never goes back: a day whose gifts are taken doesn't come twice when the machine's clock is set back. Time
/// then goes on only while the game runs, until the machine's clock has caught up. That takes a day at most: who once played with a date
/// that was a year ahead stays a year ahead, instead of waiting for it.
/// </summary>
internal sealed class TownClock(IHostClock machine, Back back)
{
    private const string Name = "clock";
    private static readonly TimeSpan SavedEvery = TimeSpan.FromMinutes(1);

    private readonly Lock gate = new();
    private readonly Book book = back.Load<Book>(Name);

    private DateTimeOffset latest;
    private DateTimeOffset saved;
    private double heardAt;

    /// <summary>With the offset that the game counts its days with, so that both have the same midnight.</summary>
    public DateTimeOffset Now
    {
        get
        {
            lock (gate)
            {
                return Look().ToOffset(machine.ZoneOffset);
            }
        }
    }

    private DateTimeOffset Look()
    {
        bool isFirst = latest == default;
        if (isFirst) latest = saved = DateTimeOffset.FromUnixTimeSeconds(book.Latest);
        var goesOn = isFirst ? latest : latest.AddSeconds(machine.Elapsed - heardAt);
        heardAt = machine.Elapsed;
        var now = machine.Now.AddDays(book.DaysAhead);
        int daysBehind = (int)Math.Max(0, (goesOn - now).TotalDays);
        now = now.AddDays(daysBehind);
        book.DaysAhead += daysBehind;
        // The two clocks of a machine differ by a little at any time.
        bool isSetBack = now < goesOn - SavedEvery;
        latest = isSetBack ? goesOn : now > latest ? now : latest;
        if (daysBehind > 0 || latest - saved >= SavedEvery) Save();
        return latest;
    }

    private void Save()
    {
        saved = latest;
        book.Latest = latest.ToUnixTimeSeconds();
        back.Save(Name, book);
    }

    private sealed class Book
    {
        /// <summary>The latest moment that the server has seen.</summary>
        public long Latest { get; set; }

        /// <summary>How many days the server is ahead of the machine's clock.</summary>
        public int DaysAhead { get; set; }
    }
}
