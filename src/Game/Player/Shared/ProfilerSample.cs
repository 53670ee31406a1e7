/// <summary>Marks where a profiler would begin and end to measure. None is built in, so the marks cost nothing.</summary>
public static class ProfilerSample
{
    public static bool EnableProfilerSample { get; set; } = true;

    public static bool EnableFormatStringOutput { get; set; } = true;

    [PublicAPI]
    public static void BeginSample(string name) { }

    [PublicAPI]
    public static void BeginSample(string formatName, params object?[] args) { }

    [PublicAPI]
    public static void EndSample() { }
}
