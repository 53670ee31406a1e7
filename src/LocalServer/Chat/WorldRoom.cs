namespace LocalServer;

/// <summary>The world chat. Its messages aren't saved.</summary>
internal sealed class WorldRoom(Back back, TalkBook book, Replies replies)
{
    /// <summary>How far back, in seconds, messages are made up for somebody who enters.</summary>
    private const int Remembered = 900;

    /// <summary>How far back they are made up at most. Hardly anybody talks at night, and an empty room would look deserted.</summary>
    private const int QuietNight = 8 * 3600;

    private const int MostForNewcomers = 8;

    private readonly Room room = new(MostForNewcomers);
    private readonly List<Said> due = [];
    private long until;

    public Room Listen()
    {
        bool isNew = until == 0;
        long from = Math.Max(until, back.Now - Remembered);
        until = back.Now;
        var talk = Overhear(from, until);
        for (; isNew && talk.Count < MostForNewcomers && from > until - QuietNight; from -= Remembered)
            talk.AddRange(Overhear(from - Remembered, from));

        var said = talk.Concat(due.Where(IsDue)).OrderBy(line => line.Time).ToList();
        due.RemoveAll(IsDue);
        foreach (var (speaker, text, _) in said)
            room.Add(speaker.Id, $"{speaker.Name}|{speaker.Head}|{text}");

        return room;
    }

    /// <param name="text">Name, portrait and words.</param>
    public void Say(int player, string text)
    {
        if (text.Split('|') is not [var name, _, { Length: > 0 } words, ..])
            return;

        Listen().Add(player, text);
        if (replies.To(words, name, back.Town.Neighbours, back.Now, book) is { } reply)
            due.Add(reply);
    }

    private List<Said> Overhear(long from, long to) => [.. book.Overhear(0, back.Town.Neighbours, from, to, back.Date.Offset)];

    private bool IsDue(Said line) => line.Time <= back.Now;
}
