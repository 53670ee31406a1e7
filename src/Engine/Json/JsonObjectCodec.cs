/*
 * Reads and writes a class or struct as a JSON object with the members that the format lists. Read
 * makes the owner first and sets members as they come, so those that the text leaves out keep
 * their defaults. Write goes through the format's WriteObject, which by default comes back to
 * WriteMembers, so a format can change what happens around it. The member tables are filled in the
 * constructor and only read afterwards.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Engine;

/// <summary>Classes and structs, member by member.</summary>
internal sealed class JsonObjectCodec : JsonCodec
{
    private readonly JsonFormat format;
    private readonly JsonMember[] members;
    private readonly Dictionary<string, JsonMember> byName;

    public JsonObjectCodec(JsonFormat format, Type type)
        : base(type)
    {
        this.format = format;

        // A field that hides one of its base class takes its place.
        byName = [];
        foreach (var member in format.MembersOf(type))
        {
            byName[member.Name.Value] = member;
        }

        members = [.. byName.Values];
    }

    /// <summary>A new object with the defaults of its constructor, or with none where the constructor wants arguments.</summary>
    public static object Create(Type type)
    {
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // Structs can be made without a declared constructor, and private constructors of classes
        // are used too.
        return type.IsValueType || type.GetConstructor(Any, Type.EmptyTypes) != null
            ? Activator.CreateInstance(type, nonPublic: true)!
            : RuntimeHelpers.GetUninitializedObject(type);
    }

    public override object? Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return null;

        Expect(ref reader, JsonTokenType.StartObject, "An object");
        object owner = Create(Type);
        int next = 0;
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var member = Find(ref reader, ref next);
            reader.Read();

            // Unknown and read-only members are passed over whole, with what is nested in them.
            if (member is not { CanSet: true })
            {
                reader.Skip();
                continue;
            }

            object? value = member.Codec.Read(ref reader);
            // Null overwrites a default only where the type can hold it and the format uses
            // runtime types; otherwise the default stays.
            if (value != null || (member.TakesNull && format.UsesRuntimeTypes))
                member.Set(owner, value);
        }

        format.Finish(owner);
        return owner;
    }

    public override void Write(Utf8JsonWriter writer, object value) => format.WriteObject(writer, this, value);

    public void WriteMembers(Utf8JsonWriter writer, object owner)
    {
        writer.WriteStartObject();
        foreach (var member in members)
        {
            if (member.Get(owner) is not { } value)
            {
                format.WriteMissing(writer, member);
                continue;
            }

            writer.WritePropertyName(member.Name);
            format.WriteValue(writer, member.Codec, value);
        }

        writer.WriteEndObject();
    }

    // Texts mostly name the members in our own order, so the next one is tried before the table.
    private JsonMember? Find(ref Utf8JsonReader reader, ref int next)
    {
        if (next < members.Length && reader.ValueTextEquals(members[next].Name.EncodedUtf8Bytes))
        {
            return members[next++];
        }

        if (!byName.TryGetValue(reader.GetString()!, out var member))
            return null;

        // The guess goes on after the member found: with a, b, c in our order and a, c in the
        // text, c comes from the table and next becomes 3, past the end. An unknown name leaves
        // next as it was.
        next = Array.IndexOf(members, member) + 1;
        return member;
    }
}
