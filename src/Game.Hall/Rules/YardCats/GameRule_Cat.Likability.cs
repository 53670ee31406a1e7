namespace GameRuleSpace;

// How the likability of the yard's cats grows, and which pieces of the collection they give for it.
public static partial class GameRule_Cat
{
    /// <summary>
    /// Counts an interaction with one of the player's own cats, and returns the collection piece that the cat gives for it, or "". The
    /// caller saves the player.
    /// </summary>
    public static string _NeedFirtShowCollection1(string catId) =>
        GameRule.Cat.GetCatRow(catId) is { } row && GameRule.Cat.GetOwnedCat(catId) is { } cat
            ? NextCollection(row.feedSnacksNumber, row.collections, ++cat.interactCount, ref cat.givenInteractLimit)
            : "";

    /// <param name="given">The highest number of interactions that was rewarded so far.</param>
    private static string NextCollection(string numbers, string collections, int count, ref int given)
    {
        int[] needed = [.. ThisFunction.SplitComma(numbers).Select(QVFW.Cell.Number)];
        int limit = given;
        int next = Array.FindIndex(needed, number => number > limit);
        if (next < 0 || count < needed[next])
            return "";

        given = needed[next];
        return ThisFunction.SplitComma(collections).ElementAtOrDefault(next) ?? "";
    }
}
