/*
 * Makes the served model of each dish and looks for its colours in the dish's picture. A colour
 * with too few pixels near it is noted, and the notes of all dishes are reported together at the
 * end.
 */
using System.Text.RegularExpressions;
using Davo3VScene;
using Engine;
using SkiaSharp;

namespace Game.Tests.Hub;

public sealed class ServedDishTests : IDisposable
{
    /// <summary>
    /// LeastPixels is a count at this size: 150 of 100 x 100 pixels are 1.5 percent, so a change
    /// here calls for one there.
    /// </summary>
    private const int Side = 100;

    /// <summary>Of the picture's pixels; a swirl of latte art has about that many.</summary>
    private const int LeastPixels = 150;

    /// <summary>How far a colour may be off in red, green or blue.</summary>
    private const int Tolerance = 24;

    private readonly HubStage hub = new();

    public void Dispose() => hub.Dispose();

    [Fact]
    public void What_is_served_has_the_colours_of_its_picture()
    {
        var strange = new List<string>();
        foreach (var dish in ProxyCollection.foodSourceProxy.data.datas)
        {
            var picture = hub.World.Pictures.Load($"Dish/{dish.Sprite}");
            using var pixels = SKBitmap.FromImage(picture.Rasterize(Side, Side));
            var served = hub.World.Templates.Make(Dishes.Template(plateNo: 1, int.Parse(dish.id)));
            // The lookbehind passes over "color=#ff0000" but takes the value from "x=#ff0000". Hex
            // digits in capitals don't match.
            var colors = served.GetAllBelow<ModelView>().SelectMany(view => Regex.Matches(view.Model, "(?<!color)=(#[0-9a-f]{6})"));
            strange.AddRange(
                from color in colors.Select(match => match.Groups[1].Value).Distinct()
                where pixels.Pixels.Count(pixel => IsNear(pixel, SKColor.Parse(color))) < LeastPixels
                select $"{dish.id} {dish.name} {color}");
            served.Destroy();
        }

        Assert.Equal("", string.Join(", ", strange));
    }

    /// <summary>
    /// Mostly transparent pixels don't count. The limit itself is too far: a difference of 23
    /// passes, 24 does not.
    /// </summary>
    private static bool IsNear(SKColor pixel, SKColor color) => pixel.Alpha > 200
        && Math.Abs(pixel.Red - color.Red) < Tolerance
        && Math.Abs(pixel.Green - color.Green) < Tolerance
        && Math.Abs(pixel.Blue - color.Blue) < Tolerance;
}
