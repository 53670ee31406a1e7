using Economy;

namespace Levels;

/// <summary>The rows of both maps' tables, by the level's number.</summary>
internal sealed class LevelTables
{
    private static readonly string[] maps = ["LevelScene/Config/Map1LevelSource", "LevelScene/Config/Map2LevelSource"];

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

    /// <summary>The shop's level at which a level's chapter opens.</summary>
    public int ShopLevelOf(int level)
    {
        var row = Rows[level - 1];
        return (int)chapters.First(other => other.Text("map") == row.Text("map") && other.Text("bigLevel") == row.Text("bigLevel"))
            .Number("unlockLevel");
    }

    public void Save()
    {
        foreach (var (map, table) in maps.Zip(tables))
            content.Write(map, table.Select(row => row.Members));
    }
}
