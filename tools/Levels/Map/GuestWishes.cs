using Economy;
using MatchBoard;

namespace Levels;

/// <summary>
/// Which traits a level's guest wishes for. Later guests wish for two traits at once, as a dish with taste and looks, as long as the
/// top row has room for all that is wanted.
/// </summary>
internal sealed class GuestWishes(Content content)
{
    /// <summary>From here on, each third level; then each second one.</summary>
    private const int FirstPairs = 101, MorePairs = 241;

    /// <summary>From here on, bees take the sweet of a cat's second trait for the one that hats conjure.</summary>
    private const int LastPairsOfCats = 140;

    private const int Tags = 7;

    private readonly Wishes wishes = new(content);

    /// <summary>The colours of the wishes by their places among the six: two for each dish and two for the cat.</summary>
    public static int[] ColoursOf(int level, int goals)
    {
        int[] plain = [0, 2, 4];
        bool hasPair = level >= MorePairs ? level % 2 == 0 : level >= FirstPairs && level % 3 == 0;
        if (!hasPair || goals + plain.Length >= Tags)
            return plain;

        int paired = level / 6 % (level <= LastPairsOfCats ? 3 : 2);
        return [.. plain.Append((paired * 2) + 1).Order()];
    }

    /// <summary>The wishes as the level's table names them.</summary>
    /// <param name="plain">The level's wishes for one trait each.</param>
    public string[] NamesFor(int level, int shopLevel, string[] plain, int[] colours) =>
        [.. plain.Select((wish, slot) =>
        {
            string kind = wish.Split('#')[0];
            return colours.Contains((slot * 2) + 1) ? wishes.PickPair(kind, shopLevel, level / 2) : wish.Split(',')[0];
        })];
}
