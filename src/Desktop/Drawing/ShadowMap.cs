using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// What the sun sees of the part of the world that the camera looks at. Things that stand still are drawn once and kept
/// until the camera looks elsewhere. Where one of them changes, only the part around it is drawn anew.
/// </summary>
internal sealed unsafe class ShadowMap : IDisposable
{
    /// <summary>The covered square moves and grows in steps of this many units, so that a moving camera seldom needs a new one.</summary>
    private const float Step = 12;
    private const float Depth = 400;

    private readonly GL gl;
    private readonly GpuStore store;
    private readonly int size;
    private readonly ShaderProgram program;
    private readonly (uint Buffer, uint Texture) still;
    private readonly (uint Buffer, uint Texture) all;
    private readonly DrawnModels casters = new();
    private readonly List<PicturePart> parts = [];
    private (Vector3 Corner, float Side, Vector3 ToSun) drawn;

    public ShadowMap(GL gl, GpuStore store, DrawingLevel level)
    {
        this.gl = gl;
        this.store = store;
        size = level.ShadowSize;
        program = new ShaderProgram(gl, Shaders.ShadowVertex, Shaders.ShadowFragment);
        still = MakeMap();
        all = level.MovingShadows ? MakeMap() : still;
    }

    /// <summary>From the world to the map, from -1 to 1.</summary>
    public Matrix4x4 View { get; private set; }

    /// <summary>How wide one unit of the world is on the map.</summary>
    public float UnitWidth => 1 / drawn.Side;

    /// <summary>Where things that stand still have changed their shadows with the last picture.</summary>
    public ReadOnlySpan<Bounds> Changes => CollectionsMarshal.AsSpan(casters.Changes);

    public void Draw(in CameraView camera, ReadOnlySpan<ModelInstance> models, Bounds visible)
    {
        var sunView = Matrix4x4.CreateLookToLeftHanded(Vector3.Zero, -camera.Light.ToSun, Vector3.UnitY);
        var seen = Footprint(camera, visible).Transform(sunView);
        var seenSize = seen.Size;
        float side = MathF.Ceiling((MathF.Max(seenSize.X, seenSize.Y) + 2) / Step + 1) * Step;
        var corner = new Vector3(MathF.Floor((seen.Min.X - 1) / Step) * Step, MathF.Floor((seen.Min.Y - 1) / Step) * Step, 0);
        View = sunView * Matrix4x4.CreateOrthographicOffCenterLeftHanded(
            corner.X, corner.X + side, corner.Y, corner.Y + side, -Depth, Depth) * ModelRenderer.FullDepth;

        FindChanges(models);
        var wanted = (corner, side, camera.Light.ToSun);
        if (wanted != drawn)
        {
            parts.Clear();
            parts.Add(new PicturePart(SKRectI.Create(size, size), View));
        }
        else
        {
            PicturePart.Find(parts, View, new SKSizeI(size, size), Changes);
        }

        program.Use();
        program.Set("camera", View);
        gl.Viewport(0, 0, (uint)size, (uint)size);

        // The far sides throw the shadow: sunny sides then never shade themselves by a rounding error.
        gl.CullFace(TriangleFace.Front);
        drawn = wanted;

        if (parts.Count > 0)
        {
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, still.Buffer);
            gl.Enable(EnableCap.ScissorTest);

            foreach (var (pixels, view) in parts)
            {
                gl.Scissor(pixels.Left, pixels.Top, (uint)pixels.Width, (uint)pixels.Height);
                gl.Clear(ClearBufferMask.DepthBufferBit);
                DrawAll(models, ShadowKind.Still, view);
            }

            gl.Disable(EnableCap.ScissorTest);
        }

        if (all == still)
            return;

        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, still.Buffer);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, all.Buffer);
        gl.BlitFramebuffer(0, 0, size, size, 0, 0, size, size, ClearBufferMask.DepthBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, all.Buffer);
        DrawAll(models, ShadowKind.Moving, View);
    }

    /// <summary>Binds the map for reading.</summary>
    /// <param name="smooth">Blending neighbours makes soft edges, but costs a processor a fifth of the picture.</param>
    public void Bind(bool smooth)
    {
        int filter = (int)(smooth ? GLEnum.Linear : GLEnum.Nearest);
        gl.BindTexture(TextureTarget.Texture2D, all.Texture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
    }

    public void Dispose()
    {
        program.Dispose();
        foreach (var map in new[] { still, all }.Distinct())
        {
            gl.DeleteFramebuffer(map.Buffer);
            gl.DeleteTexture(map.Texture);
        }
    }

    private void FindChanges(ReadOnlySpan<ModelInstance> models)
    {
        casters.Begin();
        foreach (var model in models)
        {
            if (model.Shadow == ShadowKind.Still)
                casters.See(model, model.Version);
        }

        casters.End();
    }

    private void DrawAll(ReadOnlySpan<ModelInstance> models, ShadowKind kind, in Matrix4x4 part)
    {
        foreach (var model in models)
        {
            if (model.Shadow != kind || !Frustum.Sees(part, kind == ShadowKind.Still ? model.Reach : model.Bounds))
                continue;

            program.SetMovers(model.Movers);

            for (int i = 0; i < model.Materials.Length; i++)
            {
                if (!model.Materials[i].Transparent && !model.Materials[i].Unlit)
                    store.Draw(model.Model.Surfaces[i].Mesh, withHidden: true);
            }
        }
    }

    /// <summary>The box around what the camera sees between the lowest and the highest visible place.</summary>
    private static Bounds Footprint(in CameraView camera, Bounds visible)
    {
        Matrix4x4.Invert(camera.View * camera.Projection, out var back);
        var footprint = Bounds.None;
        for (int corner = 0; corner < 4; corner++)
        {
            var near = Unproject(back, corner, 0);
            var ray = Unproject(back, corner, 1) - near;
            foreach (float height in (ReadOnlySpan<float>)[visible.Min.Y, visible.Max.Y])
            {
                float t = MathF.Abs(ray.Y) < 1e-5f ? 1 : (height - near.Y) / ray.Y;
                footprint = footprint.With(Vector3.Clamp(near + ray * (t is > 0 and < 1 ? t : 1), visible.Min, visible.Max));
            }
        }

        return footprint;
    }

    private static Vector3 Unproject(in Matrix4x4 back, int corner, float depth)
    {
        var place = Vector4.Transform(new Vector4((corner & 1) * 2 - 1, (corner & 2) - 1, depth, 1), back);
        return new Vector3(place.X, place.Y, place.Z) / place.W;
    }

    private (uint Buffer, uint Texture) MakeMap()
    {
        uint texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.DepthComponent24, (uint)size, (uint)size, 0,
            PixelFormat.DepthComponent, PixelType.Float, null);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)TextureMagFilter.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureCompareMode, (int)TextureCompareMode.CompareRefToTexture);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        uint buffer = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, TextureTarget.Texture2D, texture, 0);
        gl.DrawBuffer(DrawBufferMode.None);
        gl.ReadBuffer(ReadBufferMode.None);
        return (buffer, texture);
    }
}
