using System.Text.Json;

namespace Engine;

/// <summary>Reads and writes the values of one type.</summary>
internal abstract class JsonCodec(Type type)
{
    public Type Type { get; } = type;

    /// <summary>Null for the word null.</summary>
    public abstract object? Read(ref Utf8JsonReader reader);

    public abstract void Write(Utf8JsonWriter writer, object value);

    protected static void Expect(ref Utf8JsonReader reader, JsonTokenType token, string what)
    {
        if (reader.TokenType != token)
        {
            throw new FormatException($"{what} is needed here, not {reader.TokenType}");
        }
    }
}
