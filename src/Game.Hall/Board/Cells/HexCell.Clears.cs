using System.Collections;
using ClientDefine;
using Engine;

namespace GameScene;

// Compositions: the other materials of a group go into the one on this place. Its level rises, and it may compose again.
public sealed partial class HexCell
{
    private const int ChainPower = 3;
    private const float RestAfterFreeing = 0.1f, FountainTime = 0.8f;

    private static readonly MapNegativeEffectEnum[] reactingPlaces =
        [MapNegativeEffectEnum.Fountain, MapNegativeEffectEnum.UpgrateFountain, MapNegativeEffectEnum.StorageBoxB];

    /// <summary>Composes the plain material on this place with the like materials that touch it.</summary>
    public IEnumerator DoClearAsync(float time)
    {
        yield return Wait.Seconds(time);
        var others = GetClearMatches();
        if (matchingTilesAll.Count >= Least && matchingTilesAll.Exists(cell => HexCellCommonMethod.TypeOf(cell) == MaterialEnum.Universal))
            Grid.CountForTasks(AchievementType.Count_Game_Skill_1);

        yield return ClearAllMatchAsync(others, isSkill: false);
    }

    public IEnumerator DoClearWithUniversalAsync(float time)
    {
        yield return Wait.Seconds(time);
        var others = GetClearMatchesWithUniversal2();
        if (matchingTilesAll.Count >= Least)
            Grid.CountForTasks(AchievementType.Count_Game_Skill_1);

        yield return ClearAllMatchAsync(others, isSkill: false);
    }

    /// <summary>Begins a composition at this place, whether a universal or a plain material lies here.</summary>
    internal IEnumerator DoClearByKindAsync(float time) =>
        HexCellCommonMethod.IsUniversal(this) ? DoClearWithUniversalAsync(time) : DoClearAsync(time);

    /// <summary>Composes this material with all materials of the same type and level, wherever on the board they lie.</summary>
    public IEnumerator DoClearAllSameLevelsAsync(float time)
    {
        yield return Wait.Seconds(time);
        matchingTilesAll = [this, .. HexGridCommonMethod.GetAllSameLevelCells(Grid.cells, this).Where(cell => cell != this)];
        var others = RemoveNoExpectCells(matchingTilesAll).FindAll(cell => !cell.IsHoldOn4Clear());
        yield return ClearAllMatchAsync(others, isSkill: true);
    }

    /// <summary>Plays a composition that was found, and those that follow from it.</summary>
    /// <param name="cells">The materials that merge into the one on this place. The power counts the whole group.</param>
    /// <param name="isSkill">Whether a cat's skill composes materials that don't touch each other.</param>
    public IEnumerator ClearAllMatchAsync(List<HexCell>? cells, bool isSkill)
    {
        if (matchingTilesAll.Count < Least)
        {
            yield return EndClear();
            yield break;
        }

        if (isSwap)
            isComposed4Swap = true;

        g_Composing = isHoldOn4Clear = true;
        int power = Cats.IsFullPower ? 0 : Rule.PowerValue(matchingTilesAll.Count) + (isContinuity ? ChainPower : 0);
        var newCells = GetComposed4Clear(out int newLevel);
        float time = Compose(CreateClearCells(cells), newLevel, newCells, power, isSkill);
        if (!Cats.IsFullPower)
            Cats.UpdatePower(Cats.GetPower() + power, default, isProperty: false);

        bool hasFreedMore = Remember(UpdateNegativeEffect4Clearing(matchingTilesAll));
        yield return Wait.Seconds(time);

        var filled = UpdateNegativeEffect4ClearEnd(matchingTilesAll, newCells);
        if (filled.Count > 0)
            hasFreedMore = Remember(filled);

        isContinuity = true;
        matchingTilesAll = [];
        if (hasFreedMore)
            yield return Wait.Seconds(RestAfterFreeing);

        yield return ContinueClearAsync();
    }

    /// <summary>The composed material may compose at once with its new neighbours.</summary>
    public IEnumerator ContinueClearAsync() => DoClearAsync(0);

