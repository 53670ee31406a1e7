namespace RedidAdidovOzara;

/// <summary>Gives the tiles of a board their faces.</summary>
public sealed partial class Dealer(Board board, UtilityAlgorithm draws)
{
    private const int Opening = 2 * Hand.Triple;

    /// <summary>
    /// Deals whole triples at random. The last six tiles of the top layer hold two of them, so that there is a way to begin.
    /// </summary>
    public void putKuaiMap() => drawMap(DrawFaces());

    public int[] DrawFaces()
    {
        int[] faces = getRandomKuaiType(board.nowMapKuaiType);
        int[] sequence = [.. Enumerable.Range(0, board.mapKuaiCount).Select(i => faces[i / Hand.Triple % faces.Length])];
        int rest = Math.Max(0, sequence.Length - Opening);
        return [.. draws.Shuffle(sequence[..rest]), .. draws.Shuffle(sequence[rest..])];
    }

    public int[] getRandomKuaiType(int count) => draws.GetRandomArray(1, Board.KuaiTypeCount, count)!;

    /// <summary>Deals in the order of the board's tiles.</summary>
    public void drawMap(int[] faces)
    {
        foreach (var (tile, face) in board.Tiles.Zip(faces))
            tile.kuaiType = face;
    }
}
