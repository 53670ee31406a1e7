using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;

namespace KVX;

/// <summary>
/// Keeps a copy of files that people have written, when a tool writes them anew and couldn't read all of them: damaged ones, and those
/// with fields that the tool doesn't know.
/// </summary>
internal static class UnreadFiles
{
    /// <summary>Copies a file under the first free name, unless a record of type <typeparamref name="T"/> holds all of it.</summary>
    public static void Keep<T>(string path)
    {
        if (!File.Exists(path) || IsHeld<T>(File.ReadAllText(path)))
            return;

        int number = 1;
        while (File.Exists($"{path}.{number}.old"))
            number++;

        File.Copy(path, $"{path}.{number}.old");
        Log.Warn($"Not all of {path} could be read. It is kept as {Path.GetFileName(path)}.{number}.old");
    }

    private static bool IsHeld<T>(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return true;

        try
        {
            return IsIn(JsonNode.Parse(text), JsonNode.Parse(RecordJson.Write(RecordJson.Read<T>(text)!)));
        }
        catch (Exception fault) when (fault is JsonException or JsonTextException)
        {
            return false;
        }
    }

    private static bool IsIn(JsonNode? part, JsonNode? whole) => (part, whole) switch
    {
        (null, _) => true,
        (JsonObject a, JsonObject b) => a.All(field => b.ContainsKey(field.Key) && IsIn(field.Value, b[field.Key])),
        (JsonArray a, JsonArray b) => a.Count == b.Count && a.Zip(b).All(pair => IsIn(pair.First, pair.Second)),
        _ => whole != null && JsonNode.DeepEquals(part, whole),
    };
}
