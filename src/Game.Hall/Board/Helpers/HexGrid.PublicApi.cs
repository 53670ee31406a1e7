/*
 * Carries out cat skills and lays their materials or spells on places drawn from Free. The
 * routines first wait for the seconds given as time; the void methods act at once. Cats plays the
 * animations and keeps the skill counts.
 */
using System.Collections;
using Engine;
using GameScene;
using static GameScene.MaterialEnum;

public sealed partial class HexGrid
{
    [PublicAPI]
    public IEnumerator UpdateCellsIfStartLeap(HexCell cell, float time)
    {
        yield return Wait.Seconds(time);
        cell.RemoveMaterial();
        Organs.Prolong(PetSkillEnum.Leap, 1, needMatchCat: true);
        // Begun on its own, not yielded, so this routine ends without waiting for the check.
        Begin(SetGameFailedIfNeededAsync(0));
    }

    [PublicAPI]
    public IEnumerator UpdateCellsIfStartSwapball(HexCell cell, HexCell preCell, float time)
    {
        yield return Wait.Seconds(time);
        // The call itself shows the exchange; the yielded routine then swaps the materials and
        // composes both places.
        yield return Tools.Exchange(cell, preCell);
        ReleaseBoard();
    }

    [PublicAPI]
    public void ClearCatsOrgan(HexCell cell, PetSkillEnum skill)
    {
        // Type 0 is an empty place, so a skill that maps to 0 must not match one.
        if (SkillMethod.CatsSkill2CellMaterial(skill) is not 0 and var organ && cell.GetCellType(0) == organ)
            cell.RemoveMaterial();
    }

    [PublicAPI]
    public IEnumerator AddLeapSkill(float time)
    {
        yield return Wait.Seconds(time);
        // Without a place the skill's count stays unchanged.
        if (Free.DrawOne(isCovered: true) is not { } cell)
            yield break;

        Cats.DoAnimate4StartSkill(cell.Place);
        cell.InitCell((int)Leap, 0, 0, 0);
        Cats.UpdatePetSkillCountInfo(PetSkillEnum.Leap);
    }

    /// <summary>Only waits: the skill acts when the player moves a material.</summary>
    [PublicAPI]
    public IEnumerator AddSwapSkill(float time)
    {
        yield return Wait.Seconds(time);
    }

    /// <summary>Puts a spell on an empty place. The material that moves there is composed with all like it.</summary>
    [PublicAPI]
    public void AddClearSameSkill()
    {
        // The place keeps its type and level; only its effect changes.
        var cell = Free.DrawOne(isCovered: false);
        cell?.InitCell(cell.GetCellType(0), cell.GetCellLevel(0), (int)NegativeEffectEnum.ClearSame, 0);
        Cats.DoAnimate4StartSkill(null);
        Cats.UpdatePetSkillCountInfo(PetSkillEnum.ClearSameLevel);
    }

    /// <param name="step">The moves until the bomb explodes.</param>
    [PublicAPI]
    public void AddBombByPetSkill(int step)
    {
        // The moves are stored as the level: step 3 lays a bomb of level 3.
        Free.DrawOne(isCovered: true)?.InitCell((int)Bomb, step, 0, 0);
        Cats.DoAnimate4StartSkill(null);
    }
}
