using System.Collections;
using Engine;
using GameScene;

// Saves the board of a level that is left, and checks the board at the start of each visitor's turn.
public sealed partial class HexGrid
{
    /// <summary>A copy of the board for the archive. As it is a copy, it can be written while the game goes on.</summary>
    public Map GetMapArchiving() => new()
    {
        gridMaps = [.. cells.Select(Describe)],
        mapAddCellInfos = mapAddCellInfos.ConvertAll(Copy),
        mapAddCellAdditionalInfos = mapAddCellAdditionalInfos.ConvertAll(Copy),
        addIndex = AddNewIndex,
        tilesWeight = OriginalAddNewCellTypes,
        levelsWeight = OriginalAddNewCellLevels,
        nextStepAddCellCount = NextStepAddCellCount,
    };

    /// <summary>Called when a visitor has come to the board.</summary>
    public void CheckHexGridStateAsync(float time) => Begin(InitHexGridCurrentStateAsync(time));

    /// <summary>
    /// Prepares the board for a new visitor: lays what the drink needs, composes the groups that lie ready, and then accepts taps.
    /// </summary>
    public IEnumerator InitHexGridCurrentStateAsync(float time)
    {
        yield return Wait.Seconds(time);
        if (Cats.IsCanStartTalent(PetTalentEnum.CreateGridAdd1Power)
            && TalentMethod.GetGridIndex4Add1Power4Clear(cells) is >= 0 and var place)
        {
            cells[place].InitCellMapEffect((int)MapNegativeEffectEnum.AddPower, 0);
            Cats.UpdateTalentValue(PetTalentEnum.CreateGridAdd1Power, -1);
        }

        AddEffectIfZodiziNeeded();
        if (!IsPaused)
            yield return ClearMatchesAsync([.. cells], 0);

        yield return SetGameFailedIfNeededAsync(0);
        SetMapLock(false);
        StartHelpTimer();
    }

    private static MapAddCellInfo Copy(MapAddCellInfo rate) => new()
    {
        material = rate.material, count = rate.count, occurValue = rate.occurValue, currentValue = rate.currentValue,
    };

    private static MapAddCellAdditionalInfo Copy(MapAddCellAdditionalInfo rate) => new()
    {
        addCellEffect = rate.addCellEffect, addCellEffectLevel = rate.addCellEffectLevel, count = rate.count,
        occurValue = rate.occurValue, currentValue = rate.currentValue,
    };

    private static MapInfo Describe(HexCell cell) => new()
    {
        map = cell.IsOnMap ? 1 : 0,
        mapEffect = cell.GetCellMapEffect(),
        mapEffectLevel = cell.GetCellMapEffectLevel(),
        tile = cell.GetCellType(0),
        tileLevel = cell.GetCellLevel(0),
        effect = cell.GetCellEffectType(),
        effectLevel = cell.GetCellEffectfLevel(),
        mapEffectTile = cell.GetCellMapEffectCell(),
        mapEffectTileLevel = cell.GetCellMapEffectCellLevel(),
        mapEffectTileEffect = cell.GetCellMapEffectCellEffect(),
        mapEffectTileEffectLevel = cell.GetCellMapEffectCellEffectLevel(),
        mapEffectExtraInfo = cell.GetCellMapExtraInfo(),
        extraInfo = cell.GetCellExtraInfo(),
    };
}
