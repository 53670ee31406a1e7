/*
 * Maps JSON arrays to lists and arrays, item by item, through the codec of the item type. Read
 * gathers into a List in either case and copies it only when an array is wanted.
 */
using System.Collections;
using System.Text.Json;

namespace Engine;

/// <summary>Reads and writes lists and arrays.</summary>
internal sealed class JsonListCodec(JsonFormat format, Type type, Type item) : JsonCodec(type)
{
    private readonly Type listType = typeof(List<>).MakeGenericType(item);
    /// <summary>
    /// Replaces null where the item is a value type: [1, null] read as int gives 1 and 0.
    /// </summary>
    private readonly object? missing = item.IsValueType ? Activator.CreateInstance(item) : null;

    public override object? Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return null;

        Expect(ref reader, JsonTokenType.StartArray, "A list");
        var codec = format.CodecOf(item);
        var items = (IList)Activator.CreateInstance(listType)!;
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            items.Add(codec.Read(ref reader) ?? missing);
        }

        // An interface type such as IReadOnlyList gets the List itself. An array has to wait until
        // here, where its length is known.
        if (!Type.IsArray)
            return items;

        var array = Array.CreateInstance(item, items.Count);
        items.CopyTo(array, 0);
        return array;
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        var codec = format.CodecOf(item);
        writer.WriteStartArray();

        foreach (object? one in (IEnumerable)value)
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
