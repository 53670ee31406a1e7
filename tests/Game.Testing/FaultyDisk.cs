using Engine;

namespace Game.Testing;

/// <summary>
/// A real disk, on which some calls fail. It stands below <see cref="DiskPlayerFiles"/>, so the game meets only what is left there of the
/// failure. Waiting takes no time.
/// </summary>
public sealed class FaultyDisk : Disk
{
    private readonly Lock gate = new();
    private readonly List<DiskTouch> answered = [];
    private Func<DiskTouch, int, Exception?>? fault;
    private long milliseconds;

    public override long Milliseconds => milliseconds;

    /// <summary>All calls since the last fault was chosen, but for those that have failed.</summary>
    public DiskTouch[] Answered
    {
        get
        {
            lock (gate)
                return [.. answered];
        }
    }

    /// <summary>Chooses what fails from now on, by the call and how many were answered before. Null for a sound disk.</summary>
    public void Fail(Func<DiskTouch, int, Exception?>? chosen)
    {
        lock (gate)
        {
            answered.Clear();
            fault = chosen;
        }
    }

    /// <summary>Lets each call from now on fail twice, in both ways in which a file can be in use, before it succeeds.</summary>
    public void HoldEachForAMoment()
    {
        const int Minute = 60_000;
        var tries = new Dictionary<DiskTouch, int>();
        Fail((touch, _) =>
        {
            int before = tries.GetValueOrDefault(touch);
            tries[touch] = (before + 1) % 3;
            if (before == 0)
                milliseconds += 2 * Minute;

            return before switch
            {
                0 => DiskFault.InUse.ToException(),
                1 => DiskFault.Denied.ToException(),
                _ => null,
            };
        });
    }

    public override void Begin(DiskCall call, string path)
    {
        lock (gate)
        {
            var touch = new DiskTouch(call, path);
            if (fault?.Invoke(touch, answered.Count) is { } failure)
                throw failure;

            answered.Add(touch);
        }
    }

    public override void Wait(TimeSpan time) => milliseconds += (long)time.TotalMilliseconds;
}

public readonly record struct DiskTouch(DiskCall Call, string Path)
{
    public override string ToString() => $"{Call} {Path}";
}

/// <summary>What .NET throws where the disk fails.</summary>
public enum DiskFault
{
    InUse,
    Denied,
    Full,
}

public static class DiskFaults
{
    public static Exception ToException(this DiskFault fault) => fault switch
    {
        DiskFault.InUse => new IOException("It is being used by another process", unchecked((int)0x80070020)),
        DiskFault.Denied => new UnauthorizedAccessException("Access is denied"),
        _ => new IOException("There is not enough space on the disk", unchecked((int)0x80070070)),
    };
}
