using MatchBoard;
using static MatchBoard.Cell;

namespace Levels;

/// <summary>Draws the board of a level: an outline, and on it one to three kinds of obstacles that the player knows by then.</summary>
/// <param name="extra">How many more than usual a new obstacle gets: alone on its board it may be done too soon.</param>
internal sealed class Designer(int level, Random random, int extra = 0)
{
    private const int Colours = 5; // with four, lines go on making lines

    private readonly string[] marks = new string[All.Length];
    private readonly List<string> wishes = [];
    private readonly List<string> refills = [];

    public MatchLevelData Draw()
    {
        var news = Obstacle.All.FirstOrDefault(obstacle => obstacle.FirstLevel == level);
        Outline(news != null || level < 12 ? 0 : random.Next(Shapes.Count));
        foreach (var obstacle in news != null ? [news] : Chosen())
            Place(obstacle, news != null);

        return Finish();
    }

    /// <summary>A board for one kind of things to gather, as many as there are.</summary>
    public MatchLevelData DrawHarvest(int sign)
    {
        Outline(random.Next(Shapes.Count));
        Place(Obstacle.All.First(obstacle => obstacle.Sign == sign.ToString()) with { Least = 6, Most = 10 }, false);
        wishes[0] = $"{sign},999";
        if (sign != Codes.BeanJar)
            refills.AddRange([$"{sign}", $"{sign}"]);

        return Finish();
    }

    private MatchLevelData Finish()
    {
        var pool = Enumerable.Range(0, Colours).Select(colour => colour.ToString()).ToList();

        // what falls in with the colours does so rarely
        if (refills.Count > 0)
            pool = [.. Enumerable.Repeat(pool, 4).SelectMany(all => all), .. refills];

        return Finish(pool);
    }

    private MatchLevelData Finish(List<string> pool)
    {
        var file = new MatchLevelData
        {
            level = $"{level}", seed = "0", maps = string.Join(',', marks), need = string.Join('#', wishes),
            newK = "0#" + string.Join('#', pool),
        };
        return CloseShutCells(file) ? Finish(pool) : file;
    }

    /// <summary>
    /// No cell may stay empty beneath a large obstacle: it is closed, or pieces come in there if something lies on it. True if there was
    /// one.
    /// </summary>
    private bool CloseShutCells(MatchLevelData file)
    {
        var shut = ShutCells.Of(new LevelPlan(file));
        foreach (var at in shut)
        {
            ref string mark = ref marks[at.X + (at.Y * Side)];
            mark = mark == "" ? "54" : "^" + mark;
        }

        return shut.Count > 0;
    }

    private void Outline(int shape)
    {
        var cells = Shapes.Cells(shape);
        for (var cell = 0; cell < All.Length; cell++)
        {
            // nothing falls past a gap, so pieces also come in below one
            var belowGap = cell / Side < Side - 1 && !cells[cell + Side];
            marks[cell] = !cells[cell] ? "54" : belowGap ? "^" : "";
        }
    }

    private IEnumerable<Obstacle> Chosen()
    {
        var known = Obstacle.All.Where(obstacle => obstacle.FirstLevel < level).Reverse().DistinctBy(obstacle => obstacle.Sign).ToList();
        if (known.Count == 0)
            yield break;

        // the newest ones come up most
        var first = known[(int)(Math.Pow(random.NextDouble(), 1.6) * known.Count)];
        yield return first;
        if (level % 5 == 1 || known.Count < 2)
            yield break;

        var others = known.Where(other => other.Sign != first.Sign && (other.Where != Where.Block || first.Where != Where.Block)).ToList();
        var second = others[random.Next(others.Count)];
        yield return second;
        others.RemoveAll(other => other.Sign == second.Sign || other.Where == Where.Block);
        if (level % 5 == 0 && level > 60 && others.Count > 0)
            yield return others[random.Next(others.Count)];
    }

    private void Place(Obstacle obstacle, bool isNew)
    {
        var code = obstacle.Codes[isNew ? 0 : random.Next(obstacle.Codes.Length)];
        var amount = random.Next(obstacle.Least, obstacle.Most + 1) + (isNew ? extra : 0);
        var codes = obstacle.Sign == "120" && !isNew ? obstacle.Codes : [code]; // boxes come in all colours
        var placed = obstacle.Where == Where.Block ? PlaceBlocks(code, amount) : PlaceCells(obstacle.Where, codes, amount);
        if (placed == 0)
            return;

        var wanted = obstacle.Sign switch
        {
            "53" => placed * 5,
            "143" => placed * 4,
            _ => placed + (isNew ? 0 : obstacle.Refills),
        };
        if (wanted > placed && obstacle.Refills > 0)
            refills.Add(obstacle.Codes.Min()!);

        wishes.Add($"{obstacle.Sign},{wanted}");
    }

    /// <summary>One near the middle, or two facing each other.</summary>
    private int PlaceBlocks(string code, int amount)
    {
        var left = amount == 1 ? random.Next(3, 5) : random.Next(0, 3);
        var row = random.Next(1, 6);
        var placed = 0;
        foreach (var x in amount == 1 ? [left] : new[] { left, Side - 2 - left })
        {
            var cell = x + (row * Side);
            int[] all = [cell, cell + 1, cell + Side, cell + Side + 1];
            if (all.Any(part => marks[part] != ""))
                continue;

            foreach (var part in all)
                marks[part] = "-1";

            marks[cell] = code;
            placed++;
        }

        return placed;
    }

    private int PlaceCells(Where where, string[] codes, int amount)
    {
        var cover = codes[0][0] is '*' or 'M';
        var free = Enumerable.Range(0, All.Length).Where(cell => cell % Side <= 4 && (cover
            ? marks[cell] is "" or "^" : marks[cell] == "") && Fits(where, cell / Side)).ToList();
        var placed = 0;
        while (placed < amount && free.Count > 0)
        {
            var cell = free[random.Next(free.Count)];
            free.Remove(cell);
            var code = codes[random.Next(codes.Length)];
            var twin = cell - (cell % Side) + Side - 1 - (cell % Side);
            foreach (var place in new[] { cell, twin }.Distinct().Where(place => marks[place] == marks[cell] || place == cell).ToList())
            {
                marks[place] += code;
                placed++;
            }
        }

        return placed;
    }

    private static bool Fits(Where where, int row) => where switch
    {
        Where.Low => row < 5,
        Where.High => row > 3,
        Where.Top => row > 6,
        _ => true,
    };
}
