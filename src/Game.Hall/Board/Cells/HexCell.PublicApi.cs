/*
 * Lets callers outside the board's own flow resolve a universal, play a few animations of the view
 * and set the search and hold flags directly. GetClearMatchesWithUniversal gathers candidate
 * materials through the recursive neighbour search, then tries each by letting this place pretend,
 * through lieType and lieLevel, to hold it. Those two fields and matchingTilesAll are shared with
 * other searches on the cell, so the pretence must end before the real values are used.
 */
using System.Numerics;
using static GameScene.MaterialEnum;

namespace GameScene;

public sealed partial class HexCell
{
    /// <summary>An older way to find what a universal can be composed with: the largest group of one material near it.</summary>
    [PublicAPI]
    public List<HexCell>? GetClearMatchesWithUniversal()
    {
        // Null means that nothing can be composed: no plain universal here, a cover that blocks
        // it, or a view still playing.
        if (HexCellCommonMethod.TypeOf(this) != Universal || !HexCellCommonMethod.IsCellEffectCanMatched(this) || IsPlaying())
            return null;

        var best = new List<HexCell>();
        int type = 0;
        int level = 0;
        foreach (var candidate in HexGridCommonMethod.SortByLevel(FindCurrentMatchWithUniversal(), sortByMin: false))
        {
            lieType = candidate.GetCellType(0);
            lieLevel = candidate.GetCellLevel(0);
            // Each try needs a new list, as best may still refer to the one before.
            matchingTilesAll = [this];
            FindeAllMatch(matchingTilesAll);

            // On a tie the earlier candidate stays, so the order of the sort decides.
            if (matchingTilesAll.Count > best.Count)
            {
                best = matchingTilesAll;
                type = lieType;
                level = lieLevel;
            }
        }

        // While lieType is 0 or more, GetCellType returns it instead of the view's value, so the
        // pretence ends before the real type is set.
        lieType = -1;
        lieLevel = -1;
        matchingTilesAll = best;
        if (best.Count < Least)
            return null;

        // This is more than a query: the universal really becomes the chosen material. The result
        // leaves out this place, which matchingTilesAll keeps first.
        SetCellType(type);
        SetCellLevel(level);
        return best[1..];
    }

    /// <summary>The materials beside this universal, and beside the other universals that touch it.</summary>
    [PublicAPI]
    public List<HexCell> FindCurrentMatchWithUniversal()
    {
        var found = new List<HexCell>();
        FindMathesWithUniversal(this, found, [this]);
        return found;
    }

    /// <summary>
    /// Adds to both lists in place. cellsUniversal holds the universals already visited and must
    /// contain the starting one, or two touching universals would send the recursion back and
    /// forth.
    /// </summary>
    [PublicAPI]
    public void FindMathesWithUniversal(HexCell cell, List<HexCell> cells, List<HexCell> cellsUniversal)
    {
        foreach (var near in FreeNeighbours(cell))
        {
            if (HexCellCommonMethod.TypeOf(near) == Universal)
            {
                if (cellsUniversal.Contains(near))
                    continue;

                cellsUniversal.Add(near);
                FindMathesWithUniversal(near, cells, cellsUniversal);
            }
            else if (HexCellCommonMethod.IsCellTypeCanMatched(near) && near.GetCellLevel(0) < CellContent.HighestLevel
                && !cells.Contains(near))
            {
                cells.Add(near);
            }
        }
    }

    [PublicAPI]
    public float WindMove(Vector3 targetPosition) => kuaiChild?.WindMove(targetPosition) ?? 0;

    [PublicAPI]
    public float WindMoveEndDel(HexCell obj) => kuaiChild?.Wind_Del(obj) ?? 0;

    [PublicAPI]
    public void ClearWithResident() => kuaiChild?.copy_ac();

    [PublicAPI]
    public int GetCellLieType() => lieType;

    /// <summary>
    /// A value of 0 or more hides the real type from GetCellType until -1 is set or ClearCell runs.
    /// </summary>
    [PublicAPI]
    public void SetCellLieType(int type) => lieType = type;

    [PublicAPI]
    public int GetCellLieLevel() => lieLevel;

    [PublicAPI]
    public void SetCellLieLevel(int level) => lieLevel = level;

    /// <summary>
    /// Goes before lieType, but only in calls that pass 1 as Inquire. ClearCell doesn't reset it.
    /// </summary>
    [PublicAPI]
    public void SetCellLieTypeOfInquire(int type) => lieTypeOfInquire = type;

    [PublicAPI]
    public void SetCellLieLevelOfInquire(int level) => lieLevelOfInquire = level;

    [PublicAPI]
    public void SetHoldOn4Clear(bool isHoldOn) => isHoldOn4Clear = isHoldOn;

    [PublicAPI]
    public void SetHoldOn4Move(bool isHoldOn) => isHoldOn4Move = isHoldOn;

    [PublicAPI]
    public void ClearEnd() { }
}
