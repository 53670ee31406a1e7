using Engine;

namespace KVX;

/// <summary>
/// A wait that starts over with each call, so that only the last caller's action runs. Make one for each purpose: those who shared one
/// would cancel each other's actions.
/// </summary>
public sealed class SoleWait
{
    private readonly PerWorld<Routine?> running = new(() => null);

    public void Begin(float seconds, Action then)
    {
        running.Value?.Stop();
        running.Value = VantorFunction.Instance.After(seconds, then);
    }
}
