using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// Keeps the picture of all that stands still, with its depth, while the camera rests. Only what moves is drawn anew then,
/// which halves the work of a processor that draws. Where something comes, changes or goes, the part around it is drawn anew.
/// </summary>
/// <remarks>
/// A software driver copies pixels as they are when nothing has to be converted: a twentieth of the time. So the picture is kept
/// in the window's own formats and, as a window's rows run the other way, upside down.
/// </remarks>
internal sealed unsafe class StillLayer(GL gl) : IDisposable
{
    private const int DepthBits = 24;
    private const int StencilBits = 8;

    /// <summary>Above this share of the picture, drawing all of it is as quick.</summary>
    private const float MostOutdated = .6f;

    private const ClearBufferMask Everything =
        ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit;

    private uint buffer;
    private uint colors;
    private uint depth;
    private SKSizeI size;
    private Contents last;
    private Contents held;
    private readonly DrawnModels models = new();
    private readonly List<Bounds> changes = [];
    private readonly List<PicturePart> parts = [];

    private readonly record struct Contents(Matrix4x4 Camera, SKColor Background, Light Light, SKSizeI Size);

    /// <summary>Whether the kept picture shows what the camera sees now, apart from <see cref="Outdated"/>.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>The parts of the kept picture that have to be drawn anew.</summary>
    public IReadOnlyList<PicturePart> Outdated => parts;

    /// <summary>Whether the camera rests, so that the picture is worth keeping.</summary>
    public bool WantsToKeep { get; private set; }

    /// <summary>Whether the camera has moved since the picture before.</summary>
    public bool CameraMoves { get; private set; }

    /// <summary>Looks what has changed; call it once for each picture.</summary>
    public void Compare(in CameraView camera, in Matrix4x4 matrix, List<(float Distance, ModelInstance Model)> visible, ShadowMap shadows)
    {
        var now = new Contents(matrix, camera.Clear ?? default, camera.Light, camera.Area.Size);
        FindChanges(visible);
        IsHeld = now == held && camera.Clear != null;
        if (IsHeld)
        {
            SweepShadows(camera.Light.ToSun, visible, shadows.Changes);
            PicturePart.Find(parts, matrix, now.Size, CollectionsMarshal.AsSpan(changes));
            IsHeld = parts.Sum(part => part.Pixels.Width * part.Pixels.Height) < now.Size.Width * now.Size.Height * MostOutdated;
        }

        // Later changes are told apart from what is seen now, not from what was kept.
        if (!IsHeld)
            held = default;

        WantsToKeep = !IsHeld && now == last && camera.Clear != null;
        CameraMoves = now.Camera != last.Camera && last != default;
        last = now;
    }

    /// <summary>Whether the window's depth can be kept: only equal formats can be copied.</summary>
    public static bool Suits(GL gl)
    {
        const FramebufferAttachment Depth = (FramebufferAttachment)GLEnum.Depth;
        const FramebufferAttachment Stencil = (FramebufferAttachment)GLEnum.Stencil;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.GetFramebufferAttachmentParameter(
            FramebufferTarget.Framebuffer, Depth, FramebufferAttachmentParameterName.DepthSize, out var depthBits);
        gl.GetFramebufferAttachmentParameter(
            FramebufferTarget.Framebuffer, Stencil, FramebufferAttachmentParameterName.StencilSize, out var stencilBits);
        gl.GetInteger(GetPName.Samples, out var samples);
        return depthBits == DepthBits && stencilBits == StencilBits && samples == 0;
    }

    /// <summary>Puts the kept picture into its area of the window.</summary>
    public void Restore(SKRectI area)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, size.Height, size.Width, 0, area.Left, area.Top, area.Right, area.Bottom,
            Everything, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
    }

    /// <summary>Keeps what an area of the window shows before anything moving is drawn.</summary>
    public void Keep(SKRectI area)
    {
        if (size != area.Size)
            MakeBuffer(area.Size);

        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, buffer);
        gl.BlitFramebuffer(area.Left, area.Top, area.Right, area.Bottom, 0, size.Height, size.Width, 0,
            Everything, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        held = last;
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(buffer);
        gl.DeleteTexture(colors);
        gl.DeleteRenderbuffer(depth);
    }

    private void MakeBuffer(SKSizeI wanted)
    {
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
        depth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Depth24Stencil8, width, height);
        gl.FramebufferRenderbuffer(
            FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, RenderbufferTarget.Renderbuffer, depth);
    }

    private void FindChanges(List<(float Distance, ModelInstance Model)> visible)
    {
        models.Begin();
        foreach (var (_, model) in visible)
        {
            if (!model.IsResting)
                continue;

            var look = new HashCode();
            look.Add(model.Version);
            foreach (var material in model.Materials)
                look.Add(material.Version);

            models.See(model, look.ToHashCode());
        }

        models.End();
        changes.Clear();
        changes.AddRange(models.Changes);
    }

    /// <summary>Adds the places through which changed shadows fall, down to the lowest visible one.</summary>
    private void SweepShadows(Vector3 toSun, List<(float Distance, ModelInstance Model)> visible, ReadOnlySpan<Bounds> casters)
    {
        if (casters.Length == 0)
            return;

        var floor = float.MaxValue;
        foreach (var (_, model) in visible)
            floor = MathF.Min(floor, model.Bounds.Min.Y);

        foreach (var box in casters)
        {
            var way = toSun * (MathF.Max(box.Max.Y - floor, 0) / toSun.Y);
            changes.Add(box.With(new Bounds(box.Min - way, box.Max - way)));
        }
    }
}
