using GameScene;

namespace Levels;

/// <summary>What a visitor of the hall wants: materials by their digits, and their least level.</summary>
internal sealed record Wish(string Drink, int Level);

/// <summary>
/// Plays a board of the hall by the game's own rules, as somebody does who looks one move ahead: it composes what the drink needs, and
/// else brings like materials together.
/// </summary>
internal class HexPlayer(HexGrid grid, PlainLevel level)
{
    private const int Least = 3, BasicMaterials = 3;

    /// <summary>Makes one drink, for which all materials must lie on the board. Answers whether steps and room were enough.</summary>
    public bool Make(Wish wish)
    {
        while (true)
        {
            var (made, missing) = Find(wish);
            if (missing.Count == 0)
            {
                foreach (var cell in made) cell.ClearCell(true, false);
                return true;
            }
            if (level.FailedCause != 0 || ChooseMove(wish, made, missing) is not var (from, to)) return false;
            grid.Tap(from);
            grid.Tap(to);
        }
    }

    /// <summary>The next move towards a drink, if any helps.</summary>
    public (int From, int To)? NextMove(Wish wish)
    {
        var (made, missing) = Find(wish);
        return ChooseMove(wish, made, missing);
    }

    private (List<HexCell> Made, List<int> Missing) Find(Wish wish)
    {
        var made = new List<HexCell>();
        var missing = new List<int>();
        foreach (int type in wish.Drink.Select(type => type - '0'))
        {
            var found = grid.cells.Except(made).Where(cell => cell.GetCellType(0) == type && cell.GetCellLevel(0) >= wish.Level
                && HexCellCommonMethod.IsCanClicked(cell, 2)).MinBy(cell => cell.GetCellLevel(0));
            if (found == null) missing.Add(type);
            else made.Add(found);
        }
        return (made, missing);
    }

    /// <param name="made">What the drink needs and already lies on the board.</param>
    /// <param name="missing">The materials that it still needs.</param>
    protected virtual (int From, int To)? ChooseMove(Wish wish, List<HexCell> made, List<int> missing)
    {
        var moves = from start in Movable(made)
                    let cell = grid.cells[start]
                    let before = GroupAt(start, cell, start, made)
                    from end in WaysFrom(start)
                    select (Move: (start, end), Worth: WorthOf(cell, before, GroupAt(end, cell, start, made), missing, wish.Level));
        // Without any move the default remains, which is worth nothing.
        var best = moves.DefaultIfEmpty().MaxBy(move => move.Worth);
        return best.Worth > 0 ? best.Move : null;
    }

    /// <summary>The places of what can be moved, without those that must stay.</summary>
    protected IEnumerable<int> Movable(List<HexCell> kept) =>
        grid.cells.Index().Where(place => HexCellCommonMethod.IsCellCanMove(place.Item) && !kept.Contains(place.Item))
            .Select(place => place.Index);

    protected List<int> WaysFrom(int start) => Spread(start, IsWay);

    private static int WorthOf(HexCell cell, int before, int after, List<int> needs, int drinkLevel)
    {
        int height = cell.GetCellLevel(0), wanted = needs.Contains(cell.GetCellType(0)) ? 2 : 1;
        return after >= Least ? 10 + (((100 + (20 * after)) * wanted) + (10 * Math.Min(height, drinkLevel)))
            : 10 + ((after - before) * wanted) + height;
    }

    /// <summary>How many materials would hang together if one of them lay on another place; 0 if that used up one for the drink.</summary>
    private int GroupAt(int place, HexCell material, int start, List<HexCell> made)
    {
        if (material.GetCellType(0) > BasicMaterials) return 0;
        var group = Spread(place, near => near != start && IsLike(grid.cells[near], material));
        return group.Exists(near => made.Contains(grid.cells[near])) ? 0 : 1 + group.Count;
    }

    private static bool IsLike(HexCell cell, HexCell material) => cell.GetCellEffectType() == 0
        && cell.GetCellType(0) == material.GetCellType(0) && cell.GetCellLevel(0) == material.GetCellLevel(0);

    private bool IsWay(int place) => grid.cells[place] is var cell && HexCellCommonMethod.IsCellActive(cell)
        && cell.GetCellType(0) == 0 && cell.GetCellEffectType() == 0;

    private static List<int> Spread(int place, Predicate<int> isPart)
    {
        List<int> found = [place];
        for (int at = 0; at < found.Count; at++)
            found.AddRange(HexGridCommonMethod.GetCellAroundIndex(found[at]).FindAll(near => !found.Contains(near) && isPart(near)));
        return found[1..];
    }
}
