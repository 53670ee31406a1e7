using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>A window with its OpenGL context, which our 3D drawing and Skia share.</summary>
public sealed unsafe class GraphicsContext : IDisposable
{
    private static readonly string[] softwareRenderers = ["llvmpipe", "softpipe", "swiftshader", "software"];

    private readonly GRGlInterface functions;
    private readonly SDL_GLContextState* context;
    private GRBackendRenderTarget? target;
    private SKSurface? surface;

    /// <param name="offscreen">Draw without any display; the picture is read with <see cref="Snapshot"/>.</param>
    /// <param name="place">Where the window is to open, if a screen still has room for it there.</param>
    /// <exception cref="NoGraphicsException">There is no window, or none that OpenGL can draw in.</exception>
    public GraphicsContext(
        string title, int width, int height, bool offscreen = false, SDL_WindowFlags flags = 0, WindowPlace? place = null)
    {
        if (offscreen)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen");

        // Input fields show what is being composed. By default SDL keeps that from them.
        if (Utf8Locale.IsThere)
            SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition");

        // The click that brings the window forward also presses what lies below it.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");

        // By default the close button also counts as a call to end the program, which leaves no time for a question.
        SDL_SetHint(SDL_HINT_QUIT_ON_LAST_WINDOW_CLOSE, "0");
        Demand(Utf8Locale.Call(() => SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO)));

        foreach (var (attribute, value) in new[]
        {
            (SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3), (SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3),
            (SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, 1), (SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8), (SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24),
        })
        {
            SDL_GL_SetAttribute(attribute, value);
        }

        Window = offscreen ? MakeWindow(title, width, height, flags) : OpenWindow(title, width, height, flags, place);
        context = SDL_GL_CreateContext(Window);
        Demand(context != null);
        SDL_GL_SetSwapInterval(offscreen ? 0 : 1);

        Gl = GL.GetApi(name => (nint)SDL_GL_GetProcAddress(name));
        RendererName = Gl.GetStringS(StringName.Renderer) ?? "";
        IsSoftware = softwareRenderers.Any(name => RendererName.Contains(name, StringComparison.OrdinalIgnoreCase));
        if (IsSoftware)
            NativeHeap.KeepFreedMemory();

        // Skia crashes on X11 when it finds EGL's functions beside those of GLX.
        functions = GRGlInterface.Create(name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : (nint)SDL_GL_GetProcAddress(name));
        Skia = GRContext.CreateGl(functions) ?? throw new NoGraphicsException("Skia can't draw with this OpenGL driver");
    }

    public SDL_Window* Window { get; }

    public GL Gl { get; }

    public GRContext Skia { get; }

    public string RendererName { get; }

    /// <summary>Whether the processor does the drawing, so that plainer pictures are called for.</summary>
    public bool IsSoftware { get; }

    /// <summary>The window's size in real pixels.</summary>
    public SKSizeI Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Window, &width, &height);
            return new SKSizeI(width, height);
        }
    }

    /// <summary>An area of the window as OpenGL names it, which counts the rows from below.</summary>
    public SKRectI FromBelow(SKRectI area) => SKRectI.Create(new SKPointI(area.Left, Size.Height - area.Bottom), area.Size);

    /// <summary>Skia's view of the window. Ask anew each frame: it changes with the window's size.</summary>
    public SKSurface Surface
    {
        get
        {
            var size = Size;
            if (surface != null && target!.Width == size.Width && target.Height == size.Height)
                return surface;

            ReleaseSurface();
            const uint Rgba8 = 0x8058;
            target = new GRBackendRenderTarget(size.Width, size.Height, 0, 8, new GRGlFramebufferInfo(0, Rgba8));
            return surface = SKSurface.Create(Skia, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        }
    }

    /// <summary>Waits until all that was drawn is in the picture. Timings need it: Skia only queues its drawing.</summary>
    public void Finish()
    {
        Surface.Flush();
        Skia.Flush();
        Gl.Finish();
    }

    public void Present()
    {
        Surface.Flush();
        Skia.Flush();
        SDL_GL_SwapWindow(Window);
    }

    /// <summary>The picture by which the system shows the window in its bar and lists.</summary>
    public void SetIcon(SKImage picture)
    {
        using var pixels = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        picture.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes, 0, 0);
        var surface = SDL_CreateSurfaceFrom(pixels.Width, pixels.Height,
            SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(Window, surface);
        SDL_DestroySurface(surface);
    }

    /// <summary>What has been drawn since the last <see cref="Present"/>.</summary>
    public SKImage Snapshot()
    {
        using var image = Surface.Snapshot();
        return image.ToRasterImage(true);
    }

    public void Dispose()
    {
        ReleaseSurface();
        Skia.Dispose();
        functions.Dispose();
        Gl.Dispose();
        SDL_GL_DestroyContext(context);

        // The window would take leave of it. It closes with the program.
        if (InputMethodGuard.IsGone)
            return;

        SDL_DestroyWindow(Window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    /// <summary>Opens a window that can be seen whole: where it was the last time, or else where the system puts it.</summary>
    private static SDL_Window* OpenWindow(string title, int width, int height, SDL_WindowFlags flags, WindowPlace? last)
    {
        var place = last != null && IsOnAScreen(last) ? last : null;
        (width, height) = place != null ? (place.Width, place.Height) : FitOnScreen(width, height);
        var window = MakeWindow(title, width, height, flags);
        SDL_SetWindowMinimumSize(window, WindowPlace.SmallestSide, WindowPlace.SmallestSide);
        if (place != null)
            SDL_SetWindowPosition(window, place.X, place.Y);

        // A maximised window fits on any screen, also when the one where it was is gone.
        if (last is { IsMaximised: true })
            SDL_MaximizeWindow(window);

        return window;
    }

    private static SDL_Window* MakeWindow(string title, int width, int height, SDL_WindowFlags flags)
    {
        var window = SDL_CreateWindow(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | flags);
        Demand(window != null);
        return window;
    }

    private static bool IsOnAScreen(WindowPlace place)
    {
        using var screens = SDL_GetDisplays();
        for (int i = 0; screens != null && i < screens.Count; i++)
        {
            SDL_Rect room;
            if (SDL_GetDisplayUsableBounds(screens[i], &room) && place.FitsInto(room))
                return true;
        }

        return false;
    }

    /// <summary>
    /// A window as large as the screen's scale asks for. Most monitors are lower than an upright one would like to be: there it shrinks,
    /// and leaves room for its title bar.
    /// </summary>
    private static (int Width, int Height) FitOnScreen(int width, int height)
    {
        const float Share = 0.92f;
        float wanted = Math.Max(1, SDL_GetDisplayContentScale(SDL_GetPrimaryDisplay()));
        width = (int)(width * wanted);
        height = (int)(height * wanted);
        SDL_Rect room;
        if (!SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) || (width <= room.w && height <= room.h))
            return (width, height);

        float scale = Share * Math.Min((float)room.w / width, (float)room.h / height);
        return ((int)(width * scale), (int)(height * scale));
    }

    private static void Demand(bool success)
    {
        if (!success)
            throw new NoGraphicsException(SDL_GetError() ?? "");
    }

    private void ReleaseSurface()
    {
        surface?.Dispose();
        target?.Dispose();
    }
}

/// <summary>This machine has no display, or its driver lacks the OpenGL that the game draws with.</summary>
public sealed class NoGraphicsException(string reason) : Exception(reason);
