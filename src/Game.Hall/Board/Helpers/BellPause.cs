using System.Collections;

namespace GameScene;

/// <summary>
/// A tapped bell pauses the board for some moves: nothing composes, no materials come, and no visitor loses patience. What could have
/// composed is remembered, and composes when the pause ends.
/// </summary>
internal sealed class BellPause(HexGrid grid)
{
    /// <summary>What <see cref="ILevelCats.IsCanStartSkillByRound"/> returns while a skill is active, and in its last round.</summary>
    public const int Active = 1, InLastRound = 2;

    private ILevelCats Cats => grid.Cats;

    public bool Lasts => Cats.IsCanStartSkillByRound(PetSkillEnum.PauseOrgan, needMatchCat: false) == Active;

    public bool IsEnding => Cats.IsCanStartSkillByRound(PetSkillEnum.PauseOrgan, needMatchCat: false) == InLastRound;

    /// <summary>The numbers of the remembered places, such as "12,31". The cat keeps them, so that they are saved with the level.</summary>
    private string Remembered
    {
        get => Cats.GetCatExternInfo(PetTypeEnum.Skill, (int)PetSkillEnum.PauseOrgan, needMatchCat: false);
        set => Cats.UpdateCatExternInfo(PetTypeEnum.Skill, (int)PetSkillEnum.PauseOrgan, value, needMatchCat: false);
    }

    /// <summary>Composes the material on a place, or remembers it while the pause lasts.</summary>
    public IEnumerator ComposeOrRemember(HexCell cell, float time)
    {
        if (Lasts)
            Remember(cell);
        else
            yield return cell.DoClearByKindAsync(time);
    }

    public void Remember(HexCell cell)
    {
        string known = Remembered;
        Remembered = known.Length == 0 ? $"{cell.Index}" : $"{known},{cell.Index}";
    }

    /// <summary>Composes what the pause has held back, the latest first.</summary>
    public IEnumerator ComposeRemembered()
    {
        string known = Remembered;
        if (known.Length == 0)
            yield break;

        foreach (string index in known.Split(',').Reverse())
            yield return grid.cells[int.Parse(index)].DoClearByKindAsync(0);

        Remembered = "";
    }
}
