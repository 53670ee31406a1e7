/*
 * Reads and writes the JSON tables that the economy tools work on. Read wraps the objects under
 * "datas" in Row, which gives their members as text or numbers. A Row holds the parsed object
 * itself, so a caller can change Members and hand the same objects to Write. Write and WriteRecord
 * turn objects into JSON through Members, and Save puts the finished text on disk.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Economy;

/// <summary>A row of a table by its member names.</summary>
internal sealed class Row(JsonObject members)
{
    public JsonObject Members { get; } = members;

    /// <summary>
    /// Strings and numbers read alike, as text; a missing or null member gives "".
    /// </summary>
    public string Text(string name) => Members[name]?.ToString() ?? "";

    /// <summary>
    /// Missing members and text that is no whole number, such as "1.5", give 0, just as a real 0
    /// does.
    /// </summary>
    public long Number(string name) => long.TryParse(Text(name), out long number) ? number : 0;

    /// <summary>
    /// Empty parts are skipped, so "3,,5" gives 3 and 5, but a part that is no number throws.
    /// </summary>
    public int[] Numbers(string name) => [.. Text(name).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
}

/// <summary>The tables below the content folder, one row a line.</summary>
internal sealed class Content(string folder)
{
    public const string Hub = "Davo3V/Config/";
    public const string Dialog = "Dialog/Config/";

    private static readonly JsonSerializerOptions plain = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
    };

    /// <summary>The content folder above the program.</summary>
    public static string Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (Directory.Exists(Path.Combine(folder.FullName, "content", "Davo3V")))
                return Path.Combine(folder.FullName, "content");

        throw new DirectoryNotFoundException("No content folder above the program.");
    }

    public List<Row> Read(string table)
    {
        string text = File.ReadAllText(Path.Combine(folder, table + ".json"));
        return [.. JsonNode.Parse(text)!["datas"]!.AsArray().Select(row => new Row(row!.AsObject()))];
    }

    /// <summary>The member names of a file that holds one record.</summary>
    public IEnumerable<string> ReadNames(string name) =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(folder, name + ".json")))!.AsObject().Select(member => member.Key);

    public string[] ReadLines(string name) => File.ReadAllLines(Path.Combine(folder, name));

    /// <summary>
    /// The whole text is built before Save opens the file, so lazy rows may still read the table
    /// they replace.
    /// </summary>
    public void Write(string table, IEnumerable<object> rows) =>
        Save(table + ".json", "{\"datas\": [\n" + string.Join(",\n", rows.Select(Line)) + "\n]}\n");

    /// <summary>Writes a file that holds one record, a member a line.</summary>
    public void WriteRecord(string name, object record) =>
        Save(name + ".json", "{\n" + string.Join(",\n", Members(record).Select(member => "  " + member)) + "\n}\n");

    /// <summary>
    /// The name needs its extension here, while Write and WriteRecord add ".json" themselves.
    /// </summary>
    public void WriteText(string name, IEnumerable<string> lines) => Save(name, string.Join('\n', lines) + "\n");

    private void Save(string name, string text)
    {
        string path = Path.Combine(folder, name);
        // Names carry subfolders, and WriteAllText fails when the folder is missing.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private static string Line(object row) => "{" + string.Join(", ", Members(row)) + "}";

    /// <summary>
    /// Null members are left out, so Text later reads them as "".
    /// </summary>
    private static IEnumerable<string> Members(object row) => JsonSerializer.SerializeToNode(row, plain)!.AsObject()
        .Where(member => member.Value != null).Select(member => $"\"{member.Key}\": {member.Value!.ToJsonString(plain)}");
}
