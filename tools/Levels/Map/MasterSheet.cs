/*
 * Reads the text files of a folder into rows by level and drawings by sheet and name, and gathers
 * what it can't make sense of in Faults, so that one bad line doesn't hide the rest. The
 * constructor does all the reading; afterwards the lookups only search the two dictionaries. A row
 * finds its drawing through its source, which begins with the name of its sheet.
 */
namespace Levels;

/// <summary>A chapter's heading in the master sheet.</summary>
internal sealed record SheetChapter(string Name, string Theme, int FirstLevel);

/// <summary>The plan of all levels, and the drawings of their boards. The files lie in the folder Sheet beside the tool.</summary>
internal sealed class MasterSheet
{
    private const string Drawings = ".boards.txt", ChapterMark = "## ";

    private readonly Dictionary<int, SheetRow> rows = [];

    /// <summary>By the sheet's name and their own: each sheet has its drawings in a file beside it.</summary>
    private readonly Dictionary<(string Sheet, string Name), Drawing> drawings = [];

    public MasterSheet(string folder)
    {
        // Of two rows for one level the first one read is kept, so a fixed order of files decides
        // which, and also how Chapters and Faults are ordered.
        foreach (string file in Directory.GetFiles(folder, "*.txt").Order(StringComparer.Ordinal))
            if (file.EndsWith(Drawings, StringComparison.Ordinal))
                ReadDrawings(file);
            else
                ReadRows(file);
    }

    /// <summary>The game's own sheet.</summary>
    public static MasterSheet Load() => new(Path.Combine(Economy.Content.Find(), "..", "tools", "Levels", "Sheet"));

    /// <summary>What couldn't be read, a sentence each.</summary>
    public List<string> Faults { get; } = [];

    public List<SheetChapter> Chapters { get; } = [];

    public IEnumerable<SheetRow> Rows => rows.Values.OrderBy(row => row.Level);

    public IEnumerable<Drawing> AllDrawings => drawings.Values;

    /// <summary>
    /// Null if no row was read for the level.
    /// </summary>
    public SheetRow? this[int level] => rows.GetValueOrDefault(level);

    public Drawing? DrawingOf(SheetRow row) => drawings.GetValueOrDefault((SheetOf(row.Source), row.Drawing));

    /// <summary>
    /// Cuts at the first dot, so that "x.txt:12" and "x.boards.txt:3" both give "x" and a row meets
    /// the drawings of its own sheet. A further dot in a sheet's name would cut that name short.
    /// </summary>
    private static string SheetOf(string source) => source[..source.IndexOf('.')];

    private void ReadDrawings(string file)
    {
        foreach (var drawing in Drawing.ReadAll(file, Faults.Add))
        {
            var key = (SheetOf(drawing.Source), drawing.Name);
            // The earlier drawing stays; the later one is only reported.
            if (!drawings.TryAdd(key, drawing))
                Faults.Add($"{drawing.Source}: there is another drawing \"{drawing.Name}\" at {drawings[key].Source}");
        }
    }

    private void ReadRows(string file)
    {
        (string Name, string Theme)? heading = null;
        foreach (var (index, line) in File.ReadLines(file).Index())
        {
            string source = $"{Path.GetFileName(file)}:{index + 1}";
            if (line.StartsWith(ChapterMark, StringComparison.Ordinal))
            {
                // A heading without a colon has a single part, which then serves as both name and
                // theme.
                string[] parts = line[ChapterMark.Length..].Split(':', 2);
                heading = (parts[0].Trim(), parts[^1].Trim());
            }

            if (line.StartsWith('#') || string.IsNullOrWhiteSpace(line))
                continue;

            try
            {
                var row = SheetRow.Read(line, source);
                if (!rows.TryAdd(row.Level, row))
                    Faults.Add($"{source}: level {row.Level} has a row at {rows[row.Level].Source} already");
                if (heading is var (name, theme))
                    Chapters.Add(new SheetChapter(name, theme, row.Level));

                // A row that can't be read skips this, so its heading waits for the next readable
                // one. A row whose level is taken already still opens the chapter.
                heading = null;
            }
            catch (FormatException fault)
            {
                Faults.Add($"{source}: {fault.Message}");
            }
        }
    }
}
