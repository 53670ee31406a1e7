using static GameScene.MaterialEnum;

namespace GameScene;

// Finds the materials that can be composed with the one on this place.
public sealed partial class HexCell
{
    private const int Least = 3;

    /// <summary>Finds the materials with which the plain material on this place composes, or null when there aren't enough.</summary>
    public List<HexCell>? GetClearMatches()
    {
        if (!HexCellCommonMethod.IsCellEffectCanMatched(this) || !HexCellCommonMethod.IsCellTypeCanMatched(this) || IsPlaying()
            || HexCellCommonMethod.IsUniversal(this))
            return null;

        FindGroup();
        if (matchingTilesAll.Count < Least)
        {
            foreach (var cell in matchingTilesAll)
            {
                cell.lieType = -1;
                cell.lieLevel = -1;
            }

            return null;
        }

        var others = matchingTilesAll[1..];

        // From here on other searches and taps leave these materials alone.
        foreach (var cell in others)
            cell.SetPlayState(true);

        return others;
    }

    /// <summary>
    /// Finds the materials with which the universal on this place composes. The universal turns into the material that gives the best
    /// composition.
    /// </summary>
    public List<HexCell>? GetClearMatchesWithUniversal2()
    {
        if (!(HexCellCommonMethod.IsUniversal(this) || HexCellCommonMethod.TypeOf(this) == LevelUniversal)
            || !HexCellCommonMethod.IsCellEffectCanMatched(this) || IsPlaying())
            return null;

        matchingTilesAll = [];
        if (ChooseMaterial() is not { } chosen)
            return null;

        lieType = chosen.type;
        lieLevel = chosen.level;
        matchingTilesAll = [this];
        FindeAllMatch(matchingTilesAll);
        lieType = -1;
        lieLevel = -1;
        SetCellType(chosen.type);
        SetCellLevel(chosen.level);
        return matchingTilesAll[1..];
    }

    private void FindGroup()
    {
        matchingTilesAll = [this];
        FindCurrentMatch();
        if (matchingTilesAll.Count > 1)
            FindeAllMatch(matchingTilesAll);
    }

    /// <summary>Adds the neighbours with which a composition can begin. Materials of the highest level can't begin one.</summary>
    public void FindCurrentMatch()
    {
        if (GetCellLevel(0) >= CellContent.HighestLevel)
            return;

        foreach (var near in FreeNeighbours(this))
            if (!matchingTilesAll.Contains(near) && (IsUniversalFor(near, this) || IsLike(near, this)))
                matchingTilesAll.Add(near);
    }

    /// <summary>The neighbours of a composing material that join the composition.</summary>
    public List<HexCell> FindMatch(HexCell go) =>
        [.. FreeNeighbours(go).Where(near => !matchingTilesAll.Contains(near) && Joins(near, go)).Distinct()];

    /// <summary>Adds all materials that join the group, wave by wave, to the given list.</summary>
    public void FindeAllMatch(List<HexCell> goTiles)
    {
        List<HexCell> edge = [.. goTiles];
        while (edge.Count > 0)
        {
            edge = [.. edge.SelectMany(FindMatch).Distinct()];
            matchingTilesAll.AddRange(edge);
        }
    }

    private static bool IsLike(HexCell near, HexCell member) => HexCellCommonMethod.IsCellTypeCanMatched(near)
        && near.GetCellType(0) == member.GetCellType(0) && near.GetCellLevel(0) == member.GetCellLevel(0);

    private static bool IsUniversalFor(HexCell near, HexCell member) =>
        HexCellCommonMethod.StandsFor(HexCellCommonMethod.TypeOf(near), HexCellCommonMethod.TypeOf(member));

    // A universal in the group stands for the material that this place composes.
    private bool Joins(HexCell near, HexCell member)
    {
        if (IsUniversalFor(near, member) || IsLike(near, member))
            return true;

        var own = HexCellCommonMethod.TypeOf(this);
        var through = HexCellCommonMethod.TypeOf(member);
        bool isOwn = near.GetCellType(0) == (int)own && near.GetCellLevel(0) == GetCellLevel(0);
        return (HexCellCommonMethod.StandsFor(through, own) && isOwn)
            || (through == Universal && HexCellCommonMethod.StandsFor(HexCellCommonMethod.TypeOf(near), own));
    }

    private IEnumerable<HexCell> FreeNeighbours(HexCell cell) => Grid.Around(cell).Where(near =>
        !near.isHoldOn4Clear && !near.isContinuity && !near.IsPlaying() && HexCellCommonMethod.IsCellEffectCanMatched(near));

    // A basic material is preferred to any other, whatever level the others would reach.
    private CellInfo? ChooseMaterial()
    {
        ComposeCell? basic = null, other = null;
        var candidates = HexGridCommonMethod.FindComposeInfoWithIndex(Grid.cells, Index, Index, 0);
        foreach (var candidate in HexGridCommonMethod.SortByNum(candidates, sortByMin: false))
        {
            if (!Suits(candidate.composeCell) || candidate.indexs.Append(Index).Distinct().Count() < Least)
                continue;

            if (HexCellCommonMethod.IsBasic((MaterialEnum)candidate.composeCell.type))
            {
                if (candidate.num > (basic?.num ?? -1))
                    basic = candidate;
            }
            else if (basic == null && candidate.num > (other?.num ?? -1))
                other = candidate;
        }

        return (basic ?? other)?.composeCell;
    }

    private bool Suits(CellInfo material) => HexCellCommonMethod.TypeOf(this) == LevelUniversal ? material.level == GetCellLevel(0)
        : HexCellCommonMethod.StandsFor(HexCellCommonMethod.TypeOf(this), (MaterialEnum)material.type);
}
