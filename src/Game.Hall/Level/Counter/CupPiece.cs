/*
 * Moves and draws one piece of an ingredient in a cup. Fall advances it by one step: the piece
 * drops freely, reports its landing once, and from then on bobs on a damped spring around the
 * given height. Draw uses the position that Fall has left and changes nothing in the piece. It
 * takes the opacity from its caller and doesn't read Left itself.
 */
using Engine;
using GameScene;
using SkiaSharp;

/// <summary>A piece of an ingredient that falls into a cup and stays there.</summary>
internal sealed class CupPiece(CookingToolEnum tool, int number, float height)
{
    private const float Gravity = 1900, Stiffness = 90, Damping = 9, DissolveSeconds = 5;

    private float speed;
    /// <summary>
    /// Spreads the pieces over three columns: numbers 0, 1 and 2 start at -14, 0 and 14, and number
    /// 3 is back at -14.
    /// </summary>
    private float x = (number % 3 - 1) * 14;
    private bool isIn;

    public CookingToolEnum Tool => tool;

    public int Number => number;

    public float Height { get; private set; } = height;

    /// <summary>The part of a piece of sugar that isn't dissolved yet.</summary>
    public float Left { get; private set; } = 1;

    /// <summary>Moves the piece on. True in the moment in which it falls into the drink.</summary>
    public bool Fall(float toX, float toHeight, float delta, bool dissolves)
    {
        // The share is capped at 1, so that a long frame ends on toX instead of overshooting it.
        x += (toX - x) * MathF.Min(1, 8 * delta);
        // Goes down from 1 to the floor of 0.15 in 4.25 seconds, so a rest stays.
        if (isIn && dissolves)
            Left = MathF.Max(0.15f, Left - (delta / DissolveSeconds));

        if (!isIn)
        {
            speed -= Gravity * delta;
            Height += speed * delta;
            if (Height > toHeight)
                return false;

            // Three quarters of the falling speed are lost here. The rest carries the piece below
            // toHeight before the spring lifts it again.
            isIn = true;
            speed *= 0.25f;
            return true;
        }

        speed += ((toHeight - Height) * Stiffness - speed * Damping) * delta;
        Height += speed * delta;
        return false;
    }

    public void Draw(Painter painter, float alpha)
    {
        var canvas = painter.Canvas;
        byte a = (byte)(255 * alpha);
        canvas.Save();
        canvas.Translate(x, -Height);

        switch (tool)
        {
            case CookingToolEnum.Icecream when number % 2 == 0:
                // The second spoon of a ball makes it whole.
                canvas.DrawCircle(0, 0, 34, painter.Fill(new SKColor(0xfffff3d6)));
                canvas.DrawCircle(0, 0, 34, painter.Stroke(new SKColor(0xffd9b98a), 3));
                canvas.DrawCircle(-10, -11, 6, painter.Fill(SKColors.White));
                break;
            case CookingToolEnum.Icecream:
                canvas.DrawCircle(3, -9, 24, painter.Fill(new SKColor(0xfffff9ea)));
                canvas.DrawCircle(-6, -19, 5, painter.Fill(SKColors.White));
                break;
            default:
                bool isIce = tool == CookingToolEnum.IceCube;
                // The tilt comes from the number, so it's the same in all frames: number 1 gives
                // 47 % 40 - 20 = -13 degrees.
                canvas.RotateDegrees((number * 47 % 40) - 20);
                float half = isIce ? 15 : 8;
                var box = new SKRect(-half, -half, half, half);
                canvas.DrawRoundRect(box, half * 0.35f, half * 0.35f,
                    painter.Fill((isIce ? new SKColor(0xc8e4f6fd) : SKColors.White).WithAlpha((byte)(isIce ? 200 : a))));
                canvas.DrawRoundRect(box, half * 0.35f, half * 0.35f,
                    painter.Stroke((isIce ? new SKColor(0xff8fc0d6) : new SKColor(0xffcdb79c)).WithAlpha(a), 2.2f));
                if (isIce)
                    canvas.DrawLine(-7, -8, 1, -8, painter.Stroke(SKColors.White, 3.5f));
                break;
        }

        canvas.Restore();
    }
}
