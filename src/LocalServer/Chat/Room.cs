namespace LocalServer;

/// <summary>The latest messages of a chat room, numbered in ascending order. Each begins with its sender's id.</summary>
/// <param name="mostForNewcomers">How many messages somebody gets who has just entered.</param>
internal sealed class Room(int mostForNewcomers = 0)
{
    private const int MostKept = 100;

    private readonly List<string> texts = [];

    /// <summary>The latest number. It begins at 1, as a client that has just entered asks with 0.</summary>
    public long Last { get; private set; } = 1;

    public void Add(int speaker, string text)
    {
        texts.Add($"{speaker}|{text}");
        if (texts.Count > MostKept)
            texts.RemoveAt(0);

        Last++;
    }

    /// <param name="number">The latest number that the client knows; 0 when it has just entered.</param>
    public List<string> Since(long number) =>
        [.. texts.TakeLast(number == 0 ? mostForNewcomers : (int)Math.Clamp(Last - number, 0, MostKept))];
}
