namespace Engine;

public enum LogLevel
{
    Debug,
    Info,
    Warning,
    Error,
}

public delegate void LogSink(LogLevel level, string message);

/// <summary>The log of the whole process. Callable from any thread.</summary>
public static class Log
{
    private static readonly Lock gate = new();
    private static readonly AsyncLocal<LogCapture?> captured = new();
    private static LogSink[] sinks = [];

    /// <summary>Lines below this level reach no sink.</summary>
    public static LogLevel Level { get; set; } = LogLevel.Info;

    public static void Debug(string message) => Write(LogLevel.Debug, message);

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warn(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    public static void Error(string message, Exception failure) => Write(LogLevel.Error, $"{message}: {failure}");

    public static void AddSink(LogSink sink)
    {
        lock (gate)
            sinks = [.. sinks, sink];
    }

    public static void RemoveSink(LogSink sink)
    {
        lock (gate)
            sinks = [.. sinks.Where(other => other != sink)];
    }

    /// <summary>Collects what the calling test logs, itself or through workers it starts, and keeps it from the sinks.</summary>
    public static LogCapture Capture() => captured.Value = new LogCapture(() => captured.Value = null);

    private static void Write(LogLevel level, string message)
    {
        if (captured.Value is { } capture)
        {
            capture.Add(level, message);
            return;
        }

        if (level < Level)
            return;

        foreach (var sink in sinks)
            sink(level, message);
    }
}
