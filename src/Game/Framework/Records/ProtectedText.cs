using System.Buffers;
using System.Globalization;
using System.Text;

namespace QVFW;

/// <summary>
/// A text as it is stored with the protection switched on: its code, a bar and a checksum. It lies in a shared buffer until it is disposed.
/// </summary>
internal readonly struct ProtectedText : IDisposable
{
    private const string ChecksumLog = "log7z.log";
    private const uint SaveAddend = 7349;
    private const uint LogAddend = 2861;
    private const int SumSize = 21; // the bar and twenty digits

    private readonly byte[] buffer;
    private readonly int length;

    public ProtectedText(string fileName, string text)
    {
        byte[] plain = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetMaxByteCount(text.Length));
        buffer = ArrayPool<byte>.Shared.Rent(EncodingExtensions.EncodedSize(plain.Length) + SumSize);
        length = EncodingExtensions.Encode(plain.AsSpan(0, Encoding.UTF8.GetBytes(text, plain)), buffer);
        ArrayPool<byte>.Shared.Return(plain);
        Checksum = (ulong)EncodingExtensions.Checksum(Bytes) + (IsLog(fileName) ? LogAddend : SaveAddend);
        length += Encoding.ASCII.GetBytes($"|{Checksum}", buffer.AsSpan(length));
    }

    public ulong Checksum { get; }

    public ReadOnlySpan<byte> Bytes => buffer.AsSpan(0, length);

    public void Dispose() => ArrayPool<byte>.Shared.Return(buffer);

    /// <summary>Whether the switches of the program want this file in its protected form.</summary>
    public static bool IsFor(string fileName) => SysConfig.EnableEncrypt
        && (IsLog(fileName) || HasEnding(fileName, ".json") || HasEnding(fileName, ".cache") || HasEnding(fileName, ".txt"));

    /// <summary>Whether the file is the log of checksums. Its own checksum stands nowhere, so it can't be checked.</summary>
    public static bool IsLog(string fileName) => HasEnding(fileName, ChecksumLog);

    public static bool HasEnding(string fileName, string ending) => fileName.LastIndexOf(ending, StringComparison.Ordinal) > 0;

    /// <summary>
    /// The text of a file, given the bytes that the file holds. A protected save stays readable after the protection was switched off.
    /// </summary>
    public static string Read(string fileName, byte[] stored) =>
        IsFor(fileName) || IsIntact(stored, out _) ? Decode(fileName, stored) : Encoding.UTF8.GetString(Trim(stored));

    /// <summary>As <see cref="Read"/>, but refuses a damaged protected text whatever the switch says.</summary>
    public static string Decode(string fileName, byte[] stored)
    {
        var text = Trim(stored);
        if (text.Length == 0)
            return "";

        bool isUnchecked = text[0] == 0 || IsLog(fileName);
        text = Trim(text.TrimStart((byte)0));
        if (!Split(text, out var code, out ulong sum))
            return Encoding.UTF8.GetString(text);

        if (!isUnchecked && sum != ChecksumOf(code))
            throw new InvalidDataException("CRC ERROR");

        return Encoding.UTF8.GetString(EncodingExtensions.Decode(code));
    }

    /// <summary>Whether a save is protected and matches its checksum, which is handed out.</summary>
    public static bool IsIntact(byte[] stored, out ulong checksum) =>
        Split(Trim(stored), out var code, out checksum) && checksum == ChecksumOf(code);

    /// <summary>What the checksum of a protected save has to be; null for a plain one.</summary>
    public static ulong? ChecksumOf(byte[] stored) => Split(Trim(stored), out var code, out _) ? ChecksumOf(code) : null;

    private static ulong ChecksumOf(ReadOnlySpan<byte> code) => (ulong)EncodingExtensions.Checksum(code) + SaveAddend;

    /// <summary>
    /// Takes a protected text apart at its bar. False for a plain text. A checksum that is no number counts as 0, which none is.
    /// </summary>
    private static bool Split(ReadOnlySpan<byte> text, out ReadOnlySpan<byte> code, out ulong sum)
    {
        int bar = text.IndexOf((byte)'|');
        bool isProtected = bar > 0 && !text.ContainsAny((byte)':', (byte)'}');
        code = isProtected ? text[..bar] : default;
        sum = 0;
        if (isProtected)
            _ = ulong.TryParse(text[(bar + 1)..], CultureInfo.InvariantCulture, out sum);

        return isProtected;
    }

    private static ReadOnlySpan<byte> Trim(ReadOnlySpan<byte> text) =>
        (text.StartsWith(Encoding.UTF8.Preamble) ? text[3..] : text).Trim(" \t\r\n"u8);
}
