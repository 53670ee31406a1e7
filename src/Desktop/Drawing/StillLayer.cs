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

    /// <summary>Whether the kept picture fits what the camera sees now.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>Whether nothing has changed for a second time, so that the picture is worth keeping.</summary>
    public bool WantsToKeep { get; private set; }

    /// <summary>Whether the camera has moved since the picture before.</summary>
    public bool CameraMoves { get; private set; }

    /// <summary>Looks what has changed; call it once for each picture.</summary>
    public void Compare(in CameraView camera, List<(float Distance, ModelInstance Model)> visible)
    {
        var now = new Contents(camera.View * camera.Projection, camera.Clear ?? default, camera.Light, camera.Area.Size, Hash(visible));
        IsHeld = now == held && camera.Clear != null;
        WantsToKeep = !IsHeld && now == last && camera.Clear != null;
        CameraMoves = now.Camera != last.Camera && last != default;
        last = now;
    }

    /// <summary>Puts the kept picture into a target of the same size.</summary>
    public void Restore(DrawTarget target) => kept!.CopyAllTo(target);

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
