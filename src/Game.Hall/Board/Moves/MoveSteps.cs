using System.Collections;
using Engine;
using static GameScene.MapNegativeEffectEnum;
using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>
/// What the board does between the player's moves, in its order. First it is made ready for a visitor. After each move materials and places
/// act, new materials come, the cats help, and it is checked whether the level goes on.
/// </summary>
internal sealed class MoveSteps(HexGrid grid)
{
    private const float TimeToSee = 0.8f;

    private static readonly MaterialEnum[] actingMaterials = [Bomb, BombA, IceCube, Tea, StorageBoxFull];

    // Places that only change themselves, and places that move materials, which may then compose.
    private static readonly MapNegativeEffectEnum[] turningPlaces = [Steaming, BridgeShow, BridgeHide];
    private static readonly MapNegativeEffectEnum[] sendingPlaces =
        [UpgrateFountain, MapNegativeEffectEnum.StorageBox, StorageBoxB, SplitMaterial, RoundSplitMaterial];

    private IBoardLevel Level => grid.Level;

    private ILevelCats Cats => grid.Cats;

    private BellPause Pause => grid.Pause;

    /// <summary>
    /// Prepares the board for a new visitor: lays what the drink needs, composes the groups that lie ready, and then accepts taps.
    /// </summary>
    public IEnumerator Prepare(float time)
    {
        yield return Wait.Seconds(time);
        if (Cats.IsCanStartTalent(PetTalentEnum.CreateGridAdd1Power)
            && TalentMethod.GetGridIndex4Add1Power4Clear(grid.cells) is >= 0 and var place)
        {
            grid.cells[place].InitCellMapEffect((int)AddPower, 0);
            Cats.UpdateTalentValue(PetTalentEnum.CreateGridAdd1Power, -1);
        }

        grid.Needed.LayMissing();
        if (!Pause.Lasts)
            yield return ClearMatchesAsync([.. grid.cells], 0);

        yield return grid.SetGameFailedIfNeededAsync(0);
        grid.SetMapLock(false);
        grid.StartHelpTimer();
    }

    /// <param name="isAddNewCell">Whether the move brings new materials, as it has composed nothing.</param>
    /// <param name="step">How many steps the move costs.</param>
    public IEnumerator OnMoveStepAsync(bool isAddNewCell, int step)
    {
        grid.isNextStepLocked = true;
        grid.isMapLocked = true;
        HexGrid.IsAddMaterial = true;
        if (Pause.IsEnding)
            yield return Pause.ComposeRemembered();

        if (!Pause.Lasts)
        {
            Level.TakeStep(step);
            yield return LetBoardAct(isAddNewCell);
            grid.Needed.LayMissing();
            if (isAddNewCell)
                yield return grid.Refill.BringStep();

            // No material acts after the new ones have come. This only ends the lock that they have set.
            yield return ClearMatchesAsync([], 0);
            yield return Wait.Until(() => grid.Bombs.AreQuiet);
            yield return grid.UpdatePetsSkillAsync(0, isStartSkill: true);
            yield return grid.Talents.SetMaterialAside();
        }

        if (Level.StepsLeft > 0)
            grid.StartHelpTimer();

        yield return grid.SetGameFailedIfNeededAsync(0);
        Level.Save(isMove: true);
        Cats.IsFullPower = false;
        HexGrid.IsAddMaterial = false;
        grid.isMapLocked = false;
        grid.isNextStepLocked = false;
        Level.EndMove(isComposition: !isAddNewCell);
    }

    /// <summary>Lets materials and places act in a step, before the new materials come.</summary>
    /// <param name="isAddNewCell">Whether new materials will come, as the move has composed nothing.</param>
    public IEnumerator LetBoardAct(bool isAddNewCell)
    {
        var changed = new List<HexCell>();
        foreach (var material in actingMaterials)
        {
            var found = grid.Materials.Act(grid.cells, material, isStep: true);
            NoteAsChanged(found);
            if (material == StorageBoxFull && found.Count > 0)
                yield return Wait.Seconds(TimeToSee);
        }

        if (isAddNewCell)
            grid.Materials.Act(grid.cells, CaramelCookies, isStep: true);

        foreach (var effect in turningPlaces)
            grid.Places.Act(grid.cells, effect, isStep: true);

        foreach (var effect in sendingPlaces)
        {
            var found = grid.Places.Act(grid.cells, effect, isStep: true);
            NoteAsChanged(found);
            if (found.Count > 0)
                yield return Wait.Seconds(TimeToSee);
        }

        var blown = grid.Wind.Blow(grid.cells, out float flight);
        NoteAsChanged(blown);
        if (blown.Count > 0)
            yield return Wait.Seconds(flight);

        yield return ClearMatchesAsync(changed, 0);

        void NoteAsChanged(List<HexCell> found) => changed.AddRange(HexGridCommonMethod.AddCellsNoRepeat(found, changed, null));
    }

    /// <summary>Ends a move that a skill has made free. It is no step, so no materials follow it, but it is saved like one.</summary>
    public IEnumerator EndFreeMove()
    {
        grid.SetMapLock(true);

        // The next move would be too late for what the pause has held back.
        if (Pause.IsEnding)
            yield return Pause.ComposeRemembered();

        grid.StartHelpTimer(); // before the check, which ends it with a lost level

        // After a leap or an exchange the free places may lie where no material can reach them.
        yield return grid.SetGameFailedIfNeededAsync(0);
        Level.Save(isMove: false);
    }

    /// <summary>Carries out the compositions that begin at some places, those of the universal materials first.</summary>
    public IEnumerator ClearMatchesAsync(List<HexCell> clearCells, float time)
    {
        grid.SetMapLock(true);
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

        grid.SetMapLock(false);
    }
}
