namespace RedidAdidovOzara;

/// <summary>One layer of the board: 9 by 9 cells, or 8 by 8 that lie half a tile aside.</summary>
public sealed class Layer(int depth)
{
    public readonly int depth = depth;
    public readonly List<Kuai> kuais = [];
    public bool isOdd;

    public int size => isOdd ? 9 : 8;

    /// <summary>Reads a field such as "1-0,1,9,": the parity, then each cell's index with a comma after it.</summary>
    /// <exception cref="FormatException">A cell is no number, lies outside, or comes twice.</exception>
    public void CreatLayerMap(string field)
    {
        string[] pieces = field.Split('-', ',');
        isOdd = pieces[0] == "1";
        foreach (string piece in pieces.Skip(1).SkipLast(1))
        {
            if (!int.TryParse(piece, out int index) || index >= size * size || GetKuaiByMapPos(index % size, index / size) != null)
                throw new FormatException($"Layer {depth} can't hold the cell \"{piece}\".");

            kuais.Add(new Kuai(new mVector3(index % size, index / size, depth), isOdd));
        }
    }

    public Kuai? GetKuaiByMapPos(int x, int y) => kuais.Find(tile => tile.kuaiPos.x == x && tile.kuaiPos.y == y);

    public void DestroyKuai(Kuai tile)
    {
        if (kuais.Remove(tile))
            tile.obj?.Vanish();
    }

    /// <summary>Writes the field that <see cref="CreatLayerMap"/> reads, with the semicolon after it.</summary>
    public static string Write(bool isOdd, IEnumerable<int> cells) =>
        $"{(isOdd ? 1 : 0)}-{string.Concat(cells.Select(cell => $"{cell},"))};";
}
