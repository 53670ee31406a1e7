using System.Numerics;

namespace RedidAdidovOzara;

/// <summary>A cell of the board: column, row from the top, and layer from the bottom.</summary>
public sealed record mVector3(int x = 0, int y = 0, int depth = 0)
{
    public Vector3 GetMapPosition(bool isOdd) => new Vector3(Kuai.offset * x, -Kuai.offset * y, 0)
        + (isOdd ? new Vector3(-5.235f, 5.52f, 0) : new Vector3(-4.58f, 4.855f, 0));

    public override string ToString() => $"{x}-{y}-{depth}";
}

/// <summary>One tile. The rules work without its <see cref="obj"/>.</summary>
public sealed class Kuai(mVector3 kuaiPos, bool isOdd)
{
    /// <summary>World units from one tile to the next, on the board and in the hand.</summary>
    public const float offset = 1.31f;

    public readonly mVector3 kuaiPos = kuaiPos;
    public readonly bool isOdd = isOdd;

    /// <summary>Its face; 0 before the deal.</summary>
    public int kuaiType;

    /// <summary>No tile of the next layer covers it.</summary>
    public bool isEnable = true;
    public bool inHand;
    public KuaiView? obj;

    public bool moving => obj is { IsFlying: true };

    public void CreatKuaiObj(Main scene) => obj = new KuaiView(this, scene);

    public void SetActive(bool isFree)
    {
        isEnable = isFree;
        obj?.SetActive(isFree);
    }

    public void Move2Hand(int slot)
    {
        inHand = true;
        obj?.Move2Hand(slot);
    }

    public void OnPress(bool isPressed) => obj?.OnPress(isPressed);

    /// <summary>Flies on towards its slot; true when it has just landed.</summary>
    public bool Update(float seconds) => obj?.Fly(seconds) == true;

    public void Destroy() => obj?.Tumble();
}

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
            {
                throw new FormatException($"Layer {depth} can't hold the cell \"{piece}\".");
            }
            kuais.Add(new Kuai(new mVector3(index % size, index / size, depth), isOdd));
        }
    }

    public Kuai? GetKuaiByMapPos(int x, int y) => kuais.Find(tile => tile.kuaiPos.x == x && tile.kuaiPos.y == y);

    public void DestroyKuai(Kuai tile)
    {
        if (kuais.Remove(tile)) tile.obj?.Vanish();
    }

    /// <summary>Writes the field that <see cref="CreatLayerMap"/> reads, with the semicolon after it.</summary>
    public static string Write(bool isOdd, IEnumerable<int> cells) =>
        $"{(isOdd ? 1 : 0)}-{string.Concat(cells.Select(cell => $"{cell},"))};";
}
