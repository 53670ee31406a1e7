using Engine;
using SkiaSharp;

namespace Desktop.Tests;

public class ModelRendererTests : IDisposable
{
    private const int Size = 200;

    private readonly string folder = Directory.CreateTempSubdirectory("content").FullName;
    private readonly GraphicsContext context = new("models", Size, Size, offscreen: true);

    public void Dispose()
    {
        context.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    // Seen from above: a white floor with a red block in its middle, whose shadow falls to the upper left.
    private World Open()
    {
        File.WriteAllText(Path.Combine(folder, "Floor.model.xml"), """<Model><Box size="20 1 20" at="0 -.5 0"/></Model>""");
        File.WriteAllText(Path.Combine(folder, "Block.model.xml"), """
            <Model>
              <Material name="bar" unlit="yes"/>
              <Box size="2 4 2" at="0 2 0" color="#ff0000"/>
              <Card size="8 2 0" at="0 1 -6" turn="90 0 0" color="#0000ff" material="bar"/>
            </Model>
            """);
        File.WriteAllText(Path.Combine(folder, "Yard.scene.xml"), """
            <Scene>
              <Node name="camera" pos="0 50 0" turn="90 0 0"><use type="Camera" size="10" background="00ff00"/></Node>
              <ModelView model="Floor"/>
              <ModelView name="block" model="Block"/>
            </Scene>
            """);
        return new World(new ContentIndex(folder)) { Strict = true };
    }

    private SKBitmap Draw(World world)
    {
        var canvas = context.Surface.Canvas;
        world.Renderer.Draw(canvas, new SKRectI(0, 0, Size, Size));
        using var paint = new SKPaint { Color = SKColors.Yellow };
        canvas.DrawRect(0, 0, 10, 10, paint);
        using var picture = context.Snapshot();
        context.Present();
        return SKBitmap.FromImage(picture);
    }

    [Fact]
    public void BakedLightTakesThePlaceOfTheSun()
    {
        using var world = Open();
        using var renderer = new ModelRenderer(context, DrawingLevel.Plain);
        using var light = new SKBitmap(1, 1);
        light.SetPixel(0, 0, new SKColor(128, 0, 0));
        using var baked = SKImage.FromBitmap(light);
        world.ModelRenderer = renderer;
        world.Scenes.LoadNow("Yard");
        world.Tick();
        using var sunny = Draw(world);
        world.Lightmaps.Table = [new Lightmap(baked, null, null)];
        world.Find("block")!.Get<ModelView>()!.LightmapIndex = 0;

        using var picture = Draw(world);

        Assert.InRange(picture.GetPixel(100, 100).Red, 126, 130);
        Assert.Equal(sunny.GetPixel(150, 150), picture.GetPixel(150, 150));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ThingsStandInTheSunAndFlatOnesAreDrawnOverThem(bool plain)
    {
        using var world = Open();
        using var renderer = new ModelRenderer(context, plain ? DrawingLevel.Plain : DrawingLevel.Full);
        world.ModelRenderer = renderer;
        world.Scenes.LoadNow("Yard");
        world.Tick();
        Assert.Empty(world.Content.Problems);

        var block = world.Find("block")!;
        block.Get<ModelView>()!.Material("bar")![Material.Percent] = .5f;

        for (int frame = 0; frame < 2; frame++)
        {
            using var picture = Draw(world);
            SKColor sunny = picture.GetPixel(150, 150), shaded = picture.GetPixel(84, 78), top = picture.GetPixel(100, 100);
            Assert.True(sunny.Green > shaded.Green + 40, $"sun {sunny}, shade {shaded}");
            Assert.True(top.Red > 200 && top.Green < 10, $"block {top}");
            Assert.Equal(SKColors.Yellow, picture.GetPixel(5, 5));
            Assert.Equal(SKColors.Blue, picture.GetPixel(80, 160));
            Assert.Equal(sunny, picture.GetPixel(120, 160));
        }

        block.LocalPosition = new(6, 0, 0);
        using var moved = Draw(world);
        Assert.Equal(moved.GetPixel(150, 50), moved.GetPixel(84, 78));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LightBrightensWhatItFallsOnAndKeepsItsColours(bool plain)
    {
        File.WriteAllText(Path.Combine(folder, "Lamplight.model.xml"), """
            <Model><Material name="light" shines="yes"/><Disc size="40 1 40" edge="1" color="#ffffff80" material="light"/></Model>
            """);
        using var world = Open();
        using var renderer = new ModelRenderer(context, plain ? DrawingLevel.Plain : DrawingLevel.Full);
        world.ModelRenderer = renderer;
        world.Scenes.LoadNow("Yard");
        world.Tick();
        using var dark = Draw(world);

        var light = new SceneObject("light") { LocalPosition = new(0, 6, 0) };
        light.Add<ModelView>().Model = "Lamplight";
        world.Tick();
        using var lit = Draw(world);

        Assert.Empty(world.Content.Problems);
        Assert.True(lit.GetPixel(84, 78).Green > dark.GetPixel(84, 78).Green + 20, "The shaded floor stays dark");
        Assert.True(lit.GetPixel(100, 100).Green < 10, "The red block turns pale");
        Assert.Equal(SKColors.Blue, lit.GetPixel(80, 160));
    }

    /// <summary>Where the processor draws, it keeps the picture of what stands still, and draws only what has changed.</summary>
    [Fact]
    public void AKeptPictureFollowsEachChange()
    {
        // A thing that has moved counts as standing still again after half a second.
        const int UntilAllRests = 40;
        using var world = Open();
        using var renderer = new ModelRenderer(context, DrawingLevel.Plain);
        world.Scenes.LoadNow("Yard");
        world.Tick();
        var block = world.Find("block")!;
        var camera = world.Find("camera")!;
        var home = camera.LocalPosition;
        (string What, Action Happens)[] changes =
        [
            ("nothing", () => { }),
            ("the block moves", () => block.LocalPosition = new(4, 0, -3)),
            ("it goes", () => block.ActiveSelf = false),
            ("it comes back", () => block.ActiveSelf = true),
            ("it is painted", () => block.Get<ModelView>()!.Material()!.Tint = new(.5f, 1, 1, 1)),
            ("the camera looks elsewhere", () => camera.LocalPosition = home + new System.Numerics.Vector3(3, 0, 0)),
            ("it goes meanwhile", () => block.ActiveSelf = false),
            ("the camera returns", () => camera.LocalPosition = home),
        ];
        foreach (var (what, happens) in changes)
        {
            happens();
            for (int picture = 0; picture < UntilAllRests; picture++)
            {
                using var kept = DrawPart(world, renderer);
                if (picture is not (1 or 2 or UntilAllRests - 1))
                    continue;
                using var fresh = DrawAnew(world);

                Assert.True(fresh.Bytes.AsSpan().SequenceEqual(kept.Bytes), $"{what}: picture {picture} shows something else");
            }
        }
    }

    /// <summary>The kept picture also serves a camera that slides sideways, though near things slide faster than far ones.</summary>
    [Theory]
    [InlineData(.02f)]
    [InlineData(-.1f)]
    [InlineData(.4f)]
    public void AKeptPictureSlidesWithTheCamera(float step)
    {
        const int UntilKept = 5;
        const int Moving = 20;
        const int UntilExact = 10;
        using var world = Open();
        using var renderer = new ModelRenderer(context, DrawingLevel.Plain);
        world.Scenes.LoadNow("Yard");
        world.Tick();
        var block = world.Find("block")!;
        var camera = world.Find("camera")!;
        var lens = camera.Get<Camera>()!;
        lens.Orthographic = false;
        lens.FieldOfView = 20;
        camera.LocalPosition += new System.Numerics.Vector3(-step * Moving / 2, 0, 0);
        for (int picture = 0; picture < UntilKept + Moving + UntilExact; picture++)
        {
            if (picture is >= UntilKept and < UntilKept + Moving)
                camera.LocalPosition += new System.Numerics.Vector3(step, 0, 0);
            if (picture == UntilKept + Moving / 2)
                block.ActiveSelf = false;
            using var kept = DrawPart(world, renderer);
            using var fresh = DrawAnew(world);
            int others = kept.Pixels.Zip(fresh.Pixels).Count(pair => Math.Abs(pair.First.Green - pair.Second.Green) > 20);
            double most = picture < UntilKept + Moving + UntilExact - 1 ? .01 : 0;
            Assert.True(others <= most * Size * Size, $"picture {picture} differs in {others} pixels");
        }
    }

    /// <summary>What is much nearer than all around it would be torn, and stand beside its place when a quick camera stops.</summary>
    [Theory]
    [InlineData(.7f)]
    [InlineData(-.7f)]
    public void NearThingsStayWholeWhileTheCameraSlides(float step)
    {
        const int UntilKept = 3;
        const int Moving = 6;
        using var world = Open();
        using var renderer = new ModelRenderer(context, DrawingLevel.Plain);
        world.Scenes.LoadNow("Yard");
        world.Tick();
        var camera = world.Find("camera")!;
        var lens = camera.Get<Camera>()!;
        lens.Orthographic = false;
        lens.FieldOfView = 20;
        world.Find("block")!.LocalScale = new(1, 5, 1);
        camera.LocalPosition += new System.Numerics.Vector3(-step * Moving, 0, 0);

        for (int picture = 0; picture <= UntilKept + Moving; picture++)
        {
            if (picture is >= UntilKept and < UntilKept + Moving)
                camera.LocalPosition += new System.Numerics.Vector3(step, 0, 0);

            using var kept = DrawPart(world, renderer);
            using var fresh = DrawAnew(world);
            int others = kept.Pixels.Zip(fresh.Pixels).Count(pair => Math.Abs(pair.First.Green - pair.Second.Green) > 20);
            Assert.True(others <= .01 * Size * Size, $"picture {picture} differs in {others} pixels");
        }
    }

    private SKBitmap DrawAnew(World world)
    {
        using var renderer = new ModelRenderer(context, DrawingLevel.Plain);
        return DrawPart(world, renderer);
    }

    private SKBitmap DrawPart(World world, ModelRenderer renderer)
    {
        world.ModelRenderer = renderer;
        context.Surface.Canvas.Clear();
        world.Renderer.Draw(context.Surface.Canvas, new SKRectI(10, 20, Size - 10, Size - 5));
        using var picture = context.Snapshot();
        return SKBitmap.FromImage(picture);
    }

    [Fact]
    public void PreviewsAreClearAroundTheModel()
    {
        using var world = Open();
        using var renderer = new ModelRenderer(context);
        world.Scenes.LoadNow("Yard");
        world.Find("block")!.Get<ModelView>()!.Follow();
        var camera = world.Find("camera")!.Get<Camera>()!;
        var view = CameraView.Of(camera, new SKRectI(0, 0, 50, 50)) with { Clear = SKColors.Transparent };
        using var picture = SKBitmap.FromImage(renderer.DrawPicture(view, [world.Find("block")!.Get<ModelView>()!.Instance!]));
        Assert.Equal(255, picture.GetPixel(25, 25).Alpha);
        Assert.Equal(0, picture.GetPixel(25, 5).Alpha);
        Assert.Equal(SKColors.Blue, picture.GetPixel(25, 40));
    }

    [Fact]
    public void PhotosShowTheModels()
    {
        using var world = Open();
        using var renderer = new ModelRenderer(context);
        world.ModelRenderer = renderer;
        world.Scenes.LoadNow("Yard");
        using var photo = world.Renderer.Capture(world.Find("camera")!.Get<Camera>()!, 50, 50);
        Assert.True(photo.GetPixel(25, 25).Red > 200 && photo.GetPixel(25, 25).Green < 10);
        Assert.Equal(SKColors.Blue, photo.GetPixel(25, 40));
    }
}
