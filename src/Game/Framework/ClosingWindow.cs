using Engine;

namespace QVFW;

/// <summary>Lets the open scene ask the player before the window closes, as where something would be lost.</summary>
public static class ClosingWindow
{
    private static readonly PerWorld<Func<bool>?> asker = new(() => null);

    /// <summary>Asks the player, if need be, and returns whether the window has to wait for the answer.</summary>
    public static Func<bool>? Question { set => asker.Value = value; }

    public static bool HasToWait() => asker.Value?.Invoke() == true;
}
