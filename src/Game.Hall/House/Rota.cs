using ClientDefine.Editor;

namespace ZodiziHouseScene;

/// <summary>
/// Decides which of the player's toys or cat houses stands in the room. There is room for one, so they take turns by the clock. What has
/// just been bought is shown first.
/// </summary>
internal sealed class Rota
{
    private const int SecondsOfTurn = 600;

    private int known = -1;
    private long newestUntil;

    private static long Turn => GameRule.Time.current / SecondsOfTurn;

    public T? Next<T>(IReadOnlyList<T> owned) where T : BaseOwnedProperty
    {
        if (known >= 0 && owned.Count > known) newestUntil = Turn + 1;
        known = owned.Count;
        if (owned.Count == 0) return null;
        return Turn <= newestUntil ? owned[^1] : owned[(int)(Turn % owned.Count)];
    }
}
