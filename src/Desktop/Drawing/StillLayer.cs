using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// Keeps the picture of all that stands still, with its depth. Only what moves is drawn anew then, which halves the work of a
/// processor that draws. Where something comes, changes or goes, the part around it is drawn anew.
/// </summary>
/// <remarks>
/// While the camera slides sideways, the kept picture slides along, and the columns that it lacks are drawn. As near things slide
/// faster than far ones, it soon differs from what the camera sees. So the next one is drawn meanwhile, a slice with each picture,
/// from where the camera will be when it serves.
/// </remarks>
internal sealed class StillLayer(GL gl) : IDisposable
{
    /// <summary>Above this share of the picture, drawing all of it is as quick.</summary>
    private const float MostOutdated = .6f;

    /// <summary>Beyond this share of the width, drawing what a sliding picture lacks at its side takes too long.</summary>
    private const float MostShift = 1 / 10f;

    /// <summary>
    /// By this share of the width, and of the camera's last step, things of a sliding picture may stand beside their place. More would
    /// be seen as tears in what is near.
    /// </summary>
    private const float MostStray = 1 / 120f;
    private const float MostStrayOfStep = 1 / 6f;

    /// <summary>
    /// The next picture begins anew if the camera will be further away, as a share of the width. A fast one hides more.
    /// </summary>
    private const float MostAstray = 1 / 72f;

    /// <summary>The camera may slide by this share of the width while a picture is drawn: a slow one leaves time for more slices.</summary>
    private const float WayOfSlices = 1 / 36f;
    private const int FewestSlices = 2;
    private const int MostSlices = 6;
    private const int SlicesAtRest = 3;

    private readonly DrawnModels models = new();
    private readonly List<Bounds> changes = [];
    private readonly List<PicturePart> parts = [];
    private readonly float[] steps = new float[3];
    private StillPicture shown = new(gl);
    private StillPicture next = new(gl);
    private int slices = MostSlices;
    private int slicesDrawn;
    private int pictures;
    private StillView last;
    private float way;

    /// <summary>The pictures from the first slice to the middle of the time in which the whole serves.</summary>
    private float Lead => 1.5f * slices - .5f;

    /// <summary>Whether the kept picture shows what the camera sees now, apart from <see cref="Outdated"/>.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>Whether the kept picture was seen from elsewhere and slides along with the camera.</summary>
    public bool IsSliding { get; private set; }

    /// <summary>The parts of the kept picture that have to be drawn anew.</summary>
    public IReadOnlyList<PicturePart> Outdated => parts;

    /// <summary>Whether all is drawn anew, and worth keeping because the camera rests or slides sideways.</summary>
    public bool WantsToKeep { get; private set; }

    /// <summary>The slice of the next picture that is to be drawn now, if any.</summary>
    public (StillPicture Target, SKRectI Pixels)? Slice { get; private set; }

    /// <summary>Whether the camera moves and nothing is kept of what is drawn now, so that rough shadows do.</summary>
    public bool IsFleeting { get; private set; }

    /// <summary>Looks what has changed; call it once for each picture.</summary>
    public void Compare(in CameraView camera, in Matrix4x4 matrix, ReadOnlySpan<ModelInstance> all,
        List<(float Distance, ModelInstance Model)> visible, ShadowMap shadows)
    {
        if (slicesDrawn == slices)
            TurnOver();

        FindChanges(all);
        SweepShadows(camera.Light.ToSun, visible, shadows);
        shown.Outdated.AddRange(changes);
        if (slicesDrawn > 0)
            next.Outdated.AddRange(changes);

        var now = StillView.Of(camera);
        float? step = camera.Clear != null ? last.WayTo(now) : null;
        bool isMoving = last != default && last != now;
        last = now;
        steps[pictures++ % steps.Length] = step ?? 0;

        IsHeld = step != null && Serves(now, matrix, step.Value);
        if (!IsHeld)
            shown.Forget();

        WantsToKeep = !IsHeld && step != null && Math.Abs(shown.ShiftFor(step.Value)) <= MostShift * now.Size.Width;
        IsFleeting = isMoving && !IsHeld && !WantsToKeep;

        // A picture that is drawn whole takes long enough: the next slice can wait. An exact one needs no successor.
        Slice = IsHeld && IsSliding ? PlanSlice(now) : null;
        if (Slice == null && !WantsToKeep)
            slicesDrawn = 0;
    }

    /// <summary>Whether the window's depth can be kept: only equal formats can be copied.</summary>
    public static bool Suits(GL gl)
    {
        const FramebufferAttachment Depth = (FramebufferAttachment)GLEnum.Depth;
        const FramebufferAttachment Stencil = (FramebufferAttachment)GLEnum.Stencil;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        gl.GetFramebufferAttachmentParameter(
            FramebufferTarget.Framebuffer, Depth, FramebufferAttachmentParameterName.DepthSize, out int depthBits);
        gl.GetFramebufferAttachmentParameter(
            FramebufferTarget.Framebuffer, Stencil, FramebufferAttachmentParameterName.StencilSize, out int stencilBits);
        gl.GetInteger(GetPName.Samples, out int samples);
        return depthBits == StillPicture.DepthBits && stencilBits == StillPicture.StencilBits && samples == 0;
    }

