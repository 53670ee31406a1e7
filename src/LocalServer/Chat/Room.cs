namespace LocalServer;

/// <summary>What was said last in a chat room, by numbers that go up. Each text begins with its speaker's id.</summary>
/// <param name="mostForNewcomers">How much of it those hear who have just come in.</param>
internal sealed class Room(int mostForNewcomers = 0)
{
    private const int MostKept = 100;

    private readonly List<string> texts = [];

    /// <summary>Begins at 1, as 0 is what newcomers know.</summary>
    public long Last { get; private set; } = 1;

    public void Add(int speaker, string text)
    {
        texts.Add($"{speaker}|{text}");
        if (texts.Count > MostKept) texts.RemoveAt(0);
        Last++;
    }

    /// <param name="number">The last that the listener knows; 0 for a newcomer.</param>
    public List<string> Since(long number) => [.. texts.TakeLast(number == 0 ? mostForNewcomers : (int)Math.Clamp(Last - number, 0, MostKept))];
}
