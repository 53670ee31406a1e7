using SkiaSharp;

namespace Engine;

/// <summary>
/// Holds the GPU's copies of textures. Only the thread that draws may free them, but the garbage collector would free the copy of a
/// dropped texture on its own thread, while a picture is drawn. So each stays here until the next picture begins.
/// </summary>
internal sealed class TextureCopies : IDisposable
{
    private readonly List<TextureCopy> all = [];

    public TextureCopy Make(Texture original, GRRecordingContext gpu)
    {
        var copy = new TextureCopy(original, gpu);
        all.Add(copy);
        return copy;
    }

    /// <summary>To be called by the thread that draws.</summary>
    public void FreeUnused()
    {
        for (int i = all.Count - 1; i >= 0; i--)
        {
            if (all[i].IsUsed)
                continue;

            all[i].Surface.Dispose();
            all.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        foreach (var copy in all)
            copy.Surface.Dispose();

        all.Clear();
    }
}

/// <summary>The pixels of a texture on the GPU.</summary>
internal sealed class TextureCopy(Texture original, GRRecordingContext gpu)
{
    private readonly WeakReference<Texture> original = new(original);

    public SKSurface Surface { get; } =
        SKSurface.Create(gpu, true, new SKImageInfo(original.Width, original.Height, SKColorType.Rgba8888, SKAlphaType.Premul));

    /// <summary>Whether the texture still lives, and shows itself by this copy.</summary>
    public bool IsUsed => original.TryGetTarget(out var texture) && texture.Copy == this;

    /// <summary>False also when the copy has been freed with the renderer that made it.</summary>
    public bool IsIn(GRRecordingContext other) => Surface.Handle != 0 && gpu.Handle == other.Handle;
}
