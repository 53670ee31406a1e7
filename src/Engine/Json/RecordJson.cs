using System.Text.Json;

namespace Engine;

/// <summary>Lets a record keep what the codec can't store (such as a dictionary) in fields that it can.</summary>
public interface IRecordCallbacks
{
    void BeforeWrite();

    void AfterRead();
}

/// <summary>
/// Stores the public fields of classes marked <see cref="SerializableAttribute"/>, those of the base class first, in declared order.
/// Properties, dictionaries and fields of unmarked types are left out. A record has no missing texts and lists: they are written empty.
/// </summary>
public static class RecordJson
{
    private static readonly JsonFormat format = new RecordFormat();

    public static string Write(object record) => format.Write(RequireRecord(record.GetType()), record);

    public static T Read<T>(string text) => (T)Read(text, typeof(T));

    public static object Read(string text, Type type) => format.Read(text, RequireRecord(type)) ?? JsonObjectCodec.Create(type);

    private static Type RequireRecord(Type type) => RecordFormat.IsRecord(type)
        ? type
        : throw new NotSupportedException($"{type} is no record: mark the class [Serializable], or wrap a bare list in a record");

    private sealed class RecordFormat : JsonFormat
    {
        internal static bool IsRecord(Type type) =>
            IsVector(type) || (IsOurs(type) && type.IsDefined(typeof(SerializableAttribute), false));

        private static bool IsOurs(Type type) => !type.IsEnum && !type.IsArray && !type.IsAbstract
            && !$"{type.Namespace}.".StartsWith("System.", StringComparison.Ordinal);

        internal override bool UsesRuntimeTypes => false;

        internal override IEnumerable<JsonMember> MembersOf(Type type) => FieldsOf(type)
            .Where(field => !field.IsInitOnly && !field.IsDefined(typeof(NonSerializedAttribute), false) && CanStore(field.FieldType))
            .Select(field => new JsonMember(this, field));

        internal override void WriteMissing(Utf8JsonWriter writer, JsonMember member)
        {
            if (member.Type == typeof(string))
            {
                writer.WriteString(member.Name, "");
            }
            else if (ItemTypeOf(member.Type) != null)
            {
                writer.WriteStartArray(member.Name);
                writer.WriteEndArray();
            }
        }

        internal override void WriteObject(Utf8JsonWriter writer, JsonObjectCodec codec, object value)
        {
            (value as IRecordCallbacks)?.BeforeWrite();
            codec.WriteMembers(writer, value);
        }

        internal override void Finish(object value) => (value as IRecordCallbacks)?.AfterRead();

        private static bool CanStore(Type type) =>
            type.IsPrimitive || type.IsEnum || type == typeof(string) || (ItemTypeOf(type) is { } item ? CanStore(item) : IsRecord(type));
    }
}
