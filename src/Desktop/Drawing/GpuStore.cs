using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Engine;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Desktop;

/// <summary>Keeps the GPU's copies of meshes and pictures for as long as somebody holds the originals.</summary>
internal sealed unsafe class GpuStore(GL gl)
{
    private readonly ConditionalWeakTable<Mesh, MeshCopy> meshes = [];
    private readonly ConditionalWeakTable<SKImage, PictureCopy> pictures = [];
    private readonly ConcurrentQueue<Action> retired = [];

    /// <param name="withHidden">Also what lies within the model, for its shadow.</param>
    public void Draw(Mesh mesh, bool withHidden = false)
    {
        if (!meshes.TryGetValue(mesh, out var copy))
            meshes.Add(mesh, copy = Upload(mesh));

        gl.BindVertexArray(copy.Corners);
        int count = withHidden ? mesh.Indices.Length : mesh.TriangleCount * 3;
        gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedShort, null);
    }

    public void Bind(SKImage picture)
    {
        if (!pictures.TryGetValue(picture, out var copy))
            pictures.Add(picture, copy = Upload(picture));

        gl.BindTexture(TextureTarget.Texture2D, copy.Texture);
    }

    /// <summary>Frees what the garbage collector let go; it runs on another thread, where OpenGL can't be called.</summary>
    public void Sweep()
    {
        while (retired.TryDequeue(out var free))
            free();
    }

    private MeshCopy Upload(Mesh mesh)
    {
        uint corners = gl.GenVertexArray(), vertices = gl.GenBuffer(), indices = gl.GenBuffer();
        gl.BindVertexArray(corners);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, mesh.Vertices, BufferUsageARB.StaticDraw);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData<ushort>(BufferTargetARB.ElementArrayBuffer, mesh.Indices, BufferUsageARB.StaticDraw);
        Attribute(0, 3, VertexAttribPointerType.Float, false, 0);
        Attribute(1, 3, VertexAttribPointerType.Byte, true, 12);
        Attribute(2, 4, VertexAttribPointerType.UnsignedByte, true, 16);
        Attribute(3, 4, VertexAttribPointerType.UnsignedByte, false, 20);
        Attribute(4, 2, VertexAttribPointerType.Float, false, 24);
        return new MeshCopy(corners, () =>
        {
            gl.DeleteVertexArray(corners);
            gl.DeleteBuffer(vertices);
            gl.DeleteBuffer(indices);
        }, retired);
    }

    private void Attribute(uint index, int size, VertexAttribPointerType type, bool normalized, int offset)
    {
        gl.EnableVertexAttribArray(index);
        gl.VertexAttribPointer(index, size, type, normalized, (uint)sizeof(Vertex), (void*)offset);
    }

    private PictureCopy Upload(SKImage picture)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        picture.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        uint texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)picture.Width, (uint)picture.Height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, (void*)bitmap.GetPixels());
        gl.GenerateMipmap(TextureTarget.Texture2D);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)TextureMinFilter.LinearMipmapLinear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)TextureWrapMode.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)TextureWrapMode.ClampToEdge);
        return new PictureCopy(texture, () => gl.DeleteTexture(texture), retired);
    }

    private abstract class Copy(Action free, ConcurrentQueue<Action> retired)
    {
        ~Copy() => retired.Enqueue(free);
    }

    private sealed class MeshCopy(uint corners, Action free, ConcurrentQueue<Action> retired) : Copy(free, retired)
    {
        public uint Corners => corners;
    }

    private sealed class PictureCopy(uint texture, Action free, ConcurrentQueue<Action> retired) : Copy(free, retired)
    {
        public uint Texture => texture;
    }
}
