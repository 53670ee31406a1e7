using System.Globalization;
using System.Text;
using Engine;

namespace QVFW;

/// <summary>
/// Lines for the console that name the class they come from, and a text file that takes the more important lines
/// the further a build is on its way to the players.
/// </summary>
public static partial class Log
{
    private const string LOG_ImportTIPS = "@Important !!! ";
    private const string LOG_WarningTIPS = "Warning ";

    private static readonly PerWorld<Settings> current = new(Settings.Read);

    /// <summary>How important a line of the text file is.</summary>
    public enum Level
    {
        High,
        Special,
        Low,
    }

    /// <summary>Which lines the text file takes: all, all but low ones, high ones only, or none.</summary>
    public enum State
    {
        Develop,
        Speacial,
        Deploy,
        Stop,
    }

    public static void ShowDebugLog(string logMessage, DebugLevel level, Type? classType = null)
    {
        string text = classType == null ? logMessage : $"{classType.FullName}-{logMessage}";
        switch (level)
        {
            case DebugLevel.Error:
                Error(text);
                break;
            case DebugLevel.Warning:
                Warn(text);
                break;
            case DebugLevel.Info:
                Info(text);
                break;
        }
    }

    // Inside this namespace the class hides the engine's log, so it passes on what that offers.
    public static void Info(string message) => Engine.Log.Info(message);

    public static void Warn(string message) => Engine.Log.Warn(message);

    public static void Error(string message) => Engine.Log.Error(message);

    public static void Error(string message, Exception failure) => Engine.Log.Error(message, failure);

    public static void Write(string? text, Level level = Level.Low)
    {
        var log = current.Value;
        if (log.State == State.Stop)
            return;

        if (log.Lines.Count >= log.MaxCapacity)
            log.Lines.Clear();

        if (string.IsNullOrEmpty(text) || level > Lowest(log.State))
            return;

        string tip = level switch { Level.High => LOG_ImportTIPS, Level.Special => LOG_WarningTIPS, _ => "" };
        string time = World.Current.Time.Date.ToString("HH:mm", CultureInfo.InvariantCulture);
        log.Lines.Add($"{tip}{log.State}|{time}|   {text}\r\n");

        if (log.BufferNumber != 0 && log.Lines.Count % log.BufferNumber == 0)
            SyncLogCacheToFile();
    }

    public static void SyncLogCacheToFile()
    {
        var lines = current.Value.Lines;
        World.Current.Platform.Files.Append("HollowmarchLog.txt", Encoding.UTF8.GetBytes(string.Concat(lines.Select(line => line + "\n"))));
        lines.Clear();
    }

    private static Level Lowest(State state) =>
        state switch { State.Develop => Level.Low, State.Speacial => Level.Special, _ => Level.High };

    private sealed record Settings(State State, int MaxCapacity, int BufferNumber)
    {
        public List<string> Lines { get; } = [];

        /// <summary>What is missing or no number takes its default.</summary>
        public static Settings Read()
        {
            var config = new ConfigManagerByJson();
            config.Load(SysDefine.SYS_PATH_CONFIG + SysDefine.LOG_CONFIG);
            var settings = config.AppSetting;
            var state = settings.GetValueOrDefault("LogState") switch
            {
                "Develop" => State.Develop,
                "Speacial" => State.Speacial,
                "Deploy" => State.Deploy,
                _ => State.Stop,
            };
            return new Settings(state, Number("LogMaxCapacity", 2000), Number("LogBufferNumber", 1));

            int Number(string key, int missing) =>
                int.TryParse(settings.GetValueOrDefault(key), CultureInfo.InvariantCulture, out int number) ? number : missing;
        }
    }
}
