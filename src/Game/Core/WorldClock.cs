namespace KVX;

/// <summary>Where the core takes time and chance from.</summary>
internal static class WorldClock
{
    public static Func<DateTimeOffset> UtcNow { get; set; } = TimeProvider.System.GetUtcNow;
}
