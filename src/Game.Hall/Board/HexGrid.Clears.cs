using System.Collections;
using ClientDefine;
using Engine;
using GameScene;

/// <summary>How materials are composed and cleared once a move is made.</summary>
public sealed partial class HexGrid
{
    public void SetMapLock(bool isLock) => isMapLocked = isLock;

    /// <summary>Carries out the compositions that begin at some places, those of the universal materials first.</summary>
    public IEnumerator ClearMatchesAsync(List<HexCell> clearCells, float time)
    {
        SetMapLock(true);
        yield return Wait.Seconds(time);
        var plain = new List<HexCell>();
        foreach (var cell in clearCells)
        {
            if (!HexCellCommonMethod.IsCellActive(cell) || cell.GetCellEffectType() != 0)
                continue;

            if (HexCellCommonMethod.IsUniversal(cell))
                yield return cell.DoClearWithUniversalAsync(0);
            else if (HexCellCommonMethod.IsCellTypeCanMatched(cell))
                plain.Add(cell);
        }

        foreach (var cell in plain)
            if (cell.GetCellType(0) != 0)
                yield return cell.DoClearAsync(0);

        SetMapLock(false);
    }

    internal void CountForTasks(AchievementType deed)
    {
        if (!IsPlain)
            GameRule.Task.MakeStatistics(deed, 1);
    }
}
