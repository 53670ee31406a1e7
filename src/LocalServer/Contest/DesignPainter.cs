/*
 * Answers a request for a design's path with a freshly painted JPEG. Find checks the path, takes
 * the care from DesignCare and a generator seeded by neighbour and round, and hands both to Paint.
 * That lays the room, the dish and the garnish over each other on one canvas, in this order. All
 * steps share the one generator, so adding, dropping or moving a draw changes what later steps
 * paint for designs that players may have seen already.
 */
using System.Text.RegularExpressions;
using SkiaSharp;

namespace LocalServer.Contest;

/// <summary>
/// Paints what the neighbours enter for the design contest, from the pictures of our own dishes and decorations. The same neighbour's
/// design of the same round always looks the same, so nothing is kept. The better a design, the more care shows in it.
/// </summary>
internal sealed partial class DesignPainter(Back back)
{
    private const int Width = 540;
    private const int Height = 388;
    /// <summary>
    /// The height at which the wall ends and the table begins; the table fills the 120 pixels
    /// below.
    /// </summary>
    private const int Table = 268;

    /// <summary>
    /// The order matters: a design's kind, from 1 to 5, is the position here plus one.
    /// </summary>
    private static readonly string[] recipes = ["Coffee", "Doughnuts", "Cupcakes", "Popsicles", "IceCreams"];

    /// <summary>Wall, pattern and table.</summary>
    private static readonly SKColor[][] rooms =
    [
        [new(0xfffbe3d6), new(0xfff6cdbb), new(0xffe9b98a)], [new(0xffdcefe6), new(0xffbfe0d2), new(0xffdcb98c)],
        [new(0xfffdf0c9), new(0xfff8dd98), new(0xffe2b27c)], [new(0xffe3e6f7), new(0xffc9cfee), new(0xffd9b48d)],
        [new(0xfff9dfe6), new(0xfff2c2cf), new(0xffe6bd95)], [new(0xffe4f1f8), new(0xffc3e0ee), new(0xffd8ae82)],
        [new(0xffece6d8), new(0xffdbcfb6), new(0xffcd9c6e)], [new(0xffe9f3d2), new(0xffd2e5ad), new(0xffdfb384)],
    ];

    private static readonly string[] garnish =
    [
        "Dish/Top/animal/pinkbear", "Dish/Top/animal/rabbit", "Dish/Top/animal/frog", "Dish/Top/animal/chick", "Dish/Top/animal/panda",
        "Dish/Top/animal/cat", "Dish/Top/animal/hedgehog", "Dish/Top/blueberry", "Dish/Top/cherry", "Dish/Top/raspberry", "Dish/Top/lemon",
        "Dish/Top/mango", "Dish/Top/mint", "Dish/Top/cookie", "Dish/Top/chocolate", "Dish/Top/sunbloom",
    ];

    private readonly List<int>[] dishes =
        [.. recipes.Select(kitchen => back.ReadTable<Recipe>($"Cooking/Recipes/{kitchen}").ConvertAll(row => row.id))];

    /// <summary>Where a neighbour's design lies below the folder of uploads.</summary>
    public static string PathOf(int room, int kind, Neighbour neighbour) => $"design/{room}/{kind}/{neighbour.Id}.jpg";

    /// <summary>The file of such a path; null for every other.</summary>
    public byte[]? Find(string path)
    {
        // The pattern also guards what follows: eight digits at most can't overflow an int, and a
        // kind from 1 to 5 stays within the dishes.
        if (OwnPath().Match(path) is not { Success: true } match)
            return null;

        int room = int.Parse(match.Groups[1].Value);
        int kind = int.Parse(match.Groups[2].Value);
        int id = int.Parse(match.Groups[3].Value);
        // The care is mixed from the room's number and the generator from the next one, so the
        // picture's draws don't start from the number that set this room's care.
        return back.Town.Find(id) is { } neighbour ? Paint(kind, DesignCare.Of(neighbour, room), DesignCare.Draw(id, room + 1)) : null;
    }

    private byte[] Paint(int kind, double care, Random draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        PaintRoom(canvas, rooms[draw.Next(rooms.Length)], care, draw);
        var menu = dishes[kind - 1];
        if (menu.Count > 0)
            PaintDish(canvas, $"Cooking/cookingimg/{menu[draw.Next(menu.Count)]}", care, draw);

        PaintGarnish(canvas, care, draw);
        using var photo = surface.Snapshot();
        using var file = photo.Encode(SKEncodedImageFormat.Jpeg, 80);
        return file.ToArray();
    }

