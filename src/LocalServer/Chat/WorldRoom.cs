namespace LocalServer;

/// <summary>The world chat. What players say in it isn't saved.</summary>
internal sealed class WorldRoom(Back back, TalkBook book, Replies replies)
{
    private const string Name = "world-chat";
    private const int MostForNewcomers = 8;

    private readonly Room room = new(MostForNewcomers);
    private readonly Chatter chatter = new(book, 0, _ => back.Town.Neighbours);

    /// <summary>What neighbours have said last, and what they are about to say, in the order of time.</summary>
    private readonly List<Line> lines = back.Load<List<Line>>(Name);

    private long until;

    public Room Listen()
    {
        // Who starts the game again finds the last lines where they were.
        long last = until > 0 ? until : lines.Select(line => line.Time).DefaultIfEmpty().Max();
        Expect(chatter.Listen(last, back.Now, back.Date.Offset));
        foreach (var line in lines.Where(line => line.Time > until && line.Time <= back.Now))
        {
            if (back.Town.Find(line.Speaker) is { } speaker)
                room.Add(speaker.Id, $"{speaker.Name}|{speaker.Head}|{line.Text}");
        }

        until = back.Now;
        return room;
    }

    /// <param name="text">Name, portrait and words.</param>
    public void Say(int player, string text)
    {
        if (text.Split('|') is not [var name, _, { Length: > 0 } words, ..])
            return;

        Listen().Add(player, text);
        var answer = replies.To(words, name, back.Town.Neighbours, back.Now, book);
        if (replies.IsGrave(words))
        {
            // Nobody goes on joking.
            lines.RemoveAll(line => line.Time > back.Now);
            chatter.BeQuiet(back.Now);
        }

        if (answer is { } said)
            Expect([said]);
    }

    private void Expect(List<Said> said)
    {
        if (said.Count == 0)
            return;

        lines.AddRange(said.Select(line => new Line { Speaker = line.Speaker.Id, Text = line.Text, Time = line.Time }));
        lines.Sort((one, other) => one.Time.CompareTo(other.Time));
        lines.RemoveRange(0, Math.Max(0, lines.Count(line => line.Time <= back.Now) - MostForNewcomers));
        back.Save(Name, lines);
    }

    private sealed class Line
    {
        public int Speaker { get; set; }
        public string Text { get; set; } = "";
        public long Time { get; set; }
    }
}
