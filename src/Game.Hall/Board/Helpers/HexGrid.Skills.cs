using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using GameScene;
using static GameScene.MaterialEnum;

// What the skill cat lays on the board, and what taps on these things do. A routine first waits for the seconds that it is given as time.
public sealed partial class HexGrid
{
    private const int OrganLevel = 1, BoxLevel = 3, WhileItLasts = 1, InItsLastRound = 2, OnlyShow = -2;
    private const float UniversalTime = 0.5f;

    // If several skills were ready at once, the first of this list would be used.
    private static readonly PetSkillEnum[] skillsInTurn =
    [
        PetSkillEnum.Universal, PetSkillEnum.RemoveNegativeEffect, PetSkillEnum.Leap, PetSkillEnum.Swap, PetSkillEnum.RotatingOrgan,
        PetSkillEnum.SuckOrgan, PetSkillEnum.ColorBall, PetSkillEnum.MaterialFactory, PetSkillEnum.PauseOrgan, PetSkillEnum.SpringBomb,
        PetSkillEnum.StorageBox,
    ];

    /// <summary>Whether a skill has paused the board: nothing composes, and no new materials come.</summary>
    internal bool IsPaused => Cats.IsCanStartSkillByRound(PetSkillEnum.PauseOrgan, needMatchCat: false) == WhileItLasts;

    private bool IsPauseEnding => Cats.IsCanStartSkillByRound(PetSkillEnum.PauseOrgan, needMatchCat: false) == InItsLastRound;

    /// <summary>Lets the skill cat use its skill, if it has earned a use. When the board has no room, the cat keeps the use.</summary>
    /// <param name="isStartSkill">False when a level is continued. Skills that act at once then wait for the first move.</param>
    public IEnumerator UpdatePetsSkillAsync(float delaytime, bool isStartSkill)
    {
        yield return Wait.Seconds(delaytime);
        if (!isStartSkill && IsPaused)
            Cats.UpdatePetSkillRoundValue(PetSkillEnum.PauseOrgan, OnlyShow, needMatchCat: false);

        // Nobody loses a level by opening the game again: what would take the last free place waits for the first move too.
        if (!isStartSkill && FreePlaces().Count < 2)
            yield break;

        var skill = Array.Find(skillsInTurn, Cats.IsCanStartSkill);
        var acts = skill switch
        {
            PetSkillEnum.Universal when isStartSkill => AddUniversalSkill(0),
            PetSkillEnum.RemoveNegativeEffect when isStartSkill => RemoveNegativeEffectSkill(0),
            PetSkillEnum.RotatingOrgan => AddRotatingOrganSkill(0),
            PetSkillEnum.SuckOrgan => AddSuckOrganSkill(0),
            PetSkillEnum.ColorBall => AddColorBallSkill(0),
            PetSkillEnum.PauseOrgan when isStartSkill => AddPauseOrganSkill(0),
            PetSkillEnum.SpringBomb => AddSpringBombOrganSkill(0),
            PetSkillEnum.StorageBox => AddStorageBoxSkill(0),
            _ => null,
        };
        if (acts != null)
            yield return acts;
    }

    public IEnumerator AddUniversalSkill(float time)
    {
        yield return Wait.Seconds(time);
        if (SkillMethod.GetAddUniversalIndex(cells) is not (>= 0 and var index))
            yield break;

        var cell = cells[index];
        Cats.DoAnimate4StartSkill(cell.Place);
        cell.InitCell((int)Universal, 0, 0, 0);

        if (IsPaused)
            UpdateCatExternInfoIfPause(cell);
        else
            yield return cell.DoClearWithUniversalAsync(UniversalTime);

        Cats.UpdatePetSkillCountInfo(PetSkillEnum.Universal);
    }

    public IEnumerator RemoveNegativeEffectSkill(float time)
    {
        yield return Wait.Seconds(time);
        if (SkillMethod.GetRemoveNegativeEffectIndex(cells, out int kind) is not (>= 0 and var index))
            yield break;

        var cell = cells[index];
        if (kind == SkillMethod.TakesMaterial)
            cell.RemoveMaterial();
        else if (kind == SkillMethod.TakesPlaceEffect)
            cell.RemoveCellMapEffect();
        else if (cell.GetCellEffectfLevel() > 1)
            cell.SetCellEffectLevel(cell.GetCellEffectfLevel() - 1);
        else
            RemoveCover(cell);

        Cats.UpdatePetSkillCountInfo(PetSkillEnum.RemoveNegativeEffect);
        Cats.DoAnimate4StartSkill(cell.Place);
        Sparkle(cell);
        if (kind == SkillMethod.WeakensCover && cell.GetCellEffectType() == 0)
            yield return ComposeOrRemember(cell, TalentTime);
    }

    /// <summary>Shows sparkles where a cat has removed something.</summary>
    private void Sparkle(HexCell cell)
    {
        if (IsPlain)
            return;

        var stars = World.Templates.Make("GameScene/Prefabs/Board/added_p", cell.Object);
        stars.LocalPosition = new Vector3(0, 0, -1);
        GameUtility.SetAllChildLayer(stars, "Layer2");
        stars.Destroy(1);
    }

    public IEnumerator AddRotatingOrganSkill(float time) =>
        AddOrgan(time, PetSkillEnum.RotatingOrgan, RotatingOrgan, SkillMethod.GetAddRotatingOrganIndex);

