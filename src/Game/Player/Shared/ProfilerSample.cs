/// <summary>Marks where a profiler would begin and end to measure. None is built in, so the marks cost nothing.</summary>
[PublicAPI]
public static class ProfilerSample
{
    public static bool EnableProfilerSample { get; set; } = true;

    public static bool EnableFormatStringOutput { get; set; } = true;

    public static void BeginSample(string name) { }

    public static void BeginSample(string formatName, params object?[] args) { }

    public static void EndSample() { }
}
