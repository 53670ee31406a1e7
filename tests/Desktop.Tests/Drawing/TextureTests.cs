using Engine;
using SkiaSharp;

namespace Desktop.Tests;

public class TextureTests
{
    [Fact]
    public void TheGpuShowsEachChangeOfATexture()
    {
        using var context = new GraphicsContext("texture", 100, 100, offscreen: true);
        using var world = new World { Strict = true };
        using var texture = new Texture(100, 100);
        texture.Fill(SKColors.Green);
        var camera = new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        camera.Size = 0.5f;
        camera.Background = SKColors.Black;
        new SceneObject("latte").Add<Sprite>().Picture = texture.Picture;

        SKColor[] Look(params (int X, int Y)[] places)
        {
            world.Renderer.Draw(context.Surface.Canvas, new SKRectI(0, 0, 100, 100));
            using var picture = context.Snapshot();
            using var pixels = SKBitmap.FromImage(picture);
            return [.. places.Select(at => pixels.GetPixel(at.X, 99 - at.Y))];
        }

        Assert.Equal([SKColors.Green, SKColors.Green], Look((10, 20), (70, 80)));
        texture[10, 20] = SKColors.Red;
        Assert.Equal([SKColors.Red, SKColors.Green, SKColors.Green], Look((10, 20), (11, 20), (70, 80)));
        texture[70, 80] = SKColors.Blue;
        texture[10, 20] = SKColors.White;
        Assert.Equal([SKColors.White, SKColors.Green, SKColors.Blue], Look((10, 20), (10, 21), (70, 80)));
        texture.Changed(10, 20, 5, 0);
        texture.Changed(10, 100, 5, 5);
        Assert.Equal([SKColors.White], Look((10, 20)));
    }
}
