namespace LocalServer;

/// <summary>What was said last in a chat room, by numbers that go up. Each text begins with its speaker's id.</summary>
internal sealed class Room
{
    private const int MostKept = 100;
    private const int MostForNewcomers = 8;

    private readonly List<string> texts = [];

    public long Last { get; private set; }

    public void Add(int speaker, string text)
    {
        texts.Add($"{speaker}|{text}");
        if (texts.Count > MostKept) texts.RemoveAt(0);
        Last++;
    }

    /// <param name="number">The last that the listener knows; 0 for one who has just come in.</param>
    public List<string> Since(long number) => [.. texts.TakeLast(number == 0 ? MostForNewcomers : (int)Math.Clamp(Last - number, 0, MostKept))];
}
