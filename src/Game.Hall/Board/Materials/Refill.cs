using System.Collections;
using Engine;

namespace GameScene;

/// <summary>
/// Brings new materials onto the board: those of a step, and more of them as long as no material can move. The player has seen them
/// beforehand, and <see cref="ComingMaterials"/> chooses them.
/// </summary>
internal sealed class Refill(HexGrid grid)
{
    private const int MostFillings = 60, MostHelp = 70;
    private const float TimeToArrive = 0.5f;

    private static GuideController Guides => GuideController.Instance;

    private ComingMaterials Coming => grid.Coming;

    private IBoardLevel Level => grid.Level;

    private ILevelCats Cats => grid.Cats;

    /// <summary>Brings the new materials of a step, and composes them. A skill of the cat can keep them off.</summary>
    public IEnumerator BringStep()
    {
        if (!grid.IsPlain && !Guides.IsCanAddNewCells())
            yield break;

        // Asked before the new materials come: their compositions may charge the cat, but that use is for the next step.
        if (Cats.IsCanStartSkill(PetSkillEnum.UnaddMaterial))
        {
            Cats.UpdatePetSkillCountInfo(PetSkillEnum.UnaddMaterial);
            yield break;
        }

        var newCells = LayNext();
        yield return Wait.Seconds(TimeToArrive);

        foreach (var cell in grid.Covers.React(newCells, NegativeEffectEnum.ClearSame))
        {
            cell.RemoveCellEffect();
            yield return cell.DoClearAllSameLevelsAsync(0);
        }

        yield return grid.ClearMatchesAsync(newCells, 0);
    }

    /// <summary>Adds materials as long as no material can move and the board has room.</summary>
    /// <param name="time">The seconds until the new materials are composed.</param>
    public IEnumerator FillWhileStuck(float time)
    {
        for (int round = 0; round < MostFillings && NeedsMaterials(); round++)
        {
            var newCells = LayNext();
            if (newCells.Count == 0)
                yield break;

            yield return grid.ClearMatchesAsync(newCells, time);

            // Composing has unlocked the board, but more materials may have to come.
            grid.SetMapLock(true);
            yield return grid.UpdatePetsSkillAsync(0, isStartSkill: true);
        }
    }

    private bool NeedsMaterials() => HexGridCommonMethod.IsAllCellsNoMoving(grid.cells, isIncludeSkill: true)
        && !HexGridCommonMethod.IsHexGridFull(grid.cells, isIncludeSkill: true);

    /// <summary>
    /// Lays the materials that the preview shows, and shows the next ones there. Returns the places of the new materials.
    /// </summary>
    public List<HexCell> LayNext()
    {
        var poured = grid.Places.Act(grid.cells, MapNegativeEffectEnum.RoundFountain, isStep: true);
        var placed = Place(Coming.Next.Count, isReplace: false);
        if (placed.Count == 0)
            return poured;

        grid.PlaySound(SoundAudioEnum.Material_AddNewSound);
        Coming.MoveOn();
        return [.. poured, .. placed];
    }

    /// <summary>Lays the materials of the preview, at random or where they help the player. Returns their places.</summary>
    /// <param name="count">How many places are filled, if so many are free.</param>
    /// <param name="isReplace">Whether a material may replace one that has come to its place meanwhile.</param>
    public List<HexCell> Place(int count, bool isReplace)
    {
        var free = grid.Free.All;
        if (count <= 0 || free.Count == 0)
            return [];

        List<EffectCellInfo> materials = [.. Coming.Next];
        bool canHelp = Level.Type is GameTypeEnum.NormalLevel or GameTypeEnum.HelpLevel;
        if (canHelp && RandomMethod.getRandomNum(0, 100) < HelpRate(Level.Number, Level.Failures.Streak, Level.Failures.Recent))
            return materials.Count < count ? [] : PlaceHelpfully(materials, free);

        int[] places = RandomMethod.getRandomNum(count, [.. free]);
        return materials.Count < places.Length ? [] : PlaceByLot(materials, places, isReplace);
    }

    private List<HexCell> PlaceHelpfully(List<EffectCellInfo> materials, List<int> free) =>
        [.. HexGridCommonMethod.GetNewCells(grid.cells, free, materials).Select(placed => grid.Free.Lay(placed.index, placed.eCellInfo))];

    private List<HexCell> PlaceByLot(List<EffectCellInfo> materials, int[] places, bool isReplace)
    {
        var filled = new List<HexCell>();
        foreach (int place in places)
        {
            bool isStillFree = grid.cells[place].IsOnMap && grid.cells[place].GetCellType(0) == 0;
            if (!isReplace && !isStillFree)
                continue;

            int drawn = RandomMethod.getRandomNum(0, materials.Count);
            filled.Add(grid.Free.Lay(place, materials[drawn]));
            materials.RemoveAt(drawn);
        }

        return filled;
    }

    /// <summary>
    /// The chance, in percent, that new materials are laid where they help. It grows the more levels the player has lost lately.
    /// </summary>
    /// <param name="streak">Levels won in a row, or lost in a row as a negative number.</param>
    /// <param name="recent">How many of the latest levels were lost.</param>
    internal static int HelpRate(int level, int streak, int recent)
    {
        var (ease, weight) = level switch { <= 10 => (10, 70), <= 20 => (10, 50), <= 40 => (12, 40), <= 60 => (12, 30), _ => (15, 25) };
        int later = level > 60 ? 70 * level / 1000 : 0;
        return Math.Clamp((70 * recent / (recent + ease)) - (weight * streak) - 20 - later, 0, MostHelp);
    }
}
