using System.Numerics;
using GameScene;
using static GameScene.HexMask;

namespace Levels;

/// <summary>What a visitor of the hall wants: materials by their digits, and their least level.</summary>
internal sealed record Wish(string Drink, int Level);

/// <summary>A move that is thought of.</summary>
/// <param name="Height">The level of the material that moves.</param>
/// <param name="Before">How many hang together where it lies, itself among them.</param>
/// <param name="After">How many would where it goes.</param>
/// <param name="IsMissing">Whether the drink needs its kind.</param>
/// <param name="Room">How many places are empty.</param>
internal readonly record struct Step(int Height, int Before, int After, bool IsMissing, int Room);

/// <summary>
/// Plays a board of the hall by the game's own rules, as somebody does who looks one move ahead: it composes what the drink needs, and
/// else brings like materials together.
/// </summary>
internal class HexPlayer(HexGrid grid, PlainLevel level)
{
    protected const int Least = 3;
    private const int BasicMaterials = 3;

    /// <summary>How many levels the materials of the last drink were above its order, together.</summary>
    public int Surplus { get; private set; }

    /// <summary>Tells how long the day's idea has been of use.</summary>
    public IdeaWatch Idea { get; } = new(grid);

    protected HexGrid Grid => grid;

    /// <summary>Makes one drink, for which all materials must lie on the board. Answers whether steps and room were enough.</summary>
    public bool Make(Wish wish)
    {
        while (true)
        {
            var (made, missing) = Find(grid, wish);
            if (missing.Count == 0)
            {
                Surplus = made.Sum(cell => cell.GetCellLevel(0) - wish.Level);
                foreach (var cell in made)
                    cell.RemoveMaterial();

                return true;
            }

            if (level.FailedCause != 0 || !TryMove(wish, made, missing))
                return false;
        }
    }

    /// <summary>Plays for a drink ahead, as long as the visitor before it has steps to spare.</summary>
    public void Prepare(Wish wish)
    {
        // The last step is the one more than the visitor waits.
        while (level.StepsLeft > 1 && level.FailedCause == 0)
        {
            var (made, missing) = Find(grid, wish);
            if (missing.Count == 0 || !TryMove(wish, made, missing))
                return;
        }
    }

    /// <summary>The next move towards a drink, if any helps.</summary>
    public (int From, int To)? NextMove(Wish wish)
    {
        var (made, missing) = Find(grid, wish);
        return ChooseMove(wish, made, missing);
    }

    private bool TryMove(Wish wish, List<HexCell> made, List<int> missing)
    {
        if (ChooseMove(wish, made, missing) is not var (from, to))
            return false;

        grid.Tap(from);
        grid.Tap(to);
        Idea.CountStep();
        return true;
    }

    /// <summary>What a drink needs and already lies on the board, and the materials that are still missing.</summary>
    public static (List<HexCell> Made, List<int> Missing) Find(HexGrid grid, Wish wish)
    {
        var made = new List<HexCell>();
        var missing = new List<int>();
        foreach (int type in wish.Drink.Select(type => type - '0'))
        {
            var found = grid.cells.Except(made).Where(cell => cell.GetCellType(0) == type && cell.GetCellLevel(0) >= wish.Level
                && HexCellCommonMethod.IsCanClicked(cell, 2)).MinBy(cell => cell.GetCellLevel(0));
            if (found == null)
                missing.Add(type);
            else
                made.Add(found);
        }

        return (made, missing);
    }

    /// <param name="made">What the drink needs and already lies on the board.</param>
    /// <param name="missing">The materials that it still needs.</param>
    protected virtual (int From, int To)? ChooseMove(Wish wish, List<HexCell> made, List<int> missing)
    {
        ulong kept = MaskOf(made.Contains);
        ulong ways = Ways();
        (int From, int To)? best = null;
        int worth = 0;
        foreach (int start in Movable(kept))
        {
            var cell = grid.cells[start];
            int type = cell.GetCellType(0);
            int height = cell.GetCellLevel(0);

            // The one that moves no longer belongs to its group.
            ulong like = type > BasicMaterials ? 0
                : MaskOf(other => IsLike(other, type, height) || StandsFor(other, type)) & ~(1UL << start);
            int before = GroupAt(start, like, kept);
            foreach (int end in Places(Spread(start, ways)))
            {
                int after = GroupAt(end, like, kept);
                int found = WorthOf(new Step(height, before, after, missing.Contains(type), BitOperations.PopCount(ways)), wish.Level);
                if (found <= worth)
                    continue;

                worth = found;
                best = (start, end);
            }
        }

        return best;
    }

    /// <summary>The places of what can be moved, without those that must stay.</summary>
    protected IEnumerable<int> Movable(ulong kept) => Places(MaskOf(HexCellCommonMethod.IsCellCanMove) & ~kept);

    protected List<int> WaysFrom(int start) => [.. Places(Spread(start, Ways()))];

    protected virtual int WorthOf(Step step, int drinkLevel)
    {
        int wanted = step.IsMissing ? 2 : 1;
        return step.After >= Least
            ? 10 + (((100 + (20 * step.After)) * wanted) + (10 * Math.Min(step.Height, drinkLevel)))
            : 10 + ((step.After - step.Before) * wanted) + step.Height;
    }

    /// <summary>How many materials would hang together if one of them lay on that place; 0 if that used up one for the drink.</summary>
    private static int GroupAt(int place, ulong like, ulong kept)
    {
        if (like == 0)
            return 0;

        ulong group = Spread(place, like);
        return (group & kept) != 0 ? 0 : 1 + BitOperations.PopCount(group);
    }

    private static bool IsLike(HexCell cell, int type, int height) =>
        cell.GetCellEffectType() == 0 && cell.GetCellType(0) == type && cell.GetCellLevel(0) == height;

    /// <summary>Whether a sugar that goes with all, or with this material, lies there.</summary>
    private static bool StandsFor(HexCell cell, int type) => cell.GetCellEffectType() == 0
        && (cell.GetCellType(0) == (int)MaterialEnum.Universal || cell.GetCellType(0) == (int)MaterialEnum.ZodiziUniversal + type - 1);

    private static bool IsWay(HexCell cell) =>
        HexCellCommonMethod.IsCellActive(cell) && cell.GetCellType(0) == 0 && cell.GetCellEffectType() == 0;

    private static IEnumerable<int> Places(ulong mask)
    {
        for (; mask != 0; mask &= mask - 1)
            yield return BitOperations.TrailingZeroCount(mask);
    }

    protected ulong Ways() => MaskOf(IsWay);

    protected ulong MaskOf(Func<HexCell, bool> isPart)
    {
        ulong mask = 0;
        foreach (var (place, cell) in grid.cells.Index())
        {
            if (isPart(cell))
                mask |= 1UL << place;
        }

        return mask;
    }
}
