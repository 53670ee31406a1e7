using Engine;
using Gloabal;
using KVX;

namespace LocalServer;

/// <summary>
/// The server's time, which never goes back: a day whose gifts are taken doesn't come twice when the machine's clock is set back. Time then
/// goes on only while the game runs, until the machine's clock has caught up. Nobody waits longer than about a day for that. When the clock
/// is set back by more, the server follows it and stays ahead by whole days, see <see cref="Book.DaysAhead"/>: whoever once played with a
/// date that was a year ahead stays a year ahead. It gives up such days when the machine's date is right again, as after a change of the
/// battery that had set it back by years.
/// </summary>
internal sealed class TownClock
{
    private const string Name = "clock";
    private const long Year2100 = 4_102_444_800;
    private const int DaysOfCentury = 36525;

    private static readonly TimeSpan savedEvery = TimeSpan.FromMinutes(1);

    /// <summary>
    /// A clock that is right again may still be late by this. Machines with two systems often take one time zone for another.
    /// </summary>
    private static readonly TimeSpan zoneError = TimeSpan.FromHours(12);

    private readonly IHostClock machine;
    private readonly Back back;
    private readonly Lock gate = new();
    private readonly Book book;

    private DateTimeOffset latest;
    private DateTimeOffset saved;
    private double heardAt;

    /// <param name="saves">The player's files.</param>
    public TownClock(IHostClock machine, Back back, PlayerFiles saves)
    {
        this.machine = machine;
        this.back = back;
        book = back.Load<Book>(Name);

        // A damaged file may hold any number.
        if (book.Latest is < 0 or > Year2100 || book.DaysAhead is < 0 or > DaysOfCentury || !book.DaysAheadBefore.TrueForAll(IsBefore))
        {
            book = new Book();
        }

        latest = saved = DateTimeOffset.FromUnixTimeSeconds(Math.Max(book.Latest, LatestIn(saves)));
        heardAt = machine.Elapsed;
    }

    /// <summary>By the player's wall clock, so that the server has the same midnight as the game.</summary>
    public DateTimeOffset Now
    {
        get
        {
            lock (gate)
            {
                return machine.Zone.At(Look());
            }
        }
    }

    /// <summary>Writes the present time down, so that the next start doesn't fall behind it.</summary>
    public void Note()
    {
        lock (gate)
        {
            Look();
            Save();
        }
    }

    /// <summary>
    /// The latest moment that the game has noted. Its saves may have seen later days than the book, as when only they were moved to another
    /// machine. What the player takes each day would stay taken until those days come.
    /// </summary>
    private static long LatestIn(PlayerFiles saves)
    {
        string? left = Read<FocusTimeData>(FocusTimeProxy.FILE_PATH)?.offlineTimestamp;
        string? told = Read<PhoneData>(PhoneProxy.FILE_PATH)?.serverTimestamp;
        long latest = Math.Max(TimeUtil.ReadStamp(left), TimeUtil.ReadStamp(told));
        return latest is > 0 and <= Year2100 ? latest : 0;

        T? Read<T>(string path) where T : class
        {
            try
            {
                return saves.ReadText(path) is { } text ? ObjectJson.Read<T>(text) : null;
            }
            catch (Exception failure) when (failure is PlayerFilesException or JsonTextException)
            {
                // The game repairs its saves itself, or tells the player.
                return null;
            }
        }
    }

    private bool IsBefore(int days) => days >= 0 && days < book.DaysAhead;

    private DateTimeOffset Look()
    {
        var goesOn = latest.AddSeconds(machine.Elapsed - heardAt);
        heardAt = machine.Elapsed;
        int known = book.DaysAhead;

        while (book.DaysAheadBefore is [.., var before] && machine.Now.AddDays(before) >= goesOn - zoneError)
        {
            book.DaysAhead = before;
            book.DaysAheadBefore.RemoveAt(book.DaysAheadBefore.Count - 1);
        }

        var now = machine.Now.AddDays(book.DaysAhead);
        int daysToSkip = (int)Math.Max(0, Math.Ceiling((goesOn - now).TotalDays) - 1);
        if (daysToSkip > 0)
            book.DaysAheadBefore.Add(book.DaysAhead);

        now = now.AddDays(daysToSkip);
        book.DaysAhead += daysToSkip;

        // The two clocks of a machine differ by a little at any time.
        bool isSetBack = now < goesOn - savedEvery;
        latest = isSetBack ? goesOn : now > latest ? now : latest;
        if (book.DaysAhead != known || latest - saved >= savedEvery)
            Save();

        return latest;
    }

    private void Save()
    {
        saved = latest;
        book.Latest = latest.ToUnixTimeSeconds();
        try
        {
            back.Save(Name, book);
        }
        catch (PlayerFilesException)
        {
            // The game tells the player that nothing can be saved. Its requests are answered all the same.
        }
    }

    private sealed class Book
    {
        /// <summary>The latest moment that the server has seen.</summary>
        public long Latest { get; set; }

        /// <summary>How many days the server is ahead of the machine's clock.</summary>
        public int DaysAhead { get; set; }

        /// <summary>
        /// What <see cref="DaysAhead"/> was each time before the machine's clock was set back, the least first. It is so again when the
        /// clock reaches the present with fewer days.
        /// </summary>
        public List<int> DaysAheadBefore { get; set; } = [];
    }
}
