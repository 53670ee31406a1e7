namespace KVX;

/// <summary>What the core takes from the program around it: time, chance and the log.</summary>
internal static class Host
{
    public static Func<DateTimeOffset> UtcNow { get; set; } = TimeProvider.System.GetUtcNow;

    public static Random Random { get; set; } = new(Environment.TickCount);

    public static Action<string> Log { get; set; } = Console.WriteLine;
}
