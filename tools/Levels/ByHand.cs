using System.Globalization;
using System.Text;
using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Lets a designer play one of the hall's days in the console. Each call plays all moves from the start, so a game goes on by calling again
/// with more of them.
/// </summary>
internal sealed class ByHand(Content content)
{
    private const string Serve = "s";
    private const string Kinds = "?CWM"; // coffee, water and milk

    /// <param name="game">Games of other numbers bring other materials.</param>
    /// <param name="moves">"12-31" moves what lies on place 12 to place 31, "12" taps it, and "s" serves.</param>
    public void Play(int day, int game, IEnumerable<string> moves)
    {
        var plan = DayPlan.Read(content, day);
        int visitors = plan.Wishes.Length;
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        world.Seed(game);

        // The last step may complete the drink. Without one more the board would take the level for lost.
        var level = new PlainLevel { StepsLeft = plan.Waiting[0] + 1, Number = day };
        var grid = HexGrid.MakePlain(plan.Board, level);
        int served = 0;
        foreach (string move in moves)
        {
            string before = Board(grid);
            int left = level.StepsLeft;
            if (move == Serve)
            {
                if (!TryServe())
                    Console.WriteLine($"{move}: the drink isn't ready");
            }
            else
            {
                foreach (string place in move.Split('-'))
                    grid.Tap(int.Parse(place, CultureInfo.InvariantCulture));

                if (Board(grid) == before && level.StepsLeft == left)
                    Console.WriteLine($"{move}: nothing happened");
            }

            // A visitor whose drink lies ready is served with the last step.
            if (level.StepsLeft == 1 && served < visitors && !TryServe())
            {
                Console.WriteLine($"{move}: visitor {served + 1} has left. The day is lost");
                return;
            }

            if (served == visitors)
            {
                Console.WriteLine("All are served. The day is won");
                return;
            }

            if (level.FailedCause != 0)
            {
                Console.WriteLine($"{move}: the day is lost (cause {level.FailedCause})");
                return;
            }
        }

        Console.WriteLine($"Visitor {served + 1} wants {OrderOf(plan, served)}, and waits {level.StepsLeft - 1} more steps");
        if (served + 1 < visitors)
            Console.WriteLine($"The next one wants {OrderOf(plan, served + 1)}");

        Console.WriteLine("A move that composes nothing brings " + string.Join(' ', grid.nextStepAddMaterials.Select(next =>
            NameOf(next.cellInfo.type, next.cellInfo.level, next.effetType, next.effetLevel))));
        Console.WriteLine(Board(grid));

        bool TryServe()
        {
            var wish = plan.Wishes[served];
            var (found, missing) = HexPlayer.Find(grid, wish);
            if (missing.Count > 0)
                return false;

            Console.WriteLine($"Visitor {served + 1} is served with {level.StepsLeft - 1} steps left, "
                + $"{found.Sum(cell => cell.GetCellLevel(0) - wish.Level)} levels above the order");
            foreach (var cell in found)
                cell.RemoveMaterial();

            served++;
            if (served < visitors)
            {
                level.StepsLeft = plan.Waiting[served] + 1;
                grid.CheckHexGridStateAsync(0);
            }

            return true;
        }
    }

    private static string OrderOf(DayPlan plan, int visitor)
    {
        var wish = plan.Wishes[visitor];
        string materials = string.Join('+', wish.Drink.Select(type => $"{Kinds[type - '0']}{wish.Level}"));
        return $"{materials} ({plan.Waiting[visitor]} steps, the last {plan.Costly[visitor]} are costly)";
    }

    /// <summary>The board as it looks: every second column stands half a place higher.</summary>
    private static string Board(HexGrid grid)
    {
        var text = new StringBuilder();
        for (int half = (2 * HexGrid.height) - 1; half >= 0; half--)
        {
            for (int column = 0; column < HexGrid.width; column++)
            {
                bool isHigher = column % 2 == 0;
                text.Append((half % 2 == 1) == isHigher ? Place(grid, ((half / 2) * HexGrid.width) + column) : new string(' ', 11));
            }

            text.AppendLine();
        }

        return text.ToString();
    }

    private static string Place(HexGrid grid, int index)
    {
        var cell = grid.cells[index];
        if (!HexCellCommonMethod.IsCellActive(cell))
            return new string(' ', 11);

        int type = cell.GetCellType(0);
        string name = type == 0 && cell.GetCellEffectType() == 0 ? "."
            : NameOf(type, cell.GetCellLevel(0), cell.GetCellEffectType(), cell.GetCellEffectfLevel());
        return $"{index,2}:{name}".PadRight(11);
    }

    private static string NameOf(int type, int level, int cover, int thickness)
    {
        string name = type switch
        {
            0 => "",
            < 4 => $"{Kinds[type]}{level}",
            _ => $"{Shortened(((MaterialEnum)type).ToString(), 4)}{level}",
        };
        return cover == 0 ? name : $"{name}({Shortened(((NegativeEffectEnum)cover).ToString(), 5)}{thickness}";
    }

    private static string Shortened(string name, int length) => name.Length > length ? name[..length] : name;
}
