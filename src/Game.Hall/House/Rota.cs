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

    /// <param name="now">The time in seconds.</param>
    public T? Next<T>(IReadOnlyList<T> owned, long now) where T : BaseOwnedProperty
    {
        long turn = now / SecondsOfTurn;
        if (known >= 0 && owned.Count > known) newestUntil = turn + 1;
        known = owned.Count;
        if (owned.Count == 0) return null;
        return turn <= newestUntil ? owned[^1] : owned[(int)(turn % owned.Count)];
    }
}
