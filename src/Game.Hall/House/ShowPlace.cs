namespace ZodiziHouseScene;

/// <summary>
/// Chooses what stands in a place of the room where the player's things of one kind take turns, a day each. What was bought last stands
/// there until its day is over.
/// </summary>
internal static class ShowPlace
{
    /// <param name="things">What the player owns, the latest last.</param>
    /// <param name="boughtOn">Tells the day on which a thing was bought.</param>
    public static T? Choose<T>(IReadOnlyList<T> things, Func<T, int> boughtOn, int day) where T : class
    {
        if (things.Count == 0)
            return null;

        return boughtOn(things[^1]) == day ? things[^1] : things[day % things.Count];
    }
}
