using System.Buffers.Binary;
using System.Text;

namespace QVFW;

/// <summary>
/// The coding of protected saves: bytes as letters and digits, six bits a symbol, and a checksum of them.
/// The order of the letters and the checksum's generator are the format's own.
/// </summary>
public static class EncodingExtensions
{
    private const string Symbols = "qT5hZ0sLxW8cJmRvE2aUyK7fNgBpD3iOoXlH9wCjQ4tVrGkS6eYnFbA1dPzIuM";
    private const uint Generator = 0xB8D3A64F;
    private const uint ZipGenerator = 0xEDB88320;

    // Six bits have two values too many for 62 symbols. So the last two symbols stand for five bits each, 11110 and 11111, whatever bit
    // follows them: 111100 and 111101 are written as the first, 111110 and 111111 as the second.
    private const int FirstOfFiveBits = 60;
    private const int SecondOfFiveBits = 61;

    /// <summary>What turns the number of such a symbol into its five bits.</summary>
    private const int ToFiveBits = 0b11110 - FirstOfFiveBits;

    private static readonly byte[] codes = Encoding.ASCII.GetBytes(Symbols);
    private static readonly sbyte[] symbolValues = MakeValues();
    private static readonly uint[] crcTable = MakeCrcTable(Generator);
    private static readonly uint[] zipTable = MakeCrcTable(ZipGenerator);

    public static string Base62CodingSpace => Symbols;

    public static string ToBase62(byte[] bytes) => ToBase62(bytes.AsSpan());

    internal static string ToBase62(ReadOnlySpan<byte> bytes)
    {
        byte[] text = new byte[EncodedSize(bytes.Length)];
        return Encoding.ASCII.GetString(text, 0, Encode(bytes, text));
    }

    /// <exception cref="FormatException">The text holds another character.</exception>
    public static byte[] FromBase62(string text) => Decode(Encoding.UTF8.GetBytes(text));

    public static ulong GetCRC32Str(string text) => Checksum(Encoding.UTF8.GetBytes(text));

    /// <summary>The most that so many bytes can need.</summary>
    internal static int EncodedSize(int bytes) => (int)(bytes * 8L / 5) + 1;

    internal static int Encode(ReadOnlySpan<byte> bytes, Span<byte> text)
    {
        // The lowest bits that are still to be written, and how many they are.
        ulong bits = 0;
        int count = 0;
        int length = 0;
        while (count >= 6 || bytes.Length > 0)
        {
            if (count < 6 && bytes.Length >= 4)
            {
                bits = (bits << 32) | BinaryPrimitives.ReadUInt32BigEndian(bytes);
                count += 32;
                bytes = bytes[4..];
            }
            else if (count < 6)
            {
                bits = (bits << 8) | bytes[0];
                count += 8;
                bytes = bytes[1..];
            }

            int symbol = (int)(bits >> (count - 6)) & 0x3F;
            bool isShort = symbol >= FirstOfFiveBits;
            if (isShort)
                symbol = symbol < 0b111110 ? FirstOfFiveBits : SecondOfFiveBits;

            text[length++] = codes[symbol];
            count -= isShort ? 5 : 6;
        }

        text[length++] = codes[(int)bits & ((1 << count) - 1)];
        return length;
    }

    internal static byte[] Decode(ReadOnlySpan<byte> text)
    {
        byte[] bytes = new byte[text.Length * 6 / 8];
        int length = 0, bits = 0, count = 0;
        for (int i = 0; i < text.Length - 1; i++)
        {
            int symbol = ValueOf(text[i]);
            bool isShort = symbol >= FirstOfFiveBits;
            int size = isShort ? 5 : 6;
            bits = (bits << size) | (isShort ? symbol + ToFiveBits : symbol);
            count += size;
            if (count >= 8)
            {
                count -= 8;
                bytes[length++] = (byte)(bits >> count);
                bits &= (1 << count) - 1;
            }
        }

        // The last symbol holds what the last byte still lacks.
        if (text.Length > 0 && count > 0)
            bytes[length++] = (byte)((bits << (8 - count)) | ValueOf(text[^1]));

        return bytes[..length];
    }

    internal static uint Checksum(ReadOnlySpan<byte> text) => Checksum(text, crcTable);

    /// <summary>The checksum that a zip file keeps of each of its entries.</summary>
    internal static uint ZipChecksum(ReadOnlySpan<byte> data) => Checksum(data, zipTable);

    /// <summary>A CRC-32 that takes eight bytes at a time, since saves can be large.</summary>
    private static uint Checksum(ReadOnlySpan<byte> text, uint[] table)
    {
        uint crc = uint.MaxValue;
        for (; text.Length >= 8; text = text[8..])
        {
            ulong next = BinaryPrimitives.ReadUInt64LittleEndian(text) ^ crc;
            crc = table[0x700 + (byte)next] ^ table[0x600 + (byte)(next >> 8)]
                ^ table[0x500 + (byte)(next >> 16)] ^ table[0x400 + (byte)(next >> 24)]
                ^ table[0x300 + (byte)(next >> 32)] ^ table[0x200 + (byte)(next >> 40)]
                ^ table[0x100 + (byte)(next >> 48)] ^ table[(byte)(next >> 56)];
        }

        foreach (byte next in text)
            crc = table[(byte)(crc ^ next)] ^ (crc >> 8);

        return ~crc;
    }

    private static int ValueOf(byte code) => symbolValues[code] is >= 0 and var value ? value : throw new FormatException("No Base62 text");

    private static sbyte[] MakeValues()
    {
        sbyte[] values = new sbyte[256];
        Array.Fill(values, (sbyte)-1);

        for (int i = 0; i < codes.Length; i++)
            values[codes[i]] = (sbyte)i;

        return values;
    }

    /// <summary>Eight tables in a row, one for each place that a byte can have among eight.</summary>
    private static uint[] MakeCrcTable(uint generator)
    {
        uint[] table = new uint[8 * 256];
        for (uint i = 0; i < 256; i++)
        {
            uint crc = i;
            for (int round = 0; round < 8; round++)
                crc = (crc & 1) != 0 ? (crc >> 1) ^ generator : crc >> 1;

            table[i] = crc;
        }

        for (int i = 256; i < table.Length; i++)
        {
            uint before = table[i - 256];
            table[i] = table[(byte)before] ^ (before >> 8);
        }

        return table;
    }
}
