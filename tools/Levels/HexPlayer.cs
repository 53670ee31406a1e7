using GameScene;

namespace Levels;

/// <summary>What a visitor of the hall wants: materials by their digits, and their least level.</summary>
internal sealed record Wish(string Drink, int Level);

/// <summary>
/// Plays a board of the hall by the game's own rules, as somebody does who looks one move ahead: it composes what the drink needs, and
/// else brings like materials together.
/// </summary>
internal sealed class HexPlayer(HexGrid grid, PlainLevel level)
{
    private const int Least = 3, BasicMaterials = 3;

    /// <summary>Makes one drink. Answers whether steps and room were enough.</summary>
    public bool Make(Wish wish)
    {
        var needs = wish.Drink.Select(type => type - '0').ToList();
        while (true)
        {
            TakeOut(needs, wish.Level);
            if (needs.Count == 0) return true;
            if (level.FailedCause != 0 || BestMove(needs, wish.Level) is not var (from, to)) return false;
            grid.Tap(from);
            grid.Tap(to);
        }
    }

    private void TakeOut(List<int> needs, int drinkLevel)
    {
        foreach (int type in needs.ToArray())
        {
            var made = grid.cells.Where(cell => cell.GetCellType(0) == type && cell.GetCellLevel(0) >= drinkLevel
                && HexCellCommonMethod.IsCanClicked(cell, 2)).MinBy(cell => cell.GetCellLevel(0));
            if (made == null) continue;
            made.ClearCell(true, false);
            needs.Remove(type);
        }
    }

    private (int From, int To)? BestMove(List<int> needs, int drinkLevel)
    {
        var moves = from cell in grid.cells
                    where HexCellCommonMethod.IsCellCanMove(cell)
                    let start = grid.cells.IndexOf(cell)
                    let before = GroupAt(start, cell, start)
                    from end in Spread(start, IsWay)
                    select (Move: (start, end), Worth: WorthOf(cell, before, GroupAt(end, cell, start), needs, drinkLevel));
        // Without any move the default remains, which is worth nothing.
        var best = moves.DefaultIfEmpty().MaxBy(move => move.Worth);
        return best.Worth > 0 ? best.Move : null;
    }

    private static int WorthOf(HexCell cell, int before, int after, List<int> needs, int drinkLevel)
    {
        int height = cell.GetCellLevel(0), wanted = needs.Contains(cell.GetCellType(0)) ? 2 : 1;
        return after >= Least ? 10 + (((100 + (20 * after)) * wanted) + (10 * Math.Min(height, drinkLevel)))
            : 10 + ((after - before) * wanted) + height;
    }

    /// <summary>How many materials would hang together if one of them lay on another place.</summary>
    private int GroupAt(int place, HexCell material, int start) => material.GetCellType(0) > BasicMaterials ? 0
        : 1 + Spread(place, near => near != start && grid.cells[near].GetCellEffectType() == 0
            && grid.cells[near].GetCellType(0) == material.GetCellType(0)
            && grid.cells[near].GetCellLevel(0) == material.GetCellLevel(0)).Count;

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
