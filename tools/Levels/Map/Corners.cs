using Economy;

namespace Levels;

/// <summary>Finds the levels of the map that are lost for one cell, such as a corner that hardly a match reaches.</summary>
internal sealed class Corners(Content content)
{
    /// <summary>So many such levels are right: some ideas are about one place.</summary>
    public const int Most = 6;

    private readonly LevelTables tables = new(content);

    /// <summary>Names the cells that lost games leave most often, of some levels or of all.</summary>
    public void Print(IReadOnlyCollection<int> some)
    {
        int[] levels = some.Count > 0 ? [.. some] : [.. Enumerable.Range(1, tables.Rows.Count)];
        var cells = tables.PlayEach(levels, LastCells.Find);
        Console.WriteLine("level | lost games | of these leave something in");
        foreach (var (level, last) in levels.Zip(cells))
            Console.WriteLine($"{level} | {last.Lost} | {last}");

        int[] wrong = [.. levels.Zip(cells).Where(one => one.Second.IsOftenTheSame).Select(one => one.First)];
        Console.WriteLine($"Lost for one cell (wanted: at most {Most} levels): {string.Join(' ', wrong)}");
    }

    /// <summary>The levels that are lost for one cell, found with as few games as that takes.</summary>
    public int[] FindQuickly()
    {
        int[] levels = [.. Enumerable.Range(1, tables.Rows.Count)];
        return [.. levels.Zip(tables.PlayEach(levels, LastCells.AreOftenTheSame)).Where(one => one.Second).Select(one => one.First)];
    }
}
