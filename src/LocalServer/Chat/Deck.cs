using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>
/// Things to say, in an order whose n-th entry can be computed without those before it. Each half is shuffled by itself, so that
/// nothing comes back before half of the others have been said.
/// </summary>
internal sealed class Deck<T>(IEnumerable<T> cards)
{
    private readonly T[] cards = [.. cards];

    public int Count => cards.Length;

    /// <param name="seed">Another one makes another order.</param>
    public T At(long turn, int seed)
    {
        var (round, place, middle) = (turn / cards.Length, (int)(turn % cards.Length), cards.Length / 2);
        var (first, count) = place < middle ? (0, middle) : (middle, cards.Length - middle);
        int[] order = [.. Enumerable.Range(first, count)];
        Dice.Draw(seed, (int)(round * 2) + (first > 0 ? 1 : 0)).Shuffle(order);
        return cards[order[place - first]];
    }
}
