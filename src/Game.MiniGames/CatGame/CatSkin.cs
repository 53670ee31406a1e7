/*
 * Draws from the bones' present places, so the skin follows the physics without state of its own
 * between frames. Dress hands over the bones and colours; Draw then turns the bones into local
 * pixels, derives the tail from the first of them, and stamps each layer with Trace, the later
 * ones covering the earlier.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace CatGameScene;

/// <summary>Draws a cat's body and tail as a thick line through its bones.</summary>
public sealed class CatSkin : Visual
{
    private const float Girth = 66;
    private const float TailGirth = 19;
    private const float Outline = 9;
    private const float TailLink = 13;
    private static readonly SKColor ink = new(0x7a, 0x45, 0x26);

    private readonly Vector2[] spine = new Vector2[Cat.boneCount];
    private readonly Vector2[] underside = new Vector2[19];
    private readonly Vector2[] tail = new Vector2[9];
    private SceneObject[] bones = [];
    private SKColor[] colours = [];

    public override SKRect Bounds => bones.Length == 0 ? default
        : SKRect.Inflate(SKRect.Create(Point(PlaceOf(bones[Cat.boneCount / 2])), SKSize.Empty), 360, 360);

    public void Dress(SceneObject[] chain, SKColor[] coat)
    {
        bones = chain;
        colours = coat;
    }

    public override void Draw(Painter painter)
    {
        // Without exactly three colours nothing is drawn, which also covers the time before Dress.
        if (colours is not [var fur, var stripes, var belly])
            return;

        for (int i = 0; i < spine.Length; i++)
            spine[i] = PlaceOf(bones[i]);

        CurlTail();
        // Both outlines go down before either filling, so no ink line crosses the place where tail
        // and body meet.
        Trace(painter, tail, ink, TailGirth, Outline);
        Trace(painter, spine, ink, Girth, Outline);
        Trace(painter, tail, stripes, TailGirth);
        Trace(painter, spine, fur, Girth);
        // Covers bones 4 to 22; Beside also reads the neighbour on each side, so the spine must
        // reach bone 23.
        for (int i = 0; i < underside.Length; i++)
            underside[i] = Beside(i + 4, -21);

        Trace(painter, underside, belly, 22);
        for (int i = 2; i < 21; i += 3)
            Trace(painter, [Beside(i, 27), Beside(i, i % 2 == 0 ? 6 : 14)], stripes, 11);
    }

    private static SKPoint Point(Vector2 at) => new(at.X, at.Y);

    /// <summary>Stamps discs along a line: a software renderer draws those faster than strokes with round ends.</summary>
    private static void Trace(Painter painter, ReadOnlySpan<Vector2> points, SKColor colour, float width, float rim = 0)
    {
        var paint = painter.Fill(colour);
        float radius = (width + rim) / 2;
        // Carried over from stretch to stretch to keep the discs evenly spaced across bends. With
        // width 19 they lie 4.75 apart: a stretch of 13 gets discs at 0, 4.75 and 9.5, and the
        // next one starts at 1.25.
        float ahead = 0; // from the start of a stretch to its first disc
        for (int i = 1; i < points.Length; i++)
        {
            float length = Vector2.Distance(points[i - 1], points[i]);
            for (; ahead < length; ahead += width / 4)
                painter.Canvas.DrawCircle(Point(Vector2.Lerp(points[i - 1], points[i], ahead / length)), radius, paint);

            ahead -= length;
        }

        painter.Canvas.DrawCircle(Point(points[^1]), radius, paint);
    }

    /// <summary>
    /// Y is negated because it grows downwards on the canvas but upwards in the world.
    /// </summary>
    private Vector2 PlaceOf(SceneObject bone) => Object.ToLocal(bone.Position).AsVector2() * new Vector2(1, -1) * World.PixelsPerUnit;

    /// <summary>A point so far from the spine towards the back.</summary>
    private Vector2 Beside(int bone, float distance)
    {
        var along = Vector2.Normalize(spine[bone + 1] - spine[bone - 1]);
        return spine[bone] + new Vector2(along.Y, -along.X) * distance;
    }

    private void CurlTail()
    {
        var back = spine[0] - spine[2];
        float angle = MathF.Atan2(back.Y, back.X);
        tail[0] = spine[0] + Vector2.Normalize(back) * Girth / 3;
        for (int i = 1; i < tail.Length; i++)
        {
            // The turn adds up from link to link, between -0.06 and 0.34 radians each, so the tail
            // curls one way on the whole; the lag of 0.6 per link makes the wave travel along it.
            angle += 0.14f + 0.2f * (float)Math.Sin(World.Time.Now * 4 - i * 0.6f);
            tail[i] = tail[i - 1] + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * TailLink;
        }
    }
}
