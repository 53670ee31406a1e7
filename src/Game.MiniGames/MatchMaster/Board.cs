using QVFW;

namespace RedidAdidovOzara;

/// <summary>The stacked layers of a map, and which of their tiles are free.</summary>
public sealed class Board
{
    public const int KuaiTypeCount = 20;

    public readonly List<Layer> mapInfo = [];
    public int level;

    /// <summary>Tiles that are not matched yet, those in the hand included.</summary>
    public int mapKuaiCount;

    /// <summary>How many faces the map is dealt.</summary>
    public int nowMapKuaiType;

    public int mapLayerCount => mapInfo.Count;

    /// <summary>From the bottom layer up, each layer in the order of the map's text.</summary>
    public IEnumerable<Kuai> Tiles => mapInfo.SelectMany(layer => layer.kuais);

    /// <summary>Reads a map such as "3,6,2;1-0,1,9,;0-0,1,8,;": level, tiles and faces, then the layers from the bottom.</summary>
    /// <returns>Null for a map that is malformed or could never be cleared.</returns>
    public static Board? readMapData(string text)
    {
        string[] fields = text.Split(';');
        if (fields.Length < 3 || fields[0].Split(',') is not [var number, var tiles, var faces])
            return null;

        var board = new Board { level = Cell.Number(number), mapKuaiCount = Cell.Number(tiles), nowMapKuaiType = Cell.Number(faces) };
        try
        {
            foreach (string field in fields[1..^1])
            {
                var layer = new Layer(board.mapLayerCount);
                layer.CreatLayerMap(field);
                board.mapInfo.Add(layer);
            }
        }
        catch (FormatException)
        {
            return null;
        }

        bool isSound = board is { mapKuaiCount: > 0, nowMapKuaiType: >= 1 and <= KuaiTypeCount }
            && board.mapKuaiCount % Hand.Triple == 0 && board.mapKuaiCount == board.Tiles.Count();
        return isSound ? board : null;
    }

    /// <param name="name">A cell as <see cref="mVector3"/> writes it.</param>
    public Kuai? getKuaiByName(string name) => name.Split('-') is [var x, var y, var depth]
        ? mapInfo.ElementAtOrDefault(Cell.Number(depth))?.GetKuaiByMapPos(Cell.Number(x), Cell.Number(y))
        : null;

    /// <summary>Only the layer directly above covers a tile, and a picked tile covers nothing.</summary>
    public void refreshKuaiState()
    {
        var lying = Tiles.Where(tile => !tile.inHand).ToList();
        var covered = lying.SelectMany(GetDownKuaiPos).ToHashSet();
        foreach (var tile in lying)
        {
            tile.SetActive(!covered.Contains(tile));
            tile.obj?.IsHidden = covered.Contains(tile) && LiesExactlyUnderAnother(tile);
        }
    }

    public List<Kuai> GetDownKuaiPos(Kuai tile) => Overlapped(tile, tile.kuaiPos.depth - 1);

    public List<Kuai> GetUpKuaiPos(Kuai tile) => Overlapped(tile, tile.kuaiPos.depth + 1);

    private bool LiesExactlyUnderAnother(Kuai tile) =>
        mapInfo.ElementAtOrDefault(tile.kuaiPos.depth + 2) is { } layer && layer.isOdd == tile.isOdd
        && layer.GetKuaiByMapPos(tile.kuaiPos.x, tile.kuaiPos.y) is { inHand: false };

    private List<Kuai> Overlapped(Kuai tile, int depth)
    {
        var (x, y, _) = tile.kuaiPos;
        int shift = tile.isOdd ? 1 : -1;
        return mapInfo.ElementAtOrDefault(depth)?.kuais.FindAll(other =>
            (other.kuaiPos.x == x || other.kuaiPos.x == x - shift) && (other.kuaiPos.y == y || other.kuaiPos.y == y - shift)) ?? [];
    }
}
