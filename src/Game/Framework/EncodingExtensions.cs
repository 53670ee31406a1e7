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

    // Six bits have two values too many for 62 symbols, so these two stand for five bits each.
    private const int FiveBits11110 = 60;
    private const int FiveBits11111 = 61;

    private static readonly byte[] Codes = Encoding.ASCII.GetBytes(Symbols);
    private static readonly sbyte[] Values = MakeValues();
    private static readonly uint[][] CrcTables = MakeCrcTables();

    public static string Base62CodingSpace => Symbols;

    public static string ToBase62(byte[] bytes) => Encoding.ASCII.GetString(Encode(bytes));

    /// <exception cref="FormatException">The text holds another character.</exception>
    public static byte[] FromBase62(string text) => Decode(Encoding.UTF8.GetBytes(text));

    public static ulong GetCRC32Str(string text) => Checksum(Encoding.UTF8.GetBytes(text));

    internal static ReadOnlySpan<byte> Encode(ReadOnlySpan<byte> bytes)
    {
        byte[] text = new byte[(bytes.Length * 8 / 5) + 1];
        int length = 0, bits = 0, count = 0;
        foreach (byte next in bytes)
        {
            bits = (bits << 8) | next;
            count += 8;
            while (count >= 6)
            {
                int value = (bits >> (count - 6)) & 0x3F;
                bool isShort = value >= 60;
                text[length++] = Codes[isShort ? value >> 1 == 30 ? FiveBits11110 : FiveBits11111 : value];
                count -= isShort ? 5 : 6;
            }
            bits &= (1 << count) - 1;
        }
        text[length++] = Codes[bits];
        return text.AsSpan(0, length);
    }

    internal static byte[] Decode(ReadOnlySpan<byte> text)
    {
        byte[] bytes = new byte[text.Length * 6 / 8];
        int length = 0, bits = 0, count = 0;
        for (int i = 0; i < text.Length - 1; i++)
        {
            int value = ValueOf(text[i]);
            int size = value >= 60 ? 5 : 6;
            bits = (bits << size) | (value >= 60 ? value - 30 : value);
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
        {
            bytes[length++] = (byte)((bits << (8 - count)) | ValueOf(text[^1]));
        }
        return bytes[..length];
    }

    /// <summary>A CRC-32 that takes four bytes at a time, since saves can be large.</summary>
    internal static uint Checksum(ReadOnlySpan<byte> text)
    {
        uint crc = uint.MaxValue;
        var (t0, t1, t2, t3) = (CrcTables[0], CrcTables[1], CrcTables[2], CrcTables[3]);
        for (; text.Length >= 4; text = text[4..])
        {
            crc ^= System.Buffers.Binary.BinaryPrimitives.ReadUInt32LittleEndian(text);
            crc = t3[crc & 0xFF] ^ t2[(crc >> 8) & 0xFF] ^ t1[(crc >> 16) & 0xFF] ^ t0[crc >> 24];
        }
        foreach (byte next in text)
        {
            crc = t0[(crc ^ next) & 0xFF] ^ (crc >> 8);
        }
        return ~crc;
    }

    private static int ValueOf(byte code) => Values[code] is >= 0 and var value ? value : throw new FormatException("No Base62 text");

    private static sbyte[] MakeValues()
    {
        var values = new sbyte[256];
        Array.Fill(values, (sbyte)-1);
        for (int i = 0; i < Codes.Length; i++)
        {
            values[Codes[i]] = (sbyte)i;
        }
        return values;
    }

    private static uint[][] MakeCrcTables()
    {
        uint[][] tables = [new uint[256], new uint[256], new uint[256], new uint[256]];
        for (uint i = 0; i < 256; i++)
        {
            uint crc = i;
            for (int round = 0; round < 8; round++)
            {
                crc = (crc & 1) != 0 ? (crc >> 1) ^ Generator : crc >> 1;
            }
            tables[0][i] = crc;
        }
        for (int i = 0; i < 256; i++)
        {
            for (int table = 1; table < 4; table++)
            {
                uint before = tables[table - 1][i];
                tables[table][i] = (before >> 8) ^ tables[0][before & 0xFF];
            }
        }
        return tables;
    }
}