    private static void PaintRoom(SKCanvas canvas, SKColor[] colors, double care, Random draw)
    {
        using var paint = new SKPaint { IsAntialias = true };
        canvas.Clear(colors[0]);
        paint.Color = colors[1];
        // 0 leaves the wall plain, 1 gives stripes, 2 dots and 3 flags. A plain wall takes no
        // number from the generator.
        int pattern = care > .35 ? draw.Next(1, 4) : 0;
        // Ten columns of 54 pixels fill the width, with centres from 27 to 513.
        for (int k = 0; pattern > 0 && k < 10; k++)
        {
            float x = 27 + (k * 54);
            if (pattern == 1)
                canvas.DrawRect(x - 14, 0, 28, Table, paint);
            // Odd rows move by half a column. The lowest dots end at 251, just above the table.
            for (int row = 0; pattern == 2 && row < 5; row++)
                canvas.DrawCircle(x + (row % 2 * 27), 26 + (row * 54), 9, paint);
            if (pattern == 3)
                DrawFlag(canvas, x, colors[1 + (k % 2)], paint);
        }

        // Needed after the flags too, as DrawFlag leaves its own colour in the shared paint.
        paint.Color = colors[2];
        canvas.DrawRect(0, Table, Width, Height - Table, paint);
        paint.Color = new SKColor(0x22ffffff);
        canvas.DrawRect(0, Table, Width, 7, paint);
        if (care < .55)
            return;

        // A cloth, for those who think of everything.
        paint.Color = SKColors.White.WithAlpha(150);
        canvas.DrawOval(Width / 2f, Table + 58, 232, 46, paint);
        paint.Color = colors[1];
        canvas.DrawOval(Width / 2f, Table + 58, 212, 38, paint);
    }

    private static void DrawFlag(SKCanvas canvas, float x, SKColor color, SKPaint paint)
    {
        using var flag = new SKPathBuilder();
        flag.MoveTo(x - 24, 14);
        flag.LineTo(x + 24, 14);
        flag.LineTo(x, 62);
        flag.Close();
        using var shape = flag.Detach();
        paint.Color = color;
        canvas.DrawPath(shape, paint);
    }

    /// <summary>In the middle and upright, unless it was put down in a hurry.</summary>
    private void PaintDish(SKCanvas canvas, string name, double care, Random draw)
    {
        var dish = back.Pictures.Load(name);
        // Zero from a care of .5 on. At .05 it is .45, which shifts the dish by up to 72 pixels
        // and tilts it by up to 11.7 degrees.
        float sloppy = (float)Math.Max(0, .5 - care);
        float height = 200 + (float)(care * 70);
        float width = height * dish.Width / dish.Height;
        using var shade = new SKPaint { IsAntialias = true, Color = new SKColor(0x30502810) };
        canvas.Save();
        // The origin moves to the dish's foot, so that it tilts around the middle of its lower
        // edge. The shade is drawn before the rotation and stays level.
        canvas.Translate((Width / 2f) + (sloppy * draw.Next(-160, 161)), Table + 62);
        canvas.DrawOval(0, -12, width * .42f, 15, shade);
        canvas.RotateDegrees(sloppy * draw.Next(-26, 27));
        dish.DrawShapes(canvas, SKRect.Create(-width / 2, -height, width, height));
        canvas.Restore();
    }

    /// <summary>Up to four pairs, left and right of the dish.</summary>
    private void PaintGarnish(SKCanvas canvas, double care, Random draw)
    {
        // A care of .6 gives two pairs. Below .2 the number is zero or negative, and the loop
        // doesn't run.
        int pairs = (int)Math.Round((care - .2) * 5);
        for (int k = 0; k < pairs; k++)
        {
            var thing = back.Pictures.Load(garnish[draw.Next(garnish.Length)]);
            // The first pair stands 142 pixels from the middle with its foot at 346, the second
            // 204 away at 356. From the third on they are smaller and stand higher, beginning at
            // 288.
            int away = 142 + (k % 2 * 62);
            int low = Table + (k < 2 ? 78 : 20) + (k % 2 * 10);
            int size = k < 2 ? 62 : 48;
            foreach (int side in (int[])[-1, 1])
            {
                // Both sides show the same picture, standing on the line of low, with its
                // proportions kept.
                var place = SKRect.Create((Width / 2f) + (side * away) - (size / 2f), low - size, size, size * thing.Height / thing.Width);
                thing.DrawShapes(canvas, place);
            }
        }
    }

    /// <summary>
    /// Must accept what PathOf builds; a change to one needs the same change in the other.
    /// </summary>
    [GeneratedRegex(@"^design/([0-9]{1,8})/([1-5])/([0-9]{1,8})\.jpg$")]
    private static partial Regex OwnPath();

    private sealed class Recipe
    {
        public int id { get; set; }
    }
}
