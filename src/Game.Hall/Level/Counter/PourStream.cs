/*
 * Times and draws a stream of liquid as a wavering ribbon between two distances below the vessel's
 * mouth, head and tail, both in pixels. RunInto names the cup, and Dry lets go of it. Tick lets
 * the head fall, and the tail after it once there is no living cup. Draw shows the stretch between
 * them, so nothing is left when the tail has caught up.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

/// <summary>A liquid on its way from the vessel's mouth to the rim of a cup. Inside the cup, the cup draws it.</summary>
public sealed class PourStream : Visual
{
    private const float Speed = 2600;

    private Vector3 end;
    private CupLook? cup;
    private float head;
    private float tail;
    private float time;

    public float Width { get; set; } = 16;

    public override SKRect Bounds => new(-400, -100, 400, 900);

    public void RunInto(CupLook into)
    {
        var rim = into.Mouth;
        end = rim with { X = Math.Clamp(Object.Position.X, rim.X - 0.5f, rim.X + 0.5f) };

        // Only the first call after Dry starts again at the mouth, dropping what still falls.
        // Later calls just move the end.
        if (cup == null)
        {
            head = 0;
            tail = 0;
        }

        cup = into;
    }

    /// <summary>Ends the stream. The liquid that has left the mouth still falls.</summary>
    public void Dry() => cup = null;

    public override void Draw(Painter painter)
    {
        if (head <= tail)
            return;

        var way = (end - Object.Position) * World.PixelsPerUnit;
        float length = MathF.Max(-way.Y, 1);
        const int steps = 10;
        using var builder = new SKPathBuilder();
        for (int i = 0; i <= steps; i++)
            Point(i, 1);
        for (int i = steps; i >= 0; i--)
            Point(i, -1);

        builder.Close();
        using var path = builder.Detach();
        painter.Canvas.DrawPath(path, painter.Fill(Tint));
        painter.Canvas.DrawLine(X(0.1f) - (Width * 0.16f), Y(0.1f), X(0.9f) - (Width * 0.1f),
            Y(0.9f), painter.Stroke(SKColors.White.WithAlpha(90), Width * 0.16f));

        void Point(int i, int side)
        {
            float share = (float)i / steps;
            // With a width of 16, the half width shrinks from 8 at the top to 5.6 at the bottom,
            // give or take 14% for the waves.
            float half = Width / 2 * (1 - (0.3f * share)) * (1 + (0.14f * MathF.Sin((share * 9) - (time * 22))));
            if (i == 0 && side == 1)
                builder.MoveTo(X(share) + half, Y(share));
            else
                builder.LineTo(X(share) + (side * half), Y(share));
        }

        float Y(float share) => tail + ((head - tail) * share);

        // The root bends the path: a quarter of the way down, the liquid is already halfway
        // across.
        float X(float share) => way.X * MathF.Sqrt(MathF.Min(Y(share) / length, 1));
    }

    protected override void Tick()
    {
        float delta = World.Time.Delta;
        time += delta;
        if (cup.Alive() == null && head <= tail)
            return;

        float length = MathF.Max((Object.Position.Y - end.Y) * World.PixelsPerUnit, 1);
        head = MathF.Min(head + (Speed * delta), length);
        if (cup.Alive() == null)
            tail = MathF.Min(tail + (Speed * delta), length);
        // The cup's surface is stirred only once the head has arrived, then on each tick until
        // Dry.
        if (head >= length && head > tail && cup.Alive() is { } filled)
            filled.Filling.RunIn(Tint, (end.X - filled.Mouth.X) * World.PixelsPerUnit, Width * 0.7f);
    }
}
