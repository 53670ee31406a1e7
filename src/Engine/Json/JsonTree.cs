/*
 * Holds a JSON value for code that has no type to read it into. A tree wraps one plain object
 * whose type decides the kind; lists and objects hold further trees. Read and Write walk them by
 * recursion, and JsonTreeCodec ties both into the other codecs. Scalars don't change once made,
 * but lists and objects are edited in place, so a tree that was put in two places shows an edit in
 * both.
 */
using System.Globalization;
using System.Text.Json;

namespace Engine;

public enum JsonKind
{
    Null,
    Bool,
    Int,
    Real,
    Text,
    List,
    Object,
}

/// <summary>
/// A JSON value without a type of its own, to look into and to edit. Asking for what isn't there gives null, or the fallback that
/// the caller names; numbers and texts convert where they can. Objects keep the order of their members.
/// </summary>
public sealed class JsonTree
{
    /// <summary>
    /// Null, bool, long, double, string, a List of trees or an OrderedDictionary of them. Kind and
    /// Write rely on nothing else getting in, which the private constructor ensures.
    /// </summary>
    private readonly object? value;

    private JsonTree(object? value) => this.value = value;

    public JsonKind Kind => value switch
    {
        null => JsonKind.Null,
        bool => JsonKind.Bool,
        long => JsonKind.Int,
        double => JsonKind.Real,
        string => JsonKind.Text,
        List<JsonTree> => JsonKind.List,
        _ => JsonKind.Object,
    };

    public int Count => Members?.Count ?? Items.Count;

    /// <summary>The items of a list; none for anything else.</summary>
    public IReadOnlyList<JsonTree> Items => value as List<JsonTree> ?? [];

    /// <summary>The names of an object's members; none for anything else.</summary>
    public IEnumerable<string> Names => Members?.Keys ?? Enumerable.Empty<string>();

    private OrderedDictionary<string, JsonTree>? Members => value as OrderedDictionary<string, JsonTree>;

    /// <summary>
    /// Unlike a missing name, an index that isn't there throws, as does any index on a value that
    /// is no list.
    /// </summary>
    public JsonTree this[int index] => Items[index];

    public JsonTree? this[string name]
    {
        // Null means that there is no such member; one that holds the word null gives a tree of
        // kind Null.
        get => Members?.GetValueOrDefault(name);
        // Setting null keeps the member, with a JSON null; Remove takes it out. A known name keeps
        // its place, a new one goes last.
        set => (Members ?? throw new InvalidOperationException($"A {Kind} has no member {name}"))[name] = value ?? new(null);
    }

    public static implicit operator JsonTree(bool flag) => new(flag);

    public static implicit operator JsonTree(long number) => new(number);

    public static implicit operator JsonTree(double number) => new(number);

    public static implicit operator JsonTree(string? text) => new(text);

    public static JsonTree NewObject() => new(new OrderedDictionary<string, JsonTree>());

    public void Add(JsonTree item) =>
        (value as List<JsonTree> ?? throw new InvalidOperationException($"A {Kind} takes no items")).Add(item);

    public bool Remove(string name) => Members?.Remove(name) ?? false;

    /// <summary>
    /// A number beyond int is not cut to 32 bits: 3000000000 gives the fallback.
    /// </summary>
    public int AsInt(int fallback = 0) => AsLong(fallback) is >= int.MinValue and <= int.MaxValue and var number ? (int)number : fallback;

    public long AsLong(long fallback = 0) => value switch
    {
        long number => number,
        bool flag => flag ? 1 : 0,
        string text when long.TryParse(text, CultureInfo.InvariantCulture, out long number) => number,
        _ => AsDouble(double.NaN) is > long.MinValue and < long.MaxValue and var real ? (long)real : fallback,
    };

    /// <summary>
    /// A flag gives the fallback here, though AsLong makes it 1 or 0.
    /// </summary>
    public double AsDouble(double fallback = 0) => value switch
    {
        long number => number,
        double number => number,
        string text when double.TryParse(text, CultureInfo.InvariantCulture, out double number) => number,
        _ => fallback,
    };

    /// <summary>
    /// The number 1 gives true, but the text 1 gives the fallback, as only the words true and false
    /// are parsed.
    /// </summary>
    public bool AsBool(bool fallback = false) => value switch
    {
        bool flag => flag,
        long number => number != 0,
        string text when bool.TryParse(text, out bool flag) => flag,
        _ => fallback,
    };

    /// <summary>A text as it is, a number or flag as JSON writes it; the fallback for lists, objects and null.</summary>
    public string AsText(string fallback = "") => value switch
    {
        string text => text,
        bool or long or double => ToString(),
        _ => fallback,
    };

    /// <summary>The value as JSON.</summary>
    public override string ToString() => ObjectJson.Write(this);

    /// <summary>
    /// Starts with the reader on the first token of the value and leaves it on the last, which the
    /// loops here and in the other codecs rely on.
    /// </summary>
    internal static JsonTree Read(ref Utf8JsonReader reader)
    {
        switch (reader.TokenType)
        {
            case JsonTokenType.StartArray:
                var items = new List<JsonTree>();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
                {
                    items.Add(Read(ref reader));
                }

                return new(items);
            case JsonTokenType.StartObject:
                var members = new OrderedDictionary<string, JsonTree>();
                while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
                {
                    string name = reader.GetString()!;
                    reader.Read();
                    // Of two equal names the last value wins, in the place of the first.
                    members[name] = Read(ref reader);
                }

                return new(members);
            case JsonTokenType.Number:
                // Without the cast both branches would become double, and 5 would be of kind Real.
                // 5.0 and numbers beyond long are Real.
                return new(reader.TryGetInt64(out long number) ? (object)number : reader.GetDouble());
            case JsonTokenType.True or JsonTokenType.False:
                return new(reader.GetBoolean());
            default:
                return new(reader.TokenType == JsonTokenType.Null ? null : reader.GetString());
        }
    }

    internal void Write(Utf8JsonWriter writer)
    {
        switch (value)
        {
            case null:
                writer.WriteNullValue();
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case long number:
                writer.WriteNumberValue(number);
                break;
            case double number:
                writer.WriteNumberValue(number);
                break;
            case string text:
                writer.WriteStringValue(text);
                break;
            case List<JsonTree> items:
                writer.WriteStartArray();
                items.ForEach(item => item.Write(writer));
                writer.WriteEndArray();
                break;
            default:
                WriteMembers(writer);
                break;
        }
    }

    private void WriteMembers(Utf8JsonWriter writer)
    {
        writer.WriteStartObject();
        foreach (var (name, member) in Members!)
        {
            writer.WritePropertyName(name);
            member.Write(writer);
        }

        writer.WriteEndObject();
    }
}

/// <summary>
/// JsonFormat also picks this codec for object, so a field declared as object is read as a tree.
/// </summary>
internal sealed class JsonTreeCodec() : JsonCodec(typeof(JsonTree))
{
    /// <summary>
    /// The word null comes back as a tree of kind Null, not as null, so JsonObjectCodec does set it
    /// on the member.
    /// </summary>
    public override object Read(ref Utf8JsonReader reader) => JsonTree.Read(ref reader);

    public override void Write(Utf8JsonWriter writer, object value) => ((JsonTree)value).Write(writer);
}
