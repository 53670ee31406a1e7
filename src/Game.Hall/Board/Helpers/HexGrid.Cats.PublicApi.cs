using System.Collections;
using System.Numerics;
using GameScene;

// What the cats do on the board, for others. The game itself asks the parts of the board.
public sealed partial class HexGrid
{
    [PublicAPI]
    public static void UpdateCatExternInfoIfPause(HexCell cell) => cell.Grid.Pause.Remember(cell);

    [PublicAPI]
    public IEnumerator AddUniversalSkill(float time) => Skills.Act(PetSkillEnum.Universal, time)!;

    [PublicAPI]
    public IEnumerator RemoveNegativeEffectSkill(float time) => Skills.Act(PetSkillEnum.RemoveNegativeEffect, time)!;

    [PublicAPI]
    public IEnumerator AddRotatingOrganSkill(float time) => Skills.Act(PetSkillEnum.RotatingOrgan, time)!;

    [PublicAPI]
    public IEnumerator AddSuckOrganSkill(float time) => Skills.Act(PetSkillEnum.SuckOrgan, time)!;

    [PublicAPI]
    public IEnumerator AddColorBallSkill(float time) => Skills.Act(PetSkillEnum.ColorBall, time)!;

    [PublicAPI]
    public IEnumerator AddPauseOrganSkill(float time) => Skills.Act(PetSkillEnum.PauseOrgan, time)!;

    [PublicAPI]
    public IEnumerator AddSpringBombOrganSkill(float time) => Skills.Act(PetSkillEnum.SpringBomb, time)!;

    [PublicAPI]
    public IEnumerator AddStorageBoxSkill(float time) => Skills.Act(PetSkillEnum.StorageBox, time)!;

    [PublicAPI]
    public bool ClickSkillMaterial(HexCell cell) => Organs.Tap(cell);

    [PublicAPI]
    public IEnumerator UpdateCellsIfStartRotatingOrgan(HexCell cell, float time) => Organs.TurnAround(cell, time);

    [PublicAPI]
    public IEnumerator UpdateCellsIfStartSuckOrgan(HexCell cell, float time) => Organs.Suck(cell, time);

    [PublicAPI]
    public IEnumerator UpdateCellsIfStartPauseOrgan(HexCell cell, float time, bool needMatchCat) =>
        Organs.PauseBoard(cell, time, needMatchCat);

    /// <param name="prefCellLevel">Is not used: the box takes every level.</param>
    [PublicAPI]
    public IEnumerator UpdateCellsIfStartStorageBox(HexCell cell, int preCellType, int prefCellLevel, float time) =>
        Organs.FillBox(cell, preCellType, time);

    [PublicAPI]
    public IEnumerator UpdateCellsIfStartStorageBoxFull(HexCell cell, float time) => Organs.OpenBox(cell, time);

    [PublicAPI]
    public List<HexCell> GetUpdateCellsIfStartStorageBoxFull(HexCell cell) => Boxes.Open(cell);

    /// <param name="skill">Is not used.</param>
    [PublicAPI]
    public void UpdateCell4Click(HexCell cell, int skill) => ColourBalls.Turn(cell);

    /// <summary>Lets all colour balls burst that show a colour. Yields the list of places whose material has changed.</summary>
    /// <param name="cell">Is not used: the place of the player's material is checked in any case.</param>
    /// <param name="time">Is not used.</param>
    [PublicAPI]
    public IEnumerator GetNeedClearCells4CatsOrgan(HexCell cell, float time)
    {
        yield return ColourBalls.BurstAll();
    }

    /// <param name="time">Is not used.</param>
    [PublicAPI]
    public List<HexCell> GetAndUpdateCellsIfStartColorBall(HexCell cell, int type, float time) => ColourBalls.ColourAround(cell, type);

    [PublicAPI]
    public void StartProcess(HexCell cell, Vector3 composePostion) => Factory.SendAway(cell, composePostion);

    [PublicAPI]
    public List<HexCell> GetMostSpriteList() => Factory.FindMostCommon();

    [PublicAPI]
    public static List<int> GetProcessedSpriteList(List<int> processSpriteLevelList) => MaterialFactory.Compose(processSpriteLevelList);

    /// <param name="srcSpritLevelList">Materials of one level.</param>
    /// <param name="products">A list for each level from 1 on.</param>
    [PublicAPI]
    public static void DoComposeProcess(List<int> srcSpritLevelList, params List<int>[] products) =>
        MaterialFactory.ComposeAlike(srcSpritLevelList, products);

    [PublicAPI]
    public static void AddSpritList(int spritLevel, int count, List<int> list) => list.AddRange(Enumerable.Repeat(spritLevel, count));

    [PublicAPI]
    public void AddSpriteAfterProcess(int type, List<int> composeList, Vector3 composePostion) =>
        Factory.Return(type, composeList, composePostion);

    /// <param name="type">Is not used: the materials lie on their places already.</param>
    [PublicAPI]
    public IEnumerator DoAddSpriteAfterProcessAnimate(int type, List<HexCell> processCells, Vector3 composePostion) =>
        Factory.ShowReturn(processCells, composePostion);

    [PublicAPI]
    public IEnumerator UpdatePetsTalentAsync(float delaytime) => Talents.SetMaterialAside();

    /// <param name="includeEffect">Is not used: these materials are never covered.</param>
    [PublicAPI]
    public EffectCellInfo? Get1CurrentAddMaterial(bool includeEffect) =>
        TalentMethod.Get1CurrentAddMaterial(nextStepAddMaterials, includeEffect: false);

    [PublicAPI]
    public IEnumerator Clear1BadMaterialTalentAsync(HexCell cell) => Talents.RemoveBad(cell);

    [PublicAPI]
    public IEnumerator Add1GoodMaterialTalentAsync(HexCell cell, EffectCellInfo info) => Talents.LayGood(cell, info);

    [PublicAPI]
    public IEnumerator Add1CurrentAddMaterialTalentAsync(HexCell cell, EffectCellInfo info) => Talents.LaySetAside(cell, info);

    [PublicAPI]
    public bool Clear1CellArround() => Talents.ClearMiddle();
}
