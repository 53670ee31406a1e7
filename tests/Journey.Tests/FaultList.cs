using Engine;

namespace Game.Tests;

/// <summary>Prints each error of the log once, with what was done before.</summary>
internal sealed class FaultList : IDisposable
{
    private const int Remembered = 12;

    private readonly bool onlyExceptions;
    private readonly HashSet<string> faults = [];
    private readonly Queue<string> last = new();

    /// <param name="onlyExceptions">Leaves out what the game has to say about a server that is ill.</param>
    public FaultList(bool onlyExceptions = false)
    {
        this.onlyExceptions = onlyExceptions;
        Log.AddSink(Hear);
    }

    public int Count => faults.Count;

    public void Note(string deed)
    {
        last.Enqueue(deed);
        if (last.Count > Remembered)
            last.Dequeue();
    }

    public void Add(string fault, string details)
    {
        if (faults.Add(fault))
            Console.WriteLine($"### {fault}\n{details}\nBefore:\n  {string.Join("\n  ", last)}\n");
    }

    public void Dispose() => Log.RemoveSink(Hear);

    private void Hear(LogLevel level, string message)
    {
        if (level != LogLevel.Error || RandomPlayer.IsWanted(message))
            return;

        if (!onlyExceptions || message.Contains("Exception", StringComparison.Ordinal))
            Add(message.Split('\n')[0], message);
    }
}
