namespace Economy;

/// <summary>A level of the map: who comes, and what it is called.</summary>
internal sealed record LevelName(string Guest, string Title);

/// <summary>A chapter of the map with its levels in their order.</summary>
internal sealed record NamedChapter(string Name, List<LevelName> Levels);

/// <summary>A map with its chapters in their order.</summary>
internal sealed record NamedMap(string Name, List<NamedChapter> Chapters);

/// <summary>The names of maps, chapters and levels, as `tools/Levels/Names.txt` has them.</summary>
internal static class LevelNames
{
    private const string MapMark = "# ", ChapterMark = "## ";

    public static List<NamedMap> Read()
    {
        List<NamedMap> maps = [];
        int levels = 0;
        foreach (string line in File.ReadLines(Path.Combine(Content.Find(), "..", "tools", "Levels", "Names.txt")))
        {
            if (line.StartsWith(MapMark, StringComparison.Ordinal))
                maps.Add(new NamedMap(line[MapMark.Length..], []));
            else if (line.StartsWith(ChapterMark, StringComparison.Ordinal))
                maps[^1].Chapters.Add(new NamedChapter(line[ChapterMark.Length..], []));
            else if (line.Split(" | ") is [var number, var guest, var title])
            {
                levels++;
                if (number != levels.ToString())
                    throw new FormatException($"Names.txt: level {levels} is wanted in place of \"{line}\"");

                maps[^1].Chapters[^1].Levels.Add(new LevelName(guest, title));
            }
        }

        return maps;
    }
}
