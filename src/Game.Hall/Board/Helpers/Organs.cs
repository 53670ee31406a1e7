using System.Collections;
using ClientDefine;
using Engine;
using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>
/// The organs: devices that the skill cat lays on the board, and that work when they are tapped. Most keep the board locked until they have
/// done their work. A routine first waits for the seconds that it is given as time.
/// </summary>
internal sealed class Organs(HexGrid grid)
{
    private const float SuckTime = 1, BoxTime = 0.8f;
    private const int MovesOfPause = 2;

    private ILevelCats Cats => grid.Cats;

    /// <summary>
    /// Handles a tap on something that a cat has laid. False when the place holds no such thing, or the lesson forbids the tap.
    /// </summary>
    public bool Tap(HexCell cell)
    {
        switch (HexCellCommonMethod.TypeOf(cell))
        {
            case RotatingOrgan:
                Work(TurnAround(cell, 0));
                return true;
            case SuckOrgan:
                Work(Suck(cell, 0));
                return true;
            case MaterialEnum.StorageBox:
                if (HexCell.previousSelected is { } chosen && SkillMethod.IsCanStorageBox(chosen))
                    Work(FillBox(cell, chosen.GetCellType(0), 0));

                return true;
            case StorageBoxFull:
                Work(OpenBox(cell, 0));
                return true;

            // A tap only ends the selection. The push itself is PushApart, which nothing in a level starts.
            case SpringBomb:
                grid.SetAllCellsNoHightLight(true);
                return true;
            case PauseOrgan when grid.Lesson.AllowsTap(cell):
                grid.Lesson.EndStepOf(cell);
                grid.PlaySound(SoundAudioEnum.Material_PauseOrganTapSound);
                grid.SetMapLock(true);
                grid.SetAllCellsNoHightLight(true);
                grid.Begin(PauseBoard(cell, cell.ClickPauseOrgan(), needMatchCat: false));
                grid.CountForTasks(AchievementType.Count_Game_Skill_3);
                return true;
            case var _ when ColourBalls.IsBall(cell) && grid.Lesson.AllowsTap(cell):
                grid.Lesson.EndStepOf(cell);
                grid.SetAllCellsNoHightLight(true);
                grid.ColourBalls.Turn(cell);
                grid.Level.Save(isMove: false);
                return true;
            default:
                return false;
        }
    }

    private void Work(IEnumerator organ)
    {
        grid.HoldBoard();
        grid.Begin(organ);
    }

    /// <summary>Turns the materials around the organ by one place. The organ stays.</summary>
    public IEnumerator TurnAround(HexCell organ, float time)
    {
        yield return Wait.Seconds(time);
        var ring = grid.Around(organ);
        if (ring.Count > 0)
        {
            var moves = ring.Select((near, at) => new UpdateCellInfo
            {
                cell = near, kuaiChild = near.GetCellChild(), newCellIndex = ring[(at + 1) % ring.Count].Index,
            }).ToList();
            grid.PlaySound(SoundAudioEnum.Material_MoveSound);
            ring.ForEach(grid.Wind.TakeOff);
            yield return Wait.Seconds(grid.Wind.Carry(moves));
            yield return grid.ClearMatchesAsync(ring, 0);
        }

        grid.ReleaseBoard();
    }

    /// <summary>The organ turns into the most common material of the lowest level, and takes in all others of that kind.</summary>
    public IEnumerator Suck(HexCell organ, float time)
    {
        yield return Wait.Seconds(time);
        if (SkillMethod.GetLowestLevelMostCells4StartSuckOrgan(grid.cells) is [var first, _, ..])
        {
            organ.SetCellType(first.GetCellType(0));
            organ.SetCellLevel(first.GetCellLevel(0));
            yield return organ.DoClearAllSameLevelsAsync(SuckTime);
            yield return grid.SetGameFailedIfNeededAsync(0);
        }

        grid.ReleaseBoard();
    }

    /// <summary>Moves all materials of one type into a box.</summary>
    public IEnumerator FillBox(HexCell box, int type, float time)
    {
        yield return Wait.Seconds(time);
        grid.Boxes.Fill(box, type);
        yield return grid.SetGameFailedIfNeededAsync(0);
        grid.ReleaseBoard();
    }

    public IEnumerator OpenBox(HexCell box, float time)
    {
        yield return Wait.Seconds(time);
        yield return grid.ClearMatchesAsync(grid.Boxes.Open(box), BoxTime);
        yield return grid.SetGameFailedIfNeededAsync(0);
        grid.ReleaseBoard();
    }

    /// <summary>Begins a <see cref="BellPause"/>, or lengthens the one that lasts.</summary>
    public IEnumerator PauseBoard(HexCell bell, float time, bool needMatchCat)
    {
        yield return Wait.Seconds(time);
        bell.RemoveMaterial();
        Prolong(PetSkillEnum.PauseOrgan, MovesOfPause, needMatchCat);
        yield return grid.SetGameFailedIfNeededAsync(0);
        grid.Level.Save(isMove: false);
        grid.SetMapLock(false);
    }

    /// <summary>Begins a skill that is active for some moves, or extends an active one by a move.</summary>
    public void Prolong(PetSkillEnum skill, int moves, bool needMatchCat)
    {
        bool lasts = Cats.IsCanStartSkillByRound(skill, needMatchCat) == BellPause.Active;
        Cats.UpdatePetSkillRoundValue(skill, lasts ? Cats.GetCanStartSkillByRoundValue(skill, needMatchCat) + 1 : moves, needMatchCat);
    }

    /// <summary>Pushes the materials beside a spring away from it, as far as they can go.</summary>
    public IEnumerator PushApart(HexCell spring, float time)
    {
        yield return Wait.Seconds(time);
        spring.RemoveMaterial();
        var landed = new List<HexCell>();
        foreach (var near in grid.Beside(spring))
        {
            int direction = HexGridCommonMethod.GetDirction(grid.cells, spring, near);
            if (SkillMethod.GetPathCell4StartSpringBomb(grid.cells, near, direction, out var path) is not { } target)
                continue;

            yield return Wait.Seconds(near.MoveCell(path));
            HexCellCommonMethod.SwapSprite(near, target, resetPosition: false);
            landed.Add(target);
        }

        if (landed.Count > 0)
            yield return grid.ClearMatchesAsync(landed, 0);

        grid.ReleaseBoard();
    }
}
