namespace Engine;

/// <summary>
/// The system below <see cref="DiskPlayerFiles"/>. Tests put another one there, on which calls fail and waiting takes no time.
/// </summary>
public class Disk
{
    public virtual long Milliseconds => Environment.TickCount64;

    /// <summary>Hears of each call before it is made. What it throws is the call's failure.</summary>
    public virtual void Begin(DiskCall call, string path)
    {
    }

    public virtual void Wait(TimeSpan time) =>
#pragma warning disable RS0030 // A routine can't wait here, as whoever calls needs the file at once.
        Thread.Sleep(time);
#pragma warning restore RS0030
}

public enum DiskCall
{
    Read,
    List,
    Write,
    Delete,
}
