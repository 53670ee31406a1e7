using System.Collections;
using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>What the talent cat does on the board. The cat waits for a tap on it, except when the board is full.</summary>
internal sealed class CatTalents(HexGrid grid)
{
    private const int NextStep = -1, MostCleared = 5;
    private const float TipTime = 2, ComposeRest = 0.5f, FillingTime = 1;

    private static readonly MaterialEnum[] goodMaterials = [Universal, PauseOrgan, ColorBall];

    private ILevelCats Cats => grid.Cats;

    /// <summary>Lets the talent cat set aside one of the coming materials, if it holds none yet. A tap on the cat will lay it.</summary>
    public IEnumerator SetMaterialAside()
    {
        const PetTalentEnum talent = PetTalentEnum.Add1CurrentAddMaterial;
        Cats.UpdateTalentValue(talent, NextStep);

        if (Cats.IsCanStartTalent(talent) && Cats.GetCatExternInfo(PetTypeEnum.Talent, (int)talent, needMatchCat: true).Length == 0
            && TalentMethod.Get1CurrentAddMaterial(grid.Coming.Next, includeEffect: false) is { } material)
        {
            Cats.SetTalentCatState(talent, material);
            int type = material.cellInfo.type;
            int level = material.cellInfo.level;
            string info = $"{type}-{level}-{material.effetType}-{material.effetLevel}";
            Cats.UpdateCatExternInfo(PetTypeEnum.Talent, (int)talent, info, needMatchCat: true);
        }

        yield return null;
    }

    /// <summary>Called when the player taps the talent cat. False when the board is busy or there is nothing to do.</summary>
    public bool Clear1BadMaterial()
    {
        if (grid.IsMapLocked())
            return false;

        if (TalentMethod.Get1BadMaterialCell(grid.cells) is not { } cell)
        {
            grid.ShowBubbleTip("棋盘上没有要赶走的东西", TipTime);
            return false;
        }

        grid.Begin(RemoveBad(cell));
        return true;
    }

    public IEnumerator RemoveBad(HexCell cell)
    {
        return ActOut(PetTalentEnum.ClearBadMaterial, cell, Remove());

        IEnumerator Remove()
        {
            grid.Skills.Sparkle(cell);
            if (cell.GetCellEffectType() != (int)NegativeEffectEnum.EggSkin && !SkillMethod.IsCovered(cell))
            {
                if (HexCellCommonMethod.TypeOf(cell) == CaramelCookies)
                    grid.Materials.EatCaramel(cell);

                cell.RemoveMaterial();
                yield return grid.Refill.FillWhileStuck(FillingTime);
                yield break;
            }

            bool isFree = CoverReactions.TakeLayerOff(cell);
            if (isFree)
                yield return grid.Pause.ComposeOrRemember(cell, ComposeRest);
        }
    }

    /// <inheritdoc cref="Clear1BadMaterial"/>
    public bool Add1GoodMaterial()
    {
        if (grid.IsMapLocked())
            return false;

        var good = goodMaterials[RandomMethod.getRandomNum(0, goodMaterials.Length)];
        int index = good == Universal ? SkillMethod.GetAddUniversalIndex(grid.cells) : TalentMethod.GetAdd1GoodMaterialIndex(grid.cells);
        if (index < 0)
            return false;

        grid.Begin(LayGood(grid.cells[index], new EffectCellInfo { cellInfo = new CellInfo { type = (int)good } }));
        return true;
    }

    public IEnumerator LayGood(HexCell cell, EffectCellInfo good) =>
        ActOut(PetTalentEnum.AddGoodMaterial, cell, LayUnderCover(cell, good, isOrgan: good.cellInfo.type != (int)Universal));

    /// <inheritdoc cref="Clear1BadMaterial"/>
    public bool Add1CurrentAddMaterial(EffectCellInfo setAside)
    {
        if (grid.IsMapLocked() || TalentMethod.Get1CurrentAddMaterialIndex(grid.cells) is not (>= 0 and var index))
            return false;

        grid.Begin(LaySetAside(grid.cells[index], setAside));
        return true;
    }

    public IEnumerator LaySetAside(HexCell cell, EffectCellInfo setAside)
    {
        Cats.UpdateCatExternInfo(PetTypeEnum.Talent, (int)PetTalentEnum.Add1CurrentAddMaterial, "", needMatchCat: true);
        return ActOut(PetTalentEnum.Add1CurrentAddMaterial, cell, LayUnderCover(cell, setAside, isOrgan: false));
    }

    /// <summary>Changes the material of a place, but not its cover.</summary>
    private IEnumerator LayUnderCover(HexCell cell, EffectCellInfo info, bool isOrgan)
    {
        cell.InitCell(info.cellInfo.type, info.cellInfo.level, cell.GetCellEffectType(), cell.GetCellEffectfLevel());
        if (!isOrgan || grid.Pause.Lasts)
            yield return grid.Pause.ComposeOrRemember(cell, ComposeRest);
    }

    /// <summary>Keeps the board locked while a talent acts.</summary>
    private IEnumerator ActOut(PetTalentEnum talent, HexCell cell, IEnumerator act)
    {
        grid.HoldBoard();
        Cats.DoAnimate4StartTanlent(cell.Place);
        Cats.UpdateTalentValue(talent, 0);
        yield return act;
        grid.Level.Save(isMove: false);

        // An added material may fill the board, and the removed one may have been the last that could move.
        yield return grid.SetGameFailedIfNeededAsync(0);
        grid.SetMapLock(false);
        grid.StartHelpTimer();
    }

    /// <summary>Makes room in the middle of a full board. False when there was nothing to clear.</summary>
    public bool ClearMiddle()
    {
        var cleared = TalentMethod.GetClear1CellArroundCells(grid.cells, HexGrid.Rounds, MostCleared);
        foreach (var cell in cleared)
            cell.RemoveMaterial();

        return cleared.Count > 0;
    }
}
