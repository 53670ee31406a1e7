/*
 * Gives the tests the JSON tables of the content folder as rows of loosely typed fields, and
 * collects faults instead of stopping at the first. A table is read when it is first asked for and
 * kept for the life of the set. Tests call Expect for each rule and must end with Report, since
 * only that turns the collected faults into a failure.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Game.Tests.Content;

internal sealed class TableRow(string table, int place, JsonObject members)
{
    public JsonObject Members => members;

    /// <summary>
    /// A row without an id is named by its place counted from 1, so the first is "at 1".
    /// </summary>
    public string Id => members["id"]?.ToString() ?? $"at {place + 1}";

    public string Text(string field) => members[field]?.ToString() ?? "";

    /// <summary>
    /// A missing, empty or non-integer field reads as 0, so callers can't tell these from a written
    /// 0.
    /// </summary>
    public int Number(string field) => int.TryParse(Text(field), out int number) ? number : 0;

    /// <summary>The parts of a list text, empty ones dropped.</summary>
    public string[] List(string field, char between = ',') => Text(field).Split(between, StringSplitOptions.RemoveEmptyEntries);

    public override string ToString() => $"{table}, row {Id}";
}

/// <summary>The game's tables as they lie in the content folder, and what is wrong with them.</summary>
internal sealed class TableSet
{
    private readonly Dictionary<string, List<TableRow>> tables = [];

    public string Folder { get; } = FindContent();

    public List<string> Faults { get; } = [];

    public List<TableRow> this[string name]
    {
        get
        {
            if (tables.TryGetValue(name, out var rows))
                return rows;

            string file = Path.Combine(Folder, name + ".json");
            if (!File.Exists(file))
                Faults.Add($"{name}: the table is missing");
            else
                rows = [.. Parse(file).Select((row, place) => new TableRow(name, place, row!.AsObject()))];

            // A missing table is kept as an empty list too, so its fault is noted only once.
            return tables[name] = rows ?? [];
        }
    }

    /// <summary>
    /// Takes the first row with that id; duplicates further down stay unseen.
    /// </summary>
    public TableRow? Find(string table, string id) => this[table].FirstOrDefault(row => row.Text("id") == id);

    /// <summary>Notes a fault, naming table, row and field, unless the condition holds.</summary>
    public void Expect(bool holds, TableRow row, string field, string fault)
    {
        if (!holds)
            Faults.Add($"{row}, {field} \"{row.Text(field)}\": {fault}");
    }

    public void Expect(bool holds, string table, string fault)
    {
        if (!holds)
            Faults.Add($"{table}: {fault}");
    }

    /// <summary>
    /// All faults count, but at most 40 are printed.
    /// </summary>
    public void Report() => Assert.True(Faults.Count == 0, string.Join('\n', Faults.Take(40)));

    private static JsonArray Parse(string file)
    {
        // A member name that stands twice in an object makes the parse throw, instead of one value
        // hiding the other.
        var options = new JsonDocumentOptions { AllowDuplicateProperties = false };
        return JsonNode.Parse(File.ReadAllText(file), documentOptions: options)!["datas"]!.AsArray();
    }

    internal static string FindContent()
    {
        // Climbs from the folder of the test binaries towards the root until a folder has
        // content/Davo3V in it.
        for (var above = new DirectoryInfo(AppContext.BaseDirectory); above != null; above = above.Parent)
            if (Directory.Exists(Path.Combine(above.FullName, "content", "Davo3V")))
                return Path.Combine(above.FullName, "content");

        throw new DirectoryNotFoundException("No content folder above the tests.");
    }
}
