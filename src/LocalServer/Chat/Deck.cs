using Dice = LocalServer.Contest.DesignCare;

namespace LocalServer;

/// <summary>
/// An endless sequence of shuffled items in which each position can be computed by itself. Each half is shuffled separately, so that an
/// item returns only after half of the others.
/// </summary>
internal sealed class Deck<T>(IEnumerable<T> cards)
{
    private readonly T[] cards = [.. cards];

    public int Count => cards.Length;

    /// <param name="seed">Each seed gives an order of its own.</param>
    public T At(long turn, int seed)
    {
        long round = turn / cards.Length;
        int place = (int)(turn % cards.Length);
        int middle = cards.Length / 2;
        var (first, count) = place < middle ? (0, middle) : (middle, cards.Length - middle);
        int[] order = [.. Enumerable.Range(first, count)];
        Dice.Draw(seed, (int)(round * 2) + (first > 0 ? 1 : 0)).Shuffle(order);
        return cards[order[place - first]];
    }
}
