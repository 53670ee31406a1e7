using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The life of the particles: their birth, their way, and their end.</summary>
public sealed partial class Particles
{
    private struct Particle
    {
        public Vector3 Place, Way;
        public float Age, Life, Size, Turn, Spin, Flip, Flips, Phase;
        public SKColor Color;
    }

    private Particle[] all = [];
    private int count;
    private Dice dice;
    private float played;
    private float waiting;
    private float owed;
    private float way;
    private bool hasPlayed;
    private Vector3 lastPlace;
    private Matrix4x4 toSpace = Matrix4x4.Identity;
    private Vector3 right;
    private Vector3 pull;

    /// <summary>The same effects serve in the interface, where a pixel is a unit, and in the world.</summary>
    private protected override float Unit
    {
        get
        {
            for (var at = Object; at != null; at = at.Parent)
                if (at.Rect != null)
                    return 1;

            return 1 / World.PixelsPerUnit;
        }
    }

    /// <summary>From the emitter's pixels, y up, to the world.</summary>
    private Matrix4x4 PixelsToWorld => Matrix4x4.CreateScale(Unit) * Object.Matrix;

    private Matrix4x4 SpaceToWorld => Space switch
    {
        ParticleSpace.World => Matrix4x4.Identity,
        ParticleSpace.Node when SpaceNode.Alive() is { } node => node.Matrix,
        _ => PixelsToWorld,
    };

    private void Begin()
    {
        dice = Seed != 0 ? new Dice((uint)Seed * 0x9e3779b1u) : Dice.New(World);
        played = 0;
        owed = 0;
        IsPlaying = true;
        hasPlayed = true;
        lastPlace = Object.Position;
        waiting = Delay;
        if (waiting <= 0)
            Emit(Burst);
    }

    private void Rebase(in Matrix4x4 before)
    {
        if (!Matrix4x4.Invert(SpaceToWorld, out var inverse))
            return;

        var change = before * inverse;
        for (int i = 0; i < count; i++)
        {
            all[i].Place = Vector3.Transform(all[i].Place, change);
            all[i].Way = Vector3.TransformNormal(all[i].Way, change);
        }
    }

    private void Prepare()
    {
        var pixels = PixelsToWorld;
        var inverse = Matrix4x4.Identity;
        toSpace = Space == ParticleSpace.Local || !Matrix4x4.Invert(SpaceToWorld, out inverse) ? Matrix4x4.Identity : pixels * inverse;
        right = Vector3.TransformNormal(Vector3.UnitX, toSpace);

        // Things fall down in the world, however their emitter is turned.
        float unit = Vector3.TransformNormal(Vector3.UnitX, pixels).Length();
        pull = new Vector3(Gravity, 0);
        if (Gravity == default || !Matrix4x4.Invert(SpaceToWorld, out inverse))
            return;

        pull = Vector3.TransformNormal(pull * unit, inverse);
    }

    private void Live(float seconds)
    {
        float keep = MathF.Pow(1 - Math.Clamp(Drag, 0, 1), seconds);
        for (int i = 0; i < count; i++)
        {
            ref var p = ref all[i];
            p.Age += seconds;
            if (p.Life > 0 && p.Age >= p.Life)
            {
                // The last one takes the place; order among particles doesn't matter.
                p = all[--count];
                i--;
                continue;
            }

            p.Way = (p.Way + pull * seconds) * keep;
            p.Place += p.Way * seconds;
            p.Turn += p.Spin * seconds;
            p.Flip += p.Flips * seconds;
        }
    }

    private void Give(float seconds)
    {
        if (waiting > 0)
        {
            waiting -= seconds;
            if (waiting > 0)
                return;

            Emit(Burst);
        }

        played += seconds;
        owed += Rate * seconds;
        for (; owed >= 1; owed--)
            Throw(Vector3.Zero);
        if (RateOverDistance > 0)
            GiveOnTheWay();
        if (Duration <= 0 || played < Duration - 1e-4f)
            return;

        IsPlaying = Loop;
        if (!Loop)
            return;

        played = 0;
        for (int i = 0; i < Burst; i++)
            Throw(Vector3.Zero);
    }

    private void GiveOnTheWay()
    {
        var moved = lastPlace - Object.Position;
        float unit = Vector3.TransformNormal(Vector3.UnitX, PixelsToWorld).Length();

        // An emitter that has shrunk to nothing goes an endless way in its own pixels.
        float length = Math.Min(moved.Length() / unit / 100 * RateOverDistance, Max);
        if (unit <= 0 || length <= 0 || !Matrix4x4.Invert(SpaceToWorld, out var inverse))
            return;

        var back = Vector3.TransformNormal(moved, inverse);
        float first = 1 - way;
        way += length;
        for (; way >= 1; way--, first++)
            Throw(back * (1 - first / length));
    }

    private void Throw(Vector3 offset)
    {
        if (count >= Max)
            return;

        if (count == all.Length)
            Array.Resize(ref all, Math.Min(Math.Max(16, count * 2), Max));

        var (sin, cos) = MathF.SinCos((Direction + dice.Between(-Spread, Spread) / 2) * Angle.ToRadians);
        var (aroundSin, aroundCos) = MathF.SinCos(dice.Between(0, MathF.Tau));
        var from = new Vector2(dice.Between(-0.5f, 0.5f), dice.Between(-0.5f, 0.5f)) * Area
            + new Vector2(aroundCos, aroundSin) * (Radius * MathF.Sqrt(dice.Share()));
        all[count++] = new Particle
        {
            Place = Vector3.Transform(new Vector3(from, 0), toSpace) + offset,
            Way = Vector3.TransformNormal(new Vector3(cos, sin, 0) * Draw(Speed), toSpace),
            Life = Draw(Life),
            Size = Draw(Width),
            Turn = Draw(StartTurn),
            Spin = Draw(Spin),
            Flip = Flip == default ? 0 : dice.Share(),
            Flips = Draw(Flip),
            Phase = dice.Share(),
            Color = Colors.Length > 0 ? Colors[(int)(dice.Share() * Colors.Length)] : SKColors.White,
        };
    }

    private float Draw(Vector2 range) => range.X == range.Y ? range.X : dice.Between(range.X, range.Y);
}
