using Economy;
using MatchBoard;

namespace Levels;

/// <summary>
/// Which traits a level's guest wishes for. Later guests wish for two traits at once, as a dish with taste and looks, where the board asks
/// for little. Where a piece is explained, that is enough.
/// </summary>
internal sealed class GuestWishes(Content content)
{
    private const int FirstPairs = 101;

    /// <summary>From here on, bees take the sweet of a cat's second trait for the one that hats conjure.</summary>
    private const int LastPairsOfCats = 140;

    /// <summary>Where more is wanted, any match is a good one, and nobody needs a plan.</summary>
    private const int Most = 5, MostAtChapterEnd = 6;

    private static readonly int[] plain = [0, 2, 4];

    private readonly Wishes wishes = new(content);

    /// <summary>How many kinds of obstacles a level may ask for beside its guest's wishes.</summary>
    public static int MostGoals(int level) => (level % Difficulty.LevelsOfChapter == 0 ? MostAtChapterEnd : Most) - plain.Length;

    /// <summary>The colours of the wishes by their places among the six: two for each dish and two for the cat.</summary>
    public static int[] ColoursOf(int level, int goals)
    {
        if (level < FirstPairs || goals >= MostGoals(level) || Lesson.Introductions.ContainsKey(level))
            return plain;

        int paired = level / 6 % (level <= LastPairsOfCats ? 3 : 2);
        return [.. plain.Append((paired * 2) + 1).Order()];
    }

    /// <summary>A wish for one trait, or another in its place if too few of a player's cats have that trait.</summary>
    public string OrCommon(string wish, int shopLevel, int turn) => wishes.OrCommon(wish, shopLevel, turn);

    /// <summary>The wishes as the level's table names them.</summary>
    /// <param name="single">The level's wishes for one trait each.</param>
    public string[] NamesFor(int level, int shopLevel, string[] single, int[] colours) =>
        [.. single.Select((wish, slot) =>
        {
            string kind = wish.Split('#')[0];
            return colours.Contains((slot * 2) + 1)
                ? wishes.PickPair(kind, shopLevel, level / 2)
                : OrCommon(wish.Split(',')[0], shopLevel, level);
        })];
}