    public List<HexCell> GetComposed4Clear(out int newLevel)
    {
        Rule.GetSpriteAndCount4Compose(isContinuity, matchingTilesAll.Count, GetCellLevel(0), out _, out newLevel);
        return [this];
    }

    public float Compose(List<HexCell> cells, int level, List<HexCell> newCells, int powerCount, bool isSkill)
    {
        var views = ViewsOf(cells);

        // A skill's composition shows no stars: its power is passed as the type, which isn't read.
        return (isSkill ? kuaiChild?.playh2(views, level, [], powerCount, 0) : kuaiChild?.playh(views, level, [], powerCount)) ?? 0;
    }

    public static List<HexCell> CreateClearCells(List<HexCell>? cells) => [.. cells ?? []];

    /// <summary>Leaves out this place, and all whose material can't be composed.</summary>
    public List<HexCell> RemoveNoExpectCells(List<HexCell> cells) => cells.FindAll(cell =>
        cell != this && HexCellCommonMethod.IsCellTypeCanMatched(cell) && HexCellCommonMethod.IsCellEffectCanMatched(cell));

    /// <summary>Weakens covers and obstacles beside a composition that begins. Returns the places that this frees.</summary>
    public List<HexCell> UpdateNegativeEffect4Clearing(List<HexCell> matchesList)
    {
        var near = NeighboursOf(matchesList);
        Grid.Materials.Act(near, MaterialEnum.Cookie, isStep: true);
        Grid.Materials.Act(near, MaterialEnum.BombA, isStep: false);
        Grid.Materials.Act(near, MaterialEnum.CaramelCookies, isStep: false);
        return [.. Grid.Covers.React(near, NegativeEffectEnum.IceCubeAround)
            .Union(Grid.Covers.React(near, NegativeEffectEnum.EggSkin))];
    }

    /// <summary>Lets the effects of places react to a composition that has ended. Returns the places with new materials.</summary>
    public List<HexCell> UpdateNegativeEffect4ClearEnd(List<HexCell> matchesList, List<HexCell> newList)
    {
        var near = NeighboursOf(matchesList);
        var found = new List<HexCell>();
        foreach (var effect in reactingPlaces)
            found.AddRange(Grid.Places.Act(near, effect, isStep: false));

        Grid.Places.Act(matchesList, MapNegativeEffectEnum.Residue, isStep: true);
        Grid.Places.Act([this], MapNegativeEffectEnum.HPUnAddMaterial, isStep: false);
        return [.. found.Distinct()];
    }

    /// <summary>Lets the fountains act at the end of a chain. Returns the places with new materials.</summary>
    public List<HexCell> UpdateNegativeEffect4CurrentRoundClearEnd(out float waitTime)
    {
        var found = Grid.Places.Act(Grid.cells, MapNegativeEffectEnum.Fountain, isStep: true);
        waitTime = found.Count > 0 ? FountainTime : 0;
        return found;
    }

    private List<HexCell> NeighboursOf(List<HexCell> group) =>
        [.. group.SelectMany(Grid.Beside).Distinct().Where(cell => cell != this)];

    /// <summary>Remembers places to check later. Returns whether any of them is new.</summary>
    private bool Remember(List<HexCell> freed)
    {
        int before = needClearEffectCells.Count;
        needClearEffectCells.AddRange(freed.Where(cell => cell != this).Except(needClearEffectCells).ToList());
        return needClearEffectCells.Count > before;
    }

    private IEnumerator EndClear()
    {
        isHoldOn4Clear = false;
        if (isContinuity)
        {
            isContinuity = false;
            Remember(UpdateNegativeEffect4CurrentRoundClearEnd(out float waitTime));
            Log.Debug($"needClearEffectCells.Count = {needClearEffectCells.Count}");

            if (needClearEffectCells.Count > 0)
            {
                List<HexCell> freed = [.. RemoveNoExpectCells(needClearEffectCells), .. needClearEffectCells];
                needClearEffectCells.Clear();
                yield return Grid.ClearMatchesAsync(freed, waitTime);
            }
        }

        if (!HexGrid.IsAddMaterial)
            Cats.IsFullPower = false;

        g_Composing = false;
    }
}
