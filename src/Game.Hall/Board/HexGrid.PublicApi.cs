using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

public sealed partial class HexGrid
{
    [PublicAPI]
    public void SetNextStepLock(bool isLock) => isNextStepLocked = isLock;

    /// <summary>Does nothing: the places have no frames.</summary>
    [PublicAPI]
    public void SetAllCellShowFrame(bool isShow) { }

    /// <summary>Does nothing: the places keep the order in which they are drawn.</summary>
    [PublicAPI]
    public void SetAllGridSortingLayer(string layer) { }

    [PublicAPI]
    public int GetCurrentAddNewCount(int index) =>
        isChallenge ? nextStepAddMaterialsList.ElementAtOrDefault(index)?.Count ?? 0 : NextStepAddCellCount;

    /// <summary>Lays only the extras, on random places.</summary>
    [PublicAPI]
    public List<HexCell> SetNextStepAddNewEffectCell(bool isRandom) => AddNewEffectCellList.Count == 0 || !isRandom ? []
        : [.. RandomMethod.getRandomNum(AddNewEffectCellList.Count, [.. Free.All]).Zip(AddNewEffectCellList, Free.Lay)];

    /// <summary>Reads the developers' switch for laying new materials where they help.</summary>
    [PublicAPI]
    public void OnAddCellMethodChanged()
    {
        if (World.Find("CheatCanvas/CheatPanel/AddCellToggle")?.Get<Toggle>() is { } toggle)
            userAddCellOptimization = toggle.IsOn;
    }

    [PublicAPI]
    public void ClearAllEffect()
    {
        foreach (var cell in cells.Where(HexCellCommonMethod.IsCellActive))
            cell.RemoveCellEffect();
    }

    [PublicAPI]
    public IEnumerator WindMoveEndDel(HexCell cell, float time)
    {
        yield return Wait.Seconds(time);
        cell.SetCellChild(null);
        cell.RemoveMaterial();
    }

    [PublicAPI]
    public IEnumerator UpdateWindMoveEnd(List<UpdateCellInfo> needUpdateCells, float time)
    {
        yield return Wait.Seconds(time);
        foreach (var move in needUpdateCells)
            Wind.ClearIfLeft(move.cell!);
    }

    /// <summary>
    /// The index of the place at a world position, or -1. For positions above and below the board the index lies outside the board's range.
    /// </summary>
    [PublicAPI]
    public int GetCellIndexFromArray(Vector3 position)
    {
        var (x, y) = HexCoordinates.FromPosition(Object.ToLocal(position));
        return x is >= 0 and < width ? HexGridCommonMethod.GetIndex(x, y) : -1;
    }

    [PublicAPI]
    public void ColorCell(Vector3 position, Vector4 color)
    {
        if (GetCellIndexFromArray(position) is not (>= 0 and < Count and var index))
            return;

        cells[index].color = color;
        hexMesh?.Triangulate(cells);
    }
}
