using System.Diagnostics;
using SkiaSharp;

namespace Desktop.Tests;

/// <summary>A drink is made in a real window, with real pointer events. Points count on the virtual screen, y up.</summary>
public sealed class CoffeeWindowTests : IDisposable
{
    private const int Width = 360, Height = 640, Shrink = 3;

    private static readonly SKColor foam = new(234, 223, 206), chocolate = new(62, 24, 8);
    private static readonly (int X, int Y) counter = (540, 690), machine = (220, 1180), middle = (543, 1090);

    private readonly VirtualScreen screen = new(Width, Height);
    private readonly Process game;

    public CoffeeWindowTests() => game = screen.Start("dotnet",
    [
        Path.Combine(AppContext.BaseDirectory, "Gallery.dll"), "cooking_zodizi", "--play", "--sample", "mocha",
        "--window", $"{Width} {Height}",
    ]);

    public void Dispose()
    {
        game.Kill();
        game.Dispose();
        screen.Dispose();
    }

    [WindowFact]
    public void AMochaIsPouredDrawnAndServed()
    {
        screen.WaitFor("the bench", picture => Shows(picture, (215, 1500), 0xf29c8e), game).Dispose();
        Until("the cup on the counter", picture => Shows(picture, (540, 600), 0xf29c8e), () => Drag((230, 350), counter));
        Until("the sauce", picture => Shows(picture, (536, 654), 0x54290f), () => Drag((600, 1250), counter));

        // A cup that is dragged while the bottle is still on its way only hops, which looks for a moment as if it had gone.
        screen.WaitFor("the bottle back in its place", picture => Shows(picture, (600, 1250), 0xf8eedd), game).Dispose();
        screen.Do("sleep", "1");
        Until("the cup under the machine", picture => Shows(picture, (540, 600), 0xe8bd8c), () => Drag(counter, machine));
        Until("the cup back", picture => Shows(picture, (540, 600), 0xf29c8e), () => Drag(machine, counter));
        Until("the milk", picture => Shows(picture, (560, 675), 0xc07f48), () =>
        {
            // On a slow machine the cup may only have passed over the counter, and gone back while it was still being filled.
            Drag(machine, counter);
            Drag((930, 890), counter);
        });
        Until("the view from above", picture => Shows(picture, middle, 0xc07f48), () => Drag(counter, (940, 690)));
        Pour((324, 200), brush: 690, foam, middle, [middle]);
        (int X, int Y)[] ring =
            [.. Enumerable.Range(0, 50).Select(i => Math.SinCos(i / 7.6))
                .Select(at => (middle.X + (int)(260 * at.Cos), middle.Y + (int)(260 * at.Sin)))];
        Pour((128, 200), brush: 490, chocolate, ring[0], ring);
        Until("the way back after a win", picture => Shows(picture, (400, 175), 0xfab150) && Shows(picture, (295, 1630), 0xf59a3a),
            () => Drag((936, 205)));
    }

    private static bool Shows(SKBitmap picture, (int X, int Y) at, uint colour)
    {
        var seen = picture.GetPixel(at.X / Shrink, Height - (at.Y / Shrink));
        var wanted = new SKColor(colour);
        return Math.Abs(seen.Red - wanted.Red) < 26 && Math.Abs(seen.Green - wanted.Green) < 20 && Math.Abs(seen.Blue - wanted.Blue) < 24;
    }

    /// <param name="brush">Where the slider of the brush is left; further right is larger.</param>
    private void Pour((int X, int Y) button, int brush, SKColor colour, (int X, int Y) seenAt, (int X, int Y)[] way) =>
        Until("the stroke", picture => Shows(picture, seenAt, (uint)colour), () =>
        {
            Drag(button);
            Drag((540, 450), (brush, 450));
            Drag(rest: "0.5", way);
        });

    /// <summary>The kitchen takes no pointer while something pours, so the hand tries again until it is answered.</summary>
    private void Until(string what, Func<SKBitmap, bool> wanted, Action attempt)
    {
        for (int tries = 0; tries < 15; tries++)
        {
            attempt();
            try
            {
                screen.WaitFor(what, wanted, game, seconds: 2).Dispose();
                return;
            }
            catch (TimeoutException) { }
        }

        Assert.Fail($"{what} did not appear");
    }

    private void Drag(params (int X, int Y)[] way) => Drag("0.12", way);

    private void Drag(string rest, (int X, int Y)[] way)
    {
        string[] Move((int X, int Y) to) => ["mousemove", $"{to.X / Shrink}", $"{Height - (to.Y / Shrink)}", "sleep", "0.04"];

        screen.Do([.. Move(way[0]), "mousedown", "1", "sleep", rest, .. way.SelectMany(Move), "sleep", "0.12", "mouseup", "1"]);
    }
}
