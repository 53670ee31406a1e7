using Engine;

namespace KVX.Rule;

/// <summary>Resets all state that is kept of a player, when the account or the saves change.</summary>
public static class PlayerChange
{
    private static readonly PerWorld<int> changes = new(() => 0);
    private static readonly PerWorld<List<Action>> followers = new(() => []);

    internal static int Count => changes.Value;

    /// <summary>Runs an action now and after each change of player. For proxies that read their save when they are made.</summary>
    public static void Follow(Action begin)
    {
        followers.Value.Add(begin);
        begin();
    }

    public static void Reset()
    {
        changes.Value++;
        foreach (var begin in followers.Value.ToArray())
            begin();
    }
}
