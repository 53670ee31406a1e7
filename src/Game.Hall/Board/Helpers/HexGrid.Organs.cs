using System.Collections;
using ClientDefine;
using Engine;
using GameScene;
using static GameScene.MaterialEnum;

// The organs: devices that the skills of cats lay on the board. Each locks the board until it has done its work. A routine first waits for
// the seconds that it is given as time.
public sealed partial class HexGrid
{
    private const float SuckTime = 1;
    private const int FirstPause = 2;

    /// <summary>Turns the materials around the organ by one place. The organ stays.</summary>
    public IEnumerator UpdateCellsIfStartRotatingOrgan(HexCell cell, float time)
    {
        yield return Wait.Seconds(time);
        var ring = Around(cell);
        if (ring.Count > 0)
        {
            var moves = ring.Select((near, at) => new UpdateCellInfo
            {
                cell = near, kuaiChild = near.GetCellChild(), newCellIndex = ring[(at + 1) % ring.Count].Index,
            }).ToList();
            PlaySound(SoundAudioEnum.Material_MoveSound);
            ring.ForEach(TakeOff);
            yield return Wait.Seconds(MoveAllCellsOneTime(moves));
            yield return ClearMatchesAsync(ring, 0);
        }

        ReleaseBoard();
    }

    /// <summary>The organ turns into the most common material of the lowest level, and takes in all others of that kind.</summary>
    public IEnumerator UpdateCellsIfStartSuckOrgan(HexCell cell, float time)
    {
        yield return Wait.Seconds(time);
        if (SkillMethod.GetLowestLevelMostCells4StartSuckOrgan(cells) is [var first, _, ..])
        {
            cell.SetCellType(first.GetCellType(0));
            cell.SetCellLevel(first.GetCellLevel(0));
            yield return cell.DoClearAllSameLevelsAsync(SuckTime);
            yield return SetGameFailedIfNeededAsync(0);
        }

        ReleaseBoard();
    }

    /// <summary>Pauses the board for some moves: nothing composes, no materials come, and no visitor loses patience.</summary>
    public IEnumerator UpdateCellsIfStartPauseOrgan(HexCell cell, float time, bool needMatchCat)
    {
        yield return Wait.Seconds(time);
        cell.RemoveMaterial();
        Prolong(PetSkillEnum.PauseOrgan, FirstPause, needMatchCat);
        yield return SetGameFailedIfNeededAsync(0);
        Level.Save(isMove: false);
        SetMapLock(false);
    }

    /// <summary>Moves all materials of one kind into the box.</summary>
    /// <param name="prefCellLevel">Is not used: the box takes every level.</param>
    public IEnumerator UpdateCellsIfStartStorageBox(HexCell cell, int preCellType, int prefCellLevel, float time)
    {
        yield return Wait.Seconds(time);
        var stored = SkillMethod.GetAllCellsWithSameType(cells, preCellType, prefCellLevel).FindAll(SkillMethod.IsCanStorageBox)
            .ConvertAll(material => Send(material, cell));
        if (stored.Count > 0)
            cell.SetCellExtraInfo(StoredMaterials.Write(stored));

        cell.ChangeCellType((int)StorageBoxFull);
        yield return SetGameFailedIfNeededAsync(0);
        ReleaseBoard();
    }

    public IEnumerator UpdateCellsIfStartStorageBoxFull(HexCell cell, float time)
    {
        yield return Wait.Seconds(time);
        yield return ClearMatchesAsync(GetUpdateCellsIfStartStorageBoxFull(cell), ReactionTime);
        yield return SetGameFailedIfNeededAsync(0);
        ReleaseBoard();
    }

    /// <summary>Pushes the materials beside the organ away from it, as far as they can go.</summary>
    public IEnumerator UpdateCellsIfStartSpringBomb(HexCell cell, float time)
    {
        yield return Wait.Seconds(time);
        cell.RemoveMaterial();
        var landed = new List<HexCell>();
        foreach (var near in Beside(cell))
        {
            int direction = HexGridCommonMethod.GetDirction(cells, cell, near);
            if (SkillMethod.GetPathCell4StartSpringBomb(cells, near, direction, out var path) is not { } target)
                continue;

            yield return Wait.Seconds(near.MoveCell(path));
            HexCellCommonMethod.SwapSprite(near, target, resetPosition: false);
            landed.Add(target);
        }

        if (landed.Count > 0)
            yield return ClearMatchesAsync(landed, 0);

        ReleaseBoard();
    }

    /// <summary>Lets all colour balls burst that show a colour. Yields the list of places whose material has changed.</summary>
    /// <param name="cell">Is not used: the place of the player's material is checked in any case.</param>
    public IEnumerator GetNeedClearCells4CatsOrgan(HexCell cell, float time)
    {
        var coloured = new List<HexCell>();
        foreach (var ball in cells.Where(place => place.IsOnMap && ColourOf(place.GetCellType(0)) != 0))
        {
            int type = ball.GetCellType(0);
            ball.BombColorBall();
            ball.RemoveMaterial();
            coloured.AddRange(HexGridCommonMethod.AddCellsNoRepeat(GetAndUpdateCellsIfStartColorBall(ball, type, time), coloured, null));
            CountForTasks(AchievementType.Count_Game_Skill_4);
        }

        yield return coloured;
    }

    /// <summary>Turns the materials beside a bursting ball into the one of the ball's colour. Returns the places that changed.</summary>
    public List<HexCell> GetAndUpdateCellsIfStartColorBall(HexCell cell, int type, float time)
    {
        int colour = ColourOf(type);
        var coloured = Beside(cell).FindAll(near => HexCellCommonMethod.IsBasic(near)
            && near.GetCellType(0) != colour && near.GetCellEffectType() == 0 && MapEffectCommonMethod.IsCanUpdateCell4Clear(near));
        foreach (var near in coloured)
        {
            int level = near.GetCellLevel(0);
            near.SetCellType(colour);
            near.SetCellLevel(level);
            near.ColoredBallShake(cell.Place);
        }

        return coloured;
    }

    private static int ColourOf(int ball) => (int)((MaterialEnum)ball switch
    {
        ColorBallZodizi => MaterialEnum.Zodizi,
        ColorBallWater => Water,
        ColorBallMilk => Milk,
        _ => None,
    });

    /// <summary>Begins a skill that is active for some moves, or extends an active one by a move.</summary>
    private void Prolong(PetSkillEnum skill, int first, bool needMatchCat)
    {
        bool lasts = Cats.IsCanStartSkillByRound(skill, needMatchCat) == WhileItLasts;
        Cats.UpdatePetSkillRoundValue(skill, lasts ? Cats.GetCanStartSkillByRoundValue(skill, needMatchCat) + 1 : first, needMatchCat);
    }
}
