using System.Collections;
using GameScene;
using static GameScene.MaterialEnum;

// What the talent cat does on the board. The cat waits for a tap on it, except when the board is full.
public sealed partial class HexGrid
{
    private const int NextStep = -1, MostCleared = 5;
    private const float TalentTime = 0.5f;

    private static readonly MaterialEnum[] goodMaterials = [Universal, PauseOrgan, ColorBall];

    /// <summary>Lets the talent cat set aside one of the coming materials, if it holds none yet.</summary>
    public IEnumerator UpdatePetsTalentAsync(float delaytime)
    {
        const PetTalentEnum talent = PetTalentEnum.Add1CurrentAddMaterial;
        Cats.UpdateTalentValue(talent, NextStep);

        if (Cats.IsCanStartTalent(talent) && Cats.GetCatExternInfo(PetTypeEnum.Talent, (int)talent, needMatchCat: true).Length == 0
            && Get1CurrentAddMaterial(false) is { } material)
        {
            Cats.SetTalentCatState(talent, material);
            int type = material.cellInfo.type;
            int level = material.cellInfo.level;
            string info = $"{type}-{level}-{material.effetType}-{material.effetLevel}";
            Cats.UpdateCatExternInfo(PetTypeEnum.Talent, (int)talent, info, needMatchCat: true);
        }

        yield return null;
    }

    /// <param name="includeEffect">Is not used: these materials are never covered.</param>
    public EffectCellInfo? Get1CurrentAddMaterial(bool includeEffect) =>
        TalentMethod.Get1CurrentAddMaterial(nextStepAddMaterials, includeEffect: false);

    /// <summary>Called when the player taps the talent cat. False when the board is busy or there is nothing to do.</summary>
    public bool Clear1BadMaterial()
    {
        if (IsMapLocked())
            return false;

        if (TalentMethod.Get1BadMaterialCell(cells) is not { } cell)
        {
            ShowBubbleTip("棋盘上没有要赶走的东西", TipTime);
            return false;
        }

        Begin(Clear1BadMaterialTalentAsync(cell));
        return true;
    }

    /// <inheritdoc cref="Clear1BadMaterial"/>
    public bool Add1GoodMaterial()
    {
        if (IsMapLocked())
            return false;

        var good = goodMaterials[RandomMethod.getRandomNum(0, goodMaterials.Length)];
        int index = good == Universal ? SkillMethod.GetAddUniversalIndex(cells) : TalentMethod.GetAdd1GoodMaterialIndex(cells);
        if (index < 0)
            return false;

        Begin(Add1GoodMaterialTalentAsync(cells[index], new EffectCellInfo { cellInfo = new CellInfo { type = (int)good } }));
        return true;
    }

    /// <inheritdoc cref="Clear1BadMaterial"/>
    public bool Add1CurrentAddMaterial(EffectCellInfo info)
    {
        if (IsMapLocked() || TalentMethod.Get1CurrentAddMaterialIndex(cells) is not (>= 0 and var index))
            return false;

        Begin(Add1CurrentAddMaterialTalentAsync(cells[index], info));
        return true;
    }

    public IEnumerator Clear1BadMaterialTalentAsync(HexCell cell) =>
        ActOut(PetTalentEnum.ClearBadMaterial, cell, RemoveBad(cell));

    public IEnumerator Add1GoodMaterialTalentAsync(HexCell cell, EffectCellInfo info) =>
        ActOut(PetTalentEnum.AddGoodMaterial, cell,
            LayUnderCover(cell, info, isOrgan: info.cellInfo.type != (int)Universal));

    public IEnumerator Add1CurrentAddMaterialTalentAsync(HexCell cell, EffectCellInfo info)
    {
        Cats.UpdateCatExternInfo(PetTypeEnum.Talent, (int)PetTalentEnum.Add1CurrentAddMaterial, "", needMatchCat: true);
        return ActOut(PetTalentEnum.Add1CurrentAddMaterial, cell, LayUnderCover(cell, info, isOrgan: false));
    }

    /// <summary>Makes room in the middle of a full board.</summary>
    public bool Clear1CellArround()
    {
        var cleared = TalentMethod.GetClear1CellArroundCells(cells, Rounds, MostCleared);
        foreach (var cell in cleared)
            cell.RemoveMaterial();

        return cleared.Count > 0;
    }

    private IEnumerator ActOut(PetTalentEnum talent, HexCell cell, IEnumerator act)
    {
        HoldBoard();
        Cats.DoAnimate4StartTanlent(cell.Place);
        Cats.UpdateTalentValue(talent, 0);
        yield return act;
        Level.Save(isMove: false);

        // An added material may fill the board, and the removed one may have been the last that could move.
        yield return SetGameFailedIfNeededAsync(0);
        SetMapLock(false);
        StartHelpTimer();
    }

    private IEnumerator RemoveBad(HexCell cell)
    {
        Sparkle(cell);
        if (cell.GetCellEffectType() != (int)NegativeEffectEnum.EggSkin && !SkillMethod.IsCovered(cell))
        {
            if (HexCellCommonMethod.TypeOf(cell) == CaramelCookies)
                EatCaramel(cell);

            cell.RemoveMaterial();
            yield return AddCellIfAllCellsNoMovingAsync(FillingTime);
        }
        else if (Uncover(cell))
            yield return ComposeOrRemember(cell, TalentTime);
    }

    /// <summary>Changes the material of a place, but not its cover.</summary>
    private IEnumerator LayUnderCover(HexCell cell, EffectCellInfo info, bool isOrgan)
    {
        cell.InitCell(info.cellInfo.type, info.cellInfo.level, cell.GetCellEffectType(), cell.GetCellEffectfLevel());
        if (!isOrgan || IsPaused)
            yield return ComposeOrRemember(cell, TalentTime);
    }

    /// <summary>Composes the material on a place. While a skill pauses the board, notes the place for later.</summary>
    private IEnumerator ComposeOrRemember(HexCell cell, float time)
    {
        if (IsPaused)
            UpdateCatExternInfoIfPause(cell);
        else
            yield return cell.DoClearByKindAsync(time);
    }
}
