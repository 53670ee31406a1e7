using System.Text;

namespace Engine;

/// <summary>A JSON text that is broken or doesn't fit the type it is read into, with the place of the fault.</summary>
public sealed class JsonTextException : FormatException
{
    public JsonTextException(string message, int line, int column, Exception? inner = null)
        : base($"{message} (line {line}, column {column})", inner)
    {
        Line = line;
        Column = column;
    }

    private JsonTextException(string file, JsonTextException fault)
        : base($"{file}: {fault.Message}", fault) => (Line, Column) = (fault.Line, fault.Column);

    /// <summary>Counted from 1.</summary>
    public int Line { get; }

    /// <summary>Counted from 1, in characters.</summary>
    public int Column { get; }

    /// <summary>The same fault, with the name of the file in which it is.</summary>
    public JsonTextException In(string file) => new(file, this);

    internal static JsonTextException At(ReadOnlySpan<byte> utf8, long offset, string message, Exception? inner)
    {
        var before = utf8[..(int)Math.Clamp(offset, 0, utf8.Length)];
        int lineStart = before.LastIndexOf((byte)'\n') + 1;
        return new(message, before.Count((byte)'\n') + 1, Encoding.UTF8.GetCharCount(before[lineStart..]) + 1, inner);
    }

    internal static long OffsetOf(ReadOnlySpan<byte> utf8, long line, long byteInLine)
    {
        int start = 0;
        for (; line > 0; line--)
        {
            start += utf8[start..].IndexOf((byte)'\n') + 1;
        }

        return start + byteInLine;
    }
}
