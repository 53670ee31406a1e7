using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>
/// Decides when neighbours begin to talk in a room. They do so mostly while somebody listens, and make longer pauses the less they have
/// left to say that is new.
/// </summary>
/// <param name="room">0 for the world chat, else the guild's id.</param>
/// <param name="peopleAt">Who was in the room at a time in Unix seconds.</param>
internal sealed class Chatter(TalkBook book, int room, Func<long, IReadOnlyList<Neighbour>> peopleAt)
{
    /// <summary>All times here are in seconds. Who hasn't listened for so long finds what was said meanwhile.</summary>
    private const int Absence = 600;

    private const int Pause = 300;
    private const int PauseWithoutListener = 16 * Pause;
    private const int LongestPause = 3600;
    private const int Remembered = 12 * 3600;
    private const int MostMissed = 4;

    /// <summary>How long nobody changes the subject or is cheerful after a player has spoken of danger.</summary>
    public const int Tact = 600;

    private long next;

    /// <summary>Whatever has begun by now. The last lines may lie some seconds ahead.</summary>
    /// <param name="from">When somebody listened last; 0 for nobody yet.</param>
    public List<Said> Listen(long from, long now, TimeSpan zone)
    {
        var draw = Dice.Draw(room + 1, (int)now);
        var said = new List<Said>();
        if (now - from > Absence)
        {
            said.AddRange(TellMissed(Math.Max(from, now - Remembered), now, zone, draw));
            next = Math.Max(next, now + draw.Next(20, 90));
        }
        else if (now >= next)
        {
            if (next > 0)
                said.AddRange(book.Begin(room, peopleAt(now), now, zone));

            int night = TalkBook.HourOf(now, zone) < Town.WakingHour ? 3 : 1;
            next = now + Math.Min(LongestPause, (int)(Pause * night * (.6 + (.8 * draw.NextDouble())) / book.Supply(now)));
        }

        return said;
    }

    public void BeQuiet(long now) => next = now + Tact;

    private IEnumerable<Said> TellMissed(long from, long now, TimeSpan zone, Random draw)
    {
        int count = 0;
        for (long time = now - draw.Next(Absence / 4, Absence); time > from && count < MostMissed; time -= PauseWithoutListener)
        {
            if (TalkBook.HourOf(time, zone) < Town.WakingHour)
                continue;

            // With little left that is new, the last talk alone must do.
            if (count > 0 && draw.NextDouble() > book.Supply(now))
                yield break;

            count++;
            foreach (var line in book.Begin(room, peopleAt(time), time, zone))
                yield return line;
        }
    }
}
