using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// Keeps the picture of all that stands still, with its depth, while the camera rests. Only what moves is drawn anew then,
/// which halves the work of a processor that draws.
/// </summary>
internal sealed class StillLayer(GL gl) : IDisposable
{
    private DrawTarget? kept;
    private Contents last;
    private Contents held;

    private readonly record struct Contents(Matrix4x4 Camera, SKColor Background, Light Light, SKSizeI Size, int Models);

    /// <summary>Puts the kept picture into a target of the same size; false when it doesn't fit what the camera sees now.</summary>
    public bool Restore(in CameraView camera, List<(float Distance, ModelInstance Model)> visible, DrawTarget target)
    {
        var now = new Contents(camera.View * camera.Projection, camera.Clear ?? default, camera.Light, camera.Area.Size, Hash(visible));
        var isHeld = now == held && camera.Clear != null;
        WantsToKeep = !isHeld && now == last && camera.Clear != null;
        last = now;
        if (isHeld) kept!.CopyAllTo(target);
        return isHeld;
    }

    /// <summary>Whether nothing has changed for a second time, so that the picture is worth keeping.</summary>
    public bool WantsToKeep { get; private set; }

    /// <summary>Keeps what a target shows before anything moving is drawn.</summary>
    public void Keep(DrawTarget target)
    {
        DrawTarget.Fit(ref kept, gl, last.Size, 0);
        target.CopyAllTo(kept);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, target.Buffer);
        held = last;
    }

    public void Dispose() => kept?.Dispose();

    private static int Hash(List<(float Distance, ModelInstance Model)> visible)
    {
        var hash = new HashCode();
        foreach (var (_, model) in visible)
        {
            if (!model.IsResting) continue;
            hash.Add(RuntimeHelpers.GetHashCode(model));
            hash.Add(model.Version);
            foreach (var material in model.Materials) hash.Add(material.Version);
        }
        return hash.ToHashCode();
    }
}
