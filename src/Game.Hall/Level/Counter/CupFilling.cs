using Engine;
using GameScene;
using SkiaSharp;

/// <summary>
/// Draws a cup's contents: the liquid, and the pieces that swim in it, lie on the floor or sit on top. When something is added, the liquid
/// rises, and the pieces fall in.
/// </summary>
public sealed class CupFilling : Visual
{
    private const float Portion = Pouring.Portion;
    private const float FullShare = 0.8f, RimVolume = 2.2f, CatchUp = 7, Calming = 2.2f, MostThatColours = 0.9f;

    public static readonly SKColor TeaPowder = new(0xff9dbb62);

    private static readonly SKColor cocoa = new(0xff8a5230);

    private readonly List<CupPiece> pieces = [];
    private float volume;

    /// <summary>Follows the volume, so that the liquid rises.</summary>
    private float shownVolume;
    private float tea;
    private float chocolate;
    private float caramel;

    /// <summary>How much the surface sways, from 0 to 1.</summary>
    private float unrest;
    private float time;
    private (SKColor Color, float X, float Width, float Until) stream;

    private static CustomerManager Customers => CustomerManager.Instance;

    /// <summary>Half the inner width of the cup at its floor, in pixels.</summary>
    public float Floor { get; set; } = 56;

    /// <summary>Half the inner width of the cup at its rim, in pixels.</summary>
    public float Rim { get; set; } = 78;

    /// <summary>The height from the floor to the rim, in pixels.</summary>
    public float Depth { get; set; } = 165;

    /// <summary>The colour of the drink.</summary>
    public SKColor Drink { get; set; } = new(0xff6b4028);

    /// <summary>The colour that the drink takes on with tea.</summary>
    public SKColor Tea { get; set; } = TeaPowder;

    public override SKRect Bounds => new(-Rim - 20, -Depth - 260, Rim + 20, 20);

    /// <summary>The height of the liquid's surface over the floor.</summary>
    public float Surface => Depth * HeightOf(shownVolume);

    private bool HasIcecream => pieces.Exists(piece => piece.Tool == CookingToolEnum.Icecream);

    public bool IsFull => volume >= Customers.aCupOfTime;

    public bool IsHot => volume > 0.4f && !pieces.Exists(piece => piece.Tool is CookingToolEnum.IceCube or CookingToolEnum.Icecream);

    /// <summary>Shows a cup's contents. With <paramref name="isNew"/> the pieces that were added fall in.</summary>
    public void Show(string? cupInfo, bool isNew)
    {
        float before = volume;
        volume = CupContents.AmountOf(cupInfo, CookingToolEnum.Zodizi);
        tea = CupContents.AmountOf(cupInfo, CookingToolEnum.Tea);
        chocolate = CupContents.AmountOf(cupInfo, CookingToolEnum.Chocolate);
        caramel = CupContents.AmountOf(cupInfo, CookingToolEnum.Caramel);
        if (isNew && volume > before)
            unrest = MathF.Min(unrest + 0.08f, 1);
        if (!isNew)
            shownVolume = volume;

        foreach (var tool in (CookingToolEnum[])[CookingToolEnum.IceCube, CookingToolEnum.WhiteSugar, CookingToolEnum.Icecream])
        {
            int wanted = (int)MathF.Round(CupContents.AmountOf(cupInfo, tool) / Portion);
            for (int i = pieces.Count(piece => piece.Tool == tool); i < wanted; i++)
                pieces.Add(new CupPiece(tool, i, isNew ? Depth + 150 : PlaceOf(tool, i).Height));
        }
    }

    /// <summary>Shows a liquid that runs into the cup at a point of the rim. To be called in each tick while it runs.</summary>
    public void RunIn(SKColor color, float x, float width) => stream = (color, Math.Clamp(x, -Rim + 12, Rim - 12), width, time + 0.05f);

    protected override void Tick()
    {
        float delta = World.Time.Delta;
        time += delta;
        shownVolume += (volume - shownVolume) * MathF.Min(1, CatchUp * delta);
        unrest = MathF.Max(0, unrest - (delta / Calming));
        foreach (var piece in pieces)
        {
            var (x, height) = PlaceOf(piece.Tool, piece.Number);
            float bob = piece.Tool == CookingToolEnum.IceCube && Surface > 30 ? MathF.Sin((time * 2.2f) + piece.Number * 1.7f) * 2.5f : 0;
            if (piece.Fall(x, height + bob, delta, dissolves: Surface > 20))
                unrest = MathF.Min(unrest + 0.5f, 1);
        }
    }

