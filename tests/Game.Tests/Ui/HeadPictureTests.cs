/*
 * Checks how pictures are fetched by address, kept in the ImageCache folder, put on images and
 * scaled. The world runs on in-memory files and a message handler that makes its own PNGs, so a
 * test can count requests and look into the folder. A download shows its result once the world has
 * ticked or advanced, while a kept picture can appear at once. xUnit makes a new instance for each
 * case, so folder and counter start empty every time.
 */
using System.Net;
using Engine;
using KVX;
using SkiaSharp;

namespace Game.Tests.Ui;

public sealed class HeadPictureTests : IDisposable
{
    private readonly FaultyFiles disk = new(new MemoryPlayerFiles(), int.MaxValue, isFull: false);
    private readonly Network network = new();
    private readonly World world;

    /// <summary>
    /// The worker pool runs each job at once on the calling thread, so no test has to wait for a
    /// background thread.
    /// </summary>
    public HeadPictureTests() => world = new World(clock: new ManualClock())
    {
        Platform = new PlatformServices(disk) { Workers = new WorkerPool(run => run()), Network = network },
    };

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_head_is_downloaded_once_and_never_lands_on_somebody_else()
    {
        var head = new SceneObject("head").Add<Image>();
        AsyncImageDownload.SetAsyncImage("http://heads/3", head);
        AsyncImageDownload.SetAsyncImage("http://heads/5", head);
        // Two addresses were asked for on the same image before this tick. The later one wins, so
        // the width is 5 and not 3.
        world.Tick();
        Assert.Equal(5, head.Picture!.Width);
        // The picture for 3 was kept although 5 took its place, so it appears without a tick and
        // the counter stays at 2.
        AsyncImageDownload.SetAsyncImage("http://heads/3", head);
        Assert.Equal(3, head.Picture.Width);
        Assert.Equal(2, network.Asked);

        AsyncImageDownload.SetAsyncImage("http://heads/0", head);
        AsyncImageDownload.SetAsyncImage("http://heads/7", head);
        // Forget comes before the tick, so the picture for 7 no longer reaches the head, which
        // keeps its width of 3.
        AsyncImageDownload.Forget(head);
        world.Tick();
        Assert.Equal(3, head.Picture.Width);
    }

    [Fact]
    public void A_kept_head_that_another_program_holds_is_downloaded_again()
    {
        var head = new SceneObject("head").Add<Image>();
        AsyncImageDownload.SetAsyncImage("http://heads/3", head);
        world.Tick();
        // While the folder is held the kept copy can't be used. The second request then goes to
        // the network instead of failing, so Asked rises from 1 to 2.
        disk.Held = "ImageCache";
        AsyncImageDownload.SetAsyncImage("http://heads/3", head);
        world.Tick();
        Assert.Equal(2, network.Asked);
    }

    [Fact]
    public void Heads_of_people_who_are_gone_dont_pile_up()
    {
        var head = new SceneObject("head").Add<Image>();
        for (int person = 1; person <= 500; person++)
        {
            AsyncImageDownload.SetAsyncImage($"http://heads/{person}", head);
            world.Tick();
        }

        Assert.Equal(500, head.Picture!.Width);
        // At most 200 of the 500 files may remain. The lower bound of 1 makes sure that the folder
        // is still in use.
        Assert.InRange(world.Platform.Files.List("ImageCache").Count, 1, 200);
    }

    [Fact]
    public void A_downloaded_picture_fits_its_limits_and_is_found_again()
    {
        var sizes = new List<(float, float)?>();
        foreach (string? address in (string?[])["http://heads/40", "http://heads/0", "", null])
        {
            world.Routines.Run(Function.Vantor.LoadHttpSprite(address, "ImageCache", Take, limitHeight: 9));
        }

        world.Advance(0.1);
        world.Routines.Run(Function.Vantor.LoadLocalSprite(world.Platform.Files.List("ImageCache").Single(), Take));
        world.Routines.Run(Function.Vantor.LoadLocalSprite("ImageCache/none", Take));
        world.Tick();
        // The address for 40 is asked first but answers third, after two that give no picture. Its
        // 40 by 4 pixels become 40 by 9 through limitHeight, and the kept file gives that size
        // again. Single above also shows that the other addresses left no file.
        Assert.Equal([null, null, (40, 9), null, (40, 9), null], sizes);

        void Take(Picture? picture) => sizes.Add(picture == null ? null : (picture.Width, picture.Height));
    }

    [Theory]
    [InlineData(false, 2, "ff 00")]
    [InlineData(false, 8, "ff ff ff ff 00 00 00 00")]
    [InlineData(true, 4, "ff ff 80 00")]
    public void A_picture_is_scaled_with_hard_or_soft_edges(bool isSoft, int size, string reds)
    {
        // The left two columns are red and the right two black, so each row reads ff ff 00 00
        // before scaling.
        var picture = new Texture(4, 4);
        picture.Write(0, 0, 4, 4, [.. Enumerable.Range(0, 16).Select(i => i % 4 < 2 ? SKColors.Red : SKColors.Black)]);

        if (isSoft)
            RareviZudiriMatchScene.TextureCompress.Bilinear(ref picture, size, size);
        else
            RareviZudiriMatchScene.TextureCompress.Point(ref picture, size, size);

        // Takes the second row. At size 4 the soft scaling is no plain copy: the third column
        // turns from 00 to 80, halfway to the red beside it.
        var row = picture.Read().Skip(size).Take(size);
        picture.Dispose();
        Assert.Equal(reds, string.Join(' ', row.Select(pixel => $"{pixel.Red:x2}")));
    }

    [Fact]
    public void A_file_is_kept_as_it_came_and_only_when_it_is_a_picture()
    {
        using var log = Log.Capture();
        var sizes = new List<float?>();
        foreach (string address in (string[])["http://heads/40", "http://heads/0"])
        {
            world.Routines.Run(Function.Vantor.LoadHttpSprite_ForAndroid(address, "ImageCache", picture => sizes.Add(picture?.Width)));
            world.Advance(0.1);
        }

        Assert.Equal([40, null], sizes);
        // The answer for 0 came with status OK but holds text, so only the picture for 40 may be
        // on disk.
        Assert.Equal(40, Texture.Decode(world.Platform.Files.Read(world.Platform.Files.List("ImageCache").Single())!)!.Width);
    }

    /// <summary>Answers with a picture as wide as the address says, and with none for 0.</summary>
    private sealed class Network : HttpMessageHandler
    {
        public int Asked { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Asked++;
            // Drops the leading slash, so /40 gives 40. A path that is no number throws.
            int width = int.Parse(request.RequestUri!.AbsolutePath[1..]);
            // A bitmap needs some width, so 0 is raised to 1 here; that bitmap is not sent.
            using var picture = new SKBitmap(Math.Max(width, 1), 4);
            byte[] data = width == 0 ? "没有"u8.ToArray() : picture.Encode(SKEncodedImageFormat.Png, 100).ToArray();
            return Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = new ByteArrayContent(data) });
        }
    }
}