    /// <summary>Puts the kept picture into its area of the window.</summary>
    public void Restore(SKRectI area)
    {
        if (IsSliding)
            shown.SlideTo(area, way);
        else
            shown.CopyTo(area);
    }

    /// <summary>Keeps what an area of the window shows before anything moving is drawn.</summary>
    public void Keep(SKRectI area)
    {
        shown.CopyFrom(area);
        shown.Begin(last);
    }

    public void Dispose()
    {
        shown.Dispose();
        next.Dispose();
    }

    private void TurnOver()
    {
        (shown, next) = (next, shown);
        slicesDrawn = 0;
    }

    /// <summary>Finds out whether the kept picture can be shown now, and which parts of it have to be drawn anew.</summary>
    private bool Serves(in StillView now, in Matrix4x4 matrix, float step)
    {
        parts.Clear();
        if (!shown.IsKept || shown.Seen.WayTo(now) is not { } found)
            return false;

        way = found;
        IsSliding = now != shown.Seen;
        if (IsSliding && !CanSlide(now.Size.Width, step))
            return false;

        // Measuring a picture waits for the driver, which one at rest must not do after each change.
        int shift = IsSliding ? shown.ShiftFor(way) : 0;
        float stray = IsSliding ? shown.StrayFor(way) : 0;

        // What is gone may have slid beside its place.
        PicturePart.Find(parts, matrix, now.Size, CollectionsMarshal.AsSpan(shown.Outdated), (int)MathF.Ceiling(stray));
        if (parts.Sum(part => part.Pixels.Width * part.Pixels.Height) > now.Size.Width * now.Size.Height * MostOutdated)
            return false;

        // What changes out of sight must not pile up.
        if (!IsSliding && parts.Count == 0)
            shown.Outdated.Clear();

        if (shift != 0)
        {
            var (left, right) = shift > 0 ? (0, shift) : (now.Size.Width + shift, now.Size.Width);
            parts.Add(PicturePart.Of(new SKRectI(left, 0, right, now.Size.Height), matrix, now.Size));
        }

        return true;
    }

    /// <summary>Whether the kept picture still looks right where it has slid to.</summary>
    private bool CanSlide(int width, float step)
    {
        float mostStray = MostStray * width + MostStrayOfStep * Math.Abs(shown.ShiftFor(step));
        return Math.Abs(shown.ShiftFor(way)) <= MostShift * width && shown.StrayFor(way) <= mostStray;
    }

    /// <summary>Chooses the slice to draw now, and begins a new picture if need be.</summary>
    private (StillPicture Target, SKRectI Pixels) PlanSlice(in StillView now)
    {
        int width = now.Size.Width;
        float speed = steps.Average();
        if (slicesDrawn == 0 || IsAstray(now, speed))
        {
            slicesDrawn = 0;
            int shift = Math.Abs(shown.ShiftFor(speed));
            int change = Math.Abs(shown.ShiftFor(steps.Max() - steps.Min()));
            slices = speed == 0 ? SlicesAtRest
                : Math.Clamp((int)(WayOfSlices * width / Math.Max(shift + change * 4, 1)), FewestSlices, MostSlices);
            next.Fit(now.Size);
            next.Begin(now.Slide(speed * Lead));
        }

        var (left, right) = (width * slicesDrawn / slices, width * (slicesDrawn + 1) / slices);
        slicesDrawn++;
        return (next, new SKRectI(left, 0, right, now.Size.Height));
    }

    /// <summary>Whether the camera will be elsewhere when the next picture serves. One for a resting camera has to be exact.</summary>
    private bool IsAstray(in StillView now, float speed)
    {
        if (speed == 0)
            return next.Seen != now;

        var aim = now.Slide(speed * (Lead - slicesDrawn));
        float most = MostAstray * now.Size.Width + Math.Abs(shown.ShiftFor(speed));
        return next.Seen.WayTo(aim) is not { } error || Math.Abs(shown.ShiftFor(error)) > most;
    }

    private void FindChanges(ReadOnlySpan<ModelInstance> all)
    {
        models.Begin();
        foreach (var model in all)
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
    private void SweepShadows(Vector3 toSun, List<(float Distance, ModelInstance Model)> visible, ShadowMap shadows)
    {
        if (shadows.Changes.Length == 0)
            return;

        float floor = float.MaxValue;
        foreach (var (_, model) in visible)
            floor = MathF.Min(floor, model.Bounds.Min.Y);

        foreach (var box in shadows.Changes)
        {
            // A street high above would else seem to shade the cafe.
            if (!Frustum.Sees(shadows.View, box))
                continue;

            var way = toSun * (MathF.Max(box.Max.Y - floor, 0) / toSun.Y);
            changes.Add(box.With(new Bounds(box.Min - way, box.Max - way)));
        }
    }
}
