using Engine;

namespace KVX;

/// <summary>Reads answers from outside, which may be anything, and writes values into texts whose form others rely on.</summary>
internal static class JsonText
{
    public static string Quote(string? value) => ObjectJson.Write(value);

    /// <summary>Null where the text is no JSON.</summary>
    public static JsonTree? ReadTree(string? text) => Read<JsonTree>(text);

    /// <inheritdoc cref="ReadTree"/>
    public static T? Read<T>(string? text) where T : class => HttpManager.TryRead<T>(text, out var data) ? data : null;
}
