using System.Numerics;
using Engine;
using SkiaSharp;

namespace Desktop.Tests;

public class RestingInterfaceTests
{
    private const int Width = 216;
    private const int Height = 384;
    private const int UntilAllRests = 100;

    /// <summary>Where the processor draws, resting parts of the interface are kept as images, which must never be outdated.</summary>
    [Fact]
    public void KeptPartsFollowEachChange()
    {
        using var context = new GraphicsContext("interface", Width, Height, offscreen: true);
        using var world = new World { Strict = true };
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        var panel = AddImage(canvas, new Vector2(700, 500), SKColors.Moccasin);
        var button = AddImage(panel, new Vector2(400, 200), SKColors.Coral.WithAlpha(180));
        var text = new SceneObject("text", button).Add<Text>();
        text.Object.Rect!.SetSize(new Vector2(380, 100));
        text.FontSize = 80;
        text.OutlineWidth = 6;
        text.Outline = SKColors.White;
        text.Text = "开门";
        (string What, Action Happens)[] changes =
        [
            ("nothing", () => { }),
            ("another text", () => text.Text = "打烊"),
            ("another colour", () => button.Get<Image>()!.Tint = SKColors.SeaGreen),
            ("the button moves", () => button.LocalPosition += new Vector3(90, 40, 0)),
            ("all fades", () => canvas.GetOrAdd<Group>().Alpha = .5f),
            ("the button goes", () => button.ActiveSelf = false),
            ("it comes back", () => button.ActiveSelf = true),
        ];
        foreach (var (what, happens) in changes)
        {
            happens();
            for (int picture = 0; picture < UntilAllRests; picture++)
            {
                using var kept = Draw(context, world, keeps: true);
                if (picture is not (0 or 1 or UntilAllRests - 1))
                    continue;

                using var fresh = Draw(context, world, keeps: false);
                int most = kept.Bytes.Zip(fresh.Bytes).Max(pair => Math.Abs(pair.First - pair.Second));
                Assert.True(most <= 3, $"{what}: picture {picture} differs by {most}");
            }
        }
    }

    private static SceneObject AddImage(SceneObject parent, Vector2 size, SKColor color)
    {
        var image = new SceneObject("image", parent).Add<Image>();
        image.Object.Rect!.SetSize(size);
        image.Tint = color;
        image.Radius = 40;
        return image.Object;
    }

    private static SKBitmap Draw(GraphicsContext context, World world, bool keeps)
    {
        world.Renderer.KeepsResting = keeps;
        context.Surface.Canvas.Clear(SKColors.SkyBlue);
        world.Renderer.Draw(context.Surface.Canvas, new SKRectI(0, 0, Width, Height));
        using var picture = context.Snapshot();
        return SKBitmap.FromImage(picture);
    }
}
