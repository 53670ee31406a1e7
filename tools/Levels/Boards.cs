using Economy;

namespace Levels;

/// <summary>
/// Writes the boards of the level map, and settles moves and stars in its tables by playing each. Of several drafts the one stays that
/// takes about as long as its level should.
/// </summary>
internal sealed class Boards(Content content)
{
    private const int Drafts = 8, FewestMoves = 14, FirstHarvest = 501;
    private const string Elite = "ChallengeScene/Config/EliteLevel", Guild = "Dialog/Config/MatchLevel";

    private readonly Dictionary<int, LevelFile> files = [];

    public void Write()
    {
        string[] maps = ["LevelScene/Config/Map1LevelSource", "LevelScene/Config/Map2LevelSource"];
        var chapters = content.Read("LevelScene/Config/MapBigLevel");
        var tables = maps.Select(content.Read).ToList();
        var levels = tables.SelectMany(table => table).ToList();
        Parallel.For(0, levels.Count, place => Settle(levels[place], place + 1, ValueOf(levels[place], chapters)));
        foreach (var (map, table) in maps.Zip(tables)) content.Write(map, table.Select(row => row.Members));
        var elite = content.Read(Elite);
        Parallel.ForEach(elite, SettleElite);
        content.Write(Elite, elite.Select(row => row.Members));
        WriteHarvests();
    }

    /// <summary>A property value that a well-kept dish or cat has when the chapter opens.</summary>
    private static long ValueOf(Row level, List<Row> chapters)
    {
        var chapter = chapters.First(row => row.Text("map") == level.Text("map") && row.Text("bigLevel") == level.Text("bigLevel"));
        return Wishes.ValueAt((int)chapter.Number("unlockLevel"));
    }

    private static int[] Wanted(Row row, long value) =>
        [.. Enumerable.Range(1, 3).Select(label => (int)(row.Number($"label{label}Score") / value))];

    private void Settle(Row row, int level, long value)
    {
        var wanted = Wanted(row, value);
        var aim = 22 + (level % 4) + Math.Min(4, level / 90);
        var best = (Off: int.MaxValue, File: (LevelFile?)null, Trial: (Trial?)null, Moves: 0);
        for (var draft = 0; draft < (level <= 5 ? 1 : Drafts) && best.Off > 1; draft++)
        {
            var file = level <= 5 ? Lessons.Find(level, wanted) : new Designer(level, new Random((level * 100) + draft)).Draw();
            var trial = new Trial(file, wanted);
            if (trial.MovesFor(ShareWon(level)) is { } moves && Math.Abs(moves - aim) < best.Off)
                best = (Math.Abs(moves - aim), file, trial, moves);
        }
        if (best.File == null) throw new InvalidOperationException($"No draft of level {level} can be won.");
        lock (files) files[level] = best.File;
        content.WriteRecord($"MatchLevel/{level}", best.File);
        // beginners look around first, and nobody likes it over before it began
        SetGoals(row, best.Trial!, Math.Max(best.Moves + (level <= 10 ? 3 : 0), FewestMoves), value);
    }

    /// <summary>The hard levels of the clubs use boards of the map, from the given one on the first that can be done.</summary>
    private void SettleElite(Row row)
    {
        var value = Wishes.ValueAt((int)row.Number("ShopLevel"));
        for (var level = (int)row.Number("Level"); ; level++)
        {
            var trial = new Trial(files[level], Wanted(row, value));
            if (trial.MovesFor(.5) is not (>= 18 and <= 36 and var moves)) continue;
            row.Members["Level"] = level;
            SetGoals(row, trial, moves, value);
            return;
        }
    }

    private static void SetGoals(Row row, Trial trial, int moves, long value)
    {
        row.Members["step"] = moves;
        row.Members["starScore"] = string.Join(',', new[] { .15, .4, .7 }.Select(part => trial.ScoreAt(part) * value));
    }

    /// <summary>The share of first tries that succeed: nearly all at first, then in waves that end with a chapter.</summary>
    private static double ShareWon(int level) => level <= 10 ? .95 : level % 10 == 0 ? .5 : level % 5 == 0 ? .6 : .75;

    /// <summary>The guild's weeks gather one kind of things each: four boards for beans, four for strawberries and so on.</summary>
    private void WriteHarvests()
    {
        int[] kinds = [Pieces.Bean, 71, 101, 111, 55];
        var rows = content.Read(Guild);
        for (var place = 0; place < rows.Count; place++)
        {
            var level = FirstHarvest + place;
            content.WriteRecord($"MatchLevel/{level}", new Designer(level, new Random(level)).DrawHarvest(kinds[place / 4]));
            rows[place].Members["Level"] = level;
        }
        content.Write(Guild, rows.Select(row => row.Members));
    }
}