    private (float X, float Height) PlaceOf(CookingToolEnum tool, int number)
    {
        float surface = Surface;
        switch (tool)
        {
            case CookingToolEnum.WhiteSugar:
                return (((number * 2 % 5) - 2) * Floor * 0.36f, 9 + (number / 5 * 15));
            case CookingToolEnum.Icecream:
                // Two spoons of ice cream make a ball, and balls lie on top of each other.
                int ball = number / 2;
                return (ball switch { 0 => -Rim * 0.3f, 1 => Rim * 0.36f, _ => 0 }, MathF.Max(surface, 22) + 32 + (ball > 1 ? 46 : 0));
            default:
                var (column, row) = (number % 3, number / 3);
                float spread = WidthAt(surface) * 0.56f;
                float lowest = MathF.Max(surface - 8 - (row * 30), 17 + (row * 30));
                return ((column - 1) * spread + (row % 2 * 9), lowest);
        }
    }

    // The right amount ends a little below the rim; more than that shows at the rim.
    private static float HeightOf(float volume)
    {
        float full = Customers.aCupOfTime;
        return volume <= full
            ? volume / full * FullShare
            : MathF.Min(1, FullShare + ((volume - full) / (RimVolume - full) * (1 - FullShare)));
    }

    private float WidthAt(float height) => Floor + ((Rim - Floor) * height / Depth);

    public override void Draw(Painter painter)
    {
        if (Surface > 0)
            DrawDrink(painter);
        else
        {
            DrawPuddle(painter);
            DrawSugar(painter);
        }

        if (time < stream.Until)
            painter.Canvas.DrawLine(stream.X, -Depth, stream.X * 0.9f, -Surface, painter.Stroke(stream.Color, stream.Width));

        foreach (var piece in pieces)
            if (piece.Tool != CookingToolEnum.WhiteSugar)
                piece.Draw(painter, 1);

        if (Surface > 0 && HasIcecream)
            DrawDrizzle(painter);
    }

    // Draws powder and sauces on the floor of a cup without a drink.
    private void DrawPuddle(Painter painter)
    {
        foreach (var (amount, colour) in ((float, SKColor)[])
        [
            (tea, TeaPowder), (chocolate, Pouring.ChocolateColor), (caramel, Pouring.CaramelColor)
        ])
        {
            float share = MathF.Min(amount / 1.5f, 1);
            if (share > 0)
                painter.Canvas.DrawOval(0, 0, Floor * (0.45f + (0.5f * share)), 5 + (9 * share), painter.Fill(colour));
        }
    }

    private void DrawSugar(Painter painter)
    {
        foreach (var piece in pieces)
            if (piece.Tool == CookingToolEnum.WhiteSugar)
                piece.Draw(painter, piece.Height < Surface ? piece.Left : 1);
    }

    private void DrawDrink(Painter painter)
    {
        // The surface is seen a little from above, as a flat oval.
        float surface = Surface;
        float halfWidth = WidthAt(surface);
        float halfHeight = halfWidth * 0.2f;

        var drink = ColourWithIngredients();
        DrawSpill(painter, drink);
        DrawBody(painter, drink, surface, halfWidth, halfHeight);
        DrawSugar(painter);

        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(0, -surface);
        canvas.RotateDegrees(MathF.Sin(time * 9) * unrest * 3);
        canvas.DrawOval(0, 0, halfWidth, halfHeight, painter.Fill(Mix(drink, SKColors.White, 0.22f)));
        DrawRings(painter, drink, halfWidth, halfHeight);
        if (!HasIcecream)
        {
            DrawZigzag(painter, chocolate, Pouring.ChocolateColor, halfWidth, halfHeight, 1);
            DrawZigzag(painter, caramel, Pouring.CaramelColor, halfWidth, halfHeight, -1);
        }

        canvas.Restore();
    }

    // Tea, chocolate and caramel colour the whole drink, so that hot chocolate doesn't look like milk.
    private SKColor ColourWithIngredients()
    {
        var withTea = Mix(Drink, Tea, MathF.Min(tea, MostThatColours) * 0.8f);
        var withChocolate = Mix(withTea, cocoa, MathF.Min(chocolate, MostThatColours) * 0.9f);
        return Mix(withChocolate, Pouring.CaramelColor, MathF.Min(caramel, MostThatColours) * 0.25f);
    }

