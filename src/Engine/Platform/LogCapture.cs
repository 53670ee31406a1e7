namespace Engine;

/// <summary>Keeps what is logged until it is disposed, for those who have to look into it.</summary>
public sealed class LogCapture(Action end) : IDisposable
{
    private readonly List<(LogLevel Level, string Message)> lines = [];

    public IReadOnlyList<(LogLevel Level, string Message)> Lines
    {
        get
        {
            lock (lines)
                return [.. lines];
        }
    }

    public IEnumerable<string> Errors => Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Message);

    public void Dispose() => end();

    internal void Add(LogLevel level, string message)
    {
        lock (lines)
            lines.Add((level, message));
    }
}
