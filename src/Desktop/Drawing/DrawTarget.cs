using System.Diagnostics.CodeAnalysis;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Desktop;

/// <summary>Pixels with depth, off the screen.</summary>
internal sealed class DrawTarget : IDisposable
{
    private readonly GL gl;
    private readonly uint color;
    private readonly uint depth;

    public DrawTarget(GL gl, int width, int height, int samples)
    {
        this.gl = gl;
        Width = width;
        Height = height;
        Samples = samples;
        Buffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Buffer);
        color = Attach(FramebufferAttachment.ColorAttachment0, InternalFormat.Rgba8);
        depth = Attach(FramebufferAttachment.DepthAttachment, InternalFormat.DepthComponent24);
    }

    public int Width { get; }

    public int Height { get; }

    public int Samples { get; }

    public uint Buffer { get; }

    /// <summary>Makes a target anew when another size is wanted.</summary>
    public static void Fit([NotNull] ref DrawTarget? target, GL gl, SKSizeI size, int samples)
    {
        if (target != null && target.Width == size.Width && target.Height == size.Height)
            return;

        target?.Dispose();
        target = new DrawTarget(gl, size.Width, size.Height, samples);
    }

    /// <summary>Directs all drawing here.</summary>
    public void Bind()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, Buffer);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Copies the colours into another buffer of the same or a larger size.</summary>
    public void CopyTo(uint buffer, int left, int bottom)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, Buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, buffer);
        gl.BlitFramebuffer(0, 0, Width, Height, left, bottom, left + Width, bottom + Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
    }

    /// <summary>Takes over the colours of a part of another buffer.</summary>
    public void CopyFrom(uint buffer, int left, int bottom)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, Buffer);
        gl.BlitFramebuffer(left, bottom, left + Width, bottom + Height, 0, 0, Width, Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(Buffer);
        gl.DeleteRenderbuffer(color);
        gl.DeleteRenderbuffer(depth);
    }

    private uint Attach(FramebufferAttachment place, InternalFormat format)
    {
        uint pixels = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, pixels);
        gl.RenderbufferStorageMultisample(RenderbufferTarget.Renderbuffer, (uint)Samples, format, (uint)Width, (uint)Height);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, place, RenderbufferTarget.Renderbuffer, pixels);
        return pixels;
    }
}
