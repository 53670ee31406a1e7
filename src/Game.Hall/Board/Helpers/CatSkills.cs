using System.Collections;
using System.Numerics;
using Engine;

namespace GameScene;

/// <summary>
/// What the skill cat does on the board. Some skills act at once, the others lay an organ, which works when the player taps it.
/// </summary>
internal sealed class CatSkills(HexGrid grid)
{
    private const int OrganLevel = 1, BoxLevel = 3, OnlyShow = -2;
    private const float ComposeRest = 0.5f;

    // If several skills were ready at once, the first of this list would be used.
    private static readonly PetSkillEnum[] skillsInTurn =
    [
        PetSkillEnum.Universal, PetSkillEnum.RemoveNegativeEffect, PetSkillEnum.Leap, PetSkillEnum.Swap, PetSkillEnum.RotatingOrgan,
        PetSkillEnum.SuckOrgan, PetSkillEnum.ColorBall, PetSkillEnum.MaterialFactory, PetSkillEnum.PauseOrgan, PetSkillEnum.SpringBomb,
        PetSkillEnum.StorageBox,
    ];

    private static readonly PetSkillEnum[] waitForMove =
        [PetSkillEnum.Universal, PetSkillEnum.RemoveNegativeEffect, PetSkillEnum.PauseOrgan];

    private ILevelCats Cats => grid.Cats;

    /// <summary>Lets the skill cat use its skill, if it has earned a use. When the board has no room, the cat keeps the use.</summary>
    /// <param name="isStartSkill">False when a level is continued. Skills that act at once then wait for the first move.</param>
    public IEnumerator UpdatePetsSkillAsync(float delaytime, bool isStartSkill)
    {
        yield return Wait.Seconds(delaytime);
        if (!isStartSkill && grid.Pause.Lasts)
            Cats.UpdatePetSkillRoundValue(PetSkillEnum.PauseOrgan, OnlyShow, needMatchCat: false);

        // Nobody loses a level by opening the game again: what would take the last free place waits for the first move too.
        if (!isStartSkill && grid.Free.All.Count < 2)
            yield break;

        var skill = Array.Find(skillsInTurn, Cats.IsCanStartSkill);
        if (!isStartSkill && waitForMove.Contains(skill))
            yield break;

        if (Act(skill, 0) is { } act)
            yield return act;
    }

    /// <summary>Lets a skill act. Null for those that only change the player's next move.</summary>
    /// <param name="time">The seconds to wait before that.</param>
    public IEnumerator? Act(PetSkillEnum skill, float time) => skill switch
    {
        PetSkillEnum.Universal => LayUniversal(time),
        PetSkillEnum.RemoveNegativeEffect => RemoveNuisance(time),
        PetSkillEnum.RotatingOrgan => LayOrgan(time, skill, MaterialEnum.RotatingOrgan, SkillMethod.GetAddRotatingOrganIndex),
        PetSkillEnum.SuckOrgan => LayOrgan(time, skill, MaterialEnum.SuckOrgan, SkillMethod.GetAddSuckOrganIndex),
        PetSkillEnum.ColorBall => LayOrgan(time, skill, MaterialEnum.ColorBall, SkillMethod.GetAddColorBallIndex),
        PetSkillEnum.PauseOrgan => LayOrgan(time, skill, MaterialEnum.PauseOrgan, SkillMethod.GetPauseOrganIndex),
        PetSkillEnum.SpringBomb => LayOrgan(time, skill, MaterialEnum.SpringBomb, SkillMethod.GetSpringBombOrganIndex),
        PetSkillEnum.StorageBox => LayOrgan(time, skill, MaterialEnum.StorageBox, SkillMethod.GetStorageBoxIndex, BoxLevel),
        _ => null,
    };

    private IEnumerator LayOrgan(float time, PetSkillEnum skill, MaterialEnum organ,
        Func<IReadOnlyList<HexCell>, int> choose, int level = OrganLevel)
    {
        yield return Wait.Seconds(time);
        if (choose(grid.cells) is not (>= 0 and var index))
            yield break;

        var cell = grid.cells[index];
        cell.InitCell((int)organ, level, 0, 0);
        Cats.DoAnimate4StartSkill(cell.Place);
        Cats.UpdatePetSkillCountInfo(skill);
    }

    /// <summary>Lays a universal material, which composes at once if it can.</summary>
    private IEnumerator LayUniversal(float time)
    {
        yield return Wait.Seconds(time);
        if (SkillMethod.GetAddUniversalIndex(grid.cells) is not (>= 0 and var index))
            yield break;

        var cell = grid.cells[index];
        Cats.DoAnimate4StartSkill(cell.Place);
        cell.InitCell((int)MaterialEnum.Universal, 0, 0, 0);
        yield return grid.Pause.ComposeOrRemember(cell, ComposeRest);
        Cats.UpdatePetSkillCountInfo(PetSkillEnum.Universal);
    }

    /// <summary>Removes what hinders the player most: a material, a layer of its cover, or the effect of a place.</summary>
    private IEnumerator RemoveNuisance(float time)
    {
        yield return Wait.Seconds(time);
        if (SkillMethod.GetRemoveNegativeEffectIndex(grid.cells, out int kind) is not (>= 0 and var index))
            yield break;

        var cell = grid.cells[index];
        if (kind == SkillMethod.TakesMaterial)
            cell.RemoveMaterial();
        else if (kind == SkillMethod.TakesPlaceEffect)
            cell.RemoveCellMapEffect();
        else if (cell.GetCellEffectfLevel() > 1)
            cell.SetCellEffectLevel(cell.GetCellEffectfLevel() - 1);
        else
            CoverReactions.Remove(cell);

        Cats.UpdatePetSkillCountInfo(PetSkillEnum.RemoveNegativeEffect);
        Cats.DoAnimate4StartSkill(cell.Place);
        Sparkle(cell);
        if (kind == SkillMethod.WeakensCover && cell.GetCellEffectType() == 0)
            yield return grid.Pause.ComposeOrRemember(cell, ComposeRest);
    }

    /// <summary>Shows sparkles where a cat has removed something.</summary>
    public void Sparkle(HexCell cell)
    {
        if (grid.IsPlain)
            return;

        var stars = grid.World.Templates.Make("GameScene/Prefabs/Board/added_p", cell.Object);
        stars.LocalPosition = new Vector3(0, 0, -1);
        GameUtility.SetAllChildLayer(stars, "Layer2");
        stars.Destroy(1);
    }
}
