namespace ZodiziHouseScene;

/// <summary>A place in the room where the player's things of one kind stand in turn. What was just bought stands there first.</summary>
internal sealed class ShowPlace
{
    private int? known;
    private int? turnOfNewest;

    /// <param name="things">What the player owns, the latest last.</param>
    /// <param name="turn">Grows whenever another thing is due.</param>
    public T? Choose<T>(IReadOnlyList<T> things, int turn) where T : class
    {
        if (things.Count > known)
            turnOfNewest = turn;

        known = things.Count;
        if (things.Count == 0)
            return null;

        return turn == turnOfNewest ? things[^1] : things[turn % things.Count];
    }
}