    private IEnumerator AddOrgan(float time, PetSkillEnum skill, MaterialEnum organ,
        Func<IReadOnlyList<HexCell>, int> choose, int level = OrganLevel)
    {
        yield return Wait.Seconds(time);
        if (choose(cells) is not (>= 0 and var index))
            yield break;

        cells[index].InitCell((int)organ, level, 0, 0);
        Cats.DoAnimate4StartSkill(cells[index].Place);
        Cats.UpdatePetSkillCountInfo(skill);
    }

    public IEnumerator AddSuckOrganSkill(float time) => AddOrgan(time, PetSkillEnum.SuckOrgan, SuckOrgan, SkillMethod.GetAddSuckOrganIndex);

    public IEnumerator AddColorBallSkill(float time) => AddOrgan(time, PetSkillEnum.ColorBall, ColorBall, SkillMethod.GetAddColorBallIndex);

    public IEnumerator AddPauseOrganSkill(float time) =>
        AddOrgan(time, PetSkillEnum.PauseOrgan, PauseOrgan, SkillMethod.GetPauseOrganIndex);

    public IEnumerator AddSpringBombOrganSkill(float time) =>
        AddOrgan(time, PetSkillEnum.SpringBomb, SpringBomb, SkillMethod.GetSpringBombOrganIndex);

    public IEnumerator AddStorageBoxSkill(float time) =>
        AddOrgan(time, PetSkillEnum.StorageBox, MaterialEnum.StorageBox, SkillMethod.GetStorageBoxIndex, BoxLevel);

    private HexCell? DrawAnyFree(bool isCovered) =>
        SkillMethod.Draw(FreePlaces(isCovered)) is >= 0 and var index ? cells[index] : null;

    /// <param name="list">The places beside the bomb.</param>
    public IEnumerator StartBombByPetSkillAsync(List<HexCell> list, HexCell cell, float time)
    {
        yield return Wait.Seconds(time);
        StartBombByPetSkill(list, cell);
    }

    /// <summary>Explodes a bomb, which helps the player: materials beside it rise by a level, and lose their covers.</summary>
    /// <inheritdoc cref="StartBombByPetSkillAsync"/>
    public void StartBombByPetSkill(List<HexCell> list, HexCell cell)
    {
        PlaySound(SoundAudioEnum.Material_BombSound);
        cell.RemoveMaterial();
        foreach (var near in list)
            near.InitCell(near.GetCellType(0), Math.Min(near.GetCellLevel(0) + 1, CellContent.HighestLevel), 0, 0);
    }

    /// <summary>
    /// Handles a tap on something that a cat has laid. False when the place holds no such thing, or the lesson forbids the tap.
    /// </summary>
    public bool ClickSkillMaterial(HexCell cell)
    {
        switch (HexCellCommonMethod.TypeOf(cell))
        {
            case RotatingOrgan:
                Work(UpdateCellsIfStartRotatingOrgan(cell, 0));
                return true;
            case SuckOrgan:
                Work(UpdateCellsIfStartSuckOrgan(cell, 0));
                return true;
            case StorageBoxFull:
                Work(UpdateCellsIfStartStorageBoxFull(cell, 0));
                return true;
            case MaterialEnum.StorageBox:
                if (HexCell.previousSelected is { } chosen && SkillMethod.IsCanStorageBox(chosen))
                    Work(UpdateCellsIfStartStorageBox(cell, chosen.GetCellType(0), chosen.GetCellLevel(0), 0));

                return true;

            // A tap only ends the selection. The push itself is UpdateCellsIfStartSpringBomb, which nothing in a level starts.
            case SpringBomb:
                SetAllCellsNoHightLight(true);
                return true;
            case PauseOrgan when IsAllowedByLesson(cell):
                EndLessonStep(cell);
                PlaySound(SoundAudioEnum.Material_PauseOrganTapSound);
                SetMapLock(true);
                SetAllCellsNoHightLight(true);
                Begin(UpdateCellsIfStartPauseOrgan(cell, cell.ClickPauseOrgan(), needMatchCat: false));
                CountForTasks(AchievementType.Count_Game_Skill_3);
                return true;
            case ColorBall or ColorBallZodizi or ColorBallWater or ColorBallMilk when IsAllowedByLesson(cell):
                EndLessonStep(cell);
                SetAllCellsNoHightLight(true);
                UpdateCell4Click(cell, (int)PetSkillEnum.ColorBall);
                Level.Save(isMove: false);
                return true;
            default:
                return false;
        }
    }

    /// <summary>Starts the work of an organ. The board is locked until it is done.</summary>
    private void Work(IEnumerator organ)
    {
        HoldBoard();
        Begin(organ);
    }

    private void HoldBoard()
    {
        SetMapLock(true);
        SetAllCellsHideHelp(false);
        SetAllCellsNoHightLight(true);
    }

    /// <summary>Accepts taps again and saves the level.</summary>
    private void ReleaseBoard()
    {
        Level.Save(isMove: false);
        SetMapLock(false);
        StartHelpTimer();
    }

    private bool IsAllowedByLesson(HexCell cell) => !IsTaught || IsCanClick4GameGuide(cell.Index, TapOperation);

    /// <summary>Moves the lesson on, if this tap is the one that it asked for.</summary>
    private void EndLessonStep(HexCell cell)
    {
        if (IsTaught && Guides.IsCanOperate4Game(cell.Index, TapOperation))
            Begin(UpdateGuide(false));
    }
}
