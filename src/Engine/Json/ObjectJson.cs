using System.Reflection;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Maps any object: its readable properties, then its public fields, with dictionaries as objects. Members that a text lacks keep
/// the defaults of the type, and members that the type lacks are skipped.
/// </summary>
public static class ObjectJson
{
    private static readonly JsonFormat format = new MapperFormat();

    public static string Write(object? value) => value == null ? "null" : format.Write(value.GetType(), value);

    /// <summary>Null only where the text is the word null.</summary>
    public static T? Read<T>(string text) => (T?)format.Read(text, typeof(T));

    public static object? Read(string text, Type type) => format.Read(text, type);

    /// <summary>For callers that read or edit a text without knowing its type.</summary>
    public static JsonTree ReadTree(string text) => (JsonTree)format.Read(text, typeof(JsonTree))!;

    private sealed class MapperFormat : JsonFormat
    {
        internal override bool UsesRuntimeTypes => true;

        internal override IEnumerable<JsonMember> MembersOf(Type type)
        {
            var properties = type.GetProperties(BindingFlags.Instance | BindingFlags.Public)
                .Where(property => property.GetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                .Select(property => new JsonMember(this, property));
            return properties.Concat(FieldsOf(type).Select(field => new JsonMember(this, field)))
                .Where(member => !typeof(Delegate).IsAssignableFrom(member.Type));
        }

        internal override void WriteMissing(Utf8JsonWriter writer, JsonMember member) => writer.WriteNull(member.Name);
    }
}
