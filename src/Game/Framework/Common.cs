using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using QVFW;

/// <summary>Text and number helpers of the whole program, and the text coding that requests and names use.</summary>
public static partial class Common
{
    private const string Numerals = "零一二三四五六七八九十";

    /// <summary>Base64 of the text's UTF-8 bytes, with "*" for "+" and "@" for "/".</summary>
    public static string? Radozu64Encode(string? str) =>
        str == null ? null : Convert.ToBase64String(Encoding.UTF8.GetBytes(str)).Replace('+', '*').Replace('/', '@');

    /// <summary>Decodes such a text. Any other text is returned unchanged.</summary>
    public static string? Radozu64Decode(string? str)
    {
        try
        {
            return str == null ? null : Encoding.UTF8.GetString(Convert.FromBase64String(ToBase64(str)));
        }
        catch (FormatException)
        {
            return str;
        }
    }

    public static bool IsBase64Formatted(string? input) => input != null && IsBase64(ToBase64(input), out _);

    /// <summary>Decodes Base64, also the payload between the commas of a data address.</summary>
    public static bool IsBase64(string? base64Str, out byte[]? bytes)
    {
        bytes = null;
        if (string.IsNullOrEmpty(base64Str))
            return false;

        string payload = base64Str.Contains(',') ? base64Str.Split(',')[1] : base64Str;
        byte[] decoded = new byte[payload.Length];

        // The decoder itself would skip white space.
        if (payload.Any(char.IsWhiteSpace) || !Convert.TryFromBase64String(payload, decoded, out int length))
            return false;

        bytes = decoded[..length];
        return true;
    }

    /// <summary>The MD5 digest of the text in ASCII, where every other character counts as "?".</summary>
    public static string Md5Sum(string value) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(value)));

    public static bool GetInteger(string? input, out int output) =>
        int.TryParse(input, NumberStyles.Integer, CultureInfo.InvariantCulture, out output);

    public static int[] GetIntegerArray(string str) => StringTool.StringToIntegerArray(str);

    public static string SwapChar(string str, int a, int b) => StringTool.SwapChar(str, a, b);

    public static string? ReplaceString(string? srcString, string stringFlag, string replaceString) =>
        StringTool.ReplaceString(srcString, stringFlag, replaceString);

    public static string? StringRemoveTag(string? text) => StringTool.StringRemoveTag(text);

    public static float FloatDecimal(float value, int count) => (float)Math.Round(value, count);

    public static List<string> GetColorString(string text) => StringTool.GetColorString(text);

    /// <summary>The Chinese numeral of a number from 0 to 10.</summary>
    public static string DigitalUppercase(int number) => Numerals[number].ToString();

    private static string ToBase64(string str) => str.Replace('*', '+').Replace('@', '/');
}
