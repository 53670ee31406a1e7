/*
 * Converts between JSON values and strings, primitives, decimals and enums, also in their nullable
 * forms. For decides whether a type belongs here. Read takes the common pairs of token and type
 * directly and hands the rest to Convert, which goes by the text of the token; enums go to
 * ReadEnum. Misfits throw FormatException or OverflowException, which JsonFormat.Read turns into a
 * fault with its place.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Texts, numbers, flags and enumerations (as numbers). Tables and servers mix these up, so "12" is read as a number and 12 as a text
/// where the type asks for it.
/// </summary>
internal sealed class JsonScalarCodec : JsonCodec
{
    /// <summary>
    /// The type without its Nullable, so int for int?, while Type keeps the declared one.
    /// </summary>
    private readonly Type scalar;
    private readonly TypeCode code;

    private JsonScalarCodec(Type type, Type scalar)
        : base(type)
    {
        this.scalar = scalar;
        code = Type.GetTypeCode(scalar);
    }

    public static JsonScalarCodec? For(Type type)
    {
        var scalar = Nullable.GetUnderlyingType(type) ?? type;
        return scalar == typeof(string) || scalar.IsEnum || (scalar.IsPrimitive && scalar != typeof(nint) && scalar != typeof(nuint))
            || scalar == typeof(decimal) ? new(type, scalar) : null;
    }

    public override object? Read(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Null)
            return null;

        if (reader.TokenType is JsonTokenType.StartArray or JsonTokenType.StartObject)
        {
            throw new FormatException($"A value of type {scalar.Name} is needed here, not {reader.TokenType}");
        }

        if (scalar.IsEnum)
            return ReadEnum(ref reader);

        switch (code)
        {
            case TypeCode.String:
                // A number or flag becomes a text just as it stands, so 1.50 stays 1.50.
                return reader.TokenType == JsonTokenType.String ? reader.GetString() : Encoding.UTF8.GetString(reader.ValueSpan);
            // 12.5 or a number beyond int fails TryGetInt32 and goes on to Convert.
            case TypeCode.Int32 when reader.TokenType == JsonTokenType.Number && reader.TryGetInt32(out int whole):
                return whole;
            case TypeCode.Single when reader.TokenType == JsonTokenType.Number:
                return reader.GetSingle();
            case TypeCode.Double when reader.TokenType == JsonTokenType.Number:
                return reader.GetDouble();
            case TypeCode.Boolean when reader.TokenType is JsonTokenType.True or JsonTokenType.False:
                return reader.GetBoolean();
            default:
                return Convert(ref reader);
        }
    }

    public override void Write(Utf8JsonWriter writer, object value)
    {
        switch (value)
        {
            case string text:
                writer.WriteStringValue(text);
                break;
            case Enum:
                writer.WriteNumberValue(((IConvertible)value).ToInt64(null));
                break;
            case int whole:
                writer.WriteNumberValue(whole);
                break;
            case bool flag:
                writer.WriteBooleanValue(flag);
                break;
            case float number when float.IsFinite(number):
                writer.WriteNumberValue(number);
                break;
            case double number when double.IsFinite(number):
                writer.WriteNumberValue(number);
                break;
            // JSON has no number for NaN or infinity, so they go as texts, which Convert parses
            // again.
            case float or double or char:
                writer.WriteStringValue(System.Convert.ToString(value, CultureInfo.InvariantCulture));
                break;
            default:
                // What is left, such as long, byte and decimal, fits decimal without loss.
                writer.WriteNumberValue(System.Convert.ToDecimal(value, CultureInfo.InvariantCulture));
                break;
        }
    }

    private object ReadEnum(ref Utf8JsonReader reader)
    {
        if (reader.TokenType == JsonTokenType.Number && reader.TryGetInt64(out long number))
        {
            // The number needs no named value; one without a name is kept as it is.
            return Enum.ToObject(scalar, number);
        }

        string text = TextOf(ref reader);
        // An empty text counts as 0. Otherwise a name in its exact case will do, or digits in
        // quotes.
        return text.Length == 0 ? Enum.ToObject(scalar, 0) : Enum.TryParse(scalar, text, out object? value) ? value : throw Unfit(text);
    }

    private object Convert(ref Utf8JsonReader reader)
    {
        string text = TextOf(ref reader);
        if (code == TypeCode.Char)
            return text.Length == 1 ? text[0] : throw Unfit(text);
        if (code == TypeCode.Boolean && bool.TryParse(text, out bool flag))
            return flag;

        // Real numbers are parsed as double, since decimal has a smaller range and no infinity.
        if (code is TypeCode.Single or TypeCode.Double && double.TryParse(text, CultureInfo.InvariantCulture, out double real))
        {
            return System.Convert.ChangeType(real, code, CultureInfo.InvariantCulture);
        }

        // An empty text gets here for real numbers and bool as well, and ends as 0 or false.
        text = text switch { "" or "false" => "0", "true" => "1", _ => text };
        if (!decimal.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out decimal number))
        {
            throw Unfit(text);
        }

        // Whole types drop the fraction, so 12.9 gives 12, where ChangeType alone would round to
        // 13. A number out of range, such as 300 for a byte, throws OverflowException below.
        number = code == TypeCode.Decimal ? number : decimal.Truncate(number);
        return System.Convert.ChangeType(number, code, CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// ValueSpan holds the raw bytes, which is enough for numbers and flags; a string needs
    /// GetString to resolve its escapes.
    /// </summary>
    private static string TextOf(ref Utf8JsonReader reader) =>
        reader.TokenType == JsonTokenType.String ? reader.GetString()!.Trim() : Encoding.UTF8.GetString(reader.ValueSpan);

    private FormatException Unfit(string text) => new($"\"{text}\" is no value of type {scalar.Name}");
}
