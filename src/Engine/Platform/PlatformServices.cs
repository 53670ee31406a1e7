namespace Engine;

/// <summary>All that the game needs of the machine it runs on, besides window, input and sound.</summary>
public sealed class PlatformServices
{
    public PlatformServices(PlayerFiles files, Device? device = null)
    {
        Files = files;
        Preferences = new Preferences(files);
        Device = device ?? new Device(files);
    }

    public PlayerFiles Files { get; }

    public Preferences Preferences { get; }

    public Device Device { get; }

    public IClipboard Clipboard { get; init; } = new MemoryClipboard();

    public WebPages WebPages { get; init; } = new MemoryWebPages();

    public INoticeBox NoticeBox { get; init; } = new MemoryNoticeBox();

    public WorkerPool Workers { get; init; } = new();

    /// <summary>Where requests to servers go; without one the machine is offline.</summary>
    public HttpMessageHandler? Network { get; init; }

    /// <summary>Nothing touches the disk, and work runs on the spot, so that a test repeats exactly.</summary>
    public static PlatformServices Headless(Func<long>? elapsedRealtime = null)
    {
        var files = new MemoryPlayerFiles();
        return new PlatformServices(files, new Device(files, elapsedRealtime ?? (() => 0))) { Workers = new WorkerPool(run => run()) };
    }
}
