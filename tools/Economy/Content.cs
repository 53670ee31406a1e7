using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace Economy;

/// <summary>A row of a table by its member names.</summary>
internal sealed class Row(JsonObject members)
{
    public JsonObject Members { get; } = members;

    public string Text(string name) => Members[name]?.ToString() ?? "";

    public long Number(string name) => long.TryParse(Text(name), out var number) ? number : 0;

    public double Decimal(string name) => double.TryParse(Text(name), out var number) ? number : 0;

    public int[] Numbers(string name) => [.. Text(name).Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];
}

/// <summary>The tables below the content folder, one row a line.</summary>
internal sealed class Content(string folder)
{
    public const string Hub = "Davo3V/Config/";
    public const string Dialog = "Dialog/Config/";

    private static readonly JsonSerializerOptions Plain = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),
    };

    public List<Row> Read(string table)
    {
        var text = File.ReadAllText(Path.Combine(folder, table + ".json"));
        return [.. JsonNode.Parse(text)!["datas"]!.AsArray().Select(row => new Row(row!.AsObject()))];
    }

    public void Write(string table, IEnumerable<object> rows)
    {
        var path = Path.Combine(folder, table + ".json");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "{\"datas\": [\n" + string.Join(",\n", rows.Select(Line)) + "\n]}\n");
    }

    private static string Line(object row)
    {
        var members = JsonSerializer.SerializeToNode(row, Plain)!.AsObject();
        return "{" + string.Join(", ", members.Select(member => $"\"{member.Key}\": {member.Value!.ToJsonString(Plain)}")) + "}";
    }
}
