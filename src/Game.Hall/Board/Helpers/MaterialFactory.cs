using System.Collections;
using System.Numerics;
using Engine;

namespace GameScene;

/// <summary>
/// The factory, a skill of a cat. It takes all materials of the most common kind, composes them with each other, and returns the products.
/// </summary>
internal sealed class MaterialFactory(HexGrid grid)
{
    private const float WorkingTime = 1, AboveMaterials = -2;

    private static readonly MaterialEnum[] sources = [MaterialEnum.Zodizi, MaterialEnum.Water, MaterialEnum.Milk];

    /// <param name="factory">Where the factory stands.</param>
    public void Run(Vector3 factory)
    {
        var taken = FindMostCommon();
        int type = taken is [var first, ..] ? first.GetCellType(0) : 0;
        List<int> levels = [.. taken.Select(cell => cell.GetCellLevel(0))];
        foreach (var cell in taken)
            SendAway(cell, factory);

        Return(type, Compose(levels), factory);
    }

    /// <summary>The places with the most common of the three basic materials.</summary>
    public List<HexCell> FindMostCommon() => sources
        .Select(type => grid.cells.FindAll(cell => cell.IsOnMap && cell.GetCellType(0) == (int)type)).MaxBy(found => found.Count)!;

    /// <summary>
    /// Calculates what the factory makes of some materials of one kind, each given by its level. Products compose again with the materials
    /// of their level.
    /// </summary>
    public static List<int> Compose(List<int> levels)
    {
        // A list for each level from 1 on.
        var products = Enumerable.Range(0, CellContent.HighestLevel).Select(_ => new List<int>()).ToArray();
        for (int level = 1; level <= CellContent.HighestLevel; level++)
        {
            var risen = products[level - 1];
            List<int> alike = [.. levels.Where(known => known == level), .. risen];
            risen.Clear();
            ComposeAlike(alike, products);
        }

        return [.. products.SelectMany(list => list)];
    }

    /// <summary>Composes materials of one level, and adds the products to the list of their level.</summary>
    public static void ComposeAlike(List<int> alike, List<int>[] products)
    {
        if (alike is not [var level, ..])
            return;

        Rule.GetSpriteAndCount4Compose(isContinuity: false, alike.Count, level, out int count, out int newLevel);
        products.ElementAtOrDefault(newLevel - 1)?.AddRange(Enumerable.Repeat(newLevel, count));
    }

    /// <summary>Sends a material to a point of the board, where it vanishes.</summary>
    public void SendAway(HexCell cell, Vector3 end)
    {
        int type = cell.GetCellType(0);
        int level = cell.GetCellLevel(0);
        cell.RemoveMaterial();
        Fly(type, level, cell.Place, end);
    }

    /// <summary>Lays the factory's products on free places. Products that find no place are lost.</summary>
    public void Return(int type, List<int> levels, Vector3 factory)
    {
        var filled = grid.Free.Draw(levels.Count);
        foreach (var (cell, level) in filled.Zip(levels))
            cell.InitCell(type, level, 0, 0);
        if (filled.Count > 0)
            grid.Begin(ShowReturn(filled, factory));
    }

    public IEnumerator ShowReturn(List<HexCell> filled, Vector3 factory)
    {
        yield return Wait.Seconds(WorkingTime);
        foreach (var cell in filled)
            Fly(cell.GetCellType(0), cell.GetCellLevel(0), factory, cell.Place);
    }

    /// <summary>Shows a material on its way from one point to another.</summary>
    private void Fly(int type, int level, Vector3 start, Vector3 end)
    {
        if (grid.IsPlain || grid.MoveCellPrefab == null)
            return;

        var traveller = grid.MoveCellPrefab.Clone(grid.Object);
        traveller.Position = start with { Z = start.Z + AboveMaterials };
        var shown = traveller.Get<HexCell>()!;
        shown.Grid = grid;
        shown.InitCell(type, level, 0, 0);
        shown.DestoryCell(shown, shown.MoveCell([start, end]));
    }
}
