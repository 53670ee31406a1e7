using Engine;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Desktop;

/// <summary>A picture of things that stand still, with its depth unless it is only put back.</summary>
/// <remarks>
/// A software driver copies pixels as they are when nothing has to be converted: a twentieth of the time. So the picture is kept
/// in the window's own formats and, as a window's rows run the other way, upside down.
/// </remarks>
internal sealed unsafe class StillPicture(GL gl, bool hasDepth = true) : IDisposable
{
    public const int DepthBits = 24;
    public const int StencilBits = 8;

    /// <summary>Rows that slide by the same way, as if all that they show were equally far away.</summary>
    private const int BandHeight = 32;

    /// <summary>How many columns are looked at, and each how many-th row of them, to learn how far away a band is.</summary>
    private const int ColumnsMeasured = 7;
    private const int RowsBetween = 4;

    private readonly ClearBufferMask content = hasDepth
        ? ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit
        : ClearBufferMask.ColorBufferBit;

    private uint buffer;
    private uint colors;
    private uint depth;
    private SKSizeI size;
    private uint[] depths = [];
    private float[] distances = [];

    /// <summary>By how much 1/distance differs at most within a band: by so much more or less do single things slide.</summary>
    private float spread;
    private bool isMeasured;

    /// <summary>From where it is seen.</summary>
    public StillView Seen { get; private set; }

    /// <summary>Whether it shows what was there when it was drawn, apart from <see cref="Outdated"/>.</summary>
    public bool IsKept { get; private set; }

    /// <summary>Where it doesn't show any more what is there.</summary>
    public List<Bounds> Outdated { get; } = [];

    /// <summary>Notes that it gets a new content.</summary>
    public void Begin(in StillView view)
    {
        Seen = view;
        IsKept = true;
        Outdated.Clear();
    }

    public void Forget()
    {
        IsKept = false;
        Outdated.Clear();
    }

    /// <summary>Directs all drawing here, which has to be upside down.</summary>
    public void Bind()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
        gl.Viewport(0, 0, (uint)size.Width, (uint)size.Height);
    }

    /// <summary>Puts the picture into its area of the window.</summary>
    public void CopyTo(SKRectI area) => Copy(area, 0, size.Height, 0);

    /// <summary>Keeps what an area of the window shows.</summary>
    public void CopyFrom(SKRectI area)
    {
        Fit(area.Size);
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, buffer);
        gl.BlitFramebuffer(area.Left, area.Top, area.Right, area.Bottom, 0, size.Height, size.Width, 0,
            content, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>By how many pixels the picture shifts to the right for a camera that has slid sideways.</summary>
    public int ShiftFor(float way)
    {
        MeasureDistances();
        int most = 0;
        for (int band = 0; band < distances.Length; band++)
        {
            if (Math.Abs(ShiftOf(band, way)) > Math.Abs(most))
                most = ShiftOf(band, way);
        }

        return most;
    }

    /// <summary>By how many pixels things then stand beside their place, if they are nearer or further than most around.</summary>
    public float StrayFor(float way)
    {
        MeasureDistances();
        return MathF.Abs(way) * Seen.Projection.M11 * spread * size.Width / 2;
    }

    /// <summary>Puts the picture into the window as a camera sees it that has slid sideways.</summary>
    public void SlideTo(SKRectI area, float way)
    {
        int start = 0;
        for (int band = 1; band <= distances.Length; band++)
        {
            if (band < distances.Length && ShiftOf(band, way) == ShiftOf(start, way))
                continue;

            Copy(area, start * BandHeight, Math.Min(band * BandHeight, size.Height), ShiftOf(start, way));
            start = band;
        }
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(buffer);
        gl.DeleteTexture(colors);
        gl.DeleteRenderbuffer(depth);
    }

    /// <summary>Makes room for a new content.</summary>
    public void Fit(SKSizeI wanted)
    {
        isMeasured = false;
        if (size == wanted)
            return;

        Dispose();
        size = wanted;
        var (width, height) = ((uint)size.Width, (uint)size.Height);
        buffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);

        // Only textures can have their colours in the order of a window's.
        colors = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, colors);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba, width, height, 0, PixelFormat.Bgra, PixelType.UnsignedByte, null);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, colors, 0);
        if (!hasDepth)
            return;

        depth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Depth24Stencil8, width, height);
        gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, RenderbufferTarget.Renderbuffer, depth);
    }

    private int ShiftOf(int band, float way) =>
        (int)MathF.Round(way * Seen.Projection.M11 / distances[band] * size.Width / 2);

    /// <param name="low">The lowest row, counted from below.</param>
    /// <param name="shift">To the right.</param>
    private void Copy(SKRectI area, int low, int high, int shift)
    {
        var (left, right) = (Math.Max(0, -shift), Math.Min(size.Width, size.Width - shift));
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(left, size.Height - low, right, size.Height - high,
            area.Left + left + shift, area.Top + low, area.Left + right + shift, area.Top + high,
            content, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>Looks how far away most of each band is, and how much the rest differs. Once for each content.</summary>
    private void MeasureDistances()
    {
        if (isMeasured || size.IsEmpty)
            return;

        isMeasured = true;
        Array.Resize(ref depths, size.Height * ColumnsMeasured);
        Array.Resize(ref distances, (size.Height + BandHeight - 1) / BandHeight);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
        gl.PixelStore(PixelStoreParameter.PackRowLength, 0);
        for (int i = 0; i < ColumnsMeasured; i++)
        {
            gl.ReadPixels<uint>(size.Width * (i + 1) / (ColumnsMeasured + 1), 0, 1, (uint)size.Height,
                PixelFormat.DepthStencil, (PixelType)GLEnum.UnsignedInt248, depths.AsSpan(i * size.Height, size.Height));
        }

        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Span<uint> some = stackalloc uint[ColumnsMeasured * BandHeight / RowsBetween];
        spread = 0;
        for (int band = 0; band < distances.Length; band++)
        {
            int count = 0;
            for (int row = band * BandHeight; row < Math.Min((band + 1) * BandHeight, size.Height); row += RowsBetween)
            {
                for (int i = 0; i < ColumnsMeasured; i++)
                    some[count++] = depths[(i + 1) * size.Height - 1 - row];
            }

            some[..count].Sort();
            distances[band] = DistanceOf(some[count / 2]);

            // The outermost eighths may be thin things, whose place nobody sees so exactly.
            float near = DistanceOf(some[count / 8]);
            float far = DistanceOf(some[count * 7 / 8]);
            spread = MathF.Max(spread, MathF.Max(1 / near - 1 / distances[band], 1 / distances[band] - 1 / far));
        }
    }

    private float DistanceOf(uint depthAndStencil)
    {
        float shareOfDepth = (depthAndStencil >> StencilBits) / (float)(1 << DepthBits);
        return Seen.Projection.M34 == 0 ? 1 : Seen.Projection.M43 / (shareOfDepth - Seen.Projection.M33);
    }
}
