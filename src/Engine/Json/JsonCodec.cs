using System.Collections;
using System.Globalization;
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

internal sealed class JsonListCodec(JsonFormat format, Type type, Type item) : JsonCodec(type)
{
    private readonly Type listType = typeof(List<>).MakeGenericType(item);
    private readonly object? missing = item.IsValueType ? Activator.CreateInstance(item) : null;

    public override object? Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Null) return null;
        Expect(ref reader, JsonTokenType.StartArray, "A list");
        var codec = format.CodecOf(item);
        var items = (IList)Activator.CreateInstance(listType)!;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            items.Add(codec.Read(ref reader) ?? missing);
        }
        if (!Type.IsArray) return items;
        var array = Array.CreateInstance(item, items.Count);
        items.CopyTo(array, 0);
        return array;
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        var codec = format.CodecOf(item);
        writer.WriteStartArray();
        foreach (var one in (IEnumerable)value)
        {
            if (one == null)
            {
                writer.WriteNullValue();
            }
            else
            {
                format.WriteValue(writer, codec, one);
            }
        }
        writer.WriteEndArray();
    }
}

internal sealed class JsonDictionaryCodec(JsonFormat format, Type type, Type key, Type item) : JsonCodec(type)
{
    private readonly object? missing = item.IsValueType ? Activator.CreateInstance(item) : null;

    public override object? Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Null) return null;
        Expect(ref reader, JsonTokenType.StartObject, "An object");
        var codec = format.CodecOf(item);
        var items = (IDictionary)Activator.CreateInstance(Type)!;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var name = reader.GetString()!;
            reader.Read();
            items[KeyOf(name)] = codec.Read(ref reader) ?? missing;
        }
        return items;
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        var codec = format.CodecOf(item);
        writer.WriteStartObject();
        foreach (DictionaryEntry entry in (IDictionary)value)
        {
            writer.WritePropertyName(NameOf(entry.Key));
            if (entry.Value == null)
            {
                writer.WriteNullValue();
            }
            else
            {
                format.WriteValue(writer, codec, entry.Value);
            }
        }
        writer.WriteEndObject();
    }

    private static string NameOf(object key) =>
        key is Enum number ? number.ToString("D") : Convert.ToString(key, CultureInfo.InvariantCulture)!;

    private object KeyOf(string name)
    {
        if (key == typeof(string)) return name;
        if (!key.IsEnum) return Convert.ChangeType(name, key, CultureInfo.InvariantCulture);
        return Enum.TryParse(key, name, out var value) ? value : throw new FormatException($"\"{name}\" is no {key.Name}");
    }
}
