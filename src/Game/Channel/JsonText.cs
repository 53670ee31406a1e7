using Engine;

namespace KVX;

/// <summary>Reads answers from outside, which may be anything.</summary>
internal static class JsonText
{
    /// <summary>Null where the text is no JSON.</summary>
    public static JsonTree? ReadTree(string? text) => Try(text, ObjectJson.ReadTree);

    /// <inheritdoc cref="ReadTree"/>
    public static T? Read<T>(string? text) where T : class => Try(text, ObjectJson.Read<T>);

    private static T? Try<T>(string? text, Func<string, T?> read) where T : class
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : read(text);
        }
        catch (JsonTextException)
        {
            return null;
        }
    }
}
