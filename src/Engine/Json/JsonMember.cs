/*
 * Gives JsonObjectCodec one view of fields and properties: a name already encoded for the text, a
 * codec, and access by reflection. Exactly one of field and property is set, depending on the
 * public constructor used, and Get and Set choose their way by that.
 */
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>One field or property of a type.</summary>
internal sealed class JsonMember
{
    private readonly JsonFormat format;
    private readonly FieldInfo? field;
    private readonly PropertyInfo? property;
    private JsonCodec? codec;

    /// <summary>
    /// Members of vector types get lower case names, so X of a Vector3 is written and looked up as
    /// x.
    /// </summary>
    public JsonMember(JsonFormat format, FieldInfo field)
        : this(format, JsonFormat.IsVector(field.DeclaringType!) ? field.Name.ToLowerInvariant() : field.Name, field.FieldType)
    {
        this.field = field;
        CanSet = !field.IsInitOnly;
    }

    public JsonMember(JsonFormat format, PropertyInfo property)
        : this(format, property.Name, property.PropertyType)
    {
        this.property = property;
        // A private setter counts as none, so such a property is written but skipped on reading.
        CanSet = property.SetMethod is { IsPublic: true };
    }

    private JsonMember(JsonFormat format, string name, Type type)
    {
        this.format = format;
        Name = JsonEncodedText.Encode(name, JavaScriptEncoder.UnsafeRelaxedJsonEscaping);
        Type = type;
        TakesNull = !type.IsValueType || Nullable.GetUnderlyingType(type) != null;
    }

    public JsonEncodedText Name { get; }

    public Type Type { get; }

    public bool CanSet { get; }

    public bool TakesNull { get; }

    // Looked up late, since types may contain themselves.
    public JsonCodec Codec => codec ??= this.field?.GetCustomAttribute<NestedAsAttribute>() is { } nested
        ? new JsonNestedCodec(format.CodecOf(Type), nested.Name)
        : format.CodecOf(Type);

    public object? Get(object owner) => field != null ? field.GetValue(owner) : property!.GetValue(owner);

    /// <summary>
    /// A struct must come boxed and be kept in that box, or the change is lost with a copy.
    /// </summary>
    public void Set(object owner, object? value)
    {
        if (field != null)
        {
            field.SetValue(owner, value);
        }
        else
        {
            property!.SetValue(owner, value);
        }
    }
}
