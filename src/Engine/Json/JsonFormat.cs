/*
 * Turns objects into JSON text and back. Write and Read are the ways in: they look up the codec of
 * the asked type, and codecs of lists, dictionaries and objects call CodecOf again for what they
 * hold, so a value is walked by recursion. Subclasses choose the members and what to write for
 * null ones, and can step in around whole objects. Codecs are cached per format, as many of them
 * hold on to the format that made them.
 */
using System.Buffers;
using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>What the two JSON codecs share: the codec of each type, made once, and the way through a whole text.</summary>
internal abstract class JsonFormat
{
    /// <summary>
    /// Deeper nesting fails with an exception in both directions, so an object graph that loops
    /// back on itself stops here.
    /// </summary>
    private const int MaxDepth = 256;

    private static readonly JsonReaderOptions readerOptions = new()
    {
        AllowTrailingCommas = true,
        CommentHandling = JsonCommentHandling.Skip,
        MaxDepth = MaxDepth,
    };

    private static readonly JsonWriterOptions writerOptions = new()
    {
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        MaxDepth = MaxDepth,
        SkipValidation = true,
    };

    private readonly ConcurrentDictionary<Type, JsonCodec> codecs = new();

    /// <summary>
    /// Whether a value is written with all members of its own type. Otherwise it gets only
    /// those of the type that its field was declared with.
    /// </summary>
    internal abstract bool UsesRuntimeTypes { get; }

    internal abstract IEnumerable<JsonMember> MembersOf(Type type);

    /// <summary>
    /// Called in place of writing a null member, before its name is written, so an override that
    /// wants the member in the text writes the name too.
    /// </summary>
    internal abstract void WriteMissing(Utf8JsonWriter writer, JsonMember member);

    internal virtual void WriteObject(Utf8JsonWriter writer, JsonObjectCodec codec, object value) => codec.WriteMembers(writer, value);

    internal virtual void Finish(object value)
    {
    }

    internal string Write(Type type, object value)
    {
        var buffer = new ArrayBufferWriter<byte>(4096);
        // Disposing the writer flushes it; before that the buffer may lack the end of the text.
        using (var writer = new Utf8JsonWriter(buffer, writerOptions))
        {
            CodecOf(type).Write(writer, value);
        }

        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    internal object? Read(string text, Type type)
    {
        // The reader takes a byte order mark for a fault, so it goes first.
        byte[] utf8 = Encoding.UTF8.GetBytes(text.TrimStart('\uFEFF'));
        var reader = new Utf8JsonReader(utf8, readerOptions);
        try
        {
            reader.Read();
            object? value = CodecOf(type).Read(ref reader);
            // Only blanks and comments may follow the value; reading on makes the reader throw if
            // anything else does.
            reader.Read();
            return value;
        }
        catch (JsonException e)
        {
            long offset = JsonTextException.OffsetOf(utf8, e.LineNumber ?? 0, e.BytePositionInLine ?? 0);
            // The reader's message ends with its own position, counted from 0. It is cut off, as
            // the new exception adds one counted from 1.
            throw JsonTextException.At(utf8, offset, "Broken JSON: " + e.Message.Split(" LineNumber:")[0], e);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidOperationException)
        {
            throw JsonTextException.At(utf8, reader.TokenStartIndex, e.Message, e);
        }
    }

    internal JsonCodec CodecOf(Type type) => codecs.TryGetValue(type, out var codec) ? codec : codecs.GetOrAdd(type, MakeCodec);

    internal void WriteValue(Utf8JsonWriter writer, JsonCodec declared, object value)
    {
        bool isOther = UsesRuntimeTypes && value.GetType() != declared.Type;
        (isOther ? CodecOf(value.GetType()) : declared).Write(writer, value);
    }

    /// <summary>Vectors are stored as x, y and z.</summary>
    internal static bool IsVector(Type type) => type.Namespace == typeof(Vector3).Namespace;

    /// <summary>The type of a list's or array's items, or null.</summary>
    internal static Type? ItemTypeOf(Type type)
    {
        if (type.IsArray)
            return type.GetArrayRank() == 1 ? type.GetElementType() : null;
        if (!type.IsGenericType || type.GetGenericArguments() is not [var item] || item.IsByRefLike)
            return null;

        // A List of int fits IReadOnlyList of int, so that gives int. It doesn't fit a HashSet,
        // which gives null here and is refused by MakeCodec.
        return type != typeof(object) && type.IsAssignableFrom(typeof(List<>).MakeGenericType(item)) ? item : null;
    }

    /// <summary>The public fields, those of the base class first, in declared order.</summary>
    internal static IEnumerable<FieldInfo> FieldsOf(Type type)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        // Reflection promises no order, so the tokens restore the declared one.
        var own = type.GetFields(Own).OrderBy(field => field.MetadataToken);
        return type.BaseType is { } parent && parent != typeof(object) ? FieldsOf(parent).Concat(own) : own;
    }

    /// <summary>
    /// The order of the checks matters: string is enumerable too and must be taken as a scalar
    /// before the remaining enumerable types are refused.
    /// </summary>
    private JsonCodec MakeCodec(Type type)
    {
        if (type == typeof(JsonTree) || type == typeof(object))
            return new JsonTreeCodec();
        if (JsonScalarCodec.For(type) is { } scalar)
            return scalar;
        if (ItemTypeOf(type) is { } item)
            return new JsonListCodec(this, type, item);

        if (typeof(IDictionary).IsAssignableFrom(type) && type.IsGenericType && type.GetGenericArguments() is [var key, var value])
        {
            return new JsonDictionaryCodec(this, type, key, value);
        }

        if (type.IsPointer || type.IsArray || typeof(IEnumerable).IsAssignableFrom(type))
        {
            throw new NotSupportedException($"{type} can't be stored as JSON");
        }

        return new JsonObjectCodec(this, type);
    }
}
