using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>
/// Boxes that take in all materials of a kind, and give them back later. A cat can lay one, which lies on a place like a material. Two
/// other kinds belong to the place itself.
/// </summary>
internal sealed class StorageBoxes(HexGrid grid)
{
    /// <summary>How many materials a gift box adds to those that it has taken in.</summary>
    private const int Gifts = 3;

    private const int Third = 2;

    /// <summary>Moves the materials of a type into the box that a cat has laid.</summary>
    public void Fill(HexCell box, int type)
    {
        var stored = SendTo(box, SkillMethod.GetAllCellsWithSameType(grid.cells, type, level: 0).Where(SkillMethod.IsCanStorageBox));
        if (stored.Count > 0)
            box.SetCellExtraInfo(StoredMaterials.Write(stored));

        box.ChangeCellType((int)StorageBoxFull);
    }

    /// <summary>
    /// Opens the box that a cat has laid: its materials go to free places, the highest levels first. Returns these places. As long as there
    /// is no free place at all, the box stays shut and keeps what is in it.
    /// </summary>
    public List<HexCell> Open(HexCell box)
    {
        if (box.GetCellExtraInfo().Length == 0)
            return [];

        var stored = StoredMaterials.Read(box.GetCellExtraInfo());
        var filled = Release(stored);
        if (stored.Count > 0 && filled.Count == 0)
            return [];

        box.SetCellExtraInfo("");
        box.RemoveCellMapEffect();
        box.RemoveMaterial();
        return filled;
    }

    /// <summary>
    /// Lets a place with a box act. The box takes in what the player moves there, with all materials of that type, and opens some steps
    /// later.
    /// </summary>
    public List<HexCell> ActOnBox(HexCell box, bool isStep)
    {
        if (box.GetCellType(0) == 0)
            return [];
        if (isStep)
            return OpenWhenDue(box, gifts: 0);
        if (box.GetCellMapEffectLevel() < 1)
            return [];

        List<CellInfo> stored = [MaterialOn(box), .. SendTo(box, LikeOn(box).Where(SkillMethod.IsCanStorageBox))];
        box.SetCellMapExtraInfo(StoredMaterials.Write(stored));
        box.SetCellLevel(0);
        grid.Begin(grid.SetGameFailedIfNeededAsync(0));
        return [box];
    }

    /// <summary>
    /// Lets a place with a gift box act. Every few steps it takes in materials like its own. Compositions beside it open it, and then it
    /// adds some of its own.
    /// </summary>
    public List<HexCell> ActOnGiftBox(HexCell box, bool isStep)
    {
        if (!isStep)
            return OpenWhenDue(box, Gifts);

        int stepsLeft = box.GetCellLevel(0);
        box.SetCellLevel(stepsLeft - 1);
        if (stepsLeft == 1 && box.GetCellType(0) != 0)
            FillGiftBox(box);

        return [];
    }

    private void FillGiftBox(HexCell box)
    {
        // Two go in. But if the third of the list can't be stored, nothing ends the search, and all others go in too.
        var like = LikeOn(box);
        bool endsAtThird = like.Count > Third && SkillMethod.IsCanStorageBox(like[Third]);
        var taken = (endsAtThird ? like.Take(Third) : like).Where(SkillMethod.IsCanStorageBox);
        List<CellInfo> stored = [.. StoredMaterials.Read(box.GetCellMapExtraInfo()), .. SendTo(box, taken)];
        if (stored.Count > 0)
            box.SetCellMapExtraInfo(StoredMaterials.Write(stored));

        box.SetCellLevel(box.GetCellMapEffectCellLevel());
        grid.Begin(grid.SetGameFailedIfNeededAsync(0));
    }

    /// <param name="gifts">How many materials the box adds itself. If it adds none, it only opens when something is in it.</param>
    private List<HexCell> OpenWhenDue(HexCell box, int gifts)
    {
        int left = box.GetCellMapEffectLevel();
        box.SetCellMapEffectLevel(left - 1);
        var stored = StoredMaterials.Read(box.GetCellMapExtraInfo());
        if (left != 1 || (stored.Count == 0 && gifts == 0))
            return [];

        var gift = new CellInfo { type = box.GetCellMapEffectCell(), level = 1 };
        List<HexCell> filled = [.. Release(stored), .. Release([.. Enumerable.Repeat(gift, gifts)])];
        box.SetCellMapExtraInfo("");
        box.RemoveCellMapEffect();
        box.RemoveMaterial();
        return filled;
    }

    /// <summary>The other materials of the type that lies on a box.</summary>
    private List<HexCell> LikeOn(HexCell box) =>
        SkillMethod.GetAllCellsWithSameType(grid.cells, box.GetCellType(0), box.GetCellLevel(0)).FindAll(cell => cell != box);

    /// <summary>Moves materials into a box, and returns what they are.</summary>
    private List<CellInfo> SendTo(HexCell box, IEnumerable<HexCell> materials)
    {
        var sent = new List<CellInfo>();
        foreach (var cell in materials)
        {
            sent.Add(MaterialOn(cell));
            grid.Factory.SendAway(cell, box.Place);
        }

        return sent;
    }

    private static CellInfo MaterialOn(HexCell cell) => new() { type = cell.GetCellType(0), level = cell.GetCellLevel(0) };

    /// <summary>Lays materials on free places, the highest levels first. Materials that find no place are lost.</summary>
    private List<HexCell> Release(List<CellInfo> stored) =>
        grid.Free.LayByLot([.. HexGridCommonMethod.SortByLevel(stored, sortByMin: false)
            .Select(material => new EffectCellInfo { cellInfo = material })]);
}
