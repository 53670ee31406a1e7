using System.Diagnostics;

namespace Desktop.Tests;

/// <summary>A real input method on a virtual screen, apart from the one that the machine's user may have.</summary>
internal sealed class Pinyin : IDisposable
{
    private const string Engine = "libpinyin";

    private readonly VirtualScreen screen;
    private readonly (string, string)[] environment;
    private readonly Process daemon;

    /// <param name="folder">Takes its socket and the words that it learns.</param>
    public Pinyin(VirtualScreen screen, string folder)
    {
        string socket = Path.Combine(folder, "ibus.socket");
        string address = "unix:path=" + socket;

        // One that was killed leaves it, and the next can't begin with it.
        File.Delete(socket);
        this.screen = screen;
        environment =
        [
            ("IBUS_ADDRESS", address), ("XDG_CONFIG_HOME", folder), ("XDG_CACHE_HOME", folder),
            ("GSETTINGS_BACKEND", "memory"), ("DBUS_SESSION_BUS_ADDRESS", "disabled:"), .. ForPrograms,
        ];
        daemon = screen.Start("ibus-daemon",
            ["--xim", "--panel=disable", "--emoji-extension=disable", "--address=" + address], environment);
        for (var watch = Stopwatch.StartNew(); !IsReady();)
        {
            if (daemon.WaitForExit(100) || watch.Elapsed.TotalSeconds > 60)
            {
                Dispose();
                throw new TimeoutException("The input method did not start");
            }
        }
    }

    /// <summary>The environment in which a program finds it.</summary>
    public static (string Name, string Value)[] ForPrograms => In("C.UTF-8");

    /// <summary>The same for a player with another locale.</summary>
    public static (string Name, string Value)[] In(string locale) => [("XMODIFIERS", "@im=ibus"), ("LC_ALL", locale)];

    public void Dispose()
    {
        daemon.Kill(entireProcessTree: true);
        daemon.Dispose();
    }

    private bool IsReady()
    {
        Ask("ibus", "engine", Engine);
        return Ask("ibus", "engine").Contains(Engine) && Ask("xprop", "-root", "XIM_SERVERS").Contains("ibus");
    }

    private string Ask(string program, params string[] arguments)
    {
        using var process = screen.Start(program, arguments, environment);
        return process.StandardOutput.ReadToEnd();
    }
}
