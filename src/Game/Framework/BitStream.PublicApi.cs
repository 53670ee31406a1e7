namespace QVFW;

/// <summary>A stream whose positions and counts are bits, each byte from its highest bit down.</summary>
public class BitStream(byte[] source) : Stream
{
    public BitStream(int capacity) : this(new byte[capacity])
    {
    }

    /// <summary>The bytes themselves, not a copy.</summary>
    public byte[] Source { get; set; } = source;

    public override bool CanRead => true;

    public override bool CanSeek => true;

    public override bool CanWrite => true;

    public override long Length => Source.Length * 8L;

    public override long Position { get; set; }

    public override void Flush() => throw new NotImplementedException();

    public override void SetLength(long value) => throw new NotImplementedException();

    public override long Seek(long offset, SeekOrigin origin) => Position = origin switch
    {
        SeekOrigin.Begin => offset,
        SeekOrigin.Current => Position + offset,
        SeekOrigin.End => Length + offset,
        _ => Position,
    };

    /// <summary>Reads bits to the start of the buffer; the offset skips bits of the stream.</summary>
    public override int Read(byte[] buffer, int offset, int count)
    {
        Position += offset;
        int read = (int)Math.Clamp(Length - Position, 0, count);
        Copy(Source, Position, buffer, 0, read);
        Position += read;
        return read;
    }

    /// <summary>Writes bits from the buffer, whose first bits the offset skips. What exceeds the stream is dropped.</summary>
    public override void Write(byte[] buffer, int offset, int count)
    {
        int written = (int)Math.Clamp(Length - Position, 0, count);
        Copy(buffer, offset, Source, Position, written);
        Position += written;
    }

    private static void Copy(byte[] from, long fromBit, byte[] to, long toBit, int count)
    {
        for (; count > 0; count--, fromBit++, toBit++)
        {
            int mask = 0x80 >> (int)(toBit % 8);
            bool set = (from[fromBit / 8] & (0x80 >> (int)(fromBit % 8))) != 0;
            to[toBit / 8] = (byte)(set ? to[toBit / 8] | mask : to[toBit / 8] & ~mask);
        }
    }
}
