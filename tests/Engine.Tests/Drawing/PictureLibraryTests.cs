/*
 * Checks how drawings and family files become pictures, and how those are kept as rasters of the
 * right size. Each test writes its files into a temporary folder of its own and only then opens a
 * library there, whose problems are gathered as text in a list. Tests of PictureLibrary look at
 * names, colours and that list. Tests of PictureRasters ask for sizes and go from frame to frame
 * with NextFrame, since what a raster cache hands out depends on what was asked for earlier and in
 * which frame.
 */
using SkiaSharp;

namespace Engine.Tests;

public sealed class PictureLibraryTests : IDisposable
{
    private readonly string root = Directory.CreateTempSubdirectory("pictures").FullName;
    /// <summary>
    /// Filled by the callback that Open passes on, in the order in which the problems are reported.
    /// </summary>
    private readonly List<string> told = [];

    /// <summary>
    /// Removes the folder with all that the test wrote. xUnit calls this after each test case, and
    /// the next one gets a new folder.
    /// </summary>
    public void Dispose() => Directory.Delete(root, true);

    [Fact]
    public void VariantsComeFromOneDrawing()
    {
        Write("Cat/face.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="20" height="10" viewBox="0 0 40 20" data-fur="#ff0000" data-hat="none">
              <rect width="40" height="20" fill="{fur}"/>
              <rect data-if="hat=crown,bow" width="20" height="20" fill="#0000ff"/>
            </svg>
            """);
        Write("Cat/sit.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="20" height="10" data-fur="#ff0000" data-who="Cat/face">
              <rect width="10" height="10" fill="{fur}"/><picture src="{who}" x="10" width="20"/>
            </svg>
            """);
        // The family gives its pictures hat="bow" unless they set their own, and "2 10" names two
        // pictures at once. In the same elements "#" carries the number over, so Yard/Heads/c2
        // leads to Cat/2, while Sitting/2 draws Cat/sit with the values of Cat/2.
        Write("Cat/cats.pictures.xml", """
            <pictures>
              <family from="face" hat="bow">
                <picture name="2 10" fur="#00ff00"/>
                <picture name="1" hat="none"/>
              </family>
              <same name="Yard/Heads/c#" as="Cat/#"/>
              <same name="Sitting/#" as="Cat/#" from="Cat/sit"/>
            </pictures>
            """);
        var library = Open();

        // Numbers are sorted by value, so 10 comes after 2, and the names from the same elements
        // are not listed.
        Assert.Equal(["Cat/1", "Cat/2", "Cat/10", "Cat/face", "Cat/sit"], library.List("cat"));
        // Case, the kind of slash and extra slashes do not matter. Cat/2 and Cat/10 have the same
        // values and so share one picture object.
        Assert.Same(library.Load("Cat/2"), library.Load(@"\CAT//10\"));
        Assert.Same(library.Load("Cat/2"), library.Load("yard/heads/c2"));
        var (left, right) = Colours(library.Load("Cat/1"));
        Assert.Equal(SKColors.Red, left);
        Assert.Equal(SKColors.Red, right);
        (left, right) = Colours(library.Load("Cat/2"));
        Assert.Equal(SKColors.Blue, left);
        Assert.Equal(SKColors.Lime, right);
        (left, right) = Colours(library.Load("Sitting/2"));
        // The left half is the fur given to the sitting drawing. The right half shows the hat of
        // the face within it, so the values of Cat/2 reach the inner picture as well.
        Assert.Equal(SKColors.Lime, left);
        Assert.Equal(SKColors.Blue, right);
        Assert.Empty(told);
    }

    [Fact]
    public void ASmallThingOnALargeSheetIsFound()
    {
        Write("cup.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="200" height="100">
              <rect x="100" y="50" width="50" height="25" fill="#ff0000"/><rect width="200" height="100" fill="#000000" fill-opacity=".1"/>
            </svg>
            """);
        Write("empty.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="20" height="10"><rect width="0" height="0"/></svg>""");
        var library = Open();

        // The rectangle runs from 100 to 150 of 200 across and from 50 to 75 of 100 down, as parts
        // of the whole .5 to .75. The black veil at a tenth of full opacity does not count as ink.
        Assert.Equal(new SKRect(.5f, .5f, .75f, .75f), library.Load("cup").Inked);
        // With nothing drawn, the whole picture counts as inked, not an empty rectangle.
        Assert.Equal(new SKRect(0, 0, 1, 1), library.Load("empty").Inked);
    }

    [Fact]
    public void APictureCanHoldVariantsOfAnother()
    {
        // The use element paints the shape with the id "dot" once more on top. Both copies in
        // two.svg carry that id, so each must find its own: if the second found the first, blue
        // would not come out on the right.
        Write("dot.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="10" height="10" data-ink="#ff0000">
              <rect id="dot" width="10" height="10" fill="{ink}"/><use href="#dot"/>
            </svg>
            """);
        Write("two.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="20" height="10">
              <picture src="dot"/><picture src="dot" x="10" width="10" ink="#0000ff"/>
            </svg>
            """);

        var (left, right) = Colours(Open().Load("two"));
        Assert.Equal(SKColors.Red, left);
        Assert.Equal(SKColors.Blue, right);
    }

    [Fact]
    public void SlicedPicturesStretchOnlyTheirMiddle()
    {
        Write("frame.svg", """
            <svg xmlns="http://www.w3.org/2000/svg" width="30" height="30" data-slice="10 10 10 10" data-pivot="0.5 0">
              <rect width="30" height="30" fill="#ff0000"/><rect x="10" y="10" width="10" height="10" fill="#0000ff"/>
            </svg>
            """);
        var frame = Open().Load("frame");
        using var rasters = new PictureRasters();
        using var surface = SKSurface.Create(new SKImageInfo(200, 100));
        // The frame fills 200 by 100 pixels at two pixels per unit. Its borders of 10 units stay
        // 20 pixels wide, so the colour changes at 20 and at 180, and the samples lie 4 pixels to
        // either side. Plain stretching would make the borders about 67 pixels wide.
        surface.Canvas.Scale(2);
        rasters.Draw(surface.Canvas, frame, SKRect.Create(100, 50));
        using var pixels = surface.PeekPixels();

        Assert.Equal(new SKPoint(.5f, 0), frame.Pivot);
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(16, 50));
        Assert.Equal(SKColors.Blue, pixels.GetPixelColor(24, 50));
        Assert.Equal(SKColors.Blue, pixels.GetPixelColor(176, 50));
        Assert.Equal(SKColors.Red, pixels.GetPixelColor(184, 50));

        // What shrinks away ends as less than a pixel.
        foreach (float size in (float[])[3, 0.4f, 0.01f])
            rasters.Draw(surface.Canvas, frame, SKRect.Create(size, size * 2));
    }

    [Theory]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'>\n<g></svg>", "bad.svg:2: ")]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'>\n<path d='M0 0 K'/></svg>", "bad.svg:2: d=")]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'>\n\n<path fill='{fur}'/></svg>", "bad.svg:3: ")]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'>\n<picture src='none'/></svg>",
        "bad.svg:2: there is no picture 'none'")]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'>\n<picture src='bad'/></svg>", "bad.svg:2: ")]
    [InlineData("<svg xmlns='http://www.w3.org/2000/svg' height='9'/>", "bad.svg:1: width")]
    public void BrokenPicturesAreToldOnceAndShown(string svg, string start)
    {
        Write("bad.svg", svg);
        var library = Open();

        Assert.True(library.Load("bad").IsStandIn);
        Assert.True(library.Load("bad").IsStandIn);
        Assert.StartsWith(start, Assert.Single(told));
    }

    [Fact]
    public void FaultyFamiliesNameTheirLineAndLeaveTheRest()
    {
        Write("dot.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='10' height='10'/>");
        Write("dots.pictures.xml",
            "<pictures>\n<picture name='a' from='dto'/>\n<picture name='b' from='dot'/>\n<same name='c' as='x/*'/></pictures>");
        var library = Open();

        Assert.False(library.Load("b").IsStandIn);
        Assert.Null(library.Find("a"));
        Assert.True(library.Load("a").IsStandIn);
        // The faults of the family file come first, in the order of their lines. Find and Load
        // together add just one line for the unknown name.
        Assert.Equal(["dots.pictures.xml:2: there is no drawing 'dto'",
            "dots.pictures.xml:4: there is no picture 'x/*'", "a: There is no such picture"], told);
    }

    [Fact]
    public void RastersStayWithinTheirMemory()
    {
        Write("dot.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='10' height='10'/>");
        var dot = Open().Load("dot");
        // Room for 40000 bytes. A raster of 80 by 80 takes 25600 and one of 90 by 90 takes 32400,
        // so either fits alone but not both.
        using var rasters = new PictureRasters(maxBytes: 4 * 100 * 100);

        Assert.Equal(80, rasters.Get(dot, 80, 80).Width);
        // The raster of 80 is already used in this frame and leaves no room for a second, so it is
        // handed out for 90 too. Only after NextFrame can it give way to the sharper one.
        Assert.Equal(80, rasters.Get(dot, 90, 90).Width);
        Assert.Equal(80, rasters.Get(dot, 90, 90).Width);
        rasters.NextFrame();
        Assert.Equal(90, rasters.Get(dot, 90, 90).Width);
        Assert.InRange(rasters.Bytes, 1, 4 * 100 * 100);

        // A second cache has its own memory and must not disturb what the first one holds for the
        // same picture.
        using var others = new PictureRasters();
        Assert.Equal(90, others.Get(dot, 90, 90).Width);
        Assert.Equal(90, rasters.Get(dot, 90, 90).Width);
    }

    [Fact]
    public void APictureThatUnfoldsIsNotDrawnFromItsFlatStart()
    {
        Write("dot.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='10' height='10'/>");
        var dot = Open().Load("dot");
        using var rasters = new PictureRasters();
        // Both requests are 40 wide, so a cache that looked at the width alone would stretch this
        // single row of pixels over the full height later.
        rasters.Get(dot, 40, 1);
        rasters.NextFrame();
        Assert.Equal(30, rasters.Get(dot, 40, 30).Height);
    }

    [Fact]
    public void ALargePictureComesAsADraftAndThenInFull()
    {
        Write("dot.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='10' height='10'/>");
        var dot = Open().Load("dot");
        using var rasters = new PictureRasters { MakesDrafts = true };
        // The draft has half the width, rounded up: 721 / 2 gives 361. It is handed out for two
        // frames, and the third has the full size.
        int[] widths = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            rasters.NextFrame();
            return rasters.Get(dot, 721, 1280).Width;
        })];
        Assert.Equal([361, 361, 721], widths);
    }

    [Fact]
    public void APageOfNewPicturesComesInOverSeveralFrames()
    {
        var icons = MakeIcons();
        using var rasters = new PictureRasters { MakesDrafts = true };
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        long[] bytes = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            rasters.NextFrame();
            icons.ForEach(icon => rasters.Draw(surface.Canvas, icon, SKRect.Create(20, 20)));
            // One icon in full takes 4 * 20 * 20 = 1600 bytes, so this is the number of icons the
            // memory would hold. It may reach 8 at most in the first frame and must be 12 in the
            // last.
            return rasters.Bytes / (4 * 20 * 20);
        })];
        Assert.InRange(bytes[0], 1, 8);
        Assert.Equal(12, bytes[^1]);
    }

    [Fact]
    public void ManySmallPicturesBecomeSharpOverSeveralFrames()
    {
        var icons = MakeIcons();
        using var rasters = new PictureRasters { MakesDrafts = true };
        // At 20 pixels Get makes all twelve in full within one frame, although Draw spreads the
        // same icons over several. At 120 pixels at most six are sharp in the first frame.
        Assert.Equal(12, SharpAt(20));
        Assert.InRange(SharpAt(120), 1, 6);
        // Max calls SharpAt for each of the twelve numbers, so this runs twelve more frames, and
        // in one of them all icons must be sharp.
        Assert.Equal(12, Enumerable.Range(0, 12).Max(_ => SharpAt(120)));

        // Starts a new frame and counts the icons that come back at exactly the size asked for,
        // not as a smaller draft.
        int SharpAt(int size)
        {
            rasters.NextFrame();
            return icons.Count(icon => rasters.Get(icon, size, size).Width == size);
        }
    }

    /// <summary>What lies deep in the world covers few pixels, and needs no more.</summary>
    [Fact]
    public void RastersAreAsSmallAsTheyLook()
    {
        Write("dot.svg", "<svg xmlns='http://www.w3.org/2000/svg' width='10' height='10'/>");
        using var rasters = new PictureRasters();
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        // The last value divides the others, so the scale on screen is 200 / 50 = 4 and ten units
        // cover 40 pixels. Without the division the raster would be 2000 pixels wide.
        surface.Canvas.SetMatrix(new SKMatrix(200, 0, 0, 0, 200, 0, 0, 0, 50));
        rasters.Draw(surface.Canvas, Open().Load("dot"), SKRect.Create(10, 10));
        Assert.Equal(4 * 40 * 40, rasters.Bytes);
    }

    /// <summary>
    /// Draws at 20 by 10 pixels and takes one pixel well inside each half, away from the seam at 10
    /// where colours could mix.
    /// </summary>
    private static (SKColor Left, SKColor Right) Colours(Picture picture)
    {
        using var image = picture.Rasterize(20, 10);
        using var pixels = image.PeekPixels();
        return (pixels.GetPixelColor(4, 5), pixels.GetPixelColor(15, 5));
    }

    /// <summary>Twelve pictures of sixty shapes.</summary>
    private List<Picture> MakeIcons()
    {
        string shapes = string.Concat(Enumerable.Range(1, 60).Select(i => $"<circle r='{i}' fill='red'/>"));
        string[] names = [.. Enumerable.Range(0, 12).Select(i => $"icon{i}")];
        Array.ForEach(names,
            name => Write(name + ".svg", $"<svg xmlns='http://www.w3.org/2000/svg' width='99' height='99'>{shapes}</svg>"));
        // Open runs once here, before the first Load, so all twelve pictures come from one
        // library.
        return [.. names.Select(Open().Load)];
    }

    /// <summary>
    /// Makes a new library over the folder on each call, so nothing loaded by an earlier one is
    /// reused. All of them add to the same list.
    /// </summary>
    private PictureLibrary Open() => new(root, p => told.Add(p.ToString()));

    /// <summary>
    /// Names may hold folders, as in "Cat/face.svg", so the folder is made first; CreateDirectory
    /// does nothing if it is there already.
    /// </summary>
    private void Write(string name, string text)
    {
        string path = Path.Combine(root, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
