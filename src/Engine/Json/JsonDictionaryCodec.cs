/*
 * Maps a dictionary type to a JSON object and back through the non-generic IDictionary, so the
 * types of keys and items need not be known here. Keys pass through NameOf and KeyOf, items
 * through the codec that the format holds for the item type.
 */
using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Reads and writes dictionaries as objects, with the keys as names of the members.</summary>
internal sealed class JsonDictionaryCodec(JsonFormat format, Type type, Type key, Type item) : JsonCodec(type)
{
    /// <summary>
    /// A null item becomes the default of a value type, such as 0 for int, as null can't be stored
    /// there.
    /// </summary>
    private readonly object? missing = item.IsValueType ? Activator.CreateInstance(item) : null;

    public override object? Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return null;

        Expect(ref reader, JsonTokenType.StartObject, "An object");
        var codec = format.CodecOf(item);
        var items = (IDictionary)Activator.CreateInstance(Type)!;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            string name = reader.GetString()!;
            reader.Read();
            // The indexer lets the last of two equal names win, where Add would throw.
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

    /// <summary>
    /// Enum keys are written as their number, which Enum.TryParse in KeyOf accepts as well as a
    /// name.
    /// </summary>
    private static string NameOf(object key) =>
        key is Enum number ? number.ToString("D") : Convert.ToString(key, CultureInfo.InvariantCulture)!;

    private object KeyOf(string name)
    {
        if (key == typeof(string))
            return name;
        if (!key.IsEnum)
            return Convert.ChangeType(name, key, CultureInfo.InvariantCulture);

        return Enum.TryParse(key, name, out object? value) ? value : throw new FormatException($"\"{name}\" is no {key.Name}");
    }
}
