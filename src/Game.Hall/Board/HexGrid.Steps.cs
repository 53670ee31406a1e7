using System.Collections;
using Engine;
using GameScene;

// What follows a move: the board's reactions, new materials, the cats, and whether the level goes on. Then what follows when a material
// was put into the cup, which is no move.
public sealed partial class HexGrid
{
    private const int MostFillings = 60;
    private const float NewMaterialsTime = 0.5f, FillingTime = 1;

    public void OnMoveStep(bool isAddNewCell, int step) => Begin(OnMoveStepAsync(isAddNewCell, step));

    /// <param name="isAddNewCell">Whether the move brings new materials, as it has composed nothing.</param>
    /// <param name="step">How many steps the move costs.</param>
    public IEnumerator OnMoveStepAsync(bool isAddNewCell, int step)
    {
        isNextStepLocked = true;
        isMapLocked = true;
        IsAddMaterial = true;
        if (IsPauseEnding)
            yield return ClearAfterPause();

        if (!IsPaused)
        {
            Level.TakeStep(step);
            yield return UpdateCells4MoveStepBeforAddAsync(isAddNewCell);
            AddEffectIfZodiziNeeded();
            if (isAddNewCell)
                yield return AddSpriteAsyncMethod();

            yield return UpdateCells4MoveStepAfterAddAsync(isAddNewCell);
            yield return ComposeBlastedAsync();
            yield return UpdatePetsSkillAsync(0, isStartSkill: true);
            yield return UpdatePetsTalentAsync(0);
        }

        if (Level.StepsLeft > 0)
            StartHelpTimer();

        yield return SetGameFailedIfNeededAsync(0);
        Level.Save(isMove: true);
        Cats.IsFullPower = false;
        IsAddMaterial = false;
        isMapLocked = false;
        isNextStepLocked = false;
    }

    /// <summary>
    /// While a skill pauses the board, nothing composes. Notes a place whose material may compose when the pause is over.
    /// </summary>
    public static void UpdateCatExternInfoIfPause(HexCell cell)
    {
        var cats = cell.Grid.Cats;
        string known = cats.GetCatExternInfo(PetTypeEnum.Skill, (int)PetSkillEnum.PauseOrgan, needMatchCat: false);
        cats.UpdateCatExternInfo(PetTypeEnum.Skill, (int)PetSkillEnum.PauseOrgan,
            known.Length == 0 ? $"{cell.Index}" : $"{known},{cell.Index}", needMatchCat: false);
    }

    /// <summary>Composes what a skill's pause has held back.</summary>
    private IEnumerator ClearAfterPause()
    {
        string known = Cats.GetCatExternInfo(PetTypeEnum.Skill, (int)PetSkillEnum.PauseOrgan, needMatchCat: false);
        if (known.Length == 0)
            yield break;

        foreach (string index in known.Split(',').Reverse())
            yield return cells[int.Parse(index)].DoClearByKindAsync(0);

        Cats.UpdateCatExternInfo(PetTypeEnum.Skill, (int)PetSkillEnum.PauseOrgan, "", needMatchCat: false);
    }

    /// <summary>Brings the new materials of a step, and composes them. A skill of the cat can keep them off.</summary>
    public IEnumerator AddSpriteAsyncMethod()
    {
        if (!IsPlain && !Guides.IsCanAddNewCells())
            yield break;

        // Asked before the new materials come: their compositions may charge the cat, but that use is for the next step.
        if (Cats.IsCanStartSkill(PetSkillEnum.UnaddMaterial))
        {
            Cats.UpdatePetSkillCountInfo(PetSkillEnum.UnaddMaterial);
            yield break;
        }

        var newCells = AddNewCell();
        yield return Wait.Seconds(NewMaterialsTime);

        foreach (var cell in GetAndUpdateCellEffectCells4Clear(newCells, NegativeEffectEnum.ClearSame))
        {
            cell.RemoveCellEffect();
            yield return cell.DoClearAllSameLevelsAsync(0);
        }

        yield return ClearMatchesAsync(newCells, 0);
    }

