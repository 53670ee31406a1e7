/*
 * Checks particles, shine, textures, masks and lines by counting or by capturing what an
 * off-screen camera sees and reading single pixels. Each test builds its objects, moves the
 * world's time on if the effect needs it, and then captures. The camera's size is half the height
 * it sees, which is how the tests turn positions into pixels. xUnit makes a new instance, and so a
 * new world, for each test case.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

public sealed class EffectTests : IDisposable
{
    private static readonly SKColor foam = new(230, 222, 208), chocolate = new(60, 20, 7);

    private readonly World world = new() { Strict = true };

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Looks at the origin from z = -10. With size 0.5 a capture of 100 pixels spans one unit, and
    /// with size 50 it spans 100 units.
    /// </summary>
    private Camera Camera(float size)
    {
        var camera = new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        camera.Size = size;
        camera.OffScreen = true;
        return camera;
    }

    [Fact]
    public void ParticlesAreCountedExactly()
    {
        var o = new SceneObject("shaker");
        // With a life of zero the particles do not run out, so the count shows exactly what was
        // emitted.
        var particles = new Particles
        {
            Rate = 30,
            Life = Vector2.Zero,
            Max = 100,
            PlayOnShow = false,
            Space = ParticleSpace.World,
            Speed = default
        };
        o.Add(particles);
        particles.Emit(3);
        world.Tick();
        particles.Play();
        // One second at a rate of 30 joins the 3 emitted by hand, which makes 33.
        world.Advance(1);
        Assert.Equal(33, particles.Count);
        particles.Stop();
        world.Advance(2);
        Assert.Equal(33, particles.Count);
        particles.Rate = 0;
        particles.RateOverDistance = 10;
        particles.Play();

        for (int i = 0; i < 8; i++)
        {
            o.LocalPosition += Vector3.UnitX * 0.5f;
            world.Tick();
        }

        // Eight moves of 0.5 are 4 units, and 10 per unit adds 40 to the 33. One less is allowed
        // for rounding in the summed distance.
        Assert.InRange(particles.Count, 72, 73);
        particles.Emit(1000);
        Assert.Equal(100, particles.Count);
        // The new life has to be set before the next Emit, and Clear removes the endless
        // particles. The five are still there after 0.95 seconds and gone after 1.05.
        particles.Life = Vector2.One;
        particles.Clear();
        particles.Emit(5);
        world.Advance(0.95);
        Assert.Equal(5, particles.Count);
        world.Advance(0.1);
        Assert.Equal(0, particles.Count);
    }

    [Fact]
    public void LiveParticlesStayInPlaceWhenTheirSpaceChanges()
    {
        var o = new SceneObject("cup") { LocalPosition = new(1, 0, 0), LocalScale = new(2) };
        var particles = new Particles
        {
            Shape = ParticleShape.Dot,
            Width = new(40),
            Speed = default,
            Life = default,
            FadeOut = 0,
            PlayOnShow = false
        };
        o.Add(particles);
        particles.Emit();
        // 200 pixels show 4 units, so one unit is 50 pixels and the particle at x = 1 lies at 100
        // + 50 = 150.
        var camera = Camera(2);
        using var before = world.Renderer.Capture(camera, 200, 200);
        particles.Space = ParticleSpace.World;
        using var after = world.Renderer.Capture(camera, 200, 200);
        Assert.Equal(before.Bytes, after.Bytes);
        Assert.Equal(255, before.GetPixel(150, 100).Alpha);
        // The particle now belongs to the world, so it has to stay at pixel 150 when its object
        // leaves.
        o.LocalPosition = Vector3.Zero;
        using var moved = world.Renderer.Capture(camera, 200, 200);
        Assert.Equal(255, moved.GetPixel(150, 100).Alpha);
    }

    [Fact]
    public void ShineRunsOverItsPictureOnly()
    {
        var texture = new Texture(100, 100);
        for (int y = 0; y < 100; y++)
            for (int x = 0; x < 100; x++)
                texture[x, y] = x < 50 ? chocolate : SKColors.Transparent;

        var badge = new SceneObject("badge");
        badge.Add<Image>().Picture = texture.Picture;
        badge.Add<Shine>().Direction = 90;
        var camera = Camera(50);

        // Moves time on from where the last call left it, so the second call looks at 0.5 + 0.7 =
        // 1.2 seconds. The first three samples lie on the opaque half, the last on the transparent
        // one.
        SKColor[] Column(double seconds)
        {
            world.Advance(seconds);
            using var capture = world.Renderer.Capture(camera, 100, 100, smooth: false);
            return [capture.GetPixel(25, 10), capture.GetPixel(25, 50), capture.GetPixel(25, 90), capture.GetPixel(75, 50)];
        }

        var middle = Column(0.5);
        var resting = Column(0.7);

        Assert.True(middle[1].Red > 180);
        Assert.Equal([chocolate, chocolate, default], [middle[0], middle[2], middle[3]]);
        Assert.Equal([chocolate, chocolate, chocolate, default], resting);
    }

    [Fact]
    public void TexturesKeepTheirBytes()
    {
        var texture = new Texture(100, 100);
        texture.Fill(foam);
        for (int x = 0; x < 100; x++)
            texture[x, x / 2] = chocolate;

        // With an alpha of 4, colours this small would round to zero if they were multiplied by
        // alpha on the way, so this pixel shows whether the PNG keeps them as they are.
        texture[3, 97] = new SKColor(1, 2, 3, 4);
        Assert.Equal(texture.Read(), Texture.Decode(texture.ToPng())!.Read());
        Assert.NotEmpty(texture.ToJpeg());
        Assert.Null(Texture.Decode([1, 2, 3]));
        // The captures below are compared with opaque colours, so the nearly clear pixel has to go
        // first.
        texture[3, 97] = foam;

        var sprite = new SceneObject("latte").Add<Sprite>();
        sprite.Picture = texture.Picture;
        var camera = Camera(0.5f);
        // One texture pixel falls on one captured pixel. Each capture is written back, so even a
        // small shift or change of colour would show within ten rounds.
        for (int round = 0; round < 10; round++)
        {
            using var capture = world.Renderer.Capture(camera, 100, 100, smooth: false);
            var again = Texture.From(capture);
            Assert.Equal(texture.Read(), again.Read());
            texture.Write(0, 0, 100, 100, again.Read());
        }

        using var small = world.Renderer.Capture(camera, 37, 37, smooth: false);
        Assert.All(Texture.From(small).Read(), pixel => Assert.True(pixel == foam || pixel == chocolate));
        // This pixel covers columns 10 to 14 and rows 90 to 94, where all is foam. The line
        // crosses those columns at rows 5 to 7, so a picture turned upside down would show here.
        Assert.Equal(foam, texture.Resize(20, 20)[2, 18]);
    }

    [Theory]
    [InlineData(Masking.Ignore, true, true)]
    [InlineData(Masking.Inside, true, false)]
    [InlineData(Masking.Outside, false, true)]
    public void MasksShowAndHide(Masking masking, bool inside, bool outside)
    {
        var texture = new Texture(100, 100);
        texture.Fill(foam);
        var sprite = new SceneObject("sauce").Add<Sprite>();
        sprite.Picture = texture.Picture;
        sprite.Masking = masking;
        // Half a unit wide and centred at -0.25, the mask covers pixels 0 to 50, so 20 lies inside
        // and 80 outside.
        new SceneObject("mask") { LocalPosition = new(-0.25f, 0, 0) }.Add<SpriteMask>().Size = new(50, 100);
        // This mask is limited to "milk" and must not change what the sprite shows.
        new SceneObject("other").Add<SpriteMask>().Only = ["milk"];
        using var capture = world.Renderer.Capture(Camera(0.5f), 100, 100);
        Assert.Equal(inside, capture.GetPixel(20, 50).Alpha == 255);
        Assert.Equal(outside, capture.GetPixel(80, 50).Alpha == 255);
    }

    [Fact]
    public void ALineOfTheWorldStaysWhileItsObjectMoves()
    {
        // The object stands outside the camera's view and is turned, so the line is seen only if
        // its points are taken as world positions. Their y of -0.25 falls on row 75.
        var line = new SceneObject("bolt") { LocalPosition = new(3, 4, 0), LocalAngles = new(0, 0, 30) }.Add<Line>();
        line.InWorld = true;
        line.Width = 10;
        line.Points = [new(-0.4f, -0.25f, 0), new(0.4f, -0.25f, 0)];
        using var capture = world.Renderer.Capture(Camera(0.5f), 100, 100);
        Assert.Equal(255, capture.GetPixel(50, 75).Alpha);
        Assert.Equal(0, capture.GetPixel(50, 60).Alpha);
    }
}
