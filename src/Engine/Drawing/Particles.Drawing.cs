using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How the particles that are alive come onto the screen, all in one call.</summary>
public sealed partial class Particles
{
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private SKRect[] frames = [];
    private SKRotationScaleMatrix[] places = [];
    private SKColor[] tints = [];
    private Picture? picture;
    private string pictureOf = "";

    // Where particles are is known only while they are drawn; the few pictures outside cost little.
    public override SKRect Bounds => count > 0 ? new SKRect(-1e5f, -1e5f, 1e5f, 1e5f) : default;

    public override bool Hits(Vector2 point) => false;

    public override void Draw(Painter painter)
    {
        if (count == 0)
            return;

        var image = ImageFor(painter, out var frame);
        MakeRoom();
        var toPixels = Matrix4x4.Identity;
        if (Space != ParticleSpace.Local && Matrix4x4.Invert(PixelsToWorld, out var inverse))
            toPixels = SpaceToWorld * inverse;
        for (int i = 0; i < count; i++)
            Place(i, frame, toPixels);

        for (int i = count; i < places.Length; i++)
        {
            frames[i] = frame;
            tints[i] = default;
            places[i] = default;
        }

        painter.Canvas.DrawAtlas(image, frames, places, tints, SKBlendMode.Modulate, smooth, painter.Tinted(Tint));
    }

    internal static void Rehearse(Painter painter)
    {
        using var picture = Picture.StandIn("").Rasterize(ParticleShapes.Side, ParticleShapes.Side);
        foreach (var image in (SKImage[])[ParticleShapes.Get(ParticleShape.Paper), picture])
        {
            Draw(image, SKColors.White);
            Draw(image, SKColors.Coral);
        }

        void Draw(SKImage image, SKColor tint)
        {
            var frame = SKRect.Create(ParticleShapes.Side, ParticleShapes.Side);
            painter.Canvas.DrawAtlas(image, [frame, frame], [new(.5f, 0, 40, 40), new(.4f, .2f, 60, 60)],
                [SKColors.Coral, SKColors.SkyBlue.WithAlpha(99)], SKBlendMode.Modulate, smooth, painter.Tinted(tint));
        }
    }

    private void Place(int i, SKRect frame, in Matrix4x4 toPixels)
    {
        ref readonly var p = ref all[i];
        var at = Vector3.Transform(p.Place, toPixels);
        if (Swing.X != 0)
            at.X += Swing.X * MathF.Sin((p.Age * Swing.Y + p.Phase) * MathF.Tau);

        float share = p.Life > 0 ? p.Age / p.Life : 0;
        float scale = p.Size * float.Lerp(Grow.X, Grow.Y, share) / frame.Width;
        if (picture == null)
            frame.Offset((int)(p.Flip * 2 * ParticleShapes.Frames) % ParticleShapes.Frames * frame.Width, 0);

        var (sin, cos) = MathF.SinCos(-p.Turn * Angle.ToRadians);
        (sin, cos) = (sin * scale, cos * scale);
        var (middleX, middleY) = (frame.Width / 2, frame.Height / 2);
        frames[i] = frame;
        places[i] = new SKRotationScaleMatrix(cos, sin, at.X - cos * middleX + sin * middleY, -at.Y - sin * middleX - cos * middleY);
        tints[i] = p.Color.WithAlpha((byte)(p.Color.Alpha * (p.Life > 0 ? AlphaAt(share) : 1)));
    }

    private float AlphaAt(float share)
    {
        float alpha = 1f;
        if (share < FadeIn)
            alpha = share / FadeIn;
        if (FadeOut > 0 && share > 1 - FadeOut)
            alpha = Math.Min(alpha, (1 - share) / FadeOut);

        return Math.Clamp(alpha, 0, 1);
    }

    private SKImage ImageFor(Painter painter, out SKRect frame)
    {
        if (Source.Length == 0)
        {
            picture = null;
            frame = SKRect.Create(ParticleShapes.Side, ParticleShapes.Side);
            return ParticleShapes.Get(Shape);
        }

        if (picture == null || pictureOf != Source)
        {
            picture = World.Pictures.Load(Source);
            pictureOf = Source;
        }

        var image = painter.Rasters.Get(picture, 96, Math.Max(1, (int)(96 * picture.Height / picture.Width)));
        frame = SKRect.Create(image.Width, image.Height);
        return image;
    }

    // The arrays must be as long as what is drawn; the rest is filled with nothing, so that they needn't follow each birth.
    private void MakeRoom()
    {
        if (count <= places.Length && count * 4 >= places.Length)
            return;

        int length = (int)BitOperations.RoundUpToPowerOf2((uint)count);
        frames = new SKRect[length];
        places = new SKRotationScaleMatrix[length];
        tints = new SKColor[length];
    }
}
