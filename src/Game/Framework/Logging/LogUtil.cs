using System.Diagnostics;
using System.Globalization;
using System.Text;
using Engine;

/// <summary>Keeps the chosen kinds of log lines in a file of the player's folder, so that they can be sent in.</summary>
/// <param name="pLog">0 keeps nothing.</param>
/// <param name="pOverride">1 begins the file anew.</param>
public class LogUtil(int pLog, int pOverride)
{
    private const string FileName = "log.txt";
    private const long MaxSize = 5 * 1024 * 1024;

    private readonly World world = World.Current;
    private readonly Lock gate = new();
    private bool isListening;

    private bool mLogSwitch => pLog != 0;

    private bool mLogOverride => pOverride == 1;

    public bool Level_Error { private get; set; }

    public bool Level_Debug { private get; set; }

    public bool Level_Warn { private get; set; }

    public bool Level_Info { private get; set; }

    public void Enable()
    {
        if (!mLogSwitch || isListening)
            return;

        if (mLogOverride)
            world.Platform.Files.TidyUp(FileName);

        Write("");
        Log.AddSink(LogCallback);
        world.Disposing += Disable;
        isListening = true;
    }

    public void Disable()
    {
        Log.RemoveSink(LogCallback);
        world.Disposing -= Disable;
        isListening = false;
    }

    private void LogCallback(LogLevel level, string message)
    {
        var (word, isWanted) = level switch
        {
            LogLevel.Error => ("error", Level_Error),
            LogLevel.Warning => ("warn", Level_Warn),
            LogLevel.Info => ("info", Level_Info),
            _ => ("debug", Level_Debug),
        };
        if (!isWanted)
            return;

        string time = world.Time.Date.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);

        // Looking up files and lines as well would hold up the game's first error for longer than a picture lasts.
        string trace = level == LogLevel.Error ? $"stackTrace: {new StackTrace(fNeedFileInfo: false)}\n" : "";
        Write($"[{time}][{word}] {message}\n{trace}");
    }

    /// <summary>Must never fail the code that logs.</summary>
    private void Write(string text)
    {
        try
        {
            lock (gate)
            {
                CheckSize();
                world.Platform.Files.Append(FileName, Encoding.UTF8.GetBytes(text));
            }
        }
        catch (PlayerFilesException)
        {
            // There is nowhere left to log it.
        }
    }

    /// <summary>Begins the file anew once it has grown too large.</summary>
    private void CheckSize()
    {
        var files = world.Platform.Files;
        if (files.SizeOf(FileName) > MaxSize)
            files.Delete(FileName);
    }
}
