/// <summary>Counts the seconds of the server's clock, and asks the server for them once a minute.</summary>
public sealed partial class ServerTimer
{
    public delegate void CallServerTimingTick(long seconds);

    public CallServerTimingTick? OnTick { get; set; }

    public long TickTime { get; private set; }

    public NetEntity.TickTimeBean Time { get; private set; } = new() { timestamp = "" };
}
