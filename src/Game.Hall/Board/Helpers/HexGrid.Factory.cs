using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

// The factory, a skill of a cat. It takes all materials of the most common kind, composes them with each other, and returns the products.
public sealed partial class HexGrid
{
    private const float FactoryTime = 1, AboveMaterials = -2;

    private static readonly MaterialEnum[] factoryMaterials = [MaterialEnum.Zodizi, MaterialEnum.Water, MaterialEnum.Milk];

    /// <param name="composePostion">Where the factory stands.</param>
    public void AddProcessFactorySkill(Vector3 composePostion)
    {
        var taken = GetMostSpriteList();
        int type = taken is [var first, ..] ? first.GetCellType(0) : 0;
        List<int> levels = [.. taken.Select(cell => cell.GetCellLevel(0))];
        foreach (var cell in taken)
            StartProcess(cell, composePostion);

        AddSpriteAfterProcess(type, GetProcessedSpriteList(levels), composePostion);
    }

    /// <summary>Sends a material to a point of the board, where it vanishes.</summary>
    public void StartProcess(HexCell cell, Vector3 composePostion)
    {
        int type = cell.GetCellType(0);
        int level = cell.GetCellLevel(0);
        cell.RemoveMaterial();
        Fly(type, level, cell.Place, composePostion);
    }

    /// <summary>The places with the most common of the three basic materials.</summary>
    public List<HexCell> GetMostSpriteList() => factoryMaterials
        .Select(type => cells.FindAll(cell => cell.IsOnMap && cell.GetCellType(0) == (int)type)).MaxBy(found => found.Count)!;

    /// <summary>
    /// Calculates what the factory makes of some materials of one kind. Products compose again with the materials of their level.
    /// </summary>
    public static List<int> GetProcessedSpriteList(List<int> processSpriteLevelList)
    {
        var products = Enumerable.Range(0, CellContent.HighestLevel).Select(_ => new List<int>()).ToArray();
        for (int level = 1; level <= CellContent.HighestLevel; level++)
        {
            var risen = products[level - 1];
            List<int> source = [.. processSpriteLevelList.Where(known => known == level), .. risen];
            risen.Clear();
            DoComposeProcess(source, products);
        }

        return [.. products.SelectMany(list => list)];
    }

    /// <param name="srcSpritLevelList">Materials of one level.</param>
    /// <param name="products">A list for each level from 1 on.</param>
    public static void DoComposeProcess(List<int> srcSpritLevelList, params List<int>[] products)
    {
        if (srcSpritLevelList is not [var level, ..])
            return;

        Rule.GetSpriteAndCount4Compose(isContinuity: false, srcSpritLevelList.Count, level, out int count, out int newLevel);
        if (products.ElementAtOrDefault(newLevel - 1) is { } list)
            AddSpritList(newLevel, count, list);
    }

    public static void AddSpritList(int spritLevel, int count, List<int> list) => list.AddRange(Enumerable.Repeat(spritLevel, count));

    /// <summary>Lays the factory's products on free places. Products that find no place are lost.</summary>
    public void AddSpriteAfterProcess(int type, List<int> composeList, Vector3 composePostion)
    {
        var filled = RandomMethod.getRandomNum(composeList.Count, [.. FreePlaces()]).Select(place => cells[place]).ToList();
        foreach (var (cell, level) in filled.Zip(composeList))
            cell.InitCell(type, level, 0, 0);
        if (filled.Count > 0)
            Begin(DoAddSpriteAfterProcessAnimate(type, filled, composePostion));
    }

    public IEnumerator DoAddSpriteAfterProcessAnimate(int type, List<HexCell> processCells, Vector3 composePostion)
    {
        yield return Wait.Seconds(FactoryTime);
        foreach (var cell in processCells)
            Fly(cell.GetCellType(0), cell.GetCellLevel(0), composePostion, cell.Place);
    }

    /// <summary>Shows a material on its way from one point to another.</summary>
    private void Fly(int type, int level, Vector3 start, Vector3 end)
    {
        if (IsPlain || MoveCellPrefab == null)
            return;

        var traveller = MoveCellPrefab.Clone(Object);
        traveller.Position = start with { Z = start.Z + AboveMaterials };
        var shown = traveller.Get<HexCell>()!;
        shown.Grid = this;
        shown.InitCell(type, level, 0, 0);
        shown.DestoryCell(shown, shown.MoveCell([start, end]));
    }
}
