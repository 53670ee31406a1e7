using Economy;
using MatchBoard;

namespace Levels;

/// <summary>The rows of both maps' tables, by the level's number.</summary>
internal sealed class LevelTables
{
    private static readonly string[] maps = ["LevelScene/Config/Map1LevelSource", "LevelScene/Config/Map2LevelSource"];

    /// <summary>
    /// By how many levels a player's shop has grown, on the average, since a chapter opened. The first ones open quickly: whoever wins the
    /// daily task's boards comes to them five levels later, and who plays more waits for them, and mustn't find a wall. The first
    /// chapter opens with dishes that nobody has cooked yet.
    /// </summary>
    private static readonly int[] grownSince = [-1, 0, 2, 2, 2, 2, 2, 2, 1, 1];

    private readonly Content content;
    private readonly List<List<Row>> tables;
    private readonly List<Row> chapters;

    public LevelTables(Content content)
    {
        this.content = content;
        tables = [.. maps.Select(content.Read)];
        chapters = content.Read("LevelScene/Config/MapBigLevel");
        Rows = [.. tables.SelectMany(table => table)];
    }

    public List<Row> Rows { get; }

    /// <summary>The shop's level of players who come to a level. Their dishes and cats are what its amounts count on.</summary>
    public int PlayersLevelAt(int level) => ShopLevelOf(level) + grownSince.ElementAtOrDefault((level - 1) / Difficulty.LevelsOfChapter);

    /// <summary>The shop's level at which a level's chapter opens.</summary>
    public int ShopLevelOf(int level)
    {
        var row = Rows[level - 1];
        return (int)chapters.First(other => other.Text("map") == row.Text("map") && other.Text("bigLevel") == row.Text("bigLevel"))
            .Number("unlockLevel");
    }

    /// <summary>Plays levels as the game has them, side by side.</summary>
    /// <param name="play">Gets a level's board, what its guest wishes for, and its steps.</param>
    public T[] PlayEach<T>(int[] levels, Func<LevelPlan, Demand, int, T> play)
    {
        // Only one thread may look up the player's items.
        Demand[] demands = [.. levels.Select(level => Demand.For(this, level))];
        var results = new T[levels.Length];
        Parallel.For(0, results.Length, new ParallelOptions { MaxDegreeOfParallelism = 4 }, place => results[place] = play(
            new LevelPlan(MapBoards.Read(levels[place])), demands[place], (int)Rows[levels[place] - 1].Number("step")));
        return results;
    }

    public void Save()
    {
        foreach (var (map, table) in maps.Zip(tables))
            content.Write(map, table.Select(row => row.Members));
    }
}