    /// <summary>
    /// Lays the materials that the preview shows, and shows the next ones there. Returns the places of the new materials.
    /// </summary>
    public List<HexCell> AddNewCell()
    {
        var changed = GetAndUpdateMapEffectCells4Clear(cells, MapNegativeEffectEnum.RoundFountain, startDoing: true);
        var placed = SetNextStepAddNewCell(nextStepAddMaterials.Count, isReplace: false, isRandom: false);
        if (placed.Count == 0)
            return changed;

        PlaySound(SoundAudioEnum.Material_AddNewSound);

        if (isChallenge)
            AddNewIndex = (AddNewIndex + 1) % Math.Max(nextStepAddMaterialsList.Count, 1);
        else
        {
            UpdateAddNewEffectCell();
            UpdateAddNewCellList(NextStepAddCellCount);
        }

        SyncNextStepAddMaterial(true);
        return [.. changed, .. placed];
    }

    /// <summary>Ends a move that a skill has made free. It is no step, so no materials follow it, but it is saved like one.</summary>
    internal void EndFreeMove()
    {
        Begin(Settle());

        IEnumerator Settle()
        {
            SetMapLock(true);

            // The next move would be too late for what the pause has held back.
            if (IsPauseEnding)
                yield return ClearAfterPause();

            StartHelpTimer(); // before the check, which ends it with a lost level

            // After a leap or an exchange the free places may lie where no material can reach them.
            yield return SetGameFailedIfNeededAsync(0);
            Level.Save(isMove: false);
        }
    }

    /// <summary>Puts a material into the cup. Returns 1 when the cup took it, 2 when that completes the drink.</summary>
    public int PutMaterial2Zodizi(HexCell cell)
    {
        int answer = Level.PutIntoCup(cell);
        if (answer is not (InCup or CupFull))
            return answer;

        SetAllCellsNoHightLight(true);
        SetAllCellsHideHelp(false);
        if (answer == InCup)
            StartHelpTimer();

        return answer;
    }

    /// <summary>Puts all materials of the board that the drink needs into the cup, the lowest levels first.</summary>
    /// <param name="putSum">The number of materials that were put in.</param>
    public int AutoPutMaterial2Zodizi(out int putSum)
    {
        putSum = 0;
        int answer = 0;
        var needed = cells.FindAll(cell => HexCellCommonMethod.IsCanClicked(cell, DoubleTapOperation)
            && Level.IsNeeded(cell.GetCellType(0), cell.GetCellLevel(0)));
        foreach (var cell in HexGridCommonMethod.SortByLevel(needed, sortByMin: true))
        {
            answer = PutMaterial2Zodizi(cell);
            if (answer is InCup or CupFull)
                putSum++;
            if (answer == CupFull)
                break;
        }

        return answer;
    }

    /// <param name="isMaking">Whether the drink is complete. Then the board stays locked.</param>
    public IEnumerator AddCellIfNoMoving4PutCupAsync(bool isMaking)
    {
        yield return AddCellIfAllCellsNoMovingAsync(FillingTime);
        Level.Save(isMove: false);
        SetMapLock(isMaking);
    }

    /// <summary>Adds materials as long as no material can move and the board has room.</summary>
    public IEnumerator AddCellIfAllCellsNoMovingAsync(float time)
    {
        for (int round = 0; round < MostFillings && NeedsMaterials(); round++)
        {
            var newCells = AddNewCell();
            if (newCells.Count == 0)
                yield break;

            yield return ClearMatchesAsync(newCells, time);

            // Composing has unlocked the board, but more materials may have to come.
            SetMapLock(true);
            yield return UpdatePetsSkillAsync(0, isStartSkill: true);
        }
    }

    private bool NeedsMaterials() => HexGridCommonMethod.IsAllCellsNoMoving(cells, isIncludeSkill: true)
        && !HexGridCommonMethod.IsHexGridFull(cells, isIncludeSkill: true);
}
