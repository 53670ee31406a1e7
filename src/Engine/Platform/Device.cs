using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Engine;

/// <summary>What the game may know of the machine and of its own build.</summary>
public sealed class Device
{
    private const string IdFile = "device-id";
    private readonly Func<long> elapsed;

    public Device(PlayerFiles files, Func<long>? elapsedRealtime = null)
    {
        elapsed = elapsedRealtime ?? SystemUptime;
        Id = KeptId(files);
    }

    public string Version { get; init; } = "1.0.0";

    public string VersionCode { get; init; } = "1";

    /// <summary>Random, made at the first start and kept. It says nothing of the machine.</summary>
    public string Id { get; }

    public string ModelName { get; init; } = "Desktop";

    public string Language { get; init; } = "zh_CN";

    /// <summary>Through which channel this build is handed out; null leaves it to the configuration.</summary>
    public string? Channel { get; init; }

    /// <summary>Milliseconds since the machine started, sleep included. The player's changes of the clock do not touch it.</summary>
    public long ElapsedRealtime => elapsed();

    private static string KeptId(PlayerFiles files)
    {
        string made = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        try
        {
            // One that can't be read now is there again at the next start.
            if (files.ReadText(IdFile)?.Trim() is { Length: 32 } known && known.All(char.IsAsciiHexDigit))
                return known;

            files.WriteText(IdFile, made);
        }
        catch (PlayerFilesException failure)
        {
            Log.Warn($"The device id lasts for this run only. {failure.Message}");
        }

        return made;
    }

    // On Linux and macOS the runtime's own counter stands still while the machine sleeps.
    private static long SystemUptime()
    {
        const int linuxSinceBoot = 7;
        const int macSinceBoot = 4;
        int sinceBoot = OperatingSystem.IsMacOS() ? macSinceBoot : linuxSinceBoot;
        if (!OperatingSystem.IsWindows() && Environment.Is64BitProcess && GetClock(sinceBoot, out var time) == 0)
            return time.Seconds * 1000 + time.Nanoseconds / 1_000_000;

        return Environment.TickCount64;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetClock(int clock, out ClockTime time);

    [StructLayout(LayoutKind.Sequential)]
    private struct ClockTime
    {
        public long Seconds;
        public long Nanoseconds;
    }
}
