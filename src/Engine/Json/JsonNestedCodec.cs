using System.Text.Json;

namespace Engine;

/// <summary>A field that stands in the text as an object with one member of this name. Where it stands plain, it is read as well.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NestedAsAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

internal sealed class JsonNestedCodec(JsonCodec inner, string name) : JsonCodec(inner.Type)
{
    private readonly JsonEncodedText name = JsonEncodedText.Encode(name);

    public override object? Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType != JsonTokenType.StartObject)
            return inner.Read(ref reader);

        object? value = null;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            bool isValue = reader.ValueTextEquals(name.EncodedUtf8Bytes);
            reader.Read();

            if (isValue)
            {
                value = inner.Read(ref reader);
            }
            else
            {
                reader.Skip();
            }
        }

        return value;
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        writer.WriteStartObject();
        writer.WritePropertyName(name);
        inner.Write(writer, value);
        writer.WriteEndObject();
    }
}
