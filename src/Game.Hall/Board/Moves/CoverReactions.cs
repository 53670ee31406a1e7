namespace GameScene;

/// <summary>
/// The covers of materials, such as ice or an egg's skin. A covered material neither moves nor composes. Each composition beside it takes a
/// layer off.
/// </summary>
internal sealed class CoverReactions(HexGrid grid)
{
    /// <summary>An ice cube covers the materials beside it.</summary>
    public void SpreadIce(HexCell iceCube)
    {
        foreach (var near in grid.Beside(iceCube))
            if (near.GetCellEffectType() == 0)
                near.SetCellEffectType((int)NegativeEffectEnum.IceCubeAround);
    }

    /// <summary>
    /// Lets the covers of one kind react to a composition beside them, which takes a layer off. Returns the places that may compose now.
    /// </summary>
    /// <remarks>
    /// <see cref="NegativeEffectEnum.ClearSame"/> is a spell and stays. Of the materials under it, one of each type and level is returned.
    /// </remarks>
    public List<HexCell> React(List<HexCell> cells, NegativeEffectEnum cover)
    {
        var covered = cells.FindAll(cell => cell.GetCellEffectType() == (int)cover);
        if (cover == NegativeEffectEnum.ClearSame)
            return [.. covered.DistinctBy(cell => (cell.GetCellType(0), cell.GetCellLevel(0)))];
        if (cover is not (NegativeEffectEnum.IceCubeAround or NegativeEffectEnum.TeaAround or NegativeEffectEnum.EggSkin))
            return [];

        var freed = new List<HexCell>();
        foreach (var cell in covered)
        {
            bool isFree = TakeLayerOff(cell);
            if (isFree)
                freed.Add(cell);
        }

        if (covered.Count > 0)
            grid.PlaySound(SoundAudioEnum.MaterialDebuff_EggSkinReduceSound, isAlone: true);

        return freed;
    }

    /// <summary>Takes one layer off the cover of a material. Returns whether it was the last.</summary>
    public static bool TakeLayerOff(HexCell cell)
    {
        int layersBelow = cell.GetCellEffectfLevel();
        if (layersBelow >= 1)
        {
            cell.BreakCover();
            cell.SetCellEffectLevel(layersBelow - 1);
            return false;
        }

        Remove(cell);
        return true;
    }

    public static void Remove(HexCell cell)
    {
        cell.BreakCover();
        cell.RemoveCellEffectLevel();
        cell.RemoveCellEffect();
    }
}
