using Engine;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Desktop;

/// <summary>Copies the window's colours aside and back, which costs a software driver next to nothing.</summary>
internal sealed class WindowBackdrop(GraphicsContext context) : IBackdrop, IDisposable
{
    private readonly StillPicture picture = new(context.Gl, hasDepth: false);

    public void KeepWindow(SKRectI area)
    {
        TakeOverFromSkia();
        picture.CopyFrom(context.FromBelow(area));
        context.Skia.ResetContext();
    }

    public void RestoreWindow(SKRectI area)
    {
        TakeOverFromSkia();
        picture.CopyTo(context.FromBelow(area));
        context.Skia.ResetContext();
    }

    public void Dispose()
    {
        picture.Dispose();
        context.Skia.ResetContext();
    }

    /// <summary>A copy is cut by what Skia draws within.</summary>
    private void TakeOverFromSkia()
    {
        context.Surface.Flush();
        context.Gl.Disable(EnableCap.ScissorTest);
    }
}
