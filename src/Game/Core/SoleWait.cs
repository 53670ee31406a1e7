using Engine;

namespace KVX;

/// <summary>A wait that begins anew with each call. One for each purpose, as a wait that others share is cancelled by them.</summary>
public sealed class SoleWait
{
    private readonly PerWorld<Routine?> running = new(() => null);

    public void Begin(float seconds, Action then)
    {
        running.Value?.Stop();
        running.Value = VantorFunction.Instance.After(seconds, then);
    }
}