    private static SKColor Mix(SKColor a, SKColor b, float share) =>
        new((byte)(a.Red + (b.Red - a.Red) * share), (byte)(a.Green + (b.Green - a.Green) * share),
            (byte)(a.Blue + (b.Blue - a.Blue) * share));

    // Draws what runs down the sides of a cup that is too full.
    private void DrawSpill(Painter painter, SKColor drink)
    {
        float spilt = MathF.Min((shownVolume - RimVolume) / 0.3f, 1);
        if (spilt <= 0)
            return;

        painter.Canvas.DrawOval(0, 34, (Floor + 34) * spilt, 12 * spilt, painter.Fill(drink));

        foreach (float side in (float[])[-1, -0.62f, 0.7f, 1])
            painter.Canvas.DrawLine(side * (Rim + 7), -Depth + 6, side * (Rim + 7 - (20 * spilt)),
                -Depth + (Depth * spilt * (1.25f - (0.3f * MathF.Abs(side)))), painter.Stroke(drink, 8));
    }

    private void DrawBody(Painter painter, SKColor drink, float surface, float halfWidth, float halfHeight)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(-halfWidth, -surface);
        builder.LineTo(-Floor, -8);
        builder.QuadTo(-Floor, 6, 0, 10);
        builder.QuadTo(Floor, 6, Floor, -8);
        builder.LineTo(halfWidth, -surface);
        builder.QuadTo(0, -surface + (halfHeight * 2), -halfWidth, -surface);
        builder.Close();

        using var body = builder.Detach();
        painter.Canvas.DrawPath(body, painter.Fill(drink));
        painter.Canvas.DrawOval(0, -surface, halfWidth, halfHeight, painter.Fill(drink));

        float glint = -Floor * 0.78f;
        if (surface > 34)
            painter.Canvas.DrawLine(glint - (halfWidth - Floor) * 0.7f, -surface + 22,
                glint, -14, painter.Stroke(SKColors.White.WithAlpha(60), 7));
    }

    private void DrawRings(Painter painter, SKColor drink, float halfWidth, float halfHeight)
    {
        if (unrest <= 0.02f)
            return;

        for (int i = 0; i < 2; i++)
        {
            float share = ((time * 0.9f) + (i * 0.5f)) % 1;
            byte alpha = (byte)(150 * unrest * (1 - share));
            painter.Canvas.DrawOval(0, 0, halfWidth * share, halfHeight * share,
                painter.Stroke(Mix(drink, SKColors.White, 0.55f).WithAlpha(alpha), 2.5f));
        }
    }

    /// <summary>Draws sauce on foam as a zigzag line. Each spoon adds a stroke.</summary>
    private static void DrawZigzag(Painter painter, float amount, SKColor colour, float halfWidth, float halfHeight, int side)
    {
        int turns = (int)MathF.Round(amount / Portion) * 2;
        if (turns == 0)
            return;

        using var builder = new SKPathBuilder();
        for (int i = 0; i <= turns; i++)
        {
            float along = ((float)i / turns * 1.5f) - 0.75f;
            float across = (i % 2 == 0 ? -1 : 1) * MathF.Sqrt(1 - (along * along)) * 0.75f;
            if (i == 0)
                builder.MoveTo(side * along * halfWidth, across * halfHeight);
            else
                builder.LineTo(side * along * halfWidth, across * halfHeight);
        }

        using var path = builder.Detach();
        painter.Canvas.DrawPath(path, painter.Stroke(colour, 4.5f));
    }

    // Draws sauce that runs down the sides of ice cream.
    private void DrawDrizzle(Painter painter)
    {
        foreach (var (amount, colour, shift) in ((float, SKColor, float)[])
        [
            (chocolate, Pouring.ChocolateColor, -9), (caramel, Pouring.CaramelColor, 9)
        ])
        {
            int drops = Math.Min((int)MathF.Round(amount / Portion), 6);
            float top = Surface + 62;
            for (int i = 0; i < drops; i++)
            {
                float x = (i - ((drops - 1) / 2f)) * 15 + shift;
                painter.Canvas.DrawLine(x * 0.6f, -top, x, -top + 20 + (i * 7 % 13), painter.Stroke(colour, 7));
            }
        }
    }
}
