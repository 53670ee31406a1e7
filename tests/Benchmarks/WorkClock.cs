using Perfolizer.Horology;

namespace Benchmarks;

/// <summary>Counts the processor time of all threads of this program, which other programs hardly lengthen.</summary>
internal sealed class WorkClock : IClock
{
    public string Title => "Processor time";

    public bool IsAvailable => true;

    public Frequency Frequency => new(TimeSpan.TicksPerSecond);

    public long GetTimestamp() => Environment.CpuUsage.TotalTime.Ticks;
}
